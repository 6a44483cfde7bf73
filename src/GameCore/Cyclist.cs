/*
 * Puts behaviour around a rider's row: properties such as power and tier read and write the row
 * directly, so other holders of the row see each change. The constructor wraps the row's skills in
 * a sorted list of Skill objects and notes whether there is a power train among them. Calculations
 * are handed to CyclistRules, with what they need from the definitions, the current team and the
 * tech tree, so the members that use them depend on those shared objects being set up.
 */
namespace GameCoreEngine;

/// <summary>One rider over his row, which he shares with whoever brought it.</summary>
public class Cyclist
{
    public enum GoodAt { Leader, Domestique, GoldProduction, Universal }

    public event Action<Cyclist, int>? skillCoachingsChanged;

    public readonly CyclistDb cyclistDb;

    public Cyclist(CyclistDb cyclistDb)
    {
        this.cyclistDb = cyclistDb;
        // A missing skill list is replaced by an empty one in the row itself, so the row holds a
        // list from here on.
        foreach (var skill in cyclistDb.skills ??= []) AddSkill(skill);
        // Sorted once, by Skill's own order, after all have been added; a later AddSkill only
        // appends.
        skills = [.. skills.Order()];
    }

    /// <summary>The important ones first. Skills that were added later stand at the end.</summary>
    public List<Skill> skills { get; set; } = [];
    public bool hasPowerTrain { get; set; }

    public int id { get => cyclistDb.id; set => cyclistDb.id = value; }
    public CyclistRecruitState status { get => cyclistDb.status; set => cyclistDb.status = value; }
    public string? name { get => cyclistDb.name; set => cyclistDb.name = value; }
    public int power { get => cyclistDb.power; set => cyclistDb.power = value; }
    public byte tier { get => cyclistDb.tier; set => cyclistDb.tier = value; }
    public byte max_tier { get => cyclistDb.max_tier; set => cyclistDb.max_tier = value; }
    public int level { get => cyclistDb.level; set => cyclistDb.level = value; }
    public int cost_gold { get => cyclistDb.cost_gold; set => cyclistDb.cost_gold = value; }
    public int? cost_gems { get => cyclistDb.cost_gems; set => cyclistDb.cost_gems = value; }
    public List<short> face_composition { get => cyclistDb.face_composition; set => cyclistDb.face_composition = value; }
    public DateTime? hiredAt { get => cyclistDb.hiredAt; set => cyclistDb.hiredAt = value; }
    public int races_played { get => cyclistDb.races_played; set => cyclistDb.races_played = value; }
    public int races_won { get => cyclistDb.races_won; set => cyclistDb.races_won = value; }
    public int base_power { get => cyclistDb.base_power; set => cyclistDb.base_power = value; }
    public int training_points { get => cyclistDb.training_points; set => cyclistDb.training_points = value; }
    public DateTime? training_finish_at { get => cyclistDb.training_finish_at; set => cyclistDb.training_finish_at = value; }
    public int training_times_trained { get => cyclistDb.training_times_trained; set => cyclistDb.training_times_trained = value; }
    public DateTime? max_tier_upgrade_finish_at
    {
        get => cyclistDb.max_tier_upgrade_finish_at;
        set => cyclistDb.max_tier_upgrade_finish_at = value;
    }
    public Rarity rarity { get => cyclistDb.rarity; set => cyclistDb.rarity = value; }
    public string country { get => cyclistDb.country; set => cyclistDb.country = value; }
    public int recruitment_level { get => cyclistDb.recruitment_level; set => cyclistDb.recruitment_level = value; }
    public DateTime? quick_training_at { get => cyclistDb.quickTrainingAt; set => cyclistDb.quickTrainingAt = value; }
    public DateTime? trainer_since { get => cyclistDb.trainer_since; set => cyclistDb.trainer_since = value; }
    public bool isDisposed { get => cyclistDb.isDisposed; set => cyclistDb.isDisposed = value; }

    public int skill_coachings_used
    {
        get => cyclistDb.skill_coachings_used;
        set
        {
            // The event carries the difference and not the new value: going from 3 to 5 reports 2,
            // and going back reports -2. Setting the same value again raises nothing. The row is
            // written first, so handlers already read the new number.
            var change = value - cyclistDb.skill_coachings_used;
            if (change == 0) return;
            cyclistDb.skill_coachings_used = value;
            skillCoachingsChanged?.Invoke(this, change);
        }
    }

    /// <summary>
    /// A rider whose gem cost is null or 0 is not premium, since comparing null with 0 gives false.
    /// </summary>
    public bool isPremium => cost_gems > 0;
    /// <summary>
    /// A RecruitedTeamMember counts both here and in isProspect: he rides in the team while the
    /// offer that brought him is still open.
    /// </summary>
    public bool isTeamMember => status is CyclistRecruitState.TeamMember or CyclistRecruitState.RecruitedTeamMember;
    /// <summary>Whether the rider belongs to the current offer, hired or not.</summary>
    public bool isProspect => status is CyclistRecruitState.Prospect or CyclistRecruitState.RecruitedTeamMember;
    public bool isUnhiredProspect => status == CyclistRecruitState.Prospect;
    public bool isTrainer => status == CyclistRecruitState.Trainer;
    public int maxLevel => CyclistRules.MaxLevel(tier);
    /// <summary>
    /// Reaching the highest tier is not the end: the rider stays upgradable until his level also
    /// reaches the maximum of that tier.
    /// </summary>
    public bool isUpgradable => tier < max_tier || level < maxLevel;
    public bool isLocked => Player.instance.level_recruitment < recruitment_level;

    public GoodAt isGoodAt
    {
        get
        {
            // The order of the cases decides. Without gold skills a power train makes a Leader,
            // even if the rider is a domestique too. One gold skill rules out Leader and
            // Domestique and gives Universal, and two or more give GoldProduction. A rider with
            // none of these skills is Universal as well.
            var goldSkills = skills.Count(skill => skill.type is SkillType.GOLD_DIGGER or SkillType.STARTER);
            if (hasPowerTrain && goldSkills == 0) return GoodAt.Leader;
            if (goldSkills == 0 && skills.Exists(skill => skill.type is SkillType.DOMESTIQUE or SkillType.TEAM_PLAYER))
                return GoodAt.Domestique;
            return goldSkills < 2 ? GoodAt.Universal : GoodAt.GoldProduction;
        }
    }

    public void AddSkill(SkillDb skillDb)
    {
        // Fills only this object's list and leaves the row's alone. The constructor relies on
        // that, because it calls this while it walks through the row's list, and adding to a list
        // during foreach throws.
        skills.Add(new(skillDb));
        if (skillDb.type == SkillType.POWER_TRAIN) hasPowerTrain = true;
    }

    public int GetTrainerPower() => CyclistRules.TrainerPower(Defs.game, this);

    public int GetMaxTrainingPoints(int increaseTrainingCapTechValue) =>
        CyclistRules.MaxTrainingPoints(tier, increaseTrainingCapTechValue);

    /// <summary>
    /// Same rule as GetMaxTrainingPoints, but with the highest tier the rider can reach in place of
    /// his present one.
    /// </summary>
    public int GetPotentialTrainingPoints(int increaseTrainingCapTechValue) =>
        CyclistRules.MaxTrainingPoints(max_tier, increaseTrainingCapTechValue);

    /// <summary>
    /// Needs Cyclists.instance, because the rows of the current team go into the calculation along
    /// with the training cap bonus from the tech tree.
    /// </summary>
    public static int GetPotentialPower(Cyclist cyclist) => CyclistRules.PotentialPower(
        Defs.game, cyclist.cyclistDb, Cyclists.instance.GetCurrentTeam().Select(member => member.cyclistDb),
        Techtree.GetTotalValueOfType(SkillType.INCREASE_TRAINING_CAP));

    public static int GetPotentialSkillStrength(Cyclist cyclist, Skill skill) =>
        CyclistRules.PotentialSkillStrength(Defs.game, cyclist.cyclistDb, skill.skillDb, skill.skillDef);

    /// <summary>The stronger one is greater.</summary>
    public int CompareStrength(Cyclist cyclist2) => CompareStrength(this, cyclist2);

    /// <summary>
    /// Tuples compare from left to right, so a later value matters only when the earlier ones are
    /// equal. Power 300 at tier 1 beats power 299 at tier 5, and rarity decides last, by its enum
    /// number. The result is 0 only when all four agree.
    /// </summary>
    public static int CompareStrength(Cyclist cyclist1, Cyclist cyclist2) =>
        (cyclist1.power, cyclist1.tier, cyclist1.level, (int)cyclist1.rarity)
            .CompareTo((cyclist2.power, cyclist2.tier, cyclist2.level, (int)cyclist2.rarity));

    /// <summary>
    /// Each conversion builds a new list of skill rows, in the order of skills and not in that of
    /// the row.
    /// </summary>
    public static implicit operator Rider(Cyclist cyclist) =>
        new(cyclist.cyclistDb, cyclist.skills.ConvertAll(skill => skill.skillDb));
}

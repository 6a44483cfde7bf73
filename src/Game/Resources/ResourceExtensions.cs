/*
 * Turns resource types, resources and transactions into texts for the screen. Glyph and Name look
 * a type up in words, and the methods built on them join icon and name for headings, sentences or
 * amounts, while GetDescription puts the icon behind an amount. A second table, keyTextPairs,
 * serves SubstituteSprites, which swaps placeholders in finished texts for icons. A type missing
 * from words throws nothing: its glyph is TmpIcons.none, and the methods that name it return an
 * empty text. The two panel methods use neither table.
 */
namespace Game;

/// <summary>Resources as texts: an amount with its icon, and the name where there is room.</summary>
public static class ResourceExtensions
{
    /// <summary>
    /// The name and description are keys, translated at each call, so the texts follow a change of
    /// language. The skillTag is set for skill points only: it is the placeholder in the translated
    /// name that Name fills in.
    /// </summary>
    record struct Words(string glyph, string? name, string? description = null, string? skillTag = null);

    /// <summary>
    /// A new resource type needs an entry here to be named at all. With this form of initializer a
    /// type listed twice silently keeps its last entry, so look for an existing one before adding.
    /// </summary>
    static readonly Dictionary<ResourceType, Words> words = new()
    {
        [ResourceType.gold] = new(TmpIcons.gold, Keys.coins, Keys.gold_description),
        [ResourceType.gems] = new(TmpIcons.gem, Keys.gems, Keys.gems_description),
        [ResourceType.energy] = new(TmpIcons.energy, Keys.energy, Keys.energy_description),
        [ResourceType.experience] = new(TmpIcons.experience, Keys.experience, Keys.experience_description),
        [ResourceType.tier_upgraders] = new(TmpIcons.tierUpgrader, Keys.tier_upgraders, Keys.tier_upgraders_description),
        [ResourceType.tech_points] = new(TmpIcons.techPoint, Keys.tech_points, Keys.tech_points_description),
        [ResourceType.merge_item_random] = new(TmpIcons.mergeItemRandom, Keys.merge_item_random),
        [ResourceType.merge_item_gold] = new(TmpIcons.mergeItemGold0, Keys.merge_item_gold),
        [ResourceType.merge_item_gems] = new(TmpIcons.mergeItemGem0, Keys.merge_item_gems),
        [ResourceType.merge_item_energy] = new(TmpIcons.mergeItemEnergy0, Keys.merge_item_energy),
        [ResourceType.merge_item_experience] = new(TmpIcons.mergeItemExperience0, Keys.merge_item_experience),
        [ResourceType.merge_item_tier_upgraders] = new(TmpIcons.mergeItemTierUpgrader0, Keys.merge_item_tier_upgraders),
        [ResourceType.merge_item_tech_points] = new(TmpIcons.mergeItemTechPoint0, Keys.merge_item_tech_points),
        [ResourceType.prospects] = new(TmpIcons.prospect, Keys.prospects),
        [ResourceType.power] = new(TmpIcons.power, Keys.power, Keys.power_description),
        [ResourceType.refreshers] = new(TmpIcons.refresher, Keys.refreshers, Keys.refreshers_description),
        [ResourceType.refreshers_epic] = new(TmpIcons.refresherEpic, Keys.refreshers_epic, Keys.refreshers_epic_description),
        [ResourceType.skill_point_bad_lucker] = new(TmpIcons.skillPointBadLucker, Keys.skill_point_bad_lucker, null, "{Bad-Lucker}"),
        [ResourceType.skill_point_team_player] = new(TmpIcons.skillPointTeamPlayer, Keys.skill_point_team_player, null, "{Teamplayer}"),
        [ResourceType.skill_point_power_train] = new(TmpIcons.skillPointPowerTrain, Keys.skill_point_power_train, null, "{PowerTrain}"),
        [ResourceType.skill_point_domestique] = new(TmpIcons.skillPointDomestique, Keys.skill_point_domestique, null, "{Domestique}"),
        [ResourceType.skill_point_reducer] = new(TmpIcons.skillPointReducer, Keys.skill_point_reducer, null, "{Reducer}"),
        [ResourceType.skill_point_gold_digger] = new(TmpIcons.skillPointGoldDigger, Keys.skill_point_gold_digger, null, "{GoldenWin}"),
        [ResourceType.skill_point_starter] = new(TmpIcons.skillPointStarter, Keys.skill_point_starter, null, "{Starter}"),
        [ResourceType.skill_point_expert] = new(TmpIcons.skillPointExpert, Keys.skill_point_expert, null, "{Expert}"),
        [ResourceType.skill_point_explorer] = new(TmpIcons.skillPointExplorer, Keys.skill_point_explorer, null, "{Explorer}"),
        [ResourceType.skill_point_trainer] = new(TmpIcons.skillPointTrainer, Keys.skill_point_trainer, null, "{Trainer}"),
        [ResourceType.tech_bike] = new(TmpIcons.techBike, Keys.tech_bike),
        [ResourceType.cyclist] = new(TmpIcons.cyclist, Keys.cyclist, Keys.cyclist_description),
        [ResourceType.prestige_points] = new(TmpIcons.prestigePoint, Keys.prestige_points, Keys.prestige_points_info),
        [ResourceType.energy_champ] = new(TmpIcons.energyChamp, Keys.champ_energy),
        [ResourceType.event_tokens] = new(TmpIcons.eventToken, Keys.event_tokens, Keys.event_tokens_description),
        [ResourceType.event_tokens_multiplier] =
            new(TmpIcons.eventToken, Keys.event_tokens_multiplier, Keys.event_tokens_multiplier_description),
        [ResourceType.shards] = new(TmpIcons.shard, Keys.shards, Keys.shard_training_info),
        [ResourceType.club_coins] = new(TmpIcons.clubCoins, Keys.club_coins, Keys.club_coin_description),
    };

    /// <summary>Placeholders of translated texts, some of them as older texts spell them.</summary>
    static readonly (string placeholder, string glyph)[] keyTextPairs =
    [
        .. Pairs(TmpIcons.gold, "{gold}", "{coinGlyph}", "{coins}", "{coin}"),
        .. Pairs(TmpIcons.gem, "{gem}", "{gemGlyph}", "{gems}", "<sprite name=gem>", "<sprite name=gems>"),
        .. Pairs(TmpIcons.shard, "{shard}", "{shards}"),
        .. Pairs(TmpIcons.clubCoins, "{clubCoin}", "{clubCoins}"),
        .. Pairs(TmpIcons.energy, "{energy}", "{energyGlyph}"),
        .. Pairs(TmpIcons.experience, "{experience}", "{experienceGlyph}", "{xp}"),
        .. Pairs(TmpIcons.refresher, "{refresher}"),
        .. Pairs(TmpIcons.refresherEpic, "{refreshserEpic}"),
        .. Pairs(TmpIcons.techPoint, "{techPoint}", "{techPointGlyph}", "{techPoints}"),
        .. Pairs(TmpIcons.techBike, "{techBike}"),
        .. Pairs(TmpIcons.cyclist, "{cyclist}"),
        .. Pairs(TmpIcons.tierUpgrader, "{tierUpgrader}", "{tierUpgraderGlyph}",
            "<sprite name=\"tierUpgraders\">", "<sprite name=\"upgrader\">", "<sprite name=\"upgraders\">"),
        .. Pairs(TmpIcons.clubPoint, "{clubPoint}", "{clubPointGlyph}"),
        .. Pairs(TmpIcons.prestigePoint, "{prestigePoint}"),
        .. Pairs(TmpIcons.prospect, "{recruit}", "{recruitGlyph}"),
        .. Pairs(TmpIcons.level, "{level}", "{levelGlyph}"),
        .. Pairs(TmpIcons.power, "{power}", "{powerGlyph}"),
        .. Pairs(TmpIcons.powerTemporary, "{powerTemporary}"),
        .. Pairs(TmpIcons.mergeItemRandom, "{mergeItemRandom}", "{mergeItemRandomGlyph}"),
        .. Pairs(TmpIcons.dailyReward, "{dailyReward}", "{dailyRewardGlyph}"),
        .. Pairs(TmpIcons.multiButton, "{multiButton}", "{multiButtonGlyph}"),
        .. Pairs(TmpIcons.campSmiley, "{campSmiley}", "{campSmileyGlyph}"),
        .. Pairs(TmpIcons.skillPointBadLucker, "{skillPointBadLucker}"),
        .. Pairs(TmpIcons.skillPointTeamPlayer, "{skillPointTeamPlayer}"),
        .. Pairs(TmpIcons.skillPointPowerTrain, "{skillPointPowerTrain}"),
        .. Pairs(TmpIcons.skillPointDomestique, "{skillPointDomestique}"),
        .. Pairs(TmpIcons.skillPointReducer, "{skillPointReducer}"),
        .. Pairs(TmpIcons.skillPointGoldDigger, "{skillPointGoldDigger}"),
        .. Pairs(TmpIcons.skillPointStarter, "{skillPointStarter}"),
        .. Pairs(TmpIcons.skillPointExpert, "{skillPointExpert}"),
        .. Pairs(TmpIcons.skillPointExplorer, "{skillPointExplorer}"),
    ];

    /// <summary>
    /// Makes a pair for each spelling of one icon: {shard} and {shards} both lead to the shard.
    /// SubstituteSprites skips a text with neither an opening brace nor the start of a sprite tag,
    /// so a placeholder has to contain one of them to be found.
    /// </summary>
    static IEnumerable<(string, string)> Pairs(string glyph, params string[] placeholders) =>
        placeholders.Select(placeholder => (placeholder, glyph));

    /// <summary>The icon, to be put into a text. Only power looks different while it is temporary.</summary>
    public static string Glyph(this ResourceType r, bool isTemporary = false)
    {
        // Asked before the table, which holds one glyph per type. For other types isTemporary
        // changes nothing.
        if (r == ResourceType.power && isTemporary) return TmpIcons.powerTemporary;
        return words.TryGetValue(r, out var known) ? known.glyph : TmpIcons.none;
    }

    public static string Name(this ResourceType r)
    {
        // This empty text is why the methods that join icon and name check words first: otherwise
        // they would return TmpIcons.none with a space behind it.
        if (!words.TryGetValue(r, out var known)) return "";
        // The translated name of a skill point holds a tag such as {Reducer}, which is replaced by
        // the skill's name from SkillHelper. GetSkillType is called only for types with a tag, so
        // gold or gems never get there.
        return known.skillTag == null
            ? known.name.Translate()
            : known.name.Translate((known.skillTag, SkillHelper.GetName(r.GetSkillType())));
    }

    /// <summary>Within a sentence only German writes nouns with a capital.</summary>
    public static string InText(this string noun) => Localizer.currentLanguage?.languageCode == "de" ? noun : noun.Uncapitalize()!;

    /// <summary>
    /// InText has to come after the translation, because the capital it lowers is that of the
    /// translated word, not of the key.
    /// </summary>
    public static string NameInText(this ResourceType r) => r.Name().InText();

    /// <summary>For a heading, or at the start of a sentence.</summary>
    public static string GlyphTitled(this ResourceType r, bool isTemporary = false) =>
        words.ContainsKey(r) ? $"{r.Glyph(isTemporary)} {r.Name()}" : "";

    /// <summary>
    /// Power gets its usual icon here, as Glyph is called without the flag for temporary. The
    /// overload with an amount comes here for anything but 1, so 0 and -1 show the name too.
    /// </summary>
    public static string GlyphNamed(this ResourceType r) => words.ContainsKey(r) ? $"{r.Glyph()} {r.NameInText()}" : "";

    /// <summary>After its amount. The names are plurals: of a single one the icon says enough.</summary>
    public static string GlyphNamed(this ResourceType r, long amount) => amount == 1 ? r.Glyph() : r.GlyphNamed();

    /// <summary>
    /// Only the icon goes through Big; the name keeps the size of the text around it. The default
    /// equals what GetDescription takes for a big glyph.
    /// </summary>
    public static string GlyphNamedBig(this ResourceType r, int size = 125) =>
        words.ContainsKey(r) ? $"{r.Glyph().Big(size)} {r.NameInText()}" : "";

    /// <summary>"1,500" and the icon; a cost reads like a gain.</summary>
    public static string GetDescription(this Resource resource, bool bigGlyph = false)
    {
        var glyph = resource.type.Glyph().Big(bigGlyph ? 125 : 100);
        // The cast to long comes before Abs, since Abs of the lowest int throws an
        // OverflowException. An amount of -1500 gives 1,500 where the culture groups by commas,
        // with the icon straight behind it. A resource that isn't a SimpleResource shows its enum
        // name and the icon, without an amount.
        return resource is SimpleResource ? $"{Math.Abs((long)resource.amount):N0}{glyph}" : $"{resource.type} {glyph}";
    }

    /// <summary>
    /// Keeps the order in which the transaction gives its resources: 1500 gold and 20 gems become
    /// 1,500 and 20, each followed by its icon. The separator stands only between two, so a single
    /// resource has none, and a transaction without resources gives an empty text.
    /// </summary>
    public static string GetDescription(this Transaction transaction, bool bigGlyph = false, string separator = " ") =>
        string.Join(separator, transaction.resourcesNoNulls.Select(resource => resource.GetDescription(bigGlyph)));

    /// <summary>Whether the bar at the top counts it; rewards fly there then.</summary>
    public static bool IsInTopPanel(this ResourceType r, bool isTemporary = false) => r switch
    {
        ResourceType.gold or ResourceType.gems or ResourceType.energy or ResourceType.experience or ResourceType.tier_upgraders
            or ResourceType.energy_champ or ResourceType.event_tokens => true,
        ResourceType.power => isTemporary,
        _ => false,
    };

    /// <summary>Whether it belongs to a screen of the bar at the bottom.</summary>
    public static bool IsInBottomPanel(this ResourceType r) =>
        r is ResourceType.tech_points or ResourceType.tech_bike or ResourceType.cyclist
        || r.IsMergeItem(includeRandom: true) || r.IsSkillPoint();

    /// <summary>Puts the icons where a translated text says {gold} or {gems}.</summary>
    public static string SubstituteSprites(this string str) =>
        str.Contains('{') || str.Contains("<sprite") ? str.SubstituteAll(keyTextPairs) : str;

    /// <summary>
    /// Empty in two cases: the type isn't in words, or its entry has no description, as with
    /// prospects, tech_bike and the skill points. Whoever shows it has to allow for that.
    /// </summary>
    public static string ResourceDescriptionTranslated(this ResourceType r) =>
        words.TryGetValue(r, out var known) && known.description != null ? known.description.Translate() : "";
}

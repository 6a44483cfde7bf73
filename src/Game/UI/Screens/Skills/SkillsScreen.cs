namespace Game;

/// <summary>
/// The skills of one rider, each with the way to its next level, and the points that pay for it.
/// At the top of his career he can learn one more.
/// </summary>
public sealed partial class SkillsScreen : UIScreen
{
    Cyclist cyclist;

    public static void Open(Cyclist rider) => ScreenManager.instance?.ActivateScreen(ScreenType.Skills, (PayloadKeys.CYCLIST_DATA, rider));

    public override void Init(Intent intent)
    {
        base.Init(intent);
        if (GetCyclistFromIntent() is not { } shown)
        {
            GoBack();
            return;
        }
        cyclist = shown;
        ShowRider();
        storage.Init(cyclist);
        ShowExtraSkill();
        FillRoom();
        for (var i = 0; i < upgradePanels.Count; i++)
        {
            upgradePanels[i].active = i < cyclist.skills.Count;
            if (i < cyclist.skills.Count) upgradePanels[i].Init(cyclist.skills[i], cyclist);
        }
    }

    /// <summary>Whoever has left the team meanwhile is replaced by the strongest one. Null where nobody is left.</summary>
    Cyclist? GetCyclistFromIntent()
    {
        if (intent.GetExtra<Cyclist?>(PayloadKeys.CYCLIST_DATA, null) is { isDisposed: false, isTrainer: false } wanted) return wanted;
        var strongest = Cyclists.instance.GetCurrentTeam().MaxBy(static member => member.power);
        intent.PutExtra(PayloadKeys.CYCLIST_DATA, strongest);
        return strongest;
    }

    public void OnClickExtraSkill()
    {
        if (!isAtTop) Dialog.Show(Keys.Extra_skill, Keys.Max_tier_required).Forget();
        else ExtraSkillPopup.Show(cyclist).skillBought += OnExtraSkillBought;
    }

    bool isAtTop => cyclist.tier >= cyclist.max_tier;

    void OnExtraSkillBought(Skill skill)
    {
        if (!this.Exists()) return;
        Init(intent);
        if (upgradePanels.Find(panel => panel.active && panel.skill.type == skill.type) is { } found) found.Celebrate(Keys.Generated_skill);
    }
}

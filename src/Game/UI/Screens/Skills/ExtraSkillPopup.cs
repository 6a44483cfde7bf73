namespace Game;

/// <summary>
/// A third skill for a rider, by luck: one of all for gold, or one of a few for gems. What was drawn waits
/// for an answer, also while the game is closed.
/// </summary>
public sealed partial class ExtraSkillPopup : AbstractPopup
{
    readonly Group inputGroup = new();
    Cyclist cyclist;

    public event Action<Skill>? skillBought;

    public static ExtraSkillPopup Show(Cyclist cyclist)
    {
        var popup = Load<ExtraSkillPopup>();
        popup.Init(cyclist);
        return popup;
    }

    void Init(Cyclist cyclist)
    {
        this.cyclist = cyclist;
        var def = Defs.game.cyclist_extra_skill_definitions;
        List<SkillType> usable = [.. def.extraSkillIdsAllUsable.Where(type => !cyclist.skills.Exists(skill => skill.type == type))];
        SimpleResource gold = new(ResourceType.gold, def.extraSkillGenerationCostGold * cyclist.tier),
            gems = new(ResourceType.gems, def.extraSkillGenerationCostGem);
        goldChoicePanel.Init(usable, gold, ExtraSkillChoiceCategory.Gold);
        gemChoicePanel1.Init([.. usable.Intersect(def.extraSkillIdsGem1)], gems, ExtraSkillChoiceCategory.Gem1);
        gemChoicePanel2.Init([.. usable.Intersect(def.extraSkillIdsGem2)], gems, ExtraSkillChoiceCategory.Gem2);
        foreach (var choice in new[] { goldChoicePanel, gemChoicePanel1, gemChoicePanel2 })
            choice.buttonClicked += () => Draw(choice).Forget();
        FitHeight();
        OfferWaiting().Forget("a skill that was drawn before");
    }

    async Task OfferWaiting()
    {
        if (await ConnectionLost.Try(() => ServerApi.instance!.GetOfferedSkill(cyclist.id).ShowLoadingBar()) is { } waiting
            && this.Exists())
            await Offer(waiting);
    }

    /// <summary>The price buys the draw, whatever the player does with it.</summary>
    async Task Draw(ExtraSkillChoiceOptionPanel choice)
    {
        Transaction cost = new(choice.price.type, choice.price.amount);
        if (!await ResourcesHandler.CheckEnoughResources(cost)) return;
        if (await inputGroup.Ask(() => ServerApi.instance!.GenerateExtraSkill(cyclist.id, choice.category)) is not { } drawn) return;
        PlayerResources.Apply(cost, asCost: true);
        await Offer(drawn);
    }

    async Task Offer(SkillDb drawn)
    {
        var answer = await ExtraSkillConfirmDialog.Show(new(drawn));
        if (answer == DialogButton.Second) await inputGroup.Ask(() => ServerApi.instance!.DiscardExtraSkill(cyclist.id));
        // When the game starts anew under it, he hasn't answered yet.
        if (answer != DialogButton.First) return;
        string? reason = null;
        if (await inputGroup.Ask(() => ServerApi.instance!.BindExtraSkill(cyclist.id, drawn), why => reason = why ?? Keys.Unknown_error)
            == null)
        {
            if (reason == null) return;
            await Dialog.ShowAlert(Keys.Info, reason, Keys.Ok);
            // He has paid for it: it is offered again when he comes back.
            if (reason != Keys.offer_is_over.Translate()) OnClickClose();
            return;
        }
        cyclist.AddSkill(drawn);
        OnClickClose();
        skillBought?.Invoke(cyclist.skills[^1]);
    }
}

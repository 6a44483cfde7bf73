namespace Game;

/// <summary>Hands that show a new player the way.</summary>
partial class RecruitmentScreen
{
    /// <summary>The one hand that points at something now.</summary>
    TutorialHand? tutorialHand;
    Routine? pointing;

    public override void OnTransitionFinished()
    {
        base.OnTransitionFinished();
        if (player.refreshers < 1 || timer is not { isFinished: false } || !generateProspectsBox.active) return;
        if (player.spend_resource_refreshers == 0 && player.spend_resource_refreshers_epic == 0)
            SpeedUpTutorialClick(IsCardInView() ? newProspectsCard.speedUpButton : speedUpButton);
    }

    /// <summary>A hand shows the button that unfolds the ways to new prospects, and then the refresher.</summary>
    void SpeedUpTutorialClick(Widget target)
    {
        if (!tutorialHand.Exists()) pointing = Run(ShowSpeedUp(target));
    }

    /// <summary>The player has found the way himself.</summary>
    void StopPointing()
    {
        pointing?.Stop();
        tutorialHand?.Dispose();
        (pointing, tutorialHand) = (null, null);
    }

    IEnumerator<Wait?> ShowSpeedUp(Widget target)
    {
        var hand = PointAt(target);
        // A list that was left scrolled returns there first.
        yield return Wait.Frames(2);
        var place = view.verticalNormalizedPosition;
        yield return Wait.Until(() => !hand.running || view.verticalNormalizedPosition != place);
        if (hand.running)
        {
            // Nothing opens over the riders that the player looks through.
            tutorialHand?.Dispose();
            yield break;
        }
        OnClickSpeedUp();
        yield return Wait.Seconds(0.3f, Clock.Real);
        if (ways.refresher.button.sceneObject.activeInHierarchy) yield return Wait.For(PointAt(ways.refresher.button));
    }

    void UpgradeTutorialClick()
    {
        if (!tutorialHand.Exists()) PointAt(upgradeButton, use: HandUse.Answer);
    }

    void VisitFirstRecruitTutorialClick(RectTransform target)
    {
        if (!tutorialHand.Exists()) Run(PointSoon((Widget)target.sceneObject.Get<Button>()!));
    }

    public void OnNewProspectCardInfoClicked() => UpgradeTutorialClick();

    /// <summary>The button has only just appeared.</summary>
    IEnumerator<Wait?> PointSoon(Widget target)
    {
        yield return null;
        PointAt(target, repeat: true);
    }

    Routine PointAt(Widget target, bool repeat = false, HandUse use = HandUse.Step)
    {
        tutorialHand = TutorialHand.InstantiateHand(target.transform, use: use);
        return tutorialHand.MoveToLocalTargetAndClick(target.transform.GetCenter(), repeat: repeat);
    }

    IEnumerator<Wait?> ShowCoachingHint(Cyclist? toCoach)
    {
        yield return null;
        var card = recruitmentEntries.Find(entry => entry.cyclist.id == toCoach?.id) ?? recruitmentEntries.FirstOrDefault();
        if (card == null) yield break;
        yield return Wait.For(scroller.AnimateToItem(card.rectTransform, strategy: SmoothScrollToItem.Strategy.Center)!);
        if (card.Exists()) card.skillCoach.ShowCoachingHint();
    }
}

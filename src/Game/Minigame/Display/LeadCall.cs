namespace Game;

/// <summary>A word over the sprint for the player who has taken the lead, as long as he holds it.</summary>
public sealed class LeadCall : Component
{
    const float Seconds = 1.3f, Leaving = 0.2f, Pause = 3;
    SprintManager race;
    /// <summary>Whoever begins in front is told nothing, and neither is he who loses the lead at once.</summary>
    bool hadLead = true, leads = true;
    double nextAt;

    protected override void OnStarted()
    {
        race = SprintManager.instance!;
        race.placement.placementUpdated += Look;
    }

    void Look(List<Racer> riders)
    {
        var isFirst = riders[0].isPlayer;
        var isNew = isFirst && leads && !hadLead;
        (hadLead, leads) = (isFirst && leads, isFirst);
        if (!isNew || Time.time < nextAt || !race.isRacing || race.finish.hasPlayerFinished) return;
        // There the first race's lesson speaks.
        if (MinigameCanvas.instance is { tutorial.active: true }) return;
        nextAt = Time.time + Pause;
        Run(Call());
    }

    IEnumerator<Wait?> Call()
    {
        var word = PopupTextUI.SpawnPopUpText(Keys.You_lead, Palette.Yellow);
        for (var time = 0f; time < Seconds && leads && !race.finish.hasPlayerFinished; time += Time.deltaTime) yield return null;
        for (var time = 0f; time < Leaving && word.Exists(); time += Time.deltaTime)
        {
            word.scale = 1 - Ease.In(time / Leaving);
            yield return null;
        }
        if (word.Exists()) word.DestroyObject();
    }
}

namespace Game;

/// <summary>Who rides where, told twice a second until the player is through.</summary>
public sealed class Placement : Component
{
    public float updateEvery = 0.5f;
    readonly List<Racer> racers = [];
    Finish finish;

    /// <summary>The leader first. The same list each time.</summary>
    public event Action<List<Racer>>? placementUpdated;

    public List<Racer> RacersPlacements
    {
        get
        {
            UpdatePlacement();
            return racers;
        }
    }

    protected override void OnStarted()
    {
        finish = SprintManager.instance!.finish;
        Run(Tell());
    }

    IEnumerator<Wait?> Tell()
    {
        var pause = Wait.Seconds(updateEvery);
        while (!finish.hasPlayerFinished)
        {
            yield return Wait.Frame;
            if (placementUpdated != null) placementUpdated(RacersPlacements);
            yield return pause;
        }
    }

    /// <summary>Riders side by side keep their order.</summary>
    void UpdatePlacement()
    {
        racers.Clear();
        foreach (var racer in Racer.racers)
        {
            var at = racers.Count;
            while (at > 0 && racers[at - 1].z < racer.z) at--;
            racers.Insert(at, racer);
        }
    }
}

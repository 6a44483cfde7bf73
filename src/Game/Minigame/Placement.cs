namespace Game;

/// <summary>
/// Who rides where, told twice a second until the player is through. Behind the line the places are final, however far somebody rolls.
/// </summary>
public sealed class Placement : Component
{
    public float updateEvery = 0.5f;
    readonly List<Racer> racers = [], arrived = [];
    Finish finish;
    /// <summary>The frame of the last arrival, and how many had arrived before it.</summary>
    int lastFrame, before;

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
        finish.racerFinished += (racer, _) => Arrive(racer);
        Run(Tell());
    }

    /// <summary>
    /// Of two riders within one moment the one in front was first, else whoever crossed the line before: he may slow down behind it.
    /// </summary>
    void Arrive(Racer racer)
    {
        if (lastFrame != Time.frameCount) (lastFrame, before) = (Time.frameCount, arrived.Count);
        Insert(racer, arrived, before);
    }

    IEnumerator<Wait?> Tell()
    {
        var pause = Wait.Seconds(updateEvery);
        while (true)
        {
            yield return Wait.Frame;
            if (placementUpdated != null) placementUpdated(RacersPlacements);
            if (finish.hasPlayerFinished) yield break;
            yield return pause;
        }
    }

    void UpdatePlacement()
    {
        racers.Clear();
        racers.AddRange(arrived);
        foreach (var racer in Racer.racers)
            if (!arrived.Contains(racer)) Insert(racer, racers, arrived.Count);
    }

    /// <summary>Riders side by side keep their order.</summary>
    static void Insert(Racer racer, List<Racer> order, int least = 0)
    {
        var at = order.Count;
        while (at > least && order[at - 1].z < racer.z) at--;
        order.Insert(at, racer);
    }
}

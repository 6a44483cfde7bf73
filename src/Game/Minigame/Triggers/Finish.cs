namespace Game;

/// <summary>The finish line: places the riders and ends the race for the player, also where the player never gets there.</summary>
public sealed class Finish : Component
{
    /// <summary>These outlive the scene: who listens must stop it.</summary>
    public static event Action? finished, won;
    /// <summary>Whether the player quit, and the place, -1 for none.</summary>
    public static event Action<bool, int>? lost;
    public static Player player => Player.instance;

    public Zone zone;
    /// <summary>Each rider who crosses the line, and whether it is the player's.</summary>
    public event Action<Racer, bool>? racerFinished;

    public bool gameOver { get; private set; }
    public bool hasPlayerFinished { get; private set; }
    /// <summary>Riders who crossed the line until the race was over; then the player's place.</summary>
    public int place { get; private set; }
    /// <summary>The player has left the race.</summary>
    public bool hasPlayerQuit { get; private set; }
    /// <summary>Somebody has won.</summary>
    public bool firstRacer { get; private set; }

    protected override void OnCreated() => zone.entered += Cross;

    public bool IsFirstAtFinishLine(Racer racer)
    {
        foreach (var other in Racer.racers)
            if (other.z > racer.z) return false;
        return true;
    }

    public void Win()
    {
        if (gameOver) return;
        (gameOver, place) = (true, 1);
        finished?.Invoke();
        won?.Invoke();
        AudioPlayer.PlaySpecial(AudioLibrary.instance.winSound, volume: 0.5f, spatialBlend: 0);
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.instance.winCrowd);
    }

    public void Lose(bool forcedQuit)
    {
        if (gameOver) return;
        (gameOver, hasPlayerQuit) = (true, forcedQuit);
        // Two riders within one moment: who is behind hasn't won, whoever was counted first.
        if (hasPlayerFinished) place = Math.Max(place, 2);
        finished?.Invoke();
        lost?.Invoke(forcedQuit, hasPlayerFinished ? place : -1);
        AudioPlayer.PlaySpecial(AudioLibrary.instance.loseSound, volume: 0.5f, spatialBlend: 0);
    }

    void Cross(Body body)
    {
        if (body.Get<Racer>() is not { } racer) return;
        var isPlayer = racer.isPlayer;
        if (!gameOver) place++;
        racerFinished?.Invoke(racer, isPlayer);
        if (isPlayer && !gameOver) hasPlayerFinished = true;
        if (!firstRacer && IsFirstAtFinishLine(racer))
        {
            if (isPlayer) Win();
            firstRacer = true;
            racer.Win();
            return;
        }
        if (isPlayer) Lose(false);
        racer.Lose();
    }
}

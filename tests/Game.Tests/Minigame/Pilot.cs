using Engine;

namespace Game.Tests;

/// <summary>
/// Plays with a thumb on the screen or with keys, as people do: steers after what it saw a moment ago, and taps. Some watch
/// their strength, others only their thumb.
/// </summary>
/// <param name="waits">Seconds into the sprint without a tap.</param>
sealed record Pilot(string name, float reaction, float tapsPerSecond, float keepsStamina, bool savesTaps, bool usesKeys = false,
    float waits = 0)
{
    /// <summary>Metres beside the line that are noticed, and that are good enough again.</summary>
    const float Noticed = 0.3f, Good = 0.15f;
    /// <summary>Seconds for which a finger or key stays where it is, and canvas units by which a thumb moves in one.</summary>
    const float Hold = 0.1f, ThumbSpeed = 900;
    const float ThumbReach = 100, LooksAhead = 0.5f, LooksAheadWithKeys = 0.25f;

    public static readonly Pilot
        Skilled = new("skilled", 0.25f, 6, 0, true), Average = new("average", 0.38f, 5, 0.05f, true),
        Casual = new("casual", 0.5f, 3.5f, -1, false),
        /// <summary>Taps as fast as he can, to the last drop.</summary>
        Eager = new("eager", 0.4f, 6.5f, -1, false),
        Idle = new("idle", 0, 0, 0, false);

    readonly Queue<(float at, float x)> seen = new();
    float goal, thumb, before, nextMove, nextTap, sprinting;
    bool isTouching, isTapping;
    Key held;

    /// <summary>The same player in the next race, with nothing of the last one in mind.</summary>
    public Pilot Rested() => new(name, reaction, tapsPerSecond, keepsStamina, savesTaps, usesKeys, waits);

    public void Play(SprintManager race, float now)
    {
        if (tapsPerSecond == 0) return;
        var (player, seconds) = (race.racerPlayer, now - before);
        before = now;
        if (isTapping) Tell(InputKind.KeyUp, Key.Space);
        isTapping = false;
        if (player.phase == Phase.Follow && !player.losingInvoked) Steer(race, player, now, seconds);
        else LetGo();
        if (player.phase is Phase.Sprint or Phase.Lunge && (sprinting += seconds) > waits && now >= nextTap) Tap(player, now);
    }

    void Steer(SprintManager race, RacerPlayer player, float now, float seconds)
    {
        seen.Enqueue((now, race.GetFirstCyclistAhead().x));
        while (seen.Peek().at <= now - reaction) goal = seen.Dequeue().x;
        var soon = player.x + MathF.Sin(player.myRigidbody.yaw) * player.currentSpeed * (usesKeys ? LooksAheadWithKeys : LooksAhead);
        var miss = goal - soon;
        var isContent = MathF.Abs(miss) < (isTouching || held != Key.None ? Good : Noticed);
        if (usesKeys) Press(isContent ? Key.None : miss > 0 ? Key.Right : Key.Left, now);
        else if (!isContent) Drag(Math.Clamp(miss, -1, 1) * ThumbReach, now, seconds);
        else if (now >= nextMove && isTouching) LetGo(now);
    }

    void Press(Key key, float now)
    {
        if (key == held || now < nextMove) return;
        LetGo(now);
        if (key != Key.None) Tell(InputKind.KeyDown, key);
        held = key;
    }

    void Drag(float wanted, float now, float seconds)
    {
        if (!isTouching)
        {
            if (now < nextMove) return;
            (isTouching, thumb, nextMove) = (true, 0, now + Hold);
            Tell(InputKind.Down);
        }
        thumb += Math.Clamp(wanted - thumb, -ThumbSpeed * seconds, ThumbSpeed * seconds);
        Tell(InputKind.Move);
    }

    void LetGo(float now = 0)
    {
        if (isTouching) Tell(InputKind.Up);
        if (held != Key.None) Tell(InputKind.KeyUp, held);
        (isTouching, held, nextMove) = (false, Key.None, now + Hold);
    }

    void Tap(RacerPlayer player, float now)
    {
        // The pilot taps in a rhythm of his own, not in that of the frames.
        nextTap = MathF.Max(nextTap, now - Hold) + 1 / tapsPerSecond;
        if (player.stamina / player.maxStamina <= keepsStamina || savesTaps && player.relativeSpeed > 0.96f) return;
        isTapping = true;
        Tell(InputKind.KeyDown, Key.Space);
    }

    void Tell(InputKind kind, Key key = Key.None) => Input.Add(new(kind, Screen.ToPixels(new(thumb, -500)), key: key));
}

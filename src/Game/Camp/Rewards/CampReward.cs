namespace Game;

/// <summary>A place in the camp where somebody may stand who has something for the player.</summary>
public sealed class CampReward(Vector3 place)
{
    public enum State { Free, HasReward, Claiming }

    public event Action<CampReward>? claimRewardClicked;

    public State state { get; private set; }
    /// <summary>The bubble over the guest's head, as long as the camp is on the screen.</summary>
    public CampRewardButton? rewardButton { get; private set; }
    /// <summary>Where he stands.</summary>
    public Vector3 place { get; } = place;
    public Vector3 rewardButtonPosition => place + new Vector3(0, 2.2f, 0);

    /// <summary>The camp is on the screen now: who is there gets his bubble.</summary>
    public void Init(Widget container)
    {
        rewardButton = new() { active = false };
        container.Add(rewardButton);
        rewardButton.clicked += Claim;
        rewardButton.animationFinished += _ => Free();
        if (state == State.HasReward) rewardButton.Activate();
    }

    /// <summary>The camp leaves the screen. Whoever was just giving something has given it.</summary>
    public void Leave()
    {
        rewardButton = null;
        Free();
    }

    public void Activate(bool show)
    {
        state = show ? State.HasReward : State.Free;
        if (show) rewardButton?.Activate();
        else if (rewardButton != null) rewardButton.active = false;
    }

    public void SetReward(Transaction reward) => rewardButton?.SetReward(reward);

    void Free()
    {
        if (state == State.Claiming) state = State.Free;
    }

    void Claim()
    {
        if (state != State.HasReward) return;
        state = State.Claiming;
        rewardButton!.OnClicked();
        claimRewardClicked?.Invoke(this);
    }
}

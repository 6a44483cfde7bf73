namespace Game;

/// <summary>A club in a list. It folds open to what it says of itself, its members, and the way in.</summary>
public sealed partial class ClubCard : Widget
{
    const float FoldingSpeed = 2600, FoldingPart = 0.7f;

    Routine? folding;
    readonly List<ClubMemberCardSmall> membersCards = [];
    readonly bool unpackClubInfo;
    bool isLoading;

    /// <summary>The player wanted to join it, but had to tell his name first. He finds it open when he comes back.</summary>
    static int? wanted;

    /// <summary>The player is in it now.</summary>
    public event Action<ClubDb>? clubJoined;
    /// <summary>Whether it was folded open.</summary>
    public event Action<ClubCard, bool>? cardClicked;

    public ClubDb club { get; private set; }
    public bool packed { get; private set; } = true;

    /// <param name="placement">In a ranking, from 1.</param>
    public ClubCard(ClubDb club, int placement = 0, bool unpackClubInfo = false)
    {
        this.club = club;
        this.unpackClubInfo = unpackClubInfo;
        Build(placement);
    }

    protected override void OnStarted()
    {
        if (unpackClubInfo || wanted == club.id) OnClickCard();
        if (wanted == club.id) wanted = null;
    }

    public void PackClubInfo() => Fold(true);
    public void UnpackClubInfo() => Fold(false);

    void OnClickCard()
    {
        Fold(!packed);
        cardClicked?.Invoke(this, !packed);
    }

    void Fold(bool pack)
    {
        folding?.Stop();
        packed = pack;
        if (!pack) ShowInfo();
        folding = Run(Resize());
    }

    IEnumerator<Wait?> Resize()
    {
        // What has just been added must be laid out first.
        if (!packed) yield return null;
        var height = HeaderHeight + (packed ? 0 : preferredInfoHeight);
        var way = Math.Abs(height - rectTransform.sizeDelta.Y);
        var steps = Motion.Grow(this, height, way / FoldingSpeed * FoldingPart);
        while (steps.MoveNext()) yield return steps.Current;
        if (packed) clubInfo!.active = false;
    }

    void ShowInfo()
    {
        if (clubInfo == null) BuildInfo();
        clubInfo!.active = true;
        joinButton.active = Player.instance.club == null;
        joinButton.greyed = club.member_count >= club.max_member_count || Player.instance.highest_power < club.min_member_power;
        loadMembersButton.active = !club.HasClubMemberDetails() && !isLoading;
        if (club.HasClubMemberDetails() && membersCards.Count == 0) InstantiateMembers();
    }

    void InstantiateMembers()
    {
        if (club.clubMembers is not { Count: > 0 } members)
        {
            Log.Warning("This club has no members (data from database). It shall not happen!");
            return;
        }
        members.Sort();
        var sums = Clubs.instance!.GetObjectiveStatusesNotClamped(club);
        foreach (var (i, member) in members.Index())
        {
            var card = new ClubMemberCardSmall();
            card.Init(member, i + 1, sums, inInfoPanel: false);
            card.memberClicked += HandleClubMemberClicked;
            membersCards.Add(card);
            clubInfo!.Add(card);
        }
    }

    void HandleClubMemberClicked(float more)
    {
        folding?.Stop();
        this.Sized(0, rectTransform.sizeDelta.Y + more);
    }

    public async void LoadMembers()
    {
        if (isLoading) return;
        isLoading = loadingAnimation.active = true;
        loadMembersButton.active = false;
        await buttons.Locked(() => Clubs.FillMembersData(club));
        isLoading = false;
        if (!this.Exists()) return;
        loadingAnimation.active = false;
        // Without an answer the button is there again.
        if (!packed) Fold(false);
    }

    void OnClickJoin() => Join().Forget();

    async Task Join()
    {
        if (Player.instance.club != null) return;
        if (!await ClubScreen.CheckPlayerName())
        {
            wanted = club.id;
            return;
        }
        await buttons.Ask(() => ClubsHandler.instance!.JoinClub(club.id), ClubScreen.Refuse);
        // The player has joined, even if the club's members or chat couldn't be fetched.
        if (Player.instance.club is { } joined) clubJoined?.Invoke(joined);
    }
}

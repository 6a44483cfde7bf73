/*
 * Keeps the server informed of the merge board and of the number of merges. Each change on the
 * board moves sendTime five seconds ahead, and one polling loop sends the board when that time has
 * passed; a disabled MergeScreen sends it sooner. Merge counts take their own way through
 * ReportAchievements, without that delay. Init hooks up the events once the game is ready, and
 * Dispose unhooks them and ends the loop.
 */
namespace Game;

/// <summary>Sends the merge board when it has been quiet for a moment, instead of every move.</summary>
public sealed class MergeItemsHandler : IDisposable
{
    const int SEND_UPGRADE_AFTER_SECONDS = 5;
    const float TestEvery = 0.5f;

    /// <summary>Counters are sent as totals, so one after the other.</summary>
    readonly SemaphoreSlim counting = new(1, 1);
    MergeItems? board;
    bool isSchedulerRunning, isDisposed;
    double sendTime;

    public MergeItemsHandler() => Init().Forget();

    public void SendMergeItemsStatus() => SendMergeItemsStatusTask().Forget();

    public async Task SendMergeItemsStatusTask()
    {
        // A board without changes is not sent, so calls from several sides cost nothing.
        if (MergeItems.instance is not { mergeItemsAltered: true } items || ServerApi.instance is not { } api) return;
        // Cleared before the wait: a change made while the request runs can set the mark again,
        // and clearing it afterwards would wipe that out.
        items.mergeItemsAltered = false;
        try
        {
            await api.SendMergeItemsChangeAuthorized(Player.instance.merge_items);
        }
        catch (Exception error)
        {
            items.mergeItemsAltered = true;
            Log.Exception(error is GraphQLException refusal ? new GraphQLExceptionTW(refusal, logErorrs: true) : error);
            // The board is sent again soon, even if nothing changes on it.
            if (ConnectionLost.IsNetworkFailure(error)) HandleChange(default, []);
        }
    }

    public void CountMerge(bool isFinal) => ReportAchievements(isFinal).Forget();

    async Task ReportAchievements(bool isFinal)
    {
        // After a logout there is another one.
        var (server, owner) = (ServerApi.instance!, Player.instance);
        // The totals are read only after this wait. With 10 merges counted, two quick ones send 11
        // and then 12; side by side both would send 11.
        await counting.WaitAsync();
        try
        {
            // Both at once: the game may be closed soon.
            var basic = server.SetAchievementAuthorized(AchievementType.merge_basic, owner.merge_basic + 1);
            var final = isFinal ? server.SetAchievementAuthorized(AchievementType.merge_final, owner.merge_final + 1)
                : Task.FromResult(false);
            // The local count rises only when the server has said yes.
            if (await basic) owner.merge_basic++;
            if (await final) owner.merge_final++;
        }
        finally
        {
            counting.Release();
        }
    }

    public void HandleChange(MergeItems.PerformedAction action, List<MergeItemResource> items)
    {
        // Changes at 0 and 3 seconds lead to one sending at about 8.
        sendTime = Time.time + SEND_UPGRADE_AFTER_SECONDS;
        if (!isSchedulerRunning) ScheduleSendMergeItemStatus().Forget();
    }

    public void Dispose()
    {
        isDisposed = true;
        MergeScreen.disabled -= SendMergeItemsStatus;
        if (board != null) board.mergeItemsChanged -= HandleChange;
    }

    async Task Init()
    {
        await GameCoreManager.gameReady;
        // Dispose has already run in this case, so nobody would unhook what is hooked up below.
        if (isDisposed) return;
        board = MergeItems.instance;
        MergeScreen.disabled += SendMergeItemsStatus;
        board.mergeItemsChanged += HandleChange;
        MergeScreen.InitBadgeAlertSource(board);
    }

    async Task ScheduleSendMergeItemStatus()
    {
        // Set before the first wait, so that a second change finds the loop running and only moves
        // sendTime.
        isSchedulerRunning = true;
        while (!isDisposed && MergeItems.instance is { mergeItemsAltered: true } && Time.time < sendTime) await Wait.Seconds(TestEvery);
        isSchedulerRunning = false;
        if (!isDisposed) SendMergeItemsStatus();
    }
}

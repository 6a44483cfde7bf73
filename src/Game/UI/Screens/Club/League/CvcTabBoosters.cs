/*
 * Lists the boosters on sale and the club's members during a round, and handles the purchase. Fill
 * throws away the old entries and builds them from the definitions and the club. A press on an
 * entry leads to Buy, which checks, asks the server, books the result locally and raises
 * boosterBought. The event makes the league panel open this page again, and so Fill shows the new
 * state.
 */
namespace Game;

/// <summary>Boosters for one round, which every member buys for himself, and who has bought how many.</summary>
public sealed partial class CvcTabBoosters : CvcTab
{
    const float FoldingSeconds = 0.3f;

    /// <summary>
    /// Keyed by the id of the definition. Add throws on a key that is already there, so the entries
    /// must be cleared before each filling.
    /// </summary>
    readonly Dictionary<int, BoosterEntry> boosterEntries = [];
    ClubMemberBoosterEntry? playerBoosterEntry;
    bool areClubMemberBoostersShown;

    public event Action? boosterBought;

    protected override Task Fill(bool refreshData)
    {
        DestroyEntries();
        // Read once, so that the pause, the list and the early return agree on whether a round
        // runs.
        var isActive = isRoundActive;
        (loadingAnimation.active, list.active) = (!isActive, isActive);
        if (!isActive || player.club is not { } club) return Task.CompletedTask;
        foreach (var def in Defs.cvcBoosterDefs)
        {
            var entry = new BoosterEntry(def);
            entry.Show(IsBought(def));
            entry.purchased += OnPurchaseClicked;
            boosterEntries.Add(def.id, entry);
            boostersContent.sceneObject.Add(entry);
        }
        // The entries were added behind the text, so it is moved to the end to stand below them.
        boostersInfoText.sceneObject.SetAsLastSibling();
        foreach (var member in club.clubMembers ?? [])
        {
            var entry = new ClubMemberBoosterEntry(member);
            if (Clubs.IsPlayer(member)) playerBoosterEntry = entry;
            clubMemberBoostersContent.sceneObject.Add(Kit.Pressable(entry, () => UserDetailPopup.Show(member.user_id).Forget()));
        }
        SetClubBoostersText();
        ShowMembers(false, atOnce: true);
        return Task.CompletedTask;
    }

    static bool IsBought(CvcBoosterDef def) => player.cvcBoosters.Exists(bought => bought.cvcBoosterId == def.id);

    void DestroyEntries()
    {
        foreach (var entry in boosterEntries.Values) entry.sceneObject.Destroy();
        boosterEntries.Clear();
        // The members' entries sit inside pressable wrappers, so the children of the list are
        // destroyed and not the entries. The copy keeps the loop independent of changes to the
        // children.
        foreach (var entry in clubMemberBoostersContent.sceneObject.children.ToArray()) entry.Destroy();
        playerBoosterEntry = null;
    }

    void SetClubBoostersText()
    {
        var members = player.club?.clubMembers ?? [];
        // Boosters bought out of those possible: 6 bought by 10 members with 4 kinds on sale give
        // "6/40". A member without a list counts as 0.
        clubBoostersAmountText.text =
            $"{members.Sum(static member => member.user.cvcBoosters?.Count ?? 0)}/{Defs.cvcBoosterDefs.Count * members.Count}";
    }

    void OnClickShow() => ShowMembers(!areClubMemberBoostersShown, atOnce: false);

    void ShowMembers(bool shown, bool atOnce)
    {
        // Set before the motion starts, so that a press while the card still moves turns it round.
        areClubMemberBoostersShown = shown;
        showButton.icon = shown ? "up" : "down";
        var height = shown ? OpenHeight : ClosedHeight;
        // A round can begin while another page of the club is open.
        if (atOnce) topPanel.rectTransform.height = height;
        else Run(Motion.Grow(topPanel, height, FoldingSeconds));
    }

    void OnPurchaseClicked(BoosterEntry entry, CvcBoosterDef def) => Buy(def).Forget();

    async Task Buy(CvcBoosterDef def)
    {
        // Taken before the first wait, so that the booster is booked to the one who pressed the
        // button.
        var (buyer, member) = (player, player.clubMember);
        if (IsBought(def))
        {
            await Dialog.ShowAlert(Keys.Already_bought, Keys.This_booster_is_already_bought_for_this_league_round);
            return;
        }
        var cost = new Transaction(def.resourceCost.type, def.resourceCost.amount);
        if (!await ResourcesHandler.CheckEnoughResources(cost)) return;
        // Ask may return null whether or not an answer came. The flag is set after the call
        // returns, so the message about a failed purchase appears just when the server did answer,
        // without a booster.
        var wasAnswered = false;
        var bought = await ClubScreen.Ask(buttons, async () =>
        {
            var answer = await ServerApi.instance!.BuyCvCBooster(def.type);
            wasAnswered = true;
            return answer;
        });
        if (bought == null)
        {
            if (wasAnswered) await Dialog.Show(Keys.Unsuccessful, Keys.Purchase_of_booster_failed);
            return;
        }
        // Nothing is booked before the server has returned the booster, so a failed purchase
        // changes neither the list nor the resources.
        buyer.cvcBoosters.Add(bought);
        // The player's own row may share its list with him.
        if (member?.user.cvcBoosters is { } own && own != buyer.cvcBoosters) own.Add(bought);
        PlayerResources.Apply(cost, asCost: true);
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.bought);
        // Must be set before the refresh that follows.
        buyer.shouldRefreshClubInfo = true;
        await ClubScreen.RefreshClubInfo();
        Dialog.Show(Keys.League_booster, Keys.Success, Keys.Ok).Forget();
        // The purchase is booked even if the page has gone meanwhile; the event is for a page that
        // still exists.
        if (!this.Exists()) return;
        boosterBought?.Invoke();
    }
}

/*
 * Offers a menu whose tiles, rows and buttons lead to other popups, legal pages and community
 * addresses. Show keeps the popup in a static field, so that a second call joins the open menu
 * instead of stacking another on it. The handlers neither close the menu nor wait for what they
 * open, so it can stay beneath.
 */
namespace Game;

/// <summary>The ways to settings, letters, help and friends.</summary>
public sealed partial class OthersPopup : AbstractPopup
{
    /// <summary>
    /// Still set after the popup has closed, so it is to be used only after a check that it exists
    /// and is Opened.
    /// </summary>
    static OthersPopup? open;

    public StringVariable discordURL = StringVariable.discordURL, facebookURL = StringVariable.facebookURL;

    /// <summary>One that is open already, under another popup, comes to light again by itself.</summary>
    public static async Task<OthersPopup> Show()
    {
        // A menu already closing is not taken again, since it would vanish under the caller: a new
        // one is loaded and remembered. Callers who share one menu all go on when it closes.
        var popup = open.Exists() && open.state == PopupState.Opened ? open : open = Load<OthersPopup>();
        await popup.WaitUntilGone();
        return popup;
    }

    static void OnClickSettings() => SettingsPopup.Show().Forget();
    static void OnClickInbox() => InboxPopup.Show().Forget();
    /// <summary>
    /// Rewards are collected in the inbox, so both tiles lead there.
    /// </summary>
    static void OnClickRewards() => OnClickInbox();
    static void OnClickGameRules() => GameRulesPopup.Show().Forget();
    static void OnClickSupport() => ContactSupportPopup.Show().Forget();
    static void OnClickBonusRedeem() => BonusRedeemPopup.Show().Forget();
    void OnClickDiscord() => Device.OpenUrl(discordURL);
    void OnClickFacebook() => Device.OpenUrl(facebookURL);
    /// <summary>
    /// The country picks the language: "CZ" is lowered to "cz", for which LegalPopup looks for
    /// Slovak pages. A null country falls back to the system's language.
    /// </summary>
    static void OnClickTermsOfService() => LegalPopup.Open("tos", Player.instance.country);
    static void OnClickPrivacyPolicy() => LegalPopup.Open("pp", Player.instance.country);

    [Template("Popups/OthersPopup")]
    void Build()
    {
        var window = Kit.Window(Keys.More, OnClickClose, height: 1190);
        var tiles = new Box { name = "First" }.With(new Column { gap = 18, stretch = true, expand = true },
            Pair(Tile("gear", Keys.Settings, OnClickSettings), Tile("mail", Keys.Inbox, OnClickInbox, isInbox: true)),
            Pair(Tile("gift", Keys.Rewards, OnClickRewards), Tile("key", Keys.Redeem_bonuses, OnClickBonusRedeem)));
        // Offsets are counted by hand: the first row ends at 394 + 108 = 502 and the next starts
        // at 516. Whoever makes a row higher must move those below it.
        window.ShowFirst(tiles, 374, 394, beside: 852).body.Add(
            Kit.Pressable(Kit.Row("book", Keys.Game_rules, Keys.General_game_rules), OnClickGameRules).Top(394, 108),
            Kit.Pressable(Kit.Row("heart", Keys.Support, Keys.Contact_support), OnClickSupport).Top(516, 108),
            Kit.Heading(Keys.Community, TextAlign.Center).Top(646, 60),
            Pair(Kit.Button("Discord", OnClickDiscord, Look.Blue, "chat"), Kit.Button("Facebook", OnClickFacebook, Look.Blue, "people"))
                .Top(716, 116),
            Pair(Kit.Button(Keys.Terms, OnClickTermsOfService, Look.White), Kit.Button(Keys.Privacy, OnClickPrivacyPolicy, Look.White))
                .Bottom(0, 100));
        AddWindow(window);
    }

    static Button Tile(string icon, LocalText name, Action open, bool isInbox = false)
    {
        var tile = Kit.Pressable(Kit.Card(), open).With(Kit.Icon(icon).Fill(top: 18, bottom: 68),
            Kit.Line(name, Lettering.RowTitle, TextAlign.Center).Bottom(18, 50, left: 14, right: 14));
        // Only the inbox tile carries the alert badge; the Rewards tile goes without, though it
        // opens the same popup.
        return isInbox ? tile.With(BadgeAlertUI.For(BadgeAlertReceiver.CountMode.Exclamation, [AlertGroup.Inbox])) : tile;
    }

    static Box Pair(Widget left, Widget right) =>
        new Box { name = "Buttons" }.With(new Row { gap = 18, stretch = true }, left.Flexible(), right.Flexible());
}

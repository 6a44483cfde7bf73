/*
 * Builds the widgets of the club panel and places them for narrow and wide windows. Build makes
 * the tabs and the banner, and Arrange then moves the day's card and the chat button between the
 * info tab and the panel itself. The parent that the day's card gets there is also the layout
 * state which the rest of the class reads, so Arrange needs Build to have run.
 */
namespace Game;

partial class ClubPanelWithClub
{
    const float TabsTop = 386, ChatHeight = 116;

    public ClubBanner banner;
    public ClubInfoPanelHeader clubInfoPanelHeader;
    public CvcPanel leaguePanel;
    public UpgradesPanel upgradesPanel;
    public RectTransform membersScrollViewContent;
    Widget infoPanel, members, chat;

    void Build()
    {
        banner = new();
        (leaguePanel, upgradesPanel) = (Template.Make<CvcPanel>(), Template.Make<UpgradesPanel>());
        this.Fill();
        // BuildInfo runs inside this call and sets the member list, the day's card and the chat
        // button, which Arrange later moves about.
        AddTabs(TabsTop, (Info, Keys.Info, OnClickInfo, infoPanel = BuildInfo()), (League, Keys.League, OnClickLeague, leaguePanel),
            (Upgrades, Keys.Upgrades, OnClickUpgrades, upgradesPanel));
        TabOf(League).Add(BadgeAlertUI.For(BadgeAlertReceiver.CountMode.Sum, [AlertGroup.ClubLeague]));
        TabOf(Upgrades).Add(BadgeAlertUI.For(BadgeAlertReceiver.CountMode.Sum, [AlertGroup.ClubUpgrade]));
        Add(banner);
    }

    /// <summary>The day's card scrolls with the members; the chat is always in reach.</summary>
    Box BuildInfo()
    {
        var list = Kit.List(out membersScrollViewContent, gap: 8);
        membersScrollViewContent.sceneObject.Get<Column>()!.padding = new(28, 14, 28, 24);
        membersScrollViewContent.sceneObject.Add(clubInfoPanelHeader = new());
        chat = Kit.Button(Keys.Chat, ClubChatScreen.Open, Look.Blue, icon: "chat");
        chat.Add(BadgeAlertUI.For(BadgeAlertReceiver.CountMode.Exclamation, [AlertGroup.ClubChatMessage]));
        return new Box { name = "Info" }.With(members = list.Get<ScrollView>()!, chat);
    }

    /// <summary>In a wide window the club and its day stand on the left, beside the tabs, whichever is open.</summary>
    public void Arrange(bool isWide)
    {
        const float Left = 1040, Gap = 30, DayTop = 388, MostRight = 1400, BannerHeight = 214;
        var (whole, day) = (rectTransform.size.X, clubInfoPanelHeader.sceneObject);
        // The 60 leaves at least 30 on either side. At a width of 2400 right is 1270, side 30 and
        // from 1100; at 3000 right stops at 1400 and side grows to 265.
        var right = Math.Min(MostRight, whole - Left - Gap - 60);
        var side = isWide ? (whole - Left - Gap - right) / 2 : 0;
        var from = isWide ? side + Left + Gap : 0;
        PlaceTabs(isWide ? Spread.Top + 8 : TabsTop, from, side);
        leaguePanel.Fill(left: from, right: side);
        upgradesPanel.Fill(left: from, right: side);
        // Both get their parent before they are placed, because positions and anchors are relative
        // to it.
        day.SetParent(isWide ? sceneObject : membersScrollViewContent.sceneObject);
        chat.sceneObject.SetParent(isWide ? sceneObject : infoPanel.sceneObject);
        if (isWide)
        {
            banner.At(side, -Spread.Top, Left, BannerHeight, 0, 1);
            clubInfoPanelHeader.At(side, -DayTop, Left, clubInfoPanelHeader.rectTransform.size.Y, 0, 1);
            members.Fill(left: from, right: side, bottom: BottomPanel.Height);
            chat.At(side, BottomPanel.Height + 30, Left, ChatHeight, 0, 0);
            // The card may come into view here without a change of tab. Before a tab is selected
            // there may be no club to show yet.
            if (panelSelected != null) ShowToday();
        }
        else
        {
            banner.Top(160, BannerHeight, 24, 24);
            // Back in the list the card has to be first: the member cards are numbered from 1
            // behind it.
            day.siblingIndex = 0;
            // The 26 is the 18 below the chat button and a gap of 8 above it.
            members.Fill(bottom: BottomPanel.Height + ChatHeight + 26);
            chat.Bottom(BottomPanel.Height + 18, ChatHeight, 28, 28);
        }
    }
}

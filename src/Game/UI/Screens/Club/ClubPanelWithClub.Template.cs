namespace Game;

partial class ClubPanelWithClub
{
    const float TabsTop = 386, ChatHeight = 116;

    public LeagueBadge leagueBadge;
    public Banner banner;
    public Plate membersCountText, powerText;
    public ClubInfoPanelHeader clubInfoPanelHeader;
    public CvcPanel leaguePanel;
    public UpgradesPanel upgradesPanel;
    public RectTransform membersScrollViewContent;
    Widget infoPanel;

    void Build()
    {
        leagueBadge = new();
        banner = Kit.Banner(leagueBadge);
        banner.facts.Add(membersCountText = Kit.Chip("people").Sized(0, 62), powerText = Kit.Chip("power").Sized(0, 62));
        foreach (var fact in new[] { membersCountText, powerText }) (fact.style, fact.iconSize) = (Lettering.Label.In(Palette.White), 46);
        (leaguePanel, upgradesPanel) = (Template.Make<CvcPanel>(), Template.Make<UpgradesPanel>());
        this.Fill();
        AddTabs(TabsTop, (Info, Keys.Info, OnClickInfo, infoPanel = BuildInfo()), (League, Keys.League, OnClickLeague, leaguePanel), (Upgrades, Keys.Upgrades, OnClickUpgrades, upgradesPanel));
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
        var chat = Kit.Button(Keys.Chat, ClubChatScreen.Open, Look.Blue, icon: "chat");
        chat.Add(BadgeAlertUI.For(BadgeAlertReceiver.CountMode.Exclamation, [AlertGroup.ClubChatMessage]));
        return new Box { name = "Info" }.With(list.Get<ScrollView>()!.Fill(bottom: BottomPanel.Height + ChatHeight + 26), chat.Bottom(BottomPanel.Height + 18, ChatHeight, 28, 28));
    }
}

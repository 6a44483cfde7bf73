namespace Game;

public partial class ShopScreen : UIScreen
{
    public enum Section
    {
        None = 0, Gems = 1, Gold = 2, Energy = 3, TierUpgraders = 4, Cyclist = 7, EventTokens = 8, EarlyAccessEvent = 9, ClubShop = 10, ChampEnergy = 11,
    }

    /// <summary>How often it was opened since the game was started.</summary>
    public static int screenSeenTimes { get; private set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        screenSeenTimes++;
    }

    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.Shop);
    public static void Open(Section section) => ScreenManager.instance?.ActivateScreen(ScreenType.Shop, (PayloadKeys.FOCUS_ON, section));
    public static void Open(Trade offer) => ScreenManager.instance?.ActivateScreen(ScreenType.Shop, (PayloadKeys.SHOP_FOCUS, offer));

    /// <summary>Where a resource is sold.</summary>
    public static Section ResourceTypeToSection(ResourceType type) => type switch
    {
        ResourceType.gold => Section.Gold,
        ResourceType.gems => Section.Gems,
        ResourceType.energy => Section.Energy,
        ResourceType.tier_upgraders => Section.TierUpgraders,
        ResourceType.event_tokens => Section.EventTokens,
        ResourceType.club_coins => Section.ClubShop,
        _ => Section.None,
    };

    public void FocusOnTrade(Trade trade) => ScrollToSection(Section.None);
    public void ScrollToSection(Section section, Action? finished = null) => finished?.Invoke();
}

/*
 * Lays out the quick menu: two groups of entries on a sheet, a button around it that closes it,
 * and the slide that moves it by its pivot. Build makes the groups first, then fills them through
 * Entry and Other, and at last adds the idle marks. Entry also registers its button by screen
 * type, which GetButton and the marks rely on; Other only makes the button. What depends on the
 * player's state is settled by ShowTemporaryButtons, whenever the menu is shown or pulled.
 */
using MiscTimer = Game.BadgeAlertGroups.MiscTimer;
using TimekeeperGroup = Game.BadgeAlertGroups.TimekeeperGroup;

namespace Game;

partial class QuickMenu
{
    const float Header = 88, Side = 70;
    const int Columns = 4;
    static readonly Vector2 cell = new(124, 128);

    void Build()
    {
        // Icons is the local function at the end of this method here, not the class that gives
        // sprites.
        var (primary, secondary) = (Icons("First"), Icons("More"));
        (primaryIconsParent, secondaryIconsParent) = (primary.rectTransform, secondary.rectTransform);
        // The negative margins stretch it far beyond the menu, so that a touch elsewhere closes
        // it. The sheet, added later, takes the touches on itself.
        var outside = new Button(() => Show(false)) { name = "Outside", takesTouches = true };
        Add(new BackKey(() => Show(false)),
            quickMenuIconsGroup = new Column { gap = WideGap, stretch = true, padding = new(Side, Header + 36, Side, 110) },
            new SizeFitter(), outside.Fill(-2000, -2600, -2000, 0).Free(),
            new Image(Skins.Sheet(Header)) { name = "Sheet", takesTouches = true }.Fill().Free(),
            Kit.Heading(Keys.Quick_menu).Top(0, Header, left: 130).Free(), primary, secondary, slideTween = new SlideTween
            {
                clock = Clock.Real, startPivot = new(0.5f, 1), endPivot = new(0.5f, 0), curve = Curve.Eased(0.24f, Ease.Out),
            });
        // The same as the slide's startPivot: the menu hangs below its place, and isSeen is false.
        rectTransform.pivot = new(0.5f, 1);
        // Stays off until Show or a drag turns it on; HandleSlideEnd turns it off again.
        active = false;

        Entry(primary, ScreenType.DailyReward)
            .AddBadge(BadgeAlertUI.For(BadgeAlertReceiver.CountMode.Exclamation, timers: [MiscTimer.DailyReward]));
        Entry(primary, ScreenType.Achievements);
        Entry(primary, ScreenType.Recruitment)
            .AddBadge(BadgeAlertUI.For(BadgeAlertReceiver.CountMode.Exclamation, timers: [MiscTimer.Recruitment]));
        Entry(primary, ScreenType.Leaderboard);
        Entry(primary, ScreenType.Delivery)
            .AddBadge(BadgeAlertUI.For(BadgeAlertReceiver.CountMode.FinishedSources, times: [TimekeeperGroup.delivery]));
        Entry(primary, ScreenType.SeasonPass).AddBadge(BadgeAlertUI.For(BadgeAlertReceiver.CountMode.Sum, [AlertGroup.SeasonPass]));
        Entry(primary, ScreenType.Worldmap).AddBadge(BadgeAlertUI.For(BadgeAlertReceiver.CountMode.Exclamation, [AlertGroup.Worldmap]));
        techTreeButton = Entry(primary, ScreenType.Techtree);
        techTreeButton.AddBadge(BadgeAlertUI.For(BadgeAlertReceiver.CountMode.FinishedSources, times: [TimekeeperGroup.techtree]));
        Entry(secondary, ScreenType.Pvp)
            .AddBadge(BadgeAlertUI.For(BadgeAlertReceiver.CountMode.Sum, [AlertGroup.PvpReward, AlertGroup.MaxEnergyChamp]));
        Entry(secondary, ScreenType.Trainers);
        legendaryChainButton = Entry(secondary, ScreenType.LegendaryChain);
        Entry(secondary, ScreenType.TrophyRoom);
        // Opens the upgrade of the camp instead of a screen, so it isn't made by Entry and has no
        // place in entries.
        Other(secondary, "camp", Keys.Villa, LocalDefs.instance.villaAvailability, OnClickVilla);
        dailyGemsButton = Other(secondary, "dailyGems", Keys.Daily_gems, dailyGems, OnClickDailyGems);
        // Hidden until ShowTemporaryButtons finds gems to claim.
        dailyGemsButton.isWanted = false;
        // OnClickDailyGems fetches this group from the button and hands it to Claim; without it
        // there would be none to find.
        dailyGemsButton.button.Add(new Group());
        Other(secondary, "menu", Keys.More, null, OnClickOthersPopup);

        // The marks come after the entries, since looking up a screen that isn't registered yet
        // would throw.
        MarkIdle(entries[ScreenType.Delivery], DeliveryScreen.HasIdleTruck);
        // Idle means that no research runs and at least one technology can be paid. A missing list
        // counts as none.
        MarkIdle(techTreeButton, static () => !Techtree.IsResearching() && Techtree.AffordableUpgradeableTechs() is { Count: > 0 });
        MarkIdle(legendaryChainButton, LegendaryChainScreen.HasFreeGift);

        // What is done has its red badge at the same place, over it.
        void MarkIdle(FeatureButton entry, Func<bool> isIdle)
        {
            var mark = Kit.Badge("!");
            mark.ground = Skins.Badge(Look.Green);
            entry.AddMark(mark);
            // The question is only stored. ShowTemporaryButtons asks it anew each time and shows
            // the mark only on a gameplay screen.
            idleMarks.Add((mark, isIdle));
        }

        static Box Icons(string name)
        {
            // Spreads the columns over the width between the sides. On a width of 1080: 1080 - 140
            // - 496 = 444, and over 3 gaps that is 148 each.
            var gap = (Screen.Width - 2 * Side - Columns * cell.X) / (Columns - 1);
            return new Box { name = name }
                .With(new Grid { columns = Columns, cell = cell, gap = new(gap, 48) }, new SizeFitter(width: false));
        }
    }

    /// <summary>For a screen without the bar: its first line leads to the areas.</summary>
    public void AddAreas()
    {
        // The index is also the place among the siblings, so the four areas fill the first line of
        // four columns and push the others back. To be called once: a second call would add four
        // more buttons, and entries would know only those.
        foreach (var (i, area) in new[] { ScreenType.Gym, ScreenType.Camp, ScreenType.Merge, ScreenType.Club }.Index())
            Entry(primaryIconsParent.sceneObject.Get<Box>()!, area).sceneObject.siblingIndex = i;
    }

    FeatureButton Entry(Box parent, ScreenType screen)
    {
        var place = Place.Of(screen);
        // A screen entered twice keeps only its latest button in entries.
        return entries[screen] = Other(parent, place.icon, place.name, place.gate, () => OnClickVisit(screen));
    }

    static FeatureButton Other(Box parent, string icon, LocalText caption, FeatureAvailability? gate, Action visit)
    {
        // Made without an action of its own; the visit goes to FeatureButton together with the
        // gate.
        var button = Kit.SideButton(icon, caption, null);
        parent.Add(button);
        return FeatureButton.On(button, gate, visit);
    }
}

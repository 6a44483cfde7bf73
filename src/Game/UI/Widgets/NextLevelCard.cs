namespace Game;

/// <summary>
/// What a building's next level brings, for the room that a wide window has below the building's own card. Gone once there is none.
/// </summary>
public sealed class NextLevelCard : Widget
{
    public const float Height = 150;

    readonly Label effectText = Kit.Text(default, Lettering.RowTitle);
    readonly Image card = Kit.Card(onColor: true);
    int shownLevel;

    public NextLevelCard()
    {
        name = "Next level";
        Add(card.Fill().With(Kit.Icon("arrowUp").At(20, 4, 84, 84, 0), Kit.Caption(Keys.Next_level).Top(14, 36, 126, 26),
            effectText.Top(50, 84, 126, 26)));
        card.active = false;
    }

    public Building? building { get; set; }

    protected override void OnLateFrame()
    {
        if (building == null || shownLevel == building.level) return;
        shownLevel = building.level;
        card.active = building.next != null;
        effectText.text = building.next?.effect ?? "";
    }
}

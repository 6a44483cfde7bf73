namespace Game;

/// <summary>How the league works, and the way to where its players talk about it.</summary>
public sealed class CvcInfoPopup : AbstractPopup
{
    public StringVariable discordURL = StringVariable.discordURL;
    Box movements;

    public static Task<CvcInfoPopup> Show() => Open<CvcInfoPopup>(popup => popup.Init(Defs.game.cvc));

    void OnClickDiscord() => Device.OpenUrl(discordURL);

    [Template("Popups/CvcInfoPopup")]
    void Build()
    {
        var window = Kit.Window(Keys.Cvc_rules, OnClickClose, height: 920);
        movements = new Box { name = "Places" }.Bottom(166, 170).With(new Row { gap = 16, stretch = true, expand = true });
        window.body.Add(Kit.Text(Keys.Cvc_rules_info, Lettering.Body.Sized(38)).Top(0, 310, 10, 10), movements,
            Kit.Button(Keys.To_the_community, OnClickDiscord, Look.Blue, icon: "chat").Alone());
        AddWindow(window);
    }

    /// <summary>Which places move up, stay and move down.</summary>
    void Init(CvcDef league)
    {
        var (up, last) = (league.rankUpClubsCount, league.clubsInLeagueGroup);
        var down = last - league.derankClubsCount;
        AddPlaces(Movement.Up, 1, up);
        AddPlaces(Movement.Stay, up + 1, down);
        AddPlaces(Movement.Down, down + 1, last);
    }

    void AddPlaces(Movement movement, int from, int to)
    {
        var (look, sign) = MovementLook.Of(movement);
        movements.Add(new Image(Skins.Ground(look.top, look.face)) { takesTouches = false }.Flexible().With(
            Kit.Icon(sign, rimmed: true).At(0, 28, 84, 84), Kit.Line(from == to ? $"{from}" : $"{from} – {to}", Lettering.Number.Sized(46).Outlined(look.lip), TextAlign.Center).Bottom(10, 56, 10, 10)));
    }
}

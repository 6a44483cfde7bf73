namespace Game;

/// <summary>Shows that we make other games too.</summary>
public partial class CrossPromoPopup : AbstractPopup
{
    public StringVariable redirectURL = StringVariable.redirectURL;

    public static async Task Show() => await Load<CrossPromoPopup>().WaitUntilGone();

    public void OnClick() => Device.OpenUrl(redirectURL);

    [Template("Popups/CrossPromoPopup")]
    void Build()
    {
        var window = Kit.Window(Keys.More_games, OnClickClose, Look.Purple, 800);
        window.body.Add(
            Kit.Glow().At(0, 40, 380, 380, 0.5f, 1), Kit.Icon("gift").At(0, -20, 190, 190, 0.5f, 1),
            Kit.Text(Keys.More_games_info, align: TextAlign.Center).Top(280, 130),
            Kit.Button(Keys.More_info, OnClick, icon: "globe").Bottom(0, 140, left: 190, right: 190));
        AddWindow(window);
    }
}

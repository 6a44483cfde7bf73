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
        var window = Kit.Window(Keys.More_games, OnClickClose, Look.Purple, 920);
        window.body.Add(
            new CrossPromoBanner().At(0, 0, CrossPromoBanner.Width, CrossPromoBanner.Height, 0.5f, 1),
            Kit.Text(Keys.More_games_info, align: TextAlign.Center).Top(CrossPromoBanner.Height + 20, 130),
            Kit.Button(Keys.More_info, OnClick, icon: "globe").Alone());
        AddWindow(window);
    }
}

namespace Game;

/// <summary>The legendary chain is running.</summary>
public sealed class LegendaryChainPopup : AbstractPopup
{
    public static async Task<LegendaryChainPopup> Show()
    {
        var popup = await LoadGated<LegendaryChainPopup>();
        await popup.WaitUntilGone();
        return popup;
    }

    public void OnClick()
    {
        LegendaryChainScreen.Open();
        OnClickClose();
    }

    [Template("Popups/LegendaryChainPopup")]
    void Build()
    {
        var window = Kit.Window(Keys.Legendary_chain, OnClickClose, Look.Yellow, 860);
        window.body.Add(Kit.Glow().At(0, 20, 620, 620, 0.5f, 1), Kit.Icon("chest").At(0, -50, 340, 340, 0.5f, 1),
            Kit.Button(Keys.Show_me, OnClick, icon: "chest").Bottom(0, 140, left: 130, right: 130));
        AddWindow(window);
    }
}

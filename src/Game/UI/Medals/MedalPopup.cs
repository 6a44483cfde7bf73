/*
 * Shows one won medal or jersey with its description, and ends its task when the popup is gone.
 * Show checks the type, waits for a free screen and loads the popup; Init then fills the widgets
 * that Build made. The button and the Enter key both only close it, and nothing is awarded here.
 */
namespace Game;

/// <summary>A medal or jersey that was won, in all its light. The player has it already.</summary>
public sealed class MedalPopup : AbstractPopup
{
    public Label headerText, descriptionText;
    public ImageAddressable icon;
    public NamedIconTable iconAtlas = new NamedIconTableRemote();

    protected override SoundClip openingSound => AudioLibrary.medal;
    protected override bool comesByItself => true;

    /// <summary>Shows a medal until the popup is closed. Several come one after the other.</summary>
    public static async Task Show(MedalType type)
    {
        if (type == MedalType.Undefined)
        {
            Log.Exception(new ArgumentException("Undefined medal type"));
            return;
        }
        // If the wait yields false, the medal isn't shown at all and the task ends.
        if (!await WaitForFreeScreen()) return;
        var popup = await LoadGated<MedalPopup>();
        await popup.Init(type);
    }

    public Task Init(MedalType type)
    {
        // A type without an entry in the table loads null instead of a name that cannot be found.
        icon.LoadImage(iconAtlas.GetIcon($"{type}") == null ? null : $"{type}");
        descriptionText.text = MedalsManager.TypeToDescription(type);
        headerText.text = MedalsManager.IsJerseyMedalType(type) ? Keys.Jersey_acquired : Keys.Medal_acquired;
        return WaitUntilGone();
    }

    public void OnClickClaim() => OnClickClose();
    protected override void OnEnter() => OnClickClaim();

    [Template("Popups/MedalPopup")]
    void Build()
    {
        var band = new ResultBand("", Look.Red);
        // The header is the band's own title, so Init writes into the band, which starts empty.
        headerText = band.titleText;
        icon = new() { name = "Medal" };
        descriptionText = Kit.Text(default, Lettering.Body.Sized(44).In(Palette.White), TextAlign.Center);
        var (content, dim, claim) = (new Box { name = "Content" }, Kit.Dim(), Kit.MomentButton(Keys.Collect, OnClickClaim));
        Add(dim, Moment.Make(content, claim, band, isWide => descriptionText.At(0, -360, isWide ? 1500 : 860, 150)),
            animator = Motion.Popup(content, dim, OnAnimEventFinishClosing));
        content.Add(Kit.Glow().At(0, 260, 1700, 1700), Kit.Glow().At(0, 260, 1000, 1000),
            Kit.Gleaming(icon, every: 2.4f).At(0, 260, 480, 480).With(Motion.Arrive(icon)), new Confetti(80, 1500).At(0, 260, 10, 10),
            band.At(0, -170, 1080, 196), descriptionText, claim);
    }
}

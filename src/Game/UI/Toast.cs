/*
 * Shows one message per instance and clears it away without help from the caller: Show creates the
 * toast, writes the text and plays the sound, and the end of its motion releases the instance
 * through OnAnimEventClose.
 */
namespace Game;

/// <summary>A short message that comes and goes by itself.</summary>
public partial class Toast : Widget
{
    public Label toastText;
    Plate plate;

    /// <summary>
    /// The task is done once the toast is up, not when it has gone.
    /// </summary>
    public static async Task<Toast> Show(string text)
    {
        var toast = (await Address.InstantiateAsync<Toast>("Toast"))!;
        toast.Init(text);
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.toast);
        return toast;
    }

    public void Init(string text) => toastText.text = text;

    public void OnAnimEventClose() => Address.ReleaseInstance(this);

    [Template("Toast")]
    void Build()
    {
        this.Fill();
        plate = Kit.Toast("Saved");
        toastText = plate;
        Add(new Canvas(Layer.Flights), plate.At(0, -150, 0, 100, 0.5f, 1));
        plate.Add(Motion.Toast(plate).Ends("Hide", OnAnimEventClose));
    }
}

namespace Game;

/// <summary>A short message that comes and goes by itself.</summary>
public partial class Toast : Widget
{
    public Label toastText;
    Plate plate;

    public static Task Show(string text)
    {
        var toast = Address.Instantiate<Toast>("Toast")!;
        toast.toastText.text = text;
        return Gone(toast);
    }

    public void OnAnimEventClose() => Address.ReleaseInstance(this);

    static async Task Gone(Toast toast) => await Wait.While(() => toast.Exists());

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

namespace Game;

/// <summary>One way to make the shown rider better: a card in the list of his screen.</summary>
public abstract class RiderPanel : Widget
{
    protected const float Line = 98;

    /// <summary>Off while the server is asked: then nothing in the panel can be pressed.</summary>
    protected readonly Group inputGroup = new();
    public readonly ScaleTween scaleTween =
        new() { looping = false, clock = Clock.Real, curve = new(new(0, 1), new(0.18f, 1.06f), new(0.42f, 1)) };
    protected Cyclist cyclist;

    protected RiderPanel() => Add(inputGroup, scaleTween);

    /// <summary>Shows the panel for another rider.</summary>
    public virtual void Init(Cyclist cyclist)
    {
        this.cyclist = cyclist;
        Refresh();
    }

    /// <summary>The rider, or what the player has, is another than before.</summary>
    public abstract void Refresh();

    /// <summary>Calls for the eye: this is the next step.</summary>
    public void PlayTrainingPanelScaleTween() => scaleTween.Play();

    /// <summary>To be asked after a wait, before anything shown is touched.</summary>
    protected bool IsActiveAndSameCyclist(Cyclist cyclist) => this.Exists() && this.cyclist == cyclist;

    /// <summary>The one line that a panel shows as long as its feature is closed: it says why.</summary>
    protected static Image WaitingLine(string icon, LocalText title, Action explain)
    {
        var picture = Kit.Icon(icon);
        picture.grey = 0.85f;
        return Kit.Card().Fill().With(picture.At(24, 4, 62, 62, 0),
            Kit.Line(title, Lettering.RowTitle.In(Palette.Slate)).Fill(106, 0, 130, 8), InfoButton(explain));
    }

    protected static PushButton InfoButton(Action explain) => Kit.IconButton("info", explain).At(-14, 2, 80, 84, 1);

    protected static Box Buttons(params ReadOnlySpan<PushButton> buttons)
    {
        var row = new Box { name = "Buttons" }.With(new Row { gap = 16, stretch = true });
        foreach (var button in buttons) row.Add(button.Flexible());
        return row;
    }

    protected static void Tell(LocalText header, LocalText body) => Dialog.Show(header, body).Forget();
}

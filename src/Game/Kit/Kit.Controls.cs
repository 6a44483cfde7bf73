namespace Game;

/// <summary>Amounts, and what the player sets.</summary>
public static partial class Kit
{
    public static ResourcePill Resource(string resource, Action? buy = null) => new(resource, buy);
    public static Bar Bar(Look? look = null, bool framed = false) => new(look ?? Look.Green, framed);

    /// <summary>A bar that is bent around a picture, open at its lower end. 222 by 222.</summary>
    public static Box Ring(out RadialProgressBar bar)
    {
        var (fill, knob) = (new Image(Skins.RingFill(Look.Green)) { fill = FillKind.Radial, fillOrigin = 270, takesTouches = false },
            new Image(Skins.Knob) { name = "Knob", takesTouches = false });
        bar = new() { fill = fill, knob = knob.At(0, -Skins.RingRadius, 34, 38).rectTransform,
            fillRange = new(Skins.RingOpening, 1 - Skins.RingOpening) };
        return new Box { name = "Progress" }.With(bar, new Image(Skins.RingTrack) { takesTouches = false }.Fill(), fill.Fill(), knob);
    }

    public static RewardTile Reward(string resource, LocalText amount) => new(resource, amount);

    public static Switch Switch(Action<bool>? changed = null) => new(changed);

    /// <summary>From 0 to 1 unless it gets another range. Give it a height of 73.</summary>
    public static Slider Slider(Action<float>? changed = null)
    {
        var (filled, knob) = (new Image(Skins.BarFill(Look.Blue)), new Image(Skins.Knob));
        var slider = new Slider { fill = filled, handle = knob };
        if (changed != null) slider.changed += changed;
        filled.Fill();
        knob.At(0, 0, 66, 73);
        return slider.With(new Image(Skins.SliderTrack).Fill(0, 23, 0, 24), new Box().Fill(0, 23, 33, 24).With(filled),
            new Box().Fill(33, 0, 33, 0).With(knob));
    }

    public static TextField Field(LocalText hint = default, string? icon = null, Action<string>? submitted = null)
    {
        var field = new TextField(hint, icon);
        if (submitted != null) field.submitted += submitted;
        return field;
    }

    /// <summary>
    /// For what others will read. Quotes are those of printed texts, and all is one line, as nothing else is allowed there.
    /// </summary>
    public static TextField Prose(LocalText hint, string? icon = null, Action<string>? submitted = null)
    {
        var field = Field(hint, icon, submitted);
        field.replaces = static letter => letter switch
        {
            '\'' => '’',
            '"' => '”',
            '\n' => ' ',
            _ => letter,
        };
        return field;
    }

    /// <summary>One of several options, such as a country with its flag. 92 high.</summary>
    public static DropDown Choice(Action<int>? changed = null)
    {
        var list = new DropDown
        {
            captionText = Line(default, Lettering.RowTitle), captionImage = Show(Picture.Nothing, "Picture"), itemHeight = 84,
            listPadding = 42, makeItem = static (option, chosen) => new Image(chosen ? Skins.Row(own: true) : Skins.Row()).With(
                option.sprite == null ? null : Show(option.sprite, "Picture").At(20, 3, 66, 44, 0),
                Line(option.text, Lettering.RowTitle).Fill(left: option.sprite == null ? 26 : 104, right: 20, bottom: 7)),
            makeList = static scroll => new Image(Skins.Panel).With(scroll.Fill(16, 16, 16, 26)),
        };
        if (changed != null) list.changed += changed;
        return list.With(new Image(Skins.Input()).Fill(), list.captionImage.At(26, 0, 66, 44, 0),
            list.captionText.Fill(left: 108, right: 80), Icon("down").At(-24, 0, 44, 44, 1)).Sized(0, 92);
    }

    /// <summary>Buttons over a line, and a panel for each. The component opens and tells of them.</summary>
    public static Tabs Tabs(params ReadOnlySpan<(LocalText text, Widget panel)> pages)
    {
        var (buttons, panels) = (new Box { name = "Buttons" }, new Box { name = "Panels" });
        buttons.Add(new Row { gap = 10, stretch = true, expand = true }, new SameSize());
        foreach (var (text, panel) in pages)
        {
            var button = new TabButton();
            button.label!.Say(text);
            buttons.Add(button.Flexible());
            panels.Add(panel.Fill());
        }
        var tabs = new Tabs
        {
            tabButtonsGroup = buttons.rectTransform, tabsContainer = panels.rectTransform,
            dress = static (button, open) => ((TabButton)button).lit = open,
        };
        new Box { name = "Tabs" }.With(tabs, buttons.Top(0, 86), new Image(Skins.TabLine).Top(86, 12), panels.Fill(top: 98));
        return tabs;
    }
}

namespace Game;

/// <summary>What the tags in texts mean: icons by name, and the styles that give amounts their color.</summary>
static class KitTexts
{
    /// <summary>Texts stand on white as well as on ink, so these colors are readable on both.</summary>
    const string Green = "<b><color=#249A3A>", Red = "<b><color=#E93B36>";

    public static void Register()
    {
        TextTags.sprites = static name => name == "none" ? Picture.Nothing : Icons.Get(name);
        foreach (var (name, tags) in new[]
        {
            ("link", "<color=#1F8BEA>"), ("gems", "<color=#D8498F>"), ("gold", "<color=#C67A00>"), ("money", "<color=#C67A00>"),
            ("experience", "<color=#2F7FE0>"), ("prestigePoint", "<color=#9B5CF6>"), ("powerGreen", Green),
            ("powerRed", Red), ("Normal", ""),
        })
            TextTags.styles[name] = tags;
    }
}

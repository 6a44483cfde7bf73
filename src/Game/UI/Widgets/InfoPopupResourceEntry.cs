/*
 * Lays out one resource as a row 164 high, with glyph and amount at the left and the description
 * in the rest of the width. Init writes all three texts, and only then asks for glyph and amount
 * to be fitted to their boxes.
 */
namespace Game;

/// <summary>One thing that an offer holds: its icon, how much of it, and what it is good for.</summary>
public class InfoPopupResourceEntry : Image
{
    public readonly Label resourceIconText = new("", Lettering.Number.Sized(72)) { align = TextAlign.Center, wraps = false };
    public readonly Label resourceAmountText = new("", Lettering.Number) { align = TextAlign.Center, wraps = false };
    public readonly Label descriptionText = new("", Lettering.Body.Sized(32)) { autoSize = true };

    public InfoPopupResourceEntry() : base(Skins.Row())
    {
        Add(resourceIconText.At(20, 16, 150, 84, 0), resourceAmountText.At(20, -46, 150, 46, 0), descriptionText.Fill(190, 14, 26, 20));
        this.Sized(0, 164);
    }

    public void Init(Resource resource)
    {
        // Null for a resource that lasts; this decides both the glyph and whether a remaining time
        // is told.
        var temporary = resource as TemporaryResource;
        resourceIconText.text = resource.type.Glyph(temporary != null);
        // A multiplier is a factor and no gain: 2 reads x2, where 2 of anything else reads +2.
        resourceAmountText.text = $"{(resource.type == ResourceType.event_tokens_multiplier ? "x" : "+")}{resource.amount:N0}";
        descriptionText.text = resource.type.ResourceDescriptionTranslated();
        if (temporary != null)
        {
            // Worked out once against the server's clock, so the time left stands still until Init
            // is called again.
            var left = Formatting.TimeSpanString(temporary.expiryDate - ServerTime.UtcNow, 2);
            descriptionText.text += $"\n<line-height=1.6em>{Keys.ends_in.Translate()} {left}</line-height>";
        }
        resourceIconText.SetBestSizeAtEndOfFrame();
        resourceAmountText.SetBestSizeAtEndOfFrame();
    }
}

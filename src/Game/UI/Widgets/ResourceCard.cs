/*
 * Shows a reward on a tile, either as a glyph with its amount or as the picture of a merge item.
 * Both Init overloads fill the card and leave it invisible at scale zero, so ShowAndFlip has to
 * follow to bring it into view. ResourceGO is a plain row with three labels and no logic of its
 * own.
 */
namespace Game;

/// <summary>A resource or merge item on a tile that grows into view.</summary>
public class ResourceCard : Image
{
    public float fadeDuration = 0.5f;
    public readonly Label glyphText = new("", Lettering.Number.Sized(110)) { align = TextAlign.Center, wraps = false };
    public readonly Label amountText = new("", Lettering.BigNumber) { align = TextAlign.Center, wraps = false };
    public readonly Image mergeItemImage = new() { name = "Merge item", preserveAspect = true, takesTouches = false, active = false };
    readonly Group canvasGroup = new();

    public ResourceCard()
    {
        Add(canvasGroup, glyphText.Top(24, 130, left: 20, right: 20), amountText.Bottom(26, 66, left: 16, right: 16),
            mergeItemImage.Fill(24, 20, 24, 34));
        this.Sized(250, 262);
    }

    public void Init(SimpleResource resource)
    {
        Hide(resource.type);
        // Brings glyph and amount back if the card held a merge item before.
        ShowMergeItem(null);
        glyphText.text = resource.type.Glyph();
        amountText.text = $"+{resource.amount}";
        // Fitted after the texts are set, since the size depends on them.
        glyphText.SetBestSize();
        amountText.SetBestSize();
    }

    public void Init(MergeItemResource mergeItem)
    {
        Hide(mergeItem.reward_type);
        ShowMergeItem(MergeItemIconAtlas.GetIcon(mergeItem));
    }

    public void ShowAndFlip() => Run(FadeAndScaleCard());

    void Hide(ResourceType type)
    {
        sprite = Skins.RewardTile(Tint.Of(type.ToString()));
        canvasGroup.opacity = scale = 0;
    }

    /// <summary>
    /// Picture and labels exclude each other: with a picture both labels are hidden, with null both
    /// are shown.
    /// </summary>
    void ShowMergeItem(Picture? picture)
    {
        mergeItemImage.sprite = picture;
        mergeItemImage.active = picture != null;
        glyphText.active = amountText.active = picture == null;
    }

    IEnumerator<Wait?> FadeAndScaleCard()
    {
        // Runs on the game's scaled time. A duration of zero skips the loop, and the card is there
        // at once.
        for (var time = 0f; time < fadeDuration; time += Time.deltaTime)
        {
            // One value drives both: after 0.25 of 0.5 seconds the card is half as large and half
            // opaque.
            canvasGroup.opacity = scale = time / fadeDuration;
            yield return null;
        }
        // The last pass of the loop stays below 1.
        canvasGroup.opacity = scale = 1;
    }
}

/// <summary>A row of a reward's contents, for its owner to fill.</summary>
public class ResourceGO : Image
{
    public readonly Label imageGlyph = new("", Lettering.Number.Sized(64)) { align = TextAlign.Center, wraps = false };
    public readonly Label description = Kit.Line("", Lettering.RowTitle), amount = Kit.Number("", TextAlign.Right);

    public ResourceGO() : base(Skins.Row())
    {
        // The description keeps 250 free at the right for the amount, which is 210 wide and stands
        // 28 in.
        Add(imageGlyph.At(14, 3, 90, 90, 0), description.Fill(left: 122, right: 250, bottom: 7), amount.At(-28, 3, 210, 60, 1));
        this.Sized(0, 110);
    }
}

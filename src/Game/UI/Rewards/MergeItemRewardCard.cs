namespace Game;

/// <summary>A merge item among the rewards. It lies over an <see cref="EmptyItemRewardCard"/>, which it hides as it appears.</summary>
public sealed class MergeItemRewardCard : Button
{
    public const float Width = 250, Height = 262;

    public readonly Image itemImage = new() { name = "Item", preserveAspect = true, takesTouches = false };
    public readonly FadeTween fadeTween;
    public readonly Group canvasGroup = new();
    readonly Image tile = new() { name = "Tile", takesTouches = false };

    public MergeItemRewardCard()
    {
        targetGraphic = tile;
        clicked += ShowMergeItemInfo;
        fadeTween = new() { canvasGroup = canvasGroup, looping = false, curve = Curve.Line(0, 0, 0.3f, 1),
            apply = t => scale = 0.6f + 0.4f * Ease.OutBack(t, 0.12f) };
        Add(canvasGroup, fadeTween, tile.Fill().With(itemImage.Fill(6, 0, 6, 12)));
        this.Sized(Width, Height);
    }

    public void Init(ResourceType type, int level)
    {
        tile.sprite = Skins.RewardTile(Game.Tint.Of(type.ToString()), rays: true);
        itemImage.sprite = MergeItemIconAtlas.GetIcon(type, level);
    }

    /// <summary>Keeps its place and lets one see, and press, what lies below.</summary>
    public void InitializeEmpty()
    {
        for (var i = sceneObject.children.Count - 1; i >= 0; i--) sceneObject.children[i].Destroy();
        takesTouches = false;
    }

    /// <param name="delay">Seconds of game time.</param>
    public async void FadeIn(float delay)
    {
        canvasGroup.opacity = 0;
        await Wait.Seconds(delay);
        if (!this.Exists()) return;
        if (takesTouches) AudioPlayer.PlayOneShotSfx2D(AudioPlayer.library.mergeItem);
        fadeTween.Play();
    }

    public void ShowMergeItemInfo() => Dialog.Show(Keys.Info, Keys.Merge_item_info).Forget();
}

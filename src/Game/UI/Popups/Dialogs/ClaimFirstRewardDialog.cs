/*
 * Presents a track's first reward and returns the pressed button; the rewards are only displayed
 * here, and acting on the answer is up to the caller. Init goes from the claim button to the shop
 * offer, the description and then either an illustration or the rewards. The height comes last
 * because it depends on what those steps left visible. Rewards appear on tiles where these can
 * express them, otherwise as text.
 */
namespace Game;

/// <summary>Hands out what the first victory on a track brings. For event tokens the shop can multiply it.</summary>
public partial class ClaimFirstRewardDialog : AbstractDialog
{
    const int BigPercent = 250;
    const float ListSize = 56;

    public DialogWindow window;
    public Label descriptionText, rewardText;
    public PushButton claimButton;
    public bool allowCancel;
    public Widget goToShopClaimPanel;
    public Image eventTokensMultiplierImage, image;
    public Picture fourMultiplierSprite;
    public LayoutElement imageLayoutElement;
    public NamedIconTable iconAtlas;

    protected override SoundClip openingSound => AudioLibrary.firstReward;

    /// <summary>First for a claim, with or without the shop.</summary>
    /// <param name="opened">A place that the player may enter from now on.</param>
    public static async Task<DialogButton> Show(TrackLayout layout, List<Resource> rewards, bool isFirstRewardEvenTokens,
        Place? opened = null)
    {
        // Passes a way to load the dialog rather than a loaded one, so that InTurn decides when it
        // is created.
        var dialog = await InTurn(static () => LoadDialog<ClaimFirstRewardDialog>());
        dialog.Init(layout, rewards, isFirstRewardEvenTokens, opened);
        await dialog.WaitUntilGone();
        return dialog.result;
    }

    public void Init(TrackLayout layout, List<Resource> rewards, bool isFirstRewardEvenTokens, Place? opened = null)
    {
        // Show doesn't set allowCancel, so unless the loaded dialog has it on, a press beside the
        // window does nothing.
        closeButtonIsOn = background.enabled = allowCancel;
        claimButton.text = layout.show_tutorial ? $"{Keys.claim.Translate()} + {Keys.show_me.Translate()}" : Keys.claim.Translate();
        var multiplier = Player.instance.GetMaxTemporaryResourceAmount(ResourceType.event_tokens_multiplier);
        ShowShop(isFirstRewardEvenTokens, multiplier);
        // A newly opened place takes the description's room. Without one the layout's text is
        // translated, and a missing text becomes empty, which hides the label and leaves it out of
        // the height.
        descriptionText.text = opened == null ? (layout.description ?? "").TryTranslate()
            : $"{$"<sprite name={opened.icon}>".Big(200)} {Keys.New}: <b>{opened.name}</b>";
        descriptionText.active = descriptionText.text.Length > 0;
        SetImage(layout.image2);
        // SetImage must have run, as it decides whether the image is active. An illustration hides
        // both forms of the reward list.
        if (!image.active) SetRewards(rewards, multiplier);
        else rewardText.active = goods.active = false;
        FitHeight();
    }

    public void OnClickSecond() => OnClickButton(DialogButton.Second);

    /// <summary>Like every reward: back takes it along.</summary>
    protected override void OnAndroidBackButton()
    {
        // Going back without permission to cancel counts as First, the same answer as pressing
        // Claim.
        if (allowCancel) base.OnAndroidBackButton();
        else OnClickFirst();
    }

    public void OnClickClaimAndGoToShop()
    {
        // Settles the claim before the shop opens. If no event offer is found among the trades,
        // this is an ordinary claim.
        OnClickButton(DialogButton.First);
        if (GameCore.instance.trades.Find(static trade => trade.category.type == CategoryType.EVENT_OFFERS) is { } offer)
            ShopScreen.Open(offer);
    }

    /// <summary>Who has the best multiplier already needs no offer.</summary>
    void ShowShop(bool offered, int multiplier)
    {
        const int Half = 2, Best = 4;
        goToShopClaimPanel.active = offered && multiplier != Best;
        // Half the panel's offset with its sign turned: an anchored Y of -246 gives 123. This
        // makes room for the panel under the window.
        var above = offered ? -0.5f * goToShopClaimPanel.rectTransform.anchoredPosition.Y : 0;
        window.rectTransform.anchoredPosition = new(0, above);
        // Build starts with the picture for two. Whoever already has that multiplier is shown the
        // one for four.
        if (offered && multiplier == Half) eventTokensMultiplierImage.sprite = fourMultiplierSprite;
    }

    /// <summary>
    /// An illustration takes the place of the list. It fills its box as far as its proportions allow: it is drawn, so no size is too large.
    /// </summary>
    void SetImage(string? name)
    {
        // No name, or a name without an icon, leaves the image inactive, and Init then falls back
        // to the rewards.
        image.sprite = string.IsNullOrEmpty(name) ? null : iconAtlas.GetIcon(name);
        image.active = image.sprite != null;
        if (image.sprite is not { } picture) return;
        var (box, size) = (imageLayoutElement, picture.size);
        // The smaller ratio keeps the whole picture inside: 800 x 600 in a box of 560 x 300 gives
        // min(0.7, 0.5) and so 400 x 300. The result overwrites the box, which FitHeight reads.
        var scale = Math.Min(box.preferredWidth / size.Width, box.preferredHeight / size.Height);
        (box.preferredWidth, box.preferredHeight) = (size.Width * scale, size.Height * scale);
    }

    /// <summary>On tiles, unless there is more to say than amounts.</summary>
    void SetRewards(List<Resource> rewards, int multiplier)
    {
        // Tiles need a free place for each reward and simple resources only. Event tokens under a
        // multiplier go to the text instead, where the "x2" can be written.
        goods.active = rewards.Count <= goods.rewardTexts.Count
            && rewards.TrueForAll(item => item is SimpleResource && (multiplier <= 1 || item.type != ResourceType.event_tokens));
        if (goods.active)
        {
            goods.Show(rewards);
            rewardText.active = false;
            return;
        }
        var text = "";
        foreach (var reward in rewards)
        {
            var glyph = reward.type.Glyph();
            // A lone reward is written large and with its name; several get a short line each,
            // with amount and glyph.
            text += rewards.Count == 1
                ? $"{"+".Big(BigPercent)}{$"{reward.amount:N0}".Big(BigPercent)} {glyph.Big(BigPercent)} {reward.type.Name()}\n"
                : $"+{reward.amount:N0} {glyph.Big()}\n";
            if (reward.type == ResourceType.event_tokens && multiplier > 1) text += $" x{multiplier}".Big(BigPercent);
        }
        // MinBy gives null when there are no temporary rewards, which skips the countdown. With
        // several, the one that expires first sets the time shown.
        if (rewards.OfType<TemporaryResource>().MinBy(static reward => reward.expiryDate) is { } first)
        {
            var left = Formatting.TimeSpanString(first.expiryDate - ServerTime.UtcNow, 2);
            text += $"\n<size=40>{Keys.temporary_power_ends_in.Translate()} {left}";
        }
        // The smaller size applies to lists only; a single reward keeps the size from Build.
        if (rewards.Count > 1) rewardText.style = rewardText.style.Sized(ListSize);
        rewardText.text = text.TrimEnd('\n');
        rewardText.active = text.Length > 0;
    }
}

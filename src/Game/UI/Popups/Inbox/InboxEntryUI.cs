/*
 * Shows one inbox entry, either a plain message or a reward that can be claimed. One of the two
 * Set methods chooses the visible parts and passes the texts on to Fill, which also starts loading
 * the picture. A claim goes from OnClickClaim through Claim to the server, and the resources are
 * applied only after a positive reply. The entry may be destroyed during any of these waits, so
 * its widgets are checked again afterwards and a loaded texture is given back.
 */
namespace Game;

/// <summary>A letter, with or without a gift. It is as high as what it has to say.</summary>
public sealed partial class InboxEntryUI : Image
{
    public Label titleText, messageText, messageBelowImageText, rewardsText, dateText;
    public Image image;
    public Widget rewardsContainer, newLabel;
    public TimerUI timer;
    public PushButton claimButton;
    /// <summary>Null for a letter without a gift.</summary>
    public InboxRewardDb? inboxRewardDb;
    public string? imageUrl;

    public event Action<InboxEntryUI>? rewardEntryDestroyed;
    Transaction reward = [];
    /// <summary>
    /// True while this entry holds a downloaded texture that it still has to release.
    /// </summary>
    bool hasTexture;

    public Task Set(InboxDef message)
    {
        (rewardsContainer.active, timer.active, claimButton.active) = (false, false, false);
        dateText.text = message.timestamp.ToString("dd.MM.yyyy");
        // Without a local storage the comparison gives null, not true, so the message counts as
        // new.
        newLabel.active = AccountLocalStorage.instance?.seenInboxMessageIds.Contains(message.id) != true;
        return Fill(message.title?.TryTranslate(), message.message?.TryTranslate(), message.messageBelowImage, message.imageUrl);
    }

    /// <summary>
    /// Title and message are used as they come, unlike those of an InboxDef, which are translated
    /// first. A reward without an end has no timer.
    /// </summary>
    public Task Set(InboxRewardDb message)
    {
        (inboxRewardDb, reward) = (message, new(message.rewards));
        rewardsText.text = reward.GetDescription(bigGlyph: true);
        timer.active = message.expiredAt != null;
        if (message.expiredAt is { } end) timer.CountdownToTargetTime(end, TimeFormat.StringShort);
        dateText.active = false;
        newLabel.active = AccountLocalStorage.instance?.seenInboxRewardIds.Contains(message.id) != true;
        return Fill(message.title, message.message, message.messageBelowImage, message.imageUrl);
    }

    Task Fill(string? title, string? message, string? below, string? url)
    {
        titleText.text = (title ?? "").SubstituteSprites();
        Say(messageText, message);
        Say(messageBelowImageText, below?.TryTranslate());
        return ShowImage(url);
    }

    /// <summary>
    /// An empty text hides its label. Sprites are put in before the tags are replaced.
    /// </summary>
    static void Say(Label label, string? text)
    {
        label.active = !string.IsNullOrEmpty(text);
        if (label.active) label.text = Localizer.SubstituteTags(text!.SubstituteSprites(), Localizer.defaultTags, all: true);
    }

    async Task ShowImage(string? url)
    {
        image.active = false;
        if (string.IsNullOrEmpty(url)) return;
        // The address is kept before the download, because GiveBack needs it to release the
        // texture.
        imageUrl = url;
        var texture = await ContentDownloader.GetTexture(url, generateMipMaps: true);
        hasTexture = texture != null;
        // If the entry went during the download, OnDestroyed has already run with nothing to
        // release, so the texture is given back here. Otherwise OnDestroyed does it later.
        if (!this.Exists()) GiveBack();
        else if (ContentDownloader.ConvertTexToSprite(texture, (int)rectTransform.size.X) is { } picture) (image.sprite, image.active) =
            (picture, true);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        GiveBack();
    }

    void GiveBack()
    {
        if (hasTexture) ContentDownloader.Release(imageUrl);
        // Clearing the flag keeps a second call from releasing the same texture twice.
        hasTexture = false;
    }

    async Task OnClickClaim()
    {
        if (inboxRewardDb is not { } gift || !claimButton.interactable) return;
        // The button is its own lock. It is switched off before the first wait, so a second click
        // ends at the check above, and it is switched on again in the end if it still exists.
        claimButton.interactable = false;
        try
        {
            // An expired gift is reported and its entry removed. If the player's energy leaves no
            // room for the whole gift, it stays unclaimed and can be tried again later. Only then
            // is the server asked.
            if (gift.IsExpired(ServerTime.UtcNow)) await TellTooLate();
            else if (!PlayerResources.CanAddWholeEnergy(reward, generated: false))
                Dialog.Show(Keys.Info, Keys.you_already_have_enough_energy_spend_it_before_getting_more.Translate(
                    ("{resource}", ResourceType.energy.GlyphNamed()))).Forget();
            else await Claim(gift);
        }
        catch (Exception error)
        {
            Asking.Tell(error);
        }
        finally
        {
            if (claimButton.Exists()) claimButton.interactable = true;
        }
    }

    async Task Claim(InboxRewardDb gift)
    {
        BaseResponse? reply = null;
        // Whoever closes the inbox and opens it again doesn't find the gift a second time while the answer is on its way.
        Mark(gift, ServerTime.UtcNow);
        try
        {
            reply = await ServerApi.instance!.ClaimInboxReward(gift.id);
        }
        finally
        {
            // Without a positive reply the mark is taken back. This also covers an exception,
            // which then goes on to OnClickClaim and leaves the entry in the list.
            if (reply is not { result: true }) Mark(gift, null);
        }
        if (reply is { result: true })
        {
            PlayerResources.Apply(reward, isAnimated: true);
            RewardAnimator.instance?.Animate(reward);
            if (this.Exists()) sceneObject.Destroy();
        }
        else
        {
            // A reply that isn't positive is told to the player as too late, and the entry goes as
            // it does after a success.
            Log.Error($"Claim inbox reward: {gift.id}\n{reply}");
            await TellTooLate();
        }
        rewardEntryDestroyed?.Invoke(this);
    }

    /// <summary>The list may have come anew since it was shown.</summary>
    static void Mark(InboxRewardDb gift, DateTime? claimedAt)
    {
        gift.claimedAt = claimedAt;
        // The list may hold another object with the same id, so both are marked. A null date takes
        // the mark away.
        if (GameCore.instance?.inboxRewardDbs.Find(other => other.id == gift.id) is { } listed) listed.claimedAt = claimedAt;
    }

    async Task TellTooLate()
    {
        await Dialog.Show(Keys.Too_late, Keys.Reward_already_expired);
        if (this.Exists()) sceneObject.Destroy();
    }

    void Build()
    {
        sprite = Skins.BlueCard;
        titleText = Kit.Line("", Lettering.RowTitle.Sized(38));
        dateText = Kit.Line("", Lettering.Caption, TextAlign.Right);
        timer = new TimerUI { allowPulsing = false };
        messageText = Kit.Text("", Lettering.Body.Sized(32));
        messageBelowImageText = Kit.Text("", Lettering.Body.Sized(32));
        messageText.autoSize = messageBelowImageText.autoSize = false;
        image = new Image { name = "Picture", preserveAspect = true, takesTouches = false };
        rewardsText = Kit.Text("", Lettering.Number.Sized(46));
        claimButton = Kit.Button(Keys.Claim, () => OnClickClaim().Forget());
        // It lies at the end also where the letter beside it is longer.
        rewardsContainer = new Box { name = "Gift" }.Sized(0, 104).Flexible(height: 1)
            .With(rewardsText.Bottom(0, 104, 0, 290), claimButton.At(0, 2, 270, 100, 1, 0));
        newLabel = Kit.Strip(Keys.New).At(-12, 10, 0, 46, 0, 1).Free();
        // The column and the fitter make the card's height follow its content. Date and timer
        // share the right end of the head, which works because a message hides the timer and a
        // reward hides the date.
        Add(new Column { padding = new(30, 38, 30, 30), gap = 10, stretch = true }, new SizeFitter(),
            new Box { name = "Head" }.Sized(0, 50).With(titleText.Fill(right: 190), dateText.Fill(), timer.At(0, 0, 0, 50, 1)),
            messageText, image.Sized(0, 300), messageBelowImageText, rewardsContainer, newLabel);
    }
}

/*
 * Lets the player give or change the e-mail address of the account. Init fits the popup to a first
 * address or a later one, and OnClickSave runs one attempt and reports its outcome. Save checks
 * the text, asks the server, hands out the gift and only then updates the player and closes. A
 * failed attempt leaves the popup open.
 */
using System.Net.Mail;

namespace Game;

/// <summary>Asks for an e-mail address, with which the account is never lost. The first one earns a gift.</summary>
public sealed partial class ProtectAccountPopup : AbstractPopup
{
    const string NotSetYet = "kestrelbay";
    const float ShortHeight = 700;

    /// <summary>One at a time, whichever popup asks.</summary>
    static bool isSaving;

    public Widget rewardInfo, reward;
    public TextField emailInputField;
    public Label badEmailMessage;
    public DialogWindow window;
    Action<bool>? emailSaveFinished;
    Trade? trade;

    /// <param name="emailSaveFinished">Hears after each attempt whether the address was saved.</param>
    public static Task<ProtectAccountPopup> Show(Trade? trade, Action<bool>? emailSaveFinished = null) =>
        Open<ProtectAccountPopup>(popup => popup.Init(trade, emailSaveFinished));

    public void Init(Trade? trade, Action<bool>? emailSaveFinished)
    {
        (this.trade, this.emailSaveFinished) = (trade, emailSaveFinished);
        var isFirst = IsDefaultEmail(Player.instance.email);
        rewardInfo.active = reward.active = isFirst && trade != null;
        // Amounts of 1000 and 500 show as +1,500 where the culture groups with commas.
        if (trade != null) rewardAmount.text = $"+{trade.reward.simpleResources.Sum(static item => item.amount):N0}";
        if (isFirst) return;
        emailInputField.text = Player.instance.email!;
        // A later address earns nothing, so the reward is hidden and the window needs less height.
        window.height = ShortHeight;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        emailInputField.Focus();
    }

    /// <summary>The player has not given his own yet.</summary>
    public static bool IsDefaultEmail(string? email) => string.IsNullOrEmpty(email) || email.Contains(NotSetYet, StringComparison.Ordinal);

    public static bool IsValidEmail(string email)
    {
        // The parser also takes a display name before the address. Comparing its result with the
        // whole trimmed text refuses that.
        var trimmed = email.Trim();
        return !IsDefaultEmail(email) && !trimmed.EndsWith('.') && MailAddress.TryCreate(email, out var address)
            && address.Address == trimmed;
    }

    async Task OnClickSave()
    {
        // A press during a running attempt ends here, without a call to emailSaveFinished.
        if (isSaving) return;
        isSaving = true;
        var isSaved = false;
        try
        {
            isSaved = await Save(emailInputField.text);
        }
        finally
        {
            // Runs even if Save throws: the next attempt is let in, and the listener hears false.
            isSaving = false;
            emailSaveFinished?.Invoke(isSaved);
        }
    }

    async Task<bool> Save(string email)
    {
        badEmailMessage.active = !IsValidEmail(email);
        if (badEmailMessage.active)
        {
            emailInputField.Focus();
            return false;
        }
        // Null means the address was not saved, so the player keeps the old one and no gift is
        // given.
        if (await buttons.Ask(() => ServerApi.instance!.UpdateUserEmail(Player.instance.id_user, email), Refuse) == null) return false;
        Log.Info("The email change was successful");
        // Must come before the new address is stored: the old one tells whether this is the first.
        if (IsDefaultEmail(Player.instance.email) && trade != null) await OfferManager.ManageTrade(trade);
        Player.instance.email = email;
        // The popup may have gone during the waits; the address counts all the same.
        if (this.Exists()) OnClickClose();
        return true;
    }

    void Refuse(string? reason)
    {
        if (!this.Exists()) return;
        badEmailMessage.Say(reason ?? Keys.Setting_email_error);
        badEmailMessage.active = true;
    }
}

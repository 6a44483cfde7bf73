namespace Game;

/// <summary>Whether ads may suit the player. A plain dialog, until it gets its own look.</summary>
public static partial class ManageDataPopup
{
    public static async Task<bool> Show(bool useForMarketingPurposes = false) =>
        await Dialog.Show(Keys.Manage_data_personalize_heading, Keys.Manage_data_consent_text, Keys.No, Keys.Yes, ButtonStyle.Red) switch
        {
            DialogButton.First => false,
            DialogButton.Second => true,
            _ => useForMarketingPurposes,
        };
}

namespace Modules;

public enum ConsentStatus { Unknown, NotRequired, Required, Obtained }

/// <summary>The answer as it is kept on this machine. The game sets the form that asks for it.</summary>
public static class ConsentInformation
{
    const string fileName = "Consent";

    /// <summary>Shows the question with the present choice, and gives the new one: personalised ads or not.</summary>
    public static Func<bool, Task<bool>>? form { get; set; }

    public static ConsentStatus status => Answer().status;
    public static bool canRequestAds => status is ConsentStatus.NotRequired or ConsentStatus.Obtained;
    public static bool personalisedAds => Answer().personalisedAds;

    internal static Task ShowFormIfRequired() => canRequestAds ? Task.CompletedTask : ShowForm();

    internal static async Task ShowForm()
    {
        if (form == null) throw new InvalidOperationException("There is no consent form");
        var choice = await form(personalisedAds);
        PersistentStorage.Save(new ConsentAnswer { status = ConsentStatus.Obtained, personalisedAds = choice }, fileName);
    }

    static ConsentAnswer Answer()
    {
        if (PersistentStorage.Load<ConsentAnswer>(fileName) is { } answer) return answer;
        // Many ask, and each would report a damaged file again.
        PersistentStorage.DeleteFile(fileName);
        return new();
    }
}

public sealed class ConsentAnswer
{
    public ConsentStatus status;
    public bool personalisedAds;
}

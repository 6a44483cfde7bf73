namespace Backend;

/// <summary>What the game tells everybody. GameContent gives it its dates.</summary>
public class MessagesDef
{
    public int daysBetweenLetters;
    public int lettersKept;
    public List<InboxDef> letters = [];
    public List<string> news = [];
    public List<DynamicBannerDef> banners = [];
}

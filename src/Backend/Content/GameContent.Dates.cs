namespace Backend;

/// <summary>What depends on the date: it is worked out from the moment that is asked for, so nothing has to run in between.</summary>
public sealed partial class GameContent
{
    static readonly DateTime firstDay = new(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc);
    static readonly TimeSpan seasonLength = TimeSpan.FromDays(28), chainLength = TimeSpan.FromDays(14);

    /// <summary>One always runs. Ids start at 1 and rise.</summary>
    public SeasonDef Season(DateTime now)
    {
        var number = (int)((now - firstDay) / seasonLength);
        var season = seasons[number % seasons.Count];
        season.id = number + 1;
        season.dateStart = firstDay + seasonLength * number;
        season.dateEnd = season.dateStart + seasonLength;
        return season;
    }

    public LegendaryChainDef LegendaryChain(DateTime now)
    {
        var number = (int)((now - firstDay) / chainLength);
        legendaryChain.id = number + 1;
        legendaryChain.dateStart = firstDay + chainLength * number;
        legendaryChain.dateEnd = legendaryChain.dateStart + chainLength;
        return legendaryChain;
    }

    /// <summary>The lasting roadmaps and the events of these days.</summary>
    public List<RoadmapDef> Roadmaps(DateTime now) => roadmaps;

    public List<DynamicBannerDef> Banners(DateTime now) => [];
    public List<ActiveFlashNewsDef> FlashNews(DateTime now) => [];
    /// <summary>What everybody finds in the inbox.</summary>
    public List<InboxDef> Inbox(DateTime now) => [];
    public List<InboxDef> EventInbox(DateTime now) => [];
}

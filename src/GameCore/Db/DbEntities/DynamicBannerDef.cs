/*
 * Says where a banner is shown, from when until when, and where its picture is loaded from.
 */
namespace GameCoreEngine;

/// <summary>A sponsored banner.</summary>
public class DynamicBannerDef
{
    public DynamicBannerPlace place;
    public DateTime startTime;
    public DateTime endTime;
    public string imageUrl;

    public static List<QuerySection> GetQuerySection() => ["place", "startTime", "endTime", "imageUrl"];
}

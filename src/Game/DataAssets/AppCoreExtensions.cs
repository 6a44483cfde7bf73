namespace Game;

public static class AppCoreExtensions
{
    public static Picture Flag(this CountryDef countryDef) => FlagsTable.flagsTable.GetFlagByIsoCode(countryDef.iso3Code)!;

    /// <summary>An event's own picture comes from the server. Until it is here, what is won there stands for it.</summary>
    public static string Emblem(this Roadmap roadmap) =>
        roadmap.label_img is { Length: > 0 } emblem && Icons.Exists(emblem) ? emblem : roadmap.cup_img ?? "";
}

public static class DeviceInfo
{
    /// <summary>The name under which the server knows this kind of client.</summary>
    public const string platform = "android";

    public static string model => Device.model;
}

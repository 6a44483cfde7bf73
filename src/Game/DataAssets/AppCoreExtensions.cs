namespace Game;

public static class AppCoreExtensions
{
    public static Picture Flag(this CountryDef countryDef) => FlagsTable.flagsTable.GetFlagByIsoCode(countryDef.iso3Code)!;
}

public static class DeviceInfo
{
    /// <summary>The name under which the server knows this kind of client.</summary>
    public const string platform = "android";

    public static string model => Device.model;
}

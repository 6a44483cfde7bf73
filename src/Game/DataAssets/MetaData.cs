namespace Game;

/// <summary>Which game this is, as the corners of the first screens show it.</summary>
public sealed class MetaData
{
    public static MetaData instance { get; } = new();

    public string buildVersion = "1";

    public static string appVersion => "v" + Device.appVersion;
    public static string appVersionWithBuildNumber => $"{appVersion}-b{instance.buildVersion}";
    public static string timeStamp => DateTime.Now.ToString("yyyy'.'MM'.'dd'.'HH'.'mm'.'ss");
    public static string appVersionWithTimeStamp => $"{appVersion}-{timeStamp}";
    public static string appVersionWithBuildNumberTimeStamp => $"{appVersionWithBuildNumber}-{timeStamp}";
}

/*
 * Each constant only opens a style, so whoever puts one before a text also has to close it
 * afterwards, or the style runs on into what follows.
 */
namespace GameCoreEngine;

/// <summary>Opening tags of the styles of a text.</summary>
public static class TmpStyles
{
    public const string link = "<style=link>";
    public const string gems = "<style=gems>";
    public const string gold = "<style=gold>";
    public const string experience = "<style=experience>";
    public const string money = "<style=money>";
    public const string powerGreen = "<style=powerGreen>";
    public const string powerRed = "<style=powerRed>";
    public const string prestigePoint = "<style=prestigePoint>";
    public const string normal = "<style=Normal>";
}

using System.Text.RegularExpressions;

namespace Modules.GraphQL;

public static partial class Secrets
{
    /// <summary>
    /// A named value in JSON, in query text, or in query text within JSON. The value ends at a quote that is escaped as
    /// deeply as its first one.
    /// </summary>
    [GeneratedRegex("""
        (?<start>(?:secret|password|access_?token|auth_?code|\bpass)\\*"?\s*:\s*(?<quote>\\*"))(?<value>.*?)(?=(?<!\\)\k<quote>|$)
        """, RegexOptions.IgnoreCase | RegexOptions.Singleline)]
    private static partial Regex credential { get; }

    [GeneratedRegex("""(?<=\b(?:Bearer|x-game-app:)\s+)[^\s"\\]+""", RegexOptions.IgnoreCase)]
    private static partial Regex header { get; }

    /// <summary>The text with *** in place of secrets, passwords and tokens.</summary>
    public static string Mask(string text) => header.Replace(credential.Replace(text, "${start}***"), "***");
}

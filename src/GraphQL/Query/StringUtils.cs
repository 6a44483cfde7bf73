/*
 * Escapes text that is to stand between double quotes in a query, with a regex that finds the
 * special characters and a table that holds their replacements.
 */
using System.Text.RegularExpressions;

namespace Modules.GraphQL;

public static partial class StringUtils
{
    static readonly Dictionary<string, string> escapeMapping = new()
    {
        ["\""] = "\\\"",
        ["/"] = "\\/",
        ["\\"] = "\\\\",
        ["\b"] = "\\b",
        ["\f"] = "\\f",
        ["\n"] = "\\n",
        ["\r"] = "\\r",
        ["\t"] = "\\t",
    };

    /// <summary>
    /// Each character listed here needs its key in escapeMapping, or the lookup throws.
    /// </summary>
    [GeneratedRegex("""["/\\\x08\f\n\r\t]""")]
    private static partial Regex escapeRegex { get; }

    /// <summary>
    /// A single pass, so the backslashes it adds aren't escaped again.
    /// </summary>
    public static string EscapeString(string text) => escapeRegex.Replace(text, EscapeMatchEval);

    static string EscapeMatchEval(Match match) => escapeMapping[match.Value];
}

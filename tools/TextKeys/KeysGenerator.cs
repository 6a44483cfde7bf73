using System;
using System.Linq;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Text;

namespace TextKeys;

/// <summary>
/// Writes the class Keys from the English texts: for "shop = Shop" the constant Keys.shop, which is the key,
/// and the accessor Keys.Shop, which is its text. A misspelt key is an error of the compiler.
/// </summary>
[Generator]
public sealed class KeysGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var texts = context.AdditionalTextsProvider.Where(file => file.Path.EndsWith("en.txt", StringComparison.Ordinal));
        context.RegisterSourceOutput(texts, (output, file) => output.AddSource("Keys.g.cs", SourceText.From(Write(file), Encoding.UTF8)));
    }

    static string Write(AdditionalText file)
    {
        var lines = file.GetText()?.Lines.Select(line => line.ToString()) ?? [];
        var keys = lines.Where(line => line.Length > 0 && line[0] != '#' && line.Contains("="))
            .Select(line => line.Substring(0, line.IndexOf('=')).Trim())
            .OrderBy(key => key, StringComparer.Ordinal).ToList();
        var source = new StringBuilder("namespace Localization;\n\n/// <summary>Every text of the game: in lower case its key, with a capital its text.</summary>\npublic static class Keys\n{\n");
        foreach (var key in keys)
            source.Append($"    public const string {(SyntaxFacts.GetKeywordKind(key) == SyntaxKind.None ? "" : "@")}{key} = \"{key}\";\n");
        foreach (var key in keys)
            source.Append($"    public static LocalText {char.ToUpperInvariant(key[0])}{key.Substring(1)} => new({(SyntaxFacts.GetKeywordKind(key) == SyntaxKind.None ? "" : "@")}{key});\n");
        return source.Append("}\n").ToString();
    }
}

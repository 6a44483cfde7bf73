using System;
using System.Collections.Generic;
using System.Collections.Immutable;
using System.Linq;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Text;

namespace TextKeys;

/// <summary>
/// Writes the class Keys from the English texts: for "shop = Shop" the constant Keys.shop, which is the key,
/// and the accessor Keys.Shop, which is its text. So a misspelt key is an error of the compiler. The constants go to the
/// texts themselves, where the server finds them too; the accessors to the project that knows the player's language.
/// </summary>
[Generator]
public sealed class KeysGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var texts = context.AdditionalTextsProvider.Where(file => file.Path.EndsWith(".txt", StringComparison.Ordinal)).Collect();
        var holdsTexts = context.CompilationProvider.Select((compilation, _) => compilation.AssemblyName == "LocalizationData");
        context.RegisterSourceOutput(texts.Combine(holdsTexts),
            (output, found) => output.AddSource("Keys.g.cs", SourceText.From(Write(found.Left, found.Right), Encoding.UTF8)));
    }

    static string Write(ImmutableArray<AdditionalText> files, bool holdsTexts)
    {
        var entries = files.SelectMany(file => file.GetText()?.Lines.Select(line => line.ToString()) ?? [])
            .Where(line => line.Length > 0 && line[0] != '#' && line.Contains("="))
            .Select(line => line.Split(['='], 2))
            .Select(parts => (key: parts[0].Trim(), text: parts[1].Trim()))
            .OrderBy(entry => entry.key, StringComparer.Ordinal).ToList();
        return "namespace Localization;\n\n" + (holdsTexts ? Constants(entries) : Accessors(entries));
    }

    static string Constants(List<(string key, string text)> entries)
    {
        var source = new StringBuilder(
            "/// <summary>Every text of the game: in lower case its key, with a capital its text.</summary>\npublic "
                + "static class Keys\n{\n");
        foreach (var (key, _) in entries) source.Append($"    public const string {Name(key)} = \"{key}\";\n");
        return source.Append("}\n").ToString();
    }

    static string Accessors(List<(string key, string text)> entries)
    {
        var source = new StringBuilder("public static class KeyTexts\n{\n    extension(Keys)\n    {\n");
        foreach (var (key, text) in entries)
            source.Append(
                $"    /// <summary>{Escaped(text)}</summary>\n    public static LocalText "
                    + $"{char.ToUpperInvariant(key[0])}{key.Substring(1)} => new(Keys.{Name(key)});\n");
        return source.Append("    }\n}\n").ToString();
    }

    /// <summary>Some keys, such as "new", are words of the language.</summary>
    static string Name(string key) => SyntaxFacts.GetKeywordKind(key) == SyntaxKind.None ? key : "@" + key;

    static string Escaped(string text) => text.Replace("&", "&amp;").Replace("<", "&lt;");
}

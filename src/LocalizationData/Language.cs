using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using Modules.GraphQL;

namespace Localization;

/// <summary>A pack of texts as it travels and is stored. The dictionary is unpacked at the first look into it.</summary>
public sealed class Language
{
    public string? languageCode;
    public string? languageName;
    public string? hash;
    public string? dictionaryBase64;
    [NonSerialized] Dictionary<string, string>? dictionary;

    public Language() { }

    public Language(string language_code, string language_name, Dictionary<string, string> dictionary)
    {
        languageCode = language_code;
        languageName = language_name;
        this.dictionary = dictionary;
        dictionaryBase64 = EncodeDictionary(dictionary);
    }

    [JsonIgnore]
    public Dictionary<string, string>? Dictionary => dictionary ??= DecodeDictionary(dictionaryBase64);

    public string? this[string key] => GetTranslation(key, out var translation) ? translation : null;

    public bool GetTranslation(string key, [NotNullWhen(true)] out string? translation)
    {
        translation = null;
        return Dictionary?.TryGetValue(key, out translation) == true;
    }

    /// <summary>False for a pack that was damaged on its way: it doesn't unpack, or is not what its hash says.</summary>
    public bool IsIntact()
    {
        if (string.IsNullOrEmpty(dictionaryBase64)) return true;
        try
        {
            return Dictionary != null && (string.IsNullOrEmpty(hash) || hash == GetHash());
        }
        catch (Exception error) when (error is FormatException or JsonException)
        {
            return false;
        }
    }

    /// <summary>Read by hand: the first start waits for it, and a serializer would need 20 ms to get going.</summary>
    public static Dictionary<string, string>? DecodeDictionary(string? dictionaryBase64)
    {
        if (string.IsNullOrEmpty(dictionaryBase64)) return null;
        var json = new Utf8JsonReader(Convert.FromBase64String(dictionaryBase64));
        var texts = new Dictionary<string, string>();
        if (!json.Read() || json.TokenType != JsonTokenType.StartObject) throw new JsonException("The texts are no object");
        while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
        {
            var key = json.GetString()!;
            if (!json.Read() || json.TokenType != JsonTokenType.String) throw new JsonException($"'{key}' is no text");
            texts[key] = json.GetString()!;
        }
        return texts;
    }

    /// <summary>Hashes are made of these bytes, so their form must never change; a JSON writer would escape more.</summary>
    [return: NotNullIfNotNull(nameof(dictionary))]
    public static string? EncodeDictionary(Dictionary<string, string>? dictionary)
    {
        if (dictionary == null) return null;
        if (dictionary.Count == 0) return Convert.ToBase64String("{}"u8);
        var json = new StringBuilder();
        foreach (var (key, text) in dictionary)
        {
            json.Append(json.Length == 0 ? "{\n    " : ",\n    ");
            AppendQuoted(json, key);
            AppendQuoted(json.Append(": "), text);
        }
        return Convert.ToBase64String(Encoding.UTF8.GetBytes(json.Append("\n}").ToString()));
    }

    static void AppendQuoted(StringBuilder json, string text)
    {
        json.Append('"');
        foreach (var letter in text)
        {
            if (letter is '"' or '\\') json.Append('\\').Append(letter);
            else if (letter < ' ') json.Append($"\\u{(int)letter:x4}");
            else json.Append(letter);
        }
        json.Append('"');
    }

    /// <summary>The hash of the unpacked bytes, not of their base64 text.</summary>
    public string GetHash(string? dictionary_base64 = null)
    {
        var packed = string.IsNullOrEmpty(dictionary_base64) ? dictionaryBase64 : dictionary_base64;
        return ByteArrayToString(SHA1.HashData(Convert.FromBase64String(packed!)));
    }

    public static string ByteArrayToString(byte[] bytes) => Convert.ToHexStringLower(bytes);

    public static List<QuerySection> GetQuerySection() => [.. GetHashQuerySection(), "dictionaryBase64"];

    public static List<QuerySection> GetHashQuerySection() => ["languageCode", "languageName", "hash"];
}

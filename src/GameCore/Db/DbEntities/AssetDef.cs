using System.Security.Cryptography;
using System.Text;

namespace GameCoreEngine;

/// <summary>
/// Something that the server adds to the game without a new version of it. The catalogue names it, with the content's hash.
/// </summary>
public sealed class AssetDef
{
    public string name, hash, content;

    public AssetDef() { }

    public AssetDef(string name, string content) => (this.name, this.content, hash) = (name, content, HashOf(content));

    /// <summary>False for what was damaged on its way.</summary>
    public bool IsIntact() => content != null && hash == HashOf(content);

    static string HashOf(string content) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(content)));

    public static List<QuerySection> GetQuerySection() => [.. GetCatalogQuerySection(), "content"];
    public static List<QuerySection> GetCatalogQuerySection() => ["name", "hash"];
}

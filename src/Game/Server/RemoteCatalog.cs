namespace Game;

/// <summary>
/// Pictures that the server adds to the game, such as the emblem of an event: icons like any other, found by their name. Only what is
/// new is fetched, and this machine keeps it. Without an answer, or with a damaged one, the game has those that it had.
/// </summary>
public static class RemoteCatalog
{
    const int MostAssets = 200, LongestName = 60, LongestContent = 16 * 1024;

    /// <summary>Never fails: nothing waits for a picture.</summary>
    public static async Task LoadCatalogAsync()
    {
        try
        {
            var kept = AssetStorage.Load() ?? new();
            foreach (var asset in kept.assets) Show(asset);
            await UpdateCatalogAsync(kept);
        }
        catch (Exception error)
        {
            Log.Warning($"The server's pictures stay as they are: {error.Message}");
        }
    }

    static async Task UpdateCatalogAsync(AssetStorage kept)
    {
        var listed = (await ServerApi.instance!.GetAssetCatalog() ?? []).Take(MostAssets).ToList();
        var wanted = listed.Where(asset => !kept.assets.Exists(known => IsSame(known, asset))).ToList();
        if (wanted.Count == 0) return;
        var fetched = await ServerApi.instance!.GetAssets([.. wanted.Select(static asset => asset.name)]) ?? [];
        var isNew = false;
        foreach (var asset in wanted)
        {
            if (fetched.Find(other => IsSame(other, asset)) is not { } found || !Show(found))
            {
                Log.Warning($"The picture '{asset.name}' arrived damaged");
                continue;
            }
            kept.assets.RemoveAll(old => old.name == found.name);
            kept.assets.Add(found);
            isNew = true;
        }
        if (!isNew) return;
        kept.assets.RemoveAll(old => !listed.Exists(asset => asset.name == old.name));
        kept.Save();
    }

    static bool IsSame(AssetDef one, AssetDef other) => one.name == other.name && one.hash == other.hash;

    /// <summary>Also what lies on this machine may have been damaged.</summary>
    static bool Show(AssetDef asset)
    {
        if (asset.name is not { Length: > 0 and <= LongestName } || asset.content is not { Length: <= LongestContent }
            || !asset.IsIntact() || IconText.Read(asset.content) is not { } drawing) return false;
        Icons.Add(asset.name, drawing);
        return true;
    }

    [Serializable]
    sealed class AssetStorage
    {
        const string FileName = nameof(AssetStorage);

        public List<AssetDef> assets = [];

        public static AssetStorage? Load() => PersistentStorage.Load<AssetStorage>(FileName);
        public void Save() => PersistentStorage.Save(this, FileName);
    }
}

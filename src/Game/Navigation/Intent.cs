namespace Game;

/// <summary>How the history treats a request for a screen.</summary>
[Flags]
public enum IntentFlags
{
    None = 0,
    /// <summary>Comes back from the history, which doesn't take it again.</summary>
    LaunchedFromHistory = 1,
    /// <summary>Forgotten as soon as another screen follows.</summary>
    NoHistory = 2,
    /// <summary>Begins a new history.</summary>
    NewRoot = 4,
    /// <summary>Returns the history to the earlier entry of the same screen.</summary>
    ClearTop = 8,
}

/// <summary>Named values for a screen.</summary>
public class Bundle : IEquatable<Bundle>
{
    Dictionary<string, object?>? data;

    public bool isEmpty => data is not { Count: > 0 };

    public void PutData(string key, object? value) => (data ??= [])[key] = value;

    public void PutBundle(Bundle? bundle)
    {
        if (bundle?.data == null) return;
        foreach (var (key, value) in bundle.data) PutData(key, value);
    }

    public bool HasData(string key) => data?.ContainsKey(key) == true;
    public T GetData<T>(string key, T defaultValue) =>
        data != null && data.TryGetValue(key, out var value) && value is T found ? found : defaultValue;

    public bool TryGetData<T>(string key, out T value, T defaultValue = default!)
    {
        var found = data != null && data.TryGetValue(key, out var stored) && stored is T;
        value = GetData(key, defaultValue);
        return found;
    }

    public void Clear() => data?.Clear();
    public void Remove(string key) => data?.Remove(key);

    public bool Equals(Bundle? other)
    {
        if (ReferenceEquals(this, other)) return true;
        if (other == null || (data?.Count ?? 0) != (other.data?.Count ?? 0)) return false;
        return data == null || data.All(entry => other.data!.TryGetValue(entry.Key, out var value) && Equals(value, entry.Value));
    }

    public override bool Equals(object? other) => Equals(other as Bundle);
    public override int GetHashCode() => data?.Count ?? 0;
}

/// <summary>A request for a screen. The history keeps the very object that opened the screen.</summary>
public class Intent(ScreenType screenType) : IEquatable<Intent>
{
    public ScreenType screenType { get; } = screenType;
    public Bundle payload { get; } = new();
    public IntentFlags flags { get; private set; }

    public Intent PutExtra(string key, object? value)
    {
        payload.PutData(key, value);
        return this;
    }

    public Intent PutExtras(Bundle? extras)
    {
        payload.PutBundle(extras);
        return this;
    }

    public bool HasExtra(string name) => payload.HasData(name);
    public T GetExtra<T>(string key, T defaultValue) => payload.GetData(key, defaultValue);
    public bool TryGetExtra<T>(string key, out T value, T defaultValue = default!) => payload.TryGetData(key, out value, defaultValue);
    public void RemoveExtra(string key) => payload.Remove(key);

    public Intent PutFlags(IntentFlags more)
    {
        flags |= more;
        return this;
    }

    public Intent SetFlags(IntentFlags only)
    {
        flags = only;
        return this;
    }

    public bool HasFlags(IntentFlags asked) => (flags & asked) == asked;
    public void RemoveFlags(IntentFlags gone) => flags &= ~gone;

    /// <summary>Flags don't count: the history refuses the same screen with the same values twice in a row.</summary>
    public bool Equals(Intent? other) =>
        ReferenceEquals(this, other) || other != null && screenType == other.screenType && payload.Equals(other.payload);

    public override bool Equals(object? other) => Equals(other as Intent);
    public override int GetHashCode() => screenType.GetHashCode();
}

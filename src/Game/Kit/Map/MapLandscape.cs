namespace Game;

/// <summary>Colors and things of a road map's country. They go with the landscapes that the races are ridden in.</summary>
public sealed record MapLandscape(uint ground, uint[] fields, string[] plants, string[] sights)
{
    /// <summary>How far from the right edge the sea begins; 0 for none.</summary>
    public float sea { get; init; }
    /// <summary>A river crosses the map now and then.</summary>
    public bool river { get; init; }
    public uint verge { get; init; } = 0xF4E3B0;

    public static readonly MapLandscape
        Valley = new(0x7FD45A, [0xB9E56B, 0xF7DE7A, 0x6CC653], ["fir", "roundTree", "bush", "fir", "bush"],
            ["house", "cow", "cow", "hay", "windmill", "fans", "blueHouse"]) { river = true },
        Autumn = new(0xCBD069, [0xE3A85A, 0xF1D87E, 0xB9B04C], ["redTree", "goldenTree", "bush", "roundTree", "redTree"],
            ["house", "hay", "hay", "sheep", "fans", "windmill"]) { river = true },
        Coast = new(0x9BDB6A, [0xF5E2A0, 0xCBE97F, 0x86CF5C], ["palm", "bush", "roundTree", "palm"],
            ["blueHouse", "lighthouse", "fans", "sheep", "house"]) { sea = 190, verge = 0xFFEFC4 },
        Mountain = new(0x8CCB8A, [0xE6F2F7, 0x77B978, 0xF4FAFF], ["snowyFir", "fir", "rock", "snowyFir", "rock"],
            ["cliff", "cliff", "sheep", "house", "fans"]) { river = true, verge = 0xE3EAF3 },
        City = new(0xA9CF8A, [0xC9D3E0, 0xDDE4EC, 0x8CC36E], ["roundTree", "poplar", "bush", "roundTree"],
            ["tower", "orangeTower", "tower", "house", "fans", "orangeTower"]) { verge = 0xDDE4EC },
        // The same lands in another light, for those who come back stronger.
        EveningCoast = Coast with { ground = 0xEBC775, fields = [0xF2A65A, 0xF7DDA0, 0xD9B25C],
            plants = ["palm", "redTree", "bush", "palm", "rock"], verge = 0xFFF3D6, sea = 70 },
        Woods = Autumn with
        {
            ground = 0x67B86D, fields = [0x8CC96E, 0x4F9E5B, 0xD9B25C], plants = ["fir", "redTree", "fir", "goldenTree", "poplar", "bush"]
        },
        Snow = Mountain with { ground = 0xE1ECF5, fields = [0xF8FCFF, 0xCDDFEE, 0xD5E6E0],
            plants = ["snowyFir", "rock", "snowyFir", "snowyFir"], verge = 0xC3D3E3 },
        NightCity = City with
        {
            ground = 0x5E7FBF, fields = [0x7C9AD6, 0xF2C76B, 0x4D6BA8], plants = ["poplar", "fir", "bush", "poplar"], verge = 0xB9C9EC
        },
        Blossom = Valley with
        {
            ground = 0x8EDB76, fields = [0xF9C3D9, 0xFFE07A, 0xC9A8F0], plants = ["goldenTree", "roundTree", "bush", "redTree", "bush"],
            sights = ["fans", "house", "windmill", "fans", "hay", "blueHouse", "fans"]
        };

    /// <summary>By the name of a road map's background; unknown ones lie in the valley.</summary>
    public static MapLandscape Of(string? name)
    {
        bool Has(string part) => name?.Contains(part, StringComparison.OrdinalIgnoreCase) ?? false;
        if (Has("evening")) return EveningCoast;
        if (Has("woods")) return Woods;
        if (Has("snow")) return Snow;
        if (Has("night")) return NightCity;
        if (Has("blossom")) return Blossom;
        return Has("autumn") ? Autumn : Has("coast") || Has("beach") ? Coast : Has("mountain") ? Mountain : Has("city") ? City : Valley;
    }
}

namespace Game;

// Values of the game's design that several screens share.

public sealed record IntConstant(int value)
{
    /// <summary>From this highest tier on, a rider's tier is a number instead of a row of stars.</summary>
    public static readonly IntConstant maxTierAsStringFromValue = new(8);
    /// <summary>From this tier on, the gym says that training has become dear.</summary>
    public static readonly IntConstant expensiveTrainingFromTier = new(RiderPrices.DearTrainingFromTier);

    public static implicit operator int(IntConstant constant) => constant.value;
}

public sealed record StringVariable(string value)
{
    public static readonly StringVariable
        supportEmail = new("support@tarnwheel.example"),
        updateURL = new("https://tarnwheel.example/update"),
        discordURL = new("https://tarnwheel.example/chat"),
        facebookURL = new("https://tarnwheel.example/friends"),
        termsOfSaleURL = new("https://tarnwheel.example/terms-of-sale"),
        termsOfSaleSlovakURL = new("https://tarnwheel.example/sk/terms-of-sale");

    public static implicit operator string(StringVariable variable) => variable.value;
}

public sealed class StringList(params List<string> values)
{
    public List<string> values { get; } = values;
    public int Count => values.Count;

    public string this[int index]
    {
        get => values[index];
        set => values[index] = value;
    }
}

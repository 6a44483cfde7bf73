using System.Globalization;
using System.Runtime.CompilerServices;

/// <summary>Tests compare texts with numbers and dates in them, on machines of every country.</summary>
static class OneCulture
{
    [ModuleInitializer]
    internal static void Use() => CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
}

using System.Security.Cryptography;
using System.Text;

namespace Modules;

/// <summary>What the services ask about the machine.</summary>
public static class RunningOn
{
    /// <summary>The services take made-up data then. A program for development sets it.</summary>
    public static bool isEditor { get; set; }
    public static bool isIOS => OperatingSystem.IsIOS();

    /// <summary>The same at every start, and nothing can be read out of it.</summary>
    public static string deviceUniqueId => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(
        $"Tarnwheel {Environment.MachineName} {Environment.UserName}")))[..32];
}

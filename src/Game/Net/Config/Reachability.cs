using System.Net.NetworkInformation;

namespace Quorvel.Game.Net;

/// <summary>Whether this machine has a way to its server. To the one that the game carries along it always has.</summary>
public static class Reachability
{
    /// <summary>How the machine is asked.</summary>
    public static Func<bool> Probe { get; set; } = () => !IsServerElsewhere || NetSettings.AddressOf(QVNetMain.uri) is { IsLoopback: true }
        || NetworkInterface.GetIsNetworkAvailable();

    public static bool IsReachable => Probe();

    public static bool IsServerElsewhere => QVNetMain.uri is not (NetSettings.BuiltIn or NetSettings.None);
}

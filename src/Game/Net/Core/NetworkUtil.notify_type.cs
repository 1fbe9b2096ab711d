namespace Quorvel.Game.Net;

/// <summary>Answers for requests that need the game server.</summary>
public static partial class NetworkUtil
{
    /// <summary>Which notice a failed request shows.</summary>
    public enum notify_type
    {
        network_error = 0,
        connect2_perform_action = 1,
    }
}

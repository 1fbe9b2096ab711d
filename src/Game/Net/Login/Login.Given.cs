namespace Quorvel.Game.Net;

// What these classes offer besides, and the game itself never calls.

public sealed partial class SCSessionInfo
{
    public const int LOGGED_IN = 0;
}

public sealed partial class CSSCInitManager
{
    public bool sentOnlineMode => _askedFor != null;
}

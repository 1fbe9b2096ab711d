namespace Quorvel.Game.Sdk;

// What these classes offer besides, and the game itself never calls.

public sealed partial class ClipPlayer
{
    public bool IsPlaying => _clip is { IsRunning: true };
}

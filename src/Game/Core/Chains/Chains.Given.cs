namespace Quorvel.Game.Core;

// What these classes offer besides, and the game itself never calls.

public static partial class CoroutineChain
{
    public static void Stop(Chain? chain) => chain?.Stop();
}

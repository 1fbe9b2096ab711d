namespace Quorvel.Game.Core;

// What these classes offer besides, and the game itself never calls.

public static partial class DebugConsoleExtensions
{
    public static void Cyan<T>(this T t) => Write(t, "cyan");

    public static void Magenta<T>(this T t) => Write(t, "magenta");
}

using Quorvel.Engine;

namespace Simple;

// What these classes offer besides, and the game itself never calls.

public static partial class Messenger
{
    public static void Setter<T>(T input, out T output) => output = input;
}

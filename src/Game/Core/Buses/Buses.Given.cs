namespace Simple;

// What these classes offer besides, and the game itself never calls.

public static partial class Messenger
{
    public static void Setter<T>(T input, out T output) => output = input;

    public static void Subscribe<T1, T2, T3>(Action<T1, T2, T3> handler) => Line<Action<T1, T2, T3>>.Add(handler);

    public static void UnSubscribe<T1, T2, T3>(Action<T1, T2, T3> handler) => Line<Action<T1, T2, T3>>.Remove(handler);

    public static void Send<T1, T2, T3>(T1 a, T2 b, T3 c) =>
        Line<Action<T1, T2, T3>>.Call((a, b, c), static (handler, all) => handler(all.a, all.b, all.c));
}

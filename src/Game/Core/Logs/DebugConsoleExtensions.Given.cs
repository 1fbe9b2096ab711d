/*
 * Each colour method hands its value to Write, which puts the value's text between colour tags and
 * logs it as information; null leaves the tags empty.
 */
namespace Quorvel.Game.Core;

/// <summary>Writes any value to the log as a coloured line.</summary>
public static partial class DebugConsoleExtensions
{
    public static void Red<T>(this T t) => Write(t, "red");

    public static void Green<T>(this T t) => Write(t, "green");

    public static void Yellow<T>(this T t) => Write(t, "yellow");

    public static void Orange<T>(this T t) => Write(t, "orange");

    public static void Blue<T>(this T t) => Write(t, "blue");

    private static void Write<T>(T value, string colour) => Log.Info($"<color={colour}>{value}</color>");
}

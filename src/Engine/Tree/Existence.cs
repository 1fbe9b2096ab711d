using System.Diagnostics.CodeAnalysis;

namespace Quorvel.Engine;

/// <summary>The one test for "is it there": false for null and for what was destroyed.</summary>
public static class Existence
{
    public static bool Alive([NotNullWhen(true)] this SceneObject? thing) => thing is { Destroyed: false };

    public static bool Alive([NotNullWhen(true)] this Behaviour? thing) => thing is { Destroyed: false };

    /// <summary>The thing, or null once it was destroyed; for use with ?. and ??.</summary>
    public static T? OrNull<T>(this T? thing) where T : Behaviour => thing.Alive() ? thing : null;

    public static SceneObject? OrNull(this SceneObject? thing) => thing.Alive() ? thing : null;
}

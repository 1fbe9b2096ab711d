using System.Diagnostics.CodeAnalysis;

namespace Quorvel.Game.Core;

/// <summary>A plain object that exists once, from its first use to the end of the game.</summary>
public abstract class SingletonClass<T> where T : SingletonClass<T>, new()
{
    private static T? _instance;

    /// <summary>Setting it changes nothing: what it knows stays known in the next scene.</summary>
    [AllowNull]
    public static T Instance
    {
        get => _instance ??= new T();
        set { }
    }

    public abstract void Init();
}

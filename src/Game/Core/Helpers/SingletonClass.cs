using System.Diagnostics.CodeAnalysis;

namespace Quorvel.Game.Core;

/// <summary>A plain object that exists once, from its first use until it is dropped.</summary>
public abstract class SingletonClass<T> where T : SingletonClass<T>, new()
{
    private static T? _instance;

    /// <summary>Setting none drops it: what belongs to one play must not reach into the next.</summary>
    [AllowNull]
    public static T Instance
    {
        get => _instance ??= new T();
        set
        {
            if (value == null) _instance = null;
        }
    }

    public abstract void Init();
}

namespace Quorvel.Game.Core;

/// <summary>Holds one list, so that it can be stored as an object.</summary>
public sealed partial class Wrapper<T>
{
    public List<T> devices = [];
}

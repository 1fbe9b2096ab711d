namespace Quorvel.Game.Core;

/// <summary>Holds one list, so that it can be stored as an object.</summary>
public sealed class Wrapper<T>
{
    public List<T> devices = [];

    public string[] ListLabel() => devices.Select(device => device?.ToString() ?? "").ToArray();
}

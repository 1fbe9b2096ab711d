namespace Quorvel.Game.Sdk;

/// <summary>A static value that lasts for one run of the game: a new world, as every test has one, begins with a new value. Any thread may ask.</summary>
public sealed class PerRun<T>(Func<T> first)
{
    private readonly Lock _lock = new();
    private Scene? _world;
    private T _value = default!;

    public T Value
    {
        get
        {
            lock (_lock)
            {
                if (_world != Scenes.Kept) (_value, _world) = (first(), Scenes.Kept);
                return _value;
            }
        }

        set
        {
            lock (_lock) (_value, _world) = (value, Scenes.Kept);
        }
    }
}

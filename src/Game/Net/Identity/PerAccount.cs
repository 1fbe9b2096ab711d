namespace Quorvel.Game.Net;

/// <summary>A static value that lasts as long as its account plays: whoever comes next begins with a new one, and so does another run of the game.</summary>
public sealed class PerAccount<T>(Func<T> first)
{
    public T Value
    {
        get
        {
            if (!Values.TryGetValue(this, out var value)) Values[this] = value = first();
            return (T)value!;
        }
        set => Values[this] = value;
    }

    private static Dictionary<object, object?> Values => CachePvp.Heard.Part<Dictionary<object, object?>>();
}

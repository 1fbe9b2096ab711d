namespace Quorvel.Engine;

/// <summary>An action together with the value that it is going to be given.</summary>
internal abstract class HandedCall
{
    public abstract void Call();

    public abstract void PutAway();
}

internal sealed class HandedCall<T> : HandedCall
{
    private static readonly Spares<HandedCall<T>> Resting = new(64);

    private (T Value, Action<T> Action) _due;

    public static HandedCall Of(T value, Action<T> action)
    {
        var call = Resting.Take();
        call._due = (value, action);
        return call;
    }

    public override void Call() => _due.Action(_due.Value);

    public override void PutAway()
    {
        _due = default;
        Resting.Put(this);
    }
}

namespace Quorvel.Server;

/// <summary>What is dear to find out and the same for many: kept until something changes, or a minute has passed.</summary>
internal sealed class Kept<T>(Feature owner, Func<T> find) where T : class
{
    private static readonly TimeSpan Longest = TimeSpan.FromMinutes(1);

    private T? _value;
    private DateTime _foundAt;

    public T Value
    {
        get
        {
            var now = owner.Server.Now;
            // The date may also go back.
            if (_value == null || (now - _foundAt).Duration() >= Longest) (_value, _foundAt) = (find(), now);
            return _value;
        }
    }

    public void Forget() => _value = null;
}

namespace Quorvel.Server;

/// <summary>
/// A message as it goes over the line: what only this one says, and after it what it shares with others or with the store, which is never copied. One that
/// ends with a member that is shared still lacks its last bracket.
/// </summary>
public readonly record struct Written(byte[] Own, ReadOnlyMemory<byte> Shared, bool IsOpen = false)
{
    public Written(byte[] whole) : this(whole, default) { }

    public int Length => Own.Length + Shared.Length + (IsOpen ? 1 : 0);

    public void CopyTo(Span<byte> to)
    {
        Own.CopyTo(to);
        Shared.Span.CopyTo(to[Own.Length..]);
        if (IsOpen) to[Length - 1] = (byte)'}';
    }

    public byte[] Whole()
    {
        if (Length == Own.Length) return Own;
        var whole = GC.AllocateUninitializedArray<byte>(Length);
        CopyTo(whole);
        return whole;
    }
}

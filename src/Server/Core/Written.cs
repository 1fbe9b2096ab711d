namespace Quorvel.Server;

/// <summary>A message as it goes over the line: what only this one says, and after it what it shares with others.</summary>
public readonly record struct Written(byte[] Own, byte[] Shared)
{
    public Written(byte[] whole) : this(whole, []) { }

    public int Length => Own.Length + Shared.Length;

    public void CopyTo(Span<byte> to)
    {
        Own.CopyTo(to);
        Shared.CopyTo(to[Own.Length..]);
    }

    public byte[] Whole() => Shared.Length == 0 ? Own : [.. Own, .. Shared];
}

namespace Quorvel.Server;

/// <summary>What the host spends on all callers together, and on those of one address.</summary>
public sealed record HostLimits
{
    public int Lines { get; init; } = 16_000;

    /// <summary>Connections on which nobody has logged in, downloads included.</summary>
    public int Strangers { get; init; } = 2000;

    public int StrangersPerAddress { get; init; } = 32;

    /// <summary>One that has said nothing for so long is closed when its address wants another.</summary>
    public TimeSpan SilenceThatMakesWay { get; init; } = TimeSpan.FromSeconds(2);

    public TimeSpan TimeToLogIn { get; init; } = TimeSpan.FromSeconds(15);

    /// <summary>Whoever leaves two pings unanswered is gone.</summary>
    public TimeSpan PingEvery { get; init; } = TimeSpan.FromSeconds(25);

    public int LongestMessageOfStranger { get; init; } = GameServer.LongestOfStranger;

    /// <summary>So many at once, and one more a minute.</summary>
    public int NewAccountsPerAddress { get; init; } = 30;

    /// <summary>How many questions of one address are dealt with or wait for their turn; the others wait until these are answered.</summary>
    public int QuestionsAtOnce { get; init; } = 8;

    /// <summary>Of the host's time: so much at once, and this share of it for good.</summary>
    public double SecondsOfWork { get; init; } = 1;

    public double ShareOfWork { get; init; } = 0.2;

    /// <summary>Of messages that are half read or not yet sent.</summary>
    public int HeldBytes { get; init; } = 256 << 20;

    public int HeldBytesPerAddress { get; init; } = 16 << 20;
}

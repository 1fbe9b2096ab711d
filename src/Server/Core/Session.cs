using System.Security.Cryptography;

namespace Quorvel.Server;

/// <summary>One line to one game, and who is at its other end.</summary>
public sealed class Session(Action<string, byte[]> send, Action<string> close, bool isOwnGame = false)
{
    private const double CreditPerSecond = 100;
    private const double MostCredit = 400;
    private const int BytesPerCredit = 65536;

    private double _credit = MostCredit;
    private long _creditAt = Environment.TickCount64;

    /// <summary>Nobody can guess it.</summary>
    public string Id { get; } = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(12));

    /// <summary>0 until a token was accepted. Handlers change the state of this player and of nobody else.</summary>
    public long PlayerId { get; internal set; }

    /// <summary>How often this line has tried to be let in without success.</summary>
    internal int FailedLogins { get; set; }

    public bool IsClosed { get; private set; }

    /// <summary>Others may send a little faster than a game does, not much faster.</summary>
    public bool MaySend(int bytes)
    {
        if (isOwnGame) return true;
        var now = Environment.TickCount64;
        _credit = Math.Min(MostCredit, _credit + (now - _creditAt) * CreditPerSecond / 1000);
        _creditAt = now;
        _credit -= 1 + bytes / (double)BytesPerCredit;
        return _credit >= 0;
    }

    public void Close(string why)
    {
        if (IsClosed) return;
        IsClosed = true;
        close(why);
    }

    internal void Send(string eventName, byte[] body)
    {
        if (!IsClosed) send(eventName, body);
    }
}

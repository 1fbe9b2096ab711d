using System.Security.Cryptography;

namespace Quorvel.Server;

/// <summary>One line to one game, and who is at its other end.</summary>
public sealed class Session(Action<string, byte[]> send, Action<string> close, bool isOwnGame = false)
{
    private const double CreditPerSecond = 100;
    private const double MostCredit = 400;
    private const int BytesPerCredit = 65536;
    private const int MostWarnings = 16;

    // A login with a large save is told this much at once.
    private const int MostTold = 1 << 20;
    private const int ToldPerSecond = 200_000;

    private readonly Lock _lock = new();
    private Allowance _credit = new(MostCredit, CreditPerSecond);
    private Allowance _told = new(MostTold, ToldPerSecond);
    private HashSet<string>? _warnings;
    private Action? _closed;

    /// <summary>Nobody can guess it.</summary>
    public string Id { get; } = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(12));

    /// <summary>That of the built-in server.</summary>
    internal bool IsOwnGame => isOwnGame;

    /// <summary>0 until a token was accepted. Who asks is told by this alone, never by what a message says.</summary>
    public long PlayerId { get; internal set; }

    /// <summary>What its game said of itself at its login.</summary>
    internal LoginAsked? Game { get; set; }

    /// <summary>It was told to become a player of its own, and wants to know why.</summary>
    internal bool IsCopy { get; set; }

    /// <summary>The server's copy is on its way to it, and replaces its save: what it says of that until it has heard so is old.</summary>
    internal bool GivesWay { get; set; }

    /// <summary>What the player reads; texts for this line are written in it.</summary>
    public Language Language { get; internal set; } = Language.English;

    /// <summary>Of its game.</summary>
    public string Version { get; init; } = Quorvel.Game.Sdk.AppConfig.Version;

    /// <summary>Where its messages come from.</summary>
    public System.Net.IPAddress Address { get; init; } = System.Net.IPAddress.Loopback;

    /// <summary>Its player's days pass within seconds, and he says as much as others do in days.</summary>
    public bool HasTime { get; init; }

    public bool IsClosed { get; private set; }

    /// <summary>The line that the same game had before this one; none for a game that has just been started.</summary>
    public string? Previous { get; init; }

    /// <summary>For a line that need not have a message in one piece.</summary>
    internal Action<string, Written>? SendParts { get; init; }

    /// <summary>Asked before an account is made for this line.</summary>
    internal Func<bool> MayRegister { get; init; } = () => true;

    /// <summary>Told the seconds that each of its messages has cost.</summary>
    internal Action<double>? Worked { get; init; }

    /// <summary>For a line whose warnings name where it comes from.</summary>
    internal Action<string>? Warn { get; init; }

    /// <summary>How often this line has tried to be let in without success.</summary>
    internal int FailedLogins { get; set; }

    /// <summary>Closed by the server: what it has still said counts no more. The last words of a game that leaves do.</summary>
    internal bool IsRefused { get; private set; }

    /// <summary>Closed because the host stops.</summary>
    internal bool IsEndedByHost { get; private set; }

    /// <summary>Others may send a little faster than a game does, not much faster.</summary>
    public bool MaySend(int bytes) => isOwnGame || HasTime || _credit.Take(1 + bytes / (double)BytesPerCredit);

    /// <summary>How long it has to wait before it is heard again: small questions can draw large answers.</summary>
    internal TimeSpan Pause
    {
        get
        {
            lock (_lock) return TimeSpan.FromSeconds(_told.SecondsInDebt);
        }
    }

    /// <summary>Counts what it was answered. What others cause is not its doing.</summary>
    internal void CountTold(int bytes)
    {
        lock (_lock) _told.Spend(bytes);
    }

    public void Close(string why)
    {
        lock (_lock)
        {
            if (IsClosed) return;
            IsClosed = true;
        }
        close(why);
        _closed?.Invoke();
    }

    public void EndWithHost()
    {
        IsEndedByHost = !IsClosed;
        Close("the host stops");
    }

    /// <summary>The game's own line stays open, since nothing would open it again.</summary>
    /// <param name="isToBlame">Else the log says by itself what is wrong.</param>
    internal void Refuse(string why, bool isToBlame = true)
    {
        if (IsRefused) return;
        if (isToBlame) WarnOnce(why);
        if (isOwnGame) return;
        IsRefused = true;
        Close(why);
    }

    internal void WarnOnce(string why)
    {
        lock (_lock)
            if ((_warnings ??= []).Count >= MostWarnings || !_warnings.Add(why)) return;
        if (Warn != null) Warn($"is refused{(PlayerId == 0 ? "" : $" as player {PlayerId}")}: {why}");
        else Log.Warn($"Line {Id[..6]} is refused: {why}");
    }

    /// <summary>At once if it is closed already.</summary>
    internal void WhenClosed(Action closed)
    {
        lock (_lock)
        {
            if (!IsClosed)
            {
                _closed = closed;
                return;
            }
        }
        closed();
    }

    internal void Send(string eventName, Written message)
    {
        if (IsClosed) return;
        if (SendParts != null) SendParts(eventName, message);
        else send(eventName, message.Whole());
    }
}

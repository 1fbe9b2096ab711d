using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Quorvel.Game.Flow;

/// <summary>
/// Writes down every change of the save as it is made, in a file that no kill cuts short, and each moment at which a copy of the save leaves for the disk or
/// the server.
/// The save itself carries the number of its last change, so every copy tells how far it goes. <see cref="DealBook"/> reads it.
/// </summary>
public sealed partial class SaveJournal : IDisposable
{
    /// <summary>Follows the key of a change that asks the server something more.</summary>
    public const char Asks = '+';

    private const string Marker = "save_journal";

    private readonly FileStream _file;
    private readonly Func<string?> _lastMove;
    private string? _move;
    private int _number;
    private bool _isNoting;
    private int _asked = OpenRequests.Count;
    private Purse _purse = Purse.Now;
    private Purse _purseOfCopy = Purse.Now;

    public SaveJournal(string file, Func<string?> lastMove)
    {
        _lastMove = lastMove;
        _file = new FileStream(file, FileMode.Create, FileAccess.Write, FileShare.ReadWrite, bufferSize: 0);
        _number = Reached;
        Prefs.Watched += OnChange;
    }

    /// <summary>The number of the last change that the open save has.</summary>
    public static int Reached => Prefs.GetInt(Marker);

    /// <summary>Told when a copy of the save leaves, and whether the purse has changed since the one before.</summary>
    public Action<bool>? CopyLeaves { get; set; }

    public void Dispose()
    {
        Prefs.Watched -= OnChange;
        _file.Dispose();
    }

    /// <summary>A message leaves for the server. It may carry the save.</summary>
    public void OnSent(string eventName, byte[] body)
    {
        if (eventName == Net.Events.RESOURCE_LOG)
        {
            var log = JsonDocument.Parse(body).RootElement;
            Write($"place {log.GetProperty(nameof(CSResourceLog.itemId))} {log.GetProperty(nameof(CSResourceLog.itemType))}");
        }
        if (NumberInState().Match(Encoding.UTF8.GetString(body)) is { Success: true } found) NoteCopy($"sent {found.Groups[1].Value} {eventName}");
    }

    private void OnChange(string key)
    {
        if (_isNoting) return;
        if (key.Length == 0)
        {
            NoteCopy($"kept {Reached}");
            return;
        }
        _isNoting = true;
        if (_lastMove() is { } move && move != _move) Write($"move {WallClock.UtcNow.Ticks} {_move = move}");
        // The server's copy has replaced this machine's.
        if (Reached != _number) Write($"adopted {Reached}");
        Prefs.SetInt(Marker, _number = Reached + 1);
        var (before, now) = (_purse, _purse = Purse.Now);
        var (askedBefore, asked) = (_asked, _asked = OpenRequests.Count);
        var change = $"{now.Gold - before.Gold} {now.Gems - before.Gems} {now.Energy - before.Energy}";
        Write($"{Reached} {Time.Frame} {change} {key}{(asked > askedBefore ? Asks : "")}");
        _isNoting = false;
    }

    private void NoteCopy(string line)
    {
        Write(line);
        var hasPaid = _purse != _purseOfCopy;
        _purseOfCopy = _purse;
        CopyLeaves?.Invoke(hasPaid);
    }

    private void Write(string line) => _file.Write(Encoding.UTF8.GetBytes(line.ReplaceLineEndings(" ") + "\n"));

    [GeneratedRegex(Marker + "\":\"(\\d+)\"")]
    private static partial Regex NumberInState();

    private readonly record struct Purse(int Gold, int Gems, int Energy, int Credit)
    {
        public static Purse Now => new(CacheGame.GetTotalCoin(), CacheGame.GetTotalGem(), CacheGame.GetTotalEnergy(), Sdk.HouseCredit.Balance);
    }
}

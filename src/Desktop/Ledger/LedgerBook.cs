using System.Globalization;
using System.Text.Json;

namespace Quorvel.Desktop;

/// <summary>
/// What has been paid to the player, written into his save in the same write as the payment: the book goes wherever the save goes, and is replaced with it.
/// </summary>
internal sealed class LedgerBook : IDisposable
{
    private const string Key = "ledger_book", Requests = "open_requests", Letter = "mail ";

    private readonly HashSet<string> _closed = [];
    private Dictionary<string, string> _open = [];
    private Dictionary<string, long> _before = [];
    private int _edition;
    private bool _isNoting;

    public LedgerBook() => Prefs.Watched += OnChange;

    /// <summary>By what each is asked for.</summary>
    public static SortedDictionary<string, LedgerEntry> Paid =>
        AntiCheat.GetString(Key) is { Length: > 0 } text ? JsonSerializer.Deserialize<SortedDictionary<string, LedgerEntry>>(text)! : [];

    public static long Worth => Paid.Values.Sum(entry => entry.Worth);

    /// <summary>All words that are the player's own: whatever says that he has had something is among them.</summary>
    public static string Marks => string.Join('\n', Prefs.Export(key => key != Key && SaveKeys.IsOwn(key)).Where(entry => entry.Key[1] == 't'));

    /// <summary>All numbers that are the player's own. Whatever he is paid is among them.</summary>
    private static Dictionary<string, long> Holdings => Prefs.Export(SaveKeys.IsOwn).Where(entry => entry.Key[1] == 'i')
        .ToDictionary(entry => entry.Key, entry => long.Parse(entry.Value, CultureInfo.InvariantCulture));

    /// <summary>What is still open: its topic, and what it is called here.</summary>
    private static Dictionary<string, string> Open
    {
        get
        {
            if (AntiCheat.GetString(Requests) is not { Length: > 0 } text) return [];
            using var requests = JsonDocument.Parse(text);
            return requests.RootElement.EnumerateArray().Select(one => one.GetProperty("Topic").GetString()!).ToDictionary(topic => topic, NameOf);
        }
    }

    /// <summary>Within the write that pays it.</summary>
    public static void Note(string thing, long worth)
    {
        var paid = Paid;
        var before = paid.GetValueOrDefault(thing) ?? LedgerEntry.None;
        paid[thing] = new(before.Times + 1, before.Worth + worth);
        AntiCheat.SetString(Key, JsonSerializer.Serialize(paid));
    }

    public void Dispose() => Prefs.Watched -= OnChange;

    /// <summary>Two hosts, or one that was restored, number their letters alike.</summary>
    private static string NameOf(string topic) => topic.StartsWith(Letter, StringComparison.Ordinal)
        && DataJsonMail.Stored.listQuorvelMail.Find(mail => mail.id == topic[Letter.Length..]) is { } mail ? $"letter \"{mail.prize ?? mail.message}\"" : topic;

    private void OnChange(string key)
    {
        if (_isNoting) return;
        _isNoting = true;
        // Another save has taken this one's place, with requests of its own.
        if (_edition != Prefs.Edition) (_edition, _open) = (Prefs.Edition, Open);
        if (key == Requests)
        {
            var open = Open;
            if (_closed.Count == 0) _before = Holdings;
            _closed.UnionWith(_open.Keys.Except(open.Keys).Select(topic => _open[topic]));
            _open = open;
        }
        else if (key.Length == 0 && _closed.Count > 0)
        {
            var worth = Holdings.Sum(now => now.Value - _before.GetValueOrDefault(now.Key));
            if (worth != 0)
                foreach (var thing in _closed) Note(thing, worth);
            _closed.Clear();
        }
        _isNoting = false;
    }
}

using System.Text.Json;

namespace Quorvel.Desktop;

/// <summary>
/// What has been paid to the player, written into his save in the same write as the payment: the book goes wherever the save goes, and is replaced with it.
/// </summary>
internal sealed class LedgerBook : IDisposable
{
    /// <summary>Before the name of what came by mail.</summary>
    public const string Letter = "letter";

    /// <summary>With the week behind it.</summary>
    public const string ChestLetter = $"{Letter} \"glory";

    private const string Key = "ledger_book", Requests = "open_requests", Letters = "quorvel_mail_ruvoqb", OwnClaim = "open_claim";

    /// <summary>The keys of claims that wait in the save by themselves.</summary>
    private readonly HashSet<string> _claims = [];

    private readonly HashSet<string> _closed = [];
    private Dictionary<string, string> _open = [];
    private HashSet<string> _letters = [];
    private Dictionary<(bool IsSecure, string Key), long> _before = [];
    private int _edition;
    private bool _isNoting;

    /// <summary>In this write another save takes the place of this one: letters that it was paid for are not paid now.</summary>
    private bool _isOther;

    public LedgerBook() => Prefs.Watched += OnChange;

    /// <summary>By what each is asked for.</summary>
    public static SortedDictionary<string, LedgerEntry> Paid => new(
        AntiCheat.GetString(Key) is { Length: > 0 } text ? JsonSerializer.Deserialize<Dictionary<string, LedgerEntry>>(text)! : [], StringComparer.Ordinal);

    public static long Worth => Paid.Values.Sum(entry => entry.Worth);

    /// <summary>All numbers that are the player's own. Whatever he is paid is among them.</summary>
    private static Dictionary<(bool IsSecure, string Key), long> Holdings =>
        Prefs.Numbers(SaveKeys.IsOwn).ToDictionary(entry => (entry.IsSecure, entry.Key), entry => entry.Number);

    /// <summary>What is still open: its topic, and what it is called here.</summary>
    private Dictionary<string, string> Open
    {
        get
        {
            var open = _claims.Where(key => AntiCheat.GetString(key).Length > 0).ToDictionary(key => key);
            if (AntiCheat.GetString(Requests) is not { Length: > 0 } text) return open;
            using var requests = JsonDocument.Parse(text);
            foreach (var one in requests.RootElement.EnumerateArray())
                if (one.GetProperty("Topic").GetString() is { } topic) open[topic] = NameOf(topic);
            return open;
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

    /// <summary>What has been paid, or taken back, since the book was as it was then.</summary>
    public static IEnumerable<string> Since(SortedDictionary<string, LedgerEntry> then)
    {
        var now = Paid;
        return now.Keys.Union(then.Keys).Where(thing => now.GetValueOrDefault(thing) != then.GetValueOrDefault(thing));
    }

    public void Dispose() => Prefs.Watched -= OnChange;

    /// <summary>Two hosts, or one that was restored, number their letters alike.</summary>
    private static string NameOf(string topic) => topic.StartsWith(DataJsonMail.Claims, StringComparison.Ordinal)
        && DataJsonMail.Stored.listQuorvelMail.Find(mail => mail.id == topic[DataJsonMail.Claims.Length..]) is { } mail ? NameOf(mail) : topic;

    private static HashSet<string> NamesOf(Predicate<QuorvelMail> meant) => [.. DataJsonMail.Stored.listQuorvelMail.FindAll(meant).Select(NameOf)];

    private static string NameOf(QuorvelMail mail) => $"{Letter} \"{mail.prize ?? mail.message}\"";

    private void Close(IEnumerable<string> things)
    {
        if (_closed.Count == 0) _before = Holdings;
        _closed.UnionWith(things);
    }

    private void OnChange(string key)
    {
        if (_isNoting) return;
        _isNoting = true;
        // Another save has taken this one's place, with requests of its own, or letters have come that some of them are about.
        _isOther |= _edition != Prefs.Edition;
        if (_edition != Prefs.Edition || key == Letters) _open = Open;
        if (key == Letters)
        {
            // The prize of one that another save was paid for needs no request.
            if (!_isOther) Close(_letters.Intersect(NamesOf(mail => mail.hasClaimed != 0)));
            _letters = NamesOf(mail => mail.HasGift());
        }
        else if (_edition != Prefs.Edition) _letters = NamesOf(mail => mail.HasGift());
        _edition = Prefs.Edition;
        if (key.Contains(OwnClaim, StringComparison.Ordinal)) _ = _claims.Add(key);
        if (key == Requests || _claims.Contains(key))
        {
            var open = Open;
            Close(_open.Keys.Except(open.Keys).Select(topic => _open[topic]));
            _open = open;
        }
        else if (key.Length == 0 && _closed.Count > 0)
        {
            var worth = Holdings.Sum(now => now.Value - _before.GetValueOrDefault(now.Key));
            // Letters are paid together, and one host may put into two what another puts into one.
            var letters = DataJsonMail.Stored.listQuorvelMail.FindAll(mail => _closed.Contains(NameOf(mail)))
                .GroupBy(NameOf, mail => mail.items.Sum(item => (long)item.v)).ToDictionary(named => named.Key, named => named.Max());
            var isWhole = letters.Count == _closed.Count && worth >= letters.Values.Sum();
            if (worth != 0)
                foreach (var thing in _closed) Note(thing, isWhole ? letters[thing] : worth);
            _closed.Clear();
        }
        _isOther &= key.Length > 0;
        _isNoting = false;
    }
}

using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Quorvel.Desktop;

/// <summary>
/// What one press leaves, in a few lines: where it leads, what is paid and earned, what the server hears and what changes in the save. What every payment or
/// purchase leaves besides is left out, and so is whatever the clock changes.
/// </summary>
internal sealed partial class PressNotes : IDisposable
{
    private const string Indent = "  ";
    private const int MostOfText = 60, KeyFrom = 3, MostSaved = 6;

    /// <summary>Members that each message has, or each purchase.</summary>
    private static readonly string[] Usual =
    [
        "clientTime", "messageId", "isImportant", "accountInfo", "clientData", "version", "newVersion", "deviceId", "uniqueId", "sessionId",
        "transactionID", "currencyCode", "vipPoint",
    ];

    // Records of events are saved too. The others copy the save or report what was paid.
    private static readonly HashSet<string> Unheard =
    [
        .. Classes.That<CSMessage>().Where(type => type.IsAssignableTo(typeof(IEventUpdate)) && !type.ContainsGenericParameters)
            .Select(type => ((CSMessage)RuntimeHelpers.GetUninitializedObject(type)).GetEvent()),
        Events.RESOURCE_LOG, "update_player", "update_resources", "inapp_log", "ad_log", "update_ad_log", "scene_loaded", "load_game_log", "loading_time",
    ];

    private static readonly (string Name, Func<int> Held)[] Purse =
    [
        ("gold", CacheGame.GetTotalCoin), ("gem", CacheGame.GetTotalGem), ("energy", CacheGame.GetTotalEnergy), ("credit", () => HouseCredit.Balance),
    ];

    private readonly SortedDictionary<string, string> _save = Prefs.Export(_ => true);
    private readonly int[] _purse = [.. Purse.Select(one => one.Held())];
    private readonly TourWatch _watch;
    private readonly long _changes = Prefs.Changes, _outside;
    private readonly List<string> _places = [], _said = [];
    private readonly List<(string Currency, int Amount, string Why)> _paid = [];
    private IPopup? _top = Glance.Top;
    private readonly Scene? _scene = Scenes.Current;
    private Scene? _place;
    private bool _leads;

    public PressNotes(TourWatch watch)
    {
        (_watch, _outside) = (watch, watch.UnseenChanges - Prefs.Changes);
        Log.Written += Note;
    }

    /// <summary>Something was saved, or another scene has come.</summary>
    public bool HasLeftTraces { get; private set; }

    /// <summary>Something was logged as an error.</summary>
    public bool HasFailed { get; private set; }

    /// <summary>It has only opened something.</summary>
    public bool OnlyLeads => _said.Count + _paid.Count == 0 && !HasLeftTraces && _leads;

    /// <summary>What was paid of each currency.</summary>
    public IEnumerable<(string Currency, int Amount)> Price =>
        _paid.Where(paid => paid.Amount < 0).GroupBy(paid => paid.Currency).Select(same => (same.Key, -same.Sum(paid => paid.Amount)));

    public void Dispose() => Log.Written -= Note;

    public void Hear(string name, byte[] body)
    {
        // What a new scene asks is its own.
        if (Scenes.Current != _scene) return;
        var said = JsonNode.Parse(body) as JsonObject ?? [];
        if (name == Events.RESOURCE_LOG)
            _paid.Add(($"{said["currency"]}", (int)said["amount"]! * ($"{said["flowType"]}" == "sink" ? -1 : 1), $"{said["itemType"]}, {said["itemId"]}"));
        if (Unheard.Contains(name)) return;
        foreach (var usual in Usual) said.Remove(usual);
        // A text is a log for the record beside it; a number says what is to be done.
        if (said["action"]?.GetValueKind() == JsonValueKind.String) said.Remove("action");
        if (said.Remove("client") && said.Count == 0) return;
        _said.Add($"{name} {ShortJson.Change(new JsonObject(), Lasting(said), tellsBefore: false)}".TrimEnd());
    }

    /// <summary>Now and then: some places are left again by themselves.</summary>
    public void Look()
    {
        if (Glance.Top is { } top && top != _top)
        {
            (_top, _leads) = (top, true);
            _places.Add(top is PopupNotice notice ? Quoted(notice.oldContent) : top.GetType().Name);
        }
        if (Scenes.Current == _scene) return;
        HasLeftTraces = true;
        if (_place == Scenes.Current) return;
        _place = Scenes.Current;
        _places.Add($"scene {_place?.Name}");
    }

    public void Add(string place) => _places.Add(place);

    /// <summary>Nothing for a press that leaves nothing; else first where it leads, if anywhere.</summary>
    public string[] Told()
    {
        if (Notifier.Instance is { Showing: true } toast) _places.Add(Quoted(toast.lNotification.Text));
        if (_watch.UnseenChanges - Prefs.Changes != _outside) _places.Add("outside");
        HasLeftTraces |= Prefs.Changes != _changes;
        string[] left = [.. Paid(), .. Said(), .. HasLeftTraces ? Saved() : []];
        return _places.Count + left.Length == 0 ? [] : [string.Concat(_places.Select(place => $" > {place}")), .. left.Select(line => Indent + line)];
    }

    public static string Quoted(string text, int most = MostOfText) =>
        $"\"{(text.Length <= most ? text : text[..most] + "..").ReplaceLineEndings(" ")}\"";

    /// <summary>Names alone share a line.</summary>
    private IEnumerable<string> Said()
    {
        var names = _said.Distinct().Where(said => !said.Contains(' ')).ToArray();
        if (names.Length > 0) yield return $"says {string.Join(", ", names)}";
        foreach (var said in _said.Distinct().Except(names)) yield return $"says {said}";
    }

    private IEnumerable<string> Paid()
    {
        foreach (var way in _paid.GroupBy(paid => (IsPaid: paid.Amount < 0, paid.Why)))
            yield return $"{(way.Key.IsPaid ? "pays" : "earns")} "
                + string.Join(", ", way.GroupBy(paid => paid.Currency).Select(same => $"{Math.Abs(same.Sum(paid => paid.Amount))} {same.Key}"))
                + $" ({way.Key.Why})";
        // Usually it says the same.
        for (var i = 0; i < Purse.Length; i++)
            if (Purse[i].Held() - _purse[i] is var change && change != _paid.Where(paid => paid.Currency == Purse[i].Name).Sum(paid => paid.Amount))
                yield return $"{Purse[i].Name} {change:+0;-0;0}";
    }

    private IEnumerable<string> Saved()
    {
        var (now, plain) = (Prefs.Export(_ => true), new List<string>());
        foreach (var key in now.Keys.Union(_save.Keys))
        {
            if (now.GetValueOrDefault(key) == _save.GetValueOrDefault(key) || Unread().IsMatch(key[KeyFrom..])) continue;
            var (name, old, value) = (key[KeyFrom..].Replace("not_fake", "", StringComparison.Ordinal), Read(_save, key), Read(now, key));
            if (ShortJson.Change(old, value, tellsBefore: true) is not { Length: > 0 } change) continue;
            if (value is JsonObject or JsonArray) yield return $"saves {name} {change}";
            else plain.Add(name + Clock().Replace(change, ""));
        }
        if (plain.Count > 0)
            yield return $"saves {string.Join(", ", plain.Take(MostSaved))}"
                + (plain.Count > MostSaved ? $" and {plain.Count - MostSaved} more {ShortJson.Digest(string.Concat(plain[MostSaved..]))}" : "");
    }

    private static JsonNode? Read(SortedDictionary<string, string> save, string key) =>
        save.TryGetValue(key, out var text) ? Lasting(ShortJson.Read(text)) : null;

    /// <summary>Without what the clock changes, and missions that count every payment.</summary>
    private static JsonNode? Lasting(JsonNode? node)
    {
        foreach (var item in node as JsonArray ?? []) Lasting(item);
        if (node is not JsonObject members) return node;
        foreach (var name in members.Select(member => member.Key).Where(name => Passing().IsMatch(name)).ToArray()) members.Remove(name);
        foreach (var (_, value) in members) Lasting(value);
        return node;
    }

    private void Note(LogKind kind, string line)
    {
        if (kind != LogKind.Error) return;
        HasFailed = true;
        _places.Add($"! {line.Split('\n')[0]}");
    }

    /// <summary>The purse, which is told already; what counts payments, remembers times and prices, or holds what the server still has to hear.</summary>
    [GeneratedRegex("^(TongSoVangDangCo|TongSoGemmDangCo|TotalEnergyInGame|HouseCredit|n_sequence|date_time|settled_requests|last_|paid_letters"
        + "|popups_opened|cache_|iap_last|IN_APP_CACHE|DaNapTien|pvp_po_new|FirstPurchase|FirebaseCache|CoinLimit"
        + "|DaHoanThanh|SoLuongAchi|HouseClips|WeeklyEvent|my_list_avatar|CapDo_Lon_Nhat_3|NhiemVu|DateTimeUTC)")]
    private static partial Regex Unread();

    [GeneratedRegex("^(sequence|remain.*|SecondsLeft|day|progress|progressMission|missionProgress"
        + "|scoreLevelAircraft.*|purchase|checkpointGem|.*[tT]ime[A-Z]?.*)$")]
    private static partial Regex Passing();

    [GeneratedRegex(@"[ T]\d\d:\d\d:\d\d[.\d]*")]
    private static partial Regex Clock();
}

using System.Reflection;
using System.Text.Json.Nodes;

namespace Quorvel.Desktop;

/// <summary>
/// What a page shows that stays open while something happens. It hears whatever it listens to: all that players are told in the talks, in the order in which it
/// came there, then a purse that empties and fills, purchases, and a new day.
/// </summary>
internal sealed class PageNews
{
    private const double SecondsToBegin = 0.1, SecondsToAct = 1.1, SecondsToLeave = 1, SecondsToOpen = 3, SecondsOfPlay = 2.9;
    private const float SecondsToLearn = 0.4f;
    private const int Level = 60, Plenty = 1_000_000, MostLines = 20, MostAbove = 3, LooksAtRest = 3;

    private static readonly FieldInfo Purchases =
        typeof(IAPCallbackManager).GetField(nameof(IAPCallbackManager.OnPurchaseSuccessed), BindingFlags.Instance | BindingFlags.NonPublic)!;

    private readonly PlayerHand _hand = new();
    private readonly List<(string Name, HashSet<object> Tells, Action Bring)> _news = [];
    private readonly HashSet<object> _heard = [];
    private readonly HashSet<string> _unasked = [];
    private readonly HashSet<string> _written = [];

    /// <summary>A bare game hears them all first, which shows what it then tells its pages.</summary>
    public PageNews(IEnumerable<(string Event, string Status, byte[] Body)> told)
    {
        Messages.Sent += Hear;
        Simple.Messenger.Sent += Hear;
        OpenRequests.Unasked += Note;
        _ = SameNoon.Begin(Language.English.Name);
        Prefs.DeleteAll();
        new TourSave(Level, HasPlenty: true).Grow();
        StartListening();
        foreach (var (name, status, body) in told)
        {
            var message = AnswersTaken.Read(body);
            Learn(status is "" or "0" ? $"told {name}" : $"told {name} with status {status}",
                () =>
                {
                    BeMeantBy(message);
                    ((ILinkListener)NetManager.Instance).OnEvent(name, AnswersTaken.AsOfNow(message));
                });
        }
        foreach (var purse in typeof(Purse).GetFields(BindingFlags.Static | BindingFlags.Public).Where(field => field.FieldType == typeof(Purse)))
            foreach (var amount in (int[])[0, Plenty]) Learn($"with {amount} {purse.Name}", () => ((Purse)purse.GetValue(null)!).Become(amount));
        foreach (var product in Products.VipPoints.Keys.Concat(Products.Memberships.Keys).Order(StringComparer.Ordinal))
            _news.Add(($"bought {product}", [Purchases], () => IAPCallbackManager.Instance.PurchaseCompletedHandler(product, product)));
        Learn("a day later", () =>
        {
            // All countdowns would run through it by the second.
            Scenes.Find<SecondTicker>()?.Enabled = false;
            var tomorrow = WallClock.UtcNow.AddDays(1);
            WallClock.Set(() => tomorrow);
            Messages.Send(SecondTicker.NewDay);
        });
        NetManager.Instance.Stop();
        Messages.Sent -= Hear;
        Simple.Messenger.Sent -= Hear;
        OpenRequests.Unasked -= Note;
    }

    /// <summary>What is different after each that changes anything. Other moments of a page tell only what it has not told yet.</summary>
    public IEnumerable<string> Lines(Type page)
    {
        if (!PageVisits.IsThere(page) || ListensTo(page) is not { Count: > 0 } heard) yield break;
        // No countdown runs meanwhile.
        var now = WallClock.UtcNow;
        WallClock.Set(() => now);
        StartListening();
        var (popup, scene) = (Glance.Top, Scenes.Current);
        var (look, restless) = Rest(page);
        foreach (var (name, _, bring) in _news.Where(news => news.Tells.Overlaps(heard)))
        {
            bring();
            _hand.Wait(SecondsToBegin);
            if (Glance.Top == popup && !Changes(look, Contents(PageLines.AtOnce(page)), restless).Any()) continue;
            _hand.Wait(SecondsToAct);
            if (Scenes.Current != scene) break;
            var changes = new List<string>();
            for (var steps = 0; steps < MostAbove && Glance.Top != popup && Glance.Top is { } above; steps++)
            {
                // Other pages have a file of their own.
                if (above is PopupNotice notice) changes.Add($"> \"{notice.oldContent}\"");
                _hand.PressBack();
                _hand.Wait(SecondsToLeave);
            }
            if (PageVisits.IsThere(page))
            {
                var next = Contents(PageLines.Of(page, _hand));
                changes.AddRange(Changes(look, next, restless));
                look = next;
            }
            else
            {
                changes.Add("closes");
                if (popup?.GetGameObject().Alive() != true) break;
                popup.ShowPopup();
                _hand.Wait(SecondsToOpen);
                if (!PageVisits.IsThere(page)) break;
                look = Contents(PageLines.Of(page, _hand));
            }
            if (changes.Count == 0 || !_written.Add($"{page.Name} {name} {string.Concat(changes)}")) continue;
            yield return name;
            foreach (var change in changes) yield return PageLines.Indent + change;
        }
        NetManager.Instance.Stop();
    }

    /// <summary>How it looks while nothing happens, and what changes even then.</summary>
    private (Dictionary<string, string> Look, HashSet<string> Restless) Rest(Type page)
    {
        var (look, restless) = (Contents(PageLines.Of(page, _hand)), new HashSet<string>());
        for (var looks = 1; looks < LooksAtRest; looks++)
        {
            _hand.Wait(SecondsOfPlay);
            var next = Contents(PageLines.Of(page, _hand));
            restless.UnionWith(look.Keys.Union(next.Keys).Where(way => look.GetValueOrDefault(way) != next.GetValueOrDefault(way)));
            look = next;
        }
        return (look, restless);
    }

    private static IEnumerable<string> Changes(Dictionary<string, string> before, Dictionary<string, string> now, HashSet<string> restless)
    {
        var changes = now.Where(one => one.Value.Length > 0 && one.Value != before.GetValueOrDefault(one.Key))
            .Concat(before.Keys.Where(way => !now.ContainsKey(way) && (!way.Contains('/') || now.ContainsKey(way[..way.LastIndexOf('/')])))
                .Select(way => KeyValuePair.Create(way, "is gone")))
            .Where(one => !restless.Contains(one.Key)).Select(one => (Way: one.Key.Split('/'), one.Value)).ToList();
        string[] lines = [.. Tree(changes, 0, "")];
        return lines.Length <= MostLines ? lines
            : [.. lines[..(MostLines / 2)], $"and {lines.Length - MostLines / 2} more {ShortJson.Digest(string.Concat(lines))}"];
    }

    /// <summary>What lies under the same names stands below them.</summary>
    private static IEnumerable<string> Tree(List<(string[] Way, string Content)> things, int depth, string indent)
    {
        foreach (var same in things.GroupBy(thing => thing.Way[depth]))
        {
            var (below, end) = (same.ToList(), depth + 1);
            while (below.TrueForAll(thing => thing.Way.Length > end && thing.Way[end] == below[0].Way[end])) end++;
            var own = below.Find(thing => thing.Way.Length == end);
            if ($"{string.Join('/', below[0].Way[depth..end])} {own.Content}".Trim() is { Length: > 0 } line) yield return indent + line;
            foreach (var next in Tree(below.FindAll(thing => thing.Way.Length > end), end, indent + PageLines.Indent)) yield return next;
        }
    }

    /// <summary>What stands on each thing, by the names that lead to it. The second of several with one name has its number.</summary>
    private static Dictionary<string, string> Contents(string[] lines)
    {
        var (way, contents) = (new List<string>(), new Dictionary<string, string>());
        foreach (var line in lines.Skip(1))
        {
            var text = line.TrimStart();
            var depth = (line.Length - text.Length) / PageLines.Indent.Length - 1;
            way.RemoveRange(depth, way.Count - depth);
            // Some have no name.
            var name = text is ['"' or '<', ..] ? "" : text.Split(' ')[0];
            way.Add(name);
            for (var count = 2; contents.ContainsKey(string.Join('/', way)); count++) way[^1] = $"{name}#{count}";
            contents[string.Join('/', way)] = text[name.Length..].TrimStart();
        }
        return contents;
    }

    private static HashSet<object> ListensTo(Type page)
    {
        var root = Canvas.Shown().Select(shown => PageLines.PageAround(shown.Widget.Object, page)).OfType<SceneObject>().FirstOrDefault();
        if (root == null) return [];
        var behaviours = BehavioursUnder(root).ToArray();
        var sellers = (Purchases.GetValue(IAPCallbackManager.Instance) as Delegate)?.GetInvocationList() ?? [];
        return
        [
            .. behaviours.SelectMany(one => one.ListensTo.Concat<object>(Simple.Messenger.HeardBy(one))),
            .. sellers.Any(seller => behaviours.Contains(seller.Target)) ? [Purchases] : Array.Empty<object>(),
        ];
    }

    private static IEnumerable<Behaviour> BehavioursUnder(SceneObject thing) =>
        thing.Behaviours.Concat(thing.Children.Where(child => child.Active).SelectMany(BehavioursUnder));

    /// <summary>He is the one who was told it, and no server has a newer save of his: that would lead him home.</summary>
    private static void BeMeantBy(JsonNode? message) => (CachePvp.Code, CachePvp.sequence) =
        (message?["sequence"] != null && message["player"]?["code"] is { } own ? $"{own}" : $"{ServerTalk.FirstCode}", Plenty);

    private static void StartListening()
    {
        var (isOnline, isLetIn) = (NetManager.Instance.IsOnline, CachePvp.isConnectServer);
        NetManager.Instance.Start(new DeafLink { IsOpen = isOnline });
        CachePvp.isConnectServer = isLetIn;
        SecondTicker.Start();
    }

    /// <summary>What leads to another place leaves no page open.</summary>
    private void Learn(string name, Action bring)
    {
        Try(bring);
        if (_unasked.Count > 0)
        {
            // It counts only for whoever has asked.
            var (topics, answer) = (_unasked.ToArray(), bring);
            bring = () =>
            {
                foreach (var topic in topics) OpenRequests.AskLater(topic, new CSGetTime());
                answer();
            };
            Try(bring);
        }
        var leadsAway = LoadingSceneManager.isLoadingScene;
        while (LoadingSceneManager.isLoadingScene) World.Run(1);
        if (Scenes.Current?.Name == Glance.Gallery && !leadsAway) _news.Add((name, [.. _heard], bring));
    }

    private void Try(Action bring)
    {
        if (Scenes.Current?.Name != Glance.Gallery) Scenes.Open(Glance.Gallery);
        _heard.Clear();
        _unasked.Clear();
        bring();
        World.Run(SecondsToLearn);
    }

    private void Hear(Message message) => _heard.Add(message.Name);

    private void Hear(Type handler) => _heard.Add(handler);

    private void Note(string topic) => _unasked.Add(topic);

    /// <summary>Nobody is at the other end: the game only listens.</summary>
    private sealed class DeafLink : IServerLink
    {
        public bool IsOpen { get; init; }

        public void Open(ILinkListener listener) { }

        public void Introduce(Func<IReadOnlyList<KeyValuePair<string, string>>> handshake) { }

        public void Send(string eventName, byte[] body) { }
    }
}

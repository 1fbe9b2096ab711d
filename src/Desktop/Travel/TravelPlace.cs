using System.Globalization;
using System.Text.Json;
using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>Where a traveller plays for a while: at home with the game's own server, or on a host with others.</summary>
internal sealed class TravelPlace
{
    public const string Home = "home", FirstHost = "host A", SecondHost = "host B";

    /// <summary>His name.</summary>
    public const string Name = "Ada";

    /// <summary>A code that every server pays once, in gems.</summary>
    public const string GiftCode = "SPRING";

    public const int GemsOfCode = 5;

    private const double SecondsToSettle = 1.5, LongestWay = 60;

    private static readonly TimeSpan LongestAnswer = TimeSpan.FromSeconds(20);

    private readonly string _goods;
    private GameServer _server = null!;

    /// <param name="title">One of the three.</param>
    /// <param name="visit">How often he was there before.</param>
    /// <param name="folder">Where its players are kept.</param>
    /// <param name="hasNamesake">Somebody was there before him, and has his name.</param>
    public TravelPlace(string title, int visit, string folder, bool hasNamesake)
    {
        (Title, Visit, HasNamesake) = (title, visit, hasNamesake && title != Home);
        Hand = new PlayerHand { BeforeStep = KeepUp };
        _goods = Path.Combine(folder, "..", "goods.txt");
        var rules = Directory.CreateDirectory(Path.Combine(folder, "rules")).FullName;
        File.WriteAllText(Path.Combine(rules, "gift_codes.json"),
            JsonSerializer.Serialize(new Dictionary<string, object> { [GiftCode] = new { items = new[] { new { rs = "Gem", ra = GemsOfCode } } } }));
        Line = new TravelLine(new DirectLink(() => Open(folder, rules))) { KeepsBack = [.. OwedAnswer.All.Where(_ => visit > 0).Select(owed => owed.Event)] };
    }

    public PlayerHand Hand { get; }

    public string Title { get; }

    public int Visit { get; }

    public bool HasNamesake { get; }

    public TravelLine Line { get; }

    /// <summary>How many kept what he had collected for them at home: so many do it everywhere.</summary>
    public string EventsWithGoods { get => File.ReadAllText(_goods); set => File.WriteAllText(_goods, value); }

    /// <summary>No two places give the same.</summary>
    public int Share => Title switch { Home => 1, FirstHost => 2, _ => 3 };

    public static long Player => long.Parse(CachePvp.Code, CultureInfo.InvariantCulture);

    /// <summary>Two who may become friends. Nobody else can be at home.</summary>
    public Neighbour? Bea { get; private set; }

    public Neighbour? Cay { get; private set; }

    /// <summary>Starts the game on that save, until he is let in and has looked into his mailbox.</summary>
    public void Enter(string save, DateTime time, int level)
    {
        Prefs.Open(save);
        if (CachePvp.Name.Length == 0)
        {
            new TourSave(level, HasPlenty: true).Grow();
            CachePvp.Name = Name;
        }
        Rng.Play.Seed(1);
        WallClock.Set(() => time.AddSeconds(Time.RealNow));
        Program.StartGame();
        NetManager.BuiltIn = () => Line;
        if (!Hand.WaitUntil(() => Career.IsAtHome && NetManager.Instance.IsOnline && !PlayerHand.IsKeptWaiting, LongestWay))
            throw new TimeoutException($"The game never came home at {Title}");
        if (Title != Home) (Bea, Cay) = (new Neighbour(_server, "Bea"), new Neighbour(_server, "Cay"));
        Settle();
        SCMail.Ask();
        Settle();
    }

    /// <summary>What was said has been answered, and the answers are taken in.</summary>
    public void Settle() => Hand.Wait(SecondsToSettle);

    /// <summary>The server is started anew, and lets him in again.</summary>
    public void Restart()
    {
        Line.Direct.Break();
        Settle();
        Line.Open(NetManager.Instance);
        if (!Hand.WaitUntil(() => NetManager.Instance.IsOnline, LongestWay)) throw new TimeoutException($"He is not let in again at {Title}");
        Settle();
    }

    /// <summary>Work within the server's queue.</summary>
    public void Do(Action<GameServer> work) => _server.Do(() => work(_server)).Wait();

    public T Ask<T>(Func<GameServer, T> question)
    {
        T answer = default!;
        Do(server => answer = question(server));
        return answer;
    }

    // The game's time runs far faster than the clock.
    private void KeepUp()
    {
        const int StepsASecond = 60;
        if (Time.Frame % StepsASecond == 0) Line.Direct.Tick();
        Line.Direct.Answered.Wait(LongestAnswer);
    }

    private GameServer Open(string folder, string rules)
    {
        _server = new GameServer(PlayerStore.Open(Path.Combine(folder, "server.db")), new ServerContent(rules)) { IsPersonal = Title == Home };
        if (HasNamesake) _ = new Neighbour(_server, Name);
        return _server;
    }
}

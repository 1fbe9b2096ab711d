using Quorvel.Engine;
using Quorvel.Game.Flow;
using Quorvel.Game.Modes;
using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>
/// "modes [NAME..] [--seed N] [--level N] [--guardian N] [--difficulty N] [--boss N] [--clumsy] [--save DIR]": the pilot flies the side modes without a
/// window, each from home to its result and home again, with the built-in server. A clumsy one loses most of them. With "--person" whoever owns the save
/// flies as he is, to the end: so "modes endless assault --person --save DIR" shows how far he comes. At the end stands how full the screen was, each minute.
/// </summary>
public sealed class ModesCommand : ICommand
{
    private int _faults;
    private DirectLink _link = null!;

    public int Run(string[] arguments)
    {
        var hand = new PlayerHand();
        var options = new Options(arguments);
        var folder = options.Text("save") is { Length: > 0 } save
            ? Directory.CreateDirectory(save).FullName : Directory.CreateTempSubdirectory("quorvel-modes-").FullName;
        var player = new ModeFlights(hand,
            new ModePlayer(Number("level", 60, 25, GameContext.TOTAL_LEVEL), Number("guardian", 60, 1), Number("difficulty", 0, 0, ModeScreens.Difficulties),
                Number("boss", 0, 0)) { IsClumsy = options.Has("clumsy"), IsPerson = options.Has("person") }) { LoseLineAt = LoseLineAt };
        Start(folder, player, SamePlay.Begin(options), options.Has("person"));
        _ = hand.WaitUntil(() => Career.IsAtHome, 30);
        var (flights, flown, minutes) = (player.All, new FlownModes(), new FightMinutes());
        Simple.Center.Instance.Add(flown);
        Simple.Center.Instance.Add(minutes);
        List<string> rows = [];
        var isWhole = options.Words.Length == 0;
        foreach (var unknown in options.Words.Where(word => !flights.ContainsKey(word)))
            Log.Error($"There is no flight \"{unknown}\", but {string.Join(", ", flights.Keys)}");
        player.LookForTraces();
        foreach (var name in flights.Keys.Where(name => isWhole || options.Words.Contains(name)))
        {
            Rng.Play.Seed((ulong)options.Number("seed", 1));
            try
            {
                minutes.Begin();
                Console.WriteLine($"{name,-12} {flights[name]()}, save {SaveMark.Now}");
                if (minutes.End(name) is { } row) rows.Add(row);
                if (options.Text("values") is { Length: > 0 } file) SaveMark.WriteValues(file);
                player.LookForTraces();
            }
            catch (Exception e) when (e is InvalidOperationException or TimeoutException) { Log.Error($"{name}: {e.Message}"); }
        }

        Console.WriteLine($"\n{FightMinutes.Heading}\n{string.Join('\n', rows)}");
        if (isWhole)
            foreach (var mode in flown.Missing) Log.Error($"{mode}: nobody has fought in it");
        World.Quit();
        if (!options.Has("save")) Directory.Delete(folder, recursive: true);
        return _faults == 0 ? 0 : 1;

        int Number(string name, int otherwise, int least, int most = 1000) => (int)Math.Clamp(options.Number(name, otherwise), least, most);
    }

    private void Start(string folder, ModeFlights player, Rng dice, bool isOwner)
    {
        Log.On = false;
        Log.Written += (kind, text) =>
        {
            if (kind != LogKind.Error) return;
            _faults++;
            Console.Error.WriteLine(text);
        };
        Environment.SetEnvironmentVariable("QUORVEL_EVENTS", "all");
        Environment.SetEnvironmentVariable("QUORVEL_SERVER", null);

        // From the morning on, so that no day ends in the middle of a run.
        var began = WallClock.UtcNow.Date.AddHours(1);
        WallClock.Set(() => began.AddSeconds(Time.RealNow));
        Prefs.Open(folder);
        if (!isOwner) player.Grow();
        Program.StartGame(link => _link = link, dice);
    }

    private void LoseLineAt(string message) => _link.Sending = (said, _) =>
    {
        if (said == message) _link.Break();
    };
}

using System.CommandLine;
using Quorvel.Engine;
using Quorvel.Game.Flow;
using Quorvel.Game.Modes;
using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>
/// The pilot flies the side modes without a window, each from home to its result and home again, with the built-in server. At the end stands how full the
/// screen was, each minute.
/// </summary>
public sealed class ModesCommand : ICommand
{
    private static readonly Argument<string[]> Names = CommandLine.Names("mode", "The modes to fly; without a name all of them", () => ModeFlights.Names);

    private static readonly Option<int> Level = CommandLine.Number("--level", "How far the player is", 60).Between(25, GameContext.TOTAL_LEVEL),
        Guardian = CommandLine.Number("--guardian", "The Guardian's level", 60).Between(1, 1000),
        Road = CommandLine.Number("--difficulty", "The difficulty of the tower and the trials", 0).Between(0, ModeScreens.Difficulties),
        Boss = CommandLine.Number("--boss", "The boss of each stage of the assault, by its place", 0).Between(0);

    private static readonly Option<bool> Clumsy = CommandLine.Flag("--clumsy", "He flies into what he shoots at, and loses most of them"),
        Person = CommandLine.Flag("--person", "With --save: its owner flies a copy as he is, with a person's eyes and to the end");

    private static readonly Option<string> Save = PlayOptions.NewFolder(isForOwner: found => found.GetValue(Person));

    private int _faults;
    private DirectLink _link = null!;

    public Command Words => new("modes", "Flies the side modes, each from home to its result and home again")
    {
        Names, Level, Guardian, Road, Boss, Clumsy, Person, Save, PlayOptions.Seed, SaveMark.ValuesFile,
    };

    public int Run(ParseResult asked)
    {
        var hand = new PlayerHand();
        var names = asked.GetValue(Names)!;
        var (isOwner, save) = (asked.GetValue(Person), asked.Said(Save));
        if (isOwner && PlayOptions.IsDeserted(save)) return CommandLine.Misspelt;
        using var ownFolder = save.Length == 0 || isOwner ? new WorkFolder("modes") : null;
        var folder = ownFolder?.FullName ?? Directory.CreateDirectory(save).FullName;
        foreach (var file in isOwner && save.Length > 0 ? Directory.GetFiles(save) : []) File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
        var who = new ModePlayer(asked.GetValue(Level), asked.GetValue(Guardian), asked.GetValue(Road), asked.GetValue(Boss))
        {
            IsClumsy = asked.GetValue(Clumsy), IsPerson = asked.GetValue(Person),
        };
        var player = new ModeFlights(hand, who) { LoseLineAt = LoseLineAt };
        Start(folder, player, SamePlay.Begin(asked), isOwner);
        _ = hand.WaitUntil(() => Career.IsAtHome, 30);
        var (flights, flown, minutes) = (player.All, new FlownModes(), new FightMinutes());
        Simple.Center.Instance.Add(flown);
        Simple.Center.Instance.Add(minutes);
        List<string> rows = [];
        var isWhole = names.Length == 0;
        player.LookForTraces();
        foreach (var name in flights.Keys.Where(name => isWhole || names.Contains(name)))
        {
            Rng.Play.Seed((ulong)asked.GetValue(PlayOptions.Seed));
            try
            {
                minutes.Begin();
                Console.WriteLine($"{name,-12} {flights[name]()}, save {SaveMark.Now}");
                if (minutes.End(name) is { } row) rows.Add(row);
                SaveMark.WriteValues(asked);
                player.LookForTraces();
            }
            catch (Exception e) when (e is InvalidOperationException or TimeoutException) { Log.Error($"{name}: {e.Message}"); }
        }

        Console.WriteLine($"\n{FightMinutes.Heading}\n{string.Join('\n', rows)}");
        if (isWhole)
            foreach (var mode in flown.Missing) Log.Error($"{mode}: nobody has fought in it");
        World.Quit();
        return _faults == 0 ? 0 : 1;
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

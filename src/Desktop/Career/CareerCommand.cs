using System.CommandLine;
using System.Globalization;

namespace Quorvel.Desktop;

/// <summary>
/// A newcomer flies the campaign with the built-in server, fourteen levels a day, takes all that is free, and uses all that pays without the store. It prints
/// every flight, and at the end the table of docs/balance.md. It fails at a level that is lost too often, and at a screen that did not let him on.
/// </summary>
public sealed class CareerCommand : DailyVisits, ICommand
{
    private const int MostTries = 8;
    private const int LevelsADay = 14, LevelsOfWorld = 7, LevelsBetweenRows = 20;

    /// <summary>Hard is fair for somebody so many levels further, and Hell for somebody so many.</summary>
    private const int LevelsToHard = 14, LevelsToHell = 35;

    private static readonly Argument<int> Levels = CommandLine.Count("levels", "How many levels he flies", LevelsADay)
        .Between(1, GameContext.TOTAL_LEVEL);

    private static readonly Option<bool> Credit = CommandLine.Flag("--credit", "Buys packs with his house credit as it comes"),
        Diary = CommandLine.Flag("--diary", "Tells what each evening brought; fails at droughts, walks and walls"),
        Worth = CommandLine.Flag("--worth", "What --clips or --credit are worth: three careers with them, three without; fails at more than two worlds");

    private readonly List<(int Level, int Tries)> _repeated = [];
    private readonly List<string> _rows = [];

    /// <summary>After each new level, the furthest one that asks for no more power than he has.</summary>
    private readonly List<int> _strengths = [];

    private int _day = 1, _flights, _troubles;
    private bool _spendsCredit;
    private CareerDiary? _diary;

    public Command Words => Taking(new("career", "Flies the campaign as a newcomer does, day by day, and prints how he grows")
    {
        Levels, Credit, Diary, Worth,
    });

    public override int Run(ParseResult asked)
    {
        if (!asked.GetValue(Worth)) return base.Run(asked);
        var extras = asked.Flags(Clips, Credit).ToArray();
        if (extras.Length > 0)
        {
            var worth = new CareerWorth(asked.GetValue(Levels), asked.GetValue(PlayOptions.Seed), [.. asked.Flags(Neglect)], extras);
            return worth.Tell(Console.Out) ? 0 : 1;
        }
        Console.Error.WriteLine($"{Worth.Name} asks what {Clips.Name} or {Credit.Name} are worth: name one of them.");
        return CommandLine.Misspelt;
    }

    // Unless another date is asked for, an ordinary spring: the pass begins that day, and no festival is near.
    protected override DateTime FirstMorning(ParseResult asked) =>
        WallClock.Shift == TimeSpan.Zero ? new(2026, 4, 27, 9, 0, 0, DateTimeKind.Utc) : WallClock.UtcNow.Date.AddHours(9);

    protected override bool FliesLikeAPerson => true;

    protected override bool Play(ParseResult asked)
    {
        var levels = asked.GetValue(Levels);
        _spendsCredit = asked.GetValue(Credit);

        if (asked.GetValue(Diary)) _diary = new();

        // That lesson waits for a video.
        OrrinCacheGame.SetTutorialCompleted(TutorialType.Pilot_Recruit);
        var isWon = true;
        for (var level = 1; level <= levels && isWon; level++)
        {
            isWon = TryLevel(level);
            _strengths.Add(Career.LevelOfPower);
            if (level % 2 == 0 || !TryHarder(GameContext.DIFFICULT_HELL, level - LevelsToHell))
                _ = TryHarder(GameContext.DIFFICULT_HARD, level - LevelsToHard);
            if (level % LevelsADay == 0) EndDay();
        }

        Tell();
        _diary?.EndEvening([]);
        return isWon & _diary?.Tell(Console.Out) != false && _troubles == 0;
    }

    private static string Standing()
    {
        var squad = CacheGame.GetSquadData(CacheGame.GetStartSquad());
        var engines = Enum.GetValues<EngineTypeEnum>().Select(type => OrrinCacheGame.GetEngineFromList100(type, squad.EngineOf(type))).OfType<BaseEngine>()
            .ToArray();
        var pilot = QuibCacheGame.GetOnePilotFromList(squad.PilotIndex);
        return string.Create(CultureInfo.InvariantCulture,
            $"{HangarShelf.Ships.RankOf(squad.AircraftType)}, {HangarShelf.Ships.LevelOf(squad.AircraftType)} "
            + $"| {LevelOf(HangarShelf.Drones, squad.LeftDroneType)} / {LevelOf(HangarShelf.Drones, squad.RightDroneType)} "
            + $"| {LevelOf(HangarShelf.Wings, squad.WingType)} | ")
            + (engines.Length == 0 ? "–" : $"{engines.Length}, best {engines.Max(engine => engine.Rarity)}") + " | "
            + (pilot == null ? "–" : $"{pilot.star} stars, {Math.Max(pilot.lv1, pilot.lv2)}")
            + string.Create(CultureInfo.InvariantCulture, $" | {CacheGame.GetTotalCoin():N0} gold, {CacheGame.GetTotalGem():N0} gems");

        static int LevelOf(HangarShelf shelf, int type) => type > 0 ? shelf.LevelOf(type) : 0;
    }

    private bool TryLevel(int level)
    {
        for (var attempt = 1; attempt <= MostTries; attempt++)
        {
            // Who has lost a level knows what it asks for, and pays to see its end.
            Player.Revivals = attempt - 1;
            var (before, report) = (Standing(), Fly(level, GameContext.DIFFICULT_NOMAL, $"try {attempt}"));
            if (report.End == LevelState.Victory)
            {
                if (attempt > 1) _repeated.Add((level, attempt));
                if (level is 1 or 10 || level % LevelsBetweenRows == 0 || level == GameContext.TOTAL_LEVEL)
                    _rows.Add($"| {level} | {report.Seconds:0} s | {report.Hits} | {attempt} | {before} |");
                return true;
            }

            // Who is stuck flies the harder roads for a while, for the cards, and then comes back stronger.
            for (var flight = 0; flight < attempt; flight++)
                if (!TryHarder(GameContext.DIFFICULT_HARD, level - LevelsToHard) && !TryHarder(GameContext.DIFFICULT_HELL, level - LevelsToHell)) break;
            if (attempt > 2) EndDay();
        }
        return false;
    }

    /// <summary>One attempt for the cards; a harder road goes on where it was left. False when none of its levels is fair yet.</summary>
    private bool TryHarder(string difficulty, int furthest)
    {
        Player.Revivals = 0;
        var level = CacheGame.GetMaxLevel(difficulty);
        if (level > furthest) return false;
        _ = Fly(level, difficulty, difficulty);
        return true;
    }

    private LevelReport Fly(int level, string difficulty, string note)
    {
        var (worth, began) = (Career.Worth, Time.RealNow);
        var report = Player.Fly(level, difficulty);
        _flights++;
        _diary?.Note(level, difficulty, report, new(DiaryPage.Campaign, Time.RealNow - began, Career.Worth - worth));
        Console.WriteLine($"{report}  {note}, {Standing()}, {HouseCredit.Text(HouseCredit.Balance)}, as strong as level {Career.LevelOfPower} asks");
        if (_spendsCredit) Visit(Player.SpendCredit);
        if (difficulty == GameContext.DIFFICULT_NOMAL && (_day == 1 || level % LevelsOfWorld == 0)) Visit(Player.TakeAllThatIsFree);
        Spend();
        Player.GoToLab();
        return report;
    }

    private void Spend()
    {
        _diary?.NoteWishes();
        Player.Spend();
    }

    private void EndDay()
    {
        Visit(Player.FlySideModes);
        Visit(Player.ClaimDay);
        Spend();
        Player.GoToLab();
        Visit(() => Player.SpendSurplus(WallClock.UtcNow.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday));
        Spend();
        Console.WriteLine(
            $"Evening {_day++}: {Standing()}, {HangarShelf.Ships.CardsToEvolve(CacheGame.GetSquadData(CacheGame.GetStartSquad()).AircraftType)} cards for "
            + $"the ship, save {SaveMark.Now}");
        _diary?.EndEvening(Player.Outings);
        StartTomorrow();
        Visit(Player.TakeAllThatIsFree);
        Spend();
    }

    /// <summary>A blocked screen costs him what it holds, not his career.</summary>
    private void Visit(Action visit)
    {
        try { visit(); }
        catch (TimeoutException e)
        {
            _troubles++;
            Console.Error.WriteLine(e.Message);
        }
    }

    private void Tell()
    {
        var worlds = _repeated.Select(level => (level.Level - 1) / LevelsOfWorld + 1).Distinct().Count();
        Console.WriteLine("\n| level | time | hits | tries | ship | drones | wing | engines | pilot | purse |\n|---|---|---|---|---|---|---|---|---|---|");
        foreach (var row in _rows) Console.WriteLine(row);
        if (_spendsCredit) Console.WriteLine($"\nHe bought {Player.Bought.Count} packs: {string.Join(", ", Player.Bought)}");
        Console.WriteLine(
            $"\n{_day} days, {_flights} flights, {_troubles} blocked visits{(Player.HasMerged ? ", a ship from the lab" : "")}. More than one try "
            + $"in {worlds} worlds: {string.Join(", ", _repeated.Select(level => $"{level.Level} ({level.Tries})"))}");
        foreach (var fight in Player.GivenUp) Console.WriteLine($"He gave up {fight}");
        Console.WriteLine(CareerWorth.LineOf(_strengths));
    }
}

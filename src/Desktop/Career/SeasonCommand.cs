using System.CommandLine;
using Simple;

namespace Quorvel.Desktop;

/// <summary>
/// A player who buys nothing comes on every day of a season, with the built-in server. The pilot flies the day's free plays, and some levels of the campaign.
/// It fails unless he reaches the end of the free lane and the board pays him; for two of them see <see cref="FestivalVisits"/>. With his credit he comes on
/// three days of four and buys the season's pass as soon as he can: it fails unless that is by the middle.
/// </summary>
public sealed partial class SeasonCommand : DailyVisits, ICommand
{
    private const string Christmas = "christmas";
    private const int Level = 60, UsualFlights = 3, UsualDays = 21, DaysOfRhythm = 4;

    /// <summary>The first morning of each, and the title of its board.</summary>
    private static readonly Dictionary<string, (DateTime Begins, string Board)> Runs = new()
    {
        [Christmas] = (new(2026, 12, 15, 9, 0, 0, DateTimeKind.Utc), ScriptTerms.server_board_christmas),
        ["lunar"] = (new(2027, 1, 25, 9, 0, 0, DateTimeKind.Utc), ScriptTerms.server_board_lunar),
        ["halloween"] = (new(2026, 10, 18, 9, 0, 0, DateTimeKind.Utc), ScriptTerms.server_board_halloween),
        ["zezi"] = (new(2026, 9, 27, 9, 0, 0, DateTimeKind.Utc), ScriptTerms.server_board_zezi_ruvuzed),
        [MidAutumn] = (new(2026, 9, 15, 9, 0, 0, DateTimeKind.Utc), ScriptTerms.server_board_mid_autumn),
        ["summer"] = (new(2027, 7, 1, 9, 0, 0, DateTimeKind.Utc), ScriptTerms.server_board_summer),
    };

    internal static readonly Argument<string> Name =
        CommandLine.Name("season", $"Which: {string.Join(", ", AllNames)}; else {Christmas}", () => AllNames);

    private static readonly Option<bool> Credit = CommandLine.Flag("--credit", "Buys the pass with his house credit");

    private string _name = "";

    public Command Words => Taking(new("season", "Comes on every day of a season; fails unless that pays") { Name, Flights, Days, Credit });

    private static IEnumerable<string> AllNames => Runs.Keys.Concat(FestivalVisits.Names);

    private SeasonEvent? Season => _name switch
    {
        "lunar" => Center.Instance.Get<WrapperLNY>(),
        "halloween" => Center.Instance.Get<WrapperHalloween>(),
        "zezi" => Center.Instance.Get<WrapperZeziRuvuzed>(),
        "summer" => Center.Instance.Get<WrapperSummer>(),
        _ => Center.Instance.Get<WrapperChristmas>(),
    };

    /// <summary>The last of the season's levels; 0 where every play flies the same one.</summary>
    private int LastLevel => Season switch { WrapperLNY => ILunarEvent.Levels, WrapperChristmas => WrapperChristmas.Levels, _ => 0 };

    private (int Plays, int Level) State => Season switch
    {
        WrapperLNY lunar => (lunar.Play, lunar.HighestLevel),
        WrapperChristmas christmas => (christmas.Play, christmas.client.level),
        WrapperHalloween halloween => (halloween.client.timePlay, 0),
        WrapperSummer summer => (summer.Play, 0),
        _ => default,
    };

    public override int Run(ParseResult asked) => FestivalVisits.Names.Contains(asked.GetValue(Name)) ? new FestivalVisits().Run(asked) : base.Run(asked);

    protected override DateTime FirstMorning(ParseResult asked) => Runs[_name = asked.GetValue(Name) ?? Christmas].Begins;

    protected override void Grow()
    {
        new TourSave(Level, HasPlenty: true).Grow();
        OrrinCacheGame.SetTutorialCompleted(TutorialType.Pilot_Recruit);
    }

    protected override bool Play(ParseResult asked)
    {
        if (_name == MidAutumn) return PlayFestival(asked);
        Player.PressUntil(() => Career.RestsAtHome && Season is { Available: true }, "The season never came");
        if (asked.GetValue(Credit)) return EarnPass(asked.Said(Flights, UsualFlights));
        var (isWhole, lastTier) = (true, 0);
        for (var day = 1; day <= asked.Said(Days, UsualDays); day++, ComeBackTomorrow())
        {
            isWhole &= PlayDay(day, asked.Said(Flights, UsualFlights));
            lastTier = Season!.Tier;
        }

        var mails = Player.ReadMail();
        foreach (var mail in mails) Console.WriteLine($"Mail: {mail}");
        var end = Season!.MaxTier;
        return isWhole & Expect(lastTier == end, $"The free lane goes on to tier {end}, and he has reached {lastTier}") & HasPrizeOf(Runs[_name].Board, mails);
    }

    private static int PriceOfPass(int days) =>
        HouseStore.CentsOf(Products.PriceOf(PassPack.Unlock.Product)!.Value) - FlownDays.Off(PassPack.Unlock.Product, days);

    private bool EarnPass(int flights)
    {
        for (var day = 1; day <= UsualDays; day++, ComeBackTomorrow())
        {
            if (day % DaysOfRhythm == 0) continue;
            if (!PlayDay(day, flights)) return false;
            var (price, credit) = (PriceOfPass(Season!.DaysFlown), HouseCredit.Balance);
            Console.WriteLine($"  The pass costs {HouseCredit.Text(price)}, he has {HouseCredit.Text(credit)}");
            if (price > credit) continue;
            Player.BuyPass(Season);
            Photograph("pass");
            Console.WriteLine($"He has the pass on day {day} of {UsualDays}, and {HouseCredit.Text(HouseCredit.Balance)} left");
            return Expect(day <= (UsualDays + 1) / 2, "He has it for less than half of the season");
        }
        return Expect(false, "He never had the credit for the pass");
    }

    /// <summary>False when a win did not open the next level, or a play was not paid.</summary>
    private bool PlayDay(int day, int flights)
    {
        var (plays, won, isWhole) = (State.Plays, 0, true);
        while (State is { Plays: > 0 } before)
        {
            var report = Player.FlySeason(Season!);
            if (day == 1) Photograph($"level{before.Level}");
            won += report.End == LevelState.Victory ? 1 : 0;
            var due = (before.Plays - 1, report.End == LevelState.Victory && LastLevel > 0 ? before.Level + 1 : before.Level);
            isWhole &= Expect(State == due || (LastLevel > 0 && before.Level >= LastLevel),
                $"Level {before.Level}, {report.End}: {State} is there, {due} should be");
        }

        for (var flight = 0; flight < flights; flight++) Player.Fly(CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL));
        Player.ClaimSeason(Season!);
        Photograph($"day{day}");
        Console.WriteLine(
            $"Day {day}: {won} of {plays} event levels won, level {State.Level} is open; tier {Season!.Tier}, {Season.TierProgress} more, {Season.Surplus} "
            + "held");
        return isWhole;
    }
}

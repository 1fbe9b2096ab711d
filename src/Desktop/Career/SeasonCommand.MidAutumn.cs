/*
 * Plays the mid-autumn festival for SeasonCommand, whose Play hands over to PlayFestival when that
 * season is named. Each day has flights, two claims an hour apart, a photograph and a line of the
 * record; the mail and the ship are judged after the last day.
 */
using System.CommandLine;
using MidAutumn2023;
using Simple;

namespace Quorvel.Desktop;

// The festival has no pass: who comes daily has to end with the ship.
public sealed partial class SeasonCommand
{
    private const string MidAutumn = "mid-autumn";
    /// <summary>
    /// Used when --days is not given.
    /// </summary>
    private const int DaysOfFestival = 14;

    private static readonly TimeSpan UntilCakesAreDone = TimeSpan.FromHours(1);

    private static WrapperMidAutumn2023? Festival => Center.Instance.Get<WrapperMidAutumn2023>();

    private bool PlayFestival(ParseResult asked)
    {
        Player.PressUntil(() => Career.RestsAtHome && Festival is { Available: true }, "The festival never came");
        for (var day = 1; day <= asked.Said(Days, DaysOfFestival); day++, ComeBackTomorrow())
        {
            for (var flight = 0; flight < asked.Said(Flights, UsualFlights); flight++) Player.Fly(CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL));
            Player.ClaimFestival();
            // The first claim may start cakes that take an hour, so the second one collects them
            // the same day.
            Pass(UntilCakesAreDone);
            Player.ClaimFestival();
            Photograph($"day{day}");
            var record = Festival!.client;
            Console.WriteLine(
                $"Day {day}: {record.lanternLeaderBoard} fires burnt, {record.moonPieces} pieces of the moon, cakes {string.Join('/', record.moonCakes)}, "
                    + $"dough {string.Join('/', record.uniqueMaterials)}, "
                    + $"harvest {string.Join('/', record.basicMaterials)}{(record.timeExchangeAircraft > 0 ? ", has the ship" : "")}");
        }

        var mails = Player.ReadMail();
        foreach (var mail in mails) Console.WriteLine($"Mail: {mail}");
        // The single & evaluates both sides, so a missing ship does not keep the board's prize
        // from being checked.
        return Expect(Festival!.TimeExchangeAircraft > 0, "The ship was never traded") & HasPrizeOf(Runs[_name].Board, mails);
    }
}

using System.CommandLine;
using Simple;

namespace Quorvel.Desktop;

/// <summary>
/// A player who buys nothing comes on every day of Thanksgiving, with the built-in server. The pilot flies his fights, and some levels of the campaign a day.
/// It fails unless he reaches the end of the free lane and the board of the season pays him.
/// </summary>
public sealed class FeastCommand : DailyVisits, ICommand
{
    private const int Level = 60, UsualFlights = 2, UsualDays = 21;

    private static WrapperThanksgiving2023? Feast => Center.Instance.Get<WrapperThanksgiving2023>();

    public Command Words => Taking(new("feast", "Comes on every day of Thanksgiving; fails unless that pays") { Flights, Days });

    protected override DateTime FirstMorning(ParseResult asked) => new(2026, 11, 10, 9, 0, 0, DateTimeKind.Utc);

    protected override void Grow()
    {
        new TourSave(Level, HasPlenty: true).Grow();
        OrrinCacheGame.SetTutorialCompleted(TutorialType.Pilot_Recruit);
    }

    protected override bool Play(ParseResult asked)
    {
        Player.PressUntil(() => Career.RestsAtHome && Feast is { Available: true }, "Thanksgiving never came");
        var score = 0;
        for (var day = 1; day <= asked.Said(Days, UsualDays); day++, ComeBackTomorrow())
        {
            var fights = new List<string>();
            while (Player.FlyFeast() is var (fight, report, cards)) fights.Add($"{fight} {report.End} in {report.Seconds:0} s, {cards} cards");
            for (var flight = 0; flight < asked.Said(Flights, UsualFlights); flight++) Player.Fly(CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL));
            Player.ClaimFeast();
            Photograph($"day{day}");
            score = Feast!.client.battlePass.scoreCurrent;
            Console.WriteLine(
                $"Day {day}: {score} drumsticks, {Feast.client.chickens} chickens, fight {Feast.client.maxLvBossFight} beaten; {string.Join("; ", fights)}");
        }

        var mails = Player.ReadMail();
        foreach (var mail in mails) Console.WriteLine($"Mail: {mail}");
        var end = UI_Thanksgiving_BattlePass.GetSource()[0][^1].require;
        return Expect(score >= end, $"The free lane goes on to {end} drumsticks, and he has {score}")
            & HasPrizeOf(ScriptTerms.server_board_thanksgiving, mails);
    }
}

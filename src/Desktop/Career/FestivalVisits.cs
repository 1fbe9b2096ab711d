using System.CommandLine;
using Simple;

namespace Quorvel.Desktop;

/// <summary>
/// The carnival or the anniversary: a player who buys nothing comes on every day of it, with the built-in server, and flies some levels of the campaign. It
/// fails unless he reaches the end of the carnival's track and empties its board, or has all login gifts of the anniversary and the prize for all its pictures.
/// </summary>
public sealed class FestivalVisits : DailyVisits
{
    private const int Level = 60, UsualFlights = 3, DaysOfCarnival = 14, DaysOfAnniversary = 21;

    /// <summary>What they are called on the command line.</summary>
    public static readonly string[] Names = ["carnival", "anniversary"];

    private bool _isCarnival;

    private static Carnival? Carnival => Center.Instance.Get<Carnival>();

    private static IEnumerable<string> OpenMissions =>
        Carnival!.client.mData!.Where(mission => mission.stage == 0).Select(mission => $"{mission.key} {mission.progress}");

    private static Anniversary4th? Party => Center.Instance.Get<Anniversary4th>();

    protected override DateTime FirstMorning(ParseResult asked) =>
        new(2027, (_isCarnival = asked.GetValue(SeasonCommand.Name) != Names[1]) ? 3 : 5, 1, 9, 0, 0, DateTimeKind.Utc);

    protected override void Grow()
    {
        new TourSave(Level, HasPlenty: true).Grow();
        OrrinCacheGame.SetTutorialCompleted(TutorialType.Pilot_Recruit);
    }

    protected override bool Play(ParseResult asked)
    {
        Player.PressUntil(() => Career.RestsAtHome && (_isCarnival ? Carnival?.State : Party?.State) == EventState.InEvent, "It never began");
        var (prizes, mostMarks) = (0, 0);
        for (var day = 1; day <= asked.Said(Days, _isCarnival ? DaysOfCarnival : DaysOfAnniversary); day++, ComeBackTomorrow())
        {
            for (var flight = 0; flight < asked.Said(Flights, UsualFlights); flight++) Player.Fly(CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL));
            Player.Spend();
            Player.ClaimEvents();
            if (!_isCarnival) Player.PlayAnniversary();
            else (prizes, mostMarks) = (prizes + Player.PlayCarnival(), Math.Max(mostMarks, Carnival!.client.rStoneStage!.Sum()));
            HomeWays.Show(_isCarnival ? nameof(Popup_Event_Rio_2022) : nameof(PopupAnniversary4th));
            Pass(TimeSpan.FromSeconds(1));
            Photograph($"day{day}");
            Console.WriteLine($"Day {day}: " + (_isCarnival
                ? $"{Carnival!.client.mark} points, {Carnival.client.rStoneStage!.Sum()} marks, {Carnival.client.stone} stones left, {prizes} prizes; "
                    + $"open: {string.Join(' ', OpenMissions)}"
                : $"{Party!.client!.loginDayRewarded} login gifts, pictures {string.Join('/', Party.client.numPictures!)}, {Party.client.numBoxInday} "
                    + $"boxes, special prize {Party.client.isReceivedSpecial}"));
        }

        return _isCarnival
            ? Expect(prizes >= Carnival!.server.homeRewards.Count && mostMarks == Carnival.server.mRewards.Count, "Prizes or marks of the carnival are left")
            : Expect(Party!.client is { loginDayRewarded: Anniversary4th.LoginDays, isReceivedSpecial: 1 }, "Login gifts or the special prize are left");
    }
}

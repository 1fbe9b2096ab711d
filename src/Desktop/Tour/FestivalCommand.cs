using Simple;

namespace Quorvel.Desktop;

/// <summary>
/// "festival carnival|anniversary [--flights N] [--days N] [--seed N] [--shots DIR]": a player who buys nothing comes on every day of it, with the built-in server, and flies N levels
/// of the campaign a day. It fails unless he empties the carnival's board, or has all login gifts and the prize for all pictures of the anniversary.
/// </summary>
public sealed class FestivalCommand : DailyVisits, ICommand
{
    private const int Level = 60, UsualFlights = 3, DaysOfCarnival = 14, DaysOfAnniversary = 21;

    private bool _isCarnival;

    private static Carnival? Carnival => Center.Instance.Get<Carnival>();

    private static Anniversary4th? Party => Center.Instance.Get<Anniversary4th>();

    protected override DateTime FirstMorning(Options options) =>
        new(2027, (_isCarnival = !options.Words.Contains("anniversary")) ? 3 : 5, 1, 9, 0, 0, DateTimeKind.Utc);

    protected override void Grow()
    {
        new TourSave(Level, HasPlenty: true).Grow();
        OrrinCacheGame.SetTutorialCompleted(TutorialType.Pilot_Recruit);
    }

    protected override bool Play(Options options)
    {
        Player.PressUntil(() => Career.RestsAtHome && (_isCarnival ? Carnival?.State : Party?.State) == EventState.InEvent, "It never began");
        var prizes = 0;
        for (var day = 1; day <= options.Number("days", _isCarnival ? DaysOfCarnival : DaysOfAnniversary); day++, ComeBackTomorrow())
        {
            for (var flight = 0; flight < options.Number("flights", UsualFlights); flight++) Player.Fly(CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL));
            Player.Spend();
            Player.ClaimEvents();
            if (_isCarnival) prizes += Player.PlayCarnival();
            else Player.PlayAnniversary();
            Photograph($"day{day}");
            Console.WriteLine($"Day {day}: " + (_isCarnival
                ? $"{Carnival!.client.mark} points, {Carnival.client.rStoneStage!.Sum()} marks, {Carnival.client.stone} stones left, {prizes} prizes; open: {string.Join(' ', Carnival.client.mData!.Where(mission => mission.stage == 0).Select(mission => $"{mission.key} {mission.progress}"))}"
                : $"{Party!.client!.loginDayRewarded} login gifts, pictures {string.Join('/', Party.client.numPictures!)}, {Party.client.numBoxInday} boxes, special prize {Party.client.isReceivedSpecial}"));
        }

        return _isCarnival ? prizes >= Carnival!.server.homeRewards.Count : Party!.client is { loginDayRewarded: Anniversary4th.LoginDays, isReceivedSpecial: 1 };
    }
}

using Quorvel.Game.Modes;

namespace Quorvel.Server;

/// <summary>A moment of the competition. A season is a week, a round a day, with a rest at its end; the last day belongs to the champion.</summary>
public readonly record struct CompetitionClock(int Season, int Round, long ToEndOfRound, long ToNextRound, long ToEndOfSeason)
{
    public bool IsDecided => Round == PvpCompetitionInfo.Decided;

    public bool IsOpen => ToEndOfRound > 0;

    /// <summary>The last round whose results stand.</summary>
    public int LastClosed => IsOpen || IsDecided ? Round - 1 : Round;

    public static CompetitionClock At(DateTime now, CompetitionSettings settings)
    {
        var run = Period.Weekly.RunAt(now);
        var (length, passed) = (settings.roundHours + settings.restHours, now - Period.Weekly.StartOf(run));
        var round = Math.Min((int)(passed.TotalHours / length) + 1, PvpCompetitionInfo.Decided);
        var began = TimeSpan.FromHours((round - 1) * length);
        long Until(TimeSpan moment) => Math.Max(0, (long)Math.Ceiling((moment - passed).TotalSeconds));
        var isDecided = round == PvpCompetitionInfo.Decided;
        return new((int)run, round, isDecided ? 0 : Until(began + TimeSpan.FromHours(settings.roundHours)),
            isDecided ? 0 : Until(began + TimeSpan.FromHours(length)), Until(Period.Weekly.EndOf(run) - Period.Weekly.StartOf(run)));
    }
}

using Quorvel.Game.Combat;
using Quorvel.Game.Data;
using Quorvel.Game.Kit;
using Quorvel.Game.Modes;

namespace Quorvel.Server;

/// <summary>A match from the moment its seats are taken: the wait for all, the clock, the computer pilots and the one end.</summary>
public abstract class Room
{
    /// <summary>The first kills may come at once.</summary>
    internal const double SecondsOfHeadStart = 3;

    /// <summary>A line may have stood still for so long.</summary>
    private const double SecondsOfSpurt = 30;

    /// <summary>Whoever falls has shots on their way: what they hit is still seen, and counts.</summary>
    private const double SecondsOfLastShots = 2;

    /// <summary>Past the end: the host looks at its matches every second, so it has stood still itself.</summary>
    private const double SecondsOfSleep = 2;

    /// <summary>What was said while it stood still is there at once.</summary>
    private const double SecondsToHearOut = 1;

    /// <summary>The server in a player's own game looks at its match every second, too, unless his machine sleeps.</summary>
    private const double SecondsOfMachineAsleep = 20;

    private const int SecondsBetweenClocks = 30;

    private DateTime _deadline, _began, _seenAt;
    private DateTime? _allDownAt, _hearsUntil;
    private int _clocksTold;

    protected Room(Arena arena, string id, IReadOnlyList<Entrant> seats, List<float> strengths)
    {
        (Arena, Id, Seats) = (arena, id, seats);
        var weakest = People.Min(PowerOf);
        (MinTier, MinPower) = (Math.Clamp(weakest.Tier, 1, 2), Math.Max(0, weakest.Power));
        Strengths = Kind == MatchKind.Tournament
            ? strengths : [.. strengths.Select(strength => strength * (MinTier == 1 ? PowerRow.match_waves_tier1 : PowerRow.match_waves_tier2))];

        // The waves are those of the lowest rank, and of the one who searched among equals.
        var proposal = Kind == MatchKind.Tournament ? seats[0].Proposal : People.Select(seat => seat.Proposal).MinBy(asked => asked.waveCacheIndex)!;
        (WaveCache, Plan) = (Math.Clamp(proposal.waveCacheIndex, 0, PvPDataHelper.HighestCache),
            WavePlans.Checked(Server.Luck, proposal.waveCacheData, strengths.Count, Settings.wavesAGroup));
        Map = Server.Luck.Below(Settings.maps) + 1;
        (_seenAt, _deadline) = (Server.Now, Server.Now.AddSeconds(Settings.readySeconds));
        SetGoals();
    }

    public string Id { get; }
    public IReadOnlyList<Entrant> Seats { get; }
    public bool HasBegun { get; private set; }
    public bool IsOver { get; private set; }

    /// <summary>Only scores are still heard.</summary>
    public bool IsTimeUp => HasBegun && Server.Now >= _deadline;

    protected Arena Arena { get; }
    protected GameServer Server => Arena.Server;
    protected DuelSettings Settings => Arena.Settings;
    protected int Kind => Seats[0].Kind;
    protected int WaveCache { get; }
    protected string Plan { get; }
    protected List<float> Strengths { get; }
    protected int MinTier { get; }
    protected int MinPower { get; }
    protected int Map { get; }
    protected IEnumerable<Entrant> People => Seats.Where(seat => !seat.IsComputer);
    protected double Flown => HasBegun ? Math.Clamp((Server.Now - _began).TotalSeconds, 0, Settings.playSeconds) : 0;
    protected int SecondsLeft => (int)Math.Ceiling(Settings.playSeconds - Flown);

    /// <summary>What anybody in this room can have by now.</summary>
    protected int MostScore => People.Max(MostScoreOf);

    private DataCoefficientPowerUserPvpSheetSource PowerRow => BattleContext.PowerRow(MinPower, MinTier);

    /// <summary>
    /// What the games multiply their enemies by, and with them the points. Not by how much tougher strong ships' waves are: those take longer to beat, so the
    /// pace stays.
    /// </summary>
    protected double Strength => Kind switch
    {
        MatchKind.Tournament => WaveCacheManager.StrengthOfTournament * Strengths[0],
        MatchKind.Duel => MinTier == 1 ? PowerRow.pvp_coeff_tier1 : PowerRow.pvp_coeff_tier2,
        _ => MinTier == 1 ? PowerRow.pvp_2v2_coeff_tier1 : PowerRow.pvp_2v2_coeff_tier2,
    };

    /// <summary>Tells its players that they have a match.</summary>
    public abstract void Open();

    public void TakeReady(Entrant seat)
    {
        seat.IsReady = true;
        if (HasBegun || !Seats.All(one => one.IsReady)) return;
        (HasBegun, _began, _deadline) = (true, Server.Now, Server.Now.AddSeconds(Settings.playSeconds));
        // Not when they searched: the save may have come up after that.
        foreach (var one in People)
        {
            var hangar = Server.Get<PublicView>().WithHangar(one.Id)!.profile!;
            (one.Might, one.Guns) = (SquadMight.Of(hangar), SquadMight.GunsOf(hangar));
        }
        foreach (var one in Seats) NoteResult(one, PlayerResult.DRAWN);
        Begin();
    }

    public void TakeFall(Entrant seat)
    {
        if (!HasBegun || seat.IsDown) return;
        (seat.IsDown, seat.FellAt) = (true, Flown);
        TellFall(seat);
        Advance();
    }

    /// <summary>Before the start that is the end for all; afterwards the leaver has lost.</summary>
    public void TakeLeave(Entrant seat)
    {
        seat.IsOut = true;
        if (!HasBegun)
        {
            Close(() => CallOff(seat));
            return;
        }
        Arena.Release(seat);
        NoteResult(seat, PlayerResult.LOSE);
        TellLeave(seat);
        GoOn();
    }

    public virtual void TakeBrokenLine(Entrant seat) => TakeLeave(seat);

    /// <summary>Catches up with the clock.</summary>
    public void Advance()
    {
        LeaveOutSleep();
        if (!HasBegun)
        {
            if (Server.Now >= _deadline) Close(() => CallOff(null));
            return;
        }
        if (Server.Now >= _deadline.AddSeconds(SecondsOfSleep)) _hearsUntil ??= Server.Now.AddSeconds(SecondsToHearOut);
        if (Server.Now < _hearsUntil) return;
        if (!People.Any(seat => seat.IsFlying || IsAwaited(seat))) _allDownAt ??= Server.Now;

        // Nobody has to watch computer pilots fly on alone: the rest of their flight counts at once.
        var isDue = Server.Now >= _deadline || Server.Now >= _allDownAt?.AddSeconds(SecondsOfLastShots);
        Follow(isDue);
        if (isDue) Close(End);
        else if ((int)Flown / SecondsBetweenClocks is var clocks && clocks > _clocksTold)
        {
            _clocksTold = clocks;
            TellAll(new SCPvpTimeRemaining { amount = SecondsLeft });
        }
    }

    /// <summary>One side has nobody left, or no person is.</summary>
    protected abstract bool IsForfeited { get; }

    protected abstract void Begin();

    /// <summary>Brings the scores up to date; at the last call those of the computer pilots reach their goals.</summary>
    protected abstract void Follow(bool isLast);

    protected abstract void TellFall(Entrant seat);

    protected abstract void TellLeave(Entrant seat);

    /// <summary>No leaver means that the wait for all has run out.</summary>
    protected abstract void CallOff(Entrant? leaver);

    protected abstract void End();

    /// <summary>Without somebody, or to the end when that has decided it.</summary>
    protected void GoOn()
    {
        if (IsForfeited) Close(End);
        else Advance();
    }

    protected void TellAll(Answer news)
    {
        foreach (var seat in Seats) Arena.Tell(seat, news);
    }

    /// <summary>In the game of one who is down enemies go on to end themselves. Nobody has earned that.</summary>
    protected bool CanScore(Entrant seat) => seat.IsFlying || (seat.IsDown && Flown < seat.FellAt + SecondsOfLastShots);

    /// <summary>Scores are the games' word, up to what the best have flown with such squads by then.</summary>
    protected int MostScoreOf(Entrant seat) => (int)Math.Min(FastestOf(seat) * (Flown + SecondsOfHeadStart), int.MaxValue / 4);

    /// <summary>How much may come all at once: enemies fall one after the other, so a score has to grow with the fight.</summary>
    protected int MostRiseOf(Entrant seat) => (int)Math.Min(SpareOf(seat) * FastestOf(seat), int.MaxValue / 4);

    /// <summary>As much of it as counts by now; later reports make up for the rest.</summary>
    protected int RiseOf(Entrant seat, int points)
    {
        var rise = Math.Clamp(points, 0, MostRiseOf(seat));
        (seat.SecondsSpare, seat.ScoredAt) = (SpareOf(seat) - rise / FastestOf(seat), Flown);
        return rise;
    }

    /// <summary>Slowly at first, as the waves grow stronger, and in spurts.</summary>
    protected int ScoreOfPilot(Entrant pilot, bool isLast)
    {
        var share = isLast ? 1 : Math.Floor(Flown) / Settings.playSeconds;
        var spurt = 0.012 * Math.Sin(share * 14 * Math.PI) * Math.Sin(pilot.Id);
        return Math.Max(pilot.Score, int.CreateSaturating(pilot.Goal * (Math.Pow(share, 1.15) + (isLast ? 0 : spurt * share))));
    }

    protected void NoteResult(Entrant seat, int result, int ratingChange = 0) => Server.Get<OwedStakes>().Note(Id, seat, result, ratingChange);

    /// <summary>What a person has shown here is what computer pilots will aim at.</summary>
    protected void NotePace(Entrant seat, long points)
    {
        if (seat is { IsComputer: false, IsOut: false } && !IsForfeited)
            Server.Get<DuelStandings>().NotePace(seat.Id, Kind, points / Strength / Settings.playSeconds);
    }

    /// <summary>Nobody gets weaker enemies by claiming weaker squads than the save has. The tournament's are all as strong.</summary>
    private (int Tier, int Power) PowerOf(Entrant seat)
    {
        var (said, saved) = ((seat.Proposal.tier, seat.Proposal.power), SquadMight.PowerOf(seat.View.profile!));
        return Kind == MatchKind.Tournament || said.CompareTo(saved) > 0 ? said : saved;
    }

    private double SpareOf(Entrant seat) => Math.Min(SecondsOfSpurt, seat.SecondsSpare + Flown - seat.ScoredAt);

    /// <summary>Points a second. All meet the enemies of the weakest, and whoever is further beats them faster.</summary>
    private double FastestOf(Entrant seat) => Strength * (Kind == MatchKind.Tournament ? Settings.mostTournamentPace
        : Settings.MostPaceAt(MinPower) * seat.Guns * LeadOf(seat.Might / SquadMight.Usual(MinPower, MinTier)));

    /// <summary>A ship without helpers is half a squad, and beats the enemies of the first worlds as fast.</summary>
    private double LeadOf(double might) => might switch
    {
        0 => 1,
        < 1 => Math.Min(1, 2 * might),
        _ => Math.Min(1 + Settings.gainOfLead * (might - 1), Settings.mostLead),
    };

    /// <summary>Nobody sits and waits for the end, and the one whose line broke may be back by then.</summary>
    private bool IsAwaited(Entrant seat) => seat.IsCutOff && People.All(one => one.IsOut);

    /// <summary>In a player's own game everybody sleeps with his machine, and the match goes on where it stood.</summary>
    private void LeaveOutSleep()
    {
        var slept = Server.Now - _seenAt;
        _seenAt = Server.Now;
        if (!Server.IsPersonal || slept.Duration().TotalSeconds < SecondsOfMachineAsleep) return;
        (_began, _deadline, _allDownAt) = (_began + slept, _deadline + slept, _allDownAt + slept);
        if (HasBegun) TellAll(new SCPvpTimeRemaining { amount = SecondsLeft });
    }

    private void Close(Action tell)
    {
        if (IsOver) return;
        IsOver = true;

        // First: a fault in the telling must not keep its players seated for good.
        Arena.Close(this);
        tell();
        foreach (var seat in People.Where(seat => !seat.IsCutOff)) Server.Get<OwedStakes>().TellNewerLines(seat);
    }

    private void SetGoals()
    {
        var usual = People.Average(seat => Server.Get<DuelStandings>().PaceOf(seat.Id, Kind)) * Strength * Settings.playSeconds;
        // Not the draw that has seated them: those who win that one would always fly their worst.
        foreach (var seat in Seats.Where(seat => seat.IsComputer))
            seat.Goal = usual * (1 + Settings.standInSwing * (2 * Server.Get<ComputerPilots>().Find(seat.Id)!.Chance($"form in {Id}") - 1));
    }
}

/*
 * Plays rounds of a match by pressing the game's own controls and measures what comes of them.
 * PlayHosted goes through EnterHost to a host and leaves its reports in a file; PlayAlone runs
 * Series on a clock of its own and returns the faults. Both pass through Begin, which opens the
 * save and waits for home, and then Play, which makes one MatchReport a round. EnterHost or
 * PlayAlone has to set _hand before anything else here waits or presses. Await gives up with a
 * TimeoutException, and errors from the log gather in _faults.
 */
using System.CommandLine;
using System.Diagnostics;
using System.Text.Json;
using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>One game without a window that goes from home through a lobby into a match, and back to its result.</summary>
internal sealed partial class MatchPlayer(ParseResult asked)
{
    public const string Report = "match.json", Flying = "flying";

    private const float LongestWait = 2000;

    private const double Haste = 3, SecondsToCut = 8, MostSecondsHeldUp = 2;
    private const float SecondsBetweenSkills = 3;

    private const int GoldForBets = 5_000_000;

    /// <summary>On a busy machine a report takes so long to the host, and the result as long back, while the game flies on.</summary>
    private static readonly TimeSpan LongestWay = TimeSpan.FromSeconds(4);

    private readonly Stopwatch _clock = Stopwatch.StartNew();
    private readonly HostPace _pace = new(Haste);
    /// <summary>
    /// Play hands this very list to each report it makes, so an error logged in a later round shows
    /// up in the earlier reports too.
    /// </summary>
    private readonly List<string> _faults = [];
    private PlayerHand _hand = null!;

    private bool IsHeldUp => _pace.SecondsHeldUp > MostSecondsHeldUp;

    private bool IsTournament => asked.GetValue(MatchCommand.Tournament);

    public int PlayHosted()
    {
        using var line = new BadLine(asked.GetValue(MatchCommand.Loss) / 100);
        // The detour has to stand before EnterHost, whose login already needs the connection.
        ConnectManager.Detour = line.LeadTo;
        _ = EnterHost();
        var isTeams = asked.GetValue(MatchCommand.Players) > 2 || asked.GetValue(MatchCommand.Partners);
        if (asked.GetValue(MatchCommand.Cut))
        {
            // LoseHost writes its own report and quits the game, so nothing is left to do here.
            LoseHost(isTeams);
            return 0;
        }
        if (asked.GetValue(MatchCommand.Fickle))
        {
            ChangeMind();
            return 0;
        }
        List<MatchReport> reports;
        // The spread runs all rounds inside the try. A timeout is put down to the machine only if
        // the pace was held up for more than 2 seconds, and then no reports are left. Other
        // timeouts go on to the caller.
        try { reports = [.. Enumerable.Range(0, asked.GetValue(MatchCommand.Rounds)).Select(_ => Play(isTeams))]; }
        catch (TimeoutException e) when (IsHeldUp)
        {
            Console.Error.WriteLine(e.Message);
            return MatchCommand.HeldUp;
        }
        if (asked.GetValue(MatchCommand.Invited))
        {
            HelpFriend();
            ShareClan();
            if (!IsChallenged) Part();
        }
        LeaveReports(reports);
        World.Quit();
        return IsHeldUp ? MatchCommand.HeldUp : 0;
    }

    /// <summary>For the command, which waits for all players.</summary>
    private void LeaveReports(List<MatchReport> reports) =>
        File.WriteAllText(Path.Combine(asked.Said(OwnProcess.Folder), Report), JsonSerializer.Serialize(reports));

    /// <summary>At home, and let in by the host.</summary>
    public PlayerHand EnterHost()
    {
        _hand = new PlayerHand { BeforeStep = _pace.Keep };
        Begin(asked.Said(OwnProcess.Folder), $"Pilot {asked.GetValue(MatchCommand.Seat)}", null);
        return _hand;
    }

    public List<string> PlayAlone(string folder)
    {
        // Worked out before the clock is replaced, since both cases start from WallClock. A
        // tournament begins three days into the week after the current one, other matches at 01:00
        // UTC today; from there time goes on by the game's seconds.
        var began = IsTournament ? Period.Weekly.StartOf(Period.Weekly.RunAt(WallClock.UtcNow) + 1).AddDays(3)
            : WallClock.UtcNow.Date.AddHours(1);
        WallClock.Set(() => began.AddSeconds(Time.RealNow));
        _hand = new PlayerHand();
        Begin(folder, "Alone", SamePlay.Begin(asked));
        List<MatchReport> reports = [.. Series(isTeams: false), .. IsTournament ? [] : Series(isTeams: true)];
        World.Quit();
        // The reports share one list of faults: after two duels and two rounds in teams a single
        // logged error comes up four times, and Distinct leaves one.
        return [.. reports.SelectMany(report => report.AllFaults()).Distinct()];
    }

    /// <summary>
    /// For a game whose time runs far faster than the clock: the built-in server answers before the next step, and ticks by the game's seconds while a match
    /// needs it.
    /// </summary>
    public static void KeepUp(DirectLink? link)
    {
        const int StepsASecond = 60;
        // Frames 0, 60, 120 and so on tick the server. The wait below comes with every call and
        // gives up after 20 seconds, so a missing answer can't hold the game for good.
        if (Time.Frame % StepsASecond == 0 && (InGamePvP.Instance != null || Glance.Top is PopupFindPvP)) link?.Tick();
        link?.Answered.Wait(TimeSpan.FromSeconds(20));
    }

    /// <param name="dice">For who is alone: the built-in server keeps step with his game, however fast that runs.</param>
    private void Begin(string folder, string name, Rng? dice)
    {
        Log.On = asked.GetValue(WindowOptions.Log);
        Log.Written += (kind, text) =>
        {
            if (kind == LogKind.Error) _faults.Add(text);
        };
        // The grown save is copied before Prefs.Open, so that the name looked up below is the one
        // in it. File.Copy doesn't overwrite: a folder that already has such a file ends in an
        // IOException.
        if (asked.Said(MatchCommand.Hangar) is { Length: > 0 } grown)
            foreach (var file in Directory.GetFiles(grown, "prefs.*")) File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
        Prefs.Open(folder);
        // An empty name marks a new save, so it is read after Prefs.Open and before the name is
        // set. A copied save only gets gold for its bets, a new one is grown to the level, and any
        // other keeps its holdings.
        var (level, isNew) = (asked.GetValue(MatchCommand.Level), CachePvp.Name.Length == 0);
        if (asked.Has(MatchCommand.Hangar)) Purse.Gold.Become(GoldForBets);
        else if (isNew)
        {
            new TourSave(level, HasPlenty: true).Grow();
            if (dice != null) PlayCommand.FieldSquad(level);
        }
        AnticheatCache.SetStatusLevelTutorial([level, 1]);
        if (isNew) CachePvp.Name = name;
        Program.StartGame(dice: dice);
        Await("the login",
            () => NetManager.Instance.IsOnline && CachePvp.coopPvPTournamentInfo != null && LoadingSceneManager.isHomeActive && !PlayerHand.IsKeptWaiting);
    }

    /// <summary>Nobody has won when the line breaks. At home he hears what became of his bet.</summary>
    private void LoseHost(bool isTeams)
    {
        Start(isTeams);
        var gold = CachePvp.GetGold();
        _hand.Wait(SecondsToCut);
        // The empty file is the sign that the match is under way; only then does the wait for the
        // broken line begin.
        File.WriteAllText(Path.Combine(asked.Said(OwnProcess.Folder), Flying), "");
        Await("the end of the line", () => !NetManager.Instance.IsOnline);
        Await("home", () => NetManager.Instance.IsOnline && InGamePvP.Instance == null && LoadingSceneManager.isHomeActive && !PlayerHand.IsKeptWaiting);
        _hand.Wait(SecondsToCut);
        Console.WriteLine($"{CachePvp.Name} is home again, with {CachePvp.GetGold() - gold:+0;-0;0} gold");
        // Only the name and GoldOnScreen carry something here: a purse that went from 900 to 1000
        // gives 100, and 0 means it is as it was when the level opened.
        LeaveReports([new MatchReport(CachePvp.Name, "", "", 0, 0, 0, 0, 0, CachePvp.GetGold() - gold, 0, 0, [])]);
        World.Quit();
    }

    private void Start(bool isTeams)
    {
        if (IsTournament) EnterTournament();
        else if (isTeams) Enter<PopupMainPvP2v2>(lobby => lobby.bStart());
        else Enter<PopupMainPvP1v1>(lobby => lobby.OnClickBtnFight());
        Await("the level", () => InGamePvP.Instance != null);
    }

    private List<MatchReport> Series(bool isTeams)
    {
        List<MatchReport> reports = [.. Enumerable.Range(0, asked.GetValue(MatchCommand.Rounds)).Select(_ => Play(isTeams))];
        reports.ForEach(Console.WriteLine);
        var kind = isTeams ? "Two against two" : IsTournament ? "Tournament" : "Duels";
        Console.WriteLine($"{kind}: {reports.Count(report => report.Result > 0)} of {reports.Count} won");
        return reports;
    }

    private MatchReport Play(bool isTeams)
    {
        if (asked.GetValue(MatchCommand.Invited) || asked.GetValue(MatchCommand.Partners))
        {
            MeetFriend(isTeams);
            Await("the level", () => InGamePvP.Instance != null);
        }
        else Start(isTeams);
        var (gold, session, waves) = (CachePvp.GetGold(), MainScene.Instance!, WaveCacheManager.Match!.Plan);
        var bet = isTeams ? OrrinCacheGame.GetBettingAmountPvP2v2() : OrrinCacheGame.GetBettingAmountPvP();
        // A Pilot is added for even seats only: of seats 0 to 3 these are 0 and 2. Idle leaves it
        // out there too.
        if (asked.GetValue(MatchCommand.Seat) % 2 == 0 && !asked.GetValue(MatchCommand.Idle))
            session.Object.Add<Pilot>().IsHuman = asked.GetValue(MatchCommand.Human);
        if (!asked.GetValue(MatchCommand.Alone)) session.Repeat(SecondsBetweenSkills, UseSkills);
        // MyResult may still hold the round before, so a duel is decided only by a result that
        // differs from last. The line's session is kept for a like reason: another one later means
        // that the line broke in between.
        var (last, screen, line) = (CachePvp.MyResult, new ScreenWatch(), Handshake.Session);
        bool IsDecided() => isTeams ? CachePvp.coopPvPRoomInfo?.data?.state == CoopPvPRoomData.END : CachePvp.MyResult is { } own && own != last;
        // Alone, points count at once; otherwise those of the last four seconds are left out.
        // Fewer points at the server than this are a fault, more are not.
        var flown = new Reported(asked.GetValue(MatchCommand.Alone) ? TimeSpan.Zero : LongestWay);
        // Watch and Note are here for what they record at each step and return true to let the
        // condition go on. Behind IsDecided they would run only once the match is over.
        Await("the result", () => Watch(screen) && flown.Note(BattleLoot.Current.Score) && IsDecided());
        if (asked.GetValue(MatchCommand.Alone))
            Console.WriteLine($"In view {screen.InView:0.0}, thin {screen.ThinShare:P0}, longest silence {screen.LongestSilence.Seconds:0.0} s");
        var (paid, kills) = (CachePvp.GetGold() - gold, session.numEnemyKilled);
        // Without its line a match ends without a screen.
        Await("the result's screen", () => line != Handshake.Session || PopupStack.ToArray().Any(popup => popup is WinLosePvP));
        if (line != Handshake.Session) throw new TimeoutException($"{CachePvp.Name} has lost its line in the match");
        var room = CachePvp.coopPvPRoomInfo?.data;
        // A room has teams 0 and 1, so 1 - index is the other side. A duel takes its scores from
        // CachePvp instead.
        var (id, result, ours, theirs) = isTeams && room!.TeamOf(CachePvp.Code) is { } team
            ? (room.id, team.result, team.score, room.teams[1 - team.index].score)
            : (CachePvp.RoomInfo!.roomId, CachePvp.MyResult!.result, CachePvp.MyResult.score, CachePvp.OpponentResult!.score);
        // Of four games on a bad line each has its own sum.
        if ((!isTeams || asked.GetValue(MatchCommand.Alone)) && ours < flown.Score)
            _faults.Add($"The server has counted {ours} of {flown.Score} points");
        return new MatchReport(CachePvp.Name, id!, waves, result, ours, theirs, bet, paid, CachePvp.GetGold() - gold, kills, PaceOf(ours, isTeams), _faults);
    }

    private static void UseSkills()
    {
        PanelSkillController.Instance?.BtnUseSkill();
        PanelSkillController.Instance?.BtnUseWingSkill();
    }

    private static bool Watch(ScreenWatch screen)
    {
        if (LevelManager.Instance is { } level && MainScene.Instance is { gameFinished: false }) screen.Look(level, LevelRun.CountInView(level));
        return true;
    }

    /// <summary>Points a second against enemies of strength 1, as duels.json counts them.</summary>
    private double PaceOf(int points, bool isTeams)
    {
        if (IsTournament) return points / (WaveCacheManager.StrengthOfTournament * PvPDataHelper.Instance.pLevel[0]) / CachePvp.PlayTime;
        var (tier, row) = (PvPDataHelper.Instance.minTier, BattleContext.PowerRow(PvPDataHelper.Instance.minPower, PvPDataHelper.Instance.minTier));
        var strength = isTeams ? tier == 1 ? row.pvp_2v2_coeff_tier1 : row.pvp_2v2_coeff_tier2 : tier == 1 ? row.pvp_coeff_tier1 : row.pvp_coeff_tier2;
        // With 12000 points, strength 2 and a play time of 60 seconds this is 12000 / 2 / 60 = 100
        // a second.
        return points / strength / CachePvp.PlayTime;
    }

    private void Enter<TLobby>(Action<TLobby> start) where TLobby : DuelLobby<TLobby>
    {
        _hand.WaitForStage();
        HomeWays.CloseAll();
        var lobby = HomeUIManager.Instance!.GetPopup<TLobby>()!.ShowPopup2();
        Await("the lobby", () => !PopupStageManager.isWaiting);
        // The bet has to be chosen before start, which leaves the lobby for the match.
        lobby.OnClickBtnBetMax();
        start(lobby);
    }

    /// <summary>With any squad, all of it fully grown.</summary>
    private void EnterTournament()
    {
        _hand.WaitForStage();
        HomeWays.CloseAll();
        CacheGame.SetSquadDataTournament(0,
            asked.GetValue(MatchCommand.Squad) ?? new SquadData { AircraftType = 1, LeftDroneType = 1, RightDroneType = 2, WingType = 1 });
        var lobby = HomeUIManager.Instance!.GetPopup<PopupTournament>()!.ShowPopup2();
        // An open lobby is not enough: the tournament's info has to be there too, with at least
        // one ticket left.
        Await("the lobby", () => !PopupStageManager.isWaiting && CachePvp.megaTournamentInfo?.info is { ticket: > 0 });
        lobby.bStart();
    }

    /// <summary>When it is there.</summary>
    private void Try(string method)
    {
        // Unlike Press this neither waits nor fails: without such a control at this moment nothing
        // happens.
        if (!PopupStageManager.isWaiting && new Glance().Controls.Find(control => control.Calls(method)) is { } button) _hand.Use(button);
    }

    private void Press(string method) => Press(method, control => control.Calls(method));

    /// <summary>
    /// Use is part of the condition, so the control is looked up afresh and tried again until Use
    /// returns true.
    /// </summary>
    private void Press(string what, Predicate<ScreenControl> isMeant) =>
        Await(what, () => !PopupStageManager.isWaiting && new Glance().Controls.Find(isMeant) is { } button && _hand.Use(button));

    /// <summary>
    /// _clock runs from the making of this player, so LongestMatch bounds all rounds together and
    /// LongestWait a single wait. The time stands in the condition to end the wait early, and is
    /// checked again because WaitUntil returns true then as well.
    /// </summary>
    private void Await(string what, Func<bool> isThere)
    {
        // Whoever has started this game ends it soon after.
        if (!_hand.WaitUntil(() => _clock.Elapsed > MatchCommand.LongestMatch || isThere(), LongestWait) || _clock.Elapsed > MatchCommand.LongestMatch)
            throw new TimeoutException($"{CachePvp.Name} waits in vain for {what}, at {new Glance().Screen}. {string.Join('\n', _faults)}");
    }

    /// <summary>The score that the server must have heard of by now. A game counts on until the result comes, and when nobody flies any more.</summary>
    private sealed class Reported(TimeSpan way)
    {
        private const double SecondsOfLastShots = 1, SecondsToReport = 0.5;

        private readonly Stopwatch _clock = Stopwatch.StartNew();
        private readonly Queue<(TimeSpan At, long Score)> _onTheWay = [];
        private double _until = double.MaxValue;
        private long _flown;

        public long Score { get; private set; }

        public bool Note(long score)
        {
            // The earliest end wins. With a play time of 60, a flight that begins at 10 counts
            // until 69.5; if the wait for the battle's end shows at 40, it counts until 41. After
            // that _flown stays as it is.
            if (InGamePvP.Instance is { lWaitReady.Active: false } match)
                _until = Math.Min(_until, Time.RealNow + (match.lWaitBattleEnd.Active ? SecondsOfLastShots : CachePvp.PlayTime - SecondsToReport));
            if (Time.RealNow < _until) _flown = score;
            // With a way of 4 seconds, a score noted at 10.0 becomes Score at the first note from
            // 14.0 on, and until the first one is that old Score stays 0.
            _onTheWay.Enqueue((_clock.Elapsed, _flown));
            while (_onTheWay.TryPeek(out var oldest) && oldest.At <= _clock.Elapsed - way) Score = _onTheWay.Dequeue().Score;
            return true;
        }
    }
}

/*
 * Plays each side mode from end to end: in by its buttons, through the fight, home again, and then
 * a comparison of the save with the result. Marked finds the flights by their attribute, and All
 * binds them to this player under their names. Most flights share one path: GoHome, TakeOff,
 * Fight, Return and Expect, with Fly joining the middle two. Career presses and fights for them,
 * Session holds the result of the level, and ModePlayer decides difficulty, revivals and skills.
 * Amounts such as gems or coins are read before an action and again after it, so the order of
 * those reads matters.
 */
using System.Reflection;

namespace Quorvel.Game.Modes;

/// <summary>Who flies the side modes, and what he chooses.</summary>
/// <param name="Level">How far he is in the campaign; his squad is stronger than that asks for.</param>
/// <param name="Guardian">The level of his ship for the tower.</param>
/// <param name="Difficulty">Of the tower and the trials; 0 leaves each its usual one.</param>
/// <param name="Boss">The assault's boss by his place in each stage, from 1; 0 leaves it to the draw.</param>
public sealed record ModePlayer(int Level, int Guardian, int Difficulty, int Boss)
{
    /// <summary>
    /// The tower has no usual difficulty to fall back on, so 0 becomes 1 and 3 stays 3. The records
    /// are read at this number less one, which must not go below zero.
    /// </summary>
    public int TowerDifficulty => Math.Max(1, Difficulty);

    /// <summary>He flies right into what he shoots at, uses his skills whenever he can, and pays for no second life.</summary>
    public bool IsClumsy { get; init; }

    /// <summary>
    /// He sees as a person does and pays for no second life; his endless run goes on to its end, and his assault is the hardest that is open.
    /// </summary>
    public bool IsPerson { get; init; }
}

/// <summary>
/// A player who enters each side mode by its buttons, lets the pilot fly, and comes home. Each flight tells how it went, or throws.
/// The pilot may lose: what is checked is that the save says what happened.
/// </summary>
public sealed partial class ModeFlights(PlayerHand hand, ModePlayer who)
{
    /// <summary>
    /// Ends an endless run early for everyone but a person, whose run goes on until he loses.
    /// </summary>
    private const int EndlessWaves = 12;
    private const float LongestWay = 30, LongestFight = 1500;

    private const float SecondsBetweenSkills = 1;

    /// <summary>
    /// A clumsy player and a person get no revival; for the others int.MaxValue stands for no
    /// limit.
    /// </summary>
    private readonly Career _player = new(hand)
    {
        Revivals = who.IsClumsy || who.IsPerson ? 0 : int.MaxValue, IsClumsy = who.IsClumsy, IsHuman = who.IsPerson,
    };

    /// <summary>The line breaks before the game can say this.</summary>
    public Action<string> LoseLineAt { get; init; } = _ => { };

    /// <summary>By their names: a new one is a method with the mark, in this class's part of its own.</summary>
    public IReadOnlyDictionary<string, Func<string>> All => Marked.ToDictionary(flight => flight.Name, flight => flight.Fly.CreateDelegate<Func<string>>(this));

    /// <summary>
    /// Static, so the names can be listed without a hand or a player.
    /// </summary>
    public static IEnumerable<string> Names => Marked.Select(flight => flight.Name);

    /// <summary>
    /// Only instance methods that are not public are searched, so a public or static flight would
    /// not be found. Each must take nothing and return a string, or binding it in All throws; two
    /// with one name throw there too.
    /// </summary>
    private static IEnumerable<(string Name, MethodInfo Fly)> Marked =>
        from method in typeof(ModeFlights).GetMethods(BindingFlags.Instance | BindingFlags.NonPublic)
        let mark = method.GetCustomAttribute<FlightAttribute>()
        where mark != null
        select (mark.Name, method);

    /// <summary>
    /// Only to be used while a level's scene exists; the exclamation mark does not check it.
    /// </summary>
    private static MainScene Session => MainScene.Instance!;

    /// <summary>Writes him into the open save.</summary>
    public void Grow()
    {
        // The general save is grown first, and the ship and drone for the side modes are put on
        // top of it.
        new TourSave(who.Level, HasPlenty: true).Grow();
        OrrinCacheGame.SetTutorialCompleted(TutorialType.Pilot_Recruit);
        Give(HangarShelf.Ships, (int)AircraftTypeEnum.Guardian, who.Guardian);
        Give(HangarShelf.Drones, (int)WingmanTypeEnum.AutoGatlingGun, who.Level);
        // The copy changes the right drone alone and keeps the rest of the first squad slot.
        CacheGame.SetSquadData(0, CacheGame.GetSquadData(0) with { RightDroneType = (int)WingmanTypeEnum.AutoGatlingGun });
    }

    private static void Give(HangarShelf shelf, int type, int level)
    {
        // A unit is unlocked before its rank and level are touched. The rank then climbs step by
        // step until it admits the wanted level or reaches X5.
        shelf.UnitOf(type).Unlock();
        while (shelf.HighestLevelOf(type) < level && shelf.RankOf(type) < Rank.X5) shelf.SetRank(type, shelf.RankOf(type) + 1);
        // A level is never lowered and never asked above the rank's limit. With 60 wanted, a limit
        // of 50 and a unit at 40, min gives 50 and max keeps 50; a unit already at 50 stays there.
        shelf.SetLevel(type, Math.Max(shelf.LevelOf(type), Math.Min(level, shelf.HighestLevelOf(type))));
    }

    /// <summary>
    /// The message is built before the call even when all is well, so whatever it reads must be
    /// readable on success too.
    /// </summary>
    private static void Expect(bool isSo, string what)
    {
        if (!isSo) throw new InvalidOperationException(what);
    }

    [Flight("rescue")]
    private string Rescue() => Trial(Mode_Extra.Rescue, 1);

    [Flight("timer")]
    private string Timer() => Trial(Mode_Extra.Timer, 3);

    /// <summary>
    /// The one trial flown as Survive, which Trial turns into the drones' kind instead of the
    /// ships'.
    /// </summary>
    [Flight("hole")]
    private string Hole() => Trial(Mode_Extra.Survive, 1);

    /// <summary>
    /// Flies one trial and checks three things in the save: the difficulty that is open, the
    /// progress and the coins. The usual difficulty counts only when the player has chosen none.
    /// </summary>
    private string Trial(Mode_Extra mode, int usual)
    {
        var difficulty = who.Difficulty > 0 ? who.Difficulty : usual;
        GoHome();

        // The first visit of a day draws the ships' mode.
        HomeScene.ChangeDataByDate();
        // The coins are a running total, so the amount before the flight is kept and subtracted
        // later.
        var (kind, coins) = (mode == Mode_Extra.Survive ? Type_Mode_Extra.Drone : Type_Mode_Extra.Aircraft, AnticheatCache.GetNumberResourceModeTrial());
        // This has to follow the day's draw above, which would otherwise replace the mode asked
        // for.
        if (kind == Type_Mode_Extra.Aircraft) RuvoCacheGame.SetTypeModeExtraAircraft((int)mode);
        // The difficulty goes to two places: the flight to come, and the save, where it is also
        // the highest one open.
        Flight.Choose(Flight.Current with { TrialDifficulty = difficulty });
        WexoCacheGame.SetDifficultOtherMode(GameContext.ModeGamePlay.Extra, difficulty, kind);
        var open = OpenDifficulty();
        var result = Fly(nameof(PopupSelectLevelExtra.ButtonStart), nameof(PopupInfoExtra.OnClickButtonNext), $"ButtonMode{kind}",
            nameof(PopupSelectLevelHome.OnClickButtonExtra), nameof(PopupHome.OnClickBtnCampaign));
        Return<PopupMainTrial>(nameof(PopupCompleteExtra.ButtonBack));
        var (progress, paid) = (WexoCacheGame.GetProcessGameNewModeExtra(), AnticheatCache.GetNumberResourceModeTrial() - coins);
        // A win opens the next difficulty and a loss opens nothing. With 3 open and 3 flown, a win
        // must leave 4 and a loss 3.
        Expect(OpenDifficulty() == (result.IsWon ? Math.Max(open, difficulty + 1) : open), $"{result.End}, and difficulty {OpenDifficulty()} is open");
        // Outside the rescue, progress counts waves and a win needs them all. In the rescue it
        // counts pilots, and a win may leave some behind.
        Expect(!result.IsWon || mode == Mode_Extra.Rescue || progress == Trials.Waves, $"Won with {progress} waves");
        // Pay is the share of a full run's coins that the progress earns, measured in pilots for
        // the rescue and in waves otherwise. Multiplying first keeps a whole-number division from
        // losing the share.
        Expect(paid == progress * Trials.CoinsOfRun / (mode == Mode_Extra.Rescue ? Trials.Pilots : Trials.Waves), $"{paid} coins were paid for {progress}");
        return $"{result.End} at difficulty {difficulty} after {result.Seconds} s with {progress}: {paid} coins, difficulty {OpenDifficulty()} is open";

        // Reads the save anew at each call, which is why the value before the flight is kept in a
        // variable.
        int OpenDifficulty() => WexoCacheGame.GetDifficultOtherMode(GameContext.ModeGamePlay.Extra, kind);
    }

    /// <summary>
    /// Flies an assault wave by wave, noting time and damage for each boss. Of the ships drawn for
    /// it one is dropped and his own is added, so the list does not grow unless it was empty.
    /// </summary>
    [Flight("assault")]
    private string Assault()
    {
        GoHome();
        if (who.IsPerson) WexoCacheGame.CurrentDifficultBossAssaultSelected = Math.Min(ModeScreens.Difficulties, PopupMainBossAssault.maxDifficult);
        Return<PopupLevelInfo>(nameof(PopupSelectLevelHome.OnClickButtonBossAssault), nameof(PopupHome.OnClickBtnCampaign));

        // The run has drawn the ships it admits; his own is made one of them.
        WexoCacheGame.SetListAircraftCanUseString(StoredNumbers.Write(WexoCacheGame.GetListAircraftCanUseBossAssault().Skip(1)
            .Union([CacheGame.GetSquadData(0).AircraftType]).ToList()));
        // The player counts bosses from 1 and ChooseBosses from 0. It rewrites the stored plan, so
        // it comes before take-off.
        if (who.Boss > 0) ChooseBosses(who.Boss - 1);
        TakeOff(nameof(PopupSelectLevelBossAssault.ButtonStart), nameof(PopupMainBossAssault.ButtonNext));
        List<string> fights = [];
        while (Session.Result == null)
        {
            // Kept before the wave, because hits and hulls are running counts and only their
            // growth belongs to this wave.
            var (fought, began, hits, lost) = (AssaultRun.Wave, Time.RealNow, BattleState.HitsTaken, BattleState.HullsLost);
            // Comes back when the wave number moves on or the fight is over, and the outer loop
            // then asks for the result.
            _ = Fight(() => AssaultRun.Wave != fought);
            // A stage ends with its boss, so only its last wave is reported. Were there 5 waves to
            // a stage, wave 10 would give 10 / 5 - 1 = 1, the second stage counted from 0.
            if (fought % AssaultRun.WavesOfStage == 0)
                fights.Add($"{BossOf(fought / AssaultRun.WavesOfStage - 1)} {Time.RealNow - began:0} s, {BattleState.HitsTaken - hits} hits, "
                    + $"{BattleState.HullsLost - lost:0.0} hulls");
        }

        var (result, wave, boxes) = (Session.Result, AssaultRun.Wave, WexoCacheGame.GetListRewardResult().listRewards.Count);
        // A loss pays only for stages that were finished. With 5 waves to a stage, falling in wave
        // 10 gives (10 - 1) / 5 = 1 box, and falling in wave 11 gives 2.
        Expect(boxes == (result.IsWon ? AssaultRun.Stages : (wave - 1) / AssaultRun.WavesOfStage), $"{result.End} with {boxes} boxes at wave {wave}");
        Return<PopupLevelInfo>(nameof(PopupCompleteBossAssault.ButtonNext));
        return $"{result.End} after {result.Seconds} s at wave {wave}: {boxes} boxes, difficulty {PopupMainBossAssault.maxDifficult} is open "
            + $"({string.Join(", ", fights)})";

        static string BossOf(int stage) => AssaultRun.PictureOf(stage, AssaultRun.Load()!.miniDataBossAssaults[stage].indexBoss);
    }

    /// <summary>A stage with fewer bosses keeps the one it has drawn.</summary>
    private static void ChooseBosses(int place)
    {
        // The boss of a stage is held twice, in the plan of waves and in the record of the run.
        // Both are changed alike, or the fight and the report would name different bosses.
        var (plan, run) = (DataForLevel.CreateFromData(WexoCacheGame.GetDataWaveBossAssault()), AssaultRun.Load()!);
        foreach (var stage in Enumerable.Range(0, AssaultRun.Stages).Where(stage => place < AssaultRun.BossesOf(stage).Count))
        {
            // The boss has the last wave of his stage. Waves count from 1 and the list from 0,
            // hence the index one lower below.
            var wave = (stage + 1) * AssaultRun.WavesOfStage;
            plan.miniDatas[wave - 1] = new MiniDataForLevel(wave, run.miniDataBossAssaults[stage].indexBoss = place);
        }

        // The changes above are made to objects in memory; these two writes put them into the save
        // as text.
        WexoCacheGame.SetDataWaveBossAssault(plan.ToString());
        WexoCacheGame.SetDataBossAssault(run.ToString());
    }

    [Flight("endless")]
    private string Endless()
    {
        GoHome();
        TakeOff(nameof(PopupSelectLevelEndless.ButtonStart), nameof(PopupSelectLevelHome.OnClickButtonEndless), nameof(PopupHome.OnClickBtnCampaign));
        var began = Time.RealNow;
        // A person never has enough, so for him this returns only when the run is over.
        var stops = Fight(() => !who.IsPerson && PanelUITop.Instance!.numWaveEndlessPassed >= EndlessWaves);
        // The pilot is switched off before the run is closed, so that he does not fly on behind
        // the closing screens.
        Scenes.Find<Pilot>()?.Enabled = false;
        // Put together before leaving the level, since it reads the level's own panel and
        // counters.
        var run = !who.IsPerson ? "" : $"{PanelUITop.Instance!.numWaveEndlessPassed} waves in {Time.RealNow - began:0} s "
            + $"for {BattleState.HullsLost:0.0} hulls, at last against {Career.Opponents}; ";
        // A run stopped after its twelve waves has no result yet and is ended as lost. One that
        // has ended by itself must not be ended again.
        if (Session.Result == null) Session.EndLevel(GameStateType.GameOver);
        Return<PopupLevelInfo>(nameof(PopupGameLose.BackListLevel));
        // The board is filled by a later answer. It is compared with the best wave in the save,
        // which may come from an earlier run.
        Expect(hand.WaitUntil(() => SCLeaderBoardEndless.sc?.player?.medal == WexoCacheGame.GetHighestWaveEndless(), LongestWay),
            "The board does not show the run");
        return run + $"wave {WexoCacheGame.GetHighestWaveEndless()}, {stops} stop for cards, {WexoCacheGame.GetNumberBossKilled()} bosses, "
            + $"place {SCLeaderBoardEndless.sc!.player!.rank}";
    }

    /// <summary>One of each grown kind, and those with a boss that he has reached.</summary>
    [Flight("extra")]
    private string ExtraLevels() =>
        string.Join(", ", Enumerable.Range(1, who.Level).Where(level => level is 3 or 7 or 24 || Assets.PathOf($"Level{level}Ex.xml") != null).Select(level =>
        {
            // The sequence is lazy and string.Join draws one level at a time, so each flight is
            // home again before the next begins.
            GoHome();
            _player.PressUntil(() => PopupStageManager.isTop(typeof(PopupSelectLevelHome)), "The map never opened", nameof(PopupHome.OnClickBtnCampaign));
            // Levels below the first one with a requirement use that level's row.
            var row = ExtraLevelRequirementSheetSource.Get(Math.Max(level, FirstClear.FirstLevelWithRequirement));
            HangarShelf.Ships.UnitOf(row.aircraft_index).Unlock();
            // The rank is only raised; a better ship keeps its own.
            if ((int)HangarShelf.Ships.RankOf(row.aircraft_index) < row.rank_aircraft) HangarShelf.Ships.SetRank(row.aircraft_index, (Rank)row.rank_aircraft);
            // The required ship takes the second squad slot, unless it already leads the squad.
            if (row.aircraft_index != CacheGame.GetSquadData(0).AircraftType) CacheGame.SetSquadData(1, new SquadData { AircraftType = row.aircraft_index });
            ModeScreens.Popup<PopupSelectLevelHome>()!.ClickLevelItemObj(GameContext.LevelCampaignMode.Extra, LevelExtra.KindOf(level), level);
            var result = Fly(nameof(PopupSelectLvCampaign.Button_Play));
            Return<PopupSelectLevelHome>(nameof(PopupGameComplete.BackListLevel));
            return $"level {level} {result.End} after {result.Seconds} s with {result.Stars.Count(star => star)} stars";
        }));

    [Flight("try")]
    private string TryOut()
    {
        GoHome();
        var (ship, gold) = ((int)AircraftTypeEnum.VuvOdar, CacheGame.GetTotalCoin());
        // The ship on trial is noted before the popup is shown and the flight is confirmed.
        CacheGame.SetZizurShipUserTry(ship);
        HomeWays.Show(nameof(PopupTryPlane), new TryOut(0, HangarType.Aircraft, ship));
        var result = Fly(nameof(PopupTryPlane.OnClickConfirm));
        Return<PopupSquad>();
        // A try-out must neither pay nor give the ship away. The check only holds for a save that
        // did not own the ship before.
        Expect(CacheGame.GetTotalCoin() == gold && !HangarShelf.Ships.IsOwned(ship), "The try-out left something in the save");
        return $"{result.End} after {result.Seconds} s";
    }

    /// <summary>
    /// Climbs room by room for as long as the tower says that the climb goes on, then compares the
    /// rooms won with the tower's own record.
    /// </summary>
    [Flight("tower")]
    private string Tower()
    {
        var tower = BeginClimb();
        // The least health starts at the maximum, so that the first room can only lower it.
        var (rooms, won, revivals, prizes, leastHealth, bossFights) = (0, 0, 0, 0, WrapperClimbTower.MaxHp, new List<string>());
        for (; tower.IsClimbing; rooms++)
        {
            // Rooms are counted when they are done and levels from 1, so after two rooms the tower
            // must stand at level 3.
            Expect(tower.GetLevel() == rooms + 1, $"After {rooms} rooms comes room {tower.GetLevel()}");
            EnterRoom(tower);
            var (stops, secondsOfBoss) = FightRoom();
            (won, revivals) = (won + (Session.Result!.IsWon ? 1 : 0), revivals + stops);
            if (secondsOfBoss > 0) bossFights.Add($"{secondsOfBoss:0} s");
            leastHealth = Math.Min(leastHealth, tower.client.hp);
            if (BuyPrizes(tower)) prizes++;
            // The way on differs from room to room, so Onward picks the button from the controls
            // in sight.
            _player.PressUntil(() => Career.IsAtHome, "The way home never ended", controls => Onward(tower, controls));
        }

        Return<PopupClimbTower>();
        // Records are kept by difficulty from 0. The equality expects that no earlier climb has
        // left a higher record at this one.
        Expect(tower.client.maxFloor[who.TowerDifficulty - 1] == won,
            $"{won} rooms were won, the record says {tower.client.maxFloor[who.TowerDifficulty - 1]}");
        ClaimFloors();
        return $"{won} of {rooms} rooms won, {revivals} revivals, {prizes} prizes bought, health down to {leastHealth}, "
            + $"bosses in {string.Join(" and ", bossFights)}, difficulty {tower.client.maxLv} is open";
    }

    /// <summary>Flies the level to its end; no seconds when no boss came.</summary>
    private (int Stops, double SecondsOfBoss) FightRoom()
    {
        var (first, last) = (0.0, 0.0);
        // The question whether it is enough serves as a watch on the level: it notes the boss and
        // always says no, so the fight runs to its end.
        var stops = Fight(() =>
        {
            // A missing level manager counts as no boss. The first sighting is kept and the last
            // one moves on: seen from 12.0 to 47.5, the boss took 35.5 seconds.
            if (LevelManager.Instance?.AliveEnemy.Any(enemy => enemy is BossAction { IsBeaten: false }) == true)
                (first, last) = (first > 0 ? first : Time.Now, Time.Now);
            return false;
        });
        return (stops, last - first);
    }

    /// <summary>The Guardian is shot down three times in the first room.</summary>
    [Flight("fall")]
    private string Fall()
    {
        var tower = BeginClimb();
        EnterRoom(tower);
        List<int> prices = [];
        // A third price would end the loop as well, so a revival too many shows up in the check
        // below instead of going on forever.
        while (tower.IsClimbing && prices.Count < 3)
        {
            hand.Wait(5);
            // Damage as great as full health, past the shield and without delay, so the fall does
            // not depend on what the ship has left.
            AllPlayerManager.Ship?.TakeDamage(WrapperClimbTower.MaxHp, isDieImmediately: true, isDieSkipShield: true);
            Expect(hand.WaitUntil(() => !Glance.IsInFight, LongestWay), "Nothing followed the fall");
            var gems = CacheGame.GetTotalGem();
            // Either the revival brings the fight back or the climb has ended; only the first has
            // a price, which is noted below.
            _player.PressUntil(() => Glance.IsInFight || !tower.IsClimbing, "The fight never went on", nameof(PopupRevival.Btn_UseGem));
            if (tower.IsClimbing) prices.Add(gems - CacheGame.GetTotalGem());
        }

        Return<PopupClimbTower>(nameof(PopupNoticeClimbTower.OnClickYes));
        // Two revivals, at 20 and then 50 gems, and the third fall ends the climb: the level is
        // back at 0 and the health is full.
        Expect(prices is [20, 50] && tower.client is { curLv: 0, hp: WrapperClimbTower.MaxHp },
            $"Revivals cost {string.Join(", ", prices)} and left {tower.client.hp} health");
        return $"revived for {string.Join(" and ", prices)} gems, then the climb was over";
    }

    /// <summary>What was won before may be skipped: it pays without a fight.</summary>
    [Flight("skip")]
    private string SkipRuns()
    {
        // SkipRun is used for each mode in turn; what is set between the calls makes the next
        // mode's first difficulty count as beaten.
        SkipRun(nameof(PopupSelectLevelHome.OnClickButtonEndless));
        const int Beaten = 1;
        // With difficulty 2 open, difficulty 1 has been won, and that is the one selected for the
        // skip.
        WexoCacheGame.SetDifficultOtherMode(GameContext.ModeGamePlay.BossAssault, Beaten + 1, Type_Mode_Extra.Aircraft);
        WexoCacheGame.CurrentDifficultBossAssaultSelected = Beaten;
        SkipRun(nameof(PopupSelectLevelHome.OnClickButtonBossAssault));
        // The first visit of a day draws the ships' mode, and the day's flights may have used up its trials.
        HomeScene.ChangeDataByDate();
        WexoCacheGame.SetTimePlayTrialInDay(Type_Mode_Extra.Aircraft, 0);
        WexoCacheGame.SetDifficultOtherMode(GameContext.ModeGamePlay.Extra, Beaten + 1, Type_Mode_Extra.Aircraft);
        Flight.Choose(Flight.Current with { TrialDifficulty = Beaten });
        // Just what one skip requires, so that the trial can be skipped whatever the two before
        // have used.
        WexoCacheGame.SetEnergySkip(LevelSkips.energySkipRequire);
        SkipRun(nameof(PopupSelectLevelHome.OnClickButtonExtra));
        GoHome();
        var gems = CacheGame.GetTotalGem();
        // The purchase is proven by energy above 0, so it is only put to the test when the skips
        // have used up what there was.
        _player.PressUntil(() => WexoCacheGame.GetEnergySkip() > 0, "No energy could be bought", nameof(PopupNotice.OnOK),
            nameof(SkipLevelController.OnClickBtnBuyEnergy), nameof(PopupMainEndless.ButtonStart), nameof(PopupSelectLevelHome.OnClickButtonEndless),
            nameof(PopupHome.OnClickBtnCampaign));
        return $"skipped an endless run, an assault and a trial, and bought {WexoCacheGame.GetEnergySkip()} energy for {gems - CacheGame.GetTotalGem()} gems";
    }

    /// <summary>A code is typed as the line breaks. It pays on the next line, which finds him in a fight.</summary>
    [Flight("gift")]
    private string LateGift()
    {
        GoHome();
        // The break has to be arranged before the code is sent, since it is tied to that very
        // message.
        LoseLineAt(new CSGiftcode().GetEvent());
        _player.Redeem("CLEARSKIES");
        var gems = CacheGame.GetTotalGem();
        // If the line still held, the gift could come before the fight and the flight would prove
        // nothing.
        Expect(!NetManager.Instance.IsOnline, "The line never broke");
        TakeOff(nameof(PopupSelectLvCampaign.Button_Play), nameof(PopupHome.OnClickBtnPlay));
        // Connected again only after take-off, so that the gift finds him in the fight.
        NetManager.Instance.Start(NetManager.BuiltIn!());
        // Forgets the popups met so far; a claim from before the fight would otherwise pass the
        // check below.
        _player.Met.Clear();
        _ = Fight(() => false);
        var (paid, end) = (CacheGame.GetTotalGem() - gems, Session.Result!.End);
        Expect(paid > 0 && _player.Met.Contains(nameof(PopupClaim)), $"{paid} gems came, and he has met {string.Join(", ", _player.Met)}");
        Return<PopupHome>();
        return $"{paid} gems came in the fight, which ended as {end}";
    }

    private void SkipRun(string way)
    {
        GoHome();
        var energy = WexoCacheGame.GetEnergySkip();
        // The endless run and the assault end on a level popup that Return can wait for. The trial
        // has its own screen, reached by choosing the ships' mode first.
        if (way != nameof(PopupSelectLevelHome.OnClickButtonExtra)) Return<PopupLevelInfo>(way, nameof(PopupHome.OnClickBtnCampaign));
        else _player.PressUntil(() => Scenes.Find<PopupSelectLevelExtra>() is { InPlay: true }, "No trial was offered",
            nameof(PopupInfoExtra.OnClickButtonNext), $"ButtonMode{Type_Mode_Extra.Aircraft}", way, nameof(PopupHome.OnClickBtnCampaign));
        _player.PressUntil(() => PopupStageManager.isTop(typeof(PopupGameWinSkip)), $"Nothing was skipped by {way}", nameof(PopupNotice.OnOK),
            nameof(SkipLevelController.ClickBtnSkip), nameof(PopupMainEndless.ButtonStart), nameof(PopupMainBossAssault.ButtonNext));
        // Compared with the energy before the way in, so a skip that is free is an error.
        Expect(WexoCacheGame.GetEnergySkip() < energy, "A skipped run has cost nothing");
    }

    /// <summary>
    /// Opens the chosen difficulty by raising the tower's highest level step by step, then starts
    /// the climb. It throws when no tower is running.
    /// </summary>
    private WrapperClimbTower BeginClimb()
    {
        GoHome();
        var tower = WrapperClimbTower.Running ?? throw new InvalidOperationException("The server told of no tower");
        while (tower.client.maxLv < who.TowerDifficulty) tower.AddMaxLevel();
        HomeWays.Show(nameof(PopupClimbTower));
        _player.PressUntil(() => tower.IsClimbing, "The climb never began", nameof(PopupNoticeClimbTower.OnClickYes),
            nameof(PanelLobbyClimbTower.OnClickStart));
        return tower;
    }

    private void EnterRoom(WrapperClimbTower tower)
    {
        Return<PopupMapClimbTower>();
        // Several nodes may lie on the current floor, and the one with the highest type is taken.
        // Nodes without info match no floor; a floor without any node would fail here.
        ModeScreens.Popup<PopupMapClimbTower>()!.Object.GetAll<UINodeControl>().Where(node => node.nodeInfo?.floor == tower.client.floor)
            .MaxBy(node => node.nodeInfo!.type)!.OnClick();
        TakeOff(nameof(PopupLevelPrepareClimbTower.OnClickPlay));
    }

    private void GoHome() => _player.PressUntil(() => Career.IsAtHome && Career.RestsAtHome, "Home never came free");

    /// <summary>
    /// Both must hold: he is out of the level, and the wanted popup is the top one. The buttons are
    /// those that may be needed on the way.
    /// </summary>
    private void Return<T>(params string[] buttons) =>
        _player.PressUntil(() => Career.IsAtHome && PopupStageManager.isTop(typeof(T)), $"The way back never led to {typeof(T).Name}", buttons);

    /// <summary>
    /// A whole flight for callers with nothing to watch: never enough means fighting until the
    /// level has a result, which is then there to return.
    /// </summary>
    private LevelResult Fly(params string[] buttons)
    {
        TakeOff(buttons);
        _ = Fight(() => false);
        return Session.Result!;
    }

    private void TakeOff(params string[] buttons)
    {
        // Comes first because the skills below are repeated by the session of the level that it
        // starts.
        _player.TakeOff(buttons);
        // A ship that only carries others has nothing else to do.
        if (who.IsClumsy || AllPlayerManager.Ship is { OnlyCarries: true })
            Session.Repeat(SecondsBetweenSkills, () => Scenes.Find<PanelSkillController>()?.BtnUseSkill());
    }

    /// <summary>Answers how often a popup had to be answered on the way.</summary>
    private int Fight(Func<bool> isEnough) => _player.Fight(isEnough);
}

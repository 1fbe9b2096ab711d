/*
 * Plays the side modes through their own buttons and checks what each run leaves in the save.
 * Every flight first calls GoHome, then prepares the save, and reaches the level through TakeOff.
 * Fight lets the pilot fly until the level has a result or the caller has seen enough, and Return
 * leads back to a given popup. A failed check or a wait that runs out throws through Expect. The
 * flights share one hand, one player and the open save, so they have to run one after another.
 */
namespace Quorvel.Game.Modes;

/// <summary>A strong player who enters each side mode by its buttons, lets the pilot fly, and comes home. Each flight tells how it went, or throws.</summary>
public sealed class ModeFlights(PlayerHand hand)
{
    /// <summary>
    /// Twelve waves go past the card offer that comes at wave 10, so an endless flight also has to
    /// get through that popup.
    /// </summary>
    private const int Level = 60, EndlessWaves = 12;
    private const float LongestWay = 30, LongestFight = 1500;

    private readonly Career _player = new(hand);

    /// <summary>
    /// Builds a new dictionary at each read; nothing flies until one of its functions is called.
    /// </summary>
    public IReadOnlyDictionary<string, Func<string>> All => new Dictionary<string, Func<string>>
    {
        ["rescue"] = () => Trial(Mode_Extra.Rescue, 1), ["timer"] = () => Trial(Mode_Extra.Timer, 3), ["hole"] = () => Trial(Mode_Extra.Survive, 1),
        ["assault"] = Assault, ["endless"] = Endless, ["extra"] = ExtraLevels, ["try"] = TryOut, ["tower"] = Tower,
    };

    private static MainScene Session => MainScene.Instance!;

    /// <summary>Writes him into the open save.</summary>
    public static void Grow()
    {
        new TourSave(Level, HasPlenty: true).Grow();
        OrrinCacheGame.SetTutorialCompleted(TutorialType.Pilot_Recruit);
        // The ship and the drone are unlocked first and then raised to the same level as the rest
        // of the save.
        foreach (var (shelf, type) in ((HangarShelf, int)[])[(HangarShelf.Ships, (int)AircraftTypeEnum.Guardian), (HangarShelf.Drones, (int)WingmanTypeEnum.AutoGatlingGun)])
        {
            shelf.UnitOf(type).Unlock();
            shelf.SetLevel(type, Level);
        }

        CacheGame.SetSquadData(0, CacheGame.GetSquadData(0) with { RightDroneType = (int)WingmanTypeEnum.AutoGatlingGun });
    }

    private static void Expect(bool isSo, string what)
    {
        if (!isSo) throw new InvalidOperationException(what);
    }

    /// <summary>
    /// Plays one trial and compares the coins it paid with the progress it made.
    /// </summary>
    private string Trial(Mode_Extra mode, int difficulty)
    {
        GoHome();
        // The coins are read before the flight, because the payment is checked as a difference
        // afterwards.
        var (kind, coins) = (mode == Mode_Extra.Survive ? Type_Mode_Extra.Drone : Type_Mode_Extra.Aircraft, AnticheatCache.GetNumberResourceModeTrial());
        if (kind == Type_Mode_Extra.Aircraft) RuvoCacheGame.SetTypeModeExtraAircraft((int)mode);
        // The inner assignment sets the selected difficulty, and the same value is stored for this
        // kind of trial.
        WexoCacheGame.SetDifficultOtherMode(GameContext.ModeGamePlay.Extra, WexoCacheGame.selectDifficultExtraMode = difficulty, kind);
        // The buttons are named backwards, from the one that starts the level to the one on the
        // home screen.
        var result = Fly(nameof(PopupSelectLevelExtra.ButtonStart), nameof(PopupInfoExtra.OnClickButtonNext), $"ButtonMode{kind}", nameof(PopupSelectLevelHome.OnClickButtonExtra), nameof(PopupHome.OnClickBtnCampaign));
        Return<PopupMainTrial>(nameof(PopupCompleteExtra.ButtonBack));
        var (progress, paid) = (WexoCacheGame.GetProcessGameNewModeExtra(), AnticheatCache.GetNumberResourceModeTrial() - coins);
        // Rescue measures progress against pilots, the other modes against waves. If a run were
        // worth 300 coins over 10 waves, 7 waves would have to pay 210.
        Expect(paid > 0 && paid == progress * Trials.CoinsOfRun / (mode == Mode_Extra.Rescue ? Trials.Pilots : Trials.Waves), $"{paid} coins were paid for {progress}");
        return $"{result.End} at difficulty {difficulty} after {result.Seconds} s with {progress}: {paid} coins, difficulty {WexoCacheGame.GetDifficultOtherMode(GameContext.ModeGamePlay.Extra, kind)} is open";
    }

    private string Assault()
    {
        GoHome();
        // The assault screen has to be open before the list of admitted ships is changed, since
        // the next step edits the list already drawn.
        Return<PopupLevelInfo>(nameof(PopupSelectLevelHome.OnClickButtonBossAssault), nameof(PopupHome.OnClickBtnCampaign));

        // The run has drawn the ships it admits; his own is made one of them.
        WexoCacheGame.SetListAircraftCanUseString(StoredNumbers.Write(WexoCacheGame.GetListAircraftCanUseBossAssault().Skip(1).Union([CacheGame.GetSquadData(0).AircraftType]).ToList()));
        var result = Fly(nameof(PopupSelectLevelBossAssault.ButtonStart), nameof(PopupMainBossAssault.ButtonNext));
        var (wave, boxes) = (AssaultRun.Wave, WexoCacheGame.GetListRewardResult().listRewards.Count);
        // One box is due for each boss beaten, and a run without any box fails.
        Expect(boxes > 0 && boxes == AssaultRun.BossesBeaten, $"{boxes} boxes at wave {wave}");
        Return<PopupLevelInfo>(nameof(PopupCompleteBossAssault.ButtonNext));
        return $"{result.End} after {result.Seconds} s at wave {wave}: {boxes} boxes, difficulty {PopupMainBossAssault.maxDifficult} is open";
    }

    private string Endless()
    {
        GoHome();
        TakeOff(nameof(PopupSelectLevelEndless.ButtonStart), nameof(PopupSelectLevelHome.OnClickButtonEndless), nameof(PopupHome.OnClickBtnCampaign));
        var stops = Fight(() => PanelUITop.Instance!.numWaveEndlessPassed >= EndlessWaves);
        // The flight ends the run itself once enough waves have passed, instead of waiting for the
        // ship to be lost.
        Session.EndLevel(GameStateType.GameOver);
        Return<PopupLevelInfo>(nameof(PopupGameLose.BackListLevel));
        // The board comes from the server, so its answer is awaited until it shows the same wave
        // as the save.
        Expect(hand.WaitUntil(() => SCLeaderBoardEndless.sc?.player?.medal == WexoCacheGame.GetHighestWaveEndless(), LongestWay), "The board does not show the run");
        return $"wave {WexoCacheGame.GetHighestWaveEndless()}, {stops} stop for cards, {WexoCacheGame.GetNumberBossKilled()} bosses, place {SCLeaderBoardEndless.sc!.player!.rank}";
    }

    /// <summary>
    /// Join pulls the levels one at a time, so each flight is home again before the next begins.
    /// </summary>
    private string ExtraLevels() => string.Join(", ", ((int[])[3, 7, 24]).Select(level =>
    {
        GoHome();
        _player.PressUntil(() => PopupStageManager.isTop(typeof(PopupSelectLevelHome)), "The map never opened", nameof(PopupHome.OnClickBtnCampaign));
        // Levels below the first one with a requirement use that first row.
        var row = ExtraLevelRequirementSheetSource.Get(Math.Max(level, FirstClear.FirstLevelWithRequirement));
        HangarShelf.Ships.UnitOf(row.aircraft_index).Unlock();
        // The required ship goes into the second squad, unless the first squad flies it already.
        if (row.aircraft_index != CacheGame.GetSquadData(0).AircraftType) CacheGame.SetSquadData(1, new SquadData { AircraftType = row.aircraft_index });
        ModeScreens.Popup<PopupSelectLevelHome>()!.ClickLevelItemObj(GameContext.LevelCampaignMode.Extra, LevelExtra.KindOf(level), level);
        var result = Fly(nameof(PopupSelectLvCampaign.Button_Play));
        Return<PopupSelectLevelHome>(nameof(PopupGameComplete.BackListLevel));
        return $"level {level} {result.End} after {result.Seconds} s with {result.Stars.Count(star => star)} stars";
    }));

    private string TryOut()
    {
        GoHome();
        var (ship, gold) = ((int)AircraftTypeEnum.VuvOdar, CacheGame.GetTotalCoin());
        CacheGame.SetZizurShipUserTry(ship);
        HomeWays.Show(nameof(PopupTryPlane), new TryOut(0, HangarType.Aircraft, ship));
        var result = Fly(nameof(PopupTryPlane.OnClickConfirm));
        Return<PopupSquad>();
        // A ship on trial may neither cost nor earn gold, and it must not stay in the hangar.
        Expect(CacheGame.GetTotalCoin() == gold && !HangarShelf.Ships.IsOwned(ship), "The try-out left something in the save");
        return $"{result.End} after {result.Seconds} s";
    }

    private string Tower()
    {
        GoHome();
        var tower = WrapperClimbTower.Running ?? throw new InvalidOperationException("The server told of no tower");
        HomeWays.Show(nameof(PopupClimbTower));
        _player.PressUntil(() => tower.IsClimbing, "The climb never began", nameof(PopupNoticeClimbTower.OnClickYes), nameof(PanelLobbyClimbTower.OnClickStart));
        var (rooms, leastHealth, bossFights) = (0, WrapperClimbTower.MaxHp, new List<string>());
        // One pass is one room. The loop ends when the tower says that the climb is over.
        for (; tower.IsClimbing; rooms++)
        {
            Expect(tower.GetLevel() == rooms + 1, $"After {rooms} rooms comes room {tower.GetLevel()}");
            Return<PopupMapClimbTower>();
            // Among the nodes of the current floor, the one with the highest type is taken.
            ModeScreens.Popup<PopupMapClimbTower>()!.Object.GetAll<UINodeControl>().Where(node => node.nodeInfo?.floor == tower.client.floor).MaxBy(node => node.nodeInfo!.type)!.OnClick();
            TakeOff(nameof(PopupLevelPrepareClimbTower.OnClickPlay));
            // Rooms without a boss yield 0 and add nothing to the list.
            if (SecondsOfBossFight() is > 0 and var seconds) bossFights.Add($"{seconds:0} s");
            leastHealth = Math.Min(leastHealth, tower.client.hp);
            _player.PressUntil(() => Career.IsAtHome, "The way home never ended", nameof(PopupClimbFountain.OnClickHeal), nameof(PopupGameComplete.BackListLevel));
        }

        Return<PopupClimbTower>();
        Expect(tower.client.maxFloor[0] > 0, "No room was won");
        return $"{rooms} rooms, best floor {tower.client.maxFloor[0]}, health down to {leastHealth}, bosses in {string.Join(" and ", bossFights)}, difficulty {tower.client.maxLv} is open";
    }

    /// <summary>Flies the level to its end; 0 when no boss came.</summary>
    private double SecondsOfBossFight()
    {
        var (first, last) = (0.0, 0.0);
        _ = Fight(() =>
        {
            // The first sighting fixes the start and each later one moves the end: a boss seen
            // from second 40 to second 65 gives 25.
            if (LevelManager.Instance?.AliveEnemy.Any(enemy => enemy is BossAction { IsBeaten: false }) == true) (first, last) = (first > 0 ? first : Time.Now, Time.Now);
            // Never enough, so Fight goes on to the level's end while this only watches.
            return false;
        });
        return last - first;
    }

    private void GoHome() => _player.PressUntil(() => Career.IsAtHome && Career.RestsAtHome, "Home never came free");

    private void Return<T>(params string[] buttons) => _player.PressUntil(() => Career.IsAtHome && PopupStageManager.isTop(typeof(T)), $"The way back never led to {typeof(T).Name}", buttons);

    private LevelResult Fly(params string[] buttons)
    {
        TakeOff(buttons);
        _ = Fight(() => false);
        // Fight was given no reason to stop early, so it returns only once a result exists.
        return Session.Result!;
    }

    private void TakeOff(params string[] buttons)
    {
        _player.PressUntil(() => !Career.IsAtHome, "The level could not be started", buttons);
        // Leaving home is not enough: the scene must have loaded and the level begun before anyone
        // reads Session.
        Expect(hand.WaitUntil(() => !LoadingSceneManager.isLoadingScene && MainScene.Instance is { HasBegun: true }, LongestWay), "The level never began");
    }

    /// <summary>Answers how often a popup had to be answered on the way.</summary>
    private int Fight(Func<bool> isEnough)
    {
        var pilot = new SceneObject("pilot").Add<Pilot>();
        for (var stops = 0; ; stops++)
        {
            // Wakes for a result, for the caller's condition, or for a popup that interrupts the
            // fight.
            Expect(hand.WaitUntil(() => Session.Result != null || isEnough() || !Glance.IsInFight, LongestFight), "The level never ended");
            // The pilot rests while buttons are pressed, and is woken only if the fight goes on.
            pilot.Enabled = false;
            if (Session.Result != null || isEnough()) return stops;
            _player.PressUntil(() => Glance.IsInFight, "The fight never went on", nameof(PopupRevival.Btn_UseGem));
            pilot.Enabled = true;
        }
    }
}

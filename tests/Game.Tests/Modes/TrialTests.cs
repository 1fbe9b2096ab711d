/*
 * Plays trial levels and the home screen's trial pages from end to end. The level tests go through
 * OpenTrial, which stores kind, mode and difficulty before it opens the level; they then feed the
 * counter panel or let the world run, and read the outcome from Session, the coin cache or the
 * map. The page tests start at home, show the preparation page and press its buttons. Choices and
 * counters live in static state that both sides share, so they must be set before the level or
 * page that reads them opens.
 */
using Quorvel.Game.Tests.Flow;

namespace Quorvel.Game.Tests.Modes;

public class TrialLevelTests : LevelTest
{
    private static PanelReSourceNewModeExtra Counters => PanelReSourceNewModeExtra.Instance!;

    [Theory]
    [InlineData(0, 17)]
    [InlineData(4, 21)]
    public void The_time_rush_is_lost_when_its_clock_runs_out(float picked, float seconds)
    {
        OpenTrial(Mode_Extra.Timer, 1);
        Counters.SetNumberResourceNewModeExtra(Mode_Extra.Timer, picked);
        // Stops 0.2 seconds short of the limit, less the time the level has played already. The
        // 0.4 seconds that follow cross it: with nothing picked up the level still runs at 16.8
        // and is lost by 17.2. A pick of 4 moves the limit from 17 to 21.
        World.Run(seconds - 0.2 - Counters.timePlayLevel);
        Assert.Null(Session.Result);
        World.Run(0.4);
        Assert.Equal(LevelEnd.Lost, Session.Result?.End);
    }

    [Fact]
    public void Ten_waves_pay_the_coins_once_and_open_the_next_difficulty()
    {
        OpenTrial(Mode_Extra.Timer, 3);
        // The bound is inclusive, so the panel hears 0 up to Trials.Waves itself, one call more
        // than there are waves.
        for (var wave = 0; wave <= Trials.Waves; wave++) Counters.OnNextWave(wave);
        Assert.Equal((LevelEnd.Won, 1200), (Session.Result!.End, AnticheatCache.GetNumberResourceModeTrial()));
        Assert.Equal(4, WexoCacheGame.GetDifficultOtherMode(GameContext.ModeGamePlay.Extra, Type_Mode_Extra.Aircraft));
        // The victory has paid the 1200 already, so a further claim must come back empty.
        Assert.Empty(Trials.Pay());
    }

    [Fact]
    public void A_run_that_never_ends_still_owes_the_coins_of_its_pilots()
    {
        OpenTrial(Mode_Extra.Rescue, 1);
        Counters.SetNumberResourceNewModeExtra(Mode_Extra.Rescue, 2);
        Assert.Equal(0, AnticheatCache.GetNumberResourceModeTrial());
        // Claimed twice on purpose: the total must stay at 400 and not double.
        _ = (Trials.Pay(), Trials.Pay());
        Assert.Equal(400, AnticheatCache.GetNumberResourceModeTrial());
    }

    [Fact]
    public void The_black_hole_waits_for_a_shield_to_end_and_a_victory_sets_its_prey_free()
    {
        OpenTrial(Mode_Extra.Survive, 1);
        var (ship, hole) = (AllPlayerManager.Ship!, Scenes.Find<CircleScaleSurvivalMode>()!);
        // The test itself is the holder of this hold, so the release further down has to name the
        // same object.
        ship.HoldReloading(this);
        // With the ship right at the hole's place, distance can't be the reason why it isn't
        // caught in the first second.
        ship.Object.Position = hole.Object.Position;
        World.Run(1);
        Assert.False(ship.aircraftIsStopMove);
        ship.ReleaseReloading(this);
        World.Run(1);
        Assert.True(ship.aircraftIsStopMove);

        // Ends the level while the ship is still caught; 2.5 seconds later it must be alive and
        // back at full size.
        Session.EndLevel(GameStateType.Victory);
        World.Run(2.5);
        Assert.Equal((true, Vector2.One), (ship.CurrentHP > 0, ship.Object.LocalScale));
    }

    [Fact]
    public void After_a_trial_the_map_opens_where_it_was_left_or_else_at_the_furthest_world()
    {
        (int Furthest, int Flown) levels = (60, 33);
        // The first round finds no place left behind and opens the furthest world, 9. Its
        // ButtonPrev turns the map to 8, which the second round must find again, although the
        // furthest level is still 60 and the flown one 33.
        foreach (var world in (int[])[9, 8])
        {
            OpenTrial(Mode_Extra.Timer, 1);
            CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, levels.Furthest);
            CacheGame.SetCurrentLevel(levels.Flown);
            Session.Leave(rules => rules.Quit());
            World.Run(4);
            ResultUIManager.GoHome(ReloadPopupEnum.SelectLevelHome);
            World.Run(5);
            Assert.Equal((typeof(PopupSelectLevelHome), world), (PopupStageManager.Current, ChangeDifficultCampaign.World));
            HomeUIManager.Instance!.GetPopup<PopupSelectLevelHome>()!.changeDifficultCampaign.ButtonPrev();
            World.Run(1);
        }
    }

    private static void OpenTrial(Mode_Extra mode, int difficulty)
    {
        // Open comes last because the level reads these choices as it starts. The difficulty goes
        // into both the flight and the cache, where a victory raises it, as from 3 to 4.
        Flight.Choose(Flight.Current with { TrialKind = Type_Mode_Extra.Aircraft, TrialDifficulty = difficulty });
        RuvoCacheGame.SetTypeModeExtraAircraft((int)mode);
        WexoCacheGame.SetDifficultOtherMode(GameContext.ModeGamePlay.Extra, difficulty, Type_Mode_Extra.Aircraft);
        Open(GameContext.ModeGamePlay.Extra);
    }
}

public class TrialPageTests : HomeTest
{
    public override void Dispose()
    {
        base.Dispose();
        // The reload target is static and would send the next test's home scene to a popup.
        PopupStackReload.HeadStackReload = ReloadPopupEnum.None;
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Both cases end at a count of 4: the fourth trial starts and is counted, the fifth is refused
    /// and leaves the count alone.
    /// </summary>
    [Theory]
    [InlineData(3, true)]
    [InlineData(4, false)]
    public void A_fifth_trial_of_ships_is_refused(int played, bool starts)
    {
        StartAtHome(60);
        Flight.Choose(Flight.Current with { TrialKind = Type_Mode_Extra.Aircraft });
        Trials.MendModes();
        WexoCacheGame.SetTimePlayTrialInDay(Type_Mode_Extra.Aircraft, played);
        ModeScreens.Preparation!.ShowPopup(PopupLevelPrepareInfoType.Extra);
        World.Run(2);
        ModeScreens.Preparation.Object.GetInChildren<PopupSelectLevelExtra>()!.ButtonStart();
        Assert.Equal((starts, 4), (LoadingSceneManager.isLoadingScene, WexoCacheGame.GetTimePlayTrialInDay(Type_Mode_Extra.Aircraft)));
    }

    [Theory]
    [InlineData(PopupLevelPrepareInfoType.Extra)]
    [InlineData(PopupLevelPrepareInfoType.BossAssault)]
    public void Midnight_brings_new_plays_to_who_waits_for_them(PopupLevelPrepareInfoType kind)
    {
        var began = new DateTime(2026, 3, 4, 23, 59, 50, DateTimeKind.Utc);
        var start = Time.RealNow;
        // Ties the wall clock to the world's time, ten seconds before midnight. The later run of
        // 12 seconds is therefore sure to cross into the next day.
        WallClock.Set(() => began.AddSeconds(Time.RealNow - start));
        StartAtHome(60);
        Flight.Choose(Flight.Current with { TrialKind = Type_Mode_Extra.Aircraft });
        Trials.MendModes();
        // Uses up the plays of both modes, so one setup serves either page.
        WexoCacheGame.SetTimePlayTrialInDay(Type_Mode_Extra.Aircraft, Trials.timePlayMaxAircraft);
        WexoCacheGame.SetTimePlayBossAssaultInDay(AssaultRun.AttemptsADay);
        ModeScreens.Preparation!.ShowPopup(kind);
        World.Run(1);
        Assert.False(MayStart());
        World.Run(12);
        Assert.True(MayStart());

        // Falls through to the boss page only when no trial page is found; a trial page whose
        // button is hidden gives false, not null.
        bool MayStart() => ModeScreens.Preparation!.Object.GetInChildren<PopupSelectLevelExtra>()?.gButtonNext.ActiveInTree
            ?? ModeScreens.Preparation!.Object.GetInChildren<PopupSelectLevelBossAssault>()!.gButtonNext.ActiveInTree;
    }

    [Fact]
    public void The_drones_that_a_trial_misses_withhold_no_other_modes_skip()
    {
        StartAtHome(60);
        Flight.Choose(Flight.Current with { TrialKind = Type_Mode_Extra.Drone });
        Trials.MendModes();
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 1, LeftDroneType = 1 });
        // The trial page is asked first, so a refusal that lingered would show up on the boss
        // page.
        Assert.Equal([false, true], [OffersSkip(PopupLevelPrepareInfoType.Extra), OffersSkip(PopupLevelPrepareInfoType.BossAssault)]);

        bool OffersSkip(PopupLevelPrepareInfoType kind)
        {
            var page = ModeScreens.Preparation!;
            page.ShowPopup(kind);
            World.Run(1);
            // Changes the coin total while the page is open, so the offer is read after the page
            // could react to it.
            CacheGame.SetTotalCoinRuvoQB(CacheGame.GetTotalCoin() + 1);
            var isOffered = page.skipLevelController.btnSkip.Active;
            page.OnClickBtnBack();
            World.Run(1);
            return isOffered;
        }
    }

    [Fact]
    public void A_trial_stays_chosen_when_the_page_below_offers_its_level_again()
    {
        StartAtHome(60);
        Flight.Choose(Flight.OnMap(5) with { TrialKind = Type_Mode_Extra.Aircraft });
        ModeScreens.Preparation!.ShowPopup(PopupLevelPrepareInfoType.Campaign);
        World.Run(1);
        HomeWays.Show(nameof(PopupMainTrial));
        World.Run(1);
        ModeScreens.Popup<PopupMainTrial>()!.ButtonModeDrone();
        World.Run(1);
        // Goes back page by page; an empty stack ends the loop too.
        while (PopupStack.Peek() is { } top and not PopupLevelPrepareInfo)
        {
            top.OnClickBtnBack();
            World.Run(1);
        }

        // Going back restores campaign level 5, but the drones chosen in between must not give way
        // to the aircraft chosen at first.
        Assert.Equal((GameContext.ModeGamePlay.Campaign, 5, Type_Mode_Extra.Drone), (GameContext.modeGamePlay, GameContext.CURRENTLEVEL, Trials.Kind));
    }

    [Fact]
    public void A_trial_that_starts_at_midnight_is_the_one_that_was_chosen()
    {
        var (now, drawn) = (new DateTime(2026, 3, 4, 23, 59, 50, DateTimeKind.Utc), Mode_Extra.Stone_wall);
        WallClock.Set(() => now);
        StartAtHome(60);
        Flight.Choose(Flight.Current with { TrialKind = Type_Mode_Extra.Aircraft });
        RuvoCacheGame.SetTypeModeExtraAircraft((int)drawn);
        ModeScreens.Launch("RescueLevel", Flight.In(GameContext.ModeGamePlay.Extra), ReloadPopupEnum.LevelExtraMode);
        // The clock reads this variable, so it leaps to ten seconds past midnight after the launch
        // was asked for and before the world runs on. The mode must not be drawn anew for the new
        // day.
        now = now.AddSeconds(20);
        World.Run(0.2);
        Assert.Equal(drawn, Trials.Mode);
    }
}

/*
 * Plays the duck race through its real popups and scenes, with World.Run moving the time on.
 * GoToRiver logs in, gives the event a fresh record and opens its scene; after that Pump starts a
 * race and Crash ends the duck's hearts. Race holds the state of the running race, while
 * Wrapper.Client is the record of turns, scores, boosters and missions that outlives it. The waits
 * between the steps are part of each test, as popups and countdowns need their time.
 */
using DuckRace;
using Quorvel.Game.Events;
using Quorvel.Game.Tests.Flow;
using Simple;

namespace Quorvel.Game.Tests.Events;

public sealed class DuckRaceTests : HomeTest
{
    /// <summary>
    /// Looked up anew at each use, because races, ducks and scenes are replaced during a test.
    /// </summary>
    private static WrapperDuckRace Wrapper => WrapperDuckRace.Running!;

    private static MainSceneDuckRace Race => MainSceneDuckRace.Race;

    private static PlayerDuck Duck => Scenes.Find<PlayerDuck>()!;

    public override void Dispose()
    {
        // Center outlives the test, so the event has to be taken out before the base class cleans
        // up.
        Center.Instance.Remove<WrapperDuckRace>();
        base.Dispose();
    }

    [Fact]
    public void Ten_taps_double_the_booster_two_revivals_are_sold_and_a_second_visit_races_again()
    {
        GoToRiver();
        CacheGame.SetTotalGem(30, Why_SourceSink.Event, Where_SourceSink.Event);
        Center.Instance.Remove<Quest>();
        Pump(10);
        // Ten taps raise the rate from 35 to 70 and count as ten in the mission. Two seconds later
        // the boost is gone. Starting the race has used one turn, which leaves two.
        Assert.Equal((70, 10), (Race.scoreAddPerSecond, Wrapper.Client.progressMission[Wrapper.MissionWrapper.MissionId()["tap_air_pump"]]));
        World.Run(2);
        Assert.Equal((35, 2), (Race.scoreAddPerSecond, Wrapper.Client.turnRemain));

        // 30 gems pay for both revivals, the first at 10 and the second at 20.
        foreach (var gemsLeft in (int[])[20, 0])
        {
            Crash();
            DuckRaceUIManager.Popup<PopupDuckRaceRevival>().OnClickRevivalGem();
            World.Run(2);
            // Going back must not close the popup or set the time running while the revived duck
            // waits for a tap.
            PressBack();
            Assert.Equal((gemsLeft, typeof(PopupInGame), 0f), (CacheGame.GetTotalGem(), PopupStageManager.Current, Time.Scale));
            World.Run(2.2);
            Race.OnTap();
            World.Run(0.5);
            Assert.Equal((1, -1.6f), (Duck.Health, Duck.Object.LocalPosition.X));
        }

        // The score is cut, not rounded, so 999.9 is shown and recorded as 999. With both revivals
        // used, the next hit leads straight to the end.
        Race.Score = 999.9f;
        Scenes.Find<SpawnEnemy>()!.SpawnObj(0, Duck.Object.LocalPosition);
        World.Run(1.5);
        Assert.Equal((typeof(PopupDuckRaceLose), 999, 999), (PopupStageManager.Current, (int)Race.Score, Wrapper.Client.scoreDay[0]));
        PressBack();
        World.Run(1);
        Pump(0);
        World.Run(3);
        ComeHomeAgain();
        // Leaving the scene has to give each pooled object back, or the second visit would begin
        // with leftovers.
        Assert.Equal(0, ConstDuckRace.GeneralPool.OutCount);
        LoadingSceneManager.Instance.LoadSceneHomeUI("LevelDuckRace");
        World.Run(3);
        Pump(0);
        World.Run(2.5);
        Assert.Single(SpawnEnemy.ListObjAlive);
        Crash();
        // The offer is back, so revivals are counted anew for each race. Three races have used up
        // the three turns.
        Assert.Equal((typeof(PopupDuckRaceRevival), 0), (PopupStageManager.Current, Wrapper.Client.turnRemain));
    }

    [Fact]
    public void All_three_held_boosters_are_caught_without_a_tap_and_a_star_outlasts_the_start()
    {
        GoToRiver([2, 1, 1]);
        Pump(0);
        World.Run(1.9);
        // One booster of each kind is used: a star to click, 5 more seconds than the usual 90, and
        // a second heart. The spare star stays in the record.
        Assert.Equal((1, 95f, 2), (Race.NumStar, Race.timeEnd, Duck.Health));
        Assert.Equal([1, 0, 0], Wrapper.Client.numberItem);

        Race.star.OnClickStar();
        World.Run(1);
        // The star adds 50 to the usual 35 points per second.
        Assert.Equal((85, 5f), (Race.scoreAddPerSecond, BGDuckRaceWrapper.Instance!.SpeedBGBonus));
        PressBack();
        World.Run(0.5);
        DuckRaceUIManager.Popup<PopupDuckRacePause>().OnClickGiveUp();
        World.Run(1);
        Assert.Equal(typeof(PopupDuckRaceLose), PopupStageManager.Current);
        PressBack();
        World.Run(1);
        Assert.Equal((0, 0f), (Race.BonusPerSecond, BGDuckRaceWrapper.Instance.SpeedBGBonus));
    }

    [Fact]
    public void Time_and_hearts_running_out_together_end_the_race_once_and_no_connection_is_needed_to_decline()
    {
        GoToRiver();
        Pump(0);
        World.Run(2.5);
        (Race.cacheItemCollected[1], Race.TimeGame) = (3, 90);
        // The clock was just set to its end, so both reasons to finish meet in the same moment.
        Crash();
        Assert.Equal(2, PopupStack.PopupStackCount);

        NetManager.Instance.Stop();
        DuckRaceUIManager.Popup<PopupDuckRaceRevival>().OnClickCancel();
        World.Run(1);
        Assert.Equal(typeof(PopupDuckRaceLose), PopupStageManager.Current);
        World.Run(9);
        // A second end would have put another popup on the stack during these nine seconds. The
        // three collected items are counted at the end, and just once.
        Assert.Equal((typeof(PopupDuckRaceLose), 2), (PopupStageManager.Current, PopupStack.PopupStackCount));
        Assert.Equal(3, Wrapper.Client.progressMission[Wrapper.MissionWrapper.MissionId()["collect_item_oxy"]]);
    }

    [Fact]
    public void A_revived_duck_has_no_shield_and_so_no_speed_of_a_star_any_more()
    {
        GoToRiver([1, 0, 0]);
        CacheGame.SetTotalGem(10, Why_SourceSink.Event, Where_SourceSink.Event);
        Pump(0);
        World.Run(2.5);
        Race.star.OnClickStar();
        // Ends the race by time while the star is still at work, so its speed is there to be lost.
        Race.TimeGame = Race.timeEnd;
        World.Run(1.5);
        Assert.Equal(5, BGDuckRaceWrapper.Instance!.SpeedBGBonus);

        // The offer waits for who looks away.
        World.TellPaused(true);
        // Twenty seconds pass while the game is paused, and the offer still has to be open.
        World.Run(20);
        World.TellPaused(false);
        DuckRaceUIManager.Popup<PopupDuckRaceRevival>().OnClickRevivalGem();
        World.Run(5.5);
        // The extra speed of the background is gone, while the points per second stay at 85.
        Assert.Equal((1f, 0f, 85), (Time.Scale, BGDuckRaceWrapper.Instance.SpeedBGBonus, Race.scoreAddPerSecond));
    }

    [Fact]
    public void A_milestone_pays_once_and_then_only_tells_what_it_held()
    {
        GoToRiver();
        // A thousand points on the first difficulty reach its first milestone.
        Wrapper.UpdateScoreDay(1000, 0);
        var tab = Scenes.Find<UITabPlayDuckRace>()!;
        tab.UpdateData();
        var gold = CacheGame.GetTotalCoin();
        // The first click pays 1000 gold. The second opens the info box, and the gold stays where
        // it was.
        foreach (var popup in (Type[])[typeof(PopupRewardItem), typeof(Popup_Info_Box)])
        {
            tab.lsItem[0].OnClick();
            World.Run(1.5);
            Assert.Equal((popup, gold + 1000), (PopupStageManager.Current, CacheGame.GetTotalCoin()));
            PressBack();
            World.Run(1);
        }
    }

    [Fact]
    public void Turns_from_the_store_arrive_though_the_shop_is_hidden()
    {
        GoToRiver();
        var shop = DuckRaceUIManager.Popup<PopupDuckRaceBuy>().ShowPopup2();
        World.Run(1);
        shop.BuyInApp();
        World.Run(1);
        // The purchase finishes after the shop is hidden, so the turns must not depend on an
        // active popup. Ten bought turns join the three of the day.
        shop.Object.Active = false;
        DuckRaceUIManager.Popup<PopupPurchase>().Take();
        World.Run(1);
        Assert.Equal(13, Wrapper.Client.turnRemain);
    }

    [Fact]
    public void Without_a_race_the_shop_takes_no_gems()
    {
        GoToRiver();
        CacheGame.SetTotalGem(100, Why_SourceSink.Event, Where_SourceSink.Event);
        var shop = DuckRaceUIManager.Popup<PopupDuckRaceBuy>().ShowPopup2();
        World.Run(1);
        // The event disappears while its shop is open. The purchase must then stop before any gems
        // are taken.
        Center.Instance.Remove<WrapperDuckRace>();
        shop.BuyWithGem();
        World.Run(1);
        Assert.Equal(100, CacheGame.GetTotalGem());
    }

    [Fact]
    public void The_open_shop_sells_anew_at_midnight_and_greys_when_the_event_ends()
    {
        GoToRiver();
        (Wrapper.client.timeShopDuckAds, Wrapper.client.sequence) = (3, 5);
        var shop = DuckRaceUIManager.Popup<PopupDuckRaceBuy>().ShowPopup2();
        Assert.Equal(("3/3", EventSale.GreyButton), (shop.lTimeAds.Text, shop.sBuyAds.Sprite));
        // A new day sets the watched ads from 3 back to 0 and opens the button again. One second
        // of the event remains, so a single tick ends it.
        Wrapper.Initialize(new() { isNewDay = true, remainTimeEnd = 1 });
        Assert.Equal(("0/3", EventSale.OpenButton), (shop.lTimeAds.Text, shop.sBuyAds.Sprite));
        Center.Instance.Get<ScheduleManager>()!.Tick();
        Assert.Equal(EventSale.GreyButton, shop.sBuyAds.Sprite);
    }

    [Fact]
    public void Who_reads_first_what_a_tap_does_is_not_hit_meanwhile()
    {
        GoToRiver();
        Pump(15);
        World.Run(6);
        // More than six seconds after the last tap the race clock stands at only about 4, and the
        // duck, left without taps, has not been stopped.
        Assert.Equal((false, 4f), (Race.IsHalted, MathF.Round(Race.TimeGame)));
    }

    [Theory]
    [InlineData(ModeDifficult.Easy)]
    [InlineData(ModeDifficult.Hard)]
    public void The_obstacles_always_leave_a_way_through(ModeDifficult difficult)
    {
        // The fixed seed makes the obstacles the same in each run, so a failure can be repeated.
        Rng.Play.Seed(1);
        GoToRiver();
        DuckPilot.Race(difficult);
        World.Run(5);
        // The limit of 12000 steps only keeps a race that never ends from hanging the test; the
        // check of the time below would then fail.
        for (var step = 0; step < 200 * 60 && !Race.IsHalted; step++)
        {
            var hearts = Duck.Health;
            World.Step();
            Assert.True(Duck.Health >= hearts, $"Hit after {Race.TimeGame} s");
        }

        Assert.True(Race.TimeGame >= Race.timeEnd);
        Assert.InRange(Race.Score, 4000, 10000);
    }

    [Fact]
    public void Missions_count_in_the_record_that_a_merge_brought_and_a_new_day_keeps_the_season()
    {
        Start([0, 1, 0]);
        Wrapper.UpdateScoreDay(100, 1);
        // The second start replaces the record and its arrays. Scores have to be written into the
        // new ones: the mission shows 120, neither 100 nor 220.
        Start([0, 1, 0]);
        Wrapper.UpdateScoreDay(120, 1);
        Wrapper.UpdateScoreSeason(120, 1);
        Wrapper.UpdateChestRace(1, 0);
        Assert.Equal([1, 0, 0, 0, 120, 0, 0, 0, 0, 0], Wrapper.Client.progressMission);

        Wrapper.AddTurn(2, "test");
        var tomorrow = Wrapper.Client;
        (tomorrow.isNewDay, tomorrow.remainTimeEnd) = (true, 1000);
        Wrapper.Initialize(tomorrow);
        var record = Wrapper.Client;
        // A new day clears the day's score, the milestones and most mission progress. The five
        // turns, the season's score and the booster stay.
        Assert.Equal((5, 120, 0, 0, 1, 1),
            (record.turnRemain, record.score[1], record.scoreDay[1], record.stageRwNormal[0], record.numberItem[1], record.progressMission.Sum()));
    }

    /// <summary>
    /// Each call makes new arrays, so no test sees another's progress. There are three
    /// difficulties, five milestones for each and ten missions; the boosters come from the caller.
    /// </summary>
    private static void Start(int[] boosters) => Center.Instance.GetOrCreate<WrapperDuckRace>()!.Initialize(new()
    {
        forceUpdate = true, isNewDay = true, remainTimeEnd = 1000, score = new int[3], scoreDay = new int[3], numberItem = boosters,
        stageRwEasy = new int[5], stageRwNormal = new int[5], stageRwHard = new int[5], stageMission = new int[10], progressMission = new int[10],
    });

    private static void GoToRiver(int[]? boosters = null)
    {
        // The login has to come first, then the record, because the home popup opens the event
        // from it.
        StartOnline(20);
        Start(boosters ?? new int[3]);
        HomeUIManager.Instance!.GetPopup<Popup_Event_DuckRace>()!.OnClickOpen();
        World.Run(3);
    }

    /// <summary>
    /// Starts a race, which uses a turn, and taps during the countdown. The tap after 3.5 seconds
    /// sets the duck going and is not counted in the pump mission.
    /// </summary>
    private static void Pump(int taps)
    {
        Scenes.Find<UITabPlayDuckRace>()!.ClickPlay();
        for (var i = 0; i < taps; i++) Race.OnTap();
        World.Run(3.5);
        Race.OnTap();
        World.Run(0.55);
    }

    private static void Crash()
    {
        // Three points of damage are more than the two hearts a booster can give, and the wait
        // lets the next popup appear.
        Duck.TakeDamage(new(3), null);
        World.Run(1.5);
    }
}

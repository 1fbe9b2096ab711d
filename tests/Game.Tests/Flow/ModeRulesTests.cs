using System.Collections;
using Mode = Quorvel.Game.Flow.GameContext.ModeGamePlay;

namespace Quorvel.Game.Tests.Flow;

/// <summary>A mode that the game knows nothing of: its gold counts double after a victory, which also brings a gem.</summary>
[RulesOf(Mode.None)]
public sealed class RegattaRules : ModeRules
{
    public override string Title => "Regatta";

    public override ReloadPopupEnum WayHome => ReloadPopupEnum.BtnHangarTry;

    public override SceneObject BuildLevel(string sceneName) => new SceneObject(sceneName).Add(new LevelManager { startLevelDelay = -1 }).Object;

    public override float GoldBonusShare(LevelResult result) => result.IsWon ? 1 : 0;

    public override void TakeResult(LevelResult result) => CacheGame.SetTotalGemRuvoQB(CacheGame.GetTotalGem() + (result.IsWon ? 1 : 0));

    public override IEnumerator Defeat()
    {
        yield return null;
        Session.ShowLosePopup();
    }

    public override void Quit() => GoHome();
}

public class ModeRulesTests : LevelTest
{
    [Theory]
    [InlineData(LevelEnd.Won, 200, 1)]
    [InlineData(LevelEnd.Lost, 100, 0)]
    [InlineData(LevelEnd.Left, 100, 0)]
    public void A_made_up_mode_is_won_lost_or_left_and_banks_once(LevelEnd end, int gold, int gems)
    {
        LoadingSceneManager.Instance.LoadSceneBaseLevel("Regatta", Flight.In(Mode.None));
        World.Run(5);
        var before = (Gold: CacheGame.GetTotalCoin(), Gems: CacheGame.GetTotalGem());
        Assert.Equal("Regatta", Session.levelManagerNew!.Object.Name);
        Loot.Add(ItemTypeEnum.Gold, 100);
        Loot.TakeEngine(new BaseEngine("1", 2, EngineRarity.Rare, EngineTypeEnum.MainGunDamage));
        if (end == LevelEnd.Left) Pause().BackListLevel();
        else
        {
            Session.levelManagerNew.EndLevel(end == LevelEnd.Won);
            World.Run(1);
            Assert.IsType<PopupGameLose>(PopupStack.Peek()).ButtonRetry();
        }
        Assert.Equal(ReloadPopupEnum.BtnHangarTry, PopupStackReload.HeadStackReload);
        World.Run(3);
        Assert.True(LoadingSceneManager.isHomeActive);
        Assert.Equal((gold, gems, 1), (CacheGame.GetTotalCoin() - before.Gold, CacheGame.GetTotalGem() - before.Gems, OrrinCacheGame.ListEngine.Count));
        Assert.Equal((Mode.None, end, 100), Ends.Select(told => (told.Mode, told.Result!.End, told.Loot[ItemTypeEnum.Gold])).Single());
        Assert.Equal(5, CacheGame.GetMaxLevel(Normal));
    }

    [Theory]
    [InlineData(Mode.EndLess, nameof(TypeEvent.Summer), ReloadPopupEnum.LevelEndLess, 40)]
    [InlineData(Mode.BossAssault, nameof(TypeEvent.Summer), ReloadPopupEnum.SelectLevelHome, 40)]
    [InlineData(Mode.Extra, nameof(TypeEvent.Summer), ReloadPopupEnum.LevelExtraMode, 40)]
    [InlineData(Mode.ClanWarBoss, nameof(TypeEvent.Summer), ReloadPopupEnum.CompleteClanWar, 40)]
    [InlineData(Mode.ClanWarCollection, nameof(TypeEvent.Summer), ReloadPopupEnum.CompleteClanWar, 40)]
    [InlineData(Mode.PvpCompetition, nameof(TypeEvent.Summer), ReloadPopupEnum.PvpCompetiton, 0)]
    [InlineData(Mode.TryPlane, nameof(TypeEvent.Summer), ReloadPopupEnum.None, 0)]
    [InlineData(Mode.Events, nameof(TypeEvent.Lunar), ReloadPopupEnum.LevelEventLunar, 40)]
    [InlineData(Mode.Events, nameof(TypeEvent.Thanksgiving), ReloadPopupEnum.LevelEvent, 40)]
    [InlineData(Mode.Events, nameof(TypeEvent.MidAutumn), ReloadPopupEnum.None, 40)]
    public void A_defeat_outside_the_campaign_offers_no_revival_and_finds_its_own_way_home(Mode mode, string typeEvent, ReloadPopupEnum way, int gold)
    {
        Open(mode, typeEvent);
        Loot.Add(ItemTypeEnum.Gold, 40);
        Session.levelManagerNew!.EndLevel(false);
        for (var step = 0; step < 300 && !Session.IsLeaving; step++)
        {
            World.Step();
            Assert.IsNotType<PopupRevival>(PopupStack.Peek());
            (PopupStack.Peek() as PopupGameLose)?.ButtonRetry();
        }
        Assert.Equal((true, way, 1000 + gold), (Session.IsLeaving, PopupStackReload.HeadStackReload, CacheGame.GetTotalCoin()));
    }

    [Theory]
    [InlineData(Mode.BossAssault, true, 7.5)]
    [InlineData(Mode.Extra, true, 8.5)]
    [InlineData(Mode.ClanWarBoss, true, 8.5)]
    [InlineData(Mode.ClanWarCollection, true, 6.5)]
    [InlineData(Mode.ClanWarBoss, false, 2)]
    [InlineData(Mode.ClanWarCollection, false, 2.5)]
    public void The_end_of_a_side_mode_is_seen_for_its_own_time(Mode mode, bool isWon, double seconds)
    {
        Open(mode);
        Session.levelManagerNew!.EndLevel(isWon);
        World.Run(seconds - 0.1);
        Assert.False(Session.IsLeaving);
        World.Run(0.2);
        Assert.True(Session.IsLeaving);
    }

    [Theory]
    [MemberData(nameof(Fights))]
    public void Whoever_has_seen_enough_of_a_victory_has_its_result_within_five_seconds(Mode mode, string typeEvent)
    {
        Open(mode, typeEvent);
        Win();
        for (var second = 0; second < 5; second++)
        {
            Input.FeedPress(GameKey.Confirm);
            World.Step();
            Input.FeedKey(GameKey.Confirm, false);
            for (var step = 1; step < 60; step++)
            {
                if (Session.IsLeaving || PopupStack.PopupStackCount > 0 && PopupStack.Peek() is not PopupInGame) return;
                World.Step();
            }
        }
        Assert.Fail("It keeps the player waiting");
    }

    [Theory]
    [InlineData(Mode.EndLess, nameof(TypeEvent.Summer), "Endless")]
    [InlineData(Mode.BossAssault, nameof(TypeEvent.Summer), "Level2")]
    [InlineData(Mode.Extra, nameof(TypeEvent.Summer), "Level2")]
    [InlineData(Mode.ClanWarBoss, nameof(TypeEvent.Summer), "Level2")]
    [InlineData(Mode.ClanWarCollection, nameof(TypeEvent.Summer), "Level2")]
    [InlineData(Mode.PvpCompetition, nameof(TypeEvent.Summer), "Level2")]
    [InlineData(Mode.TryPlane, nameof(TypeEvent.Summer), "Level2")]
    [InlineData(Mode.Events, nameof(TypeEvent.Christmas), "Level2")]
    [InlineData(Mode.Events, nameof(TypeEvent.Thanksgiving), "Level2")]
    [InlineData(Mode.Events, nameof(TypeEvent.ClimbTower), "Level2")]
    public void A_fight_with_real_enemies_ends_once_and_leads_home_in_every_mode(Mode mode, string typeEvent, string level)
    {
        const int enoughWaves = 3;
        Flight.Choose(Flight.Current with { Mode = mode, Event = typeEvent });
        WexoCacheGame.timePlayPvpCompetition = 300;
        var gold = CacheGame.GetTotalCoin();
        LoadingSceneManager.Instance.LoadSceneBaseLevel(level, Flight.Current);
        World.Run(5);
        var session = Session;

        // The ship stands still, and an event's enemies would sink it with one ram.
        if (mode != Mode.EndLess) AllPlayerManager.Ship?.HoldActiveShield(this);
        for (var second = 0; second < 300 && !session.IsLeaving; second++)
        {
            if (Top.numWaveEndlessPassed > enoughWaves) AllPlayerManager.Ship?.Hurt(1_000_000);
            else foreach (var enemy in session.levelManagerNew!.AliveEnemy.ToArray()) enemy.Die(EnemyKilledBy.Player);
            (PopupStack.Peek() as PopupGameLose)?.ButtonRetry();
            (PopupStack.Peek() as PopupGameComplete)?.BackListLevel();
            (PopupStack.Peek() as PopupCompleteEvent)?.OnClickBtnBack();
            (PopupStack.Peek() as PopupRewardItem)?.OnClickBtnBack();
            World.Run(1);
        }
        World.Run(3);
        if (mode is Mode.Extra or Mode.BossAssault)
        {
            // These have a scene of their own for the result.
            World.Run(10);
            ResultUIManager.Instance!.Back.Invoke();
            World.Run(3);
        }
        var end = Ends.Single();
        Assert.Equal((mode == Mode.EndLess ? LevelEnd.Lost : LevelEnd.Won, true), (end.Result!.End, LoadingSceneManager.isHomeActive));
        Assert.True(end.Result.Killed > 0);
        Assert.Equal(mode == Mode.TryPlane ? 0 : end.Result.Killed, Missions.GetValueOrDefault("kill_a_enemies"));
        Assert.Equal(mode != Mode.ClanWarBoss, end.Loot.Score > 0); // there only damage to the boss scores
        var kept = session.Rules.KeepsLoot ? end.Loot[ItemTypeEnum.Gold] + end.Loot.CoinBonus : 0;
        if (mode == Mode.BossAssault) Assert.True(CacheGame.GetTotalCoin() - gold > kept, "Its first box holds gold too");
        else Assert.Equal(kept, CacheGame.GetTotalCoin() - gold);
        Assert.Equal(5, CacheGame.GetMaxLevel(Normal));
    }

    [Theory]
    [InlineData(Mode.EndLess, "EndLess")]
    [InlineData(Mode.Events, "Events")]
    [InlineData(Mode.BossAssault, "BossAssault")]
    [InlineData(Mode.ClanWarBoss, "ClanWarBoss")]
    [InlineData(Mode.Extra, "Trial_Aircraft")]
    [InlineData(Mode.ClanWarCollection, null)]
    [InlineData(Mode.TryPlane, null)]
    [InlineData(Mode.pvp, null)]
    public void The_statistics_hear_once_of_each_fight_that_counts(Mode mode, string? name)
    {
        var server = GoOnline();
        Open(mode);
        Session.EndLevel(GameStateType.Victory);
        World.Run(1);
        var reports = server.Heard.Where(message => message.Event == "log_session_mode")
            .Select(message => (message.Body.GetProperty("mode").GetString(), message.Body.GetProperty("status").GetString()));
        Assert.Equal(name == null ? [] : [(name, "Pass")], reports);
    }

    [Fact]
    public void The_tower_sells_two_revivals_and_then_ends_the_climb()
    {
        Flight.Choose(Flight.Current with { Event = TypeEvent.ClimbTower });
        CacheGame.SetTotalGemRuvoQB(100);
        Open(Mode.Events);
        foreach (var gemsLeft in (int[])[80, 30])
        {
            Session.EndLevel(GameStateType.GameOver);
            World.Run(0.8);
            Assert.False(Assert.IsType<PopupRevival>(PopupStack.Peek()).btnWatchAds.Active);
            World.Run(0.8);
            Session.levelManagerNew!.AliveEnemy.Add(new SceneObject("boss").Add<Kit.Dummy>());
            Popups.PopupRevival!.Btn_UseGem();
            World.Run(1);
            Assert.Equal(gemsLeft, CacheGame.GetTotalGem());
        }
        Session.EndLevel(GameStateType.GameOver);
        World.Run(1.5);
        Assert.IsType<PopupNoticeClimbTower>(PopupStack.Peek()).OnClickYes();
        for (var step = 0; step < 120 && !LoadingSceneManager.isLoadingScene; step++) World.Step();
        Assert.Equal(ReloadPopupEnum.LevelEventClimb, PopupStackReload.HeadStackReload);
    }

    [Theory]
    [InlineData(nameof(PopupRevival.BackListLevel))]
    [InlineData(nameof(PopupRevival.ButtonRetry))]
    [InlineData(nameof(PopupRevival.OnClickBtnBack))]
    public void Who_refuses_the_towers_revival_also_reads_that_the_climb_is_over(string way)
    {
        Flight.Choose(Flight.Current with { Event = TypeEvent.ClimbTower });
        Open(Mode.Events);
        Session.EndLevel(GameStateType.GameOver);
        World.Run(4);
        typeof(PopupRevival).GetMethod(way)!.Invoke(Popups.PopupRevival, null);
        World.Run(1);
        Assert.False(LoadingSceneManager.isLoadingScene);
        Assert.IsType<PopupNoticeClimbTower>(PopupStack.Peek()).OnClickYes();
        for (var step = 0; step < 120 && !LoadingSceneManager.isLoadingScene; step++) World.Step();
        Assert.Equal(ReloadPopupEnum.LevelEventClimb, PopupStackReload.HeadStackReload);
    }

    [Theory]
    [InlineData(Mode.pvp, "Duel")]
    [InlineData(Mode.PVP2vs2, "2vs2")]
    public void A_duel_goes_on_under_its_pause_which_opens_only_after_the_start(Mode mode, string title)
    {
        Open(mode);
        Session.PauseButtonClick();
        Assert.IsType<PopupInGame>(PopupStack.Peek());
        Messages.Send("StartGamePVP");
        var pause = Pause();
        Assert.Equal((1f, title, false), (Time.Scale, pause.lNumLevel.Text, pause.buttonRestart.Active));
    }

    [Theory]
    [InlineData(Mode.pvp, 700, "The match counts as lost", "700")]
    [InlineData(Mode.Tournament, 0, "The match counts as lost", "")]
    [InlineData(Mode.PvpCompetition, 0, "This try is used up", "")]
    [InlineData(Mode.BossAssault, 0, "This try is used up", "")]
    [InlineData(Mode.ClanWarBoss, 0, "the rune and the ships", "")]
    public void Leaving_says_first_what_it_costs(Mode mode, int stake, string price, string amount)
    {
        CacheGame.SetTotalCoinRuvoQB(stake);
        (WexoCacheGame.timePlayPvpCompetition, _) = (100, MatchStake.Take("room", stake, default));
        _ = GoOnline();
        Open(mode);
        Messages.Send("StartGamePVP");
        var session = Session;
        Pause().BackListLevel();
        World.Run(1);
        var question = Assert.IsType<PopupNotice>(PopupStack.Peek());
        Assert.Contains(price, question.lContent.Text, StringComparison.Ordinal);
        Assert.Contains(amount, question.lContent.Text, StringComparison.Ordinal);
        Assert.Null(session.Result);
        question.OnCancel();
        World.Run(1);
        Assert.Equal(LevelEnd.Left, session.Result!.End);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_leaves_a_duel_ends_his_winning_streak_unless_it_is_won_already(bool isWon)
    {
        var streak = new Streak();
        Simple.Center.Instance.Add(streak);
        _ = GoOnline();
        Open(Mode.pvp);
        Messages.Send("StartGamePVP");
        var (pause, session) = (Pause(), Session);
        if (isWon) session.EndLevel(GameStateType.Victory);
        pause.BackListLevel();
        World.Run(1);
        (PopupStack.Peek() as PopupNotice)?.OnCancel();
        World.Run(1);
        Assert.Equal((isWon ? LevelEnd.Won : LevelEnd.Left, !isWon), (session.Result!.End, streak.HasEnded));
    }

    [Fact]
    public void The_clan_boss_clock_runs_through_the_pause_and_ends_the_fight()
    {
        Open(Mode.ClanWarBoss);
        Assert.Equal("04:59", Top.lTimeClanWar.Text);
        Top.SetTextScore(5_000_000_000);
        _ = Pause();
        World.Run(298);
        Assert.Equal(("00:00", null), (Top.lTimeClanWar.Text, Session.Result));
        World.Run(1);
        Top.SetTextScore(7);
        Assert.Equal((LevelEnd.Lost, 5_000_000_000), (Session.Result!.End, CachePvp.damageBossClanwarAmount));
    }

    [Fact]
    public void The_server_stops_a_fight_whose_boss_is_dead()
    {
        Open(Mode.ClanWarBoss);
        Messages.Send(EnemyCollisionBase.DamageAnswered, new SCHomeOK { status = 8 });
        World.Run(2.1);
        Assert.Equal((LevelEnd.Stopped, ReloadPopupEnum.CompleteClanWar), (Session.Result!.End, PopupStackReload.HeadStackReload));
    }

    [Fact]
    public void Endless_waves_pay_gold_and_the_tenth_deals_cards()
    {
        var week = BeginWeek();
        PelloCacheGame.NumRemainEndless = 1;
        Open(Mode.EndLess);
        for (var wave = 0; wave < 10; wave++) Session.TellNextWave(wave);
        World.Run(2);
        Assert.Equal((10, Top.numCoinBonusEndless, 0f), (WexoCacheGame.GetHighestWaveEndless(), Top.curCoin, Time.Scale));
        Assert.True(Top.curCoin > 0);
        var picker = Assert.IsType<PopupGameBonusCampaign>(PopupStack.Peek());
        Assert.DoesNotContain(picker.listIndexAvailable, card => card is 2 or 3 or 7 or 9 or 25);
        picker.Pick(19);
        picker.Pick(1);
        World.Run(1.5);
        Assert.Equal([19], picker.listIndexChosen);
        Assert.Equal([10], picker.listIndexAvailable.Where(card => card is 10 or 18 or 19));
        Assert.Equal((90f, 1f), (Session.timeLaser, Time.Scale));
        Session.EndLevel(GameStateType.GameOver);
        Assert.Equal((10, 7), (CacheGame.GetMaxWavesEndlessReached(), week.Medals));
    }

    [Fact]
    public void An_endless_run_counts_its_waves_also_when_the_scene_is_taken_from_under_it()
    {
        Open(Mode.EndLess);
        for (var wave = 0; wave < 4; wave++) Session.TellNextWave(wave);

        // As when a newer copy of the save comes, and the game begins anew.
        _ = Scenes.Load("LoadStart");
        World.Run(0.1);

        Assert.Equal(4, CacheGame.GetMaxWavesEndlessReached());
    }

    [Theory]
    [InlineData(40, 68, 35)]
    [InlineData(150, 224, 75)]
    [InlineData(301, 420, 100)]
    public void As_far_as_squads_of_a_stage_come_a_days_endless_runs_pay_for_some_levels_of_their_ship(int level, int shipLevel, int waves)
    {
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, level);
        PelloCacheGame.NumRemainEndless = 1;

        var gold = WexoCacheGame.EndlessRunsWithGold * Enumerable.Range(1, waves).Sum(EndlessRules.GoldOfWave);

        Assert.InRange(gold / HangarShelf.Ships.PriceOfLevel(shipLevel).Amount, 5, 15);
    }

    [Fact]
    public void Every_bonus_card_can_be_picked_and_the_strong_ones_cost_life()
    {
        Open();
        var ship = AllPlayerManager.Ship!;
        var (life, skills) = (ship.CurrentHP, ship.UsingSkillNumber);
        ItemFactoryCampaign.GetItem(24).OnClick();
        Assert.Equal((life - (int)(life / 2), skills + 2), (ship.CurrentHP, ship.UsingSkillNumber));
        foreach (var card in Enumerable.Range(1, 25).Select(ItemFactoryCampaign.GetItem))
        {
            card.OnClick();
            Assert.True(card.title.Length > 0 && card.description.Length > 0 && !card.description.Contains("%{") && Sprites.Has(card.nameSpriteIcon),
                card.GetType().Name);
        }
        Assert.Equal((10, 10, 10), (ship.Special.rateSlowEnemy, ship.Special.rateBurnEnemy, ship.Special.rateCrit));
    }

    [Fact]
    public void An_event_pays_its_own_pick_ups_once_also_those_after_the_victory()
    {
        Flight.Choose(Flight.Current with { Event = TypeEvent.Halloween });
        Open(Mode.Events);
        Loot.TakeEventItems(4);
        Win();
        Loot.TakeEventItems(2);
        World.Run(10);
        Session.BankAll();
        Assert.IsType<PopupRewardItem>(PopupStack.Peek()).OnClickBtnBack();
        World.Run(1);
        Assert.True(Assert.IsType<PopupGameLose>(PopupStack.Peek()).panelEventsMode.Active);
        Assert.Equal(6, Ends.Single().Loot[ItemTypeEnum.ItemBroom]);
        Assert.Equal(1, Missions["play_halloween_stage"]);
    }

    [Theory]
    [InlineData(0, 3, 0)]
    [InlineData(4, 2, 7)]
    public void Who_leaves_an_endless_run_is_asked_sees_what_it_brought_and_has_used_a_run_that_paid(int waves, int runsLeft, int medals)
    {
        var week = BeginWeek();
        PelloCacheGame.NumRemainEndless = 2;
        WexoCacheGame.SetTimeCollectEndless(2);
        Open(Mode.EndLess);
        Loot.WavesPassed = waves;
        Pause().BackListLevel();
        World.Run(1);
        var question = Assert.IsType<PopupNotice>(PopupStack.Peek());
        Assert.Equal(waves > 0, question.lContent.Text.Contains(ScriptLocalization.msg_leave_run_counts, StringComparison.Ordinal));
        Assert.Null(Session.Result);

        question.OnCancel();
        World.Run(3);
        var result = Assert.IsType<PopupGameLose>(PopupStack.Peek());
        Assert.Equal((true, LevelEnd.Left, runsLeft), (result.panelEndLessMode.Active, Session.Result!.End, WexoCacheGame.GetTimeCollectEndless()));
        Assert.Equal(medals, week.Medals);
        result.ButtonRetry();
        Assert.Equal((true, ReloadPopupEnum.LevelEndLess), (Session.IsLeaving, PopupStackReload.HeadStackReload));
    }

    private sealed class Streak : IMissionReceiver
    {
        public bool HasEnded { get; private set; }

        public void AddMission(MissionReport report) => HasEnded |= report is { Key: "pvp_most_winning_streak", Value: 0 };
    }
}

namespace Quorvel.Game.Tests.Flow;

public class CampaignEndTests : LevelTest
{
    [Fact]
    public void The_server_hears_of_a_victory_once_and_gets_the_save_that_has_it()
    {
        var server = GoOnline();
        Open();
        Loot.Add(ItemTypeEnum.Gold, 300);
        Win();
        var save = server.Heard.Last(message => message.Event == "update_player").Body;
        Assert.Equal(CacheGame.GetTotalCoin(), save.GetProperty("player").GetProperty("gold").GetInt32());
        Assert.Equal(6, PvpUtil.LevelValueDecodeData(save.GetProperty("player").GetProperty("levelValueData").GetString()!)[0]);
        World.Run(8);
        Assert.Equal(["Pass"], Heard(server, "log_session_mode", "status"));
        Assert.Equal(["5"], Heard(server, "log_session_mode", "maxPassLevel"));
        Assert.Equal(["pass"], Heard(server, "level_log", "status"));
        Assert.Equal(["1,1,1"], Heard(server, "end_level", "stars"));
        Assert.Equal(["2"], Heard(server, "scene_loaded", "sceneIndex"));
    }

    [Fact]
    public void Too_few_kills_by_the_servers_measure_are_reported_as_one_failure()
    {
        var server = GoOnline();
        RemoteConfigManager.Config.percentRequirePassLevel = 0.9f;
        Open();
        Win(killed: 8);
        RemoteConfigManager.Config.percentRequirePassLevel = 0.6f;
        Assert.Equal(["Fail"], Heard(server, "log_session_mode", "status"));
        Assert.Equal((5, 0), (CacheGame.GetMaxLevel(Normal), CacheGame.GetNumberDailyQuestAchieved("PassLevelEasy")));
    }

    [Theory]
    [InlineData(Normal, 9, true)]
    [InlineData(GameContext.DIFFICULT_HARD, 1, false)]
    public void The_victory_that_opens_a_side_mode_is_celebrated_on_the_map_once(string road, int level, bool opensIt)
    {
        var (config, usual) = (RemoteConfigManager.Config, RemoteConfigManager.Config.levelUnlockEndless);
        config.levelUnlockEndless = 10;
        CacheGame.SetMaxLevel(Normal, opensIt ? 9 : 10);
        Flight.Choose(Flight.Current with { Road = road });
        Open(level: level);
        Win();
        World.Run(1);
        Assert.Equal(level + 1, CacheGame.GetMaxLevel(road));
        var home = PopupRoom.Open();
        Assert.Equal([opensIt, false], [IsCelebrated(), IsCelebrated()]);
        config.levelUnlockEndless = usual;

        bool IsCelebrated()
        {
            var map = home.GetPopup<PopupSelectLevelHome>()!.ShowPopup2();
            World.Run(1);
            var isSeen = map.btnEndless.fx_Unlock.Active;
            map.OnClickBtnBack();
            World.Run(5);
            return isSeen;
        }
    }

    [Theory]
    [InlineData(5)] // a box that calls more
    [InlineData(9)] // a ring of mines
    [InlineData(26)] // rows with a gap at one side
    [InlineData(147)] // a ring of ordinary ones
    public void Everybody_who_counts_for_the_third_star_comes_into_view(int level)
    {
        CacheGame.SetMaxLevel(Normal, level);
        LoadingSceneManager.Instance.LoadSceneBaseLevel($"Level{level}", Flight.OnMap());
        while (MainScene.Instance is not { HasBegun: true }) World.Step();
        AllPlayerManager.Ship!.Object.Active = false;
        BattleTargets.Player = new SceneObject("mark") { Position = new Vector2(0, -5) };
        for (var tenth = 0; tenth < 2000 && Session.Result == null; tenth++)
        {
            foreach (var enemy in Session.levelManagerNew!.AliveEnemy.Where(enemy => enemy.Object.Tag != BattleTags.Hazard
                && View.Holds(enemy.Object.Position, 0)).ToArray()) enemy.Die(EnemyKilledBy.Player);
            World.Run(0.1);
        }
        Assert.Equal([true, true], [Session.Result!.IsWon, Session.Result.Stars[2]]);
        Assert.Equal(("Completed", 100), (Top.lpercentPassLevelRequirement.Text, Session.Result.PercentKilled));
    }

    [Theory]
    [InlineData(20)]
    [InlineData(134)]
    public void Nobody_passes_before_the_ship_has_opened_fire(int level)
    {
        CacheGame.SetMaxLevel(Normal, level);
        LoadingSceneManager.Instance.LoadSceneBaseLevel($"Level{level}", Flight.OnMap());
        while (MainScene.Instance is not { HasBegun: true }) World.Step();
        while (!Session.levelManagerNew!.AliveEnemy.Exists(enemy => View.Holds(enemy.Object.Position, 0))) World.Step();
        World.Run(0.5);
        Assert.NotEqual(0, Contacts.CountOf(BattleLayers.PlayerBullet));
    }

    [Theory]
    [InlineData(10, 0, "Completed")]
    [InlineData(12, 2, "80%")] // a ruler's helpers were shot, and two others got away
    public void The_counter_says_completed_when_the_third_star_is_earned(int killed, int away, string text)
    {
        Open();
        for (var enemy = 0; enemy < killed + away; enemy++) EnemyTally.Current.CountDeath(counts: true);
        Session.levelManagerNew!.EnemyKilled["Wasp"] = killed;
        World.Run(0.1);
        Assert.Equal(text, Top.lpercentPassLevelRequirement.Text);
    }

    [Fact]
    public void A_lost_attempt_makes_the_next_one_more_generous()
    {
        var drops = new SceneObject("Drops").Add<DataChangeUI>();
        Open(level: 4);
        var most = drops.GetNumItemPowerMax();
        Session.GiveUp();
        Assert.Equal((3, 4, 0), (most, drops.GetNumItemPowerMax(), CacheGame.GetNumLoseInOneLevel(4, GameContext.DIFFICULT_HARD)));
    }

    [Theory]
    [InlineData(8, ReloadPopupEnum.None)]
    [InlineData(9, ReloadPopupEnum.SelectLevelHome)]
    public void Leaving_from_the_pause_counts_gold_and_kills_and_only_a_beginner_misses_the_map(int best, ReloadPopupEnum way)
    {
        CacheGame.SetMaxLevel(Normal, best);
        Open();
        Loot.Add(ItemTypeEnum.Gold, 500);
        Session.levelManagerNew!.EnemyKilled["Wasp"] = 4;
        var pause = Pause();
        pause.BackListLevel();
        pause.Reset();
        Assert.Equal(way, PopupStackReload.HeadStackReload);
        Assert.Equal((1500, 500, 500, 500),
            (CacheGame.GetTotalCoin(), WexoCacheGame.GetCoinLimitDay(), CacheGame.GetNumberAchievementAchieved("GetGold"),
                Missions["earn_a_gold_in_campain"]));
        Assert.Equal((4, 4), (CacheGame.GetNumberDailyQuestAchieved("KillEnemyEasy"), Missions["kill_a_enemies"]));
    }

    [Fact]
    public void Playing_again_leads_through_the_preparation_where_boosters_are_off()
    {
        foreach (var lesson in Enum.GetValues<TutorialType>()) OrrinCacheGame.SetTutorialCompleted(lesson);
        CacheGame.SetMaxLevel(Normal, 13);
        OrrinCacheGame.AddBooster(BoosterType.HPup, 1);
        CacheGameStatic.EnableBooster(BoosterType.HPup);
        Open();
        Pause().Reset();
        World.Run(4);
        Assert.IsType<PopupLevelPrepareInfo>(PopupStack.Peek());
        Assert.False(CacheGameStatic.IsBoosterActived(BoosterType.HPup));
    }

    [Theory]
    [InlineData(GameContext.ModeGamePlay.Campaign, nameof(TypeEvent.Summer), true)]
    [InlineData(GameContext.ModeGamePlay.Events, nameof(TypeEvent.Summer), true)]
    [InlineData(GameContext.ModeGamePlay.Events, nameof(TypeEvent.ClimbTower), false)]
    [InlineData(GameContext.ModeGamePlay.TryPlane, nameof(TypeEvent.Summer), false)]
    [InlineData(GameContext.ModeGamePlay.EndLess, nameof(TypeEvent.Summer), false)]
    public void A_booster_is_felt_and_spent_only_where_it_can_be_chosen(GameContext.ModeGamePlay mode, string kind, bool counts)
    {
        OrrinCacheGame.AddBooster(BoosterType.ATKup, 3);
        CacheGameStatic.EnableBooster(BoosterType.ATKup);
        Flight.Choose(Flight.Current with { Event = kind });
        Open(mode);
        Assert.Equal((counts, counts ? 2 : 3),
            (CacheGameStatic.IsBoosterActived(BoosterType.ATKup), OrrinCacheGame.GetBoosterQuantity()[(int)BoosterType.ATKup]));
    }

    [Theory]
    [InlineData(0, 3), InlineData(1, 2)]
    public void A_faster_recharge_is_spent_only_where_a_wing_recharges(int wing, int left)
    {
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 1, WingType = wing });
        OrrinCacheGame.AddBooster(BoosterType.CDRup, 3);
        CacheGameStatic.EnableBooster(BoosterType.CDRup);
        Open(level: 20);
        Assert.Equal(left, OrrinCacheGame.GetBoosterQuantity()[(int)BoosterType.CDRup]);
    }

    [Fact]
    public void Doublers_double_and_coins_that_fly_home_late_earn_their_bonus_too()
    {
        foreach (var start in new Action<int, bool>[] { (s, a) => PelloCacheGame.SetX2GoldTimeEnd(s, a), (s, a) => PelloCacheGame.SetX2GemTimeEnd(s, a),
            (s, a) => PelloCacheGame.SetX2EnergyTimeEnd(s, a), (s, a) => PelloCacheGame.SetX2CardTimeEnd(s, a) })
            start(3600, true);
        var before = (Gems: CacheGame.GetTotalGem(), Energy: CacheGame.GetTotalEnergy());
        Open(level: 4);
        Top.SetTextGem(Why_SourceSink.StartLevel, Where_SourceSink.InGame, "", 3, isInGame: true);
        Top.SetUiAddEnergy();
        Top.SetUiAddWingCard(2);
        Loot.Add(ItemTypeEnum.Gold, 305);
        Win();
        Loot.Add(ItemTypeEnum.Gold, 47);
        World.Run(8);
        Assert.Equal((6, 200, 2, 1),
            (CacheGame.GetTotalGem() - before.Gems, CacheGame.GetTotalEnergy() - before.Energy, OrrinCacheGame.GetWingCards(2),
                CacheGame.GetNumCardGetToday()));
        Assert.Equal((1704, 704, 704, 200),
            (CacheGame.GetTotalCoin(), WexoCacheGame.GetCoinLimitDay(), Missions["collect_most_gold"], Missions["collect_most_energy"]));
    }

    [Fact]
    public void The_video_multiplies_the_gold_once()
    {
        _ = GoOnline();
        Open(level: 4);
        Loot.Add(ItemTypeEnum.Gold, 1000);
        Win();
        World.Run(8);
        var won = Popups.PopupGameWin!;
        Tap(won.sheet.btn_Ads);
        World.Run(1);
        won.CallBackFinishVideoAds();
        Assert.Equal((3000, 1, false), (CacheGame.GetTotalCoin(), WexoCacheGame.GetNumberWatchAdsInDay(), won.sheet.btn_Ads.Object.Active));
    }

    [Fact]
    public void The_bonus_on_the_gold_comes_into_the_purse_once_it_is_told()
    {
        Open(level: 4);
        AllPlayerManager.Instance!.playerCampaign.ChangeCoinPercentBonus(0.1f, "test");
        Loot.Add(ItemTypeEnum.Gold, 1000);
        Session.GiveUp();
        World.Run(1);
        var (saved, before) = (CacheGame.GetTotalCoin(), Popups.currencyBarInGame!.lGoldNumber.Number);
        World.Run(3);
        Assert.Equal((2100, 2000, 2100), (saved, before, Popups.currencyBarInGame.lGoldNumber.Number));
    }

    [Fact]
    public void A_video_revives_for_nothing()
    {
        Open();
        Session.levelManagerNew!.AliveEnemy.Add(new SceneObject("boss").Add<Kit.Dummy>());
        var gems = CacheGame.GetTotalGem();
        Session.EndLevel(GameStateType.GameOver);
        World.Run(2);
        Popups.PopupRevival!.ButtonVideoAds();
        World.Run(1);
        Assert.Equal((false, 1f, gems), (Session.gameFinished, Time.Scale, CacheGame.GetTotalGem()));
    }

    [Fact]
    public void Who_breaks_the_revivals_video_off_still_has_the_offer()
    {
        Outside.HasWindow = true;
        CacheGame.SetTotalGemRuvoQB(100);
        Open();
        Session.levelManagerNew!.AliveEnemy.Add(new SceneObject("boss").Add<Kit.Dummy>());
        var revival = Fall<PopupRevival>();
        revival.ButtonVideoAds();
        World.Run(1);
        Tap(Scenes.Find<AdOverlay>()!.Leave.Need<Button>());
        World.Run(1);
        revival.Btn_UseGem();
        World.Run(1);
        Assert.Equal((false, 1f), (Session.gameFinished, Time.Scale));
    }

    [Fact]
    public void A_victory_in_the_step_of_the_pause_is_not_held_for_ever()
    {
        Open();
        var pause = Pause();
        Win();
        pause.Resume();
        World.Run(8);
        Assert.IsType<PopupGameComplete>(PopupStack.Peek());
    }

    [Fact]
    public void Neither_a_reward_over_the_revival_nor_a_look_away_takes_its_seconds_and_the_rewards_gems_can_pay()
    {
        CacheGame.SetTotalGemRuvoQB(0);
        Open();
        Session.levelManagerNew!.AliveEnemy.Add(new SceneObject("boss").Add<Kit.Dummy>());
        var revival = Fall<PopupRevival>();
        var reward = Popups.PopupClaim!.ShowPopup2();
        reward.GetReward([new KeyValueItem((int)ItemTypeEnum.Gem, 50)], Why_SourceSink.Offerwall, Where_SourceSink.StartGame);
        World.Run(15);
        reward.GetRewardConfirm();
        World.Run(3);
        World.TellPaused(true);
        World.Run(15);
        World.TellPaused(false);
        Assert.Equal((revival, true), (PopupStack.Peek(), revival.btnGem.Usable));
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void Who_looks_away_while_a_skill_runs_finds_the_pause_as_soon_as_it_ends_unless_he_steers_again(bool steers, float speed)
    {
        Open();
        for (var skill = 0; skill < 2; skill++)
        {
            Session.activeSkillIsPlaying = true;
            World.TellPaused(true);
            World.TellPaused(false);
            World.Run(2);
            Assert.False(PopupStack.IsTopType(typeof(PopupPause)));
            Input.FeedKey(GameKey.Left, steers);
            Session.activeSkillIsPlaying = false;
            World.Run(0.5);
            Assert.Equal((!steers, speed), (PopupStack.IsTopType(typeof(PopupPause)), Time.Scale));
            if (PopupStack.Peek() is PopupPause pause) pause.Resume();
            World.Run(4);
        }
    }

    [Fact]
    public void Whoever_looks_away_before_the_revival_is_offered_finds_it_with_all_its_seconds()
    {
        Open();
        Session.levelManagerNew!.AliveEnemy.Add(new SceneObject("boss").Add<Kit.Dummy>());
        Session.EndLevel(GameStateType.GameOver);
        World.TellPaused(true);
        World.Run(20);
        World.TellPaused(false);
        World.Run(8);
        Assert.IsType<PopupRevival>(PopupStack.Peek());
    }

    [Fact]
    public void Stars_of_earlier_flights_stand_at_once()
    {
        for (var star = 1; star <= 3; star++) CacheGame.SetNumStarLevel(3, star, 1, Normal, GameContext.LevelCampaignMode.Normal);
        Open(level: 3);
        Win(killed: 6);
        World.Run(6.6);
        Assert.All(Popups.PopupGameWin!.sheet.stars.Stars, star => Assert.Equal("UI5_SelectLevel_Normal_Star_1", star.Sprite));
        Assert.Equal((3, 0), (Popups.PopupGameWin.starCount, Session.Result!.NewStars));
    }

    [Theory]
    [InlineData(3, 119, "79%")] // 79.3: the star for 80 is missed
    [InlineData(3, 120, "80%")]
    [InlineData(3, 150, "100%")]
    [InlineData(22, 119, "80%")] // no star asks for 80
    public void A_victory_says_how_near_it_came_to_the_stars_that_it_missed(int level, int killed, string share)
    {
        Open(level: level);
        Session.totalEnemy = 150;
        Win(killed);
        World.Run(8);
        Assert.Equal((true, share), (Popups.PopupGameWin!.sheet.killed.ActiveInTree, Popups.PopupGameWin.sheet.lKilled.Text));
    }

    [Fact]
    public void The_first_boss_gives_a_drone_and_counts_for_its_missions()
    {
        CacheGame.SetMaxLevel(Normal, 7);
        var targets = new List<int>();
        Simple.Center.Instance.Get<Quest>()!.CountedToward += (_, _, world) => targets.Add(world);
        Open(level: 7);
        Win();
        Assert.Equal((1, 1), (CacheGame.GetWingManIsUnlocked(4), Missions["use_bata_fd_01_to_kill_a_boss"]));
        Assert.Equal([1, 1], targets);
        World.Run(12);
        Assert.IsType<PopupRewardItem>(PopupStack.Peek());
    }

    [Fact]
    public void A_hand_that_still_steers_and_an_early_tap_leave_the_stars_uncovered_and_the_way_on_meets_the_gift()
    {
        CacheGame.SetMaxLevel(Normal, 7);
        Open(level: 7);
        Input.FeedTouch(0, true, Vector2.Zero);
        Win();
        while (PopupStack.Peek() is not PopupGameComplete { Object.Active: true }) World.Step();
        var won = (PopupGameComplete)PopupStack.Peek()!;
        World.Run(1.5);
        Assert.False(won.objBtnNext.Active);
        Input.FeedTouch(0, false, Vector2.Zero);
        World.Run(0.1);
        Input.FeedTouch(0, true, Vector2.Zero);
        World.Run(0.2);
        Assert.Equal((true, won), (won.objBtnNext.Active, PopupStack.Peek()));
        Input.FeedTouch(0, false, Vector2.Zero);
        won.ButtonNextLevel();
        World.Run(1);
        Assert.False(Session.IsLeaving);
        Assert.IsType<PopupRewardItem>(PopupStack.Peek()).OnClickBtnBack();
        World.Run(2);
        Assert.False(MainScene.Instance is { IsLeaving: false });
    }

    [Theory]
    [InlineData(5, 0, 4)]
    [InlineData(3, 1, 3)]
    public void An_extra_level_gives_its_gifts_and_opens_no_level_but_beside_the_furthest_it_is_news(int furthest, int reports, int next)
    {
        var server = GoOnline();
        CacheGame.SetMaxLevel(Normal, furthest);
        Flight.Choose(Flight.Current with { Campaign = GameContext.LevelCampaignMode.Extra });
        Open(level: 3);
        Win();
        Assert.Equal((3, 1, furthest), (Session.Result!.Gifts.Count, CacheGame.GetPassedLevelExtra(3, Normal), CacheGame.GetMaxLevel(Normal)));
        Assert.Equal(reports, Heard(server, "level_log", "status").Count());
        World.Run(12);
        Popups.PopupGameWin!.ButtonNextLevel();
        Assert.Equal((next, next), (GameContext.CURRENTLEVEL, CacheGame.GetCurrentLevel()));
    }

    [Fact]
    public void Bonus_cards_that_a_falling_squad_has_missed_are_dealt_after_its_revival()
    {
        Open();
        Session.levelManagerNew!.AliveEnemy.Add(new SceneObject("boss").Add<Kit.Dummy>());
        Top.changeTextWaveInGame.OfferBonus();
        Fall<PopupRevival>().CallBackFinishVideoAds();
        World.Run(3);
        Assert.IsType<PopupGameBonusCampaign>(PopupStack.Peek());
    }

    [Fact]
    public void The_level_that_was_asked_for_is_the_one_that_is_flown()
    {
        LoadingSceneManager.Instance.LoadSceneBaseLevel("Level12", Flight.OnMap(3));
        World.Run(3);
        Assert.Equal(("Level12", 12), (LevelManager.Instance!.Object.Name, GameContext.CURRENTLEVEL));
    }

    [Fact]
    public void Half_way_through_a_late_level_one_engine_drops_and_medals_wait_three_at_most()
    {
        var week = BeginWeek();
        _ = GoOnline();
        Open(level: 40);
        Session.levelManagerNew = null;
        Session.WaveCount = 12;
        ResourceDropInGameController.Instance!.PlanCampaign(Session);
        Session.TellNextWave(4);
        Assert.Null(KillDrops.Engine);
        Session.TellNextWave(5);
        World.Run(5);
        var place = AllPlayerManager.Ship!.Object.Position;
        KillDrops.WeeklyEventItem!(place);
        for (var kill = 0; kill < 300; kill++) KillDrops.Engine?.Invoke(place);
        ItemController.CallFindsHome();
        World.Run(2);
        Session.GiveUp();
        Assert.Equal((1, 1, 3, 1), (OrrinCacheGame.ListEngine.Count, CacheGame.GetNumberEngineToDay(), week.Medals, week.Plays["drop_campain_level"]));
    }

    [Fact]
    public void An_event_that_runs_is_told_when_its_things_may_drop()
    {
        Open(level: 40);
        var fair = new Fair();
        _ = Simple.Center.Instance.Add(fair);
        Session.levelManagerNew = null;
        Session.WaveCount = 12;
        ResourceDropInGameController.Instance!.PlanCampaign(Session);
        for (var wave = 0; wave < Session.WaveCount; wave++) Session.TellNextWave(wave);
        _ = Simple.Center.Instance.Remove<Fair>();
        Assert.Equal(["gem", "last"], fair.Told.Distinct());
    }

    [Fact]
    public void A_backup_takes_the_fallen_ships_place_once_a_day_and_costs_both_revivals()
    {
        CacheGame.SetZizurShipIsUnlocked((int)AircraftTypeEnum.VuvOdar, 1);
        Assert.False(ElementCallingBackup.IsReady(AircraftTypeEnum.VuvOdar));
        OrrinCacheGame.SetAircraftUsedTimePerDay(AircraftTypeEnum.VuvOdar, 0);
        Open();
        Session.levelManagerNew!.AliveEnemy.Add(new SceneObject("boss").Add<Kit.Dummy>());
        var gems = CacheGame.GetTotalGem();
        Tap(Fall<PopupRevival>().btnBackup.Need<Button>());
        World.Run(1);
        Assert.IsType<PopupCallingBackup>(PopupStack.Peek()).OnClickBtnConfirm();
        World.Run(3);
        Assert.Equal((AircraftTypeEnum.VuvOdar, 1f, true), (AllPlayerManager.Ship!.AircraftType, Time.Scale, Session.CanPause));
        Assert.False(ElementCallingBackup.IsReady(AircraftTypeEnum.VuvOdar));
        _ = Fall<PopupGameLose>();
        Assert.Equal((LevelEnd.Lost, gems), (Ends.Single().Result!.End, CacheGame.GetTotalGem()));
    }

    [Theory]
    [InlineData(100_000, "Upgrade", typeof(PopupSquad))]
    [InlineData(0, "Map", typeof(PopupSelectLevelHome))]
    public void A_defeat_says_what_it_lacked_and_leads_to_the_hangar_where_an_upgrade_can_be_paid(int gold, string caption, Type expected)
    {
        Open();
        CacheGame.SetTotalCoinRuvoQB(gold);
        Session.GiveUp();
        World.Run(3);
        var result = Assert.IsType<PopupGameLose>(PopupStack.Peek());
        Assert.Equal((caption, "0% · Victory takes 60%"), (result.lReplay.Text, result.lNear.Text));
        result.ButtonRetry();
        World.Run(8);
        Assert.Equal(expected, PopupStageManager.Current);
    }

    [Fact]
    public void Who_only_looks_at_the_backup_ships_may_still_revive()
    {
        CacheGame.SetZizurShipIsUnlocked((int)AircraftTypeEnum.VuvOdar, 1);
        OrrinCacheGame.SetAircraftUsedTimePerDay(AircraftTypeEnum.VuvOdar, 0);
        Open();
        Session.levelManagerNew!.AliveEnemy.Add(new SceneObject("boss").Add<Kit.Dummy>());
        var offer = Fall<PopupRevival>();
        World.Run(6);
        Tap(offer.btnBackup.Need<Button>());
        World.Run(1);
        Assert.IsType<PopupCallingBackup>(PopupStack.Peek()).OnClickBtnBack();
        World.Run(3);
        Assert.Equal((true, null), (PopupStack.IsTopType(typeof(PopupRevival)), Session.Result));
        Assert.InRange(int.Parse(offer.lTime.Text), 1, 5);
        CacheGame.SetTotalGem(100, default, default);
        Assert.IsType<PopupRevival>(PopupStack.Peek()).Btn_UseGem();
        World.Run(3);
        Assert.Equal((1f, true), (Time.Scale, Session.CanPause));
    }

    [Fact]
    public void The_only_ship_that_can_come_as_backup_is_in_view()
    {
        CacheGame.SetZizurShipIsUnlocked(26, 1);
        OrrinCacheGame.SetAircraftUsedTimePerDay((AircraftTypeEnum)26, 0);
        Open();
        Tap(Fall<PopupRevival>().btnBackup.Need<Button>());
        World.Run(1);
        var chosen = Assert.IsType<PopupCallingBackup>(PopupStack.Peek()).selectedCallingBackup!;
        Assert.Equal((26, true), ((int)chosen.AircraftType, chosen.Object.GetInParent<ScrollView>()!.Shows(chosen.button.Object.Need<Widget>())));
    }

    [Fact]
    public void The_offer_to_revive_counts_seconds_and_stands_for_one_more_at_nought()
    {
        Open();
        var revival = Fall<PopupRevival>();
        while (revival.lTime.Text == "10") World.Step();
        World.Run(8.5);
        Assert.Equal("1", revival.lTime.Text);
        World.Run(1);
        Assert.Equal(("0", null), (revival.lTime.Text, Session.Result));
    }

    [Fact]
    public void Without_a_revival_the_result_comes_out_of_the_dark_when_the_offer_has_gone()
    {
        Open();
        var revival = Fall<PopupRevival>();
        revival.BackListLevel();
        World.Run(0.1f);
        var dark = Popups.fadePool.Object.GetInChildren<LiftingDark>()!;
        Assert.Equal((true, 0f, true), (revival.Object.Active, Popups.PopupGameLose!.uiPanel.Alpha, dark.uiPanel.Alpha > 0.5f));
    }

    [Theory]
    [InlineData(false, ReloadPopupEnum.LevelCampaignRetry)]
    [InlineData(true, ReloadPopupEnum.None)]
    public void Replay_in_place_of_a_revival_leads_to_the_preparation_and_the_back_key_to_home(bool isBack, ReloadPopupEnum way)
    {
        CacheGame.SetMaxLevel(Normal, 9);
        Open();
        var revival = Fall<PopupRevival>();
        Assert.True(revival.iconAdsRoyalty.Active);

        // Whoever presses it for a pause as the squad falls keeps the offer.
        revival.OnClickBtnBack();
        Assert.Null(Session.Result);
        World.Run(2.5);
        if (isBack) revival.OnClickBtnBack();
        else revival.ButtonRetry();
        Assert.Equal((LevelEnd.Lost, way), (Session.Result!.End, PopupStackReload.HeadStackReload));
    }

    [Theory]
    [InlineData(false, GameContext.TypeLoadPopupSelectCampaign.Home)]
    [InlineData(true, GameContext.TypeLoadPopupSelectCampaign.InGame)]
    public void After_a_worlds_last_level_the_button_opens_the_map_at_the_next_world_and_the_back_key_at_this_one(bool isBack,
        GameContext.TypeLoadPopupSelectCampaign map)
    {
        CacheGame.SetMaxLevel(Normal, 14);
        Open(level: 14);
        Win();
        World.Run(12);
        var won = Popups.PopupGameWin!;
        if (isBack) won.OnClickBtnBack();
        else won.BackListLevel();
        Assert.Equal((true, map), (Session.IsLeaving, GameContext.typeLoadPopupSelectCampaign));
    }

    [Fact]
    public void A_player_with_one_ship_is_offered_no_backup()
    {
        Open();
        Assert.False(Fall<PopupRevival>().btnBackup.Active);
    }

    [Fact]
    public void Too_few_kills_leave_the_last_finds_where_they_are()
    {
        Open(level: 4);
        Win(killed: 5);
        var gem = BattlePools.ItemPool.Spawn(Templates.Get("ItemGem"), MainScene.AboveView + new Vector2(3, 0));
        World.Run(2.6);
        Assert.False(gem.Need<ItemController>().goPlayerEndGame);
    }

    [Fact]
    public void What_the_last_enemy_leaves_flies_home_and_a_boost_does_not()
    {
        Open(level: 4);
        Win();
        var gem = BattlePools.ItemPool.Spawn(Templates.Get("ItemGem"), MainScene.AboveView);
        var boost = BattlePools.ItemPool.Spawn(Templates.Get("ItemAtk"), MainScene.AboveView)!.Get<ItemController>()!;
        World.Run(2.6);
        Assert.False(boost.goPlayerEndGame);
        World.Run(1);
        Assert.Equal((1, false), (Loot[ItemTypeEnum.Gem], gem!.ActiveInTree));
    }

    [Theory]
    [InlineData(false, false, 1)]
    [InlineData(true, false, 0)]
    [InlineData(true, true, 0)]
    public void Four_times_the_gold_counts_towards_the_days_five_but_for_members_of_the_royalty(bool isMember, bool hasPremium, int counted)
    {
        _ = GoOnline();
        RoyaltyCache.IsSubscribedRoyaltyFire = isMember;
        OrrinCacheGame.SetAlreadyPurchasePremiumPack(hasPremium ? 1 : 0);
        Open(level: 4);
        World.Run(20);
        Loot.Add(ItemTypeEnum.Gold, 1000);
        Win();
        Rng.Play.Seed(1);
        World.Run(8);
        Popups.PopupGameWin!.CallBackFinishVideoAds();
        Assert.Equal((5000, counted), (CacheGame.GetTotalCoin(), CacheGame.GetTotalShowX4CoinWin()));
    }

    [Fact]
    public void A_piece_that_is_picked_up_after_the_victory_belongs_to_this_level()
    {
        using var album = new Album();
        Open();
        Win();
        PuItemCollectionPiece.listCachePiece.Add(new PieceData { idCollectionWrapper = "comets", amount = 1 });
        World.Run(8);
        Assert.IsType<PieceReward>(Assert.Single(Ends.Single().Loot.Things));
        Assert.Empty(PuItemCollectionPiece.listCachePiece);
    }

    [Fact]
    public void A_boosts_gauge_empties_early_and_a_shield_makes_room_in_the_life_bar()
    {
        Open();
        Top.SetUiPowerupItem(powerupName.atk, 10, 0.125f, false, 0, false, false);
        var slot = Top.SlotOf(powerupName.atk)!;
        Assert.Equal(("12 %", 0.83), (slot.lValue.Text, Math.Round(slot.sCountDown.Amount, 2)));
        var life = Top.topInfoCampaign;
        life.CacheShieldWing = 500;
        life.SetShieldBarAircraft(1000, 1000);
        World.Run(8.6);
        Assert.Equal((false, 0.67, 1f, "100%"), (slot.Object.Active, Math.Round(life.sHealthFill.Value, 2), life.sShieldFill.Value, life.lnumLife.Text));
    }

    private static IEnumerable<string> Heard(FakeServer server, string name, string field) =>
        server.Heard.Where(message => message.Event == name).Select(message => message.Body.GetProperty(field).ToString());

    /// <summary>The ship is shot down; the answer is the popup that follows.</summary>
    [Fact]
    public void A_squad_that_comes_for_one_lost_with_the_last_enemy_fires_at_nobody()
    {
        CacheGame.SetSquadData(1, new SquadData { AircraftType = 2 });
        Open();
        AllPlayerManager.Ship!.TakeDamage(0, isDieSkipShield: true);
        Win();
        World.Run(2);
        Assert.Equal((AircraftTypeEnum.VorIriviv, false), (AllPlayerManager.Ship.AircraftType, AllPlayerManager.Ship.mainWeaponBrxShotCtrl.shooting));
    }

    private static T Fall<T>()
    {
        for (var second = 0; second < 20 && PopupStack.Peek() is PopupInGame; second++)
        {
            AllPlayerManager.Ship?.Hurt(1_000_000);
            World.Run(1);
        }
        World.Run(1);
        return Assert.IsType<T>(PopupStack.Peek());
    }

    private sealed class Fair : IDropsInCampaign
    {
        public readonly List<string> Told = [];

        public void OnGemWave(ResourceDropInGameController drops) => Told.Add("gem");

        public void OnLastWave(ResourceDropInGameController drops) => Told.Add("last");
    }
}

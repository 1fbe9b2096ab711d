using Quorvel.Game.Social;

namespace Quorvel.Game.Tests.Flow;

public class MapTests : LevelTest
{
    [Theory]
    [InlineData(1, 1)]
    [InlineData(150, 22)]
    [InlineData(302, 43)]
    public void The_long_road_opens_at_the_furthest_level_and_never_leaves_the_campaign(int best, int world)
    {
        CacheGame.SetMaxLevel(Normal, best);
        var road = Templates.Spawn("LongRoad", PopupRoom.Open().Object).Need<LevelPosManager>();
        World.Run(0.2);
        Assert.Equal(world, road.currentWorld);
        Assert.True(road.scrollview.Shows(road.listLevelNode.Single(node => node.Level == Math.Min(best, 301)).bgNode));
        foreach (var (end, first) in new[] { (0, 288), (1, 1) })
        {
            road.scrollview.DragAmount = new Vector2(0, end);
            World.Step();
            Assert.Equal(Enumerable.Range(first, 14), road.listLevelNode.Select(node => node.Level).Order());
        }
    }

    [Theory]
    [InlineData(Normal, 2, true)]
    [InlineData(Normal, 4, false)]
    [InlineData(GameContext.DIFFICULT_HARD, 1, false)]
    public void Only_a_beginner_is_shown_where_to_tap(string difficulty, int next, bool isShown)
    {
        CacheGame.SetMaxLevel(difficulty, next);
        Flight.Choose(Flight.Current with { Road = difficulty });
        var road = Templates.Spawn("LongRoad", PopupRoom.Open().Object).Need<LevelPosManager>();
        World.Run(0.2);
        Assert.Equal(isShown, road.listLevelNode.Single(node => node.Level == next).levelObject.Hand.Active);
    }

    [Theory]
    [InlineData(GameContext.TypeShowBarFromScene.Home, 1)]
    [InlineData(GameContext.TypeShowBarFromScene.Main, 25)]
    public void The_fixed_list_opens_at_its_start_or_at_the_level_just_played(GameContext.TypeShowBarFromScene from, int shown)
    {
        Flight.Choose(Flight.Current with { Level = 25 });
        GameContext.typeShowBarFromScene = from;
        var list = Templates.Spawn("FixedLevelList", PopupRoom.Open().Object).Need<GetListLevel>();
        World.Run(0.5);
        Assert.True(list.scrollBar.Shows(list.listLevel.Child($"LevelIns {shown}")!.Need<LevelNode>().bgNode));
    }

    [Fact]
    public void A_profile_that_was_opened_from_the_maps_ranks_is_not_begun_anew_by_its_own_answer()
    {
        CacheGame.SetMaxLevel(Normal, 20);
        _ = Scenes.Load(GameContext.GetHomeSceneName());
        World.Run(3);
        _ = HomeUIManager.Instance!.GetPopup<PopupSelectLevelHome>()!.ShowPopup2();
        World.Run(1);
        var answer = new SCPlayerInfo { player = new Player { code = "6" } };
        answer.OnData();
        World.Run(1);
        var profile = Assert.IsType<PopupShowProfile>(PopupStack.Peek());
        profile.ActiveStatic();
        answer.OnData();
        Assert.Equal((false, true), (profile.loadingDetail.Active, profile.bStatic.Selected));
    }

    [Fact]
    public void The_map_leads_to_the_long_road_which_keeps_its_locks_and_prepares_a_level()
    {
        CacheGame.SetMaxLevel(Normal, 20);
        _ = Scenes.Load(GameContext.GetHomeSceneName());
        World.Run(3);
        var map = HomeUIManager.Instance!.GetPopup<PopupSelectLevelHome>()!.ShowPopup2();
        World.Run(1);
        Tap(map.Object.Find("roadButton")!.Need<Button>());
        var road = LevelPosManager.Instance!;
        var tabs = road.Object.Need<SelectLevelScene>();

        Tap(tabs.Hell);
        World.Run(1);
        Assert.IsType<PopupNotice>(PopupStack.Peek()).OnOK();
        World.Run(1);
        Assert.Equal((Normal, true, 20), (GameContext.DIFFICULT_CAMPAIGN, tabs.Normal.On, road.currentLevel));
        Tap(tabs.Hard);
        Assert.Equal(("Hard", 1), (CacheGame.GetDifficultCampaign(), road.currentLevel));

        Tap(road.listLevelNode[0].levelObject.button);
        World.Run(1);
        Assert.IsType<PopupLevelPrepareInfo>(PopupStack.Peek()).OnClickBtnBack();
        World.Run(1);
        Assert.True(map.IsCovered);
        map.OnClickBtnBack();
        World.Run(1);
        Assert.Equal((map, false, true), (PopupStack.Peek(), map.IsCovered, map.changeDifficultCampaign.Hard.On));
    }

    [Fact]
    public void A_worlds_rank_lists_are_asked_for_once_and_short_ones_leave_rows_out()
    {
        CacheGame.SetMaxLevel(Normal, 20);
        var server = GoOnline();
        var map = PopupRoom.Open().GetPopup<PopupSelectLevelHome>()!.ShowPopup2();
        var ranks = map.panelTopPlayer;
        World.Run(0.5);
        ranks.OnClickShowGrid();
        server.Say("first_kill_boss",
            """{"status":0,"dictFast":[{"info":{"code":"77","avatar":"?"},"time":75},{"info":{"code":"78","avatar":"?"},"time":3700},null],"dicSoon":null}""");
        World.Run(0.5);
        Assert.Equal([("77", "01:15"), ("78", "01:01:40")], ranks.gridFast.Children.Where(child => child.Active)
            .Select(child => child.Need<UIItemRankSelectLevel>()).Select(row => (row.lName.Text, row.lTime.Text)));
        map.OnClickBtnBack();
        World.Run(0.5);
        Assert.Equal((false, true), (ranks.IsOpen, PopupStack.IsTopType(map)));
        ranks.OnClickShowGrid();
        Assert.Single(server.TakeHeard(), "update_first_kill_boss");
        Messages.Send(MessageID.ON_CHANGE_SELECT_LEVEL_WORLD, 1);
        ranks.OnClickShowGrid();
        Assert.Single(server.TakeHeard(), "update_first_kill_boss");
    }

    [Fact]
    public void The_map_asks_who_leads_its_worlds_however_it_was_opened()
    {
        CacheGame.SetMaxLevel(Normal, 20);
        _ = Scenes.Load(GameContext.GetHomeSceneName());
        World.Run(3);
        var server = GoOnline();
        _ = HomeUIManager.Instance!.GetPopup<PopupSelectLevelHome>()!.ShowPopup2();
        World.Run(1);
        Assert.Contains("top_player_kill_boss", server.TakeHeard());
    }

    [Fact]
    public void A_friend_stands_on_the_last_level_passed_on_the_chosen_difficulty()
    {
        new SCMyFriends { players = [new Player { levelValueData = "000500000000031000000000100000" }] }.OnData();
        Flight.Choose(Flight.Current with { Road = GameContext.DIFFICULT_HARD });
        Assert.Equal([30], Enumerable.Range(1, 301).Where(level => FriendsOnMap.At(level).Count > 0));
        new SCMyFriends().OnData();
    }

    [Theory]
    [InlineData(21, true)]
    [InlineData(24, false)]
    public void An_extra_level_from_22_on_starts_only_with_the_squad_it_asks_for(int level, bool starts)
    {
        Flight.Choose(Flight.Current with { Campaign = GameContext.LevelCampaignMode.Extra, Level = level });
        var prepare = PopupRoom.Open().GetPopup<PopupLevelPrepareInfo>()!;
        prepare.ShowPopup(PopupLevelPrepareInfoType.Campaign);
        World.Run(0.4);
        prepare.pages.Child("PrepareCampaign")!.Need<PopupSelectLvCampaign>().Button_Play();
        Assert.Equal((starts, starts, !starts), (LoadingSceneManager.isLoadingScene, GameContext.isInGameCampaign, prepare.isClickBack));
        Assert.Equal(!starts, PopupRegistry.Current!.TryGetIfExist<PopupNotice>(out var notice) && notice.bCancel.Active);
    }

    [Fact]
    public void An_event_gets_its_own_page_and_says_what_play_does()
    {
        _ = GoOnline();
        Flight.Choose(Flight.In(TypeEvent.Lunar));
        PopupSelectLvEvent? page = null, played = null;
        PopupSelectLvEvent.loadLevel = asked => played = asked;
        var prepare = PopupRoom.Open().GetPopup<PopupLevelPrepareInfo>()!.SetUpPrepareEvent(handed => page = handed);
        prepare.ShowPopup(PopupLevelPrepareInfoType.Event);
        World.Run(0.5);
        Tap(page!.btnStart.Need<Button>());
        PopupSelectLvEvent.loadLevel = null;
        Assert.IsType<PopupSelectLvEvent_Lunar>(played);
        Assert.Equal((page.Object, false), (prepare.pages.Children.Single(child => child.Active), prepare.skipLevelController.btnSkip.Active));
    }

    [Fact]
    public void A_late_answer_about_the_last_worlds_ranks_is_not_shown_for_the_next()
    {
        CacheGame.SetMaxLevel(Normal, 20);
        _ = Scenes.Load(GameContext.GetHomeSceneName());
        World.Run(3);
        var ranks = HomeUIManager.Instance!.GetPopup<PopupSelectLevelHome>()!.ShowPopup2().panelTopPlayer;
        World.Run(1);
        ranks.OnClickShowGrid();
        ranks.UpdateWorld(new News<int>("").Carrying(2));
        new SCFirstPlayerKillBossCampaign { dictFast = [new() { info = new() { name = "Nova" } }] }.OnData();
        Assert.Null(SCFirstPlayerKillBossCampaign.sc);
        Assert.DoesNotContain(ranks.gridFast.Children, row => row.Active);
    }

    [Fact]
    public void The_top_ten_open_at_the_first_place_again()
    {
        CacheGame.SetMaxLevel(Normal, 20);
        var ranks = PopupRoom.Open().GetPopup<PopupSelectLevelHome>()!.ShowPopup2().panelTopPlayer;
        World.Run(0.5);
        ranks.OnClickShowGrid();
        new SCFirstPlayerKillBossCampaign { dictFast = [.. Enumerable.Range(0, 10)
            .Select(i => new PlayerKillBossInfo { info = new() { code = $"{i}" } })] }.OnData();
        World.Run(0.5);
        var list = ranks.gridFast.GetInParent<ScrollView>()!;
        list.DragAmount = Vector2.One;
        ranks.OnClickHideGrid();
        World.Run(0.5);
        ranks.OnClickShowGrid();
        World.Run(0.5);
        Assert.True(list.Shows(ranks.gridFast.Children[0].Need<Widget>()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_level_that_waited_behind_another_mode_is_flown_as_what_it_is(bool trials)
    {
        CacheGame.SetMaxLevel(Normal, 40);
        _ = Scenes.Load(GameContext.GetHomeSceneName());
        World.Run(3);
        PopupSelectLevelHome.Choose(12);
        Flight.Choose(Flight.Current with { Campaign = GameContext.LevelCampaignMode.Extra, Kind = GameContext.LevelCampaignType.Survivor });
        var (popups, level) = (HomeUIManager.Instance!, HomeUIManager.Instance!.GetPopup<PopupLevelPrepareInfo>()!);
        level.ShowPopup(PopupLevelPrepareInfoType.Campaign);
        World.Run(1);
        HomeWays.ReplaceAll(nameof(PopupSelectLevelHome), canBack: true);
        World.Run(1);
        if (trials) popups.GetPopup<PopupSelectLevelHome>()!.OnClickButtonExtra();
        World.Run(1);
        popups.GetPopup<PopupNotice>()!.ShowPopup();
        World.Run(1);
        PopupStack.Peek()!.OnClickBtnBack();
        World.Run(1);
        Assert.Equal((false, trials ? GameContext.ModeGamePlay.Extra : GameContext.ModeGamePlay.Campaign),
            (PopupStack.Contains(level), GameContext.modeGamePlay));

        if (!trials)
        {
            popups.GetPopup<PopupSelectLevelHome>()!.changeDifficultCampaign.ButtonHard();
            Flight.Choose(Flight.In(GameContext.ModeGamePlay.Tournament));
        }
        PopupStack.Peek()!.OnClickBtnBack();
        World.Run(1);
        Assert.Equal((!trials, GameContext.ModeGamePlay.Campaign, Normal),
            (PopupStack.Contains(level), GameContext.modeGamePlay, GameContext.DIFFICULT_CAMPAIGN));
        if (!trials) Assert.Equal(("Level12Ex", GameContext.LevelCampaignType.Survivor), (PopupSelectLvCampaign.SceneName, GameContext.levelCampaignType));
    }

    [Theory]
    [InlineData(PopupLevelPrepareInfoType.Campaign, GameContext.ModeGamePlay.Campaign)]
    [InlineData(PopupLevelPrepareInfoType.Event, GameContext.ModeGamePlay.Events)]
    [InlineData(PopupLevelPrepareInfoType.EndLess, GameContext.ModeGamePlay.EndLess)]
    public void A_level_below_the_hangar_stays_what_it_is_when_that_leads_to_the_boss_assault(PopupLevelPrepareInfoType kind, GameContext.ModeGamePlay mode)
    {
        CacheGame.SetMaxLevel(Normal, 40);
        _ = Scenes.Load(GameContext.GetHomeSceneName());
        World.Run(3);
        PopupSelectLevelHome.Choose(12);
        Flight.Choose(Flight.Current with { Mode = mode, Event = TypeEvent.Lunar });
        HomeUIManager.Instance!.GetPopup<PopupLevelPrepareInfo>()!.ShowPopup(kind);
        World.Run(1);
        PopupSquad.Open(HangarType.Aircraft, 0);
        World.Run(1);
        PanelNavigateResource.Instance!.module.OpenBossAssault();
        World.Run(1);
        Assert.Equal((typeof(PopupLevelInfo), GameContext.ModeGamePlay.BossAssault), (PopupStack.Peek()!.GetType(), GameContext.modeGamePlay));
        Flight.Choose(Flight.Current with { Event = TypeEvent.Thanksgiving });
        while (PopupStack.Peek() is not PopupLevelPrepareInfo)
        {
            PopupStack.Peek()!.OnClickBtnBack();
            World.Run(1);
        }
        Assert.Equal((mode, TypeEvent.Lunar), (GameContext.modeGamePlay, GameContext.typeEvent));
        if (mode == GameContext.ModeGamePlay.Campaign) Assert.Equal("Level12", PopupSelectLvCampaign.SceneName);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void Who_only_looked_at_a_level_or_the_trials_finds_home_as_it_was(bool trials, bool isLedAway)
    {
        CacheGame.SetMaxLevel(Normal, 40);
        _ = Scenes.Load(GameContext.GetHomeSceneName());
        World.Run(3);
        var (home, map) = (SoundManager.currentHomeBg, HomeUIManager.Instance!.GetPopup<PopupSelectLevelHome>()!.ShowPopup2());
        World.Run(1);
        if (trials) map.OnClickButtonExtra();
        else map.ClickLevelItemObj(GameContext.LevelCampaignMode.Normal, GameContext.LevelCampaignType.Classic, 12);
        World.Run(1);
        Assert.NotEqual(home, SoundManager.currentHomeBg);
        if (isLedAway) HomeWays.CloseAll();
        for (var back = 0; back < 2 && !isLedAway; back++)
        {
            PopupStack.Peek()!.OnClickBtnBack();
            World.Run(1);
        }
        Assert.Equal((false, home, GameContext.ModeGamePlay.Campaign), (map.InPlay, SoundManager.currentHomeBg, GameContext.modeGamePlay));
    }
}

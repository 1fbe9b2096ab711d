/*
 * Drives the game by taps and by back presses, from the program's start through home and the map
 * into a level and home again. Popups are checked through PopupStageManager.Current or isTop,
 * scenes through LoadingSceneManager, whose doors close and open around a change of scene. The way
 * back from a level is held in PopupStackReload, which tests fill before home opens. World.Step
 * and World.Run move the game on, so a result is read only after enough of them.
 */
namespace Quorvel.Game.Tests.Flow;

/// <summary>The whole way from the program's start into a level and back, as a player taps it.</summary>
public class HomeFlowTests : HomeTest
{
    [Theory]
    [InlineData(HangarType.Aircraft, 6)]
    [InlineData(HangarType.RightDrone, 4)]
    [InlineData(HangarType.Wing, 3)]
    public void After_a_trial_flight_the_hangar_shows_what_was_tried(HangarType slot, int type)
    {
        StartAtHome(level: 60);
        (PopupSquad.ButtonTryType, PopupSquad.squadIndexTry, PopupStackReload.HeadStackReload) = (slot, 0, ReloadPopupEnum.BtnHangarTry);
        // The same type goes into all three try values, so one body serves each slot: for
        // RightDrone with 4, the hangar must choose the item of type 4.
        CacheGame.SetZizurShipUserTry(type);
        CacheGame.SetWingManUserTry(type);
        CacheGame.SetWingUserTry(type);
        ComeHomeAgain();
        Assert.Equal(type, PopupRegistry.Current!.GetPopup<PopupSquad>()!.ChosenItem?.EnumType);
    }

    [Fact]
    public void The_first_start_goes_straight_into_a_fight_with_a_ship()
    {
        // Opens the game without StartAtHome, which would set a level first; a newcomer must land
        // in level 1 without a tap.
        new GameStart().Open();
        RunUntilLevel();
        Assert.Equal(1, GameContext.CURRENTLEVEL);
        Assert.Equal((int)AircraftTypeEnum.BataFD, CacheGame.GetSquadData(0).AircraftType);
    }

    [Fact]
    public void Later_starts_open_home_within_two_seconds_and_two_taps_lead_into_the_next_level()
    {
        StartAtHome(level: 4);
        Tap(Home.btnPlay);
        World.Run(0.5);
        Assert.True(PopupStageManager.isTop(typeof(PopupLevelPrepareInfo)));
        Tap(HomeUIManager.Instance!.Object.GetInChildren<PopupSelectLvCampaign>()!.btnStartCampaign);
        RunUntilLevel();
        Assert.Equal(4, GameContext.CURRENTLEVEL);
    }

    [Fact]
    public void A_tap_on_the_map_chooses_a_passed_level_and_back_leads_home_step_by_step()
    {
        StartAtHome(level: 4);
        Tap(Home.btnCampaign);
        World.Run(0.5);
        var map = HomeUIManager.Instance!.GetPopup<PopupSelectLevelHome>()!;
        // The middle one of three pages, which shows the current world.
        var page = map.changeDifficultCampaign.listTabLevelController[1];
        // With level 4 reached, nodes 1 to 4 can be tapped and the last three of the world's seven
        // cannot.
        Assert.Equal([true, true, true, true, false, false, false], page.listLevelNode.Select(node => node.levelObject.button.Usable));
        // Index 1 is level 2, which is passed already; both the running game and the saved level
        // must take it.
        Tap(page.listLevelNode[1].levelObject.button);
        World.Run(0.5);
        Assert.Equal((2, 2), (GameContext.CURRENTLEVEL, CacheGame.GetCurrentLevel()));
        // Four presses: the first closes the level's popup, the second the map, the third asks
        // whether to leave the game, and the fourth takes that question back.
        foreach (var expected in new[] { typeof(PopupSelectLevelHome), typeof(PopupHome), typeof(PopupExitGame), typeof(PopupHome) })
        {
            PressBack();
            Assert.Equal(expected, PopupStageManager.Current);
            Assert.True(PopupStack.Peek()!.GetGameObject().ActiveInTree);
        }
    }

    [Fact]
    public void Home_is_seen_before_the_map_has_faded()
    {
        StartAtHome(level: 4);
        Tap(Home.btnCampaign);
        World.Run(0.5);
        Assert.False(Home.Object.Active);
        var map = HomeUIManager.Instance!.GetPopup<PopupSelectLevelHome>()!;
        map.OnClickBtnBack();
        // A single step, so the map is still fading: both must be active at once, or the player
        // would see a gap between them.
        World.Step();
        Assert.True(Home.Object.Active && map.Object.Active);
    }

    [Theory]
    [InlineData(ReloadPopupEnum.None, typeof(PopupHome))]
    [InlineData(ReloadPopupEnum.SelectLevelHome, typeof(PopupSelectLevelHome))]
    [InlineData(ReloadPopupEnum.LevelCampaignNext, typeof(PopupLevelPrepareInfo))]
    [InlineData(ReloadPopupEnum.LevelEventHalloween, typeof(PopupHome))] // an event that has ended meanwhile
    [InlineData(ReloadPopupEnum.LevelEventSummer, typeof(PopupHome))]
    public void Home_reopens_what_a_level_was_started_from(ReloadPopupEnum way, Type expected)
    {
        // Set before the start, since home reads the way as it opens.
        PopupStackReload.HeadStackReload = way;
        StartAtHome(level: 4);
        Assert.Equal(expected, PopupStageManager.Current);
        // The way must be used up by then, or it would lead there again at the next return.
        Assert.Empty(PopupStackReload.CurrentStack);
        while (PopupStageManager.Current != typeof(PopupHome)) PressBack();
        Assert.True(Home.Object.ActiveInTree);
    }

    [Fact]
    public void A_mode_without_a_kind_of_its_own_leads_back_to_the_popup_that_its_rules_name()
    {
        // Own names no popup by itself, so OwnPopup has to carry the type.
        PopupStackReload.OwnPopup = typeof(PopupSetting);
        PopupStackReload.HeadStackReload = ReloadPopupEnum.Own;
        StartAtHome(level: 4);
        Assert.Equal(typeof(PopupSetting), PopupStageManager.Current);
    }

    [Fact]
    public void After_a_duel_the_doors_open_on_its_lobby()
    {
        StartOnline(level: 60);
        CachePvp.Name = "Mira";
        CacheGame.SetTotalCoin(1000, default, default);
        PopupStackReload.HeadStackReload = ReloadPopupEnum.MainPvp1v1;
        LoadingSceneManager.Instance.LoadSceneHomeUI("Home");
        while (!LoadingSceneManager.IsClosed) World.Step();
        // Sent again at each step because an answer that comes before the arena listens is lost.
        // The loop ends when the doors open.
        while (LoadingSceneManager.IsClosed)
        {
            // The server's answer, heard once the arena has asked.
            Messages.Send(nameof(EventName.PopupExtra.GoToPVP));
            World.Step();
        }

        Assert.Equal(typeof(Game.Modes.PopupMainPvP1v1), PopupStageManager.Current);
    }

    [Fact]
    public void The_doors_open_even_if_the_game_stands_still()
    {
        StartAtHome(level: 4);
        // Game time stands at zero until the test ends, so the doors have to move by a clock that
        // this doesn't stop.
        using var stopped = Time.Slow(0, "A popup that was left open");
        LoadingSceneManager.Instance.LoadSceneHomeUI("Home");
        // Asked for while the first change is still running; it must not take over, so Home stays
        // the scene.
        LoadingSceneManager.Instance.LoadSceneHomeUI("BaseLevel");
        World.Run(1.5);
        Assert.Equal("Home", Scenes.All[0].Name);
        Assert.False(LoadingSceneManager.Instance.objLoading.Active);
    }

    [Fact]
    public void The_doors_are_seen_closed_before_the_next_scene_loads()
    {
        StartAtHome(level: 4);
        LoadingSceneManager.Instance.LoadSceneHomeUI("Home");
        while (!LoadingSceneManager.IsClosed) World.Step();
        // Home still counts as active once the doors are closed, which shows that closing comes
        // before the change of scene.
        Assert.True(LoadingSceneManager.isHomeActive);
    }

    [Fact]
    public void Hard_opens_when_level_fourteen_is_passed_and_has_its_own_progress()
    {
        StartAtHome(level: 14);
        Tap(Home.btnCampaign);
        World.Run(0.5);
        var head = HomeUIManager.Instance!.GetPopup<PopupSelectLevelHome>()!.changeDifficultCampaign;
        head.ButtonHard();
        World.Run(0.5);
        // Level 14 is reached but not passed, so the tap brings a notice and the difficulty stays
        // Normal. At 15 the same tap is let through.
        Assert.True(PopupStageManager.isTop(typeof(PopupNotice)));
        Assert.Equal("Normal", GameContext.DIFFICULT_CAMPAIGN);
        CacheGame.SetMaxLevel("Normal", 15);
        head.ButtonHard();
        Assert.Equal(("Hard", "Hard", 1), (GameContext.DIFFICULT_CAMPAIGN, CacheGame.GetDifficultCampaign(), ChangeDifficultCampaign.World));
    }

    [Fact]
    public void After_the_last_world_comes_the_first()
    {
        // A world has seven levels, so 301 = 43 × 7 is the last level of world 43. The pages hold
        // the worlds before, at and after it, and after 43 comes 1.
        StartAtHome(level: 301);
        Tap(Home.btnCampaign);
        World.Run(0.5);
        var head = HomeUIManager.Instance!.GetPopup<PopupSelectLevelHome>()!.changeDifficultCampaign;
        Assert.Equal([42, 43, 1], head.listTabLevelController.Select(page => page.World));
        head.ButtonNext();
        World.Run(0.5);
        Assert.Equal([43, 1, 2], head.listTabLevelController.Select(page => page.World));
        Messages.Send(MessageID.ON_CHANGE_WORLD, 30);
        World.Run(0.5);
        Assert.Equal([29, 30, 31], head.listTabLevelController.Select(page => page.World));
        // The list has to run from left to right after the jump too, with the current world at 0
        // and its neighbours 800 to either side.
        Assert.Equal([-800, 0, 800], head.listTabLevelController.Select(page => page.Object.LocalPosition.X));
    }

    private static void RunUntilLevel()
    {
        // Gives up after 90 steps, so a level that never loads fails the assertion below instead
        // of hanging the run.
        for (var steps = 90; steps > 0 && !LoadingSceneManager.isActiveScene("BaseLevel"); steps--) World.Step();
        Assert.True(LoadingSceneManager.isActiveScene("BaseLevel"));
    }
}

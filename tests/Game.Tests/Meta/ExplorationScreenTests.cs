using Exploration;
using Quorvel.Game.Tests.Flow;
using Simple;

namespace Quorvel.Game.Tests.Meta;

public sealed class ExplorationScreenTests : HomeTest
{
    private static ExplorationCenter Explorer => ExplorationCenter.Known!;

    public override void Dispose()
    {
        base.Dispose();
        Center.Instance.Remove<ExplorationCenter>();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_claim_that_the_server_confirms_pays_once_though_the_clock_lags_or_home_was_left(bool leaves)
    {
        var mission = new ExplorationMission { status = 1, remain = 3, reward = [new(ItemTypeEnum.Gem, 7)], lucky = [new(ItemTypeEnum.Gem, 2)] };
        Start(mission);
        var before = CacheGame.GetTotalGem();
        ExplorationCenter.Claim(mission);
        if (leaves) ComeHomeAgain();
        for (var i = 0; i < 2; i++) new SCExplorationClaimMission { claimStatus = 1, mission = mission }.OnData();
        Assert.Equal(before + 9, CacheGame.GetTotalGem());
    }

    [Fact]
    public void The_map_follows_the_server_also_in_the_place_of_home_and_a_gap_removes_a_mission()
    {
        Start(Ready(0, 0), Ready(1, 0));
        HomeWays.Replace(nameof(Popup_Exploration_Center), canBack: true);
        World.Run(1);
        var map = HomeUIManager.Instance!.GetPopup<Popup_Exploration_Center>()!.Map;
        map.mObjects[1].OnClick();
        Assert.Equal([true, false, false], map.panelMission.uiIR1.Select(widget => widget.Object.Active));

        new SCExplorationMission { mission = [new() { status = 1, remain = 1 }, null] }.OnData();
        Center.Instance.Get<ScheduleManager>()!.Tick();
        Assert.Equal((0, false), (Assert.Single(Explorer.mission.Keys), map.panelMission.Object.Active));
        Assert.Equal("[c][EFB000]Claim[-]", Assert.Single(map.mObjects.Values).text.Text);
    }

    [Fact]
    public void The_picker_offers_the_ships_that_are_owned_rested_and_not_placed_elsewhere()
    {
        var lent = Ready(2, 0, 7);
        lent.friendCode = "100002";
        Start(Ready(0, 1, 2), Ready(1, 3), lent);
        int[] ships = [1, 2, 3, 4, 6, 7, 8];
        foreach (var ship in ships[..^1]) CacheGame.SetZizurShipIsUnlocked(ship, 1);
        new SCExplorationAircraftInfo { eai = [.. ships.Select(ship => new ExplorationAircraftInfo { id = ship, remainTime = ship == 6 ? 60 : 0 })] }.OnData();

        var picker = HomeUIManager.Instance!.GetPopup<Popup_Exploration_SelectAircraft>()!.Set(Explorer.mission[0], 0, 1, inviteFriend: false).ShowPopup2();
        World.Run(0.5);
        Assert.Equal([1, 7], picker.Object.Need<UIExporation_SelectAircraft>().data.Select(ship => ship.id));
    }

    [Fact]
    public void A_ship_that_was_lent_is_known_though_the_answer_got_lost_and_stays_known()
    {
        Start();
        foreach (var lent in (int[])[0, 7, 0])
            new SCExplorationMyInvitation { invitation = [new() { player = new() { code = "100002" }, aircraft = lent }] }.OnData();
        Assert.Equal(7, Assert.Single(Explorer.myInvitations.Values).aircraft);
    }

    [Fact]
    public void Open_screens_ask_anew_when_the_line_is_back()
    {
        Start();
        var server = FakeServer.Start();
        HomeWays.Show(nameof(Popup_Exploration_Center));
        World.Run(1);
        HomeWays.Show(nameof(Popup_Exploration_Shop));
        World.Run(1);
        _ = server.TakeHeard();
        Messages.Send(MessageID.ON_HOME_EXLORATION);
        Assert.Equal([Net.Events.EXPLORATION_ENERGY, Net.Events.EXPLORATION_FRIEND_POINT, Net.Events.EXPLORATION_FRIEND_SHOP],
            server.TakeHeard()
                .Where(asked => asked is Net.Events.EXPLORATION_ENERGY or Net.Events.EXPLORATION_FRIEND_POINT or Net.Events.EXPLORATION_FRIEND_SHOP)
                .Distinct().Order());
    }

    [Fact]
    public void Friends_whose_page_was_lost_with_the_line_come_on_the_next_one_and_keep_their_ticks_from_then_on()
    {
        Start(Ready(0, 1, 0));
        var popup = HomeUIManager.Instance!.GetPopup<Popup_Exploration_SendRequest>()!;
        popup.mission = Explorer.mission[0];
        popup.ShowPopup();
        World.Run(1);
        var server = FakeServer.Start();
        Assert.Equal(1, PagesAskedFor());
        new SCExplorationGetHelp { info = [new() { player = new() { code = "13" } }] }.OnData();
        Assert.Equal(0, PagesAskedFor());

        int PagesAskedFor()
        {
            Messages.Send(MessageID.ON_HOME_EXLORATION);
            return server.TakeHeard().Count(asked => asked == Net.Events.EXPLORATION_GET_HELP);
        }
    }

    [Fact]
    public void The_friends_stay_in_their_place_when_one_of_them_was_called()
    {
        Start(Ready(0, 1, 0));
        var popup = HomeUIManager.Instance!.GetPopup<Popup_Exploration_SendRequest>()!;
        popup.mission = Explorer.mission[0];
        popup.ShowPopup();
        World.Run(1);
        new SCExplorationGetHelp { info = [.. Enumerable.Range(0, 30).Select(i => new ExplorationGetHelpInfo { player = new() { code = $"{i}" } })] }.OnData();
        popup.list.Init(12);
        var top = popup.list.topShowIndex;
        new SCExplorationSendMyRequest { code = ["13"] }.OnData();
        Assert.Equal((true, top), (top > 9, popup.list.topShowIndex));
        Assert.Equal("ID: 13", Assert.Single(popup.list.Object.GetAll<UIItem_Exploration_GetHelp>(), row => row.lStatus.Object.Active).lId.Text);
    }

    [Fact]
    public void A_double_tap_ticks_a_friend_and_calls_him_once()
    {
        Start(Ready(0, 1, 0));
        var popup = HomeUIManager.Instance!.GetPopup<Popup_Exploration_SendRequest>()!;
        popup.mission = Explorer.mission[0];
        HomeWays.Show(nameof(Popup_Exploration_Center));
        World.Run(1);
        new SCExplorationMyRequested { maxRequest = 5 }.OnData();
        popup.ShowPopup();
        World.Run(1);
        new SCExplorationGetHelp { info = [new() { player = new() { code = "13" } }] }.OnData();
        World.Run(0.5);
        var server = FakeServer.Start();
        CachePvp.isConnectServer = true;
        DoubleTap(popup.Object.GetInChildren<UIItem_Exploration_GetHelp>()!.Object);
        World.Run(1);
        DoubleTap(popup.Object.Find("invite")!);
        Assert.Equal([Net.Events.EXPLORATION_SEND_MY_REQUEST], server.TakeHeard().Where(asked => asked == Net.Events.EXPLORATION_SEND_MY_REQUEST));
    }

    [Theory]
    [InlineData(5, "Unlocks at exploration level 6", false)]
    [InlineData(6, "", true)]
    public void Requests_open_above_the_fifth_level_of_exploration(int level, string refusal, bool opens)
    {
        Start(Ready(0, 1, 0));
        Center.Instance.Add(new SCHomeOK());
        new SCExplorationLevel { level = level }.OnData();
        new SceneObject("requests").Add<UIExplorationMyRequestedCommand>().OnClick();
        World.Run(0.5);
        Assert.Equal((refusal, opens), (Notifier.Instance?.lNotification.Text ?? "", PopupStack.Peek() is Popup_Exploration_MyRequested));
    }

    [Theory]
    [InlineData(1, 1, 0, 0, true)]
    [InlineData(0, 1, 0, 0, false)]
    [InlineData(1, 9, 0, 0, false)]
    [InlineData(1, 1, 60, 0, false)]
    [InlineData(1, 1, 0, 1, false)]
    public void Home_calls_to_a_mission_that_can_be_begun_until_the_map_was_seen(int starts, int stars, int rest, int flying, bool calls)
    {
        var other = Ready(1, flying);
        (other.status, other.remain) = (ExplorationMission.EXPLORING, 60);
        var mission = Ready(0, 0);
        mission.starRequire = [stars];
        Start(mission, other);
        new SCExplorationAircraftInfo { eai = [new() { id = 1, remainTime = rest }] }.OnData();
        new SCExplorationEnergy { energy = starts, maxEnergy = 2 }.OnData();
        var dot = HomeUIManager.Instance!.PopupHome.Object.GetAll<ExplorationCall>(alsoInactive: true).Single().notice;
        Assert.Equal(calls, dot.Active);

        HomeWays.Show(nameof(Popup_Exploration_Center));
        World.Run(1);
        new SCExplorationEnergy { energy = 1, maxEnergy = 2 }.OnData();
        Assert.False(dot.Active);
    }

    [Theory]
    [InlineData(1, 0, 0, true)]
    [InlineData(9, 0, 0, false)]
    [InlineData(1, 7, 0, false)]
    [InlineData(1, 0, 50, false)]
    public void A_friends_call_that_can_be_answered_shows_at_home_until_it_was_seen(int stars, int lent, int earned, bool calls)
    {
        Start();
        new SCExplorationAircraftInfo { eai = [new() { id = 1 }] }.OnData();
        new SCExplorationFriendPoint { todayPoint = earned, todayMaxPoint = 50, oneHelpPoint = 10 }.OnData();
        Call("100001");
        var dot = HomeUIManager.Instance!.PopupHome.Object.GetAll<ExplorationCall>(alsoInactive: true).Single().notice;
        Assert.Equal(calls, dot.Active);

        HomeWays.Show(nameof(Popup_Exploration_MyInvite));
        World.Run(1);
        Call("100001");
        Assert.False(dot.Active);
        Call("100002");
        Assert.Equal(calls, dot.Active);

        void Call(string friend) =>
            new SCExplorationMyNewInvitation { invitation = new() { player = new() { code = friend }, starRequire = stars, aircraft = lent } }.OnData();
    }

    private static void DoubleTap(SceneObject button)
    {
        var place = button.Position * View.CanvasPerUnit;
        foreach (var isDown in (bool[])[true, false, true, false])
        {
            Input.FeedTouch(0, isDown, place);
            World.Run(0.05);
        }
    }

    private static ExplorationMission Ready(int id, params int[] ships) => new()
    {
        id = id, level = 1, aircraft = ships, star = Array.ConvertAll(ships, _ => 2), starRequire = Array.ConvertAll(ships, _ => 1),
        reward = [new(ItemTypeEnum.Gold, 5)],
    };

    private static void Start(params ExplorationMission[] missions)
    {
        StartOnline(20);
        Center.Instance.GetOrCreate<ExplorationCenter>()!.available = true;
        Messages.Send(MessageID.ON_HOME_EXLORATION);
        new SCExplorationMission { mission = [.. missions] }.OnData();
    }
}

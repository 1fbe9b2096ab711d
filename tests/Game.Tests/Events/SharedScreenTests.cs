using Quorvel.Game.Events;
using Quorvel.Game.Tests.Flow;
using Simple;

namespace Quorvel.Game.Tests.Events;

public class SharedScreenTests : HomeTest
{
    public override void Dispose()
    {
        Center.Instance.Remove<WrapperSample>().Remove<WrapperClimbTower>().Remove<Party>().Remove<Fair>();
        EventCenter.dict.Clear();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    [Theory]
    [InlineData(nameof(UIEMidAutumn2023), "Ends in 01d 01:01:01")]
    [InlineData(nameof(UIEChristmas), "Ends in 01:01:01:01")]
    public void An_icon_counts_down_and_says_when_its_event_is_over(string template, string time)
    {
        var icon = Templates.Spawn(template, Canvas.Create().Object).Need<UIEBase>();
        icon.OnCountDown(90061);
        Assert.Equal(time, icon.lCountDown.Text);
        icon.OnCountDown(0);
        Assert.Equal("The event has ended.", icon.lCountDown.Text);
    }

    [Fact]
    public void An_event_that_was_forgotten_saves_nothing_into_the_next_account()
    {
        StartAtHome(20);
        var sample = Center.Instance.GetOrCreate<WrapperSample>()!;
        sample.Initialize(new() { remainTimeEnd = 9, progressCollection = [1, 1, 1, 1], stageCollection = [0, 0, 0] });
        sample.Changed();
        var kept = AntiCheat.GetString(nameof(SampleClient));
        Assert.NotEmpty(kept);
        Center.Instance.ForgetAccount();
        sample.Changed();
        Assert.Equal(kept, AntiCheat.GetString(nameof(SampleClient)));
    }

    [Fact]
    public void The_bubbles_dot_is_that_of_the_event_in_it()
    {
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, RemoteConfigManager.Config.levelUnlockEvent);
        Center.Instance.Add(new Party("menu_event", 0)).Add(new Fair("menu_gift", 2));
        var bubble = Templates.Spawn("HomeEventBubble", Canvas.Create().Object).GetInChildren<EventBubble>(alsoInactive: true)!;
        bubble.Init();
        var seen = new List<(string, bool)>();
        for (var turn = 0; turn < 4; turn++)
        {
            _ = bubble.Next(out _);
            World.Run(1.5);
            seen.Add((bubble.uiIcon.Sprite, bubble.Dot.Active));
        }
        Assert.Equal([("menu_event", false), ("menu_gift", true), ("menu_event", false), ("menu_gift", true)], seen);
    }

    [Theory]
    [InlineData(2299, false)]
    [InlineData(2300, true)]
    public void A_long_mission_calls_for_its_claim_only_when_nothing_is_missing(int kills, bool isReady)
    {
        var (canvas, gem, share) = (Canvas.Create().Object, new RewardInfo(ItemTypeEnum.Gem, 1), kills / 2300f);
        var mission = Templates.Spawn(nameof(ILCollection_2022), canvas).Need<ILCollection_2022>();
        mission.Set(gem, "completed", "icon_gem", false, "", () => { }, -1, share, -1);
        var ofFirstWeek = Templates.Spawn(nameof(DaysMissionItem), canvas).Need<DaysMissionItem>();
        ofFirstWeek.Set(gem, "completed", "icon_gem", false, "", () => { }, -1, 2300, share);
        Assert.Equal((isReady, isReady), (mission.btnReward.TakesTaps, ofFirstWeek.btnReward.TakesTaps));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_confirmed_claim_pays_once_also_when_its_tab_has_gone(bool leaves)
    {
        StartAtHome(20);
        HomeUIManager.Instance!.GetPopup<PopupSampleKit>()!.ShowPopup2().Open("offers");
        World.Run(1);
        if (leaves) ComeHomeAgain();
        var gems = CacheGame.GetTotalGem();
        foreach (var claim in ((int, int, int)[])[(0, 1, 2), (0, 1, 2), (1, 1, 1), (0, 2, 1), (0, 0, 3), (0, 0, 99)])
            Messages.Send(SampleOfferTrack.Answer, claim);
        World.Run(1);
        Assert.Equal(90, CacheGame.GetTotalGem() - gems);
    }

    [Fact]
    public void A_track_of_the_tower_that_the_server_has_not_heard_to_be_bought_stays_bought()
    {
        CacheGame.Add(new() { transactionID = "7", key = "climb_tower_0_1" });
        new SCClimbTower
        {
            client = new(), server = new() { itemShopNormal = [new() { key = "climb_tower_0_1", buyNum = 1 }, new() { key = "climb_tower_0_2", buyNum = 1 }] }
        }.OnData();
        Assert.Equal([0, 1], Center.Instance.Get<WrapperClimbTower>()!.server.itemShopNormal!.Select(track => track.buyNum));
    }

    [Fact]
    public void The_answer_to_a_tapped_reward_frees_the_stage_and_shows_it()
    {
        StartOnline(20);
        var kit = HomeUIManager.Instance!.GetPopup<PopupSampleKit>()!.ShowPopup2();
        kit.Open("offers");
        World.Run(1);
        kit.Object.GetAll<SampleOfferCell>().First(cell => cell.gNotice!.Active).OnClick();
        World.Run(1);
        Assert.Equal((typeof(PopupRewardItem), false), (PopupStack.Peek()!.GetType(), PopupStageManager.isWaiting));
    }

    [Fact]
    public void The_prepare_popup_takes_the_looks_of_each_event()
    {
        StartAtHome(20);
        var popup = HomeUIManager.Instance!.GetPopup<PopupPrepareEvent>()!;
        popup.SetTypeEvent(TypeEvent.Halloween, ReloadPopupEnum.None).ShowPopup();
        World.Run(1);
        PressBack();
        popup.SetTypeEvent(TypeEvent.Christmas, ReloadPopupEnum.None).ShowPopup();
        World.Run(1);
        Assert.Equal("Christmas", popup.labelTitle.Text);
    }

    [Fact]
    public void Boosters_of_a_skipped_level_are_not_used_up_in_an_events()
    {
        StartAtHome(80);
        OrrinCacheGame.AddBooster(BoosterType.ATKup, 1);
        Flight.Choose(Flight.Current with { Level = 30 });
        for (var star = 1; star <= 3; star++) CacheGame.SetNumStarLevel(30, star, 1, GameContext.DIFFICULT_NOMAL, GameContext.LevelCampaignMode.Normal);
        var preparation = HomeUIManager.Instance!.GetPopup<PopupLevelPrepareInfo>()!;
        preparation.ShowPopup(PopupLevelPrepareInfoType.Campaign);
        World.Run(1);
        preparation.Object.GetInChildren<PanelBoosterHandler>()!.boosters[(int)BoosterType.ATKup].OnClick();
        preparation.skipLevelController.GetRewardEndSkip();
        World.Run(1);
        Assert.Equal((typeof(PopupGameWinSkip), true), (PopupStack.Peek()!.GetType(), CacheGameStatic.IsBoosterActived(BoosterType.ATKup)));
        HomeUIManager.Instance.GetPopup<PopupPrepareEvent>()!.SetTypeEvent(TypeEvent.Christmas, ReloadPopupEnum.None).ShowPopup();
        World.Run(1);
        Assert.False(CacheGameStatic.IsBoosterActived(BoosterType.ATKup));
    }

    [Fact]
    public void An_events_level_starts_with_the_squad_that_its_page_shows()
    {
        StartAtHome(80);
        CacheGame.SetSquadData(1, new SquadData { AircraftType = 2 });
        var popup = HomeUIManager.Instance!.GetPopup<PopupPrepareEvent>()!;
        popup.SetTypeEvent(TypeEvent.Christmas, ReloadPopupEnum.None).ShowPopup();
        World.Run(1);
        popup.squadUI.ClickBtnNext();
        HomeUIManager.Instance.GetPopup<PopupLevelPrepareInfo>()!.ShowPopup(PopupLevelPrepareInfoType.BossAssault);
        World.Run(1);
        Assert.Equal(0, CacheGame.GetStartSquad());
        PressBack();
        Assert.Equal((1, 1), (popup.squadUI.SquadIndex, CacheGame.GetStartSquad()));
    }

    [Fact]
    public void An_older_event_is_found_again_with_what_was_set()
    {
        Assert.Null(EventCenter.GetToVerify<Older>(EData.Type.halloween));
        var ticks = new List<long>();
        var older = EventCenter.GetToVerify<Older>(EData.Type.hunting)!;
        older.OnEndEvent += ticks.Add;
        older.Set(4).Set(5, null);
        var found = EventCenter.Get<Older>(EData.Type.hunting)!;
        found.OnEndEvent!(9);
        Assert.Equal((4, 9L), (found.dataType, Assert.Single(ticks)));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(3, 2)]
    [InlineData(4, 2)] // the total itself
    public void Every_draw_of_a_chest_has_a_prize(float draw, int amount)
    {
        var chest = new ChestSource { sources = [new() { ratio = 3, source = new RewardInfoSource { amount = 1 } },
            new() { ratio = 1, source = new RewardInfoSource { amount = 2 } }] };
        chest.Validate();
        Assert.Equal(amount, ((RewardInfoSource)chest.SourceAt(draw)).amount);
    }

    private record Party(string Picture, int Notices) : IEWrapper, IBubbleItem<EventBubble>
    {
        public EventState State => EventState.InEvent;

        public bool Available => true;

        public void Handle(EventBubble bubble) => bubble.Show(Picture, () => { });
    }

    private sealed record Fair(string Picture, int Notices) : Party(Picture, Notices);

    private sealed class Older : EventWrapper
    {
        public override EData.Type Type => EData.Type.hunting;

        public override bool Available => true;

        public override bool InEvent => true;

        public override void Init()
        {
        }

        public override void Send()
        {
        }
    }
}

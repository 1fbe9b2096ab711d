namespace Quorvel.Game.Tests.Ui;

public class RewardPopupTests : InterfaceTest, ICastReward
{
    private const Why_SourceSink Why = Why_SourceSink.Mail;
    private const Where_SourceSink Where = Where_SourceSink.Home;

    private static readonly HangarUnit Ship = HangarUnit.Of(AircraftTypeEnum.IceShard), Wing = HangarUnit.Of((WingTypeEnum)2);

    private PopupRewardItem Popup => Room.GetPopup<PopupRewardItem>()!;

    private string Shown => string.Join(", ", Popup.Shown);

    [Theory]
    [InlineData("on top")]
    [InlineData("replace")]
    [InlineData("replace, kept")]
    [InlineData("remove stack")]
    [InlineData("replace many")]
    [InlineData("hide above")]
    public void Rewards_that_come_while_it_opens_stands_or_leaves_add_up_and_are_each_seen(string way)
    {
        Room.GetPopup<PopupNotice>()!.ShowPopup();
        Settle();
        Room.GetPopup<PopupForceUpdateVersion>()!.ShowPopup();
        Settle();

        Show(1);
        Assert.Equal(1, CacheGame.GetTotalGem());
        Show(10);
        Settle();
        Show(100);
        Assert.Equal(111, CacheGame.GetTotalGem());
        Assert.Equal(["1 Gem", "10 Gem"], [TurnOver(), TurnOver()]);
        Assert.Equal("100 Gem", Shown);
        Popup.OnClickBtnBack();
        World.Step();
        Popup.SetOneReward(Gems(500)).ShowPopup();
        Settle();
        Assert.Equal(("500 Gem", 611, false), (TurnOver(), CacheGame.GetTotalGem(), Popup.Object.Active));

        void Show(int gems)
        {
            var popup = Popup.SetOneReward(Gems(gems));
            switch (way)
            {
                case "on top": popup.ShowPopup(); break;
                case "replace": popup.ShowPopupReplace(false); break;
                case "replace, kept": popup.ShowPopupReplace(true); break;
                case "remove stack": popup.ShowPopupRemoveStack(1); break;
                case "replace many": popup.ShowPopupReplaceManyPopup(true, 1); break;
                default: popup.ShowPopupAndHideAllAboveZPopup(typeof(PopupNotice)); break;
            }
        }
    }

    /// <summary>Whoever collects what has gathered taps each thing once, also what lies under the card of the one before.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)] // Enter ends each card, and the next tap follows at once.
    [InlineData(false, true)] // What was taken goes, and the next comes under the finger.
    public void Thirty_things_in_a_row_take_thirty_taps(bool hasEnter, bool hasOnePlace)
    {
        const int inRow = 5, rows = 6;
        for (var i = 0; i < inRow * rows; i++)
        {
            var gift = Room.Object.AddChild("gift");
            gift.LocalPosition = hasOnePlace ? new(0, 300) : new Vector2(i % inRow - 2, 2.5f - i / inRow) * new Vector2(140, 200);
            var button = new Button { Size = new(130, 180), OnlyTakes = true, TakesDoubleTaps = false };
            gift.Add(button);
            button.Clicked.Add(() =>
            {
                Assert.False(PopupStageManager.isWaiting);
                button.TakesTaps = false;
                RewardDesk.Claim([Gems(1), new RewardInfo(ItemTypeEnum.WingGeneralCard, 20)], Why, Where);
            });
        }
        var gifts = Room.Object.GetAll<Button>().Where(button => button.OnlyTakes).ToArray();
        foreach (var button in gifts)
        {
            Tap(button);
            World.Run(hasEnter ? 0.1 : 0.2);
            if (hasEnter && button != gifts[^1]) Assert.True(TakenCard.End());
        }
        Assert.Equal((30, 2, false), (CacheGame.GetTotalGem(), Room.Object.GetInChildren<TakenCard>()!.Taken.Count, Popup.Object.Active));

        // Where nothing more is to be taken, a tap just ends the last card, but no second half of a double tap.
        Tap(gifts[^1]);
        Assert.True(TakenCard.IsShown);
        World.Run(0.35);
        Tap(gifts[^1]);
        Assert.False(TakenCard.IsShown);
    }

    [Fact]
    public void A_card_stands_aside_however_quick_the_fingers_are()
    {
        var gifts = Enumerable.Range(-1, 3).Select(side =>
        {
            var button = new Button { Size = new(130, 180), OnlyTakes = true };
            var gift = Room.Object.AddChild("gift");
            gift.LocalPosition = new(side * 200, 300);
            button.Clicked.Add(() => RewardDesk.Claim([Gems(1)], Why, Where));
            gift.Add(button);
            return button;
        }).ToArray();
        var beside = new Picture { Size = new(100, 100), StopsTouches = true };
        Room.Object.AddChild("beside").Add(beside);
        Tap(gifts[0]);
        World.Run(0.5);
        Tap(gifts[1]);
        // Before the second card comes the finger is elsewhere, and then on the third thing, which it lets go when the card is there.
        Tap(beside);
        Input.FeedTouch(0, true, gifts[2].WorldBounds.Centre * View.CanvasPerUnit);
        World.Run(0.5);
        Assert.Equal((2, true), (CacheGame.GetTotalGem(), TakenCard.IsShown));
        Input.FeedTouch(0, false, gifts[2].WorldBounds.Centre * View.CanvasPerUnit);
        World.Run(0.5);
        Assert.Equal((3, true), (CacheGame.GetTotalGem(), TakenCard.IsShown));
        Tap(beside);
        Assert.False(TakenCard.IsShown);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_list_scrolls_on_under_the_card(bool hasWheel)
    {
        var list = new ScrollView { Size = new(300, 400) };
        Room.Object.AddChild("list").Add(list);
        var rows = new Grid { Cell = new(300, 100), PerLine = 1 };
        list.Object.AddChild("rows").Add(rows);
        for (var row = 0; row < 20; row++)
        {
            var button = new Button { Size = new(300, 90), OnlyTakes = true };
            button.Clicked.Add(() => RewardDesk.Claim([Gems(1)], Why, Where));
            rows.Object.AddChild("row").Add(button);
        }
        rows.Arrange();
        list.ResetPosition();
        World.Run(0.1);
        Tap(rows.Object.GetInChildren<Button>()!);
        World.Run(0.5);
        var before = rows.Object.Position.Y;
        if (hasWheel) Input.FeedWheel(-1);
        else for (var way = 0; way < 10; way++)
        {
            Input.FeedTouch(0, true, new(0, way * 10));
            World.Step();
        }
        Input.FeedTouch(0, false, new(0, 90));
        World.Run(0.5);
        Assert.True(rows.Object.Position.Y > before + 0.3f);
        Assert.Equal((1, false), (CacheGame.GetTotalGem(), TakenCard.IsShown));
    }

    [Fact]
    public void A_hook_fills_it_again_and_the_caller_hears_of_the_close_once()
    {
        var told = new List<string>();
        (PopupRewardItem.titleBonus, PopupRewardItem.PushingOnHide) = ("Bonus", () => told.Add("hidden"));
        Popup.AutoClaim(false).SetOneReward(Gems(1)).SetOnClaimSuccess(() => told.Add("claimed")).SetOnClosePopup(() => told.Add("closed"))
            .SetReusePopUp(again => again.SetOneReward(Gems(10))).ShowPopup();
        Settle();
        Assert.Equal(("Bonus", 0), (Popup.lTitle.Text, CacheGame.GetTotalGem()));
        TurnOver();
        Assert.Equal(("", 10), (Popup.lTitle.Text, CacheGame.GetTotalGem()));
        TurnOver();
        Assert.Equal(["claimed", "closed", "hidden"], told);
    }

    [Fact]
    public void Several_rewards_wear_their_number_without_those_that_grant_themselves()
    {
        var badge = Popup.lmutilcount.Object.Parent!;
        Popup.SetRewards(Enumerable.Range(1, 3).Select(Gems)).SetOneReward(new FrameReward { id = 2, day = -1 }).ShowPopup();
        Settle();
        Assert.Equal(("3", true), (Popup.lmutilcount.Text, badge.Active));
        Popup.SetOneReward(Gems(1)).ShowPopup();
        TurnOver();
        Assert.False(badge.Active);
        Popup.SetRewards(new[] { new FrameReward { id = 2, day = -1 }, new FrameReward { id = 3, day = -1 } }).ShowPopup();
        TurnOver();
        Assert.False(badge.Active, "a nought beside two frames");
    }

    [Fact]
    public void A_forced_close_leaves_nothing_for_the_next_showing()
    {
        var calls = 0;
        PopupRewardItem.PushingOnHide = () => calls++;
        Popup.SetOneReward(Gems(1)).SetOnClosePopup(() => calls++).SetReusePopUp(_ => calls++).ShowPopup();
        Settle();
        PopupStack.ForceCloseAllPopupsAbove(typeof(PopupNotice));
        Popup.SetOneReward(Gems(10)).ShowPopup();
        Settle();
        Assert.Equal(("10 Gem", 11, 0), (TurnOver(), CacheGame.GetTotalGem(), calls));
    }

    [Fact]
    public void A_deal_that_fails_half_way_has_neither_paid_nor_granted()
    {
        Popup.SetOneReward(Gems(5)).SetOnBeforeClaim(() => CacheGame.SetTotalCoin(0, Why, Where))
            .SetOnClaimSuccess(() => throw new InvalidOperationException());
        Assert.Throws<InvalidOperationException>(Popup.ShowPopup);
        Assert.Equal((1000, 0), (CacheGame.GetTotalCoin(), CacheGame.GetTotalGem()));
    }

    [Fact]
    public void Units_are_shown_one_at_a_time_but_granted_with_the_rest_at_once()
    {
        var closed = 0;
        this.ClaimManyReward([Gems(1), Ship, Wing, new RewardInfo(ItemTypeEnum.Energy, 7)], Why, Where, () => closed++);
        Assert.Equal((1, 1, 7), (CacheGame.GetZizurShipIsUnlocked(9), CacheGame.GetWingIsUnlocked(2), CacheGame.GetTotalEnergy()));
        Settle();
        Assert.Equal(HangarValue.AircraftNames(AircraftTypeEnum.IceShard), Popup.singleClaim.lNameUnlock.Text);
        Assert.Equal(("IceShard", $"{(WingTypeEnum)2}", 0), (TurnOver(), TurnOver(), closed));
        Assert.Equal(("1 Gem, 7 Energy", 1, 7), (TurnOver(), closed, CacheGame.GetTotalEnergy()));
    }

    [Fact]
    public void The_reward_of_each_new_page_pops_in()
    {
        Popup.AutoClaim(false).SetRewards([Ship, Wing, Gems(1)]).SetUnitsApart().ShowPopup();
        Settle();
        for (var page = 2; page <= 3; page++)
        {
            Popup.OnClickBtnBack();
            World.Run(0.05);
            Assert.InRange(Popup.singleClaim.Object.LocalScale.X, 0, 0.9f);
            Settle();
            Assert.Equal(1, Popup.singleClaim.Object.LocalScale.X);
        }
    }

    [Fact]
    public void Each_box_is_opened_whichever_door_it_comes_by()
    {
        var boxes = new RewardInfo(ItemTypeEnum.RareEngineBox, 3, "10");
        this.ClaimOneReward(boxes, Why, Where);
        Assert.Equal(3, OrrinCacheGame.GetEngineQuantity(10));
        this.ClaimManyReward(new[] { boxes }, Why, Where);
        Settle();
        TurnOver();
        Assert.Equal(["10", "10", "10"], Popup.tableContent.Object.GetAll<UIItemIcon>().Select(icon => icon.lStar.Text));
        EventCollector.Claim(boxes, Why, Where, "");
        this.ClaimOneReward(new RewardInfo(ItemTypeEnum.Random4StarPilot, 2), Why, Where);
        Assert.Equal((6, 3, 2), (OrrinCacheGame.GetEngineQuantity(10), OrrinCacheGame.GetEngineQuantity(1), QuibCacheGame.GetPilotQuantity()));
    }

    [Fact]
    public void A_ship_that_is_won_again_gives_and_shows_the_cards_it_promised()
    {
        var ship = new AircraftReward { type = AircraftTypeEnum.IceShard, numCardIfHad = 30 };
        this.ClaimManyReward(new[] { ship, ship }, Why, Where);
        Settle();
        Assert.Equal([ship.ToString(), "30 Aircraft9Card"], Popup.Shown.Select(reward => $"{reward}"));

        ship.OnClaimed(GetType(), Where, Why, "");
        Assert.Equal(60, OrrinCacheGame.GetZizurShipCards((int)AircraftTypeEnum.IceShard));
    }

    [Fact]
    public void Pilots_are_revealed_before_the_rewards_and_hired_once()
    {
        var reveal = Room.GetPopup<PopupReceivePilot>()!;
        this.ClaimOneReward(new RewardInfo(ItemTypeEnum.Pilot, 1, "7"), Why, Where);
        Settle();
        reveal.SkipOne();
        Settle();
        Assert.Equal((1, 0), (QuibCacheGame.LoadPilot().Length, PopupStack.PopupStackCount));

        this.ClaimManyReward(new[] { Gems(3), new RewardInfo(ItemTypeEnum.Random5StarPilot, 2) }, Why, Where);
        Assert.Equal((3, 3), (QuibCacheGame.LoadPilot().Length, CacheGame.GetTotalGem()));
        Settle();
        reveal.SkipOne();
        Assert.True(PopupStack.IsTopType(reveal));
        reveal.SkipOne();
        Settle();
        Assert.Equal((3, 1, 3, 3), (Popup.Shown.Count, PopupStack.PopupStackCount, QuibCacheGame.LoadPilot().Length, CacheGame.GetTotalGem()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_box_to_choose_from_is_saved_until_its_cards_are_chosen_once(bool isAlone)
    {
        var box = new RewardInfo(ItemTypeEnum.ItemSelectBoxDroneCard, 1, "20");
        if (isAlone) EventCollector.Claim(box, Why, Where, "");
        else
        {
            this.ClaimManyReward(new[] { box, Gems(1) }, Why, Where);
            Settle();
            TurnOver();
        }
        Settle();
        var picker = Room.GetPopup<PopupSelectCard>()!;
        picker.OnClickBtnBack();
        Assert.Equal((true, 1), (PopupStack.IsTopType(picker), WaitingItems.All.Length));

        Tap(picker.droneSection.Children[2].Need<Button>());
        picker.OnClickAccept();
        picker.OnClickAccept();
        Settle();
        Assert.Equal((20, 0, "20 Drone3Card", 1), (OrrinCacheGame.GetWingmanCards(3), WaitingItems.All.Length, Shown, PopupStack.PopupStackCount));
    }

    [Fact]
    public void The_picker_offers_no_hidden_card_and_accepts_one_choice_that_is_not_empty()
    {
        var picked = new List<ItemTypeEnum>();
        var picker = Room.GetPopup<PopupSelectCard>()!.SetDisableElementAircraft([AircraftTypeEnum.BataFD, AircraftTypeEnum.Guardian])
            .SetSelectFirst(SelectionType.aircraft, -1).Set(card => picked.Add((ItemTypeEnum)card), 5, SelectionType.aircraft).ShowPopup2();
        Settle();
        picker.SetSelectFirst(SelectionType.aircraft, (int)ItemTypeEnum.Aircraft2Card).OnClickAccept();
        picker.SetSelectFirst(SelectionType.aircraft, -1).OnClickAccept();
        picker.OnClickAccept();
        Assert.Equal([ItemTypeEnum.Aircraft2Card], picked);
        Assert.Equal((14, true), (picker.Object.GetAll<BaseSelection>().Count, Notifier.Instance!.Showing));
    }

    [Fact]
    public void Above_a_result_the_purse_counts_up_to_what_a_reward_brings()
    {
        var purse = Templates.Spawn("LevelPurse", Room.Object).Need<CurrencyBarInGame>();
        World.Run(1);

        new BaseCollector().Claim(new RewardInfo[] { new(ItemTypeEnum.Gold, 500), new(ItemTypeEnum.Gem, 500) }, typeof(Waiting), Where_SourceSink.Home,
            Why_SourceSink.VideoReward);
        World.Run(0.75);

        Assert.All((double[])[purse.lGoldNumber.Number - 1000d, purse.lGemNumber.Number], shown => Assert.InRange(shown, 100, 400));
        World.Run(1);
        Assert.Equal((1500, 500), (purse.lGoldNumber.Number, purse.lGemNumber.Number));
        Assert.Equal((1500, 500), (CacheGame.GetTotalCoin(), CacheGame.GetTotalGem()));
    }

    [Fact]
    public void Without_a_screen_the_reward_is_granted_all_the_same()
    {
        Room.Object.DestroyNow();
        this.ClaimOneReward(Gems(1), Why, Where);
        this.ClaimManyRewardReplace(new[] { Gems(10), new RewardInfo(ItemTypeEnum.RandomPilot, 1) }, Why, Where);
        this.ClaimManyReward(new[] { Gems(100) }, Why, Where, isAutoClaim: false);
        Assert.Equal((11, 1), (CacheGame.GetTotalGem(), QuibCacheGame.LoadPilot().Length));
    }

    private static RewardInfo Gems(int amount) => new(ItemTypeEnum.Gem, amount);

    private static void Settle()
    {
        for (var i = 0; i < 60; i++) World.Step();
    }

    /// <summary>Presses its button, and answers what stood there.</summary>
    private string TurnOver()
    {
        var shown = Shown;
        Tap(Popup.btnClaimReward);
        Settle();
        return shown;
    }
}

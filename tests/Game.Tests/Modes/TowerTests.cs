using Quorvel.Game.Tests.Flow;
using Simple;

namespace Quorvel.Game.Tests.Modes;

public class TowerTests : LevelTest
{
    // On the third floor of Normal, with 450 tokens and 1,300 health.
    private readonly WrapperClimbTower _tower = ModeExhibits.OpenTower();

    public override void Dispose()
    {
        base.Dispose();
        Center.Instance.Remove<WrapperClimbTower>();
        GC.SuppressFinalize(this);
    }

    [Theory]
    [InlineData(1, 0, 2, 300, 2160)]
    [InlineData(1, 0, 7, 875, 5759)] // single precision, cut off
    [InlineData(5, 1, 2, 1225, 12096)]
    public void A_reward_room_asks_and_gives_by_its_place(int difficulty, int world, int floor, int price, int gold)
    {
        (_tower.client.curLv, _tower.client.worldProcess, _tower.client.floor) = (difficulty, world, floor);
        Assert.Equal((price, gold),
            (_tower.GetPriceRoomReward(0),
                ItemRewardRoomOption.Scaled(new RewardInfo(ItemTypeEnum.Gold, 8000), _tower.GetCoEffTotalRoomReward(0)).rewardAmount));
    }

    [Fact]
    public void Whoever_has_saved_his_tokens_can_pay_in_every_reward_room()
    {
        var tokens = 0;
        for (_tower.client.floor = 0; _tower.client.floor <= WrapperClimbTower.MAX_INDEX_FLOOR; _tower.client.floor++)
        {
            var kinds = RoomRandomSheetSource.Get(_tower.client.floor).roomPool;
            tokens += kinds.Max(kind => WrapperClimbTower.NumTokenRewardAfterOverRoom[kind]);
            if (kinds.Contains((int)ClimbTowerRoomType.ItemReward)) Assert.InRange(_tower.GetPriceRoomReward(0), 1, tokens);
        }
    }

    [Theory]
    [InlineData(WrapperClimbTower.MaxHp, 0, 0)]
    [InlineData(1300, 50, 500)]
    public void The_fountain_is_paid_only_by_who_is_hurt(int health, int tokens, int healed)
    {
        _ = GoOnline();
        _tower.client.hp = health;
        var fountain = PopupRoom.Open().GetPopup<PopupClimbFountain>()!.ShowPopup2();
        World.Run(1);
        fountain.OnClickHeal();
        Assert.Equal((450 - tokens, health + healed), (_tower.client.token, _tower.client.hp));
    }

    [Fact]
    public void A_new_day_brings_its_tickets_and_sells_more_of_them()
    {
        _tower.UpdateTimeShopTurn(0);
        _tower.SetTicket(0);
        TimeServer.totalSeconds += TimeServer.SecondsPerDay;
        _tower.Initialize(new ClimbTowerClient { remainTimeEnd = 1000, sequence = -1 });
        Assert.Equal((2, 0, 450), (_tower.client.ticket, _tower.client.timeBuyTicket[0], _tower.client.token));
    }

    [Fact]
    public void A_reward_room_deals_the_cards_of_all_ships()
    {
        var dealt = Enumerable.Range(0, 2000).Select(_ => (ItemTypeEnum)ItemRewardRoomOption.Scaled(new RewardInfo(ItemTypeEnum.AircraftRandomCard, 8), 1))
            .ToHashSet();
        Assert.True(dealt.SetEquals(CardManager.CardAirCraft));
    }

    [Fact]
    public void A_whole_climb_has_two_revivals()
    {
        var offers = Enumerable.Range(0, 3).Select(_ => new ClimbTowerRules().RevivalAfter(defeats: 1)).ToList();
        Assert.Equal([new RevivalOffer(20, 2), new RevivalOffer(50, 1), null], offers);
    }

    [Fact]
    public void A_won_room_leads_one_floor_up_however_often_it_is_left()
    {
        _ = _tower.CompleteRoom();
        Assert.Equal(2, _tower.client.floor);
        _tower.WinRoom(default);
        _ = (_tower.CompleteRoom(), _tower.CompleteRoom());
        Assert.Equal((3, 550, 1300), (_tower.client.floor, _tower.client.token, _tower.client.hp));
    }

    [Theory]
    [InlineData(8, false)]
    [InlineData(9, true)]
    public void The_last_victory_says_that_the_top_is_reached(int floor, bool isTop)
    {
        (_tower.client.worldProcess, _tower.client.floor) = (1, floor);
        var panel = Templates.Spawn(nameof(PopupGameComplete)).GetInChildren<PanelClimbTowerComplete>(alsoInactive: true)!;
        panel.Show();
        Assert.Equal(isTop, panel.top.Active);
    }

    [Fact]
    public void What_was_bought_comes_at_the_end_of_its_room_its_world_or_the_tower()
    {
        var before = CacheGame.GetTotalGem();
        foreach (var (when, gems) in ((int, int)[])[(-1, 1), (0, 10), (1, 100)]) _tower.StoreRewardRoom([new RewardInfo(ItemTypeEnum.Gem, gems)], when);
        Dictionary<int, int> gemsAfter = [];
        while (_tower.IsClimbing)
        {
            var room = _tower.GetLevel();
            _tower.WinRoom(default);
            _ = _tower.CompleteRoom();
            gemsAfter[room] = CacheGame.GetTotalGem() - before;
        }

        Assert.Equal((1, 1, 11, 11, 111), (gemsAfter[3], gemsAfter[9], gemsAfter[10], gemsAfter[19], gemsAfter[20]));
        Assert.Equal((20, 3, 0, WrapperClimbTower.MaxHp), (_tower.client.maxFloor[0], _tower.client.maxLv, _tower.client.token, _tower.client.hp));
    }

    [Fact]
    public void Tokens_left_at_the_end_of_a_climb_count_as_one_exchange()
    {
        var exchanges = _tower.MissionWrapper.MissionId()["exchange_times_by_token"];
        var before = _tower.client.progressMission[exchanges];
        _tower.SetGameLoseOrGiveUp();
        _tower.SetGameLoseOrGiveUp();
        Assert.Equal((0, before + 1), (_tower.client.token, _tower.client.progressMission[exchanges]));
    }

    [Fact]
    public void Blessings_and_curses_are_drawn_by_their_weights()
    {
        _tower.client.effAvail = [3, 7, 21, 30];
        Assert.Equal([3f, 4f], ItemEffectClimbTowerFactory.GetRatesAvailableBuff(_tower, isHasRare: true, out var buffs));
        Assert.Equal([4f], ItemEffectClimbTowerFactory.GetRatesAvailableDeBuff(_tower, isHasRare: true, out var curses));
        Assert.Equal([3, 7, 21], [.. buffs, .. curses]);
        Assert.Equal(15, ItemShopBuffOption.PriceOf([new(3, 1), new(21, 1)]));
    }

    [Fact]
    public void A_record_with_holes_and_wild_numbers_is_made_usable()
    {
        Center.Instance.Remove<WrapperClimbTower>();
        var tower = Center.Instance.GetOrCreate<WrapperClimbTower>()!;
        tower.Initialize(new ClimbTowerClient
        {
            forceUpdate = true, remainTimeEnd = 1000, curLv = 9, floor = 40, worldProcess = 7, hp = 5, effAvail = [0, 39, 99]
        });
        Assert.Equal((5, 20), (tower.client.curLv, tower.GetLevel()));
        Assert.Equal(0, ItemEffectClimbTowerFactory.Draw(ItemTypeEnum.ItemBuffClimbRandom, tower).buffData.idBuff);
        tower.SetGameWin();
        Assert.Equal(20, tower.client.maxFloor[4]);
    }
}

public class TowerPageTests : HomeTest
{
    public override void Dispose()
    {
        base.Dispose();
        Center.Instance.Remove<WrapperClimbTower>();
        GC.SuppressFinalize(this);
    }

    [Theory]
    [InlineData(600, 1)]
    [InlineData(6, 2)]
    public void Who_still_looks_at_the_tower_when_it_ends_spends_no_ticket(long secondsLeft, int ticketsAfter)
    {
        var (day, start) = (new DateTime(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc), Time.RealNow);
        WallClock.Set(() => day.AddSeconds(Time.RealNow - start));
        StartAtHome(60);
        CacheGame.SetZizurShipIsUnlocked((int)AircraftTypeEnum.Guardian, 1);
        var tower = Center.Instance.GetOrCreate<WrapperClimbTower>()!;
        tower.Initialize(new ClimbTowerClient { forceUpdate = true, remainTimeEnd = secondsLeft, ticket = 2, hp = 1, day = (int)TimeServer.ToDay });
        var page = ModeScreens.Popup<PopupClimbTower>()!;
        page.ShowPopup();
        World.Run(2);
        page.Object.GetInChildren<PanelLobbyClimbTower>()!.OnClickStart();
        World.Run(8);
        ModeScreens.Popup<PopupNoticeClimbTower>()!.OnClickYes();
        Assert.Equal(ticketsAfter, tower.client.ticket);
    }

    [Theory]
    [InlineData(0, typeof(PopupClimbTower))]
    [InlineData(150, typeof(PopupSquad))]
    public void Who_has_the_guardians_cards_is_led_to_the_hangar_and_not_to_packs(int cards, Type page)
    {
        StartAtHome(60);
        _ = ModeExhibits.OpenTower();
        OrrinCacheGame.SetZizurShipCardsRuvoQB((int)AircraftTypeEnum.Guardian, cards);
        var tower = ModeScreens.Popup<PopupClimbTower>()!;
        tower.ShowPopup();
        World.Run(2);
        tower.Object.GetInChildren<PanelLobbyClimbTower>()!.OnClickStart();
        World.Run(2);
        Assert.IsType(page, PopupStack.Peek());
        if (cards > 0) Assert.Equal((int)AircraftTypeEnum.Guardian, ModeScreens.Popup<PopupSquad>()!.ChosenItem!.EnumType);
    }

    /// <summary>As at midnight, or after a broken line.</summary>
    [Fact]
    public void A_lane_that_is_bought_after_the_server_told_the_tracks_anew_stays_bought()
    {
        StartAtHome(60);
        _ = ModeExhibits.OpenTower();
        var page = ModeScreens.Popup<PopupClimbTower>()!;
        page.ShowPopup();
        World.Run(2);
        var floors = page.Object.GetInChildren<UI_Climb_Achievement>(alsoInactive: true)!;
        page.Object.Get<TabSelector>()!.Open(floors.Object.Get<ITab>()!);
        World.Run(1);

        var lanes = ModeExhibits.OpenTower().itemShopAchievement[0];
        Messages.Send(TabAchievementClimb.Claimed, (0, 0, 2));
        OrrinCacheGame.IAP_BuyType_ID = floors.tabs[0].GetHashCode();
        floors.tabs[0].OnPurchaseSucceed("inapp_event_5_usd", "");
        Assert.Equal(("0", 0, 1), (lanes[0].rewards[2].data, lanes[1].buyNum, lanes[2].buyNum));
    }
}

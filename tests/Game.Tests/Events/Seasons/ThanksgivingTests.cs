/*
 * Checks the Thanksgiving feast on the client: hunting, boss tickets, card table, eggs and nests,
 * missions, shop and battle pass. A test calls Start, then Push, which sends the feast's row with
 * named changes, and acts through Feast or the popups, with World.Run giving screens time to come
 * and go. Cards that are won but not turned are kept as a debt, and several tests leave the table
 * in different ways to see them paid once. Others push a remaining time of 0 while a page is open,
 * so that the action itself has to notice the end.
 */
using Simple;

namespace Quorvel.Game.Tests;

/// <summary>Thanksgiving with the record that the server's row begins with.</summary>
public sealed class ThanksgivingTests : EventTest
{
    /// <summary>
    /// Looked up at each read, so it follows a change of wrapper: the hatching test removes the old
    /// one and then reads the one that its next push brings.
    /// </summary>
    private static WrapperThanksgiving2023 Feast => Center.Instance.Get<WrapperThanksgiving2023>()!;

    [Fact]
    public void A_day_tops_up_skip_tickets_once_and_renews_only_the_daily_packs()
    {
        Start();
        Push(("ticketSkipBossFight", 3));
        // The pushed 3 skip tickets have become 15. Mission 5 already stands at 1 though no test
        // code touched it, as it counts the days of coming.
        Assert.Equal((20, 3, 15, 1),
            (Feast.client.bullets, Feast.client.ticketBossFight![0], Feast.client.ticketSkipBossFight, Feast.client.progressMission![5]));
        foreach (var basket in (int[])[2, 3]) Feast.AddTimeBasket(basket);
        Feast.AddTicketSkipBossFight(10, "test");
        Push();
        Assert.Equal((25, 1), (Feast.client.ticketSkipBossFight, Feast.client.progressMission[5]));
        PassDays(1);
        Push();
        // The 25 skip tickets stay 25, so the daily top-up only lifts a stock below 15 and is no
        // gift on top. Basket 2 is renewed with the day, while basket 3 keeps its count.
        Assert.Equal((25, 2, 0, 1),
            (Feast.client.ticketSkipBossFight, Feast.client.progressMission[5], Feast.client.timeBasket![2], Feast.client.timeBasket[3]));
    }

    [Fact]
    public void What_is_won_twice_is_there_twice()
    {
        Start();
        Push();
        // Read after the push, since the record brings a stock of its own. Two rounds of 2, 3 and
        // 4 must then add 4, 6 and 8.
        var (bullets, chickens, thighs) = (Feast.client.bullets, Feast.client.chickens, Feast.client.chickenThighs);
        for (var time = 0; time < 2; time++)
        {
            Feast.AddBullet(2, "test");
            Feast.AddChicken(3, "test");
            Feast.AddThigh(4, "test");
        }
        Assert.Equal((bullets + 4, chickens + 6, thighs + 8), (Feast.client.bullets, Feast.client.chickens, Feast.client.chickenThighs));
    }

    [Fact]
    public void Three_days_of_flying_make_both_lanes_of_the_pass_cheaper()
    {
        Start();
        ((HouseStore)Outside.Services.Store).IsFree = false;
        Push();
        // The day passes in the loop's step, after each win, so the three wins fall on three
        // different days.
        for (var day = 0; day < 3; day++, PassDays(1))
        {
            HouseCredit.EarnRuler(GameContext.TOTAL_WORLD);
            // Announces a won campaign level to the listeners directly, which spares the test from
            // playing it.
            new LevelNotice(GameContext.ModeGamePlay.Campaign, default, new LevelResult(LevelEnd.Won, 30, "Normal", 37, 90, 60), BattleLoot.Current)
                .Tell((listener, notice) => listener.OnLevelEnd(notice));
        }
        var (lanes, before) = (Open<Popup_Thanksgiving_BattlePass>().Object.GetInChildren<UI_Thanksgiving_BattlePass>()!, HouseCredit.Balance);
        Assert.Equal(["¤4.49", "¤19.49"], lanes.lPricePremium.Select(price => price.Text));
        lanes.OnClickActive1();
        World.Run(1);
        Assert.IsType<PopupPurchase>(PopupStack.Peek()).Take();
        World.Run(1);
        // The balance is kept in hundredths, so the reduced price of 4.49 takes 449 from it.
        Assert.Equal((true, 449), (Feast.BattlePassSlayerLogic.IsOwned(0, 1), before - HouseCredit.Balance));
    }

    [Fact]
    public void A_player_without_packs_who_comes_daily_reaches_the_end_of_the_free_lane()
    {
        Start();
        // The score that the last row of the free lane asks for, read from the same source the
        // screen uses.
        var (days, last) = (0, UI_Thanksgiving_BattlePass.GetSource()[0][^1].require);
        do
        {
            Push();
            // Mission 5 is left out because coming each day already moves it. For the others the
            // added 1 keeps small goals moving: a largest quantity of 300 gives 16 a day, and one
            // of 10 still gives 1.
            foreach (var (index, mission) in Feast.sourceMission.Index())
            {
                // A quiet day: a twentieth of what the whole mission asks for.
                if (index != 5)
                    Center.Instance.GetOrCreate<Quest>()!.Add(mission.name_id, mission.list_Quantity.Max() / 20 + 1, Why_SourceSink.Event,
                        Where_SourceSink.Event);
                // A result of 1 means that a step waits to be claimed. One day's progress may pass
                // several steps, hence the loop. The bullet and the 40 thighs of each claim are
                // granted by hand.
                while (Feast.MissionUpdate(index) == 1)
                {
                    Feast.ClaimMission(index, mission.name_id);
                    Grant(new(ItemTypeEnum.HuntingBullet, 1), new(ItemTypeEnum.HuntingThigh, 40));
                }
            }

            Grant(new RewardInfo(ItemTypeEnum.HuntingBullet, 3)); // the day's video
            // Shoots until the bullets are gone. A refused shot also ends the loop, which would
            // otherwise never stop.
            while (Feast.client.bullets > 0 && Feast.ShotBullet())
            {
                var kind = Feast.GetChickenToGen();
                // Only the normal chicken draws a reward number of its own; the other kinds pass
                // -1.
                Feast.AddRewardByID(kind, kind == IThanksgivingHunt.NormalChicken ? Feast.GetIDRewardNormalChicken(out _) : -1);
            }

            PassDays(1);
        }
        while (++days < 21 && Feast.client.battlePass.scoreCurrent < last);
        // The loop gives up at 21 days, so an upper bound of 20 fails a lane that was not finished
        // in time. The lower bound fails one that is finished too soon.
        Assert.InRange(days, 8, 20);
    }

    /// <summary>
    /// Status -1 marks a frame held for good: the purchase is refused and the 600 thighs stay. With
    /// status 0 the exchange goes through and takes them all.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(-1, 600)]
    public void The_exchange_lends_no_frame_to_who_has_it_for_good(int status, int thighs)
    {
        Start();
        Push(("chickenThighs", 600));
        CacheGame.my_list_frame_status[14] = status;
        Page<UI_TGV_ChickenThighChargePack>(Open<PopupThanksgiving2023>(), "shop").OnClickBuy();
        Assert.Equal(thighs, Feast.client.chickenThighs);
    }

    [Fact]
    public void Eggs_and_tickets_that_came_before_the_event_wait_for_it()
    {
        Start();
        // The text names the kind. Egg kinds count from 0, so "2" lands in eggArr[2], but fights
        // count from 1, so "4" lands in ticketBossFight[3]. Nothing may stay in the waiting list,
        // or it would be handed out again.
        WaitingItems.Add(new(ItemTypeEnum.Egg, 3, "2"));
        WaitingItems.Add(new(ItemTypeEnum.TicketThanksgiving, 2, "4"));
        Push();
        Assert.Equal((3, 2, 0), (Feast.client.eggArr![2], Feast.client.ticketBossFight![3], WaitingItems.All.Length));
    }

    [Fact]
    public void The_chosen_fight_is_the_same_after_a_look_at_the_map()
    {
        Start();
        Push(("maxLvBossFight", 3));
        var lobby = Open<PopupThanksgiving2023>().Object.GetInChildren<UILobbyBossFight>()!;
        // With a highest level of 3 the lobby chooses Hell by itself. The test then picks Normal,
        // so that a lobby choosing afresh on the way back would be noticed.
        Assert.Equal(DifficultModeEnum.Hell, GameContext.difficultModeEnum);
        lobby.OnClickBtnModeNormal();
        lobby.OnClickBtnStart();
        World.Run(1);
        HomeWays.ReplaceAll(nameof(PopupSelectLevelHome), canBack: true);
        World.Run(1);
        PopupStack.Peek()!.OnClickBtnBack();
        World.Run(1);
        Assert.Equal((typeof(PopupLevelPrepareInfo), DifficultModeEnum.Normal), (PopupStack.Peek()!.GetType(), GameContext.difficultModeEnum));
    }

    [Fact]
    public void A_question_to_skip_that_waited_behind_the_map_is_for_its_own_fight()
    {
        AskToSkipTheFirstOfThree();
        HomeWays.ReplaceAll(nameof(PopupSelectLevelHome), canBack: true);
        World.Run(1);
        PressBack();
        World.Run(1.5);
        // Gives the third fight a ticket, so that a skip meant for the wrong fight would have one
        // to spend. The right one takes the first fight from 3 to 2 and leaves the third at 1.
        Feast.AddTicketBossFight(3, 1, "test");
        Tap(Find<PopupNotice>().Object.Find("ok")!.Need<Button>());
        Assert.Equal([2, 0, 1], Feast.client.ticketBossFight![..3]);
    }

    /// <summary>
    /// The counter decides and is cleared by the same call: at 30 the golden chicken comes and the
    /// counter returns to 0, while at 29 it stays as it was.
    /// </summary>
    [Theory]
    [InlineData(29, false)]
    [InlineData(30, true)]
    public void The_golden_chicken_comes_after_thirty_shots(int shots, bool comes)
    {
        Start();
        Push(("bulletTime", shots));
        Assert.Equal(comes, Feast.GetChickenToGen() == IThanksgivingHunt.GoldenChicken);
        Assert.Equal(comes ? 0 : shots, Feast.client.bulletTime);
    }

    [Fact]
    public void The_best_eggs_lie_down_first_and_a_hatch_outlasts_the_game()
    {
        NestInfo[] nests = [Idle(), new(NestInfo.HatchingForVideo, 9, 0), Idle(), new(NestInfo.Hatched, 0, 1), Idle()];
        // The eggs held are one of kind 3 and two of kind 5. The three idle nests are filled from
        // the best kind down, with 5, 5 and 3, and the two nests in use keep their eggs 0 and 1.
        ChickenNestController.PlaceEggs([0, 0, 0, 1, 0, 2], nests);
        Assert.Equal([5, 0, 5, 1, 3], nests.Select(nest => nest.idEgg));

        Start();
        Push();
        Feast.AddEgg(1, 3, "test");
        var nest = Page<UIChickenNest>(Open<PopupThanksgiving2023>(), "farm");
        nest.OnClickHatch();
        // The egg leaves the stock when the hatch begins. timeRemain holds the moment of the end
        // on the server's clock, so the time now is subtracted to get the 28,800 seconds, which
        // are eight hours.
        Assert.Equal((0, NestInfo.HatchingForTickets, 28_800),
            (Feast.client.eggArr![3], Feast.client.nestArr![0].typeButton, Feast.client.nestArr[0].timeRemain - TimeServer.totalSeconds));
        HomeWays.CloseAll();
        World.Run(0.6);

        // Takes the place of closing the game: the hatch has to be there again in a new wrapper.
        // The day that passes is longer than the eight hours, so the nest must then be ready.
        Center.Instance.Remove<WrapperThanksgiving2023>();
        PassDays(1);
        Push();
        Assert.Equal(1, Feast.HatchedNests);
        nest = Page<UIChickenNest>(Open<PopupThanksgiving2023>(), "farm");
        World.Run(0.3);
        var gold = CacheGame.GetTotalCoin();
        nest.OnClaim();
        // The nest is free as soon as the claim is made, before the egg's popup has been
        // confirmed.
        Assert.Equal(NestInfo.Idle, Feast.client.nestArr![0].typeButton);
        World.Run(4);
        Find<PopupRecieveEgg>().OnClickConfirm();
        Assert.True(CacheGame.GetTotalCoin() >= gold);
        Assert.Equal(NestInfo.NoEgg, Feast.client.nestArr[0].idEgg);
        // Draws the rewards of egg 3 many times because each draw is random. The distinct amounts
        // of gold and gems, largest first, must be just these two.
        Assert.Equal([6000, 30],
            Enumerable.Range(0, 200).SelectMany(_ => Feast.InitRewardEgg(3)).Where(reward => reward.rs is "Gold" or "Gem").Select(reward => reward.ra)
                .Distinct().OrderDescending());
    }

    [Fact]
    public void The_farm_names_rare_things_only_for_eggs_that_can_hold_them()
    {
        Start();
        Push();
        var held = Page<RewardFarmControl>(Open<PopupThanksgiving2023>(), "farm");
        var named = new List<int>();
        for (var egg = 0; egg < WrapperThanksgiving2023.EggTypes; egg++)
        {
            // The page listens for this message, so sending it stands for a tap on an egg. Kind 0
            // shows three slots and the other kinds six.
            Messages.Send(ChickenNestController.EggChosen, egg);
            named.Add(held.itemArr.Count(slot => slot.Object.Active));
        }
        Assert.Equal([3, 6, 6, 6, 6, 6], named);
    }

    [Fact]
    public void An_egg_breaks_also_while_older_rewards_wait_behind_another_screen()
    {
        Start();
        Push();
        // Leaves an unclaimed reward popup on the stack before the map covers it, so the egg below
        // has to open while that one still waits.
        PelloGeneralExtension.GetPopupRewardItem(new[] { new RewardInfo(ItemTypeEnum.Gold, 1) }, Why_SourceSink.Event, Where_SourceSink.Event)!.ShowPopup();
        World.Run(1);
        HomeWays.ReplaceAll(nameof(PopupSelectLevelHome), canBack: true);
        World.Run(1);
        var egg = MeetThePilotOfAnEgg();
        Assert.True(egg.btnClaim.Active);
    }

    [Fact]
    public void A_pilot_out_of_an_egg_is_revealed_before_the_egg_breaks()
    {
        Start();
        Push();
        Open<PopupThanksgiving2023>();
        var egg = MeetThePilotOfAnEgg();
        PressBack(); // only its button closes it
        World.Run(1);
        Assert.Same(egg, PopupStack.Peek());
        Assert.True(egg.btnClaim.Active && egg.fxRwBonus.Active);

        // Now the broken egg itself is covered by the map. After the way back it must be the same
        // popup, with its claim button still there.
        HomeWays.ReplaceAll(nameof(PopupSelectLevelHome), canBack: true);
        World.Run(1);
        PressBack();
        World.Run(5);
        Assert.Equal((egg, true), (PopupStack.Peek(), egg.btnClaim.Active));
    }

    [Fact]
    public void An_egg_comes_with_its_popup_and_no_reward_pushes_another_aside()
    {
        Start();
        Push();
        Open<PopupThanksgiving2023>();
        // The egg is filled before it is shown, and its figure has to be visible almost at once.
        var egg = Find<PopupRecieveEgg>().InitEgg(0);
        egg.ShowPopup();
        World.Run(0.1);
        Assert.True(egg.spineArr[0].Object.Active);
        World.Run(3);
        // Remembered while the third reward is still hidden. When that one appears, the first must
        // not move to make room.
        var place = egg.itemRewards[0].Object.LocalPosition;
        Assert.Equal((true, false), (egg.itemRewards[0].Object.Active, egg.itemRewards[2].Object.Active));
        World.Run(1);
        Assert.Equal((true, place), (egg.itemRewards[2].Object.Active, egg.itemRewards[0].Object.LocalPosition));
    }

    /// <summary>
    /// Up to 0.3 wins two cards and up to 0.7 wins one. The case of 0.305 guards against cutting
    /// the health to whole percents, which would make it 30 and win a second card.
    /// </summary>
    [Theory]
    [InlineData(0f, 3)]
    [InlineData(0.3f, 2)]
    [InlineData(0.305f, 1)]
    [InlineData(0.7f, 1)]
    [InlineData(0.71f, 0)]
    public void The_boss_s_health_decides_the_cards_and_the_next_fight_begins_whole(float left, int cards)
    {
        Start();
        Push();
        Feast.percentHPBoss = left;
        Assert.Equal(cards, Feast.GetNumberOpenCard());
        // Starting a fight uses one of three tickets, adds one to the count of fights and makes
        // the boss whole again, so no cards can be left over from the last health.
        Feast.StartFight(1);
        Assert.Equal((0, 2, 1), (Feast.GetNumberOpenCard(), Feast.client.ticketBossFight![0], Feast.client.userRequiredReward13![0]));
    }

    /// <summary>
    /// The thirteenth group opens once its count reaches 5 and the fourteenth once its own reaches
    /// 10. With 4 and 9 only the first twelve can be drawn.
    /// </summary>
    [Theory]
    [InlineData(4, 9, 12)]
    [InlineData(5, 9, 13)]
    [InlineData(5, 10, 14)]
    public void Fights_unlock_the_last_two_groups(int thirteenth, int fourteenth, int groups)
    {
        Start();
        Push();
        (Feast.client.userRequiredReward13![0], Feast.client.userRequiredReward14![0]) = (thirteenth, fourteenth);
        var config = DataConfigThanksgiving2023.Own;
        // Each drawn card is traced to the first group that holds its type and amount. A pair that
        // stood in two groups would be credited to the earlier one, and the later could then seem
        // never drawn.
        var drawn = Enumerable.Range(0, 400).SelectMany(_ => Feast.GetDataReward(1, config))
            .Select(card => Array.FindIndex(config.groupRewardByRatiosNormal,
                group => group.rewardInfos.Any(one => $"{one.type}{one.amount}" == $"{card.rs}{card.ra}"))).ToHashSet();
        // Fails both when a locked group is drawn and when an open one never appears, which is why
        // so many draws are made.
        Assert.Equal(Enumerable.Range(0, groups), drawn.Order());
    }

    /// <summary>Or hunt and fights would feed each other without end, and the limit of the boards would fall short of who hunts the most.</summary>
    [Fact]
    public void A_bullet_wins_back_less_than_half_a_bullet_even_with_every_card_bought()
    {
        const double turned = 5.0 / 12;
        var (shots, chances) = (WrapperThanksgiving2023.REWARD_SHOT_CHICKEN, WrapperThanksgiving2023.RATE_REWARD_CHICKEN_THIGH);
        // The two arrays run side by side. A ticket's chance is its weight divided by the sum of
        // all weights, and it is multiplied by the turned share and by the bullets that its fight
        // can give.
        var back = shots.Zip(chances).Where(shot => shot.First == ItemTypeEnum.TicketThanksgiving)
            .Sum(shot => shot.Second / chances.Sum() * turned * BulletsOn(RewardData.Number(shot.First.dt)));
        // The lower bound matters too: if no ticket were found among the shots the sum would be 0
        // and the upper bound alone would let it pass.
        Assert.InRange(back, 0.1, 0.5);

        // Takes the best bullet card of each group. A group without bullets counts as 0 through
        // DefaultIfEmpty, since Max would throw on an empty list.
        static int BulletsOn(int fight) => DataConfigThanksgiving2023.Own.GroupsOf(fight)
            .Sum(group => group.rewardInfos.Where(card => card.type == ItemTypeEnum.HuntingBullet).Select(card => card.amount).DefaultIfEmpty().Max());
    }

    /// <summary>
    /// The last group of each level is compared in order and by type, amount and data, so a change
    /// to one of the two lists has to be made in the other.
    /// </summary>
    [Fact]
    public void The_top_prizes_that_stand_before_the_cards_lie_among_them() => Assert.All(Enumerable.Range(1, WrapperThanksgiving2023.Levels), level =>
        Assert.Equal(UILobbyBossFight.TopPrizes(level).Select(Told), DataConfigThanksgiving2023.Own.GroupsOf(level)[^1].rewardInfos.Select(one => Told(one))));

    [Fact]
    public void A_skip_pays_at_once_and_leaving_the_table_keeps_its_three_cards()
    {
        Start();
        Push(("maxLvBossFight", 1));
        Flight.Choose(Flight.Current with { Difficulty = DifficultModeEnum.Normal });
        Open<PopupThanksgiving2023>().Object.GetInChildren<UILobbyBossFight>()!.OnClickBtnSkip();
        World.Run(0.6);
        Tap(Find<PopupNotice>().Object.Find("ok")!.Need<Button>());
        World.Run(1);
        // The skip has cost five of the fifteen skip tickets and one of the three tickets for the
        // fight.
        Assert.Equal((10, 2), (Feast.client.ticketSkipBossFight, Feast.client.ticketBossFight![0]));
        BackTo<PopupThanksgivingOpenCard>();
        var table = Find<PopupThanksgivingOpenCard>();
        World.Run(2);

        // The dealt cards stay where they lie when one of them turns.
        List<Vector2> dealt = [.. table.itemThanksgivingOpenCards.Select(card => card.Object.LocalPosition)];
        var turned = table.itemThanksgivingOpenCards[0];
        // With time slowed to 0 the card has to finish its turn all the same, so its movement may
        // not depend on the game's scaled time.
        using (Time.Slow(0, "after a fight the level stands still behind the cards"))
        {
            turned.Open();
            World.Run(1);
        }
        Assert.Equal((true, true), (turned.sSelect.Active, turned.figure.Current()!.Finished));
        Assert.Equal(dealt, table.itemThanksgivingOpenCards.Select(card => card.Object.LocalPosition));
        // The first press back does not leave: it turns the cards that are still owed, so none can
        // be lost by going too early.
        table.OnClickBtnBack();
        Assert.Equal((0, 3), (table.numberCanOpen, table.itemThanksgivingOpenCards.Count(card => card.isOpened)));
        BackTo<PopupThanksgivingOpenCard>();
        World.Run(3);
        BackTo<PopupThanksgivingOpenCard>();
        // Nothing is left to turn, so this press closes the table and returns to the feast.
        table.OnClickBtnBack();
        World.Run(0.6);
        Assert.IsType<PopupThanksgiving2023>(PopupStack.Peek());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Cards_of_a_skipped_fight_stay_the_player_s_wherever_he_goes(bool seesTable)
    {
        AskToSkipTheFirstOfThree();
        Tap(Find<PopupNotice>().Object.Find("ok")!.Need<Button>());
        // Makes every card worth 7 gold, so the payment can be counted: three cards are 21,
        // whichever way they are paid.
        for (var card = 0; card < Feast.rewardOpenCards.Count; card++) Feast.rewardOpenCards[card] = new(ItemTypeEnum.Gold, 7);
        World.Run(1);
        if (seesTable) BackTo<PopupThanksgivingOpenCard>();
        var gold = CacheGame.GetTotalCoin();
        HomeWays.ReplaceAll(nameof(PopupSelectLevelHome), canBack: true);
        World.Run(2);
        if (seesTable)
        {
            // The lobby shows the cards of the hardest fight meanwhile.
            PressBack();
            World.Run(3);
            Find<PopupThanksgivingOpenCard>().itemThanksgivingOpenCards[0].Open();
            // One card turned by hand pays its 7 at once. The other two are left on the table and
            // must bring the sum to 21 at the next homecoming.
            Assert.Equal(7, CacheGame.GetTotalCoin() - gold);
            HomeWays.ReplaceAll(nameof(PopupSelectLevelHome), canBack: true);
            World.Run(2);
        }

        // Whatever was not turned is paid here. The total stays 21 in both cases, so a turned card
        // is not paid a second time.
        ComeHomeAgain();
        Assert.Equal(21, CacheGame.GetTotalCoin() - gold);
    }

    [Fact]
    public void Cards_that_still_lie_there_when_the_game_closes_are_the_player_s()
    {
        Start();
        Push();
        Find<PopupThanksgivingOpenCard>().SetData(3, PopupThanksgivingOpenCard.CardsForSale, 1).ShowPopup();
        for (var card = 0; card < Feast.rewardOpenCards.Count; card++) Feast.rewardOpenCards[card] = new(ItemTypeEnum.Gold, 7);
        World.Run(2);
        var gold = CacheGame.GetTotalCoin();
        // Quitting must pay the three untouched cards before the game is gone.
        World.Quit();
        Assert.Equal(21, CacheGame.GetTotalCoin() - gold);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Cards_that_a_killed_game_owes_are_paid_at_home_once(bool isFeastOn)
    {
        Start();
        if (isFeastOn) Push();
        // Writes the debt directly, as a game killed in the middle would leave it: three cards of
        // fight 1. It must be paid even if no record of the feast has arrived.
        FeastCardDebt.Owe(1, 3);
        ComeHomeAgain();
        Assert.Equal(3, Assert.IsType<PopupRewardItem>(PopupStack.Peek()).Object.GetAll<UIItemReward>().Count());
        Assert.Empty(new FeastCardDebt().PayOwed());
    }

    [Fact]
    public void Cards_on_the_table_are_owed_until_they_are_turned_and_not_beside_it()
    {
        Start();
        Push();
        var table = Find<PopupThanksgivingOpenCard>().SetData(3, PopupThanksgivingOpenCard.CardsForSale, 1);
        table.ShowPopup();
        World.Run(3);
        // While the table is open it hands out the cards itself, so the debt must not be paid
        // beside it, or they would be won twice.
        Assert.Empty(new FeastCardDebt().PayOwed());
        table.itemThanksgivingOpenCards[0].Open();
        // The stored count follows the table: three owed, one turned, two left. The press back
        // turns the rest and brings it to 0.
        Assert.Equal(2, Prefs.GetSecureInt("FeastCardsDue"));
        table.OnClickBtnBack();
        Assert.Equal(0, Prefs.GetSecureInt("FeastCardsDue"));
    }

    [Fact]
    public void The_cards_wait_for_who_buys_gems_to_turn_one_or_looks_away()
    {
        Start();
        Push();
        var table = Find<PopupThanksgivingOpenCard>();
        // No card is free to turn, so the table is only waiting for a purchase and offers its
        // closing button after a while.
        table.SetData(0, PopupThanksgivingOpenCard.CardsForSale, 1).ShowPopup();
        World.Run(5);
        HomeWays.Show(nameof(PopupGemShop));
        World.Run(20);
        BackTo<PopupThanksgivingOpenCard>();
        World.TellPaused(true);
        World.Run(20);
        World.TellPaused(false);
        // The time spent in the gem shop and in the pause must not count towards that wait, though
        // both lasted longer than the 18 that suffice below.
        Assert.False(table.btnDone.Active);
        World.Run(18);
        Assert.True(table.btnDone.Active);
    }

    [Fact]
    public void Neither_what_is_left_at_the_end_nor_later_missions_win_anything_on_a_page_that_stayed_open()
    {
        Start();
        Push(("bullets", 40));
        Feast.AddEgg(1, 3, "test");
        var popup = Open<PopupThanksgiving2023>();
        var (field, nest) = (Page<UIHuntingThanksgiving2023>(popup, "hunt"), Page<UIChickenNest>(popup, "farm"));
        // Counted while the feast still runs; the 300 told after the end must not be added to this
        // 100.
        LevelCounters.Tell(100, "kill_a_enemies");
        Push(("remainTimeEnd", 0));
        // Both pages were opened before the end, so their handlers still run. Neither may use up a
        // bullet or lay the egg.
        field.OnMissBullet();
        nest.OnClickHatch();
        Assert.Equal((40, 1, ScriptLocalization.msg_event_ended), (Feast.client.bullets, Feast.client.eggArr![3], Toast));

        LevelCounters.Tell(300, "kill_a_enemies");
        Assert.Equal(100, Feast.client.progressMission![Feast.MissionId()["kill_a_enemies"]]);
    }

    [Fact]
    public void Tickets_that_are_left_when_the_feast_ends_lead_to_no_fight()
    {
        Start();
        Push();
        var lobby = Open<PopupThanksgiving2023>().Object.GetInChildren<UILobbyBossFight>()!;
        Push(("remainTimeEnd", 0));
        // The lobby still shows its button and the tickets are there, so only a check at the press
        // can keep the player in the feast's popup.
        lobby.OnClickBtnStart();
        World.Run(1);
        Assert.Equal((typeof(PopupThanksgiving2023), ScriptLocalization.msg_event_ended), (PopupStack.Peek()!.GetType(), Toast));
    }

    [Fact]
    public void No_fight_is_skipped_once_the_feast_has_ended()
    {
        AskToSkipTheFirstOfThree();
        Push(("remainTimeEnd", 0));
        // Read after the end was pushed, so the comparison shows what the answer to the question
        // did and nothing else.
        var (skips, fights) = (Feast.client.ticketSkipBossFight, Feast.BossTickets);
        Tap(Find<PopupNotice>().Object.Find("ok")!.Need<Button>());
        World.Run(1);
        Assert.Equal((skips, fights, ScriptLocalization.msg_event_ended), (Feast.client.ticketSkipBossFight, Feast.BossTickets, Toast));
    }

    [Fact]
    public void No_card_is_bought_once_the_feast_has_ended()
    {
        Start();
        Push();
        CacheGame.SetTotalGem(100, Why_SourceSink.Event, Where_SourceSink.Event);
        var table = Find<PopupThanksgivingOpenCard>();
        table.SetData(0, PopupThanksgivingOpenCard.CardsForSale, 1).ShowPopup();
        World.Run(3);
        // With no free cards, this asks whether to buy one. The feast ends while the question is
        // open, and the Yes must leave the 100 gems alone.
        table.itemThanksgivingOpenCards[0].Open();
        World.Run(1);
        Push(("remainTimeEnd", 0));
        Tap(Find<PopupNotice>().Object.Find("ok")!.Need<Button>());
        World.Run(1);
        Assert.Equal((100, ScriptLocalization.msg_event_ended), (CacheGame.GetTotalGem(), Toast));
    }

    /// <summary>
    /// Fetches the popup without showing it, so a test can fill it before it calls ShowPopup.
    /// </summary>
    private static T Find<T>() where T : class, IPopup => HomeUIManager.Instance!.GetPopup<T>()!;

    private static NestInfo Idle() => new(NestInfo.Idle, 0, NestInfo.NoEgg);

    /// <summary>
    /// Hands rewards in through the collector, which has to route each item type to the feast's
    /// stock by itself.
    /// </summary>
    private static void Grant(params RewardInfo[] rewards) =>
        new BaseCollector().Claim(rewards, typeof(ThanksgivingTests), Where_SourceSink.Event, Why_SourceSink.Event);

    /// <summary>
    /// Leaves the question to skip the Normal fight open for the caller to answer. Normal has to be
    /// chosen because with a highest level of 3 the lobby starts on Hell.
    /// </summary>
    private void AskToSkipTheFirstOfThree()
    {
        Start();
        Push(("maxLvBossFight", 3));
        var lobby = Open<PopupThanksgiving2023>().Object.GetInChildren<UILobbyBossFight>()!;
        lobby.OnClickBtnModeNormal();
        lobby.OnClickBtnSkip();
        World.Run(0.6);
    }

    /// <summary>
    /// Sends the feast's row with the given changes; fields that are not named go out with the
    /// row's own values. A test may push again after playing and expect the progress to stand.
    /// </summary>
    private void Push(params (string Name, int Value)[] changes)
    {
        var (push, client) = EventRows.First("feast", changes);
        Say(push, new { status = 0, client });
    }

    /// <summary>
    /// Turns a reward into text so that two rewards are compared by their contents.
    /// </summary>
    private static string Told(RewardInfo reward) => $"{reward.rs} {reward.ra} {reward.data}";

    /// <summary>Lays eggs until one holds a pilot, who has then been revealed and sent off.</summary>
    private static PopupRecieveEgg MeetThePilotOfAnEgg()
    {
        // A pilot is added to the collection already when the egg is filled, so the count shows
        // which egg holds one before anything is on screen.
        var (egg, pilots) = (Find<PopupRecieveEgg>(), QuibCacheGame.GetPilotQuantity());
        while (QuibCacheGame.GetPilotQuantity() == pilots) egg.InitEgg(5);
        egg.ShowPopup();
        World.Run(1);
        // The pilot's popup lies above the egg. Only when it is closed can the egg go on to break,
        // which the following wait allows for.
        Assert.IsType<PopupReceivePilot>(PopupStack.Peek()).BaseClickBack();
        World.Run(5);
        return egg;
    }
}

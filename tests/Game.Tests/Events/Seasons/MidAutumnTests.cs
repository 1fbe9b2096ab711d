/*
 * Plays the mid-autumn festival: baking cakes, burning fire at the lantern, trading, harvesting
 * and the shop. Push starts each test from the server's first record with a few fields changed,
 * and the pages of PopupMidAutumn2023 are then tapped as a player would. Fire buys lantern prizes,
 * these are materials and moon pieces, materials become cakes, and the exchange takes what was
 * gathered. Time moves in three ways that must be kept apart: TimeServer for the clock,
 * ScheduleManager ticks for countdowns and World.Run for the screen.
 */
using MidAutumn2023;
using Simple;
using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Tests;

/// <summary>The festival with the record that the server's row begins with.</summary>
public sealed class MidAutumnTests : EventTest
{
    private static WrapperMidAutumn2023 Festival => Center.Instance.Get<WrapperMidAutumn2023>()!;

    [Fact]
    public void A_golden_cake_bakes_through_a_restart_and_pays_once()
    {
        Start();
        OrrinCacheGame.SetAlreadyPurchasePremiumPack(1); // no videos for members
        // Just enough for one cake of the fourth kind, so baking must bring all materials down to
        // 0.
        Push(("basicMaterials", [50, 50, 4]), ("uniqueMaterials", [0, 0, 0, 1]));
        var oven = Open<PopupMidAutumn2023>().Object.GetAll<UIMidAutumnCake>().First();
        oven.bCake[3].Clicked.Invoke();
        oven.OnClickCook();
        Assert.Equal((0, 0, 3600), (Festival.BasicMaterial.Sum(), Festival.UniqueMaterial.Sum(), Festival.GetMoonCakeState(3).Remaining));
        oven.OnClickAds();
        oven.OnClickAds();
        // Two taps on the video take 900 seconds off only once, from 3600 to 2700; the state
        // COOKING_ADS remembers that it was used.
        Assert.Equal((2700, WrapperMidAutumn2023.COOKING_ADS), Festival.GetMoonCakeState(3));
        // The cake is still in the oven, so this claim must give nothing; the count is still 0
        // after the restart.
        oven.OnClickClaim();
        HomeWays.CloseAll();
        World.Run(0.6);

        // Dropping the wrapper and pushing the untouched record acts as a restart. The cake must
        // go on with its 2700 seconds, although the record knows nothing of it.
        Center.Instance.Remove<WrapperMidAutumn2023>();
        Push();
        Assert.Equal((0, 2700), (Festival.MoonCake[3], Festival.GetMoonCakeState(3).Remaining));
        oven = Open<PopupMidAutumn2023>().Object.GetAll<UIMidAutumnCake>().First();
        oven.bCake[3].Clicked.Invoke();
        World.Run(1);
        // The clock jumps by just the time that is left, then the screen gets two seconds to swap
        // its buttons.
        TimeServer.totalSeconds += 2700;
        World.Run(2);
        Assert.Equal((0, false, ScriptLocalization.claim), (oven.btnClaim.Object.LocalPosition.X, oven.btnClaimNow.Object.Active, oven.lTime.Text));
        oven.OnClickClaim();
        BackTo<PopupMidAutumn2023>();
        // The second claim finds the oven free and must not add another cake.
        oven.OnClickClaim();
        Assert.Equal((1, WrapperMidAutumn2023.FREE), (Festival.MoonCake[3], Festival.client.moonCakesState[3]));
    }

    [Fact]
    public void A_cake_that_is_done_lights_its_tab_while_the_player_is_on_another()
    {
        Start();
        // Enough for a single cake. Once it is in the oven nothing more can be baked, so the dot
        // is dark until the cake is done.
        Push(("basicMaterials", [5, 5, 1]), ("uniqueMaterials", [1, 0, 0, 0]));
        Assert.True(Festival.GoMakeMoonCake(0));
        var popup = Open<PopupMidAutumn2023>().Object;
        popup.Find("lantern")!.Need<Button>().Click();
        var dot = popup.Find("oven")!.Find("notice")!;
        Assert.False(dot.Active);
        for (var second = 0; second < 600; second++)
        {
            // Clock and countdown go on together, one second at a time, as the cake ends by a tick
            // and not by a jump of the clock.
            TimeServer.totalSeconds++;
            Center.Instance.Get<ScheduleManager>()!.Tick();
        }

        Assert.True(dot.Active);
    }

    /// <summary>
    /// Finishing costs 40 gems here: 45 leave 5 and give the cake, while 39 are one short and stay
    /// untouched.
    /// </summary>
    [Theory]
    [InlineData(39, 39, 0)]
    [InlineData(45, 5, 1)]
    public void Gems_finish_a_cake_at_once(int gems, int left, int cakes)
    {
        Start();
        Push(("basicMaterials", [11, 11, 2]), ("uniqueMaterials", [0, 1, 0, 0]));
        CacheGame.SetTotalGem(0, Why_SourceSink.Test, Where_SourceSink.Unknown);
        var oven = Open<PopupMidAutumn2023>().Object.GetAll<UIMidAutumnCake>().First();
        oven.bCake[1].Clicked.Invoke();
        oven.OnClickCook();
        // The gems change after the page was drawn, so the button has to follow without being
        // opened again.
        CacheGame.SetTotalGem(gems, Why_SourceSink.Test, Where_SourceSink.Unknown);
        Assert.Equal(cakes == 0, oven.btnClaimNow.Sprite.EndsWith("_Disable", StringComparison.Ordinal));
        oven.OnClickClaimNow();
        World.Run(0.6);
        // The question comes up only when the gems suffice; with too few there is nothing to
        // confirm.
        if (cakes > 0) Assert.IsType<PopupNotice>(PopupStack.Peek()).OnOK();
        Assert.Equal((left, cakes), (Gems, Festival.MoonCake[1]));
    }

    [Fact]
    public void Bad_luck_at_the_lantern_ends_with_the_tenth_fire_and_great_luck_has_to_wait()
    {
        const int Fires = 600;
        Start();
        Push(("fires", [Fires]));
        // The order matters: the slices below take the first kind and the second kind out of this
        // list.
        string[] best = [nameof(ItemMaterialCakeSSR), nameof(ItemMaterialCakeSR), nameof(ItemMoonPiece)];
        // Sixty burns of ten fires give one row of 600 prizes, in the order in which they were
        // drawn.
        var prizes = Enumerable.Range(0, Fires / 10).SelectMany(_ => Festival.GetRandomRewardLantern(10)!).Select(prize => prize.rs).ToList();
        // At most ten prizes lie between two good ones. The lower bound of 2 makes sure that good
        // prizes do not simply come every time.
        Assert.InRange(GapsOf(best).Max(), 2, 10);
        // Two of the best kind are more than 30 prizes apart, two of the second more than 20.
        // Should a kind not come at all, Min throws on the empty row.
        Assert.True(GapsOf(best[..1]).Min() > 30);
        Assert.True(GapsOf(best[1..2]).Min() > 20);
        Assert.Null(Festival.GetRandomRewardLantern(1));
        Assert.Equal((0, Fires), (Festival.Fire, Festival.client.lanternLeaderBoard));

        IEnumerable<int> GapsOf(string[] kinds)
        {
            // The -1 in front makes the wait for the first hit count too: a first hit at index 9
            // is a gap of 10. What follows the last hit is not measured.
            var places = prizes.Index().Where(prize => kinds.Contains(prize.Item)).Select(prize => prize.Index).Prepend(-1).ToList();
            return places.Zip(places.Skip(1), (before, after) => after - before);
        }
    }

    [Fact]
    public void A_burn_takes_up_to_ten_fires_and_grants_before_it_glows()
    {
        Start();
        Push(("fires", [8]));
        var lantern = Page<UIMidAutumnLantern>(Open<PopupMidAutumn2023>(), "lantern");
        lantern.isTut = true;
        lantern.OnClickBurn();
        // Without the box checked one fire is burnt. The material is there before any time has
        // passed.
        Assert.Equal((7, 1), (Festival.Fire, Festival.UniqueMaterial[2]));
        BackTo<PopupMidAutumn2023>();
        lantern.checkBox.Enable = true;
        lantern.OnClickBurn();
        // With the box checked up to ten fires go, here the 7 that are left. The leader board
        // counts all 8, and the popup with the prizes follows only after the glow.
        Assert.Equal((0, 2, 8), (Festival.Fire, Festival.UniqueMaterial[2], Festival.client.lanternLeaderBoard));
        World.Run(3);
        Assert.True(PopupStageManager.isTop(typeof(PopupRewardItem)));
    }

    /// <summary>
    /// The pay is limited: seven trials give 6 fires, so at least one gives none. Other places pay
    /// by their data, and exploration pays nothing.
    /// </summary>
    [Theory]
    [InlineData("on_complete_trial", -1, 7, 6)]
    [InlineData("on_complete_boss_assault", 5, 2, 5)]
    [InlineData("on_complete_endless_quest", -1, 3, 3)]
    [InlineData("daily_quest_chest", 2, 1, 2)]
    [InlineData("battle_pass", 1, 1, 10)]
    [InlineData("exploration", -1, 1, 0)]
    public void Other_modes_pay_fire(string place, int data, int times, int fires)
    {
        Start();
        Push();
        for (var time = 0; time < times; time++)
            _ = new BaseCollector().Claim(new RewardBonusCenter().AddBonusReward(place, data), GetType(), Where_SourceSink.Event, Why_SourceSink.Event);
        Assert.Equal(fires, Festival.Fire);
        // The reward carries its amount as a range in dt, here from 1 to 3.
        if (place == "on_complete_endless_quest") Assert.Equal("1-3", ((RewardInfo)new RewardBonusCenter().AddBonusReward(place, 0)[0]).dt);
    }

    [Fact]
    public void A_run_that_earned_nothing_leaves_the_fire_of_the_day_to_the_next()
    {
        var lost = new LevelResult(LevelEnd.Lost, 1, GameContext.DIFFICULT_NOMAL, 0, 0, 0);
        Start();
        Push();
        // Wave 3 with the first boss still standing earns nothing, so neither fire nor the day's
        // limit may move.
        WexoCacheGame.SetCurrentWaveBossAssault(3);
        WexoCacheGame.currentHPBossAssaultCache = 500; // the first boss stands
        new BossAssaultRules().TakeResult(lost);
        new TrialRules().TakeResult(lost);
        Assert.Equal((0, 0), (Festival.Fire, Festival.client.limitFire!.Sum()));

        WexoCacheGame.SetCurrentWaveBossAssault(8);
        new BossAssaultRules().TakeResult(lost);
        Trials.Earn(800);
        new TrialRules().TakeResult(lost);
        // The same lost result now pays, because waves and trial points were earned: each of the
        // two modes uses up one of its turns for the day.
        Assert.Equal((3, 2), (Festival.Fire, Festival.client.limitFire!.Sum()));
    }

    [Fact]
    public void The_ship_is_traded_once_and_what_is_short_takes_nothing()
    {
        Start();
        Push(("moonPieces", [60]), ("moonCakes", [0, 1, 0, 0]));
        var rows = Page<UIExchangeMidAutumn>(Open<PopupMidAutumn2023>(), "exchange").Object.GetAll<ElementExchangeMidAutumn>().OrderBy(row => row.IndexPack)
            .ToList();
        // Demands one row for each pack from 0 on, so that an index into rows is also the number
        // of the pack.
        Assert.Equal(Enumerable.Range(0, ExchangeShopMidAutumnSheetSource.GetDictionary().Count), rows.Select(row => row.IndexPack));
        rows[0].OnClickBuy();
        // The ship costs 18 of the 60 pieces and is unlocked at once.
        Assert.Equal((42, 1, 1), (Festival.client.moonPieces, Festival.TimeExchangeAircraft, CacheGame.GetZizurShipIsUnlocked(11)));
        BackTo<PopupMidAutumn2023>();
        rows[0].OnClickBuy();
        rows[2].OnClickBuy();
        // Neither the second trade of the ship nor the trade that lacks something may take a part
        // of its price: pieces stay at 42 and the cake at 1.
        Assert.Equal((42, 1, "1/1", EventSale.GreyButton), (Festival.client.moonPieces, Festival.MoonCake[1], rows[0].lTime!.Text, rows[0].spriteBuy.Sprite));
    }

    [Fact]
    public void Dough_that_was_traded_away_promises_no_cake()
    {
        Start();
        Push(("basicMaterials", [5, 5, 1]), ("uniqueMaterials", [2, 0, 0, 0]));
        var popup = Open<PopupMidAutumn2023>();
        var dot = popup.Object.Find("oven")!.Find("notice")!;
        Assert.True(dot.Active);
        // Pack 11 takes both pieces of dough. The dot has to go out right away, as no tick or
        // frame passes before the check.
        Page<UIExchangeMidAutumn>(popup, "exchange").Object.GetAll<ElementExchangeMidAutumn>().Single(row => row.IndexPack == 11).OnClickBuy();
        Assert.Equal((0, false), (Festival.UniqueMaterial[0], dot.Active));
    }

    [Fact]
    public void Harvest_costs_gold_three_times_a_day()
    {
        Start();
        Push();
        // One coin below the price of 10,000: a notice comes up, nothing is taken and the button
        // stays open.
        CacheGame.SetTotalCoin(9_999, Why_SourceSink.Test, Where_SourceSink.Unknown);
        var wheat = Page<ElementMaterialPackMidAutumn>(Open<PopupMidAutumn2023>(), "shop");
        wheat.OnClickBuy();
        World.Run(0.6);
        _ = Assert.IsType<PopupNotice>(PopupStack.Peek());
        Assert.Equal((9_999, 0, EventSale.OpenButton), (CacheGame.GetTotalCoin(), Festival.PackMaterialTime[0], wheat.sBuy!.Sprite));
        BackTo<PopupMidAutumn2023>();
        CacheGame.SetTotalCoin(35_000, Why_SourceSink.Test, Where_SourceSink.Unknown);
        for (var time = 0; time < 4; time++)
        {
            wheat.OnClickBuy();
            BackTo<PopupMidAutumn2023>();
        }

        // Four taps, but only three harvests are paid for: 35,000 less three times 10,000 leaves
        // 5000.
        Assert.Equal((5000, 35, 3), (CacheGame.GetTotalCoin(), Festival.BasicMaterial[0], Festival.PackMaterialTime[0]));
        wheat.OnClickBuy();
        World.Run(0.6);
        _ = Assert.IsType<PopupNotice>(PopupStack.Peek());
        BackTo<PopupMidAutumn2023>();
        PassDays(1);
        Push();
        wheat.OnClickBuy();
        // The new day sets the count back to 0, and 5000 gold are too few to raise it again.
        Assert.Equal((5000, 0), (CacheGame.GetTotalCoin(), Festival.PackMaterialTime[0]));
    }

    [Fact]
    public void Gold_buys_no_harvest_for_a_festival_that_has_ended()
    {
        Start();
        Push();
        CacheGame.SetTotalCoin(35_000, Why_SourceSink.Test, Where_SourceSink.Unknown);
        var wheat = Page<ElementMaterialPackMidAutumn>(Open<PopupMidAutumn2023>(), "shop");
        var clocks = Center.Instance.Get<ScheduleManager>()!;
        // The festival's own clock is set to its last second, so the next tick ends it while the
        // page is open.
        clocks.Get(WrapperMidAutumn2023.GetTag("end_in"))!.tick = 1;
        clocks.Tick();
        wheat.OnClickBuy();
        Assert.Equal((false, 35_000, 0, EventSale.GreyButton),
            (Festival.Available, CacheGame.GetTotalCoin(), Festival.PackMaterialTime[0], wheat.sBuy!.Sprite));
    }

    [Fact]
    public void A_pack_paid_for_after_its_screen_has_gone_is_delivered_once()
    {
        Start();
        Push();
        var popup = Open<PopupMidAutumn2023>();
        // Called only to bring the shop's page up; the pack itself is then found by its index.
        _ = Page<ElementShopMidAutumn>(popup, "shop");
        popup.Object.GetAll<ElementShopMidAutumn>().Single(pack => pack.packIndex == 2).OnClickBuy();
        PayWithout(popup);
        // PackTime at 1 shows that the pack was delivered once, though its popup was gone when the
        // payment came through.
        Assert.Equal((20, 111, 1, 1), (Festival.Fire, Festival.BasicMaterial[2], Festival.UniqueMaterial[2], Festival.PackTime[2]));
    }

    [Fact]
    public void Whoever_comes_daily_and_buys_nothing_gets_the_ship()
    {
        Start();
        Push();
        // The prizes are random, so a fixed seed keeps the outcome the same on each run.
        Rng.Play.Seed(1);
        for (var day = 0; day < 14; day++)
        {
            // No trials and no endless runs.
            foreach (var (index, mission) in Festival.sourceMission.Index().SkipLast(2))
            {
                // The last quantity is the highest step, so all steps of the mission are reached
                // in one go.
                Center.Instance.GetOrCreate<Quest>()!.Add(mission.NAME_ID, mission.list_Quantity[^1], Why_SourceSink.Event, Where_SourceSink.Event);
                // MissionUpdate gives 1 as long as a step can be claimed. ClaimMission has to move
                // the step on, or this loop would not end.
                for (; Festival.MissionUpdate(index) == 1; Festival.ClaimMission(index, "")) Festival.AddFire(mission.list_Reward[0], "test");
            }

            for (var chest = 0; chest < 3; chest++) Claim(new RewardBonusCenter().AddBonusReward("daily_quest_chest", chest));
            while (Festival.GetRandomRewardLantern(1) is { } prize) Claim([.. prize]);
            PassDays(1);
            Push();
        }

        // Nothing is traded in this test, so the value means that the price of the ship can be
        // paid, not that it was.
        Assert.Equal(WrapperMidAutumn2023.Exchanged, Festival.CheckConditionExchange(0, out _));
    }

    private static void Claim(IReward[] rewards) => _ = new BaseCollector().Claim(rewards.Select(reward => VondraGeneralExtension.CastToClaim(null, reward)),
        typeof(MidAutumnTests), Where_SourceSink.Event, Why_SourceSink.Event);

    private void Push(params (string Name, int[] Value)[] changes)
    {
        var (push, record) = EventRows.First("mid_autumn");
        record["isDoneTutorial"] = true;
        // An array with one element is written as a plain number, a longer one as an array: [60]
        // becomes 60 for moonPieces. A field that is an array of one can't be set this way.
        foreach (var (name, value) in changes) record[name] = System.Text.Json.JsonSerializer.SerializeToNode(value is [var one] ? one : (object)value);
        Say(push, new { client = record });
    }
}

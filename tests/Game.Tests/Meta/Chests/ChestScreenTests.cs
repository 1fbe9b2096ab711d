/*
 * Plays the chest screens, the wish list, the gift box and the contents popup as a player would,
 * by taps and button handlers, and checks what is paid, granted, counted and shown. World.Run
 * moves game time forward so that shows and countdowns can proceed, while WallClock and TellDate
 * set the clock and the date told by the server. Many tests lean on the purse of the base class
 * and read the result as what is left of 500,000 coins or 5,000 gems.
 */
namespace Quorvel.Game.Tests.Meta;

public sealed class ChestScreenTests : ChestRoomTest
{
    private static readonly DateTime Noon = new(2030, 5, 5, 12, 0, 0);

    [Fact]
    public void Ten_golden_chests_are_paid_and_granted_on_the_disk_before_the_show_and_listed_as_granted()
    {
        var folder = Directory.CreateTempSubdirectory("quorvel-chests-").FullName;
        var (save, killed) = (Path.Combine(folder, "save"), Directory.CreateDirectory(Path.Combine(folder, "killed")).FullName);
        // The player set up by the base class is carried into a store of its own, so that its
        // files can be copied in the middle of the test.
        var player = Prefs.Export(_ => true);
        try
        {
            Prefs.Open(save);
            Prefs.Import(player, _ => true);
            var screen = Show<PopupLuckyBox2024>();
            var golden = (UIGoldenChest2024)screen.listChests[1];

            golden.Buy10WithGold();
            // The second press comes before the first show has run and must do nothing: one event
            // reaches the server and only 100,000 coins go.
            golden.Buy10WithGold();
            // The copy is taken before any game time passes, as if the game were killed right
            // after the press. Whatever is written only during the show would be missing from it.
            // Lock files are left out.
            foreach (var file in Directory.GetFiles(save, "prefs.*").Where(file => !file.EndsWith(".lock", StringComparison.Ordinal)))
                File.Copy(file, Path.Combine(killed, Path.GetFileName(file)));
            World.Run(3);

            var shown = screen.panelReward.items.Where(entry => entry.InPlay).Select(entry => (RewardInfo)entry.obj!).ToList();
            Assert.Single(Server.Heard, told => told.Event == "open_lucky_box_gold_x10");
            Assert.Equal((10, shown.Count), (Missions["open_a_golden_chest"], Missions["get_a_rewards_in_any_chest"]));
            // From here on the getters read the copied store, while shown still holds what the
            // screen listed.
            Prefs.Open(killed);
            Assert.Equal((400_000, Sum(ItemTypeEnum.DroneGeneralCard)), (CacheGame.GetTotalCoin(), OrrinCacheGame.GetWingmanGeneralCards()));
            Assert.InRange(CardManager.CardDrone.Sum(Sum), 20, 40);
            // A drone that was not listed sums to 0, so this also proves that no unlisted cards
            // were granted.
            foreach (var drone in CardManager.WingmanTypeEnumsTier1)
                Assert.Equal(Sum(drone.getItemTypeEnumCard()), OrrinCacheGame.GetWingmanCards((int)drone));

            int Sum(ItemTypeEnum type) => shown.Where(reward => reward == type).Sum(reward => reward.rewardAmount);
        }
        finally
        {
            // The usual store must be open again before the folder under the other two is deleted.
            Prefs.Open();
            Directory.Delete(folder, recursive: true);
        }
    }

    [Theory]
    [InlineData(21, false)] // engine chests open once level 21 is won
    [InlineData(22, true)]
    public void A_key_for_engine_chests_calls_once_they_can_be_opened(int level, bool calls)
    {
        // This replaces the level 24 of the base class, at which the chests are already open.
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, level);
        WexoCacheGame.SetKeyOpenLuckyBox(KeyOpenLuckyBox.engineChest, 1);
        // The date of the free video chest is set to the present so that the key alone decides
        // whether the dot lights up.
        OrrinCacheGame.SetLuckyBoxFreeVideoDate(CachePvp.dateTime);
        var dot = new SceneObject("dot");
        new SceneObject("tile").Add(new NotifyLootCenter { noticeIcon = dot, eventNotify = [NotifyLootCenter.Condition.UpdateNoticeChest] });
        Assert.Equal(calls, dot.Active);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Golden_keys_open_their_chest_while_no_clip_pays_for_the_free_one(bool hasClip)
    {
        WexoCacheGame.SetKeyOpenLuckyBox(KeyOpenLuckyBox.goldenChest, 7);
        ((HouseAds)Outside.Services.Ads).IsOn = hasClip;
        var golden = (UIGoldenChest2024)Show<PopupLuckyBox2024>().listChests[1];
        PopupLuckyBox2024.hasFreeGoldChest = true;
        // The flag was set after the screen had opened, so a message is needed to make the page
        // choose its buttons again. With a clip the free button shows, and without one the key
        // button takes its place.
        Messages.Send(Clips.Changed);
        Assert.Equal((hasClip, !hasClip), (golden.btnFreeChest.Active, golden.btnKeySmallGolden.Active));
    }

    [Fact]
    public void Clips_call_only_until_their_page_was_seen_that_day()
    {
        NewDay.Begin();
        Assert.False(SeenToday.Has(nameof(PopupSpecialVideoReward)));
        Show<PopupSpecialVideoReward>();
        Assert.True(SeenToday.Has(nameof(PopupSpecialVideoReward)));
        new SeenToday.Forgotten().ResetDay();
        Assert.False(SeenToday.Has(nameof(PopupSpecialVideoReward)));

        // Home draws its dots before it begins the new day.
        Show<PopupSpecialVideoReward>();
        // The time is worked out before the clock is replaced, so the new clock returns a fixed
        // value and doesn't ask itself. No reset runs after this, so the mark has to lapse by its
        // date alone.
        var tomorrow = WallClock.UtcNow.AddDays(1);
        WallClock.Set(() => tomorrow);
        Assert.False(SeenToday.Has(nameof(PopupSpecialVideoReward)));
    }

    [Fact]
    public void A_tap_skips_the_show_back_claims_and_a_screen_closed_by_force_frees_the_stage()
    {
        // Nine keys are one short of ten: the single opening offers a key, the tenfold one offers
        // gems, and Buy10WithKey does nothing.
        WexoCacheGame.SetKeyOpenLuckyBox(KeyOpenLuckyBox.mysticChest, 9);
        var screen = Show<PopupLuckyBox2024>();
        var (mystic, panel) = ((UIMysticChest2024)screen.listChests[0], screen.panelReward);
        Assert.Equal((true, false, false, true), (mystic.btnKeySmall.Active, mystic.btnKeyBig.Active, mystic.btnSmallGem.Active, mystic.btnBigGem.Active));
        mystic.Buy10WithKey();
        Assert.False(panel.IsOpen);

        Tap(mystic.btnKeySmall.Need<Button>());
        Assert.True(PopupStageManager.isWaiting);
        Tap(panel.btnSkip.Need<Button>());
        // Skipping brings up the claim button and releases the stage at once, without waiting for
        // the rest of the show.
        Assert.True(panel.btnClaim.Active && !PopupStageManager.isWaiting);
        Close(screen);
        // Back closed the reward panel and left the screen open. One of the nine keys was spent.
        Assert.Equal((false, true, "8"), (panel.InPlay, screen.InPlay, screen.lKeyMystic.Text));

        mystic.Buy1WithKey();
        // The show is still running here. isWaiting is static, so if it stayed true it would
        // outlive the closed screen.
        screen.OnForceClosePopup();
        Assert.False(PopupStageManager.isWaiting);
    }

    [Fact]
    public void A_lesson_that_is_due_but_does_not_run_leaves_the_chests_as_they_are()
    {
        _ = TutorialManager.Create();
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 46);
        // Together with level 46 these cards make a lesson due, which the check of HasLesson
        // confirms before the purchase.
        OrrinCacheGame.SetZizurShipCards(1, 500, default, default, "");
        var mystic = (UIMysticChest2024)Show<PopupLuckyBox2024>().listChests[0];
        Assert.True(TutorialManager.HasLesson);

        mystic.Buy10WithGem();
        // The ten chests still give all thirty rewards, three for each.
        Assert.Equal(30, mystic.listReward.Count);
    }

    [Theory]
    [InlineData(1, 5)]
    [InlineData(43, 7)]
    public void An_engine_chests_list_names_only_what_it_can_give(int world, int rarities)
    {
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, world * GameContext.LevelsInWorld);
        var screen = Show<PopupLuckyBox2024>();
        var panel = screen.panelRewardsInfo;
        panel.ShowEngineRewardsInfo();
        // Five rarities in world 1 and seven in world 43 fit engine rates that are 0 for the upper
        // two in early worlds.
        Assert.Equal(rarities, Listed().Count);
        panel.ShowEngineChestRarityInfo();
        // Both lists are drawn with the same rows, so Listed is called again after the second one
        // is shown.
        var (page, listed) = ((UIEngineChest2024)screen.listChests[2], Listed());
        for (var draw = 0; draw < 300; draw++) page.GetRandomEByRarity();
        // The check runs one way: what is drawn must be listed, but a listed rarity may fail to
        // turn up in 300 draws.
        Assert.All(page.listReward, reward => Assert.Contains(((BaseEngine)reward).Rarity, listed));
        Assert.DoesNotContain(EngineRarity.Common, listed);

        // Rows are reused between lists, and those not needed are only switched off, so inactive
        // ones must not be counted.
        List<EngineRarity> Listed() => [.. panel.items.Where(entry => entry.Object.Active).Select(entry => ((BaseEngine)entry.obj!).Rarity)];
    }

    [Theory]
    [InlineData(89, 4970)]
    [InlineData(90, 5000)]
    public void Ninety_engines_of_a_type_block_the_chest_and_nothing_is_paid(int engines, int gemsLeft)
    {
        for (var i = 0; i < engines; i++)
            OrrinCacheGame.AddEngineToInventory(EngineTypeEnum.ActiveSkillDamage, "3", 1, EngineRarity.Common, EngineAction.TEST);
        // With the counter at 120 the next engine has to be Legendary, which shows whether a draw
        // took place.
        WexoCacheGame.SetTimeRarityOpenBoxEngine(EngineRarity.Legendary, 120);
        var page = (UIEngineChest2024)Show<PopupLuckyBox2024>().listChests[2];

        page.OnClickBtnSmallEngine();

        // At 89 engines the draw costs 30 gems and leaves 4970. At 90 of a single type a notice
        // appears and all 5000 stay.
        Assert.Equal((gemsLeft, engines == 90), (CacheGame.GetTotalGem(), Room.IsActivePopup<PopupNotice>()));
        Assert.Equal(90 - engines, page.listReward.Cast<BaseEngine>().Count(engine => engine.Rarity >= EngineRarity.Legendary));
        // A blocked press must leave the promise alone as well: it still reads 1 draw, while a
        // real draw starts it again at 120.
        Assert.Equal($"Legendary within {(engines == 90 ? "1 draw" : "120 draws")}", page.lReceiveLegend.Text);
    }

    [Fact]
    public void The_video_chest_comes_once_a_day_on_either_screen_and_not_for_a_closed_video()
    {
        var now = Noon;
        // The clock reads the variable now on each call, so later changes to it move the time.
        WallClock.Set(() => now);
        (Outside.HasWindow, PopupLuckyBox2024.hasFreeGoldChest) = (true, true);
        var screen = Show<PopupLuckyBox2024>();
        var golden = (UIGoldenChest2024)screen.listChests[1];
        Assert.False(golden.btnFreeChest.Active, "The date is not known yet");
        TellDate(Noon);
        golden.BuyWithAds();
        World.Run(1);
        // The video is left after one second. That must give nothing and keep the free button for
        // another try.
        Tap(Scenes.Find<AdOverlay>()!.Leave.Need<Button>());
        World.Run(0.5);
        Assert.True(golden.btnFreeChest.Active && golden.listReward.Count == 0);

        golden.BuyWithAds();
        // Stepping stops as soon as the reward panel opens, so the countdown is read while it
        // still shows the full 24 hours. The limit of 600 steps keeps a failure from looping
        // forever.
        for (var step = 0; step < 600 && !screen.panelReward.IsOpen; step++) World.Step();
        Assert.Equal(("Free in [00FF00]24h[-]", false), (golden.luckyBoxFreeVideo.lFreeIn.Text, golden.btnFreeChest.Active));
        World.Run(4);
        Close(screen);
        // The first back closes the reward panel and the second closes the screen.
        Close(screen);

        var older = Show<PopupLuckyBox>();
        TellDate(Noon.AddHours(24).AddSeconds(-10));
        TellDate(Noon.AddHours(24).AddSeconds(-10));
        // Ten seconds are still missing from the day, so this finished video must not open a
        // chest: the mission count below is still 1.
        older.CallBackFinishVideoAds();
        // The window was minimised for a while.
        now = now.AddSeconds(6);
        // The clock jumped by 6 seconds while little more than one second of game time runs. The
        // countdown must follow the clock: 10 - 6 = 4.
        World.Run(1.1);
        Assert.Equal((1, "Free in [00FF00]4s[-]"), (Missions["open_a_golden_chest"], older.luckyboxFreeVideo.lFreeIn.Text));
        now = now.AddSeconds(4);
        World.Run(1);
        Assert.True(PopupLuckyBox.hasFreeGoldChest);
        older.CallBackFinishVideoAds();
        Assert.Equal((2, 500_000), (Missions["open_a_golden_chest"], CacheGame.GetTotalCoin()));
    }

    [Fact]
    public void The_older_screen_counts_ten_chests_as_ten_and_takes_nothing_while_one_is_shown()
    {
        WexoCacheGame.SetKeyOpenLuckyBox(KeyOpenLuckyBox.diamondChest, 1);
        var screen = Show<PopupLuckyBox>();
        screen.OnClickBtnBigGem();
        World.Run(3);
        // The show of the ten chests is still on, so this press must neither draw nor charge. The
        // ten cost 299 gems, which leaves 4701.
        screen.OnClickBtnSmallEngine();
        Assert.Equal((4701, 10), (CacheGame.GetTotalGem(), Missions["open_a_mystic_chest"]));

        Close(screen);
        screen.OnClickBtnSmallGem1();
        // The single opening took the key and not gems, and it counts as one: 10 + 1 = 11.
        Assert.Equal((4701, 0, 11), (CacheGame.GetTotalGem(), ChestKind.Diamond.Keys, Missions["open_a_mystic_chest"]));
    }

    [Fact]
    public void The_carousel_turns_to_the_chest_that_was_asked_for()
    {
        var carousel = Room.GetPopup<PopupLuckyBox>()!.luckyChestManager;
        // The chest is asked for before the screen is shown, so opening must keep the choice and
        // not turn back to the first page.
        carousel.FocusChest(LuckyChestManager.ChestType.EngineChest);
        Show<PopupLuckyBox>();
        Assert.Equal(("Engine Chest", true, false), (carousel.lTitle.Text, carousel.panelEngine.Active, carousel.groupWishList.Active));
    }

    [Fact]
    public void Wishes_reach_the_chests_when_all_six_are_chosen()
    {
        var wishes = Show<PopupLuckyBox2024>().wishListLuckyBox;
        var popup = Show<PopupSelectWishList>();
        // Two aircraft fit. Tiles 0 and 1 fill the places, 2 finds none free, the second tap on 0
        // empties the first place, and 3 takes it. That is why 13 stands before 11 in the result.
        Pick(popup.tabAircraft, popup.gridAircraft, 0, 1, 2, 0, 3);
        Close(popup);
        Close(Room.GetPopup<PopupNotice>()!);
        // With drones and wings still missing, back doesn't close the popup but turns to the next
        // unfinished tab, and nothing has reached the chests yet.
        Assert.True(popup.InPlay && popup.tabDrone.On && wishes.listSlot[0] == -1);

        Pick(popup.tabDrone, popup.gridDrone, 0, 1);
        Pick(popup.tabWing, popup.gridWing, 0, 1);
        popup.OnClickBtnConfirm();
        Assert.Equal([13, 11, 16, 17, 29, 30], wishes.listSlot);

        static void Pick(Toggle tab, Grid grid, params int[] tiles)
        {
            Tap(tab);
            foreach (var tile in tiles) Tap(grid.Object.Children[tile].Need<Button>());
        }
    }

    [Fact]
    public void Who_has_only_looked_has_his_wishes_chosen_for_him_and_may_go()
    {
        var popup = Show<PopupSelectWishList>();
        Tap(popup.choose);
        // A card below 1 would be an empty place, so the choice made for the player must fill each
        // one and be saved.
        Assert.DoesNotContain(WishListLuckyBox.Saved(), card => card < 1);
        Close(popup);
        Assert.False(popup.InPlay);
    }

    [Fact]
    public void A_gift_box_lands_each_reward_in_its_place_and_back_claims_once()
    {
        IReward[] gifts = [new RewardInfo(ItemTypeEnum.Gold, 1), new RewardInfo(ItemTypeEnum.Gem, 2), new RewardInfo(ItemTypeEnum.Life, 3)];
        var (box, claims) = (Room.GetPopup<PopupRewardBox>()!, 0);
        box.SetRewards(gifts).SetDataOpen(gifts, isPicture: false).SetActionOnClaim(() => claims++).ShowPopup();
        World.Run(1);
        // The show is running after one second and must be over after two and a half.
        Assert.True(IPrizeShow.IsOn);
        World.Run(1.5);
        Assert.False(IPrizeShow.IsOn);
        Assert.Equal(gifts, box.uIItemRewards.Where(place => place.InPlay).Select(place => place.obj));

        box.OnClickBtnBack();
        // This is a second back in a row. The reward must still be claimed only once.
        Close(box);
        Assert.Equal((1, false), (claims, box.InPlay));

        var rattles = 0;
        // Counting starts with the second showing, so a handler or timer left over from the first
        // would make the idle animation begin more than once.
        box.skeletonAnimation.Began += play => rattles += play.Name == "idle" ? 1 : 0;
        box.ShowPopup();
        World.Run(2.5);
        Assert.Equal(1, rattles);
    }

    [Fact]
    public void A_tap_opens_a_gift_box_at_once()
    {
        IReward[] gifts = [new RewardInfo(ItemTypeEnum.Gold, 1), new RewardInfo(ItemTypeEnum.Gem, 2)];
        var box = Room.GetPopup<PopupRewardBox>()!;
        // The claim action presses back itself, so the box is entered again while it is claiming
        // and must still close properly.
        box.SetRewards(gifts).SetDataOpen(gifts, isPicture: false).SetActionOnClaim(box.OnClickBtnBack).ShowPopup();
        World.Run(0.1);
        Tap(box.Skip.Need<Button>());
        // No time passes between the tap and this check, so the rewards must be in place at once.
        Assert.Equal((true, 2), (box.btnClaim.Active, box.uIItemRewards.Count(place => place.InPlay)));

        // The box that was on its way to open doesn't open again.
        World.Run(2);
        Assert.All(box.uIItemRewardFly, copy => Assert.False(copy.InPlay));
        Tap(box.btnClaim.Need<Button>());
        World.Run(1);
        Assert.False(box.InPlay);
    }

    [Fact]
    public void The_contents_of_a_chest_are_listed_anew_each_time_and_from_the_first()
    {
        var (popup, gems) = (Room.GetPopup<Popup_Info_Box>()!, new RewardInfo(ItemTypeEnum.Gem, 5));
        popup.Set(Popup_Info_Box.basic).Append([gems, gems, gems]);
        Close(Show<Popup_Info_Box>());
        popup.Set(((WeeklyEventChest?)7)!).AppendOne(gems);
        Show<Popup_Info_Box>();
        // The three gems of the first list must be gone, and only the one added after the last Set
        // may remain.
        Assert.Equal(("Endless Special Chest", 1), (popup.lChestName.Text, popup.Object.GetAll<UIItemChest>().Count));
        Close(popup);
        popup.Append(Enumerable.Repeat(gems, 9));
        Show<Popup_Info_Box>();
        // A list opened anew must start at its first entry, so the scroll offset is 0 within two
        // decimals.
        Assert.Equal(0, popup.Object.GetInChildren<ScrollView>()!.DragAmount.X, 2);
    }

    /// <summary>
    /// The server tells the time in milliseconds since 1970. Subtracting dates ignores their kind,
    /// so Noon, which has none, counts as UTC.
    /// </summary>
    private void TellDate(DateTime now) =>
        Server.Say(Net.Events.GET_SYSTEM_DATE, $$"""{"status":0,"timeServer":{{(long)(now - DateTime.UnixEpoch).TotalMilliseconds}}}""");
}

/*
 * Tests the hangar, the popup in which ships, drones, wings and engines are upgraded, unlocked,
 * evolved and put into squads, and the views and lists that draw on the same saved data. Most
 * tests write a player's state through the cache classes, open the popup with Open, act through
 * its click methods and compare the screen with what was saved. The base class at the end supplies
 * the fake server, the popup room and the helpers. World.Run and World.Step move the simulated
 * time on, so a popup or notice needs its moment before it can be looked up.
 */
using Quorvel.Game.Events;

namespace Quorvel.Game.Tests.Meta;

public class HangarTests : HangarTest
{
    [Fact]
    public void An_upgrade_takes_its_price_and_shows_at_once()
    {
        CacheGame.SetTotalCoinRuvoQB(1000);
        var hangar = Open(HangarType.Aircraft);
        var before = hangar.dataPower.PowerTotal;
        hangar.ClickBtnRightUpgrade();
        // Row n of the cost sheet is the price of reaching level n. The ship begins at level 1, so
        // a single upgrade costs row 2, and the label sets the new level against the highest, 60.
        Assert.Equal((2, 1000 - AirCUpgradeCostSheetSource.Get(2).gold, "2/60"),
            (hangar.ChosenItem!.Level, CacheGame.GetTotalCoin(), hangar.infoBar.lRightInfo.Text));
        Assert.True(hangar.dataPower.PowerTotal > before);
    }

    [Fact]
    public void Back_from_the_shop_the_power_counts_a_higher_vip_level()
    {
        var hangar = Open(HangarType.Aircraft);
        var before = hangar.dataPower.PowerTotal;
        PopupRegistry.Current!.GetPopup<PopupNotice>()!.ShowPopup2();
        _ = Top<PopupNotice>();
        // The points change while the notice covers the hangar, so the power can grow only if the
        // hangar counts anew when it comes back to the top.
        CachePvp.myVipPoint = 50_000;
        PopupStack.Peek()!.OnClickBtnBack();
        _ = Top<PopupSquad>();
        Assert.True(hangar.dataPower.PowerTotal > before);
    }

    [Fact]
    public void A_held_button_upgrades_until_it_is_let_go_or_the_gold_is_spent()
    {
        // Exactly the prices of levels 2 and 3: the held button has to stop at level 3 with no
        // gold left.
        CacheGame.SetTotalCoinRuvoQB(AirCUpgradeCostSheetSource.Get(2).gold + AirCUpgradeCostSheetSource.Get(3).gold);
        var hangar = Open(HangarType.Aircraft);
        World.Run(1);
        var place = hangar.heldUpgrade!.Button.Object.Position * View.CanvasPerUnit;
        Input.FeedTouch(0, true, place);
        World.Run(0.3);
        // After 0.3 seconds the press has bought nothing yet. The levels come from holding on, and
        // the two seconds that follow are enough for both.
        Assert.Equal(1, hangar.ChosenItem!.Level);
        World.Run(2);
        Assert.Equal((3, 0), (hangar.ChosenItem.Level, CacheGame.GetTotalCoin()));
        // The finger leaves: that is no tap, which would ask for more gold.
        Input.FeedTouch(0, false, place);
        World.Run(1);
        Assert.IsType<PopupSquad>(PopupStack.Peek());
    }

    /// <summary>
    /// Five taps half a second apart bring the hint. Four are too few, and five taps two seconds
    /// apart are too slow to count as tapping level after level.
    /// </summary>
    [Theory]
    [InlineData(4, 0.5, false)]
    [InlineData(5, 0.5, true)]
    [InlineData(5, 2, false)]
    public void Who_taps_level_after_level_is_told_once_that_he_can_hold(int taps, double secondsBetween, bool isTold)
    {
        CacheGame.SetTotalCoinRuvoQB(100_000);
        var hangar = Open(HangarType.Aircraft);
        void Tap(int times)
        {
            for (var i = 0; i < times; i++)
            {
                hangar.ClickBtnRightUpgrade();
                World.Run(secondsBetween);
            }
        }
        Tap(taps);
        // The ship starts at level 1, so each paid tap shows as one level more. The pattern is
        // also false while there is no Notifier yet.
        Assert.Equal((taps + 1, isTold), (hangar.ChosenItem!.Level, Notifier.Instance is { Showing: true }));
        // Five seconds let the first notice go. The same quick taps are then made again, and this
        // time the hint must stay away.
        World.Run(5);
        if (isTold) Tap(taps);
        Assert.False(Notifier.Instance is { Showing: true });
    }

    [Theory]
    [InlineData(-1, "grey")]
    [InlineData(0, "gold")]
    public void Evolving_is_golden_once_all_cards_are_there(int surplus, string colour)
    {
        var (shelf, ship) = (HangarShelf.Ships, (int)AircraftTypeEnum.BataFD);
        // A surplus of -1 leaves the ship one card short of its next rank, and 0 gives it exactly
        // the price, which must already be enough.
        var cards = shelf.PriceOfNextRank(ship).Cards + surplus;
        shelf.SetCards(ship, cards, 0, Why_SourceSink.Test, isSilent: true);
        Assert.Equal(colour, ButtonLook.ColourOf(Open(HangarType.Aircraft).infoBar.sBtnLeftBG));
    }

    [Theory]
    [InlineData(-1, "grey")]
    [InlineData(0, "gold")]
    public void Unlocking_is_golden_once_all_cards_are_there(int surplus, string colour)
    {
        var ships = HangarShelf.Ships;
        // The ship is looked up by its rule, not by number. First throws when no unowned ship is
        // opened by cards, so the tables must hold at least one.
        var type = ships.Types.First(type => !ships.IsOwned(type) && HangarUpgrade.WayTo(ships, type) == UnlockWay.Cards);
        ships.SetCards(type, ships.UnlockOf(type).Cards + surplus, 0, Why_SourceSink.Test, isSilent: true);
        var hangar = Open(HangarType.Aircraft);
        // The right button speaks for the chosen unit, so the ship has to be focused before the
        // colour is read.
        hangar.aircraftLogic.Focus(type);
        Assert.Equal(colour, ButtonLook.ColourOf(hangar.infoBar.sBtnRightBG));
    }

    [Fact]
    public void A_unit_for_videos_stays_grey_until_a_clip_is_ready()
    {
        var ads = (HouseAds)Outside.Services.Ads;
        ads.IsOn = false;
        var hangar = Open(HangarType.LeftDrone);
        hangar.droneLogic.Focus(6);
        World.Run(1);
        Assert.Equal("grey", ButtonLook.ColourOf(hangar.infoBar.sBtnRightBG));

        ads.IsOn = true;
        HouseAds.EarnClip();
        // Focus is not called again: the open hangar has to notice by itself, within this second,
        // that a clip has become ready.
        World.Run(1);
        Assert.Equal("green", ButtonLook.ColourOf(hangar.infoBar.sBtnRightBG));
    }

    [Theory]
    [InlineData(500, typeof(PopupUpgradePack))]
    [InlineData(0, typeof(PopupSquad))] // it ends before the player says Yes
    public void Who_has_too_little_gold_is_led_to_the_pack_on_sale(long secondsLeft, Type expected)
    {
        var pack = new ItemShop
        {
            key = "upgrade_1", productID = "inapp_1usd", active = 1, remainTime = 500, rewards = [new(ItemTypeEnum.Gem, 50), new(ItemTypeEnum.Gold, 5000)]
        };
        IAPPackManager.Instance.listUpgrade = [pack];
        CacheGame.SetTotalCoinRuvoQB(0);
        Open(HangarType.Aircraft).ClickBtnRightUpgrade();
        var question = Top<PopupNotice>();
        // The time left is changed after the question is on screen and before it is answered. With
        // 0 seconds the answer must lead back to the hangar, so the pack has to be looked at again
        // on Yes.
        pack.remainTime = secondsLeft;
        question.OnOK();
        World.Run(2);
        // The pack manager is shared, so its list is emptied before the assertion, which may
        // throw.
        IAPPackManager.Instance.listUpgrade = [];
        Assert.IsType(expected, PopupStack.Peek());
    }

    [Fact]
    public void A_unit_without_a_rank_looks_as_at_the_first()
    {
        // The literal 0 converts to Rank without a cast and stands for a unit that has no rank
        // yet. Its picture has to be that of C.
        foreach (var shelf in (HangarShelf[])[HangarShelf.Ships, HangarShelf.Wings])
            Assert.Equal(shelf.PictureOf(1, Rank.C), shelf.PictureOf(1, 0));
    }

    [Fact]
    public void Nothing_changes_when_it_is_refused()
    {
        // Five gold is below the price of level 2. Ship 1 is owned while 2 and 15 are not, so the
        // three calls are refused for different reasons before anything is paid.
        CacheGame.SetTotalCoinRuvoQB(5);
        Assert.Equal(HangarUpgrade.Answer.TooLittle, HangarUpgrade.Upgrade(HangarShelf.Ships, 1));
        Assert.Equal(HangarUpgrade.Answer.NotOwned, HangarUpgrade.Upgrade(HangarShelf.Ships, 2));
        Assert.Equal(HangarUpgrade.Answer.NotOwned, HangarUpgrade.Unlock(HangarShelf.Ships, 15));
        // Now there is gold in plenty, so that level 60 is what stops the upgrade and not its
        // price.
        CacheGame.SetTotalCoinRuvoQB(1_000_000);
        CacheGame.SetZizurShipLevel(1, 60);
        Assert.Equal(HangarUpgrade.Answer.HighestLevel, HangarUpgrade.Upgrade(HangarShelf.Ships, 1));
        Assert.Equal(1_000_000, CacheGame.GetTotalCoin());
    }

    [Fact]
    public void A_wing_opens_when_its_level_is_passed_and_drones_cost_gems()
    {
        CacheGame.SetTotalGemRuvoQB(270);
        // Level 14 is one short for wing 1, and 15 opens it. The two calls differ in nothing else.
        CacheGame.SetMaxLevel("Normal", 14);
        Assert.Equal(HangarUpgrade.Answer.NotOwned, HangarUpgrade.Unlock(HangarShelf.Wings, 1));
        CacheGame.SetMaxLevel("Normal", 15);
        Assert.Equal(HangarUpgrade.Answer.Done, HangarUpgrade.Unlock(HangarShelf.Wings, 1));
        Assert.Equal(HangarUpgrade.Answer.Done, HangarUpgrade.Unlock(HangarShelf.Drones, 3));
        // Of 270 gems 20 are left, so the two unlocks together took 250.
        Assert.Equal((20, 1, 1), (CacheGame.GetTotalGem(), CacheGame.GetWingManIsUnlocked(3), CacheGame.GetWingIsUnlocked(1)));
    }

    [Fact]
    public void The_list_marks_the_one_that_a_tap_would_open()
    {
        var shelf = HangarShelf.Ships;
        CacheGame.SetMaxLevel("Normal", 200);
        var type = shelf.Types.First(type => !shelf.IsOwned(type) && HangarUpgrade.WayTo(shelf, type) == UnlockWay.Cards);
        // Exactly as many cards as the unlock asks for, the least with which a tap would open the
        // ship.
        OrrinCacheGame.SetZizurShipCards(type, shelf.UnlockOf(type).Cards, default, default);

        var hangar = Open(HangarType.Aircraft);
        // Assert.Single fails on no marked cell as well as on two, so this ship alone may carry
        // the mark.
        var marked = Assert.Single(hangar.Object.GetAll<HangarItem>(), cell => cell.goReady.Active);
        Assert.Equal(type, marked.EnumType);

        marked.OnFocus();
        hangar.ClickBtnRightUpgrade();
        // The same cell is asked again without reopening the hangar: the mark must go as soon as
        // the ship is owned.
        Assert.Equal((true, false), (shelf.IsOwned(type), marked.goReady.Active));
    }

    /// <summary>
    /// The ship costs 900 gems. While the seventh day is still locked a notice asks first. Once
    /// that day is claimed the tap buys at once, which is why the last row ends at 0 although its
    /// answer is no.
    /// </summary>
    [Theory]
    [InlineData(SevenDayLogin.Locked, 900, false, 900)] // it says which day brings it, and no is the answer
    [InlineData(SevenDayLogin.Locked, 900, true, 0)]
    [InlineData(SevenDayLogin.Locked, 899, true, 899)] // the same notice then says what he lacks
    [InlineData(SevenDayLogin.Claimed, 900, false, 0)]
    public void Nobody_pays_unasked_for_the_ship_that_his_first_seven_days_bring(int seventhDay, int gems, bool pays, int left)
    {
        CacheGame.SetTotalGemRuvoQB(gems);
        CacheGame.SetStatusClaimDailyLogin(SevenDayLogin.Days, seventhDay);
        var hangar = Open(HangarType.Aircraft);
        hangar.Object.GetAll<HangarItem>().Single(cell => cell.EnumType == (int)AircraftTypeEnum.RozereraR).OnFocus();
        hangar.ClickBtnRightUpgrade();
        World.Run(1);
        if (PopupStack.Peek() is PopupNotice notice)
        {
            Assert.Contains("Day 7", notice.lContent.Text);
            if (pays) notice.OnOK();
            else notice.OnCancel();
            World.Run(1);
            // With 900 gems either answer closes the notice. With 899 it stays open after yes,
            // since the purchase could not be paid.
            Assert.Equal(gems < 900, notice.Object.Active);
        }
        // No row starts with 0 gems, so having none left means that the ship was bought.
        Assert.Equal((left, left == 0), (CacheGame.GetTotalGem(), HangarShelf.Ships.IsOwned((int)AircraftTypeEnum.RozereraR)));
    }

    [Fact]
    public void A_clip_after_something_new_waits_for_its_celebration_and_leaves_the_hangar_open()
    {
        IntertistialAdManager.Instance.isShowInter = true;
        World.Run(61);
        Outside.HasWindow = true;
        CacheGame.SetTotalGemRuvoQB(250);
        _ = PopupRegistry.Current!.GetPopup<PopupNotice>()!.ShowPopup2();
        World.Run(1);
        var hangar = Open(HangarType.LeftDrone);
        hangar.droneLogic.Focus(3);
        hangar.ClickBtnRightUpgrade();
        // Long enough for the unlock, its celebration and the clip.
        World.Run(4);
        // One clip has been counted, and the next line still finds the celebration on top. Going
        // back from it must uncover the hangar and not close that as well.
        Assert.Equal(1, WexoCacheGame.GetNumberShowIntertistialAd());
        Top<PopupEvolveSuccess>().OnClickBtnBack();
        Top<PopupSquad>();
    }

    [Theory]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void The_first_drone_calls_once_its_lesson_has_come(int level, bool calls)
    {
        // The squad has a ship and no drone, so the left slot is there to be filled.
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 1 });
        CacheGame.SetMaxLevel("Normal", level);
        // Without gold an upgrade of the ship cannot be what calls, which leaves the drone that
        // comes with level 3.
        CacheGame.SetTotalCoinRuvoQB(0);
        Assert.Equal(calls, HangarUpgrade.HasNews());
    }

    [Fact]
    public void A_drone_that_can_only_be_evolved_calls_at_its_slot_too()
    {
        var (drones, type) = (HangarShelf.Drones, (int)WingmanTypeEnum.GatlingGun);
        drones.UnitOf(type).Unlock();
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 1, LeftDroneType = type });
        // At its highest level the drone cannot be upgraded. The first Badge call therefore has to
        // be false until cards and gems for the next rank are there.
        CacheGame.SetWingmanLevelRuvoQB(type, drones.HighestLevelOf(type));
        Assert.False(Badge());
        // The exact price of the next rank is handed out, so the drone calls as soon as it can be
        // paid and needs no surplus.
        var (cards, gems) = drones.PriceOfNextRank(type);
        CacheGame.SetTotalGemRuvoQB(gems);
        OrrinCacheGame.SetWingmanCardsRuvoQB(type, cards);
        Assert.Equal((true, true), (HangarUpgrade.HasNews(), Badge()));

        // Opens the hangar anew on each call, so the badge is read from the state at that moment
        // and not from an earlier opening.
        bool Badge() => Open(HangarType.Aircraft).droneLogic.btnLeftDrone.animUpgrade.Active;
    }

    /// <summary>
    /// The engine in the slot is Rare with 2 stars. Another one calls when it is higher in rarity
    /// or stars and lower in neither: Epic with 2 and Rare with 3 do, Epic with 1 and Common with 9
    /// do not.
    /// </summary>
    [Theory]
    [InlineData(EngineRarity.Epic, 2, true)]    // rarer, and no fewer stars
    [InlineData(EngineRarity.Rare, 3, true)]
    [InlineData(EngineRarity.Epic, 1, false)]   // which is better is a matter of taste
    [InlineData(EngineRarity.Common, 9, false)]
    public void A_better_engine_calls_at_its_slot_and_an_empty_slot_for_any(EngineRarity rarity, int star, bool calls)
    {
        const EngineTypeEnum Type = EngineTypeEnum.ItemDropChance;
        CacheGame.SetMaxLevel("Normal", 21);
        OrrinCacheGame.AddEngineToInventory(Type, "1", 2, EngineRarity.Rare, EngineAction.TEST);
        // The slot is still empty, so the one engine in stock is enough to call. Once fitted it
        // leaves nothing better to offer, and the badge goes out.
        Assert.True(Badge());
        SquadRoster.FitBestEngines(0);
        Assert.False(Badge());
        OrrinCacheGame.AddEngineToInventory(Type, "1", star, rarity, EngineAction.TEST);
        Assert.Equal(calls, Badge());

        // Engine types count from 1 and the buttons from 0, hence the subtraction. Type can be
        // used in a static local function because it is a constant.
        static bool Badge() => Open(HangarType.Aircraft).engineLogic.btnEngines[(int)Type - 1].badge.Active;
    }

    [Fact]
    public void A_first_wing_that_can_be_opened_calls_at_its_empty_slot_too()
    {
        // A squad with a ship alone: the wing slot is empty, and its badge has to come from a wing
        // that is not owned yet.
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 1 });
        CacheGame.SetMaxLevel("Normal", 20);
        var (wings, type) = (HangarShelf.Wings, HangarShelf.Wings.Types.First(wing => HangarUpgrade.WayTo(HangarShelf.Wings, wing) == UnlockWay.Cards));
        var cards = wings.UnlockOf(type).Cards;
        wings.SetCards(type, cards, cards, Why_SourceSink.Test, isSilent: true);
        // The answer for the whole hangar and the mark at the slot must agree. One without the
        // other would call the player and not show him where to go.
        Assert.Equal((true, true), (HangarUpgrade.HasNews(), Open(HangarType.Aircraft).wingLogic.btnWing.animUpgrade.Active));
    }

    [Fact]
    public void The_second_squad_is_bought_early_and_the_arrow_makes_it_fly_first_until_the_next_preparation()
    {
        CacheGame.SetMaxLevel("Normal", 10);
        CacheGame.SetTotalGemRuvoQB(200);
        var hangar = Open(HangarType.Aircraft);
        // The buttons count squads from 1, while SquadLocks and the saved data count from 0. The
        // third button is thus squad 2 in the checks below.
        hangar.ClickBtnChangeSquad3();
        World.Run(0.5);
        Assert.True(IsSaid("Unlocks at level 56"));

        hangar.ClickBtnChangeSquad2();
        Assert.Contains("You have no ship for it yet.", Top<PopupNotice>().lContent.Text);
        Top<PopupNotice>().OnOK();
        World.Run(0.5);
        // The second squad took all 200 gems, and the third stayed locked.
        Assert.Equal((0, true, false), (CacheGame.GetTotalGem(), SquadLocks.IsOpen(1), SquadLocks.IsOpen(2)));

        // Both open squads need a ship, because the view passes over a squad without one.
        for (var squad = 0; squad < 2; squad++) CacheGame.SetSquadData(squad, new SquadData { AircraftType = squad + 1 });
        var panel = Templates.Spawn("SquadView", Canvas.Create().Object).Need<SquadUI>();
        panel.SetCampainNormalUI(null);
        panel.ClickBtnNext();
        // The arrow saves the squad shown as the one that starts. Squad 1 is the last open one, so
        // there is a way back and none further on.
        Assert.Equal((1, true, false), (CacheGame.GetStartSquad(), panel.btnBack.Active, panel.btnNext.Active));

        // With its ship gone the second squad can no longer be shown, and the same view falls back
        // to the first when it is set up again.
        CacheGame.SetSquadData(1, new SquadData());
        panel.SetCampainNormalUI(null);
        Assert.Equal(0, panel.SquadIndex);

        // A newly spawned view is the next preparation: the first squad must be the one that
        // starts again.
        Templates.Spawn("SquadView", Canvas.Create().Object).Need<SquadUI>().SetCampainNormalUI(null);
        Assert.Equal(0, CacheGame.GetStartSquad());
    }

    [Fact]
    public void A_locked_squad_that_home_already_shows_is_sold_by_its_tab_and_stays_the_edited_one()
    {
        CacheGame.SetTotalGemRuvoQB(200);
        // Ship 2 is owned and in no squad, so the offer has no reason to warn of a missing ship.
        CacheGame.SetZizurShipIsUnlocked(2, 1);
        // The hangar is opened on a squad that is still locked. Its tab must sell it all the same,
        // although it is the edited one already.
        var hangar = Open(HangarType.Wing, squad: 1);
        hangar.ClickBtnChangeSquad2();
        Assert.DoesNotContain("no ship", Top<PopupNotice>().lContent.Text);
        Top<PopupNotice>().OnOK();
        World.Run(0.5);
        Assert.Equal((true, 1, true), (SquadLocks.IsOpen(1), hangar.SquadIndex, hangar.btnSquads[1].sBG.Selected));
    }

    [Fact]
    public void A_squad_that_is_still_locked_takes_nothing_in_and_is_offered_instead()
    {
        HangarExhibits.Furnish();
        var match = Open(HangarType.Aircraft, squad: 2, PopupSquad.OpenFrom.PvpCompetition);
        // Coming from a competition the lock does not count: the third squad may join, and the
        // second tab switches without an offer.
        Assert.True(match.MayJoin());
        match.ClickBtnChangeSquad2();
        Assert.Equal((1, true), (match.SquadIndex, match.btnSquads[1].sBG.Selected));
        var hangar = Open(HangarType.Aircraft, squad: 2);
        hangar.aircraftLogic.Focus(1);
        hangar.ClickBtnEquip();
        Top<PopupNotice>().OnOK();
        _ = Top<PopupSquad>();
        // The purchase opens the squad but does not finish the equip that led to it: ship 1 is
        // still in the first squad and the third is empty.
        Assert.Equal((true, 1, 0), (SquadLocks.IsOpen(2), CacheGame.GetSquadData(0).AircraftType, CacheGame.GetSquadData(2).AircraftType));
        // The power is still told with the ship that was chosen.
        Assert.Equal(1, hangar.dataPower.aircraft);
        // The second attempt finds the squad open and moves the ship, so it leaves the first squad
        // in the same step.
        hangar.ClickBtnEquip();
        Assert.Equal((0, 1), (CacheGame.GetSquadData(0).AircraftType, CacheGame.GetSquadData(2).AircraftType));
    }

    [Fact]
    public void Who_confirms_a_notice_that_took_the_offers_place_buys_no_squad()
    {
        CacheGame.SetMaxLevel("Normal", 10);
        CacheGame.SetTotalGemRuvoQB(200);
        Open(HangarType.Aircraft).ClickBtnChangeSquad2();
        var notice = Top<PopupNotice>();
        // The message takes over the very notice that held the offer, as the text read from the
        // same object shows. Its OK must by then belong to the message, or it would spend the 200
        // gems.
        Server.Say(Game.Net.Events.NEW_NOTIFY_MESSAGE, """{"status":0,"content":"Maintenance at noon"}""");
        World.Run(0.5);
        Assert.Equal("Maintenance at noon", notice.lContent.Text);
        notice.OnOK();
        _ = Top<PopupSquad>();
        Assert.Equal((200, false), (CacheGame.GetTotalGem(), SquadLocks.IsOpen(1)));
    }

    [Fact]
    public void Who_refuses_a_squad_after_a_tap_that_came_too_early_buys_none()
    {
        CacheGame.SetMaxLevel("Normal", 10);
        CacheGame.SetTotalGemRuvoQB(200);
        Open(HangarType.Aircraft).ClickBtnChangeSquad2();
        // A single step leaves the notice just opening.
        World.Step();
        // Fetched from the registry and not with Top, which would first run 0.6 seconds and make
        // the early tap a late one.
        var notice = PopupRegistry.Current!.GetPopup<PopupNotice>()!;
        notice.OnOK();
        World.Run(1);
        // The early OK did nothing, so the offer is still on top. It must not be remembered
        // either, or the refusal below would still end in a purchase.
        Assert.Same(notice, PopupStack.Peek());
        notice.OnCancel();
        _ = Top<PopupSquad>();
        Assert.Equal((200, false), (CacheGame.GetTotalGem(), SquadLocks.IsOpen(1)));
    }

    [Fact]
    public void A_double_tap_puts_a_ship_into_the_squad_or_orders_the_list_anew_and_leaves_it_so()
    {
        HangarExhibits.Furnish();
        var hangar = Open(HangarType.Aircraft);
        hangar.aircraftLogic.Focus(2);
        // Both buttons toggle: a second equip would take the ship out again, and a second sort
        // would change the order once more. Only the first of two quick taps may count.
        foreach (var label in (Label[])[hangar.infoBar.lEquip, hangar.lOrder])
            for (var tap = 0; tap < 2; tap++) Tap(label.Object.GetInParent<Button>()!);
        Assert.Equal((2, "Stars"), (CacheGame.GetSquadData(0).AircraftType, hangar.lOrder.Text));
    }

    [Fact]
    public void The_power_before_a_level_is_the_first_squads_as_soon_as_it_has_a_ship()
    {
        HangarExhibits.Furnish();
        CacheGame.SetSquadData(0, new SquadData());
        CacheGame.SetSquadData(1, new SquadData { AircraftType = 1 });
        // Squad 0 is named as the one that starts but has no ship, so the power is told with ship
        // 1 of the second squad.
        CacheGame.SetStartQuad(0);
        var power = Templates.Spawn("PowerRequire", Canvas.Create().Object).Need<DataPower>();
        Assert.Equal(1, power.aircraft);

        var hangar = Open(HangarType.Aircraft);
        hangar.aircraftLogic.Focus(2);
        hangar.ClickBtnEquip();
        // The power view spawned above is kept. It has to follow by itself once the hangar has
        // filled the first squad and closed.
        hangar.OnClickBtnBack();
        World.Run(0.6);
        Assert.Equal(2, power.aircraft);
    }

    [Fact]
    public void What_joins_one_squad_leaves_the_others_and_two_drones_join_their_looks()
    {
        HangarExhibits.Furnish();
        var hangar = Open(HangarType.Aircraft, squad: 1);
        hangar.aircraftLogic.Focus(1);
        hangar.ClickBtnEquip();
        // Ship 1 belonged to the first squad. A ship flies in one squad at a time, so joining the
        // second leaves a 0 in the first.
        Assert.Equal((0, 1), (CacheGame.GetSquadData(0).AircraftType, CacheGame.GetSquadData(1).AircraftType));
        World.Run(0.3);
        Assert.Equal("Moved over from squad 1.", Notifier.Instance!.lNotification.Text);

        // Drone 9 goes to the left and 8 to the right, the reverse of their order in the joined
        // picture's name. That picture must not depend on the sides.
        foreach (var (side, drone) in new[] { (DroneType.Left, 9), (DroneType.Right, 8) })
        {
            // SetDroneLogic opens the slot of that side and returns the hangar, so the drone is
            // focused in the right list before it is equipped.
            hangar.SetDroneLogic(side).droneLogic.Focus(drone);
            hangar.ClickBtnEquip();
        }
        var drones = hangar.droneLogic;
        Assert.Equal((0, 0), (CacheGame.GetSquadData(0).LeftDroneType, CacheGame.GetSquadData(0).RightDroneType));
        // Both begin at rank S.
        Assert.Equal(("wingman8-9_e4_idle_", "wingman8-9_e4_idle_"), (drones.btnLeftDrone.spriteAnim.prefix, drones.btnRightDrone.spriteAnim.prefix));

        // The right slot is still the open one. Drone 9 therefore moves over from the left, takes
        // the place of 8 and leaves the left slot empty, with its picture switched off.
        drones.Focus(9);
        hangar.ClickBtnEquip();
        Assert.Equal((0, 9, false), (CacheGame.GetSquadData(1).LeftDroneType, CacheGame.GetSquadData(1).RightDroneType, drones.btnLeftDrone.Craft.Active));
    }

    [Fact]
    public void A_tap_on_the_open_slot_leads_back_to_the_squads_own_ship_once()
    {
        HangarExhibits.Furnish();
        var hangar = Open(HangarType.Aircraft);
        int ChosenAfterTap()
        {
            hangar.aircraftLogic.Focus(7);
            hangar.aircraftLogic.btnAircraft.OnClick();
            return hangar.ChosenItem!.EnumType;
        }
        // The first tap goes from ship 7 back to the squad's ship 1, the second leaves 7 chosen.
        // The collection's elements are evaluated from left to right, so the order of the calls is
        // fixed.
        Assert.Equal([1, 7], [ChosenAfterTap(), ChosenAfterTap()]);
        // Turning to another squad and back renews the one return.
        hangar.ClickBtnChangeSquad2();
        hangar.ClickBtnChangeSquad1();
        Assert.Equal(1, ChosenAfterTap());
    }

    [Fact]
    public void The_power_counts_to_that_of_the_squad_that_is_turned_to()
    {
        HangarExhibits.Furnish();
        var hangar = Open(HangarType.Aircraft);
        // The label stays the same object while the squad changes, so its text can be read at
        // several moments.
        var power = hangar.dataPower.btnInfoPower!.iPowerBase;
        string TextAfter(float seconds)
        {
            World.Run(seconds);
            return power.Text;
        }
        var first = TextAfter(2);
        hangar.ClickBtnChangeSquad2();
        // Three different texts: the settled power of the first squad, one on the way 0.3 seconds
        // after the turn, and that of the second squad a second later. A jump straight to the end
        // would make the last two equal.
        Assert.Distinct([first, TextAfter(0.3f), TextAfter(1)]);
    }

    [Fact]
    public void What_lies_behind_stays_dark_while_the_hangar_makes_room()
    {
        HangarExhibits.Furnish();
        var hangar = Open(HangarType.Aircraft);
        // An engine slot is opened first because the left button acts on the chosen unit. Its
        // click sends the hangar away in favour of another popup.
        hangar.SetEngineLogic(EngineTypeEnum.MainGunDamage);
        hangar.ClickBtnLeftUpgrade();
        AssertDarkAfter(hangar);
    }

    [Fact]
    public void What_lies_behind_stays_dark_until_the_popup_is_back_that_made_room_for_the_hangar()
    {
        HangarExhibits.Furnish();
        _ = PopupRegistry.Current!.GetPopup<PopupNotice>()!.ShowPopup2();
        World.Run(1);
        var hangar = PopupRegistry.Current.GetPopup<PopupSquad>()!;
        // The hangar replaces the notice and remembers it, so going back must bring the notice up
        // again. The dark may not lift between the two.
        hangar.ShowPopupReplace(canBack: true);
        World.Run(1);
        hangar.OnClickBtnBack();
        AssertDarkAfter(hangar);
    }

    [Fact]
    public void Five_videos_count_a_day_and_the_tenth_opens_the_drone()
    {
        var hangar = Open(HangarType.LeftDrone);
        string Watch(int videos, int daysLater)
        {
            // Read into a local before the clock is set: a lambda that asked for UtcNow itself
            // would end up asking itself. Each call starts from the clock that the last one left,
            // so the days add up.
            var then = WallClock.UtcNow.AddDays(daysLater);
            WallClock.Set(() => then);
            for (var i = 0; i < videos; i++) HangarUpgrade.CountVideo(HangarShelf.Drones, 6);
            // Focusing the drone again makes the bar read the new count and date.
            hangar.droneLogic.Focus(6);
            return hangar.infoBar.lRightAds.Object.Active ? hangar.infoBar.lRightAds.Text : hangar.infoBar.lBtnRightName.Text;
        }

        try
        {
            // The fifth video uses up the day, so the button speaks of the next one. A day later
            // it reads 5/10, three more make 8/10, and one on the following day 9/10.
            Assert.Equal(["Next video", "5/10", "8/10", "9/10"], [Watch(5, 0), Watch(0, 1), Watch(3, 0), Watch(1, 1)]);
            Assert.False(HangarShelf.Drones.IsOwned(6));
            // The tenth video opens the drone with no further tap.
            Watch(1, 0);
            Assert.True(HangarShelf.Drones.IsOwned(6));
        }
        finally
        {
            // The clock is shared, so it is given back even when an assertion fails.
            WallClock.Set(null);
        }
    }

    [Fact]
    public void A_tournament_lends_the_first_tier_fully_grown_and_leaves_the_own_squads_alone()
    {
        HangarExhibits.Furnish();
        // The second squad is set to start, so that a reset to the first would be noticed at the
        // end.
        CacheGame.SetStartQuad(1);
        // The squads are kept as written text, so a change in any saved member shows in a single
        // comparison.
        var (own, gold) = (StoredJson.Write(SquadRoster.Load()), CacheGame.GetTotalCoin());
        var hangar = Open(HangarType.Aircraft, from: PopupSquad.OpenFrom.Tournament);
        var cells = hangar.aircraftLogic.Tier1Generator.Cells.ToArray();
        Assert.Equal(16, cells.Length);
        // The lent ships count as unlocked and fully grown, whatever the player owns.
        Assert.All(cells, cell => Assert.Equal((true, 14, 420), (cell.IsUnlocked, cell.StarNumber, cell.Level)));
        Assert.DoesNotContain([hangar.aircraftLogic.tierObject, hangar.dataPower.Object, hangar.btnPilot.Object, hangar.engineLogic.btnEngines[0].Object],
            thing => thing.Active);

        hangar.aircraftLogic.Focus(2);
        hangar.ClickBtnEquip();
        // A lent ship has nothing left to buy. The click ends in a notice, and the gold compared
        // below must be untouched.
        hangar.ClickBtnRightUpgrade();
        World.Run(0.5);
        Assert.True(IsSaid("Already at the highest rank."));
        Templates.Spawn("SquadView", Canvas.Create().Object).Need<SquadUI>().SetTournamentUI(null);
        // Ship 2 went into the tournament's own squad. The saved squads, the starting squad and
        // the gold are as they were before.
        Assert.Equal((2, own, 1, gold),
            (CacheGame.GetSquadDataTournament(0).AircraftType, StoredJson.Write(SquadRoster.Load()), CacheGame.GetStartSquad(), CacheGame.GetTotalCoin()));
    }

    [Fact]
    public void The_pilot_stays_at_his_level_for_merged_ships_when_the_chosen_one_leaves_the_squad()
    {
        HangarExhibits.Furnish();
        // The pilot is given two different levels, 3 and 7, so that the label tells which of them
        // is used.
        var pilot = QuibCacheGame.AddPilotNewById(1)!;
        (pilot.lv1, pilot.lv2) = (3, 7);
        QuibCacheGame.AddPilotToList(pilot);
        // Ship 16 is a merged one, for which the second level counts. The pilot is tied to the
        // squad by his index.
        CacheGame.SetSquadData(0, CacheGame.GetSquadData(0) with { AircraftType = 16, PilotIndex = pilot.index });
        var hangar = Open(HangarType.Aircraft);
        // The chosen ship is already in the squad, so this click takes it out. The label must stay
        // at 7 and not drop to 3 now that the place is empty.
        hangar.ClickBtnEquip();
        Assert.Equal((0, "7"), (CacheGame.GetSquadData(0).AircraftType, hangar.btnPilot.lLevel.Text));
    }

    [Fact]
    public void A_competition_keeps_its_ships_out_of_the_saved_squads()
    {
        HangarExhibits.Furnish();
        (WexoCacheGame.listAircraftUseDataPvpCompetition, WexoCacheGame.indexMatchPvpCompetition) = ([new() { aircraftType = 6 }], 1);
        var hangar = Open(HangarType.Aircraft, from: PopupSquad.OpenFrom.PvpCompetition);
        // Ship 6 has flown in another match of the competition, so its cell alone is shown as
        // resting.
        Assert.Equal(6, hangar.aircraftLogic.Tier1Generator.Cells.Single(cell => cell.IsRepairing).EnumType);
        hangar.aircraftLogic.Focus(2);
        hangar.ClickBtnEquip();
        hangar.SetWingLogic().wingLogic.Focus(5);
        hangar.ClickBtnEquip();

        // Read before the shared fields are emptied, which happens before the assertion so that a
        // failure leaves nothing behind.
        var entered = WexoCacheGame.listAircraftUseDataPvpCompetition[3].aircraftType;
        (WexoCacheGame.listAircraftUseDataPvpCompetition, WexoCacheGame.indexMatchPvpCompetition) = ([], 0);
        // The ship went into the competition's list and left ship 1 in the saved squad. The wing
        // is kept in the saved squad itself.
        Assert.Equal((2, 1, 5), (entered, CacheGame.GetSquadData(0).AircraftType, CacheGame.GetSquadData(0).WingType));
    }

    [Fact]
    public void Midnight_frees_the_ships_that_a_boss_assault_has_used_also_in_the_open_hangar()
    {
        HangarExhibits.Furnish();
        WexoCacheGame.AddAicraftUsed(2);
        var hangar = Open(HangarType.Aircraft, from: PopupSquad.OpenFrom.BossAssault);
        hangar.aircraftLogic.Focus(7);
        // Asks the list anew on each call, since midnight may rebuild its cells. The two answers
        // are for ships 2 and 7, in this order.
        bool[] Rest() => [.. hangar.aircraftLogic.Tier1Generator.Cells.Where(cell => cell.EnumType is 2 or 7).OrderBy(cell => cell.EnumType)
            .Select(cell => cell.IsRepairing)];
        Assert.Equal([true, false], Rest());
        new AssaultDay().ResetDay();
        // The reset alone changes the data. This message is what tells the open hangar to look at
        // it again.
        Messages.Send(SecondTicker.NewDay);
        Assert.Equal([false, false], Rest());
        // The refreshed list must keep the ship that the player had chosen.
        Assert.Equal(7, hangar.ChosenItem!.EnumType);
    }

    [Fact]
    public void Midnight_leaves_the_list_alone_from_which_a_lesson_has_lifted_a_cell()
    {
        HangarExhibits.Furnish();
        var list = Open(HangarType.Aircraft).aircraftLogic.Tier1Generator;
        var lesson = TutorialManager.Create();
        var cells = list.Cells.ToArray();
        // The lesson lifts the second cell out of the list to show it on top. A rebuild at this
        // moment would meet a list with one cell missing.
        lesson.ChangeLayerObjects(Vector2.Zero, cells[1].Object.Need<Button>(), [], useClickFX: false);
        var errors = new List<string>();
        void Hear(LogKind kind, string text) => errors.AddRange(kind == LogKind.Error ? [text] : []);
        // Listens just while the message is sent. The event is shared, so the handler is taken off
        // before the assertions can throw.
        Log.Written += Hear;
        Messages.Send(SecondTicker.NewDay);
        Log.Written -= Hear;
        lesson.ChangeLayersBack();
        Assert.Empty(errors);
        // The same cells in the same order: the list was left alone and not merely rebuilt alike.
        Assert.Equal(cells, list.Cells);
    }

    [Fact]
    public void A_trial_of_drones_shows_a_hologram_whose_engines_are_off()
    {
        CacheGame.SetMaxLevel("Normal", 30);
        var hangar = Open(HangarType.Aircraft);
        var ship = hangar.aircraftLogic.btnAircraft;
        Particles[] trails = [ship.fx_taleLeft, ship.fx_taleRight, ship.fx_taleCenter];
        Assert.Contains(trails, trail => trail.InPlay);
        hangar.OnClickBtnBack();
        World.Run(0.6);

        // The kind of trial is read from the flight, so it has to be chosen before the hangar
        // opens.
        Flight.Choose(Flight.Current with { TrialKind = Type_Mode_Extra.Drone });
        Open(HangarType.LeftDrone, from: PopupSquad.OpenFrom.Trial);
        // The ship slot taken from the first opening is asked again: the hangar is one object that
        // is shown anew, and its trails must have been stopped.
        Assert.Equal(HangarValue.HoloFrames, ship.spriteAnim.prefix);
        Assert.DoesNotContain(trails, trail => trail.InPlay);
    }

    [Fact]
    public void The_list_puts_the_equipped_first_then_other_squads_then_by_level_or_by_star()
    {
        HangarExhibits.Furnish();
        // Ship 6 gets a high level so that the two orders place it differently from ship 2.
        CacheGame.SetZizurShipLevelRuvoQB(6, 100);
        var hangar = Open(HangarType.Aircraft);
        int[] First() => [.. hangar.aircraftLogic.Tier1Generator.Cells.Take(4).Select(cell => cell.EnumType)];
        // Ship 1 is in the edited squad and 7 in another, and they lead in both orders. Sorting
        // changes just the places of 2 and 6 behind them.
        Assert.Equal([1, 7, 2, 6], First());
        hangar.ClickBtnSort();
        Assert.Equal([1, 7, 6, 2], First());

        Assert.Equal("Stars", hangar.lOrder.Text);
        // Engines have an order of their own, so the label changes with the slot.
        hangar.ClickBtnEngineType1();
        Assert.Equal("Rarity", hangar.lOrder.Text);
    }

    [Fact]
    public void Whoever_fills_an_empty_place_takes_nothing_out_of_another_squad()
    {
        HangarExhibits.Furnish();
        var second = CacheGame.GetSquadData(1);
        second.AircraftType = 0;
        CacheGame.SetSquadData(1, second);
        // The first squad's stored text, to prove afterwards that nothing was taken from it.
        var first = AntiCheat.GetString("Squad_Equiped_0");
        var hangar = Open(HangarType.Aircraft, squad: 1);
        // Nothing is focused first: for an empty place the hangar itself has to choose a spare
        // unit, so that a bare click on equip fills it.
        hangar.ClickBtnEquip();
        hangar.SetWingLogic();
        hangar.ClickBtnEquip();
        hangar.ClickBtnEngineType2();
        hangar.ClickBtnEquip();

        second = CacheGame.GetSquadData(1);
        // Ship 7 is the one just taken out and thus spare. The first squad's text is the same to
        // the letter.
        Assert.Equal((7, 5, first), (second.AircraftType, second.WingType, AntiCheat.GetString("Squad_Equiped_0")));
        Assert.NotEqual(0, second.engineIndexes[1]);

        // None is spare: the next one to be opened.
        Assert.Equal((0, false), (hangar.SetDroneLogic(DroneType.Right).ChosenItem!.Squad, hangar.ChosenItem!.IsUnlocked));

        // A merged ship fills the place, whichever tier is looked at.
        second.AircraftType = (int)HangarShelf.Ships.Types.First(type => HangarShelf.Ships.TierOf(type) == 2);
        CacheGame.SetSquadData(1, second);
        hangar.SetAircraftLogic();
        hangar.aircraftLogic.Select(1);
        Assert.Equal(1, hangar.ChosenItem!.Squad);
    }

    [Fact]
    public void The_engines_of_a_chest_that_was_opened_over_the_list_are_in_it()
    {
        HangarExhibits.Furnish();
        var hangar = Open(HangarType.Aircraft);
        hangar.ClickBtnEngineType1();
        hangar.engineLogic.eGenerator.Cells.Last().OnFocus();
        // The engine's index is kept and not its cell, since the list may be built anew.
        var chosen = hangar.ChosenItem!.EngineIndex;
        PopupRegistry.Current!.GetPopup<PopupReceivedEngine>()!.ShowPopup();
        World.Run(0.6);
        // The engine arrives while the chest's popup covers the hangar. The list must take it in
        // on return and still have the same engine chosen.
        EngineWorkshop.Receive(new BaseEngine("1", 11, EngineRarity.Holy, EngineTypeEnum.MainGunDamage), EngineAction.TEST);
        PopupStack.Peek()!.OnClickBtnBack();
        World.Run(0.6);
        Assert.Equal((20, chosen, true),
            (hangar.engineLogic.eGenerator.Cells.Count(), hangar.ChosenItem!.EngineIndex, hangar.engineLogic.sBtnOptimize.Usable));
    }

    /// <summary>
    /// Each unknown member becomes 0 by itself: the first record keeps its ship 1 and loses both
    /// drones and the wing, the second loses its only member.
    /// </summary>
    [Theory]
    [InlineData("""{"AircraftType":1,"LeftDroneType":77,"RightDroneType":-3,"WingType":99,"engineIndexes":[500,-1]}""", 1)]
    [InlineData("""{"AircraftType":40}""", 0)]
    public void A_squad_with_unknown_members_is_told_of_once_and_keeps_the_known(string saved, int ship)
    {
        const string Word = "A squad's record was damaged. Please check its members.";
        CacheGame.SetMaxLevel("Normal", 30);
        // Written as raw text, so that the record is met as damaged when the hangar loads it.
        AntiCheat.SetString("Squad_Equiped_0", saved);
        var squad = Open(HangarType.Aircraft).EditedSquad;
        Assert.Equal((true, ship, 0, 0, 0), (IsSaid(Word), squad.AircraftType, squad.LeftDroneType, squad.RightDroneType, squad.WingType));
        // There is nothing left to mend, so the player is not told again.
        Assert.False(CacheGame.MendSquad(0));
    }

    /// <summary>
    /// One row lies below the first rank, the other far above the last rank and level. Neither may
    /// break the price or the power, which are looked up in tables.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(99, 9999)]
    public void Ranks_and_levels_beyond_the_tables_are_shown_and_cost_nothing(int rank, int level)
    {
        CacheGame.SetZizurShipRankRuvoQB(1, rank);
        CacheGame.SetZizurShipLevelRuvoQB(1, level);
        CacheGame.SetTotalCoinRuvoQB(0);
        var hangar = Open(HangarType.Aircraft);
        hangar.ClickBtnRightUpgrade();
        // The click changed the level neither on screen nor in the saved data, and the power is
        // still a real sum.
        Assert.Equal((level, level, true), (hangar.ChosenItem!.Level, HangarShelf.Ships.LevelOf(1), hangar.dataPower.PowerTotal > 0));
    }

    [Fact]
    public void A_modes_list_holds_each_ship_once_and_frees_one_that_has_recharged()
    {
        var now = WallClock.UtcNow.Date;
        // The clock reads the captured variable, so adding to now later moves the time for the
        // list as well.
        WallClock.Set(() => now);
        try
        {
            var list = Templates.Spawn("AcceptList", Canvas.Create().Object).GetAll<HangarItemAcceptList>().Single();
            // Counts the active children alone, in the order in which they are shown.
            HangarItem[] Cells() => [.. list.Object.Children.Where(cell => cell.Active).Select(cell => cell.Need<HangarItem>())];
            CachePvp.clanwarInfo = new() { info = new() { phase = 2, airCraftUsedPhase1 = [6], airCraftUsedPhase2 = [1] } };
            list.SetClanList();
            // Filled twice on purpose: 24 cells and not 48 shows that the second call replaces the
            // first. Ship 1 is the one used in the current phase and is put last.
            list.SetClanList();
            Assert.Equal((24, "1", 0, 1, true),
                (Cells().Length, string.Join(' ', list.ListUsed), list.ListCanUse.Count, Cells()[^1].EnumType, Cells()[^1].IsRepairing));

            var told = 0;
            RuvoCacheGame.SetNextTimeAircraft(6, CachePvp.dateTime.AddHours(25));
            // The same list is given to another mode, so nothing of the clan war's used ships may
            // remain in it. Ship 6 now rests and stands last.
            list.SetEndlessList(() => told++);
            CacheGame.SetZizurShipRank(6, (int)Rank.A);
            Assert.Equal((23, 6, "01:00:00", false), (list.ListCanUse.Count, Cells()[^1].EnumType, Cells()[^1].lCountdown.Text, Cells()[^1].lStar.InPlay));
            // Twenty-six hours pass the 25 that ship 6 had to wait. The list must free it while
            // running and call back once.
            now = now.AddHours(26);
            World.Run(3);
            Assert.Equal((1, 24, 0), (told, list.ListCanUse.Count, list.ListUsed.Count));
            // Clearing the list's used ships must not empty the clan war's own record, from which
            // they were filled.
            Assert.Equal([1], CachePvp.clanwarInfo!.info!.airCraftUsedPhase2);
        }
        finally
        {
            WallClock.Set(null);
        }
    }

    [Fact]
    public void Three_power_ups_are_picked_at_most_and_their_slots_follow_at_once()
    {
        // The attack boost is left at level 0 and the others get 99, so that both ends are shown
        // in the values below.
        foreach (var name in (powerupName[])[powerupName.atkUp, powerupName.spdUp, powerupName.goldUp, powerupName.heart])
            PUDataAdapter.SetPuOutGame(new() { name = name, maxLevel = name == powerupName.atkUp ? 0 : 99 });
        var row = Templates.Spawn("PowerupRow", Canvas.Create().Object).Need<PopupPowerupPrepareControll>();
        // Writes the three slots as one line, with a dash for an empty one, so that their order is
        // checked too.
        string Slots() => string.Join(',', row.popupPowerupPrepareElements.Select(slot => slot.objPowerup.Active ? slot.ltitle.Text : "-"));
        Assert.Equal(("-,-,-", true), (Slots(), row.sNotice!.Active));

        row.popupPowerupPrepareElements[0].OnClickButton();
        var popup = Top<PopupPowerup>();
        var cards = popup.Object.GetAll<ElementItemPopupPowerup>().ToArray();
        // Four cards are tapped and three places exist: the last tap must change neither the slots
        // nor its own card.
        foreach (var card in cards) card.OnClickItem();
        Assert.Equal(("ATK Up,SPD Up,Gold Up", "3/3", false), (Slots(), popup.lnumberPowerupChoose.Text, cards[3].sBgChoose.Active));

        // Tapping a chosen card gives its place back. Those behind it move up, so the heart comes
        // third and not second.
        cards[1].OnClickItem();
        cards[3].OnClickItem();
        Assert.Equal("ATK Up,Gold Up,HP Up", Slots());
        Assert.Equal(["10%", "25%"], [row.popupPowerupPrepareElements[0].lValue.Text, row.popupPowerupPrepareElements[2].lValue.Text]);
    }

    /// <summary>
    /// One digit for each skill: 0 is locked, otherwise its level. B opens the first, X has all six
    /// open, X1 raises the first to 2 and X6 has raised them all.
    /// </summary>
    [Theory]
    [InlineData(Rank.C, "000000")]
    [InlineData(Rank.B, "100000")]
    [InlineData(Rank.X, "111111")]
    [InlineData(Rank.X1, "211111")]
    [InlineData(Rank.X6, "222222")]
    public void Ranks_open_the_passive_skills_and_then_raise_them(Rank rank, string levels)
    {
        CacheGame.SetZizurShipRankRuvoQB(1, (int)rank);
        var cells = Open(HangarType.Aircraft).infoBar.hangarSkillBar.passiveSkills;
        // The level is the last character of the sprite's name, so it is what the player sees that
        // is compared.
        Assert.Equal(levels, string.Concat(cells.Select(cell => cell.goLock.Active ? '0' : cell.sLevel.Sprite[^1])));
    }

    [Fact]
    public void Everything_listed_has_its_pictures_and_words_of_its_own()
    {
        HangarShelf[] shelves = [HangarShelf.Ships, HangarShelf.Drones, HangarShelf.Wings];
        Assert.All(shelves, shelf => Assert.Equal(24, shelf.Types.Count));
        // Each unit is taken through each rank except the first enum value. The picture's name is
        // the message of a failure, since the loop would otherwise not tell where it stopped.
        foreach (var (shelf, type, rank) in from shelf in shelves from type in shelf.Types from rank in Enum.GetValues<Rank>()[1..] select (shelf, type, rank))
        {
            Assert.True(Sprites.Has(shelf.PictureOf(type, rank)) && Sprites.Has($"Skill_{HangarValue.SkillIndex(shelf, type, rank)}"),
                $"{shelf.PictureOf(type, rank)}");
            // A "%{" left in the text would be a placeholder that was not filled in.
            Assert.DoesNotContain("%{", SkillInfoDescription.Of(shelf)(type, rank.ToStar()));
        }

        string[] texts =
        [
            .. HangarShelf.Ships.Types.Select(type => HangarValue.AircraftDescriptions((AircraftTypeEnum)type)),
            .. HangarShelf.Drones.Types.Select(type => HangarValue.DroneDescriptions((WingmanTypeEnum)type)),
            .. HangarShelf.Wings.Types.Select(type => HangarValue.WingDescriptions((WingTypeEnum)type)),
            .. PilotSheetSource.GetDictionary().Keys.Select(HangarValue.PilotDescriptions),
        ];
        // Three shelves of 24 make 72, and 20 pilots bring it to 92. An empty text, or one that
        // two share, would lower the count.
        Assert.Equal(92, texts.Where(text => text.Length > 0).Distinct().Count());
        // A pilot's own page asks by the term in his row.
        Assert.All(PilotSheetSource.GetDictionary(),
            pilot => Assert.Equal(HangarValue.PilotDescriptions(pilot.Key), LocalizationManager.GetTranslation(pilot.Value.description)));
        Assert.Equal(HangarValue.PilotDescriptions(20), ScriptLocalization.pilot_description_20);
    }

    private static void AssertDarkAfter(PopupSquad hangar)
    {
        // Stops at the very step in which the hangar is gone, when a gap between two popups would
        // show. The limit of 60 ends the loop if it never goes.
        for (var steps = 0; hangar.InPlay && steps < 60; steps++) World.Step();
        // A range and not one value, as the dark may still be settling.
        Assert.InRange(PopupRegistry.Current!.fadePool.Object.GetInChildren<LiftingDark>()!.uiPanel.Alpha, 0.8f, 0.9f);
    }
}

/// <summary>A player with a server and a room for popups.</summary>
public abstract class HangarTest : GameTest
{
    private readonly PopupRoom _room;

    /// <summary>
    /// xUnit makes a new instance for each test, so each begins with its own server and room. The
    /// code and token are set before the server's answer, which is for the same player 4711.
    /// </summary>
    protected HangarTest()
    {
        Server = FakeServer.Start();
        (CachePvp.Code, CachePvp.Token) = ("4711", "first");
        Server.Say(Game.Net.Events.VALIDATE_TOKEN, """{"status":0,"token":"next","player":{"code":"4711"},"sequence":0}""");
        _room = PopupRoom.Open();
    }

    internal FakeServer Server { get; }

    protected static PopupSquad Open(HangarType slot, int squad = 0, PopupSquad.OpenFrom from = PopupSquad.OpenFrom.Home)
    {
        // Opening takes time, so the popup is returned through Top, which also proves that nothing
        // else lies above it.
        PopupSquad.Open(slot, squad, from);
        return Top<PopupSquad>();
    }

    /// <summary>
    /// IsType wants the exact type, so this is an assertion as much as a lookup. The default of 0.6
    /// seconds gives a popup time to come in or to leave the one beneath on top.
    /// </summary>
    protected static T Top<T>(double seconds = 0.6)
    {
        World.Run(seconds);
        return Assert.IsType<T>(PopupStack.Peek());
    }

    /// <summary>
    /// Compares whole texts, and lets no time pass: a test has to run the world first so that the
    /// notice can appear.
    /// </summary>
    protected bool IsSaid(string text) => _room.Object.Root.GetAll<Label>().Any(label => label.Text == text);
}

using Names = Quorvel.Game.Net.Events;

namespace Quorvel.Game.Tests.Modes;

public sealed class TournamentTests : OnlineTest
{
    [Fact]
    public void Tickets_are_asked_for_once_and_paid_once()
    {
        Online();
        SetGems(320);
        Say(Info());
        var shop = Open<PopupBuyTicket>();
        for (var i = 0; i < 2; i++) shop.PressButtonBuy1Ticket();
        Say(Info(bought: new() { ticket = 1, gem = 100 }));
        shop.PressButtonBuy1Ticket();
        Assert.Equal(1, Asked(Names.MEGA_TOURNAMENT_BUY_TICKET));
        Say(Info());
        Assert.Equal(220, CachePvp.GetGem());
        World.Run(1);
        Assert.IsNotType<PopupBuyTicket>(Glance.Top);
    }

    [Theory]
    [InlineData(1, false, 1070)]
    [InlineData(1, true, 1000)]
    [InlineData(99, false, 1000)]
    public void A_claim_pays_its_lane_once_and_an_unknown_milestone_nothing(int win, bool isBonus, int gold)
    {
        Online();
        Say(Info());
        for (var i = 0; i < 2; i++) TournamentDeals.Claim(win, isBonus, isPremium: false);
        Assert.Equal(1, Asked(Names.MEGA_TOURNAMENT_CLAIM));
        Say(new SCMegaTournamentClaim { key = win, bonus = isBonus });
        Say(new SCMegaTournamentClaim { key = win, bonus = isBonus, status = SCMegaTournamentClaim.TOURNAMENT_REWARD_RECEIVED });
        Assert.Equal((gold, gold > 1000), (CachePvp.GetGold(), CachePvp.megaTournamentInfo!.info!.Reached(win)?.rewarded == true));
    }

    [Fact]
    public void The_track_forgets_its_wins_when_the_tournament_ends_with_it_open()
    {
        Online();
        Say(Info());
        var track = Open<PopupTournamentReward>().SetDataReward();
        var milestone = track.gWrapperGloryPoint.Children[0].Need<ItemGloryPoint>();
        Assert.False(milestone.gFadeBottom.Active);
        var next = Info();
        (next.info!.win, next.info.rewards) = (0, []);
        Say(next);
        Assert.True(milestone.gFadeBottom.Active);
    }

    [Fact]
    public void Without_a_line_the_rules_can_be_read_and_a_lane_says_that_the_server_is_away()
    {
        StartAtHome(40);
        Open<PopupTournament>().ShowMoreInfo();
        World.Run(1);
        Assert.IsType<PopupTournamentInfo>(Glance.Top);
        Open<PopupTournamentReward>().bShowFreePopup();
        Assert.Equal("No connection to the server.", Toast);
    }

    [Fact]
    public void A_premium_lane_that_was_paid_is_asked_for_until_it_is_open()
    {
        Online();
        Say(Info());
        var lane = Open<PopupBonusReward>();
        lane.SetDataInapp();
        lane.BuyInApp();
        World.Run(1);
        PopupRegistry.Current!.GetPopup<PopupPurchase>()!.Take();
        World.Run(1);
        Assert.True(TournamentDeals.OwesPremium);

        // No answer comes, and a later start has only the save.
        ComeHomeAgain();
        CachePvp.megaTournamentInfo = null;
        Server.Heard.Clear();
        Say(Info());
        Assert.Equal(1, Asked(Names.MEGA_TOURNAMENT_UNLOCK_BONUS));
        Say(new SCMegaTournamentUnlockBonus { buyInApp = true });
        Say(Info());
        Assert.Equal((1, false), (Asked(Names.MEGA_TOURNAMENT_UNLOCK_BONUS), TournamentDeals.OwesPremium));
    }

    [Fact]
    public void A_chosen_drone_changes_sides_and_joins_the_squad_on_screen()
    {
        Online();
        CacheGame.SetSquadDataTournament(0, new SquadData { AircraftType = 1, LeftDroneType = 3 });
        CacheGame.SetWingManLeftTournament(3);
        var picker = Open<PopupSelectWingmanTournament>().SetData(isRight: true);
        Assert.DoesNotContain(picker.listElements, row => row.Object.Active && HangarShelf.Drones.TierOf(row.Type) == 2);
        picker.listElements[2].OnClickAircraft();
        picker.OnClickBtnConfirm();
        Assert.Equal((0, 3, 0, 3),
            (CacheGame.GetWingManLeftTournament(), CacheGame.GetWingManRightTournament(), CacheGame.GetSquadDataTournament(0).LeftDroneType,
                CacheGame.GetSquadDataTournament(0).RightDroneType));
    }

    [Fact]
    public void The_quick_choice_begins_with_what_flies_wherever_it_was_chosen()
    {
        Online();
        CacheGame.SetSquadDataTournament(0, new SquadData { AircraftType = 1 });
        _ = Open<PopupTournament>();
        SquadRoster.Toggle(HangarShelf.Ships, 6, 0, from: PopupSquad.OpenFrom.Tournament);
        SquadRoster.Toggle(HangarShelf.Drones, 3, 0, DroneType.Right, PopupSquad.OpenFrom.Tournament);
        Assert.Equal(AircraftTypeEnum.VuvOdar, Open<PopupSelectAircraftTournament>().selectedAircraftTournament!.AircraftType);
        PressBack();
        Assert.Equal(3, Open<PopupSelectWingmanTournament>().SetData(isRight: true).selectedWingmanTournament!.Type);
    }

    [Fact]
    public void Who_would_fly_without_helpers_is_told_that_they_are_free_here()
    {
        Online();
        CacheGame.SetSquadDataTournament(0, new SquadData { AircraftType = 1, LeftDroneType = 2, RightDroneType = 3 });
        var lobby = Open<PopupTournament>();
        Assert.Equal((true, ScriptLocalization.tournament_fill_squad), (lobby.goBtnStart.Active, lobby.squadUI.lMessage.Text));
        SquadRoster.Toggle(HangarShelf.Wings, 1, 0, from: PopupSquad.OpenFrom.Tournament);
        Assert.Equal("", lobby.squadUI.lMessage.Text);
    }

    [Fact]
    public void The_quick_choice_is_for_the_squad_on_screen_also_for_an_empty_one()
    {
        Online();
        AnticheatCache.SetUnlockSquad2(1);
        CacheGame.SetSquadDataTournament(0, new SquadData { AircraftType = 1 });
        var lobby = Open<PopupTournament>();
        lobby.squadUI.ClickBtnNext();
        lobby.ChooseRightWingman();
        World.Run(1);
        var picker = Assert.IsType<PopupSelectWingmanTournament>(Glance.Top);
        picker.listElements[2].OnClickAircraft();
        picker.OnClickBtnConfirm();
        World.Run(1);
        Assert.Equal((1, 3, 0), (lobby.squadUI.SquadIndex, lobby.squadUI.Data.RightDroneType, CacheGame.GetSquadDataTournament(0).RightDroneType));
    }

    private static void SetGems(int gems) => CachePvp.SetGem(gems, Why_SourceSink.Test, Where_SourceSink.Unknown);

    private static SCMegaTournamentInfo Info(Ticket? bought = null) => new()
    {
        ticketBought = bought, ticketSales = [new() { ticket = 1, gem = 100 }], configRewards = [new() { win = 1, free = new() { key = 1, value = 70 } }],
        info = new() { ticket = 2, win = 1, endTimeRemain = 1000, rewards = [new() { win = 1 }] },
    };
}

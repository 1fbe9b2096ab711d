/*
 * Checks what the static stores derive from the save: perks, a gold limit, pilot levels, mission
 * progress and claimed event items. Some of these tests work through objects that Center.Instance
 * creates and finds by type, so Dispose takes them out again before the base class finishes. The
 * nested Tower plays the keeper of event items and only adds up what it is given. The pack test
 * needs no save at all: it walks the sale sheets and checks the shape of each pack.
 */
using Simple;

namespace Quorvel.Game.Tests;

public sealed class PerkAndClaimTests : GameTest
{
    public override void Dispose()
    {
        // Center.Instance is shared between tests, and the claim test has to start with no Tower
        // in it: its first assertion expects null.
        Center.Instance.Remove<WrapperEvent7Days>().Remove<Quest>().Remove<Tower>();
        base.Dispose();
    }

    [Fact]
    public void Perks_follow_the_vip_points_and_go_with_the_save()
    {
        CachePvp.myVipPoint = 15000;
        // Only the points are written; the level (20 for 15000 points) and the bonus must both
        // follow from them.
        Assert.Equal((20, VipBonusValueSheetSource.Get(20).aircraftDamage), (CachePvp.myVip, VipBonusValue.percentBonusAircraftDamage));
        // A sheet row holding 0 would let the comparison above pass without any perk.
        Assert.True(VipBonusValue.percentBonusAircraftDamage > 0);
        Prefs.DeleteAll();
        // Deleting the prefs is enough: a bonus kept in memory beyond the save would still show
        // here.
        Assert.Equal((0f, 0), (VipBonusValue.percentBonusAircraftDamage, CachePvp.myVip));
    }

    [Fact]
    public void A_perks_share_of_a_round_sum_is_round()
    {
        CachePvp.myVipPoint = 10; // three tenths more gold a day
        Assert.All(Enumerable.Range(1, 43), world =>
        {
            // Seven levels make a world, so this sets 7, 14 and so on up to 301.
            CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 7 * world);
            // A share worked out in floating point can fall just under a whole number and lose one
            // when cut: 129 in place of 130 would leave 4 here.
            Assert.Equal(0, GameContext.goldLimitMaxWorld % 5);
        });
    }

    [Fact]
    public void A_game_raises_a_pilot_by_one_level_at_most_and_only_while_he_is_rested()
    {
        QuibCacheGame.AddPilotToList(QuibCacheGame.AddPilotNewById(6));
        var pilot = QuibCacheGame.GetOnePilotFromList(0)!;
        var level = pilot.lv1;
        // Exactly the hours required. The first game uses some of them up, so the second finds him
        // below the mark and adds no level, whatever its experience.
        pilot.flHour = EvolvePilotSheetSource.Get(pilot.star).requiredHours;
        for (var game = 0; game < 2; game++) QuibCacheGame.UpdateExpAndHourPilotFinishGame(0, 1, 1_000_000, "test");
        Assert.Equal(level + 1, QuibCacheGame.GetClientPilotData().listPilot[0].lv1);
        QuibCacheGame.ResetFlightHour();
        QuibCacheGame.UpdateExpAndHourPilotFinishGame(0, 1, 1_000_000, "test");
        Assert.Equal(level + 2, QuibCacheGame.GetClientPilotData().listPilot[0].lv1);
    }

    [Fact]
    public void The_seven_days_hear_of_growth_only_and_only_while_they_run()
    {
        var heard = new List<(string, int)>();
        Center.Instance.GetOrCreate<Quest>()!.Counted += (mission, growth) => heard.Add((mission, growth));
        CacheGame.SetZizurShipLevelRuvoQB(1, 12);
        // Nothing may be heard from this call, as the seven-day event has not been created yet.
        QuibCacheGame.GetAircraftLevelMax();
        var days = Center.Instance.GetOrCreate<WrapperEvent7Days>()!;
        days.Initialize(new() { progressMission = new int[16] });
        var progress = days.client.progressMission!;
        // The ship stands at level 12. A count of 9 tells a growth of 3, a count of 12 tells
        // nothing, and 15, already above the ship, must not tell -3.
        foreach (var counted in new[] { 9, 12, 15 })
        {
            progress[7] = counted;
            QuibCacheGame.GetAircraftLevelMax();
        }
        Assert.Equal([("have_a_aircraft_level", 3)], heard);
    }

    [Fact]
    public void An_events_item_can_be_claimed_only_while_its_keeper_is_there()
    {
        Assert.Null(ItemScriptObject.GetActionClaim(ItemTypeEnum.ItemToken));
        // Created by its concrete type, which the game cannot know, so the claim has to find it as
        // an IClimbTowerItems.
        var tower = Center.Instance.GetOrCreate<Tower>()!;
        foreach (var (item, amount) in new[] { (ItemTypeEnum.ItemToken, 3), (ItemTypeEnum.ItemTicketPlayClimb, 4), (ItemTypeEnum.ExpPilot, 5) })
            ItemScriptObject.GetActionClaim(item)!((int)item, amount, GetType(), Where_SourceSink.EndGame, Why_SourceSink.Server);
        // Three different amounts show a mix-up at once; the pilot experience goes to the pilot
        // store, not to the tower.
        Assert.Equal((3, 4, 5), (tower.Tokens, tower.Tickets, QuibCacheGame.GetTotalExp()));
    }

    [Fact]
    public void Every_pack_that_an_event_sells_has_a_reason_and_an_amount_and_data_for_each_of_its_items()
    {
        SalePackSource[] packs =
        [
            .. BlackFriday_EngagingSheetSource.dictionary.Keys.Select(WrapperBlackFriday2023.GetSourceEngaging),
            .. BlackFriday_InterestingPackSheetSource.dictionary.Keys.Select(WrapperBlackFriday2023.GetSourceInteresting),
            .. BlackFriday_UniquePackSheetSource.dictionary.Keys.Select(WrapperBlackFriday2023.GetSourceUnique),
            .. Climb_SalePackSheetSource.dictionary.Keys.Select(WrapperClimbTower.GetSource),
            .. Halloween_SalePackSheetSource.dictionary.Keys.Select(WrapperHalloween.GetSource),
            .. Thanksgiving_SalePackSheetSource.dictionary.Keys.Select(WrapperThanksgiving2023.GetSourceSalePack),
            .. Thanksgiving_TicketPackSheetSource.dictionary.Keys.Select(WrapperThanksgiving2023.GetSourceTicket),
        ];
        // Assert.All passes on an empty list, so this keeps the next check from proving nothing.
        Assert.NotEmpty(packs);
        Assert.All(packs, pack => Assert.Equal((pack.codeItem.Length, pack.codeItem.Length), (pack.amount.Length, pack.data.Length)));
    }

    private sealed class Tower : IClimbTowerItems
    {
        public int Tickets, Tokens;

        public void AddTicket(int amount, Why_SourceSink why) => Tickets += amount;

        public void AddToken(int amount, Why_SourceSink why) => Tokens += amount;
    }
}

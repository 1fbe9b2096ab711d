namespace Quorvel.Game.Tests.Meta;

public class HangarTests : GameTest
{
    public HangarTests() => CacheGame.SetZizurShipIsUnlocked(1, 1);

    [Fact]
    public void The_damage_shown_rises_with_every_level_of_every_ship()
    {
        var ships = HangarShelf.Ships;
        var drops = from type in ships.Types
                    from level in Enumerable.Range(1, Rank.X6.max_level() - 1)
                    where ships.StrengthAt(type, level + 1)[0].Value <= ships.StrengthAt(type, level)[0].Value
                    select (type, level);
        Assert.Empty(drops);
    }

    [Fact]
    public void An_upgrade_takes_its_price_and_makes_the_ship_stronger()
    {
        var before = HangarShelf.Ships.StrengthAt(1, 1)[0].Value;
        CacheGame.SetTotalCoin(1000, default, default);
        Assert.Equal(HangarUpgrade.Answer.Done, HangarUpgrade.Upgrade(HangarShelf.Ships, 1));
        Assert.Equal((2, 1000 - AirCUpgradeCostSheetSource.Get(2).gold), (CacheGame.GetZizurShipLevel(1), CacheGame.GetTotalCoin()));
        Assert.True(HangarShelf.Ships.StrengthAt(1, 2)[0].Value > before);
    }

    [Fact]
    public void Nothing_changes_when_it_is_refused()
    {
        CacheGame.SetTotalCoin(5, default, default);
        Assert.Equal(HangarUpgrade.Answer.TooLittle, HangarUpgrade.Upgrade(HangarShelf.Ships, 1));
        Assert.Equal(HangarUpgrade.Answer.NotOwned, HangarUpgrade.Upgrade(HangarShelf.Ships, 2));
        CacheGame.SetTotalCoin(1_000_000, default, default);
        CacheGame.SetZizurShipLevel(1, HangarShelf.Ships.HighestLevelOf(1));
        Assert.Equal(HangarUpgrade.Answer.HighestLevel, HangarUpgrade.Upgrade(HangarShelf.Ships, 1));
        Assert.Equal(1_000_000, CacheGame.GetTotalCoin());
    }

    [Fact]
    public void A_drone_takes_a_free_side_and_leaves_when_chosen_again()
    {
        CacheGame.SetMaxLevel("Normal", 10);
        var squad = new SquadData { AircraftType = 1 };
        HangarShelf.Drones.Toggle(squad, 1);
        HangarShelf.Drones.Toggle(squad, 2);
        Assert.Equal((1, 2), (squad.LeftDroneType, squad.RightDroneType));
        HangarShelf.Drones.Toggle(squad, 1);
        Assert.Equal((0, 2), (squad.LeftDroneType, squad.RightDroneType));
    }

    [Fact]
    public void A_wing_opens_when_its_level_is_passed_and_drones_cost_gems()
    {
        CacheGame.SetTotalGem(270, default, default);
        Assert.Equal(HangarUpgrade.Answer.NotOwned, HangarUpgrade.Unlock(HangarShelf.Wings, 1));
        CacheGame.SetMaxLevel("Normal", 15);
        Assert.Equal(HangarUpgrade.Answer.Done, HangarUpgrade.Unlock(HangarShelf.Wings, 1));
        Assert.Equal(HangarUpgrade.Answer.Done, HangarUpgrade.Unlock(HangarShelf.Drones, 3));
        Assert.Equal((20, 1, 1), (CacheGame.GetTotalGem(), CacheGame.GetWingManIsUnlocked(3), CacheGame.GetWingIsUnlocked(1)));
    }

    [Fact]
    public void Evolving_takes_the_ships_own_cards_first_and_lifts_its_limit()
    {
        var before = HangarShelf.Ships.HighestLevelOf(1);
        OrrinCacheGame.SetZizurShipCardsRuvoQB(1, 4);
        OrrinCacheGame.SetZizurShipGeneralCardsRuvoQB(9);
        CacheGame.SetTotalGemRuvoQB(10);
        Assert.Equal(HangarUpgrade.Answer.TooLittle, HangarUpgrade.Evolve(HangarShelf.Ships, 1));
        CacheGame.SetTotalGemRuvoQB(25);
        Assert.Equal(HangarUpgrade.Answer.Done, HangarUpgrade.Evolve(HangarShelf.Ships, 1));
        Assert.Equal((Rank.B, (0, 3), 5), (HangarShelf.Ships.RankOf(1), HangarShelf.Ships.CardsOf(1), CacheGame.GetTotalGem()));
        Assert.Equal(before + 30, HangarShelf.Ships.HighestLevelOf(1));
    }

    [Fact]
    public void A_ship_flies_in_one_squad_and_the_last_one_stays()
    {
        CacheGame.SetMaxLevel("Normal", 22);
        CacheGame.SetZizurShipIsUnlocked(2, 1);
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 1 });
        var hangar = PopupRoom.Open().GetPopup<PopupSquad>()!;
        hangar.ShowPopup();
        World.Run(0.5);
        Assert.Equal([true, true, false], hangar.SquadLetters.Select(letter => letter.Object.Active));
        Assert.False(hangar.btnEquip.Object.Active);
        hangar.ChooseSquad(1);
        hangar.ClickBtnEquip();
        Assert.Equal((0, 1), (CacheGame.GetSquadData(0).AircraftType, CacheGame.GetSquadData(1).AircraftType));
        Assert.Equal(1, CacheGame.GetStartSquad());
    }
}

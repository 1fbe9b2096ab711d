namespace Quorvel.Game.Tests.Meta;

public class LabTests : HangarTest
{
    [Fact]
    public void An_evolving_is_paid_at_the_press_and_keeps_what_arrives_during_its_show()
    {
        CacheGame.SetZizurShipRankRuvoQB(1, (int)Rank.S);
        OrrinCacheGame.SetZizurShipCardsRuvoQB(1, 30);
        OrrinCacheGame.SetZizurShipGeneralCardsRuvoQB(50);
        CacheGame.SetTotalGemRuvoQB(200);
        var hangar = Open(HangarType.Aircraft);
        hangar.ClickBtnLeftUpgrade();
        var evolve = Top<PopupEvolve>();
        Assert.Equal(["-30", "-30", ""], evolve.labConditions[0].Object.Need<Card_UI_LabCondition>().lPreview.Select(label => label.Text));

        evolve.OnClickEvolve();
        evolve.OnClickEvolve();
        Assert.Equal((Rank.SS, (0, 20), 20), (HangarShelf.Ships.RankOf(1), HangarShelf.Ships.CardsOf(1), CacheGame.GetTotalGem()));
        OrrinCacheGame.SetZizurShipCardsRuvoQB(1, 7);
        var success = Top<PopupEvolveSuccess>(4);
        Assert.Equal((6, 6, (7, 20)), (success.lNumStar.Number, hangar.ChosenItem!.StarNumber, HangarShelf.Ships.CardsOf(1)));
        success.OnClickBtnBack();
        Top<PopupSquad>();
    }

    [Fact]
    public void The_open_hangar_shows_that_nothing_comes_after_the_last_rank()
    {
        CacheGame.SetZizurShipRankRuvoQB(1, (int)Rank.X5);
        OrrinCacheGame.SetZizurShipCardsRuvoQB(1, 5000);
        CacheGame.SetTotalGemRuvoQB(50_000);
        using var errors = new LoggedErrors();
        Open(HangarType.Aircraft).ClickBtnLeftUpgrade();
        Top<PopupEvolve>().OnClickEvolve();
        Assert.Equal((Rank.X6, 0), (HangarShelf.Ships.RankOf(1), errors.Lines.Count));
    }

    [Theory]
    [InlineData(30, 60, 240, true, 10, 60, 100)]
    [InlineData(5, 60, 240, true, 0, 45, 100)]
    [InlineData(5, 10, 240, true, 0, 0, 95)]
    [InlineData(30, 60, 239, false, 30, 60, 100)]
    public void A_merged_ship_evolves_on_the_cards_and_the_progress_of_its_ingredients(int first, int second, int level, bool evolves, int firstLeft,
        int secondLeft, int generalLeft)
    {
        Ingredients(Rank.X, level);
        CacheGame.SetZizurShipIsUnlockedRuvoQB(15, 1);
        OrrinCacheGame.SetZizurShipCardsRuvoQB(1, first);
        OrrinCacheGame.SetZizurShipCardsRuvoQB(6, second);
        OrrinCacheGame.SetZizurShipGeneralCardsRuvoQB(100);
        CacheGame.SetTotalGemRuvoQB(30);
        PopupRegistry.Current!.GetPopup<PopupEvolve>()!.Set(HangarShelf.Ships, 15).ShowPopup();
        Top<PopupEvolve>().OnClickEvolve();
        Assert.Equal((evolves ? Rank.B : Rank.C, firstLeft, (secondLeft, generalLeft)),
            (HangarShelf.Ships.RankOf(15), OrrinCacheGame.GetZizurShipCards(1), HangarShelf.Ships.CardsOf(6)));
    }

    [Fact]
    public void A_merge_takes_its_gems_and_leaves_the_ingredients()
    {
        CacheGame.SetMaxLevel("Normal", 132);
        Ingredients(Rank.SSS, 210);
        CacheGame.SetZizurShipIsUnlockedRuvoQB(2, 1);
        CacheGame.SetZizurShipRankRuvoQB(2, (int)Rank.X6);
        CacheGame.SetTotalGemRuvoQB(4999);
        var hangar = Open(HangarType.Aircraft).SetAircraftLogicForce(2).ForceSelectItem(15);
        hangar.ClickBtnRightUpgrade();
        Top<PopupLabTier2>().OnClickMerge();
        Top<PopupNotice>().OnClickBtnBack();
        Assert.Equal((false, 4999), (HangarShelf.Ships.IsOwned(15), CacheGame.GetTotalGem()));

        CacheGame.SetTotalGemRuvoQB(5000);
        Top<PopupLabTier2>().OnClickMerge();
        Assert.Equal((true, 0), (HangarShelf.Ships.IsOwned(15), CacheGame.GetTotalGem()));
        Assert.Equal((2, true), (Top<PopupEvolveSuccess>(4.5).lNumStar.Number, hangar.ChosenItem!.IsUnlocked));
        Assert.All([1, 6],
            ship => Assert.Equal((true, Rank.SSS, 210), (HangarShelf.Ships.IsOwned(ship), HangarShelf.Ships.RankOf(ship), HangarShelf.Ships.LevelOf(ship))));
    }

    [Theory]
    [InlineData(3, Rank.X)]
    [InlineData(10, Rank.X3)]
    [InlineData(20, Rank.X6)]
    public void The_rank_that_the_server_allows_for_merged_ones_stays_within_the_table(int configured, Rank highest)
    {
        var usual = RemoteConfigManager.Config.maxRankUnlockTier2;
        RemoteConfigManager.Config.maxRankUnlockTier2 = configured;
        var ranks = (HangarShelf.Ships.HighestRankOfTier(2), HangarShelf.Drones.HighestRankOfTier(2));
        RemoteConfigManager.Config.maxRankUnlockTier2 = usual;
        Assert.Equal((highest, Rank.X), ranks);
    }

    private static void Ingredients(Rank rank, int level)
    {
        foreach (var ship in (int[])[1, 6])
        {
            CacheGame.SetZizurShipIsUnlockedRuvoQB(ship, 1);
            CacheGame.SetZizurShipRankRuvoQB(ship, (int)rank);
            CacheGame.SetZizurShipLevelRuvoQB(ship, level);
        }
    }
}

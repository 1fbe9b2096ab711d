namespace Quorvel.Desktop;

/// <summary>
/// "errands [--seed N] [--shots DIR]": a grown player whose cards and gold have run out buys what he lacks, sends his ships to explore and has the lab merge
/// two drones. He comes back in autumn and for the lunar new year, when other packs are sold. It fails unless each explorer has paid.
/// </summary>
public sealed class ErrandsCommand : DailyVisits, ICommand
{
    private const int Level = 140, CentsSavedUp = 100_000, MergedDrone = 13, ShipOfVideos = 8, BoxesOfFirstPurchase = 3;

    private static readonly DateTime Autumn = new(2026, 10, 20), LunarNewYear = new(2027, 1, 27);
    private static readonly TimeSpan LongestExploration = TimeSpan.FromHours(8), Day = TimeSpan.FromDays(1);

    protected override DateTime FirstMorning(Options options) => new(2026, 4, 27, 9, 0, 0, DateTimeKind.Utc);

    /// <summary>One level below the top of its rank, his ship lacks a card for the next one. There is gold for that level, and no room for engines.</summary>
    protected override void Grow()
    {
        var player = new TourSave(Level, HasPlenty: true);
        player.Grow();
        player.Spoil();
        OrrinCacheGame.SetTutorialCompleted(TutorialType.Pilot_Recruit);
        Prefs.SetSecureInt(HouseCredit.BalanceKey, CentsSavedUp);
        foreach (var type in Enum.GetValues<EngineTypeEnum>())
            while (OrrinCacheGame.AddEngineToInventory(type, $"{(int)type}", 1, EngineRarity.Common, EngineAction.TEST)) { }
        foreach (var part in TierLab.GetChild(HangarShelf.Drones, MergedDrone)!)
        {
            HangarShelf.Drones.UnitOf(part).Unlock();
            HangarShelf.Drones.SetRank(part, HangarShelf.Drones.HighestRankOfTier(1));
            HangarShelf.Drones.SetLevel(part, TierLab.LEVEL_MERGE);
        }

        var (ships, ship) = (HangarShelf.Ships, CacheGame.GetSquadData(0).AircraftType);
        ships.SetRank(ship, Rank.SS);
        ships.SetLevel(ship, ships.HighestLevelOf(ship) - 1);
        ships.SetCards(ship, ships.PriceOfNextRank(ship).Cards - 1, 0, Why_SourceSink.Tutorial, isSilent: false);
        Purse.Gold.Become(ships.PriceOfNextLevel(ship).Amount);
    }

    protected override bool Play(Options options)
    {
        Player.TakeGifts();
        var sent = Player.Explore();
        BuyWhatHeLacks();
        Pass(LongestExploration);
        var (paid, boxes) = (Player.ClaimExplorations(), Player.ClaimFirstPurchase() ? 1 : 0);
        SpendAnEvening();
        StayOpenOverMidnight();

        StartOn(Autumn);
        Player.TakeGifts();
        Player.BuyInShop<ElementDroneZipZap>();
        if (Player.ClaimFirstPurchase()) boxes++;
        StartOn(LunarNewYear);
        Player.TakeGifts();
        Player.BuyOffer<PopupIOSLunarPack>();
        if (Player.ClaimFirstPurchase()) boxes++;
        Console.WriteLine($"{sent} ships explored, and {paid} planets paid; {boxes} boxes for the first purchase; {Player.Standing}");
        return sent > 0 && paid == sent && boxes == BoxesOfFirstPurchase;
    }

    private void BuyWhatHeLacks()
    {
        Player.RaiseToTheTop();
        Player.AskForRank();
        Player.LookForFirstPurchase();
        Player.BuyInShop<ElementEvolvePack>();
        Player.RaiseRank();
        Player.MergeDrone(MergedDrone);
        Player.BuyGoldForLevel();
    }

    private void SpendAnEvening()
    {
        Player.WatchForShip(ShipOfVideos);
        Player.SpinAway();
        Player.BuysTickets = true;
        Player.Fly(CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL));
        Player.BuysTickets = false;
        Player.TakeFreeChest();
        string[] chests = [nameof(UIGoldenChest2024.Buy1WithGold), nameof(UIMysticChest2024.Buy1WithGem), nameof(UIEngineChest2024.OnClickBtnSmallEngine)];
        Console.WriteLine($"{chests.Count(Player.OpenInHaste)} of {chests.Length} chests opened");
    }

    private void StayOpenOverMidnight()
    {
        Player.OpenHangar();
        Pass(Day);
        Player.LeaveOpen<PopupGemShop>(ResourceType.Card);
        Pass(Day);
        Player.LeaveOpen<PopupLuckyBox2024>();
        Pass(Day);
    }
}

using System.CommandLine;

namespace Quorvel.Desktop;

/// <summary>
/// A grown player whose cards and gold have run out buys what he lacks, sends his ships to explore and has the lab merge two drones. He comes back in autumn
/// and for the lunar new year, when other packs are sold. It fails unless each explorer and each season's first purchase has paid.
/// </summary>
public sealed class ErrandsCommand : DailyVisits, ICommand
{
    private const int Level = 140, CentsSavedUp = 100_000, MergedDrone = 13, SmallDrone = 2, ShipOfVideos = 8, BoxesOfFirstPurchase = 3;

    /// <summary>His host deals its players into two groups.</summary>
    private const string Variants = """{ "test": "t1", "groups": [{ "config1": 5 }, { "config1": 9 }], "values": { "config2": "for all" } }""";

    /// <summary>One level below the top of their ranks, which are sold different packs.</summary>
    private static readonly (HangarType Slot, int Type, Rank Rank)[] Raised =
        [(HangarType.LeftDrone, SmallDrone, Rank.C), (HangarType.Wing, 2, Rank.B), (HangarType.Aircraft, 2, Rank.A), (HangarType.Aircraft, 1, Rank.SS)];

    private static readonly DateTime Autumn = new(2026, 10, 20), LunarNewYear = new(2027, 1, 27);
    private static readonly TimeSpan BetweenPacks = TimeSpan.FromHours(1), LongestExploration = TimeSpan.FromHours(8), Day = TimeSpan.FromDays(1);

    public Command Words => Taking(new("errands", "Buys, explores and merges as a grown player does who has run out of everything"));

    protected override DateTime FirstMorning(ParseResult asked) => new(2026, 4, 27, 9, 0, 0, DateTimeKind.Utc);

    /// <summary>He has gold for one level of each, lacks a card for their ranks, and has no room for another engine.</summary>
    protected override void Grow()
    {
        var player = new TourSave(Level, HasPlenty: true);
        player.Grow();
        player.Spoil();
        OrrinCacheGame.SetTutorialCompleted(TutorialType.Pilot_Recruit);
        Prefs.SetSecureInt(HouseCredit.BalanceKey, CentsSavedUp);
        File.WriteAllText(Path.Combine(Prefs.Folder!, "ab_test.json"), Variants);
        foreach (var type in Enum.GetValues<EngineTypeEnum>())
            while (OrrinCacheGame.AddEngineToInventory(type, $"{(int)type}", 1, EngineRarity.Common, EngineAction.TEST)) { }
        foreach (var part in TierLab.GetChild(HangarShelf.Drones, MergedDrone)!)
            Own(HangarShelf.Drones, part, HangarShelf.Drones.HighestRankOfTier(1), TierLab.LEVEL_MERGE);

        Purse.Gold.Become(0);
        foreach (var (slot, type, rank) in Raised)
        {
            var shelf = HangarShelf.Of(slot);
            Own(shelf, type, rank, shelf.HighestLevelAt(rank) - 1);
            shelf.SetCards(type, shelf.PriceOfNextRank(type).Cards - 1, 0, Why_SourceSink.Tutorial, isSilent: false);
            if (shelf.PriceOfNextLevel(type) is { Currency: ItemTypeEnum.Gold } price) Purse.Gold.Become(CacheGame.GetTotalCoin() + price.Amount);
        }
    }

    protected override bool Play(ParseResult asked)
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
        return Expect(sent > 0 && paid == sent, "Not every exploration has paid")
            & Expect(boxes == BoxesOfFirstPurchase, $"The first purchase brings {BoxesOfFirstPurchase} boxes");
    }

    private static void Own(HangarShelf shelf, int type, Rank rank, int level)
    {
        shelf.UnitOf(type).Unlock();
        shelf.SetRank(type, rank);
        shelf.SetLevel(type, level);
    }

    private void BuyWhatHeLacks()
    {
        foreach (var (slot, type, _) in Raised)
        {
            // Of several successes in an hour one calls up a pack.
            Pass(BetweenPacks);
            Player.RaiseToTheTop(slot, type);
        }
        Player.AskForRank();
        Player.LookForFirstPurchase();
        Player.BuyInShop<ElementEvolvePack>();
        Player.RaiseRank();
        Player.MergeDrone(MergedDrone);
        Player.AskForTooMuch(HangarType.LeftDrone, MergedDrone);
        Player.AskForTooMuch(HangarType.LeftDrone, SmallDrone);
        Player.BuyGoldForLevel();
        Player.BuyInShop<ElementRoyaltyPack>();
    }

    private void SpendAnEvening()
    {
        // A ship takes more clips than wait, and he does not fly for each.
        if (Outside.Services.Ads is HouseAds ads) ads.IsFree = true;
        Player.WatchForShip(ShipOfVideos);
        Player.SpinAway();
        Player.BuysTickets = true;
        Player.Fly(CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL));
        Player.BuysTickets = false;
        while (SCGoldenQuorvelPack.Held is { } golden && golden.enemies < golden.goldenPacks[0]?.totalEnemies)
            Player.Fly(CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL));
        if (SCGoldenQuorvelPack.Held != null) Player.BuyOffer<PopupGoldenQuorvelPack>();
        Player.TakeFreeChest();
        string[] chests = [nameof(UIGoldenChest2024.Buy1WithGold), nameof(UIMysticChest2024.Buy1WithGem), nameof(UIEngineChest2024.OnClickBtnSmallEngine)];
        Console.WriteLine($"{chests.Count(Player.OpenInHaste)} of {chests.Length} chests opened");
        Player.SpinForCards();
    }

    private void StayOpenOverMidnight()
    {
        Player.OpenHangar();
        Pass(Day);
        Player.LeaveOpen<PopupGemShop>(ResourceType.Card);
        Pass(Day);
        Player.LeaveOpen<PopupLuckyBox2024>();
        Pass(Day);
        Player.LeaveOpen<PopupRoyalty>();
        Pass(Day);
    }
}

using Simple;

namespace Quorvel.Game.Flow;

/// <summary>A player whom the tour stands in for: how far he is, and whether he is rich and strong or has nothing.</summary>
public sealed record TourSave(int Level, bool HasPlenty)
{
    private const int HardBehind = 14;
    private const int HellBehind = 42;
    private const int ManyCards = 5_000;
    private const int SpareEngines = 14;
    private const int VipPoints = 2_500;
    private const int GoodsOfSeason = 10_000;

    /// <summary>The one who sees most comes first: his pictures are the ones that are kept.</summary>
    public static IReadOnlyList<TourSave> All { get; } =
    [
        new(60, true), new(21, true), new(301, true), new(1, false), new(21, false), new(60, false), new(301, false),
        new(41, true) { Only = TabNavigator.ClanPage }, new(41, false) { Only = TabNavigator.ClanPage },
    ];

    /// <summary>He tours this screen and no other: few find it by chance, since it takes a name and then a clan.</summary>
    public string Only { get; init; } = "";

    public string Name => Level == 1 ? "fresh" : $"{(Only.Length > 0 ? "clan" : Level)}-{(HasPlenty ? "plenty" : "nothing")}";

    /// <summary>Writes him into the open save.</summary>
    public void Grow()
    {
        if (Level == 1) return;
        Pass(GameContext.DIFFICULT_NOMAL, Level);
        Pass(GameContext.DIFFICULT_HARD, Level - HardBehind);
        Pass(GameContext.DIFFICULT_HELL, Level - HellBehind);
        CacheGame.SetCurrentLevel(Level);
        var squad = new SquadData { AircraftType = (int)AircraftTypeEnum.BataFD, LeftDroneType = (int)WingmanTypeEnum.GatlingGun };
        Equip(HangarShelf.Ships, squad.AircraftType);
        Equip(HangarShelf.Drones, squad.LeftDroneType);
        CacheGame.SetSquadData(0, squad);
        // Enough of one kind to upgrade and to fuse.
        for (var i = 0; HasPlenty && i < SpareEngines; i++)
            OrrinCacheGame.AddEngineToInventory(EngineTypeEnum.MainGunDamage, "1", 1, EngineRarity.Rare, EngineAction.TEST);
        Purse.Gold.Become(HasPlenty ? 5_000_000 : 0);
        Purse.Gems.Become(HasPlenty ? 50_000 : 0);
        Purse.Energy.Become(HasPlenty ? 50_000 : 0);
    }

    /// <summary>What only years and purchases bring: all engine places full, a high VIP level, and power-ups to choose before a level.</summary>
    public void Spoil()
    {
        if (!HasPlenty) return;
        foreach (var kind in (powerupName[])[powerupName.hpUp, powerupName.spdUp, powerupName.heart]) PUDataAdapter.AddPuOutgame(kind, level: 1, numberAdd: 5);
        // Without this ship nobody climbs the tower.
        Equip(HangarShelf.Ships, (int)AircraftTypeEnum.Guardian);
        if (Level < GameContext.TOTAL_LEVEL) return;
        CachePvp.myVipPoint = VipPoints;
        while (OrrinCacheGame.AddEngineToInventory(EngineTypeEnum.MainGunDamage, "1", 1, EngineRarity.Rare, EngineAction.TEST)) { }
    }

    /// <summary>What a whole season of play brings, of all that is kept for the player just now: full passes, tickets and goods, and still no gold.</summary>
    public static void Collect()
    {
        foreach (var item in Enum.GetValues<ItemTypeEnum>().Except([ItemTypeEnum.Gold, ItemTypeEnum.Gem, ItemTypeEnum.Energy]))
            if (RewardKinds.Of(item) is { IsTaken: true, Draw: null })
                new BaseCollector().Claim(new RewardInfo(item, GoodsOfSeason, "1"), typeof(TourSave), Where_SourceSink.Event, Why_SourceSink.Event);
        foreach (var pictures in Center.Instance.All<ICollectPieces>().Select(season => season.CollectionPiecesLogic).ToArray())
            new BaseCollector().Claim(pictures.ListRateCollection.Select((_, piece) => new PieceReward(pictures.IDCollectionWrapper, piece, 1)).ToArray(),
                typeof(TourSave), Where_SourceSink.Event, Why_SourceSink.Event);
    }

    private static void Pass(string difficulty, int next)
    {
        if (next <= 1) return;
        CacheGame.SetMaxLevel(difficulty, next);
        for (var level = 1; level < next; level++)
            for (var star = 1; star <= (level % 3 == 0 ? 2 : 3); star++)
                CacheGame.SetNumStarLevel(level, star, 1, difficulty, GameContext.LevelCampaignMode.Normal);
    }

    /// <summary>The rich one is stronger than the balance expects, and wins; the other one loses.</summary>
    private void Equip(HangarShelf shelf, int type)
    {
        shelf.UnitOf(type).Unlock();
        if (!HasPlenty) return;
        var level = (int)Deserializer.BuiltInFormulas.Parse("pace(n)").At(new FormulaArgs(Level, 0, 0)) * 3 / 2;
        while (shelf.HighestLevelOf(type) <= level && shelf.RankOf(type) < Rank.X5) shelf.SetRank(type, shelf.RankOf(type) + 1);
        shelf.SetLevel(type, Math.Min(level, shelf.HighestLevelOf(type) - 1));
        shelf.SetCards(type, ManyCards, ManyCards, Why_SourceSink.Tutorial, isSilent: false);
    }
}

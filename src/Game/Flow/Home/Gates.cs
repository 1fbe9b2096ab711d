using System.Reflection;

namespace Quorvel.Game.Flow;

/// <summary>What opens on the way through the campaign, and when. No other place writes these levels.</summary>
public static class Gates
{
    public static Gate Mail => Gate.OnceNext(4);
    public static Gate DailyEvents => Gate.OnceNext(4).OnNormalRoad();
    public static Gate Powerups => Gate.OnceWon(3).OnNormalRoad();
    public static Gate RightDrone => Gate.OnceNext(5);
    public static Gate Chests => Gate.OnceNext(6);
    public static Gate Events => Gate.OnceNext(Config.levelUnlockEvent).OnNormalRoad();
    public static Gate Exploration => Gate.OnceNext(8);
    public static Gate Friends => Gate.OnceWon(10);
    public static Gate Wheel => Gate.OnceWon(11);
    public static Gate Chat => Gate.OnceNext(14);
    public static Gate Hard => Gate.OnceWon(14);
    public static Gate Missions => Gate.OnceWon(14);
    public static Gate BattlePass => Gate.OnceNext(15);

    /// <summary>A clip for gold pays the same at any level: earlier it would be worth many flights, and leave nothing to upgrade.</summary>
    public static Gate Videos => Gate.OnceNext(15);
    public static Gate Wing => Gate.OnceNext(15);
    public static Gate Community => Gate.OnceWon(16);
    public static Gate SecondSquad => Gate.OnceNext(21);
    public static Gate EngineSlots => Gate.OnceNext(21);
    public static Gate EngineChests => Gate.OnceWon(21);
    public static Gate Inventory => Gate.OnceWon(21);
    public static Gate Trials => Gate.OnceNext(Config.levelUnlockTrial).OnNormalRoad();
    public static Gate BossAssault => Gate.OnceNext(Config.levelUnLockBossAssault).OnNormalRoad();
    public static Gate Endless => Gate.OnceNext(Config.levelUnlockEndless).OnNormalRoad();
    public static Gate Hell => Gate.OnceWon(28);
    public static Gate Clans => Gate.OnceNext(35);
    public static Gate ClanFounding => Gate.OnceWon(35);
    public static Gate PowerupsOfModes => Gate.OnceWon(42).OnNormalRoad();
    public static Gate Skips => Gate.OnceNext(50).OnNormalRoad();
    public static Gate ThirdSquad => Gate.OnceNext(56);
    public static Gate Pilots => Gate.OnceNext(57);
    public static Gate SecondTier => Gate.OnceNext(Config.levelMergerTier2);

    /// <summary>The hub of all matches. Who is not that far can still be invited to one.</summary>
    public static Gate Arena => Gate.OnceNext(36);
    public static Gate Duels => Gate.OnceWon(16);
    public static Gate Teams => Gate.OnceWon(23);
    public static Gate Tournament => Gate.OnceWon(35);
    public static Gate DuelOffers => Gate.OnceNext(16).OnNormalRoad();
    public static Gate TeamOffers => Gate.OnceNext(23).OnNormalRoad();
    public static Gate TournamentOffers => Gate.OnceNext(30).OnNormalRoad();

    public static IEnumerable<string> Names => Rows.Select(row => row.Name);

    private static RemoteConfigData Config => RemoteConfigManager.Config;

    private static IEnumerable<PropertyInfo> Rows => typeof(Gates).GetProperties().Where(row => row.PropertyType == typeof(Gate));

    /// <summary>What has to be open before a player has any use for that item.</summary>
    public static Gate For(ItemTypeEnum item) => item switch
    {
        ItemTypeEnum.KeyGolden or ItemTypeEnum.KeyMystic => Chests,
        ItemTypeEnum.TicketLuckyWheel => Wheel,
        ItemTypeEnum.KeyEngine => EngineChests,
        ItemTypeEnum.WingGeneralCard => Wing,
        _ => HangarUnit.OfCard(item) is { Kind: ItemTypeEnum.Wing } ? Wing : default,
    };

    /// <summary>For templates, which know them by name.</summary>
    public static Gate Named(string name) => (Gate)Rows.Single(row => row.Name == name).GetValue(null)!;
}

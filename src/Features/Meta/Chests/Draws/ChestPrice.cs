namespace Quorvel.Game.Meta;

/// <summary>What an opening costs.</summary>
public sealed class ChestPrice
{
    /// <summary>Chests of a big opening.</summary>
    public const int Ten = 10;

    private readonly bool _isCovered;
    private readonly Action _pay, _refuse;

    private ChestPrice(bool isCovered, Action pay, Action refuse) => (_isCovered, _pay, _refuse) = (isCovered, pay, refuse);

    public static ChestPrice Keys(ChestKind chest, int count, Why_SourceSink why) => new(chest.Keys >= count,
        () => WexoCacheGame.SubtractKeyOpenLuckyBox(chest.Key, count, why, Where_SourceSink.LuckyBox, chest.KeyCurrency),
        () => Notifier.Tell(ScriptLocalization.notifi_not_enough_resources, clickSuccess: false));

    public static ChestPrice Gems(int amount, Why_SourceSink why, Where_SourceSink where, string detail) => new(CacheGame.GetTotalGem() >= amount,
        () => Purse.Gems.Pay(amount, why, where, detail), ReuseFunctions.NotEnoughGem);

    public static ChestPrice Gold(int amount, Why_SourceSink why, string detail) => new(CacheGame.GetTotalCoin() >= amount,
        () => Purse.Gold.Pay(amount, why, Where_SourceSink.GoldChest, detail), ReuseFunctions.NotEnoughGold);

    /// <summary>A diamond chest that the player holds goes before his gems.</summary>
    public static ChestPrice Diamond(int gems) => ChestKind.Diamond.Keys >= 1
        ? Keys(ChestKind.Diamond, 1, Why_SourceSink.DiamondChest)
        : Gems(gems, Why_SourceSink.DiamondChest, Where_SourceSink.DiamondChest, "");

    /// <summary>The day's free chest. The saved date decides, whatever a screen believes.</summary>
    public static ChestPrice Video(DateTime serverTime) =>
        new(LuckyBoxFreeVideo.IsDue(serverTime), () => OrrinCacheGame.SetLuckyBoxFreeVideoDate(serverTime), () => HomeWays.TellNotYet());

    /// <summary>Pays and claims in one write; who cannot pay is told so.</summary>
    public bool Buy(Action claim)
    {
        if (_isCovered) Prefs.Together(_pay + claim);
        else _refuse();
        return _isCovered;
    }
}

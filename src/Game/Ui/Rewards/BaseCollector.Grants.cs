namespace Quorvel.Game.Ui;

public partial class BaseCollector
{
    private delegate void Grantor(int amount, Where_SourceSink where, Why_SourceSink why, string detail);

    private static readonly Dictionary<ItemTypeEnum, Grantor> Grantors = new()
    {
        [ItemTypeEnum.Gold] = (amount, where, why, detail) => CacheGame.SetTotalCoin(CacheGame.GetTotalCoin() + amount, why, where, detail, true, false),
        [ItemTypeEnum.Gem] = (amount, where, why, detail) => CacheGame.SetTotalGem(CacheGame.GetTotalGem() + amount, why, where, detail, true, false),
        [ItemTypeEnum.Energy] = (amount, where, why, detail) => CacheGame.SetTotalEnergy(CacheGame.GetTotalEnergy() + amount, why, where, detail, false, false),
        [ItemTypeEnum.PowerUp] = (amount, _, _, _) => CacheGame.SetTotalItemPowerUp(CacheGame.GetTotalItemPowerUp() + amount),
        [ItemTypeEnum.EMP] = (amount, _, _, _) => CacheGame.SetTotalItemActiveSkill(CacheGame.GetTotalItemActiveSkill() + amount),
        [ItemTypeEnum.Life] = (amount, _, _, _) => CacheGame.SetTotalItemLife(CacheGame.GetTotalItemLife() + amount),
        [ItemTypeEnum.InfinityPack] = (_, _, _, _) => CacheGame.SetBuyInfinityPack(1),
    };

    private static void Grant(ItemTypeEnum type, int amount, Where_SourceSink where, Why_SourceSink why, string detail)
    {
        if (Grantors.TryGetValue(type, out var grantor)) grantor(amount, where, why, detail);
        else Log.Info($"Nobody keeps {type} yet: {amount}");
    }
}

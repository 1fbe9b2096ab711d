/*
 * Maps twelve hangar events, in four groups of three, to a request for gold or energy. The first
 * two groups test the rank in the event's data, the other two the level. A group that holds must
 * still get past the offers listed or cached, the context's turn and, for the last group, the
 * stored date; TriggersPassed then chooses the product and calls Ask.
 */
namespace Quorvel.Game.Meta;

/// <summary>Asks for gold or energy when something of its ranks is unlocked or evolved, or a level-up of its levels cannot be paid.</summary>
public sealed class IAPTrigger_UpgradePack : IAPTrigger_Base<IAPTrigger_UpgradePack>
{
    private const string DateKey = "upgrade_pack1_triggered_date";
    /// <summary>
    /// Place of the upgrade_ac_cant_next group in the constructor, counted from 0; it shifts if the
    /// AddGroup calls change order.
    /// </summary>
    private const int GroupOfNextLevel = 3;

    private readonly int _packIndex;

    public IAPTrigger_UpgradePack(int packIndex, int lifeTime, Func<Rank, bool> rankCondition, Func<int, bool> levelCondition) : base(lifeTime)
    {
        _packIndex = packIndex;
        AddGroup(IAPTriggerEvent.unlock_ac_success, 3, HasRank);
        AddGroup(IAPTriggerEvent.evolve_ac_success, 3, HasRank);
        AddGroup(IAPTriggerEvent.upgrade_ac_fail, 3, HasLevel);
        AddGroup(IAPTriggerEvent.upgrade_ac_cant_next, 3, HasLevel);

        bool HasRank(IAPTriggerEvent _, object data) => data is (int, int rank) && rankCondition((Rank)rank);
        bool HasLevel(IAPTriggerEvent _, object data) => data is int level && levelCondition(level);
    }

    protected override bool IsTriggersPassed(int group, IAPTriggerEvent trigger, object data)
    {
        var resource = ResourceOf(trigger);
        if (!base.IsTriggersPassed(group, trigger, data) || IsOffered(resource, IAPPackManager.Instance.listUpgrade, PopupUpgradePack.cachedItemShops))
            return false;

        // The brackets make the stored date an array of one, so an empty text reads as [] and
        // counts as no check today. This has to run before the write below, which stores today.
        var wasCheckedToday = StoredJson.Read<DateTime?[]>(DateKey, $"[{Prefs.GetText(DateKey)}]") is [{ } last] && last.Date == WallClock.Now.Date;
        // Written for all four groups, so an unlock that gets this far in the morning bars the
        // last group for the rest of the day.
        Prefs.SetText(DateKey, StoredJson.Write(WallClock.Now));
        return TakeTurn(resource, Bus.reward_upgrades) && !(wasCheckedToday && group == GroupOfNextLevel);
    }

    protected override void TriggersPassed(IAPTriggerEvent trigger, object data)
    {
        base.TriggersPassed(trigger, data);
        // Size 1 at VIP 9 fits no arm and asks for nothing; size 3 ignores VIP but stops at the
        // configured count for the day.
        var key = (_packIndex, CachePvp.myVip) switch
        {
            (1, <= 2) => ShopDataKey.upgrade_1,
            (1, <= 8) => ShopDataKey.upgrade_2,
            (2, <= 2) => ShopDataKey.big_upgrade_1,
            (2, <= 8) => ShopDataKey.big_upgrade_2,
            (3, _) when WexoCacheGame.GetTimeGetUpgradePack3InDay() < RemoteConfigManager.Config.timeBigUpgarde3 => ShopDataKey.big_upgrade_3,
            _ => null,
        };
        Ask(key, ResourceOf(trigger));
    }

    private static string ResourceOf(IAPTriggerEvent trigger) =>
        trigger is IAPTriggerEvent.unlock_wing_success or IAPTriggerEvent.evolve_wing_success or IAPTriggerEvent.upgrade_wing_fail
            or IAPTriggerEvent.upgrade_wing_cant_next
            ? nameof(ItemTypeEnum.Energy)
            : nameof(ItemTypeEnum.Gold);
}

/*
 * Hears the three level-up events and asks for the cards that the item's next rank still needs.
 * The condition from the constructor tests the event's data, a tuple of number, rank, level and
 * highest level. IsTriggersPassed then drops cards already on offer, and TriggersPassed picks a
 * product by pack size and VIP level and hands it to Ask.
 */
namespace Quorvel.Game.Meta;

/// <summary>Asks for cards when something reaches its rank's highest level and lacks them for the next rank.</summary>
public sealed class IAPTrigger_EvolvePack : IAPTrigger_Base<IAPTrigger_EvolvePack>
{
    private readonly int _packIndex;

    /// <param name="packIndex">Which of the five sizes it asks for.</param>
    /// <param name="lifeTime">Seconds of the offer.</param>
    /// <param name="levelCondition">Takes the highest level and the level.</param>
    public IAPTrigger_EvolvePack(int packIndex, int lifeTime, Func<int, int, bool> levelCondition) : base(lifeTime)
    {
        _packIndex = packIndex;
        // Relies on the drone and wing events directly following the ship's in the enum, as
        // AddGroup counts up from the first.
        AddGroup(IAPTriggerEvent.upgrade_ac_success, 3, (trigger, data) =>
            data is (int, int rank, int level, int highest) && LacksCards(UnitOf(trigger, data), (Rank)rank) && levelCondition(highest, level));
    }

    protected override bool IsTriggersPassed(int group, IAPTriggerEvent trigger, object data)
    {
        var card = $"{UnitOf(trigger, data).Card}";
        // TakeTurn stands last because it notes the card down: run earlier, it would use up the
        // turn for a card that the other checks refuse.
        return base.IsTriggersPassed(group, trigger, data) && !IsOffered(card, IAPPackManager.Instance.listEvolve, PopupEvolvePack.cachedItemShops)
            && TakeTurn(card, Bus.reward_evolves);
    }

    protected override void TriggersPassed(IAPTriggerEvent trigger, object data)
    {
        base.TriggersPassed(trigger, data);
        // At VIP 5 size 1 gives small_evolve_2; at VIP 7 no arm fits it, and Ask drops the null
        // key.
        var key = (_packIndex, CachePvp.myVip) switch
        {
            (1, <= 2) => ShopDataKey.small_evolve_1,
            (1, <= 6) => ShopDataKey.small_evolve_2,
            (2, var vip) => vip <= 2 ? ShopDataKey.evolve_1 : ShopDataKey.evolve_2,
            (3, var vip) => vip <= 4 ? ShopDataKey.advanced_evolve_1 : ShopDataKey.advanced_evolve_2,
            (4, var vip) => vip <= 4 ? ShopDataKey.great_evolve_1 : ShopDataKey.great_evolve_2,
            (5, var vip) => vip <= 2 ? ShopDataKey.ultimate_evolve_1 : ShopDataKey.ultimate_evolve_2,
            _ => null,
        };
        Ask(key, $"{UnitOf(trigger, data).Card}");
    }

    private static HangarUnit UnitOf(IAPTriggerEvent trigger, object data) => new(
        trigger switch { IAPTriggerEvent.upgrade_ac_success => ItemTypeEnum.Aircraft, IAPTriggerEvent.upgrade_drone_success => ItemTypeEnum.Drone,
            _ => ItemTypeEnum.Wing },
        (((int, int, int, int))data).Item1);

    // The cards of these three come only with their events.
    private static bool LacksCards(HangarUnit unit, Rank rank)
    {
        // Rank X6 and above leave here, before RowOf is asked for a rank beyond it.
        if (unit.Type is AircraftTypeEnum.AncientTitan or WingmanTypeEnum.Zipzap or WingTypeEnum.WingOfArtemis || rank >= Rank.X6) return false;
        var shelf = unit.Kind switch { ItemTypeEnum.Aircraft => HangarShelf.Ships, ItemTypeEnum.Drone => HangarShelf.Drones, _ => HangarShelf.Wings };
        return shelf.CardsOf(unit.Number).Own < shelf.RowOf(rank + 1).Cards;
    }
}

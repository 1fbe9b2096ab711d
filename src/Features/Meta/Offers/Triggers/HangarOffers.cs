namespace Quorvel.Game.Meta;

/// <summary>Tells the offers' triggers how a level-up in the hangar went.</summary>
public static class HangarOffers
{
    public static void Upgraded(HangarShelf shelf, int type)
    {
        var (level, highest) = (shelf.LevelOf(type), shelf.HighestLevelOf(type));
        DispatchIAPTrigger(IAPTriggerEvent.upgrade_ac_success, shelf, (type, (int)shelf.RankOf(type), level, highest));
        if (level < highest && !shelf.PriceOfNextLevel(type).IsAffordable) DispatchIAPTrigger(IAPTriggerEvent.upgrade_ac_cant_next, shelf, level);
    }

    /// <summary>The player hears what is lacking, unless an offer of it is on its way.</summary>
    public static void FellShort(HangarShelf shelf, int type, Action withoutOffer)
    {
        IAPTriggerEventSystem.Instance.onTriggerFail = withoutOffer;
        DispatchIAPTrigger(IAPTriggerEvent.upgrade_ac_fail, shelf, shelf.LevelOf(type));
    }

    private static void DispatchIAPTrigger(IAPTriggerEvent forShips, HangarShelf shelf, object data) =>
        IAPTriggerEventSystem.Instance.Dispatch(forShips + shelf switch { ShipShelf => 0, DroneShelf => 1, _ => 2 }, data);
}

namespace Quorvel.Game.Meta;

/// <summary>Tells the offers' triggers how a level-up in the hangar went.</summary>
public static class HangarOffers
{
    public static void Upgraded(HangarShelf shelf, int type)
    {
        var (level, highest) = (shelf.LevelOf(type), shelf.HighestLevelOf(type));
        Tell(IAPTriggerEvent.upgrade_ac_success, shelf, (type, (int)shelf.RankOf(type), level, highest));
        if (level < highest && !shelf.PriceOfLevel(level + 1).IsAffordable) Tell(IAPTriggerEvent.upgrade_ac_cant_next, shelf, level);
    }

    /// <summary>The player hears what is lacking, unless an offer of it is on its way.</summary>
    public static void FellShort(HangarShelf shelf, int type)
    {
        IAPTriggerEventSystem.Instance.onTriggerFail = shelf.PriceOfLevel(shelf.LevelOf(type) + 1).TellShortage;
        Tell(IAPTriggerEvent.upgrade_ac_fail, shelf, shelf.LevelOf(type));
    }

    private static void Tell(IAPTriggerEvent forShips, HangarShelf shelf, object data) =>
        IAPTriggerEventSystem.Instance.Dispatch(forShips + shelf switch { ShipShelf => 0, DroneShelf => 1, _ => 2 }, data);
}

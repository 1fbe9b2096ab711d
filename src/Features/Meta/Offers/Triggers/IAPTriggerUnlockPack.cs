/*
 * Turns one hangar event, chosen in the constructor, into a request for an offer of the item it
 * names. Once Setup has added the listener, the inherited Trigger runs the condition, then
 * IsTriggersPassed, then TriggersPassed, which sends the message. The answer lands in listUnlock
 * through SCTriggerUnlockAircraft, and the next check reads that list, so a request still on its
 * way does not count yet.
 */
namespace Quorvel.Game.Meta;

/// <summary>Asks for a pack with the locked ship, drone or wing that the player is about to try.</summary>
public sealed class IAPTriggerUnlockPack : IAPTrigger_Base<IAPTriggerUnlockPack>
{
    private const int MostOffers = 2;

    /// <summary>
    /// Keys of different enums stay apart even with equal numbers, since Enum equality compares the
    /// type too. ProductOf gives null for an item on sale without an entry here.
    /// </summary>
    private static readonly Dictionary<Enum, string> ProductIds = new()
    {
        [AircraftTypeEnum.VuvOdar] = "inapp_1usd", [AircraftTypeEnum.RozereraR] = "inapp_2usd", [AircraftTypeEnum.StarBomb] = "inapp_1usd",
        [AircraftTypeEnum.IceShard] = "inapp_1usd", [AircraftTypeEnum.AtomicBlaster] = "inapp_1usd", [AircraftTypeEnum.SawBlade] = "inapp_5usd",
        [WingmanTypeEnum.LightningBlade] = "inapp_1usd", [WingmanTypeEnum.Calamity] = "inapp_3usd", [WingmanTypeEnum.Salvation] = "inapp_3usd",
        [WingTypeEnum.WingOfRedemption] = "inapp_1usd", [WingTypeEnum.WingOfGrace] = "inapp_2usd", [WingTypeEnum.WingOfArtemis] = "inapp_2usd",
        [WingTypeEnum.WingOfTheIllusion] = "inapp_5usd", [WingTypeEnum.WingOfTransfusion] = "inapp_1usd",
        [WingTypeEnum.WingOfCrystalShield] = "inapp_5usd", [WingTypeEnum.WingOfSilverArmor] = "inapp_2usd",
    };

    private readonly ItemTypeEnum _kind;
    private string _productIDTemp = "inapp_1usd";

    public IAPTriggerUnlockPack(int packIndex, int lifeTime, IAPTriggerEvent trigger) : base(lifeTime)
    {
        this.packIndex = packIndex;
        _kind = trigger switch { IAPTriggerEvent.unlock_aircraft => ItemTypeEnum.Aircraft, IAPTriggerEvent.unlock_drone => ItemTypeEnum.Drone,
            _ => ItemTypeEnum.Wing };
        // A count of 1 watches just this event. Its data must be a boxed int, the item's number,
        // or the cast in UnitOf throws.
        AddGroup(trigger, 1, (_, data) => UnitOf(data) is { IsOwned: false } unit && IsOnSale(unit));
    }

    public int packIndex { get; }

    /// <summary>The product that buys it; none for what is never on sale.</summary>
    public static string? ProductOf(HangarUnit unit) => IsOnSale(unit) ? ProductIds.GetValueOrDefault(unit.Type) : null;

    // Of the two, those that are over count as well; and a ship's keeps off that of the drone or wing with the same number.
    protected override bool IsTriggersPassed(int group, IAPTriggerEvent trigger, object data)
    {
        var listed = IAPPackManager.Instance.listUnlock;
        return base.IsTriggersPassed(group, trigger, data) && listed.Count < MostOffers
            && WexoCacheGame.GetTimeBuyAircraftUnlock() < RemoteConfigManager.Config.maxBuyUnlockAircraft
            && !listed.Any(offer => offer.IsActive() && offer.rewards.Exists(reward => reward.rewardAmount == (int)data));
    }

    protected override void TriggersPassed(IAPTriggerEvent trigger, object data)
    {
        base.TriggersPassed(trigger, data);
        var unit = UnitOf(data);
        // An item without an entry goes out with the product of the previous request, or with the
        // field's first value if there was none.
        _productIDTemp = ProductIds.GetValueOrDefault(unit.Type, _productIDTemp);
        new CSTriggerUnlockAircraft
        {
            key = $"{_kind}_{unit.Number}", productID = _productIDTemp, rewardInfo = new RewardInfo(_kind, unit.Number), remainTime = lifeTime
        }.Send(false);
    }

    /// <summary>
    /// The last arm takes whatever is neither ship nor drone, so a type of a fourth kind would
    /// throw at the cast.
    /// </summary>
    private static bool IsOnSale(HangarUnit unit) => unit.Type switch
    {
        AircraftTypeEnum ship => WexoCacheGame.aircraftTypeEnumsSaleUnlock.Contains(ship),
        WingmanTypeEnum drone => WexoCacheGame.wingmanTypeEnumsSaleUnlock.Contains(drone),
        var wing => WexoCacheGame.wingTypeEnumsSaleUnlock.Contains((WingTypeEnum)wing),
    };

    private HangarUnit UnitOf(object data) => new(_kind, (int)data);
}

/*
 * Turns an item type and an amount into a change of the player's save. Grant looks the type up in
 * Grantors and runs the entry found; a type without one goes to GrantShipCards, which handles the
 * cards of one particular ship, drone or wing. On a false answer ClaimItem puts the reward into
 * WaitingItems. The list form of Claim sends the player's update once, after the whole list, so an
 * entry only has to change its own item.
 */
namespace Quorvel.Game.Ui;

public partial class BaseCollector
{
    /// <summary>
    /// Where comes before why here, while the setters called in the table take why first. The two
    /// are separate types, so a swap does not compile.
    /// </summary>
    private delegate void Grantor(int amount, Where_SourceSink where, Why_SourceSink why, string detail);

    /// <summary>
    /// The SetTotal methods take the new total, so an entry reads the old one and adds: 500 coins
    /// and an amount of 200 store 700. The Add methods get the amount alone. InfinityPack and
    /// PremiumPack ignore the amount, so claiming three does what claiming one does. Boxes multiply
    /// it: a NormalBoosterBox with amount 2 makes 6 × 2 = 12 draws. Key and PowerUp run once, while
    /// the table is built, and return a delegate bound to their kind.
    /// </summary>
    private static readonly Dictionary<ItemTypeEnum, Grantor> Grantors = new()
    {
        [ItemTypeEnum.Gold] = (amount, where, why, detail) => CacheGame.SetTotalCoin(CacheGame.GetTotalCoin() + amount, why, where, detail, true, false),
        [ItemTypeEnum.Gem] = (amount, where, why, detail) => CacheGame.SetTotalGem(CacheGame.GetTotalGem() + amount, why, where, detail, true, false),
        [ItemTypeEnum.Energy] = (amount, where, why, detail) => CacheGame.SetTotalEnergy(CacheGame.GetTotalEnergy() + amount, why, where, detail, false, false),
        [ItemTypeEnum.PowerUp] = (amount, _, _, _) => CacheGame.SetTotalItemPowerUp(CacheGame.GetTotalItemPowerUp() + amount),
        [ItemTypeEnum.EMP] = (amount, _, _, _) => CacheGame.SetTotalItemActiveSkill(CacheGame.GetTotalItemActiveSkill() + amount),
        [ItemTypeEnum.Life] = (amount, _, _, _) => CacheGame.SetTotalItemLife(CacheGame.GetTotalItemLife() + amount),
        [ItemTypeEnum.VipPoint] = (amount, _, _, _) => CachePvp.myVipPoint += amount,
        [ItemTypeEnum.InfinityPack] = (_, _, _, _) => CacheGame.SetBuyInfinityPack(1),
        [ItemTypeEnum.PremiumPack] = (_, _, _, _) => StartPremiumPack(),
        [ItemTypeEnum.ResourceTrialMode] = (amount, where, why, detail) =>
            AnticheatCache.SetNumberResourceModeTrial(AnticheatCache.GetNumberResourceModeTrial() + amount, why, where, detail),
        [ItemTypeEnum.AircraftGeneralCard] = (amount, where, why, detail) =>
            OrrinCacheGame.SetZizurShipGeneralCards(OrrinCacheGame.GetZizurShipGeneralCards() + amount, why, where, true, true, detail),
        [ItemTypeEnum.DroneGeneralCard] = (amount, where, why, detail) =>
            OrrinCacheGame.SetWingmanGeneralCards(OrrinCacheGame.GetWingmanGeneralCards() + amount, why, where, true, true, detail),
        [ItemTypeEnum.WingGeneralCard] = (amount, where, why, detail) =>
            OrrinCacheGame.SetWingGeneralCards(OrrinCacheGame.GetWingGeneralCards() + amount, why, where, true, true, detail),
        [ItemTypeEnum.KeyMystic] = Key(KeyOpenLuckyBox.mysticChest, Currency_SourceSink.KeyMystic),
        [ItemTypeEnum.KeyEngine] = Key(KeyOpenLuckyBox.engineChest, Currency_SourceSink.KeyEngine),
        [ItemTypeEnum.KeyGolden] = Key(KeyOpenLuckyBox.goldenChest, Currency_SourceSink.KeyGolden),
        [ItemTypeEnum.DiamondChest] = Key(KeyOpenLuckyBox.diamondChest, Currency_SourceSink.DiamondChest),
        [ItemTypeEnum.CardATKup] = (amount, _, _, _) => OrrinCacheGame.AddBoosterTimer(BoosterType.ATKup, amount),
        [ItemTypeEnum.CardSPDup] = (amount, _, _, _) => OrrinCacheGame.AddBoosterTimer(BoosterType.SPDup, amount),
        [ItemTypeEnum.CardCDRup] = (amount, _, _, _) => OrrinCacheGame.AddBoosterTimer(BoosterType.CDRup, amount),
        [ItemTypeEnum.CardHPup] = (amount, _, _, _) => OrrinCacheGame.AddBoosterTimer(BoosterType.HPup, amount),
        [ItemTypeEnum.CardX2Gold] = (amount, _, _, _) => PelloCacheGame.SetX2GoldTimeEnd(amount, append: true),
        [ItemTypeEnum.CardX2Energy] = (amount, _, _, _) => PelloCacheGame.SetX2EnergyTimeEnd(amount, append: true),
        [ItemTypeEnum.CardX2Gem] = (amount, _, _, _) => PelloCacheGame.SetX2GemTimeEnd(amount, append: true),
        [ItemTypeEnum.CardX2Card] = (amount, _, _, _) => PelloCacheGame.SetX2CardTimeEnd(amount, append: true),
        [ItemTypeEnum.CardUnlimitedGold] = (amount, _, _, _) => PelloCacheGame.SetUnlimitedGoldEnd(amount, append: true),
        [ItemTypeEnum.TicketLuckyWheel] = (amount, where, why, detail) => OrrinCacheGame.AddSpinTickets(amount, why, where, true, detail),
        [ItemTypeEnum.ExpPilot] = (amount, _, _, _) => QuibCacheGame.SetTotalExp(QuibCacheGame.GetTotalExp() + amount),
        [ItemTypeEnum.SmallBoosterBox] = (amount, _, _, _) => AddBoosters(3 * amount),
        [ItemTypeEnum.NormalBoosterBox] = (amount, _, _, _) => AddBoosters(6 * amount),
        [ItemTypeEnum.BigBoosterBox] = (amount, _, _, _) => AddBoosters(12 * amount),
        [ItemTypeEnum.ItemPowerAtkUp] = PowerUp(powerupName.atkUp),
        [ItemTypeEnum.ItemPowerSpeedUp] = PowerUp(powerupName.spdUp),
        [ItemTypeEnum.ItemPowerGoldUp] = PowerUp(powerupName.goldUp),
        [ItemTypeEnum.ItemPowerShieldUp] = PowerUp(powerupName.shield),
        [ItemTypeEnum.ItemPowerHPUp] = PowerUp(powerupName.hpUp),
        [ItemTypeEnum.ItemPowerCDRUp] = PowerUp(powerupName.cdrUp),
        [ItemTypeEnum.ItemPowerExtraHeart] = PowerUp(powerupName.heart),
        [ItemTypeEnum.ItemPowerDefUp] = PowerUp(powerupName.defUp),
        [ItemTypeEnum.ItemPowerMinionDefDown] = PowerUp(powerupName.minionDefDown),
        [ItemTypeEnum.ItemPowerMinibossDefDown] = PowerUp(powerupName.minionBossDefDown),
        [ItemTypeEnum.ItemPowerBossDefDown] = PowerUp(powerupName.bossDefDown),
    };

    /// <summary>False for what nothing keeps.</summary>
    private static bool Grant(ItemTypeEnum type, int amount, Where_SourceSink where, Why_SourceSink why, string detail)
    {
        // The table is asked first, so an entry there wins over the card families.
        if (!Grantors.TryGetValue(type, out var grantor)) return GrantShipCards(type, amount, where, why, detail);
        grantor(amount, where, why, detail);
        return true;
    }

    private static bool GrantShipCards(ItemTypeEnum type, int amount, Where_SourceSink where, Why_SourceSink why, string detail)
    {
        // The test that matches yields the number of the ship, drone or wing. That number selects
        // the count to raise and, cast to the family's enum, supplies the name passed along with
        // it.
        if (type.IsCardOf("Aircraft", out var ship))
            OrrinCacheGame.SetZizurShipCards(ship, OrrinCacheGame.GetZizurShipCards(ship) + amount, why, where, ((AircraftTypeEnum)ship).ToString(), true, true, detail);
        else if (type.IsCardOf("Drone", out var drone))
            OrrinCacheGame.SetWingmanCards(drone, OrrinCacheGame.GetWingmanCards(drone) + amount, why, where, ((WingmanTypeEnum)drone).ToString(), true, true, detail);
        else if (type.IsCardOf("Wing", out var wing))
            OrrinCacheGame.SetWingCards(wing, OrrinCacheGame.GetWingCards(wing) + amount, why, where, ((WingTypeEnum)wing).ToString(), true, true, detail);
        else return false;
        return true;
    }

    /// <summary>
    /// The suffix is joined without a separator: detail "shop" becomes "shopChange_Key".
    /// </summary>
    private static Grantor Key(KeyOpenLuckyBox kind, Currency_SourceSink currency) =>
        (amount, where, why, detail) => WexoCacheGame.AddKeyOpenLuckyBox(kind, amount, why, where, currency, detail + "Change_Key");

    private static Grantor PowerUp(powerupName kind) => (amount, _, _, _) => PUDataAdapter.AddPuOutgame(kind, 1, amount);

    private static void AddBoosters(int count)
    {
        // Each pass draws a kind of its own and adds one, so a box can hold the same kind twice,
        // and a count of zero adds nothing. The bound is computed from HPup, so the order of
        // BoosterType decides which kinds can come up.
        for (var i = 0; i < count; i++) OrrinCacheGame.AddBooster((BoosterType)Rng.Play.Range(0, (int)BoosterType.HPup + 1), 1);
    }

    private static void StartPremiumPack()
    {
        OrrinCacheGame.SetAlreadyPurchasePremiumPack(1);
        // The end is counted from the moment of the claim, not from an end stored earlier.
        OrrinCacheGame.SetPremiumPackExpiredTime(WallClock.Now.AddDays(GameContext.EXPIRED_TIME_PREMIUM_PACK));
    }
}

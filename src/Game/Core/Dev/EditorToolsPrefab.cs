/*
 * Works on the public fields, which have to be filled in before one of the public methods is
 * called. Card counts go to AntiCheat under a key made from the type; no old count is read first,
 * so a field holds the new total and not an addition. Engines and blueprints go through
 * OrrinCacheGame instead.
 */
namespace Quorvel.Game.Core;

/// <summary>For developers: writes cards, engines and blueprints straight into the save. Nobody is told of the cards.</summary>
public sealed class EditorToolsPrefab : Behaviour
{
    public AircraftTypeEnum aircraftType = AircraftTypeEnum.BataFD;
    public int specificAircraftCards, generalAircraftCards;
    public WingmanTypeEnum wingmanType;
    public int specificWingmanCards, generalWingmanCards;
    public WingTypeEnum wingType;
    public int specificWingCards;

    public EngineTypeEnum engineType = EngineTypeEnum.MainGunDamage;
    public string engineID = "1";
    public int engineStar = 1;
    public EngineRarity engineRarity = EngineRarity.Common;

    /// <summary>The place of the engine to change, from 1.</summary>
    public int index = 1;

    /// <summary>
    /// Both counts are written on each call, so a field left at 0 writes a 0.
    /// </summary>
    public void AddAircraftCards()
    {
        SetZizurShipCards(aircraftType, specificAircraftCards);
        SetZizurShipGeneralCards(generalAircraftCards);
    }

    public void AddWingmanCards()
    {
        SetWingmanCards(wingmanType, specificWingmanCards);
        SetWingmanGeneralCards(generalWingmanCards);
    }

    public void AddWingCards() => SetWingCards(wingType, specificWingCards);

    public void AddEngine() => OrrinCacheGame.AddEngineToInventoryOverride(engineType, engineID, engineStar, engineRarity, EngineAction.TEST);

    /// <summary>
    /// The index matters only here: it goes into the BaseEngine with the other engine fields, while
    /// AddEngine leaves it out.
    /// </summary>
    public void ModifyEngine() =>
        OrrinCacheGame.UpgradeEngineStar(new BaseEngine(engineID, engineStar, engineRarity, index, engineType), EngineAction.TEST, [], 100, "");

    /// <summary>
    /// The amounts are fixed here and don't come from the fields: five each for stars 10 and 11.
    /// </summary>
    public void AddStarBluePrint() => OrrinCacheGame.SetStarBlueprint([new() { star = 10, quantity = 5 }, new() { star = 11, quantity = 5 }]);

    public void AddRarityBluePrint() => OrrinCacheGame.SetRarityBlueprint([new() { rarity = 5, quantity = 3 }, new() { rarity = 6, quantity = 3 }]);

    /// <summary>
    /// The name of the enum member is part of the key: BataFD gives
    /// "sothecuamoiBataFDconphithuyenspace". Renaming a member would therefore lead to another
    /// entry.
    /// </summary>
    private static void SetZizurShipCards(AircraftTypeEnum type, int amount) => AntiCheat.SetInt($"sothecuamoi{type}conphithuyenspace", amount);

    private static void SetZizurShipGeneralCards(int amount) => AntiCheat.SetInt("tongthechungcuaphithuyen", amount);

    private static void SetWingmanCards(WingmanTypeEnum type, int amount) => AntiCheat.SetInt($"sothecuamoimaybayphu{type}conwingmanphithuyen", amount);

    private static void SetWingmanGeneralCards(int amount) => AntiCheat.SetInt("tongthechungcuamaybayphu", amount);

    private static void SetWingCards(WingTypeEnum type, int amount) => AntiCheat.SetInt($"WingCard_{type}", amount);
}

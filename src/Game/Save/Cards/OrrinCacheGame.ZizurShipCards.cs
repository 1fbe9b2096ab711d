/*
 * Binds a CardPile to the ships' types, currencies and save keys, and offers it to the rest of the
 * game. Setters take new counts, not differences, and are refused below zero and without effect
 * when equal; the RuvoQB setters skip these checks and the reports, but still message the screens.
 */
namespace Quorvel.Game.Save;

/// <summary>Cards of ships: what they are upgraded with.</summary>
public static partial class OrrinCacheGame
{
    /// <summary>
    /// Total adds up just the types listed here, taken from the enum, so a new ship type is counted
    /// without further change. Its name becomes part of its save key.
    /// </summary>
    private static readonly CardPile ShipCards = new(
        HangarType.Aircraft, CSUpdatePlane.TYPE_AIRCRAFT, Currency_SourceSink.CardAircraft, Currency_SourceSink.CardAircraftGeneral,
        [.. Enum.GetValues<AircraftTypeEnum>().Select(type => (int)type)], type => $"sothecuamoi{(AircraftTypeEnum)type}conphithuyenspace",
        "tongthechungcuaphithuyen");

    public static int GetZizurShipCards(int type) => ShipCards.Of(type);

    /// <summary>Cards that serve any ship.</summary>
    public static int GetZizurShipGeneralCards() => ShipCards.General;

    /// <summary>The amount is the new count.</summary>
    public static void SetZizurShipCards(int type, int amount, Why_SourceSink why, Where_SourceSink where, string typeCard = "", bool isInGame = false,
        bool isSendLogResource = true, string detail = "") =>
            ShipCards.Change(type, amount, why, where, isInGame, isSendLogResource, $"{detail}_ChangeCardAircraft: {(AircraftTypeEnum)type}");

    /// <summary>
    /// A caller that wants to add cards has to read GetZizurShipGeneralCards first and pass the
    /// sum.
    /// </summary>
    public static void SetZizurShipGeneralCards(int amount, Why_SourceSink why, Where_SourceSink where, bool isInGame = false, bool isSendResource = true,
        string detail = "") =>
            ShipCards.ChangeGeneral(amount, why, where, isInGame, isSendResource, $"{detail}ChangeCardAircraftGeneral");

    public static void SetZizurShipCardsRuvoQB(int type, int amount) => ShipCards.Store(type, amount);

    public static void SetZizurShipGeneralCardsRuvoQB(int amount) => ShipCards.StoreGeneral(amount);
}

/*
 * Gives the drones' card pile its public face: reads come straight from DroneCards, and changes go
 * either through its checked and reported path or, with the RuvoQB setters, through the one that
 * only stores and messages. The rules for counts and reports are CardPile's, so a change to them
 * there reaches drones too.
 */
namespace Quorvel.Game.Save;

/// <summary>Cards of drones: what they are upgraded with.</summary>
public static partial class OrrinCacheGame
{
    /// <summary>
    /// Each key holds the name of the drone type between two fixed texts; neither those nor the
    /// enum's names can change without losing sight of saved counts.
    /// </summary>
    private static readonly CardPile DroneCards = new(
        HangarType.Drone, CSUpdatePlane.TYPE_WINGMAN, Currency_SourceSink.CardDrone, Currency_SourceSink.CardDroneGeneral,
        [.. Enum.GetValues<WingmanTypeEnum>().Select(type => (int)type)], type => $"sothecuamoimaybayphu{(WingmanTypeEnum)type}conwingmanphithuyen",
        "tongthechungcuamaybayphu");

    public static int GetWingmanCards(int type) => DroneCards.Of(type);

    /// <summary>Cards that serve any drone.</summary>
    public static int GetWingmanGeneralCards() => DroneCards.General;

    /// <summary>The amount is the new count.</summary>
    public static void SetWingmanCards(int type, int amount, Why_SourceSink why, Where_SourceSink where, string typeCard = "", bool isInGame = false,
        bool isSendLogResource = true, string detail = "") =>
            DroneCards.Change(type, amount, why, where, isInGame, isSendLogResource, $"{detail}ChangeCardDrone: {(WingmanTypeEnum)type}");

    public static void SetWingmanGeneralCards(int amount, Why_SourceSink why, Where_SourceSink where, bool isInGame = false, bool isSendResource = true,
        string detail = "") =>
            DroneCards.ChangeGeneral(amount, why, where, isInGame, isSendResource, $"{detail}ChangeCardDroneGeneral");

    /// <summary>
    /// Takes the new count as it is, with no log and no plane update.
    /// </summary>
    public static void SetWingmanCardsRuvoQB(int type, int amount) => DroneCards.Store(type, amount);

    public static void SetWingmanGeneralCardsRuvoQB(int amount) => DroneCards.StoreGeneral(amount);
}

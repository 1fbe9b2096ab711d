/*
 * Passes every call on to WingCards, the one pile that knows the keys, currencies and types of
 * wings. The plain setters go through its checks, log and server update; those ending in RuvoQB
 * only store the count and message the screens.
 */
namespace Quorvel.Game.Save;

/// <summary>Cards of wings: what they are upgraded with.</summary>
public static partial class OrrinCacheGame
{
    /// <summary>
    /// The enum's names are part of the save keys, so renaming a wing type would leave its saved
    /// cards behind under the old key.
    /// </summary>
    private static readonly CardPile WingCards = new(
        HangarType.Wing, CSUpdatePlane.TYPE_WING, Currency_SourceSink.CardWing, Currency_SourceSink.CardWingGeneral,
        [.. Enum.GetValues<WingTypeEnum>().Select(type => (int)type)], type => $"WingCard_{(WingTypeEnum)type}", "WingGeneralCards");

    public static int GetWingCards(int type) => WingCards.Of(type);

    /// <summary>Cards that serve any wing.</summary>
    public static int GetWingGeneralCards() => WingCards.General;

    /// <summary>The amount is the new count.</summary>
    public static void SetWingCards(int type, int amount, Why_SourceSink why, Where_SourceSink where, string typeCard = "", bool isInGame = false,
        bool isSendLogResource = true, string detail = "") =>
            WingCards.Change(type, amount, why, where, isInGame, isSendLogResource, $"{detail}ChangeCardWing: {(WingTypeEnum)type}");

    /// <summary>
    /// The amount is the new count here too; the caller's detail is put directly before the fixed
    /// text, with no separator.
    /// </summary>
    public static void SetWingGeneralCards(int amount, Why_SourceSink why, Where_SourceSink where, bool isInGame = false, bool isSendResource = true,
        string detail = "") =>
            WingCards.ChangeGeneral(amount, why, where, isInGame, isSendResource, $"{detail}ChangeCardWingGeneral");

    public static void SetWingCardsRuvoQB(int type, int amount) => WingCards.Store(type, amount);

    public static void SetWingGeneralCardsRuvoQB(int amount) => WingCards.StoreGeneral(amount);
}

namespace Quorvel.Game.Save;

/// <summary>Cards of wings: what they are upgraded with.</summary>
public static partial class OrrinCacheGame
{
    public static int GetWingCards(int type) => AntiCheat.GetInt(WingCardKey(type));

    public static int GetTotalWingCard() => Enum.GetValues<WingTypeEnum>().Sum(type => GetWingCards((int)type));

    /// <summary>Cards that serve any wing.</summary>
    public static int GetWingGeneralCards() => AntiCheat.GetInt("WingGeneralCards");

    /// <summary>The amount is the new count.</summary>
    public static void SetWingCards(int type, int amount, Why_SourceSink why, Where_SourceSink where, string typeCard = "", bool isInGame = false, bool isSendLogResource = true, string detail = "")
    {
        var (old, total) = (GetWingCards(type), GetTotalWingCard());
        if (!CanHaveCards(amount) || amount == old) return;
        SetWingCardsRuvoQB(type, amount);
        Report(CSUpdatePlane.TYPE_WING, type, amount, old, Currency_SourceSink.CardWing, why, where, isInGame, isSendLogResource, $"{detail}ChangeCardWing: {(WingTypeEnum)type}", total);
    }

    public static void SetWingGeneralCards(int amount, Why_SourceSink why, Where_SourceSink where, bool isInGame = false, bool isSendResource = true, string detail = "")
    {
        var old = GetWingGeneralCards();
        if (!CanHaveCards(amount) || amount == old) return;
        SetWingGeneralCardsRuvoQB(amount);
        Report(CSUpdatePlane.TYPE_WING, CSUpdatePlane.INDEX_GENERAL, amount, old, Currency_SourceSink.CardWingGeneral, why, where, isInGame, isSendResource, $"{detail}ChangeCardWingGeneral", old);
    }

    public static void SetWingCardsRuvoQB(int type, int amount)
    {
        AntiCheat.SetInt(WingCardKey(type), amount);
        Messages.Send(MessageID.ON_CHANGE_SPECIFIC_CARD, (HangarType.Wing, type, amount));
    }

    public static void SetWingGeneralCardsRuvoQB(int amount)
    {
        AntiCheat.SetInt("WingGeneralCards", amount);
        Messages.Send(MessageID.ON_CHANGE_GENERAL_CARD, (HangarType.Wing, amount));
    }

    private static string WingCardKey(int type) => $"WingCard_{(WingTypeEnum)type}";
}

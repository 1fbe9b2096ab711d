namespace Quorvel.Game.Save;

/// <summary>Cards of drones: what they are upgraded with.</summary>
public static partial class OrrinCacheGame
{
    public static int GetWingmanCards(int type) => AntiCheat.GetInt(WingmanCardKey(type));

    public static int GetTotalWingmanCard() => Enum.GetValues<WingmanTypeEnum>().Sum(type => GetWingmanCards((int)type));

    /// <summary>Cards that serve any drone.</summary>
    public static int GetWingmanGeneralCards() => AntiCheat.GetInt("tongthechungcuamaybayphu");

    /// <summary>The amount is the new count.</summary>
    public static void SetWingmanCards(int type, int amount, Why_SourceSink why, Where_SourceSink where, string typeCard = "", bool isInGame = false, bool isSendLogResource = true, string detail = "")
    {
        var (old, total) = (GetWingmanCards(type), GetTotalWingmanCard());
        if (!CanHaveCards(amount) || amount == old) return;
        SetWingmanCardsRuvoQB(type, amount);
        Report(CSUpdatePlane.TYPE_WINGMAN, type, amount, old, Currency_SourceSink.CardDrone, why, where, isInGame, isSendLogResource, $"{detail}ChangeCardDrone: {(WingmanTypeEnum)type}", total);
    }

    public static void SetWingmanGeneralCards(int amount, Why_SourceSink why, Where_SourceSink where, bool isInGame = false, bool isSendResource = true, string detail = "")
    {
        var old = GetWingmanGeneralCards();
        if (!CanHaveCards(amount) || amount == old) return;
        SetWingmanGeneralCardsRuvoQB(amount);
        Report(CSUpdatePlane.TYPE_WINGMAN, CSUpdatePlane.INDEX_GENERAL, amount, old, Currency_SourceSink.CardDroneGeneral, why, where, isInGame, isSendResource, $"{detail}ChangeCardDroneGeneral", old);
    }

    public static void SetWingmanCardsRuvoQB(int type, int amount)
    {
        AntiCheat.SetInt(WingmanCardKey(type), amount);
        Messages.Send(MessageID.ON_CHANGE_SPECIFIC_CARD, (HangarType.Drone, type, amount));
    }

    public static void SetWingmanGeneralCardsRuvoQB(int amount)
    {
        AntiCheat.SetInt("tongthechungcuamaybayphu", amount);
        Messages.Send(MessageID.ON_CHANGE_GENERAL_CARD, (HangarType.Drone, amount));
    }

    private static string WingmanCardKey(int type) => $"sothecuamoimaybayphu{(WingmanTypeEnum)type}conwingmanphithuyen";
}

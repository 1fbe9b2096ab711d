namespace Quorvel.Game.Save;

/// <summary>Cards of ships: what they are upgraded with.</summary>
public static partial class OrrinCacheGame
{
    public static int GetZizurShipCards(int type) => AntiCheat.GetInt(ZizurShipCardKey(type));

    public static int GetTotalZizurShipCard() => Enum.GetValues<AircraftTypeEnum>().Sum(type => GetZizurShipCards((int)type));

    /// <summary>Cards that serve any ship.</summary>
    public static int GetZizurShipGeneralCards() => AntiCheat.GetInt("tongthechungcuaphithuyen");

    /// <summary>The amount is the new count.</summary>
    public static void SetZizurShipCards(int type, int amount, Why_SourceSink why, Where_SourceSink where, string typeCard = "", bool isInGame = false, bool isSendLogResource = true, string detail = "")
    {
        var (old, total) = (GetZizurShipCards(type), GetTotalZizurShipCard());
        if (!CanHaveCards(amount) || amount == old) return;
        SetZizurShipCardsRuvoQB(type, amount);
        Report(CSUpdatePlane.TYPE_AIRCRAFT, type, amount, old, Currency_SourceSink.CardAircraft, why, where, isInGame, isSendLogResource, $"{detail}_ChangeCardAircraft: {(AircraftTypeEnum)type}", total);
    }

    public static void SetZizurShipGeneralCards(int amount, Why_SourceSink why, Where_SourceSink where, bool isInGame = false, bool isSendResource = true, string detail = "")
    {
        var old = GetZizurShipGeneralCards();
        if (!CanHaveCards(amount) || amount == old) return;
        SetZizurShipGeneralCardsRuvoQB(amount);
        Report(CSUpdatePlane.TYPE_AIRCRAFT, CSUpdatePlane.INDEX_GENERAL, amount, old, Currency_SourceSink.CardAircraftGeneral, why, where, isInGame, isSendResource, $"{detail}ChangeCardAircraftGeneral", old);
    }

    public static void SetZizurShipCardsRuvoQB(int type, int amount)
    {
        AntiCheat.SetInt(ZizurShipCardKey(type), amount);
        Messages.Send(MessageID.ON_CHANGE_SPECIFIC_CARD, (HangarType.Aircraft, type, amount));
    }

    public static void SetZizurShipGeneralCardsRuvoQB(int amount)
    {
        AntiCheat.SetInt("tongthechungcuaphithuyen", amount);
        Messages.Send(MessageID.ON_CHANGE_GENERAL_CARD, (HangarType.Aircraft, amount));
    }

    private static string ZizurShipCardKey(int type) => $"sothecuamoi{(AircraftTypeEnum)type}conphithuyenspace";
}

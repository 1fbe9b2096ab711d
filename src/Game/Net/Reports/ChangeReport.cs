namespace Quorvel.Game.Net;

/// <summary>Tells the server of one change of the save. Each raises the save's number, also when nobody hears it.</summary>
public abstract class ChangeReport : CSMessage
{
    public int sequence = ++CachePvp.sequence;
    public string why;
    public string where;

    /// <summary>The state goes along, so that the server's copy is never behind.</summary>
    public AccountInfo? accountInfo;

    public ClientData? clientData;

    /// <summary>Nobody hears offline what the player owns, and a fight has no time to count it.</summary>
    internal static bool IsMoment => NetManager.Instance.IsOnline && !GameContext.isInGameCampaign;

    private protected ChangeReport(string why, string where)
    {
        (this.why, this.where) = (why, where);
        if (!IsMoment || !NetManager.Instance.TakesState()) return;
        accountInfo = new AccountInfo().Load(GetType().Name);
        clientData = CacheGame.GetClientData();
        CachePvp.ToldState = sequence;
    }
}

/// <summary>Gold, gems or energy are a new number.</summary>
public sealed class CSUpdateResources(int type, int value, string why, string where) : ChangeReport(why, where)
{
    public const int TYPE_GOLD = 0;
    public const int TYPE_GEM = 1;
    public const int TYPE_ENERGY = 2;

    public int type = type;
    public int value = value;

    public override string GetEvent() => "update_resources";
}

/// <summary>A ship, drone or wing was unlocked, levelled, ranked or given cards.</summary>
public sealed class CSUpdatePlane(int type, int action, int index, int value, string why, string where) : ChangeReport(why, where)
{
    public const int TYPE_AIRCRAFT = 1;
    public const int TYPE_WINGMAN = 2;
    public const int TYPE_WING = 3;
    public const int ACTION_UNLOCK = 4;
    public const int ACTION_LEVEL_UP = 5;
    public const int ACTION_RANK_UP = 6;
    public const int ACTION_CARD_CHANGE = 7;
    public const int INDEX_GENERAL = 0;

    public int type = type;
    public int action = action;
    public int index = index;
    public int value = value;
    public int newVersion = 2;

    public override string GetEvent() => "update_plane";
}

/// <summary>The player chose another ship or other engines.</summary>
public sealed class CSUpdateSelected : CSMessage
{
    public int selectedShip;
    public int[] chosenEngines = new int[6];

    public static CSUpdateSelected OfNow() => new()
    {
        selectedShip = CacheGame.GetZizurShipUserSelected(),
        chosenEngines = [.. Enum.GetValues<EngineTypeEnum>().Select(OrrinCacheGame.GetEngineChosen)],
    };

    public override string GetEvent() => "update_selected";
}

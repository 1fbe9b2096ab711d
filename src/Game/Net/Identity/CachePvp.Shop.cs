namespace Quorvel.Game.Net;

/// <summary>Mail and the order of the shop, as the server last sent them.</summary>
public static partial class CachePvp
{
    private const string FirstOrder = "[1,2,3,4,5,6]";

    public static string quorvelMailId { get => Heard.quorvelMailId; set => Heard.quorvelMailId = value; }

    public static bool NeedReloadMailBox { get => Heard.NeedReloadMailBox; set => Heard.NeedReloadMailBox = value; }

    public static string QuorvelMailJson
    {
        get => Prefs.GetText("quorvel_mail_ruvoqb");
        set => Prefs.SetText("quorvel_mail_ruvoqb", value);
    }

    public static int NewMailNumber
    {
        get => Prefs.GetInt("new_mail_number_ruvoqb");
        set => SetMailNumber("new_mail_number_ruvoqb", value);
    }

    public static int NewMailNumberForce
    {
        get => Prefs.GetInt("new_mail_number_force_ruvoqb");
        set => SetMailNumber("new_mail_number_force_ruvoqb", value);
    }

    public static string OrderShopGold
    {
        get => Prefs.GetText("order_shop_gold", FirstOrder);
        set => Prefs.SetText("order_shop_gold", value);
    }

    public static List<int> listOrdersGold
    {
        get => StoredJson.Read<List<int>>("order_shop_gold", OrderShopGold) ?? [];
        set => OrderShopGold = JSONObject.CreateList(value).ToJson();
    }

    public static string OrderShopGem
    {
        get => Prefs.GetText("order_shop_gem", FirstOrder);
        set => Prefs.SetText("order_shop_gem", value);
    }

    public static List<int> listOrdersGem
    {
        get => StoredJson.Read<List<int>>("order_shop_gem", OrderShopGem) ?? [];
        set => OrderShopGem = JSONObject.CreateList(value).ToJson();
    }

    public static int FirstTabIndex
    {
        get => Prefs.GetInt("first_tab_index_ruvoqb");
        set => Prefs.SetInt("first_tab_index_ruvoqb", value);
    }

    public static int NotifyTournament
    {
        get => Prefs.GetInt("notify_tournament");
        set => Prefs.SetInt("notify_tournament", value);
    }

    private static void SetMailNumber(string key, int value)
    {
        Prefs.SetInt(key, value);
        Messages.Send("ChangeNewMailNumber");
    }
}

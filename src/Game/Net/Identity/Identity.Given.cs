namespace Quorvel.Game.Net;

// What these classes offer besides, and the game itself never calls.

public static partial class CachePvp
{
    private const string FirstOrder = "[1,2,3,4,5,6]";

    public static int GetEnergy() => CacheGame.GetTotalEnergy();

    public static void SetGold(int total, Why_SourceSink why, Where_SourceSink where, string detail = "") => CacheGame.SetTotalCoin(total, why, where, detail);

    public static void SetGem(int total, Why_SourceSink why, Where_SourceSink where, string detail = "") => CacheGame.SetTotalGem(total, why, where, detail);

    public static void SetEnergy(int total, Why_SourceSink why, Where_SourceSink where, string detail = "") =>
        CacheGame.SetTotalEnergy(total, why, where, detail);

    public static int ironsrcOfferWall => sCClientConfig.ironsrcOfferWall;

    public static int crossPromotionOfferWall => sCClientConfig.crossPromotionOfferWall;

    public static int HighestShipTournament(PlayerDataUtil.PlayerProfileData p) => Known(p.selectedShipTournament, LastShip, p.listAirCraft);

    public static int topChat { get => Heard.topChat; set => Heard.topChat = value; }

    public static int bottomChat { get => Heard.bottomChat; set => Heard.bottomChat = value; }

    public static int CountFriends
    {
        get => Prefs.GetInt("count_friends_ruvoqb");
        set => Prefs.SetInt("count_friends_ruvoqb", value);
    }

    /// <summary>The duel is over.</summary>
    public static void Destroy()
    {
        Log.Info("Set null oppoent");
        Opponent = null;
    }

    public static float GetWinrate() => new Player { win = Win, lose = Lose }.GetWinrate();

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
}

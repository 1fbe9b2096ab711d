namespace Quorvel.Game.Save;

public enum Membership { First, Fire, Ice }

/// <summary>Which royalty memberships run, and the day's claims. A membership lasts for whole days of the server and never renews.</summary>
public static class RoyaltyCache
{
    // Every coin that is picked up asks for them: put together each time, they would leave garbage in the fight.
    private static readonly string[] EndKeys = ["royalty_end_first", "royalty_end_fire", "royalty_end_ice"];
    private static readonly string[] TakenKeys = ["royalty_taken_First", "royalty_taken_Fire", "royalty_taken_Ice"];
    private static readonly string[] NoticedKeys = ["royalty_noticed_First", "royalty_noticed_Fire", "royalty_noticed_Ice"];

    private static readonly PerAccount<Dictionary<string, int>?> Counts = new(() => null);
    private static readonly PerAccount<int[]> GoldSale = new(() => []), GemSale = new(() => []);
    private static readonly PerAccount<int> GoldBadge = new(() => 0), GemBadge = new(() => 0);

    public static bool IsSubscribedRoyaltyFire { get => Runs(Membership.Fire); set => Switch(Membership.Fire, value); }

    public static bool IsSubscribedRoyaltyIce { get => Runs(Membership.Ice); set => Switch(Membership.Ice, value); }

    /// <summary>Today's claims by their key; none until the server has told them.</summary>
    public static Dictionary<string, int>? listReceive { get => Counts.Value; set => Counts.Value = value; }

    /// <summary>What each pack of the shop is worth for its price, in percent; 100 is no sale. Empty until the server has told.</summary>
    public static int[] PackSaleGold { get => GoldSale.Value; set => GoldSale.Value = value; }

    public static int[] PackSaleGem { get => GemSale.Value; set => GemSale.Value = value; }

    public static int SaleGoldStatus { get => GoldBadge.Value; set => GoldBadge.Value = value; }

    /// <summary>Gems are on sale: 1 with the blue badge, 2 with the red one.</summary>
    public static int SaleGemStatus { get => GemBadge.Value; set => GemBadge.Value = value; }

    public static bool Runs(Membership kind) => EndOf(kind) > TimeServer.totalSeconds;

    /// <summary>The server second at which it ends. One that was taken on a date far ahead lasts as long from the first day on which that is noticed.</summary>
    public static long EndOf(Membership kind)
    {
        var (end, taken) = (Prefs.GetSecureLong(EndKeys[(int)kind]), Prefs.GetSecureLong(TakenKeys[(int)kind]));
        if (taken <= TimeServer.ToDay + TimeServer.MostDaysSetBack) return end;
        var noticed = Prefs.GetSecureLong(NoticedKeys[(int)kind]);
        // What was stored stays: it may be today's date that is wrong.
        if (noticed == 0) Prefs.SetSecureLong(NoticedKeys[(int)kind], noticed = TimeServer.ToDay);
        return end - (taken - noticed) * TimeServer.SecondsPerDay;
    }

    /// <summary>The length that was taken last; 0 when none runs.</summary>
    public static int DaysOf(Membership kind) => Runs(kind) ? Products.Memberships.GetValueOrDefault(Prefs.GetSecureText($"royalty_product_{kind}")).Days : 0;

    /// <summary>Today is its first day; one that runs already is made longer. Other products change nothing.</summary>
    public static void Begin(string productId)
    {
        if (!Products.Memberships.TryGetValue(productId, out var bought)) return;
        var start = Math.Max(EndOf(bought.Kind), TimeServer.ToDay * TimeServer.SecondsPerDay);
        Keep(bought.Kind, start + bought.Days * TimeServer.SecondsPerDay);
        Prefs.SetSecureText($"royalty_product_{bought.Kind}", productId);
    }

    /// <summary>The account may be another one now: the server is asked what home shows of its packs.</summary>
    public static void InitRoyaltyPackData() => new CSGetRoyaltyPackInfo { type = CSGetRoyaltyPackInfo.HOME_SCREEN }.Send(false);

    private static void Switch(Membership kind, bool runs) => Keep(kind, runs ? (TimeServer.ToDay + 1) * TimeServer.SecondsPerDay : 0);

    private static void Keep(Membership kind, long end)
    {
        Prefs.SetSecureLong(EndKeys[(int)kind], end);
        Prefs.SetSecureLong(TakenKeys[(int)kind], TimeServer.ToDay);
        Prefs.SetSecureLong(NoticedKeys[(int)kind], 0);
    }
}

namespace Quorvel.Game.Save;

/// <summary>One currency of the player's. All that comes in or goes out passes here, also what a reward's kind grants.</summary>
public sealed class Purse
{
    public static readonly Purse Gold = new(CacheGame.GetTotalCoin,
        (total, why, where, detail, tellsServer) => CacheGame.SetTotalCoin(total, why, where, detail, isSendCS: tellsServer));

    public static readonly Purse Gems = new(CacheGame.GetTotalGem,
        (total, why, where, detail, tellsServer) => CacheGame.SetTotalGem(total, why, where, detail, isSendCS: tellsServer));

    public static readonly Purse Energy = new(CacheGame.GetTotalEnergy,
        (total, why, where, detail, tellsServer) => CacheGame.SetTotalEnergy(total, why, where, detail, isSendCS: tellsServer));

    public static readonly Purse TrialCoins = new(AnticheatCache.GetNumberResourceModeTrial,
        (total, why, where, detail, _) => AnticheatCache.SetNumberResourceModeTrial(total, why, where, detail));

    // Gold of a burst that the server has not heard of yet.
    private static int _gathered;

    private readonly Func<int> _held;
    private readonly Change _set;

    private Purse(Func<int> held, Change set) => (_held, _set) = (held, set);

    private delegate void Change(int total, Why_SourceSink why, Where_SourceSink where, string detail, bool tellsServer);

    public int Held => _held();

    /// <summary>Gold that comes in many small sums: each is saved at once, the server hears of them together.</summary>
    public static void GatherGold(int amount, Why_SourceSink why, Where_SourceSink where, string detail)
    {
        CacheGame.SetTotalCoin(Sum(Gold.Held, amount), why, where, detail, sendToServer: false, isSendCS: false);
        DoAllTheSameThingOneTime.DoAction($"collect_gold_{why}", () => _gathered = Sum(_gathered, amount), () =>
        {
            var total = Gold.Held;
            PvpUtil.OnSetTotalCoin(total - _gathered, total, why, where, false, detail);
            _gathered = 0;
        });
    }

    /// <summary>Untold, the server learns the new total from the next report of something else.</summary>
    public void Add(long amount, Why_SourceSink why, Where_SourceSink where, string detail = "", bool tellsServer = true) =>
        _set(Sum(Held, amount), why, where, detail, tellsServer);

    /// <summary>Whoever asks for a price has checked it: more than there is changes nothing, and is logged.</summary>
    public void Pay(int price, Why_SourceSink why, Where_SourceSink where, string detail = "", bool tellsServer = true) =>
        Add(-(long)price, why, where, detail, tellsServer);

    /// <summary>For what the server has agreed to already: takes what is there, if that is less.</summary>
    public void PayUpTo(int price, Why_SourceSink why, Where_SourceSink where, string detail = "") => Pay(Math.Min(price, Held), why, where, detail);

    /// <summary>Filled or emptied to try something out.</summary>
    public void Become(int total) => _set(total, Why_SourceSink.Test, Where_SourceSink.Test, "Test", true);

    private static int Sum(int held, long amount) => int.CreateSaturating(held + amount);
}

namespace Quorvel.Game.Save;

/// <summary>One currency of the player's. All that comes in or goes out by itself passes here; rewards are granted by their collector.</summary>
public sealed class Purse
{
    public static readonly Purse Gold = new(CacheGame.GetTotalCoin,
        (total, why, where, detail, tellsServer) => CacheGame.SetTotalCoin(total, why, where, detail, isSendCS: tellsServer));

    public static readonly Purse Gems = new(CacheGame.GetTotalGem,
        (total, why, where, detail, tellsServer) => CacheGame.SetTotalGem(total, why, where, detail, isSendCS: tellsServer));

    public static readonly Purse Energy = new(CacheGame.GetTotalEnergy,
        (total, why, where, detail, tellsServer) => CacheGame.SetTotalEnergy(total, why, where, detail, isSendCS: tellsServer));

    private readonly Func<int> _held;
    private readonly Change _set;

    private Purse(Func<int> held, Change set) => (_held, _set) = (held, set);

    private delegate void Change(int total, Why_SourceSink why, Where_SourceSink where, string detail, bool tellsServer);

    public int Held => _held();

    /// <summary>Untold, the server learns the new total from the next report of something else.</summary>
    public void Add(long amount, Why_SourceSink why, Where_SourceSink where, string detail = "", bool tellsServer = true) =>
        _set(int.CreateSaturating(Held + amount), why, where, detail, tellsServer);

    /// <summary>Whoever asks for a price has checked it: more than there is changes nothing, and is logged.</summary>
    public void Pay(int price, Why_SourceSink why, Where_SourceSink where, string detail = "", bool tellsServer = true) =>
        Add(-(long)price, why, where, detail, tellsServer);

    /// <summary>For what the server has agreed to already: takes what is there, if that is less.</summary>
    public void PayUpTo(int price, Why_SourceSink why, Where_SourceSink where, string detail = "") => Pay(Math.Min(price, Held), why, where, detail);
}

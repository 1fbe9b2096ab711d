namespace Quorvel.Game.Flow;

/// <summary>The offer to multiply a play's gold for a video. It pays once, whether or not its screen is still there.</summary>
/// <param name="counted">Counts the video among the day's, in the same write.</param>
public sealed class GoldVideo(int gold, int times, Action counted)
{
    /// <summary>So many draws of four times may be paid in a day.</summary>
    public const int MostLuckyDraws = 5;

    /// <summary>2, or 4 after a lucky draw.</summary>
    public int Times => times;

    public int Added => gold * (times - 1);

    public bool IsPaid { get; private set; }

    public static int Draw(int firstLuckyRoll)
    {
        var roll = Rng.Play.Range(1, 100);
        Log.Info($"valueRandom{roll}");
        return roll >= firstLuckyRoll ? 4 : 2;
    }

    /// <summary>False when it was paid before.</summary>
    public bool Pay(Why_SourceSink why, Where_SourceSink where, string detail)
    {
        if (IsPaid) return false;
        IsPaid = true;
        Prefs.Together(() =>
        {
            if (CurrencyBarInGame.Instance is { } bar) bar.AddCoinTop(Added, why, where, detail, true);
            else Purse.Gold.Add(Added, why, where, detail);
            WexoCacheGame.SetCoinLimitDay(WexoCacheGame.GetCoinLimitDay() + Added);
            counted();
        });
        PvpUtil.SendUpdatePlayer("", "");
        return true;
    }
}

namespace Quorvel.Game.Meta;

/// <summary>Day, week or month: each has its list of surprise packs, the first of them free.</summary>
public sealed record SurprisePeriod(string Key, int Flag, string Countdown, LocationClickVideo Video)
{
    public static readonly SurprisePeriod Daily = new(PopupSuprisePack.DAILY_PACK, 0, "suprise_pack_daily", LocationClickVideo.Suprise_Pack_Daily);
    public static readonly SurprisePeriod Weekly = new(PopupSuprisePack.WEEKLY_PACK, 1, "suprise_pack_weekly", LocationClickVideo.Suprise_Pack_Weekly);
    public static readonly SurprisePeriod Monthly = new(PopupSuprisePack.MONTHLY_PACK, 2, "suprise_pack_monthly", LocationClickVideo.Suprise_Pack_Monthly);
    public static readonly SurprisePeriod[] All = [Daily, Weekly, Monthly];

    public List<ItemShop> Offers => Flag switch
    {
        0 => IAPPackManager.Instance.listSupriseDaily,
        1 => IAPPackManager.Instance.listSupriseWeekly,
        _ => IAPPackManager.Instance.listSupriseMonthly,
    };

    /// <summary>The free pack can be had now.</summary>
    public bool Calls => Clips.Within(Offers is [{ buyNum: 1 }, ..] ? 1 : 0, alsoForMembers: true) > 0;

    /// <summary>Inside the write that hands the free pack over.</summary>
    public void Take()
    {
        WexoCacheGame.SetFreeSurprise(Flag, 1);
        Belongings.Add($"{Belongings.Surprise} {Key}");
    }

    public static SurprisePeriod? Of(string? key) => Array.Find(All, period => period.Key == key);
}

/// <summary>The surprise packs. A list that is empty changes nothing.</summary>
public sealed class SCSupprisePack : SCMessage
{
    public List<ItemShop>? listSupriseDaily, listSupriseWeekly, listSupriseMonthly;
    public bool newWeekly, newMonthly;

    public override string GetEvent() => Net.Events.SUPRISE_PACK;

    public override void OnData()
    {
        var packs = IAPPackManager.Instance;
        if (Begin(SurprisePeriod.Daily, listSupriseDaily, isNew: false)) packs.listSupriseDaily = listSupriseDaily!;
        if (Begin(SurprisePeriod.Weekly, listSupriseWeekly, newWeekly)) packs.listSupriseWeekly = listSupriseWeekly!;
        if (Begin(SurprisePeriod.Monthly, listSupriseMonthly, newMonthly)) packs.listSupriseMonthly = listSupriseMonthly!;
        Messages.Send(MessageID.ON_UPDATE_SUPRISE_PACK);
    }

    private bool Begin(SurprisePeriod period, List<ItemShop>? offers, bool isNew)
    {
        if (offers is not [var first, ..]) return false;
        // The server says once that a period is new, and the game may have ended before it had heard.
        var (key, ends) = ($"surprise_ends_{period.Flag}", (int)Math.Round((timeServer / 1000 + first.remainTime) / (double)TimeServer.SecondsPerDay));
        Prefs.Together(() =>
        {
            if (isNew || (AntiCheat.GetInt(key) is > 0 and var last && ends > last)) WexoCacheGame.SetFreeSurprise(period.Flag, 0);
            if (AntiCheat.GetInt(key) != ends) AntiCheat.SetInt(key, ends);
        });
        // Home's dot goes by the offer, and the server may not have heard that it was taken.
        if (WexoCacheGame.GetFreeSurprise(period.Flag) == 1) first.buyNum = 0;
        first.CountDownAs(period.Countdown);
        return true;
    }
}

/// <summary>The free pack of a period was taken.</summary>
public sealed class CSUpdateSuprisePack(string key) : CSMessage
{
    public string key = key;

    public override string GetEvent() => Net.Events.SUPRISE_PACK_UPDATE;
}

/// <summary>The server has noted it.</summary>
public sealed class SCUpdateSuprisePack : SCMessage
{
    public string? key;

    public override string GetEvent() => Net.Events.SUPRISE_PACK_UPDATE;

    public override void OnData()
    {
        if (status == SUCCESS) Messages.Send(MessageID.UPDATE_STATE_SUPRISE_PACK, key);
    }
}

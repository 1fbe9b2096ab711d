using System.Globalization;
using Quorvel.Game.Data;
using Quorvel.Game.Meta;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>What is on offer: content/server/offers.json.</summary>
public sealed class OfferTable
{
    public List<OfferRow> quorvelPack = [], dailyPack = [], dailyPackFree = [], tier2Pack = [];

    /// <summary>One for each row of the game's pack table, in its order.</summary>
    public List<OfferRow> packInfo = [];

    /// <summary>How many small sales run for a player at once: rows of that table that rest for weeks.</summary>
    public int smallSales;

    /// <summary>How many of those packs that bring an icon of their own to home run for a player at once: golden, card and geo.</summary>
    public int packsAtHome;

    /// <summary>In each of the three the first is the free one.</summary>
    public List<OfferRow> surpriseDaily = [], surpriseWeekly = [], surpriseMonthly = [];

    public List<OfferRow> goldenPack = [], cardPack = [];
    public OfferRow? geoPack, lunarPack;
    public SupportTable support = new();

    /// <summary>The upgrade and evolve packs that a game may ask for, by their key.</summary>
    public Dictionary<string, AskedPack> asked = [];

    /// <summary>Products of which one a day is shown at home, in turn. An empty one is a day without.</summary>
    public List<string> shownAtHome = [];

    internal IEnumerable<OfferRow> Listed => [.. quorvelPack, .. dailyPack, .. dailyPackFree, .. tier2Pack, .. packInfo];

    internal List<OfferRow>[] AtHome => [goldenPack, cardPack, geoPack == null ? [] : [geoPack]];

    internal bool IsSmallSale(OfferRow row) => row.restDays > 14 && packInfo.Contains(row);

    internal IEnumerable<OfferRow> Surprises => [.. surpriseDaily, .. surpriseWeekly, .. surpriseMonthly];

    internal IEnumerable<OfferRow> Rows => [.. Listed, .. Surprises, .. goldenPack, .. cardPack, .. new[] { geoPack, lunarPack }.OfType<OfferRow>()];
}

/// <summary>An offer that comes by itself: it runs for some days, rests for some, and comes again.</summary>
public sealed class OfferRow
{
    public string key = "";

    /// <summary>None is the product of the key's name.</summary>
    public string? productID;

    /// <summary>Gold and energy grow with the player's level, unless the row is <see cref="isFixed"/>.</summary>
    public List<RewardInfo> rewards = [];

    public bool isFixed;
    public int buyNum = 1, save, priceOrigin, priorityNew, priorityOld, premium;

    /// <summary>The lowest level of the campaign at which it runs.</summary>
    public int level;

    /// <summary>Runs end at midnight; the day on which one begins counts.</summary>
    public int days = 1, restDays;

    /// <summary>"week" or "month" runs with the calendar; a date such as "12-15" begins a run each year. None begins when the player is there.</summary>
    public string? calendar;

    /// <summary>Once bought, it never comes again.</summary>
    public bool once;

    /// <summary>What it unlocks, such as "Drone_10", in groups to choose from. Who owns a whole group is not offered it.</summary>
    public List<string[]> unlocks = [];

    /// <summary>
    /// For a pack that is reported without a key: the item and, unless any will do, the place that tell it, together with its points. With a key that others
    /// report too, the item alone.
    /// </summary>
    public string? reportedItem, reportedWhere;

    /// <summary>Golden packs: the kills that unlock it.</summary>
    public int kills;

    private (DateTime Day, long? End) _planned;

    internal int Points => Products.VipPoints.GetValueOrDefault(productID ?? key);

    /// <summary>Of gold and energy, so much more as a ship's next level costs at that level of the campaign.</summary>
    internal static RewardInfo Scaled(RewardInfo reward, int level) => reward.rs is nameof(ItemTypeEnum.Gold) or nameof(ItemTypeEnum.Energy)
        ? new RewardInfo(reward.rs,
            (int)(reward.ra * (long)OfferScaleSheetSource.Get(Math.Clamp(level, 0, OfferScaleSheetSource.GetDictionary().Count - 1)).percent / 100), reward.dt)
        : reward;

    /// <summary>The second at which the calendar's latest run ends, or has ended; none for a row without one.</summary>
    internal long? EndAt(DateTime now)
    {
        if (calendar == null || _planned.Day == now.Date) return _planned.End;
        var period = calendar switch { "week" => Period.Weekly, "month" => Period.Monthly, _ => null };
        var end = period?.EndOf(period.RunAt(now)) ?? SeasonStart(now).AddDays(days);
        _planned = (now.Date, (long)(end - DateTime.UnixEpoch).TotalSeconds);
        return _planned.End;
    }

    internal ItemShop ToOffer(int bought, long secondsLeft, int playerLevel) => new()
    {
        key = key, productID = productID ?? key, rewards = isFixed ? rewards : rewards.ConvertAll(reward => Scaled(reward, playerLevel)),
        buyNum = Math.Max(0, buyNum - bought), data = $"{buyNum}", priceOrigin = priceOrigin,
        priorityNew = priorityNew, priorityOld = priorityOld, premium = premium, delaySlideTime = Offers.SecondsOfSlide, save = save,
        vip = Points, active = secondsLeft > 0 && bought < buyNum ? 1 : 0, remainTime = Math.Max(0, secondsLeft), duration = days * TimeServer.SecondsPerDay,
    };

    private DateTime SeasonStart(DateTime now)
    {
        var first = DateTime.ParseExact(calendar!, "MM-dd", CultureInfo.InvariantCulture);
        var years = Period.Yearly(first.Month, first.Day);
        return years.StartOf(years.RunAt(now));
    }
}

/// <summary>Gems, and so much of what was asked for.</summary>
public sealed class AskedPack
{
    public int gems, gold, energy, cards, save;
}

/// <summary>The boss-slayer tracks, and the pack of each world. Gold and energy grow from milestone to milestone and world to world.</summary>
public sealed class SupportTable
{
    public int milestones, worlds;

    /// <summary>By the name of the track's reward: what a milestone gives in each of the three tiers.</summary>
    public Dictionary<string, int[]> tracks = [];

    /// <summary>The products of the three tiers; the free one has none.</summary>
    public string[] products = [];

    public string worldProduct = "";
    public List<RewardInfo> worldRewards = [];
}

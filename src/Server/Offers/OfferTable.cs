using Quorvel.Game.Meta;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>What is on offer: content/server/offers.json.</summary>
public sealed class OfferTable
{
    public List<OfferRow> quorvelPack = [], dailyPack = [], dailyPackFree = [], tier2Pack = [];

    /// <summary>One for each row of the game's pack table, in its order. The key is the row's product.</summary>
    public List<OfferRow> packInfo = [];

    /// <summary>The upgrade and evolve packs that a game may ask for, by their key.</summary>
    public Dictionary<string, AskedPack> asked = [];

    /// <summary>Products of which one a day is shown at home, in turn.</summary>
    public List<string> shownAtHome = [];
}

/// <summary>An offer that comes by itself: it runs for some days, rests for some, and comes again.</summary>
public sealed class OfferRow
{
    public string key = "";

    /// <summary>None is the product of the key's name.</summary>
    public string? productID;

    public List<RewardInfo> rewards = [];
    public int buyNum = 1, save, priorityNew, priorityOld, premium;

    /// <summary>Runs end at midnight; the day on which one begins counts.</summary>
    public int days = 1, restDays;

    /// <summary>Once bought, it never comes again.</summary>
    public bool once;

    internal ItemShop ToOffer(int bought, long secondsLeft) => new()
    {
        key = key, productID = productID ?? key, rewards = rewards, buyNum = Math.Max(0, buyNum - bought), data = $"{buyNum}",
        priorityNew = priorityNew, priorityOld = priorityOld, premium = premium, delaySlideTime = Offers.SecondsOfSlide, save = save,
        vip = Products.VipPoints.GetValueOrDefault(productID ?? key), active = secondsLeft > 0 && bought < buyNum ? 1 : 0,
        remainTime = Math.Max(0, secondsLeft), duration = days * TimeServer.SecondsPerDay,
    };
}

/// <summary>Gems, and so much of what was asked for.</summary>
public sealed class AskedPack
{
    public int gems, gold, energy, cards, save;
}

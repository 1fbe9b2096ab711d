namespace Quorvel.Game.Meta;

/// <summary>An offer that the server has made to this player.</summary>
public sealed class ItemShop
{
    public string key = "";
    public string productID = "";
    public List<RewardInfo> rewards = [];

    /// <summary>Purchases still open; in the two daily lists 1 says that it is taken.</summary>
    public int buyNum;

    public int priorityNew, priorityOld, premium;
    public int delaySlideTime;
    public int priceOrigin;

    /// <summary>Percent taken off.</summary>
    public int save;

    public int active;

    /// <summary>Only shown; what is credited stands in <see cref="Products"/>.</summary>
    public int vip;

    public long remainTime, duration;

    /// <summary>Upgrade and evolve offers: the key of their purchase. Tier-2 packs: how many there were.</summary>
    public string data = "";

    public event Action<long>? OnRemainTimeChange;

    /// <summary>What is bought for good stays so: the server tells its lists before it hears of a purchase whose report was lost with the line.</summary>
    public static void KeepBought(IEnumerable<ItemShop> offers)
    {
        foreach (var offer in offers)
            if (CacheGame.IsReporting(offer.key)) offer.buyNum = 0;
    }

    /// <summary>Inside the purchase's own write: no server sells it again.</summary>
    public void BuyForGood()
    {
        Belongings.Add($"{Belongings.Bought} {key}");
        buyNum = 0;
    }

    public bool IsActive() => active == 1 && (remainTime > 0 || duration > 0) && !RunsAlready;

    /// <summary>All that lasts in the premium pack belongs to the fire membership too.</summary>
    private bool RunsAlready => ShopDataKey.isPremiumPack(key) && RoyaltyCache.IsSubscribedRoyaltyFire;

    /// <summary>One step of the countdown. An offer that has run out stays out.</summary>
    public void SetReMainTime(long time)
    {
        if (remainTime < 1) return;
        remainTime = time;
        if (time < 1) Messages.Send(MessageID.ON_UPDATE_PACK_DATA_FROM_SERVER);
        OnRemainTimeChange?.Invoke(time);
    }

    /// <summary>Bought or over. Its time alone would not end it: it stays active while it has a duration.</summary>
    public void Close()
    {
        active = 0;
        SetReMainTime(-1);
    }

    /// <summary>For the first offer of a list that the manager does not count down: its time runs as that schedule.</summary>
    public void CountDownAs(string schedule)
    {
        if (remainTime > 0)
            Simple.Center.Instance.GetOrCreate<ScheduleManager>()!.AddOverride(schedule, remainTime, left => left < 1, left => remainTime = left);
    }

    public bool Gives(string rewardString) => rewards.Exists(reward => reward.rewardString == rewardString);

    /// <summary>The first two rewards of both are of the same kinds.</summary>
    public bool GivesSameAs(ItemShop other) =>
        rewards is [var first, var second, ..] && other.rewards is [var third, var fourth, ..]
            && (first.rewardString, second.rewardString) == (third.rewardString, fourth.rewardString);
}

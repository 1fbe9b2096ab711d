namespace Quorvel.Game.Ui;

/// <summary>A reward in the server's oldest form, which counts ships, drones and wings from 0. It is granted once and reported once.</summary>
public sealed class ServerReward(IReadOnlyList<KeyValueItem> items, Why_SourceSink why, Where_SourceSink where)
{
    private bool _isReported;

    public IReadOnlyList<KeyValueItem> Items => items;

    public bool FromPvp { get; init; }

    public bool FromCoop { get; init; }

    public bool IsGranted { get; private set; }

    public static HangarUnit? UnitOf(KeyValueItem item) =>
        HangarUnit.IsKind((ItemTypeEnum)item.key) ? new HangarUnit((ItemTypeEnum)item.key, item.value + 1) : null;

    /// <summary>The server hears of no single change: all of it goes up with the report.</summary>
    public void Grant(object sender)
    {
        if (IsGranted || items.Count == 0) return;
        IsGranted = true;
        var (sums, wasForced) = (Summed(), CachePvp.isForceUpdate);
        CachePvp.isForceUpdate = true;
        try { Prefs.Together(() => GrantAll(sums)); }
        finally { CachePvp.isForceUpdate = wasForced; }
        foreach (var sum in sums) Messages.Send(MessageID.ON_REWARD_SUCCESSED, sum.value, sender, recipient: sum.key);
    }

    /// <summary>Also in the middle of a level, where changes otherwise wait for its end.</summary>
    public void Report()
    {
        if (!IsGranted || _isReported) return;
        _isReported = true;
        var wasInLevel = GameContext.isInGameCampaign;
        GameContext.isInGameCampaign = false;
        PvpUtil.SendUpdatePlayer($"{why}", $"{where}");
        GameContext.isInGameCampaign = wasInLevel;
        if (why == Why_SourceSink.Clanwar && where == Where_SourceSink.SeasonReward) new CSClanWarInfo().Send(false);
    }

    /// <summary>Values that name a thing, as a ship's number or a box's star, are no amounts and are not added up.</summary>
    private List<KeyValueItem> Summed()
    {
        var sums = new List<KeyValueItem>();
        foreach (var item in items)
        {
            var type = (ItemTypeEnum)item.key;
            var isCounted = item.value >= 0 && item.item.Length == 0 && UnitOf(item) == null && !EngineSupport.IsBoxEngine(type)
                && type is not (ItemTypeEnum.Avatar or ItemTypeEnum.Frame);
            if (isCounted && sums.Find(sum => sum.key == item.key && sum.value >= 0 && sum.item.Length == 0) is { } same) same.v += item.value;
            else sums.Add(new KeyValueItem(item.key, item.value, item.item));
        }
        return sums;
    }

    /// <summary>Whoever owns the ship, drone or wing already gets its cards, as from any other reward.</summary>
    private static IReward ThingOf(KeyValueItem item) => UnitOf(item) switch
    {
        { IsOwned: true } unit => new RewardInfo(unit.Kind, unit.Number, item.item),
        { } unit => unit,
        null => item,
    };

    private void GrantAll(List<KeyValueItem> sums)
    {
        foreach (var got in new BaseCollector().Claim(sums.Select(ThingOf), typeof(PopupClaim), where, why))
        {
            if (got is HangarUnit { Kind: ItemTypeEnum.Aircraft } ship) CacheGame.SetZizurShipUserSelected(ship.Number);
            if (got is HangarUnit { Kind: ItemTypeEnum.Drone } drone) CacheGame.SetWingManLeftUserSelected(drone.Number);
        }
    }
}

using Simple;

namespace Quorvel.Game.Ui;

/// <summary>Grants things of one class. The answer is what the player really got, with all boxes opened.</summary>
public interface IClaim<in T>
{
    IReadOnlyList<IReward> Claim(T item, Type from, Where_SourceSink where, Why_SourceSink why, string detail = "");
}

/// <summary>A running feature with a record of its own, which it sends once after a whole list was granted.</summary>
public interface ISendAfterClaim
{
    bool NeedSend { get; }

    void Send();
}

/// <summary>The one road by which the player gets anything: it changes the save, item by item, and tells the server.</summary>
public partial class BaseCollector : ICastReward, IClaim<BaseEngine>, IClaim<KeyValueItem>, IClaim<RewardInfo>, IClaim<PromotionItem>
{
    /// <summary>Off: a claim grants, but whoever switched it off sends by itself.</summary>
    public static bool isUpdatePlayer { get; set; } = true;

    /// <summary>Grants a list in one write. An item that fails leaves nothing behind and keeps nobody from the others.</summary>
    public virtual IReadOnlyList<IReward> Claim(IEnumerable<IReward?> items, Type from, Where_SourceSink where, Why_SourceSink why, string detail = "")
    {
        var got = new List<IReward>();
        Prefs.Together(() =>
        {
            foreach (var item in items) got.AddRange(Try(item, () => Grant(item, from, where, why, detail)));
            if (isUpdatePlayer) CachePvp.sequence++;
        });
        if (!isUpdatePlayer) return got;
        PvpUtil.SendUpdatePlayer($"{why}", $"{where}");
        foreach (var feature in Center.Instance.All<ISendAfterClaim>())
            if (feature.NeedSend) feature.Send();
        return got;
    }

    /// <summary>What is still left to chance is drawn here, so that no box is lost unopened.</summary>
    public virtual IReadOnlyList<IReward> Claim(RewardInfo item, Type from, Where_SourceSink where, Why_SourceSink why, string detail = "") => Try(item, () =>
    {
        Check(item);
        return [.. this.CastToClaim2(item).OfType<IReward>().SelectMany(thing =>
            thing is RewardInfo plain ? Give(plain, from, where, why, detail) : Grant(thing, from, where, why, detail))];
    });

    public virtual IReadOnlyList<IReward> Claim(KeyValueItem item, Type from, Where_SourceSink where, Why_SourceSink why, string detail = "")
    {
        Log.Info($"Claim KeyValueItem <key, value> : <{item.key}, {item.value}>");
        return Claim(item.AsGiven(), from, where, why, detail);
    }

    public virtual IReadOnlyList<IReward> Claim(BaseEngine item, Type from, Where_SourceSink where, Why_SourceSink why, string detail = "")
    {
        if (!EnginesSheetSource.GetDictionary().ContainsKey(item.ID) || item.StarLevel < 1 || !Enum.IsDefined(item.Rarity) || !Enum.IsDefined(item.Type))
            throw new FormatException($"There is no engine {item}");
        Log.Info($"Claim engine : {item}");
        EngineWorkshop.Receive(item, why == Why_SourceSink.PurchaseIAP ? EngineAction.BUY : EngineAction.CLAIM);
        PelloGeneralExtension.LogResourceEngine([item], FlowType_SourceSink.Source, where, why, detail);
        return [item];
    }

    public IReadOnlyList<IReward> Claim(PromotionItem item, Type from, Where_SourceSink where, Why_SourceSink why, string detail = "") =>
        Claim(new KeyValueItem(item.itemIndex, item.volume), from, where, why, detail);

    private static IReadOnlyList<IReward> Try(IReward? item, Func<IReadOnlyList<IReward>> claim)
    {
        IReadOnlyList<IReward> got = [];
        try { Prefs.Together(() => got = claim()); }
        catch (Exception e) when (e is FormatException or ArgumentException) { Log.Error($"{item} was not granted: {e.Message}"); }
        catch (Exception e) { Log.Error(e, $"Claiming {item}"); }
        return got;
    }

    private static void Check(RewardInfo item)
    {
        ItemTypeEnum type = item;
        if (type == ItemTypeEnum.None || !Enum.IsDefined(type)) throw new FormatException("There is no such kind of item");
        if (item.rewardAmount < 0 && type != ItemTypeEnum.ItemBuffClimb) throw new FormatException("The amount is below zero");
    }

    private static IReadOnlyList<IReward> Give(RewardInfo item, Type from, Where_SourceSink where, Why_SourceSink why, string detail)
    {
        var kind = RewardKinds.Of(item);
        var isCounted = !kind.IsOnlyShown && kind.Type is not (ItemTypeEnum.PremiumPack or ItemTypeEnum.InfinityPack) && !CardBoxes.IsBox(item);
        if (isCounted && item.rewardAmount == 0) return [];
        return kind.Give(new RewardGrant(item.rewardAmount, item.data, from, where, why, detail)) ? [item] : [];
    }

    private IReadOnlyList<IReward> Grant(IReward? item, Type from, Where_SourceSink where, Why_SourceSink why, string detail) =>
        (item ?? throw new FormatException("There is no reward")).GrantBy(this, from, where, why, detail);
}

using System.Collections;
using System.Reflection;
using Simple;

namespace Quorvel.Game.Ui;

/// <summary>Grants things of one class. The answer is what the player really got, with all boxes opened.</summary>
public interface IClaim<in T>
{
    IReadOnlyList<object> Claim(T item, Type from, Where_SourceSink where, Why_SourceSink why, string detail = "");
}

/// <summary>A running feature with a record of its own, which it sends once after a whole list was granted.</summary>
public interface ISendAfterClaim
{
    bool NeedSend { get; }

    void Send();
}

/// <summary>The one road by which the player gets anything: it changes the save, item by item, and tells the server.</summary>
public class BaseCollector : ICastReward, IClaim<IEnumerable>, IClaim<BaseEngine>, IClaim<KeyValueItem>, IClaim<RewardInfo>, IClaim<PromotionItem>,
    IClaim<AircraftTypeEnum>, IClaim<WingmanTypeEnum>, IClaim<WingTypeEnum>
{
    private readonly Dictionary<Type, MethodInfo?> _methods = [];

    /// <summary>Off: a claim grants, but whoever switched it off sends by itself.</summary>
    public static bool isUpdatePlayer { get; set; } = true;

    /// <summary>Grants a list in one write. An item that fails leaves nothing behind and keeps nobody from the others.</summary>
    public virtual IReadOnlyList<object> Claim(IEnumerable items, Type from, Where_SourceSink where, Why_SourceSink why, string detail = "")
    {
        var got = new List<object>();
        Prefs.Together(() =>
        {
            foreach (var item in items) got.AddRange(Try(item, () => ClaimAny(item, from, where, why, detail)));
            if (isUpdatePlayer) CachePvp.sequence++;
        });
        if (!isUpdatePlayer) return got;
        PvpUtil.SendUpdatePlayer($"{why}", $"{where}");
        foreach (var feature in Center.Instance.All<ISendAfterClaim>())
            if (feature.NeedSend) feature.Send();
        return got;
    }

    /// <summary>What is still left to chance is drawn here, so that no box is lost unopened.</summary>
    public virtual IReadOnlyList<object> Claim(RewardInfo item, Type from, Where_SourceSink where, Why_SourceSink why, string detail = "") => Try(item, () =>
    {
        Check(item);
        return [.. this.CastToClaim2(item).OfType<object>().SelectMany(thing =>
            thing is RewardInfo plain ? Give(plain, from, where, why, detail) : ClaimAny(thing, from, where, why, detail))];
    });

    public virtual IReadOnlyList<object> Claim(KeyValueItem item, Type from, Where_SourceSink where, Why_SourceSink why, string detail = "")
    {
        Log.Info($"Claim KeyValueItem <key, value> : <{item.key}, {item.value}>");
        return Claim(item.AsGiven(), from, where, why, detail);
    }

    public virtual IReadOnlyList<object> Claim(BaseEngine item, Type from, Where_SourceSink where, Why_SourceSink why, string detail = "")
    {
        if (!EnginesSheetSource.GetDictionary().ContainsKey(item.ID) || item.StarLevel < 1 || !Enum.IsDefined(item.Rarity) || !Enum.IsDefined(item.Type))
            throw new FormatException($"There is no engine {item}");
        Log.Info($"Claim engine : {item}");
        EngineWorkshop.Receive(item, why == Why_SourceSink.PurchaseIAP ? EngineAction.BUY : EngineAction.CLAIM);
        PelloGeneralExtension.LogResourceEngine([item], FlowType_SourceSink.Source, where, why, detail);
        return [item];
    }

    public IReadOnlyList<object> Claim(PromotionItem item, Type from, Where_SourceSink where, Why_SourceSink why, string detail = "") =>
        Claim(new KeyValueItem(item.itemIndex, item.volume), from, where, why, detail);

    public IReadOnlyList<object> Claim(AircraftTypeEnum item, Type from, Where_SourceSink where, Why_SourceSink why, string detail = "") => Unlock(item);

    public IReadOnlyList<object> Claim(WingmanTypeEnum item, Type from, Where_SourceSink where, Why_SourceSink why, string detail = "") => Unlock(item);

    public IReadOnlyList<object> Claim(WingTypeEnum item, Type from, Where_SourceSink where, Why_SourceSink why, string detail = "") => Unlock(item);

    /// <summary>How this collector grants things of that class; none if it doesn't. A derived one adds a class by being its <see cref="IClaim{T}"/>.</summary>
    public MethodInfo? GetRunTimeMethodInfo(Type itemClass)
    {
        if (_methods.TryGetValue(itemClass, out var known)) return known;
        var contract = RunTimeHelper.BuildTypeRunTime(typeof(IClaim<>), itemClass);
        return _methods[itemClass] = GetType().GetInterfaces().Contains(contract) ? contract.GetMethod(nameof(Claim)) : null;
    }

    private static IReadOnlyList<object> Try(object? item, Func<IReadOnlyList<object>> claim)
    {
        IReadOnlyList<object> got = [];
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

    private static IReadOnlyList<object> Give(RewardInfo item, Type from, Where_SourceSink where, Why_SourceSink why, string detail)
    {
        var kind = RewardKinds.Of(item);
        var isCounted = !kind.IsOnlyShown && kind.Type is not (ItemTypeEnum.PremiumPack or ItemTypeEnum.InfinityPack) && !CardBoxes.IsBox(item);
        if (isCounted && item.rewardAmount == 0) return [];
        return kind.Give(new RewardGrant(item.rewardAmount, item.data, from, where, why, detail)) ? [item] : [];
    }

    private static IReadOnlyList<object> Unlock(Enum type)
    {
        HangarUnit.Of(type).Unlock();
        return [type];
    }

    private IReadOnlyList<object> ClaimAny(object? item, Type from, Where_SourceSink where, Why_SourceSink why, string detail)
    {
        if (item is ShipReward { CardsInstead: { } cards }) return Claim(cards, from, where, why, detail);
        if (item is IReward reward)
        {
            reward.OnClaimed(from, where, why, detail);
            return [reward];
        }
        if (item != null && GetRunTimeMethodInfo(item.GetType()) is { } claim)
            return (IReadOnlyList<object>)claim.Invoke(this, BindingFlags.DoNotWrapExceptions, null, [item, from, where, why, detail], null)!;
        Log.Error($"[{GetType().Name}][No Implement interface IClaim{item?.GetType().Name}]");
        return [];
    }
}

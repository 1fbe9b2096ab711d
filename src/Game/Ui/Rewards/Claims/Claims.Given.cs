using System.Collections;
using System.Reflection;

namespace Quorvel.Game.Ui;

// What these classes offer besides, and the game itself never calls.

public partial class BaseCollector : IClaim<IEnumerable>, IClaim<AircraftTypeEnum>, IClaim<WingmanTypeEnum>, IClaim<WingTypeEnum>
{
    private readonly Dictionary<Type, MethodInfo?> _methods = [];

    public IReadOnlyList<IReward> Claim(AircraftTypeEnum item, Type from, Where_SourceSink where, Why_SourceSink why, string detail = "") =>
        Grant(HangarUnit.Of(item), from, where, why, detail);

    public IReadOnlyList<IReward> Claim(WingmanTypeEnum item, Type from, Where_SourceSink where, Why_SourceSink why, string detail = "") =>
        Grant(HangarUnit.Of(item), from, where, why, detail);

    public IReadOnlyList<IReward> Claim(WingTypeEnum item, Type from, Where_SourceSink where, Why_SourceSink why, string detail = "") =>
        Grant(HangarUnit.Of(item), from, where, why, detail);

    /// <summary>How this collector grants things of that class; none if it doesn't. A derived one adds a class by being its <see cref="IClaim{T}"/>.</summary>
    public MethodInfo? GetRunTimeMethodInfo(Type itemClass)
    {
        if (_methods.TryGetValue(itemClass, out var known)) return known;
        var contract = RunTimeHelper.BuildTypeRunTime(typeof(IClaim<>), itemClass);
        return _methods[itemClass] = GetType().GetInterfaces().Contains(contract) ? contract.GetMethod(nameof(Claim)) : null;
    }

    /// <summary>For things whose class is only known in play. What is no reward is logged and grants nothing.</summary>
    IReadOnlyList<IReward> IClaim<IEnumerable>.Claim(IEnumerable items, Type from, Where_SourceSink where, Why_SourceSink why, string detail) =>
        Claim(Untyped.Rewards(items), from, where, why, detail);
}

/// <summary>Closes a contract such as IClaim over a class that is only known in play, once for each pair.</summary>
public static class RunTimeHelper
{
    private static readonly Dictionary<(Type Generic, Type Type), Type> Built = [];

    public static Type BuildTypeRunTime(Type generic, Type type)
    {
        if (!Built.TryGetValue((generic, type), out var closed)) Built[(generic, type)] = closed = generic.MakeGenericType(type);
        return closed;
    }
}

/// <summary>Rewards that a caller holds as mere objects.</summary>
internal static class Untyped
{
    public const string Warning = "What is no reward is only refused in play: hand over an IReward.";

    public static IEnumerable<IReward?> Rewards(IEnumerable things) => things.Cast<object?>().Select(Reward);

    /// <summary>None, and a line in the log, for what is no reward.</summary>
    public static IReward? Reward(object? thing)
    {
        if (thing is AircraftTypeEnum or WingmanTypeEnum or WingTypeEnum) return HangarUnit.Of((Enum)thing);
        if (thing is not (null or IReward)) Log.Error($"[{nameof(BaseCollector)}][No Implement interface IClaim{thing.GetType().Name}]");
        return thing as IReward;
    }
}

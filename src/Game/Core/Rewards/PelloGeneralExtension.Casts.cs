using Simple;
using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Core;

public static partial class PelloGeneralExtension
{
    /// <summary>A reward as all the things it becomes: each box is opened, each pilot and piece drawn by itself.</summary>
    public static IEnumerable<IReward?> CastToClaim2(this ICastReward? context, IReward? obj) =>
        obj is RewardInfo item ? context.CastToClaim2(item.rs, item.ra, item.dt) : [obj];

    public static IEnumerable<IReward?> CastToClaim2(this ICastReward? context, string name, int amount, string data) =>
        context.CastToClaim2(EnumUltils.Parse(name, None), amount, data);

    public static IEnumerable<IReward?> CastToClaim2(this ICastReward? context, ItemTypeEnum typeEnum, int amount, string data)
    {
        if (RewardData.DrawAmount(amount, data) is { } drawn) return context.CastToClaim2(typeEnum, drawn, "");
        return typeEnum switch
        {
            AircraftRandomCard or DroneRandomCard or WingRandomCard => [.. DivideNumber(amount).Select(part => context.CastToClaim(typeEnum, part, data))],
            PieceHLWRandom or PieceTGVRandom => DrawPieces(amount, null, CollectionPiecesLogic.Find(typeEnum)),
            ItemTypeEnum.Engine => [context.CastToClaim(typeEnum, amount, data) ?? throw new FormatException($"\"{data}\" is no engine")],
            _ when VondraGeneralExtension.IsEngineBox(typeEnum) => Times(amount, () => VondraGeneralExtension.OpenEngineBox(typeEnum, data)),
            _ when IsDrawnOneByOne(typeEnum) => Times(amount, () => context.CastToClaim(typeEnum, 1, data)),
            _ => [context.CastToClaim(typeEnum, amount, data)],
        };
    }

    /// <summary>Many random cards are of up to three kinds. Together the parts are the number.</summary>
    public static int[] DivideNumber(int num)
    {
        var parts = num > 1000 ? 3 : num > 200 ? 2 : 1;
        return [.. Enumerable.Range(0, parts).Select(part => num / parts + (part < num % parts ? 1 : 0))];
    }

    private static bool IsDrawnOneByOne(ItemTypeEnum type) => VondraGeneralExtension.IsEngineBox(type)
        || type is Random3StarPilot or Random4StarPilot or Random5StarPilot or RandomPilot or RandomEngineChestRate or PieceHLWRandom or PieceTGVRandom;

    private static List<IReward> DrawPieces(int amount, IReadOnlyList<float>? rates, CollectionPiecesLogic? collection)
    {
        if (collection == null) return amount > 0 ? [CollectionPiecesLogic.RewardAlter] : [];
        var taken = new HashSet<int>();
        return Times<IReward>(amount, () =>
        {
            var index = Lists.PickByWeight(rates ?? collection.ListRateCollection);
            return collection.IsCollectedThisPiece(index) || !taken.Add(index)
                ? CollectionPiecesLogic.RewardAlter : new PieceReward(collection.IDCollectionWrapper, index, 1);
        });
    }

    private static List<T> Times<T>(int amount, Func<T> draw) => [.. Enumerable.Range(0, Math.Max(0, amount)).Select(_ => draw())];
}

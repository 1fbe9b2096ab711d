namespace Quorvel.Game.Core;

/// <summary>Random picks, shuffles and the many small questions that the whole game asks.</summary>
public static partial class VondraGeneralExtension
{
    /// <summary>Any of them, or the type's empty value when there is none.</summary>
    public static T? GetRandom<T>(this IEnumerable<T>? items) => GetRandom(items, out _);

    /// <param name="items">The items.</param>
    /// <param name="index">Where the chosen one stands, -1 for none.</param>
    public static T? GetRandom<T>(this IEnumerable<T>? items, out int index)
    {
        var all = items?.ToArray() ?? [];
        index = all.Length == 0 ? -1 : Rng.Play.Range(0, all.Length);
        return index < 0 ? default : all[index];
    }

    /// <summary>Each comes up as often as its weight says; weights of 0 never do, unless all are 0.</summary>
    public static T? GetRandomByWeight<T>(this IEnumerable<T>? items, IEnumerable<float>? weights, out int index)
    {
        var all = items?.ToArray() ?? [];
        var shares = weights?.ToArray() ?? [];
        if (all.Length == 0 || shares.Length != all.Length) return First(all, out index);

        index = Lists.PickByWeight(shares);
        return all[index];
    }

    public static int PickByWeight(IReadOnlyList<float> weights) => Lists.PickByWeight(weights);

    private static T? First<T>(T[] all, out int index)
    {
        index = all.Length == 0 ? -1 : 0;
        return all.Length == 0 ? default : all[0];
    }
}

namespace Quorvel.Game.Core;

// What these classes offer besides, and the game itself never calls.

public static partial class VondraGeneralExtension
{
    /// <summary>Several different ones by weight, in the order in which they were drawn. None for weights that don't fit.</summary>
    public static List<T>? GetListRandom<T>(this IEnumerable<T>? items, IEnumerable<float>? prob, int numberGet)
    {
        if (items == null || prob == null) return null;
        var (left, weights, drawn) = (items.ToList(), prob.ToList(), new List<T>());
        if (left.Count == 0 || left.Count != weights.Count) return null;

        while (drawn.Count < numberGet && weights.Any(weight => weight > 0))
        {
            var index = PickByWeight(weights);
            drawn.Add(left[index]);
            left.RemoveAt(index);
            weights.RemoveAt(index);
        }

        return drawn;
    }

    /// <summary>One item comes up more often by so many percentage points; the others share the loss.</summary>
    public static T? GetRandomIncreaseRatio2<T>(this IEnumerable<T>? items, T itemChosen, float ratioMore, out int index)
    {
        var all = items?.ToArray() ?? [];
        var fair = 100f / Math.Max(1, all.Length);
        var others = Math.Max(1, all.Length - 1);
        return all.GetRandomByWeight(
            all.Select(item => EqualityComparer<T>.Default.Equals(item, itemChosen) ? fair + ratioMore : fair - ratioMore / others),
            out index);
    }

    /// <summary>A shuffled copy, and where each element stood before.</summary>
    public static (T[] Values, int[] Indexes) ShuffleList<T>(this IEnumerable<T> enumerable)
    {
        var all = enumerable.ToArray();
        var order = Enumerable.Range(0, all.Length).ToArray();
        order.Shuffle();
        return (Array.ConvertAll(order, i => all[i]), order);
    }

    /// <summary>The same, with the weights in step.</summary>
    public static (T[] Values, float[] Prob, int[] Indexes) ShuffleListProb<T>(this IEnumerable<T> enumerable, IReadOnlyList<float> prob)
    {
        var (values, order) = enumerable.ShuffleList();
        return (values, Array.ConvertAll(order, i => prob[i]), order);
    }

    /// <param name="items">The items.</param>
    /// <param name="prob">Rising bounds in percent, one an item.</param>
    /// <param name="index">Where the chosen one stands, -1 for none.</param>
    public static T? GetRandom<T>(this IEnumerable<T>? items, IEnumerable<float>? prob, out int index)
    {
        var all = items?.ToArray() ?? [];
        var bounds = prob?.ToArray() ?? [];
        if (all.Length == 0 || bounds.Length != all.Length) return First(all, out index);

        var draw = Rng.Play.Range(0f, 100f);
        index = Math.Max(0, Array.FindIndex(bounds, bound => draw < bound));

        // Above the last bound the last item that can come up is the nearest.
        if (draw >= bounds[index]) index = Array.FindLastIndex(bounds, bound => bound > 0) is >= 0 and var last ? last : 0;
        return all[index];
    }
}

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

    /// <summary>Each comes up as often as its weight says; weights of 0 never do, unless all are 0.</summary>
    public static T? GetRandomByWeight<T>(this IEnumerable<T>? items, IEnumerable<float>? weights, out int index)
    {
        var all = items?.ToArray() ?? [];
        var shares = weights?.ToArray() ?? [];
        if (all.Length == 0 || shares.Length != all.Length) return First(all, out index);

        index = PickByWeight(shares);
        return all[index];
    }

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

    /// <summary>The one road for all draws by weight: it always names an item.</summary>
    public static int PickByWeight(IReadOnlyList<float> weights)
    {
        var total = 0f;
        for (var i = 0; i < weights.Count; i++) total += Math.Max(0, weights[i]);

        var draw = Rng.Play.Range(0f, total);
        var last = 0;
        for (var i = 0; i < weights.Count; i++)
        {
            if (!(weights[i] > 0)) continue;
            if (draw < weights[i]) return i;
            draw -= weights[i];
            last = i;
        }

        return last;
    }

    private static T? First<T>(T[] all, out int index)
    {
        index = all.Length == 0 ? -1 : 0;
        return all.Length == 0 ? default : all[0];
    }
}

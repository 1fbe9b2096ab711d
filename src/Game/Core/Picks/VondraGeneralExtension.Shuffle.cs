namespace Quorvel.Game.Core;

public static partial class VondraGeneralExtension
{
    /// <summary>Every order is equally likely.</summary>
    public static void Shuffle<T>(this IList<T> list)
    {
        for (var n = list.Count - 1; n > 0; n--)
        {
            var other = Rng.Play.Range(0, n + 1);
            (list[n], list[other]) = (list[other], list[n]);
        }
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
}

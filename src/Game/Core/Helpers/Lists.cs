namespace Quorvel.Game.Core;

/// <summary>Orders and picks of lists. Whatever chance decides in play is drawn here.</summary>
public static partial class Lists
{
    /// <summary>Every order is equally likely.</summary>
    public static void Shuffle<T>(IList<T> list)
    {
        for (var n = list.Count - 1; n > 0; n--)
        {
            var other = Rng.Play.Range(0, n + 1);
            (list[n], list[other]) = (list[other], list[n]);
        }
    }

    /// <summary>The one road for all draws by weight: the place of an item that comes up as often as its weight says.</summary>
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
}

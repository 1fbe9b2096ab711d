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
}

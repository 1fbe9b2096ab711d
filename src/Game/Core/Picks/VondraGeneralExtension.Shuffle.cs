/*
 * Shuffles the given list in place by way of Lists.Shuffle.
 */
namespace Quorvel.Game.Core;

public static partial class VondraGeneralExtension
{
    public static void Shuffle<T>(this IList<T> list) => Lists.Shuffle(list);
}

/*
 * Hands the collection and the item to Lists.AddOnce, where the rule lives.
 */
namespace Quorvel.Game.Core;

public static partial class PelloGeneralExtension
{
    public static void AddNotDuplicate<T>(this ICollection<T> list, T state) => Lists.AddOnce(list, state);
}

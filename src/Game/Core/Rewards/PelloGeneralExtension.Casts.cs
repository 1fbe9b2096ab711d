/*
 * Lets reward code call RewardDesk.DrawEach as an extension, with a receiver that is ignored and
 * may be null, and holds the split that DrawEach uses for random cards.
 */
using Simple;
using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Core;

public static partial class PelloGeneralExtension
{
    public static IEnumerable<IReward?> CastToClaim2(this ICastReward? context, IReward? obj) => RewardDesk.DrawEach(obj);

    public static IEnumerable<IReward?> CastToClaim2(this ICastReward? context, string name, int amount, string data) =>
        RewardDesk.DrawEach(name, amount, data);

    public static IEnumerable<IReward?> CastToClaim2(this ICastReward? context, ItemTypeEnum typeEnum, int amount, string data) =>
        RewardDesk.DrawEach(typeEnum, amount, data);

    /// <summary>Many random cards are of up to three kinds. Together the parts are the number.</summary>
    public static int[] DivideNumber(int num)
    {
        // Both limits are exclusive: 200 stays whole, 201 becomes 101 and 100, and 1001 becomes
        // 334, 334 and 333.
        var parts = num > 1000 ? 3 : num > 200 ? 2 : 1;
        return [.. Enumerable.Range(0, parts).Select(part => num / parts + (part < num % parts ? 1 : 0))];
    }
}

using System.Text.Json.Nodes;
using Quorvel.Game.Events;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>Black Friday's seven gifts for whoever buys often.</summary>
public sealed class PurchaseGiftRules : PassRules
{
    protected override IEnumerable<RewardInfo> TakeUnclaimed(EventEntry entry)
    {
        var purchases = entry.Record.NumberAt(nameof(BF2023Client.inAppTime));
        foreach (var (mark, needed) in WrapperBlackFriday2023.Num_Pack_Unique_Mark.Index())
        {
            if (!(purchases >= needed) || entry.Record.NumberAt($"{nameof(BF2023Client.stageUnique)}[{mark}]") != 0) continue;
            entry.Record[nameof(BF2023Client.stageUnique)]![mark] = 1;
            yield return WrapperBlackFriday2023.Reward_Unique_Progress[mark];
        }
    }
}

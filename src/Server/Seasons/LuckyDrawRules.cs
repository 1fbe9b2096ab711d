/*
 * Yields the rewards of hat marks that are reached but not taken, then the unclaimed pictures.
 * Each mark is set just before its reward is yielded, so the caller must run through to the end.
 */
using Quorvel.Game.Events;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>The pictures and the hats of the lucky draw.</summary>
public sealed class LuckyDrawRules : PassRules
{
    protected override IEnumerable<RewardInfo> TakeUnclaimed(EventEntry entry)
    {
        var hats = entry.Record.NumberAt(nameof(GaCha.hat)) ?? 0;
        foreach (var (place, mark) in WrapperChristmasGaCha.achievement.Index())
        {
            // Only a stage of exactly 0 is open; one missing from the record is skipped too.
            if (hats < mark.Hats || entry.Record.NumberAt($"{nameof(GaCha.achievementStage)}[{place}]") != 0) continue;
            entry.Record[nameof(GaCha.achievementStage)]![place] = 1;
            yield return mark.Reward;
        }

        foreach (var reward in TakePictures(entry, UIChristmasCollection.SourceCollected)) yield return reward;
    }
}

using System.Text.Json;
using Quorvel.Game.Events;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>The week's track of rewards.</summary>
public sealed class WeeklyTrackRules : PassRules
{
    protected override IEnumerable<RewardInfo> TakeUnclaimed(EventEntry entry)
    {
        var track = Row.definition.Deserialize<WeeklyEvent.Server>(Wire.Options)!;
        foreach (var (place, (reward, medals)) in track.listReward.Zip(track.listMedalRequired).Index())
        {
            var claimed = $"{nameof(WeeklyEvent.Client.listReceived)}[{place}]";
            if (entry.Record.NumberAt(claimed) != 0 || !(entry.Record.NumberAt(nameof(WeeklyEvent.Client.medal)) >= medals)) continue;
            entry.Record.Put(claimed, WeeklyEvent.Claimed);

            // Whoever owns the ship, drone or wing gets so many cards of it.
            yield return WeeklyEvent.UnitOf(reward) is { } unit ? new(unit.Kind, unit.Number, $"{reward.ra}") : reward;
        }
    }
}

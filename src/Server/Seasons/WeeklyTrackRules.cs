/*
 * Yields each reward of the weekly track whose medals are reached and whose place is still
 * unclaimed, marking the place first. Rewards and required medals are paired by their place in the
 * event's definition.
 */
using System.Text.Json;
using Quorvel.Game.Events;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>The week's track of rewards.</summary>
public sealed class WeeklyTrackRules : PassRules
{
    private WeeklyEvent.Server Track => field ??= Row.definition.Deserialize<WeeklyEvent.Server>(Wire.Options)!;

    protected override IEnumerable<RewardInfo> TakeUnclaimed(EventEntry entry)
    {
        foreach (var (place, (reward, medals)) in Track.listReward.Zip(Track.listMedalRequired).Index())
        {
            var claimed = $"{nameof(WeeklyEvent.Client.listReceived)}[{place}]";
            // The negated comparison also skips a record without a medal count, which a plain
            // "less than" would let through.
            if (entry.Record.NumberAt(claimed) != 0 || !(entry.Record.NumberAt(nameof(WeeklyEvent.Client.medal)) >= medals)) continue;
            entry.Record.Put(claimed, WeeklyEvent.Claimed);

            // Whoever owns the ship, drone or wing gets so many cards of it.
            yield return WeeklyEvent.UnitOf(reward) is { } unit ? new(unit.Kind, unit.Number, $"{reward.ra}") : reward;
        }
    }
}

using Quorvel.Game.Events;
using Quorvel.Game.Meta;

namespace Quorvel.Game;

/// <summary>What of the features' records goes with the player to every server.</summary>
public sealed class FeatureParts : IOwnParts
{
    public OwnParts[] Parts =>
    [
        new("battle_pass", HomeBattlePass.SaveKey, nameof(HBPClient.buyPremium), nameof(HBPClient.buyAdvance), nameof(HBPClient.itemData))
        {
            Run = nameof(HBPClient.season),
        },
        // Its missions never begin anew.
        new("zezi_ruvuzed", nameof(WrapperZeziRuvuzed), [.. SeasonRecord.OwnMembers, nameof(SeasonRecord.stageMission)]),
        new("seven_days", nameof(Event7DaysClient), nameof(Event7DaysClient.dayStart), nameof(Event7DaysClient.score), nameof(Event7DaysClient.stageMission),
            nameof(Event7DaysClient.timeChallenge), nameof(Event7DaysClient.timeBox), nameof(Event7DaysClient.checkPointReward)),
        WrapperFirstPurchase.OwnPart,
        .. from calendar in ((string Event, define.login_event_type Kind)[])
               [("login15_summer", define.login_event_type.module_of_summer), ("login15_halloween", define.login_event_type.module_of_halloween),
                   ("login15_christmas", define.login_event_type.module_of_christmas), ("login15_zezi_ruvuzed", define.login_event_type.module_of_zezi_ruvuzed)]
           select new OwnParts(calendar.Event, WrapperEvent15Login.KeyOf(calendar.Kind), nameof(Event15Login.reward), nameof(Event15Login.dayClaim),
               nameof(Event15Login.day), nameof(Event15Login.streak), nameof(Event15Login.streakClaim)) { Day = nameof(Event15Login.day) },
    ];
}

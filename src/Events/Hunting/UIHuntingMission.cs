/*
 * Ties the staged mission list to the hunting season, reading stages and progress from the
 * wrapper's client record and passing claims to its ClaimMission, whose announcement refreshes the
 * rows.
 */
using HuntingSeason;

namespace Quorvel.Game.Events;

/// <summary>The season's missions; every stage pays the same bullets and thighs.</summary>
public sealed class UIHuntingMission : StagedMissionList<WrapperHuntingSeason>
{
    private static readonly RewardInfo[] Rewards = HuntRewards.Pack(bullets: 2, thighs: 10);

    protected override Why_SourceSink Why => Why_SourceSink.Event;

    /// <summary>
    /// The rows come from the same dictionary values as the wrapper's sourceMission, so an index
    /// means the same mission in both.
    /// </summary>
    protected override List<StagedMission> ReadMissions() => StagedMission.In(HutingMissionSheetSource.GetDictionary().Values);

    protected override RewardInfo[] RewardsOf(int index) => Rewards;

    protected override (int Stage, int Progress) StandOf(WrapperHuntingSeason owner, int index) =>
        (owner.client.stageMission[index], owner.client.progressMission[index]);

    protected override bool CanClaim(WrapperHuntingSeason owner, int index) => owner.CanClaim(index);

    protected override void CountClaim(WrapperHuntingSeason owner, int index, string term) => owner.ClaimMission(index, term);
}

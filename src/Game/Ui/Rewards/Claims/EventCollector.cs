namespace Quorvel.Game.Ui;

/// <summary>Hands out what the missions and achievements of the seasonal events pay.</summary>
public static class EventCollector
{
    public static void Claim(RewardInfo reward, Why_SourceSink why, Where_SourceSink where, string detail)
    {
        ItemTypeEnum type = reward;
        if (type == ItemTypeEnum.AircraftRandomCard) (where, detail) = (Where_SourceSink.EventMissionAchievement, "");
        // These lists pay one engine of one star a box, whatever its data say.
        RewardDesk.ClaimOne(EngineSupport.IsBoxEngine(type) ? new RewardInfo(type, reward.rewardAmount, "1") : reward, why, where,
            detail);
    }
}

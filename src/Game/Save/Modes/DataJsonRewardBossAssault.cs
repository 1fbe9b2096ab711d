namespace Quorvel.Game.Modes;

/// <summary>The boxes that a run of boss assault has drawn, in their order.</summary>
public sealed class DataJsonRewardBossAssault
{
    public List<KeyValueItem> listRewards = [];

    public static DataJsonRewardBossAssault? ToJsonObject(string text) => StoredJson.Read<DataJsonRewardBossAssault>(WexoCacheGame.RewardsKey, text);

    public string ToJson() => StoredJson.Write(this);
}

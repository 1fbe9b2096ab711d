namespace Quorvel.Game.Meta;

/// <summary>A season of the battle pass, as the server lays it out.</summary>
public sealed class HBPServer
{
    public string passName = "", seasonName = "";
    public List<HBPItemReward> pass = [];
    public List<HBPMissionReward> dailyMission = [], weeklyMission = [];
    public ItemShop? premiumPack, advancePack, upgradePack;
    public long remainTime;
    public int coinUpdateTier = 250, gemUpdateTier = 100;

    /// <summary>The highest tier without the advance, and how many tiers that adds at once.</summary>
    public int tierBasic = 40, numberTierUpdateAdvance = 10;
}

/// <summary>The free and the premium rewards of one tier.</summary>
public sealed class HBPItemReward
{
    public List<RewardSlot> slotBasic = [], slotAdvance = [];
}

/// <summary>What a mission asks and what it pays.</summary>
public sealed class HBPMissionReward
{
    public string key = "";
    public List<RewardInfo> reward = [];

    /// <summary>The target of each stage.</summary>
    public List<int> num = [];

    /// <summary>Seconds until it opens.</summary>
    public long remain;

    /// <summary>0 counts, 1 counts what is reported for its target, 2 keeps the best value.</summary>
    public int type;

    /// <summary>Beyond the last stage it is the last.</summary>
    public int TargetOf(int stage) => num.ElementAtOrDefault(Math.Clamp(stage, 0, Math.Max(0, num.Count - 1)));
}

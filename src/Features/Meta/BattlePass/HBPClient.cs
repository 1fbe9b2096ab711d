namespace Quorvel.Game.Meta;

/// <summary>A player's season of the battle pass.</summary>
public abstract class BattlePassProgress
{
    public int timeMissionChange, season, sequence, code, tier, battleCoin, lastDayLogin;
    public bool forceUpdate, buyPremium, buyAdvance;
    public List<HBPItemData>? itemData;
    public List<HBPMissionData>? dailyMissionData, weeklyMissionData;
    public List<int>? stageChestDaily;

    private protected T As<T>() where T : BattlePassProgress, new()
    {
        var twin = Twin.Of<T>(this);
        twin.stageChestDaily ??= [0, 0, 0];
        return twin;
    }
}

/// <summary>As it is saved and sent.</summary>
public sealed class HBPClient : BattlePassProgress
{
    public static implicit operator ObscuredHBPClient(HBPClient record) => record.As<ObscuredHBPClient>();
}

/// <summary>The same, to work on.</summary>
public sealed class ObscuredHBPClient : BattlePassProgress
{
    public static implicit operator HBPClient(ObscuredHBPClient copy) => copy.As<HBPClient>();
}

/// <summary>Which rewards of a tier are claimed.</summary>
public sealed class HBPItemData
{
    public List<bool> basic = [], advance = [];
}

/// <summary>How far a mission is, and how many of its stages are claimed.</summary>
public sealed class HBPMissionData
{
    public string? key;
    public int progress, stage;
}

namespace Quorvel.Game.Net;

/// <summary>The campaign's progress in its short form.</summary>
public sealed class CSLocalLevelValue : CSMessage
{
    public long levelValue = PvpUtil.LevelValue;

    public override string GetEvent() => Events.LOCAL_LEVEL_VALUE;
}

public sealed class SCLocalLevelValue : SCMessage
{
    public long levelValue;

    public override string GetEvent() => Events.LOCAL_LEVEL_VALUE;

    public override void OnData() => Log.Info(nameof(SCLocalLevelValue));
}

/// <summary>By how much gold and gems have changed.</summary>
public sealed class CSChangeMoney : CSMessage
{
    public int dGold, dGem;
    public string? where;

    public override string GetEvent() => Events.CS_CHANGE_MONEY;
}

/// <summary>The player's group in a comparison of two variants.</summary>
public sealed class CSABTestExclude(int value = 0) : CSMessage
{
    public int value = value;

    public override string GetEvent() => Events.AB_TESTING_VALUE;
}

/// <summary>A duel has trouble with its line.</summary>
public sealed class SCNetworkProblem : SCMessage
{
    public string? token;
    public RoomInfo? roomInfo;

    public override string GetEvent() => Events.NETWORK_PROBLEM;

    public override void OnData() => Log.Info(nameof(SCNetworkProblem));
}

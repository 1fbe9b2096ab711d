using Simple;

namespace Quorvel.Game.Net;

// What these classes offer besides, and the game itself never calls.

/// <summary>The server makes the meteors of a level harder or softer.</summary>
public sealed class SCLevelModify : SCMessage
{
    public double coeff;
    public int level;

    public override string GetEvent() => Events.LEVEL_MODIFY;

    public override void OnData()
    {
        if (coeff > 0 && double.IsFinite(coeff)) CacheGame.SetValueLevelModifiServer(level, coeff);
    }
}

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

/// <summary>How far the player's lessons are.</summary>
public sealed class CSTutorial : CSMessage
{
    public int maxLevel;

    public override string GetEvent() => Events.TUTORIAL;
}

/// <summary>What the server knows of a level's lesson.</summary>
public sealed class SCTutorial : SCMessage
{
    private static readonly PerAccount<SCTutorial?> Last = new(() => null);

    public bool isDone;
    public int level;

    /// <summary>The last good one.</summary>
    public static SCTutorial? sc { get => Last.Value; private set => Last.Value = value; }

    public override string GetEvent() => Events.TUTORIAL;

    public override void OnData()
    {
        if (status == SUCCESS) Messenger.Send(sc = this);
    }
}

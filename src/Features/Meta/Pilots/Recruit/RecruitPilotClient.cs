namespace Quorvel.Game.Meta;

/// <summary>How often a player has recruited, and since when nothing great has come.</summary>
public abstract class RecruitProgress
{
    public int numRecruitFree, timeSpinBasic, timeSpinAdvance;

    /// <summary>Five-star and four-star advanced draws since a featured one; foundry runs since an SSR, by the table's row.</summary>
    public int[]? timeGetBigReward, timeFoundry;

    public bool forceUpdate;
    public int sequence, id, code;
}

/// <summary>As it is saved and sent.</summary>
public sealed class RecruitPilotClient : RecruitProgress
{
    public static implicit operator RecruitPilotClient(ObscuredRecruitPilotClient copy) => Twin.Of<RecruitPilotClient>(copy);
}

/// <summary>The same, to work on.</summary>
public sealed class ObscuredRecruitPilotClient : RecruitProgress
{
    public static implicit operator ObscuredRecruitPilotClient(RecruitPilotClient record) => Twin.Of<ObscuredRecruitPilotClient>(record);
}

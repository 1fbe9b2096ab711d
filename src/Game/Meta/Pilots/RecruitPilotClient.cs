namespace Quorvel.Game.Meta;

/// <summary>How often a player has recruited, and since when nothing great has come.</summary>
public abstract class RecruitProgress
{
    public int id, sequence, code, numRecruitFree, timeSpinBasic, timeSpinAdvance;
    public int[]? timeGetBigReward, timeFoundry;
    public bool forceUpdate;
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

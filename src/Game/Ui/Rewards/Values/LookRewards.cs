namespace Quorvel.Game.Ui;

/// <summary>Something for the player's profile, for some days or, with -1, for good.</summary>
public abstract class LookReward : IReward
{
    private const long SecondsOfDay = 86_400;

    public int id;
    public int day;

    public abstract ItemTypeEnum Kind { get; }

    protected abstract string Picture { get; }

    protected abstract (CacheGame.CacheList<int> Status, CacheGame.CacheList<long> Time) Owned { get; }

    public UIHandle Handle(IUIHandleManage manage) =>
        manage.Get<UIItemReward>().ShowAs(this, Picture, day < 0 ? "" : $"{day} {ScriptLocalization.days.ToLowerInvariant()}");

    /// <summary>What is owned for good stays so.</summary>
    public void OnClaimed(Type from, Where_SourceSink where, Why_SourceSink why, string detail)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(id);
        var (status, time) = Owned;
        status.Add(Enumerable.Repeat(0, Math.Max(0, id + 1 - status.Load().Count)));
        time.Add(Enumerable.Repeat(0L, Math.Max(0, id + 1 - time.Load().Count)));
        if (day == -1) status[id] = -1;
        else if (status[id] == 0) status[id] = 1;
        if (day > 0) time[id] = TimeServer.totalSeconds + day * SecondsOfDay;
    }

    public UIHandle DisplayInfo(IUIHandleManage manage, Label name, Label info)
    {
        (name.Text, info.Text) = (RewardHandler.GetRewardName(Kind), RewardHandler.GetRewardDescription(Kind));
        return Handle(manage);
    }
}

/// <summary>A portrait.</summary>
public sealed class AvatarReward : LookReward
{
    public override ItemTypeEnum Kind => ItemTypeEnum.Avatar;

    protected override string Picture => $"UI5_Avt_{id}";

    protected override (CacheGame.CacheList<int>, CacheGame.CacheList<long>) Owned => (CacheGame.my_list_avatar_status, CacheGame.my_list_avatar_time);
}

/// <summary>A frame around the portrait.</summary>
public sealed class FrameReward : LookReward
{
    public override ItemTypeEnum Kind => ItemTypeEnum.Frame;

    protected override string Picture => $"UI5_Frame_{id}";

    protected override (CacheGame.CacheList<int>, CacheGame.CacheList<long>) Owned => (CacheGame.my_list_frame_status, CacheGame.my_list_frame_time);
}

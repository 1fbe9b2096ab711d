/*
 * Grants and shows avatars and frames. LookReward holds the rules of claiming and the common steps
 * of display, while its subclasses supply the look, the widget and the two CacheGame lists, both
 * indexed by id: one of status, one of end times in seconds. Handle lets Draw fill the widget and
 * then adds the days and the tap; DisplayInfo writes the labels and ends in Handle.
 */
namespace Quorvel.Game.Ui;

/// <summary>Something for the player's profile, for some days or, with -1, for good.</summary>
public abstract class LookReward : IReward
{
    private const long SecondsOfDay = 86_400;

    public int id;
    public int day;

    public abstract ItemTypeEnum Kind { get; }

    /// <summary>Whoever has it for good gains nothing by another.</summary>
    public bool IsOwnedForGood => Owned.Status[id] == -1;

    protected abstract ILook Look { get; }

    protected abstract (CacheGame.CacheList<int> Status, CacheGame.CacheList<long> Time) Owned { get; }

    public UIHandle Handle(IUIHandleManage manage)
    {
        var view = Draw(manage);
        view.ShowDays(day);
        view.Tapped = () => UIItemReward.ShowInfo(this);
        return view;
    }

    /// <summary>What is owned for good stays so, and a short loan cuts no longer one.</summary>
    public void OnClaimed(Type from, Where_SourceSink where, Why_SourceSink why, string detail)
    {
        // Refused before either list is touched, since the id is an index into both.
        ArgumentOutOfRangeException.ThrowIfNegative(id);
        var (status, time) = Owned;
        // Zeros fill each list up to the id, so that the writes below find an entry: with 3
        // entries and id 5, 6 - 3 = 3 are added.
        status.Add(Enumerable.Repeat(0, Math.Max(0, id + 1 - status.Load().Count)));
        time.Add(Enumerable.Repeat(0L, Math.Max(0, id + 1 - time.Load().Count)));
        // For good overwrites any status, while a loan only turns 0 into 1 and so leaves -1 alone.
        if (day == -1) status[id] = -1;
        else if (status[id] == 0) status[id] = 1;
        // A loan counts from now and is not added to the old one; the later end wins. With 5 days
        // left, 3 days change nothing and 7 days leave 7.
        if (day > 0) time[id] = Math.Max(time[id], TimeServer.totalSeconds + day * SecondsOfDay);
    }

    public UIHandle DisplayInfo(IUIHandleManage manage, Label name, Label info)
    {
        Look.NameSet(name);
        Look.InfoSet(info);
        return Handle(manage);
    }

    protected abstract LookView Draw(IUIHandleManage manage);
}

/// <summary>A portrait.</summary>
public sealed class AvatarReward : LookReward
{
    public override ItemTypeEnum Kind => ItemTypeEnum.Avatar;

    protected override ILook Look => AvatarManager.Instance.Get(AvatarExtension.id_to_avatar_key(id), null);

    protected override (CacheGame.CacheList<int>, CacheGame.CacheList<long>) Owned => (CacheGame.my_list_avatar_status, CacheGame.my_list_avatar_time);

    protected override LookView Draw(IUIHandleManage manage)
    {
        var view = manage.Get<UIAvatar>();
        view.Show(AvatarExtension.id_to_avatar_key(id));
        return view;
    }
}

/// <summary>A frame around the portrait.</summary>
public sealed class FrameReward : LookReward
{
    public override ItemTypeEnum Kind => ItemTypeEnum.Frame;

    protected override ILook Look => FrameManager.Instance.Get(id);

    protected override (CacheGame.CacheList<int>, CacheGame.CacheList<long>) Owned => (CacheGame.my_list_frame_status, CacheGame.my_list_frame_time);

    protected override LookView Draw(IUIHandleManage manage)
    {
        var view = manage.Get<UIFrame>();
        view.Show(id);
        return view;
    }
}

namespace Quorvel.Game.Ui;

/// <summary>A portrait for some days, or for good with -1.</summary>
public sealed class AvatarReward : IReward
{
    public int id;
    public int day;

    public void OnClaimed(Type from, Where_SourceSink where, Why_SourceSink why, string detail) =>
        Looks.Give(id, day, CacheGame.my_list_avatar_status, CacheGame.my_list_avatar_time);
}

/// <summary>A frame around the portrait for some days, or for good with -1.</summary>
public sealed class FrameReward : IReward
{
    public int id;
    public int day;

    public void OnClaimed(Type from, Where_SourceSink where, Why_SourceSink why, string detail) =>
        Looks.Give(id, day, CacheGame.my_list_frame_status, CacheGame.my_list_frame_time);
}

file static class Looks
{
    private const long SecondsOfDay = 86_400;

    /// <summary>What is owned for good stays so.</summary>
    public static void Give(int id, int day, CacheGame.CacheList<int> status, CacheGame.CacheList<long> time)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(id);
        status.Add(Enumerable.Repeat(0, Math.Max(0, id + 1 - status.Load().Count)));
        time.Add(Enumerable.Repeat(0L, Math.Max(0, id + 1 - time.Load().Count)));
        if (day == -1) status[id] = -1;
        else if (status[id] == 0) status[id] = 1;
        if (day > 0) time[id] = TimeServer.totalSeconds + day * SecondsOfDay;
    }
}

namespace Quorvel.Game.Meta;

/// <summary>The videos watched for each locked thing of one kind: in all, and on the server's present day.</summary>
public sealed class UnlockVideos(int mostADay, CacheGame.CacheList<int, int> inAll, CacheGame.CacheList<int, int> today,
    CacheGame.CacheList<long, long> nextReset)
{
    public int Watched(int type) => inAll[type - 1];

    /// <summary>0 while another one may be watched.</summary>
    public long SecondsToNext(int type) => Today(type) < mostADay ? 0 : nextReset[type - 1] - TimeServer.totalSeconds;

    public void Count(int type)
    {
        today[type - 1] = Today(type) + 1;
        inAll[type - 1]++;
        nextReset[type - 1] = TimeServer.GetTimeNextDay;
    }

    // A reset far beyond the next midnight was set by a clock that was once wrong.
    private int Today(int type) => nextReset[type - 1] - TimeServer.totalSeconds is > 0 and <= 2 * TimeServer.SecondsPerDay ? today[type - 1] : 0;
}

namespace Quorvel.Game.Meta;

/// <summary>The videos watched for each locked thing of one kind: in all, and on the server's present day.</summary>
internal sealed class UnlockVideos(int mostADay, CacheGame.CacheList<int, int> inAll, CacheGame.CacheList<int, int> today, CacheGame.CacheList<long, long> nextReset)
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

    private int Today(int type) => TimeServer.totalSeconds < nextReset[type - 1] ? today[type - 1] : 0;
}

namespace Quorvel.Game.Net;

/// <summary>An advertisement was shown. The only thing that waits for the line when there is none.</summary>
public sealed class CSLogAds : CSMessage
{
    public const string INTERTITIAL = "intertitial", VIDEO_ADS = "video_ads";
    public const int SHOWED = 0, PLAYING = 1, REWARDED = 2, CLICKED = 3;

    public string? ads_id;
    public string? ads_type;
    public int ads_status;
    public string? where;

    public override string GetEvent() => Events.LOG_ADS;
}

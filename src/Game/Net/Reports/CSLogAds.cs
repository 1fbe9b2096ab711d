namespace Quorvel.Game.Net;

/// <summary>An advertisement was shown. The only thing that waits for the line when there is none.</summary>
public sealed class CSLogAds : CSMessage
{
    public string? ads_id;
    public string? ads_type;

    /// <summary>0 shown, 1 playing, 2 rewarded, 3 clicked.</summary>
    public int ads_status;

    public string? where;

    public override string GetEvent() => Events.LOG_ADS;
}

namespace Quorvel.Game.Flow;

/// <summary>An event whose things drop in campaign levels; it stands in the context while it runs.</summary>
public interface IDropsInCampaign
{
    /// <summary>From this wave on the level may give a gem.</summary>
    void OnGemWave(ResourceDropInGameController drops) { }

    void OnLastWave(ResourceDropInGameController drops) { }
}

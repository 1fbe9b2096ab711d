namespace Quorvel.Game.Flow;

/// <summary>Stamps a fresh install with the version it began with; 0 stands for installs older than the stamp.</summary>
public sealed class VersionManager : Behaviour
{
    private const string Key = "M_GameVersion";

    public int version;

    protected override void OnWake()
    {
        if (Prefs.GetInt(Key, -1) < 0) Prefs.SetInt(Key, CacheGame.HasFirstSessionGame() ? 0 : version);
    }
}

namespace Quorvel.Game.Flow;

/// <summary>Dresses home for a season that the server names, and plays its music.</summary>
public sealed class HomeDecoration : Behaviour
{
    public const string ghost = "ghost";

    public Season[] map = [];

    /// <summary>The setting is "key|start|end". What has been put up stays for this visit.</summary>
    public void OnRemote()
    {
        if (RemoteConfigManager.Config.homeDecorate.Split('|') is not [{ Length: > 0 } key, var from, var to, ..]) return;

        if (HomeSeason.ReadSeconds(from) is not { } start || HomeSeason.ReadSeconds(to) is not { } end)
            Log.Warn($"The decoration {key} has no two dates such as 12/24/2026 00:00:00");
        else if (start <= TimeServer.totalSeconds && TimeServer.totalSeconds <= end)
            foreach (var thing in map.Where(season => season.Key == key).SelectMany(season => season.Things)) thing.Active = true;
    }

    public void PlaySound() => SoundManager.FollowSeason();

    protected override void OnEnable()
    {
        Listen(Net.Events.REMOTE_CONFIG, _ => OnRemote());
        Listen(Net.Events.REMOTE_CONFIG, _ => PlaySound());
        OnRemote();
        PlaySound();
    }

    [SettingsGroup]
    public sealed class Season
    {
        public string Key = "";
        public SceneObject[] Things = [];
    }
}

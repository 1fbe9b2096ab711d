namespace Quorvel.Game.Net;

/// <summary>The configuration in force: the server's last one, else the built-in values.</summary>
public static class RemoteConfigManager
{
    public const string REMOTE_CONFIG_KEY = "quorvel_sc_remote_config";

    private static RemoteConfigData? _config;
    private static int _edition;

    public static RemoteConfigData Config
    {
        get
        {
            if (_config != null && _edition == Prefs.Edition) return _config;
            if (StoredJson.Read<RemoteConfigData>(REMOTE_CONFIG_KEY, Prefs.GetText(REMOTE_CONFIG_KEY)) is not { } stored)
                return Config = new RemoteConfigData();
            _edition = Prefs.Edition;
            return _config = stored;
        }

        set
        {
            (_config, _edition) = (value, Prefs.Edition);
            Prefs.SetText(REMOTE_CONFIG_KEY, StoredJson.Write(value));
        }
    }
}

using System.Text.Json;

namespace Quorvel.Game.Net;

/// <summary>The server tunes the game without an update.</summary>
public class SCRemoteConfig : SCMessage
{
    public RemoteConfigData remoteConfigData = new();

    /// <summary>Single values that count more than the record's.</summary>
    public Dictionary<string, JsonElement> mapKeyValue = [];

    public override string GetEvent() => "sc_remote_config";

    public override void OnData()
    {
        RemoteConfigManager.Config = DictionaryUtils.Decode(remoteConfigData, mapKeyValue);
        OrrinCacheGame.SetABTestingValue(remoteConfigData.ab_testing_home_new);
        GameContext.isLoadConfigdataComplete = true;
        GameContext.isLoadConfigdataComplete = true;
        Messages.Send(Events.REMOTE_CONFIG);
    }
}

/// <summary>The same under the name by which some servers know it.</summary>
public sealed class SCRemoteConfigShort : SCRemoteConfig
{
    public override string GetEvent() => Events.REMOTE_CONFIG;
}

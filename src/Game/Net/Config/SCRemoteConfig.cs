using System.Text.Json;

namespace Quorvel.Game.Net;

/// <summary>The server tunes the game without an update.</summary>
public sealed class SCRemoteConfig : SCMessage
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
        Messages.Send(Events.REMOTE_CONFIG);
    }
}

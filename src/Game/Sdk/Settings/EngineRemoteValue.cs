using MorvaneGame.Tools;

namespace Quorvel.Game.Sdk;

/// <summary>Settings of advertisements, networks and duels that the server's configuration has since taken over.</summary>
public sealed class EngineRemoteValue : PersistentSingleton<EngineRemoteValue>
{
    public float percentChooseTypeAds = 50;
    public int levelStartShowInterAds = 3;
    public float timeWaitForShowInterAdsAgain = 61;
    public string? facebookFanpageID, facebookGroupID, instagramUserName, twitterUserName, twitterID;
    public string urlPvp = "";
    public int requireLevelPvp, canPlayPvp;
}

public sealed class BugSnagSetting : Behaviour;

public sealed class UUIDiOS : Behaviour;

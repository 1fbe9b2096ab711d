namespace Quorvel.Game.Sdk;

/// <summary>Kinds of advertisement.</summary>
public enum AdType
{
    Interstitial = 0,
    Reward = 1,
}

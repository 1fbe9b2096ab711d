namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupSpecialVideoReward
{
    public static bool CanRewardNowRandom() => VideoOffer.Random.CanRewardNow;

    public static bool CanRewardNowGold() => VideoOffer.Gold.CanRewardNow;

    public static bool CanRewardNowGem() => VideoOffer.Gem.CanRewardNow;

    public static bool CanRewardNowCard() => VideoOffer.Card.CanRewardNow;

    public static bool CanRewardNowEnergy() => VideoOffer.Energy.CanRewardNow;

    // A video that is closed early pays nothing and costs nothing.
    public void CallBackClosedVideoAdsRandom() { }

    public void CallBackClosedVideoAdsGold() { }

    public void CallBackClosedVideoAdsGem() { }

    public void CallBackClosedVideoAdsCard() { }

    public void CallBackClosedVideoAdsEnergy() { }
}

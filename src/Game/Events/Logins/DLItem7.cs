namespace Quorvel.Game.Events;

/// <summary>The pictures of the login calendars' rewards, which the boards borrow.</summary>
public sealed partial class DLItem7
{
    /// <summary>The pile grows with the amount: gems by steps of the range.</summary>
    public static string GetSprite(RewardInfo reward, int range) => (ItemTypeEnum)reward switch
    {
        ItemTypeEnum.Gold => reward.ra > 999 ? "IAP_item_captianpack" : "I5_Daily_Items_Gold1",
        ItemTypeEnum.Gem => $"I5_Daily_Items_Gem{Math.Clamp(reward.ra / range, 1, 3)}",
        ItemTypeEnum.Energy => $"UI5_Daily_Items_E{(reward.ra / 100 is >= 1 and <= 3 and var size ? size : 4)}",
        var type => RewardKinds.Of(type).Picture(),
    };
}

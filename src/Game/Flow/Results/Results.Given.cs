namespace Quorvel.Game.Flow;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupGameLose
{
    /// <summary>The starter pack is offered until it is bought, then the VIP pack.</summary>
    public static bool isShowStarterPack => CacheGame.GetPurchasedStarterPack() != 1;

    public static bool isShowVipPack => !isShowStarterPack && CacheGame.GetPurchasedVIPPack() != 1;
}

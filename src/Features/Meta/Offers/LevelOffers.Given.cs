namespace Quorvel.Game.Meta;

// What else may open over a level, and the game itself never asks for so.
public static partial class LevelOffers
{
    extension(InGameUIManager level)
    {
        public PopupStarterPack? PopupStarterPack => level.GetPopup<PopupStarterPack>();

        public PopupVipPack? PopupVipPack => level.GetPopup<PopupVipPack>();

        public PopupPremiumPack? PopupPremiumPack => level.GetPopup<PopupPremiumPack>();

        public PopupRoyaltyVer2? PopupRoyaltyPackVer2 => level.GetPopup<PopupRoyaltyVer2>();

        public PopupSpecialVideoReward? PopupSpecialVideoReward => level.GetPopup<PopupSpecialVideoReward>();

        public PopupVideoReward? PopupVideoReward => level.GetPopup<PopupVideoReward>();

        public PopupRewardBox? PopupRewardBox => level.GetPopup<PopupRewardBox>();
    }
}

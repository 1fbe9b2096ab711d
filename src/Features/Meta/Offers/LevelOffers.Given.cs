namespace Quorvel.Game.Meta;

/// <summary>The offers, videos and boxes that may open over a level, each by its name.</summary>
public static class LevelOffers
{
    extension(InGameUIManager level)
    {
        public PopupStarterPack? PopupStarterPack => level.GetPopup<PopupStarterPack>();

        public PopupVipPack? PopupVipPack => level.GetPopup<PopupVipPack>();

        public PopupPremiumPack? PopupPremiumPack => level.GetPopup<PopupPremiumPack>();

        public PopupRoyaltyVer2? PopupRoyaltyPackVer2 => level.GetPopup<PopupRoyaltyVer2>();

        public PopupPushTicket? PopupPushTicketLuckyPack => level.GetPopup<PopupPushTicket>();

        public PopupSpecialVideoReward? PopupSpecialVideoReward => level.GetPopup<PopupSpecialVideoReward>();

        public PopupVideoReward? PopupVideoReward => level.GetPopup<PopupVideoReward>();

        public PopupRewardBox? PopupRewardBox => level.GetPopup<PopupRewardBox>();
    }
}

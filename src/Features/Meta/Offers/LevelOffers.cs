namespace Quorvel.Game.Meta;

/// <summary>The offers, videos and boxes that may open over a level, each by its name.</summary>
public static partial class LevelOffers
{
    extension(InGameUIManager level)
    {
        public PopupPushTicket? PopupPushTicketLuckyPack => level.GetPopup<PopupPushTicket>();
    }
}

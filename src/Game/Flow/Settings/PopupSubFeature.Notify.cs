namespace Quorvel.Game.Flow;

public sealed partial class PopupSubFeature
{
    /// <summary>Knows which of the menu's features have something waiting.</summary>
    public sealed class SubfeatureNotify
    {
        private static int Today => CachePvp.dateTime.Day;

        public bool HasLuckyWheel() => NetworkUtil.HasServer && Gates.Wheel.IsOpen
            && (OrrinCacheGame.GetSpinTickets() > 0 || OrrinCacheGame.GetDayUseFreeLuckyWheel() != Today
                || (OrrinCacheGame.GetDayUseVideoLuckyWheel() != Today && Clips.AreReady(alsoForMembers: false)));

        public bool HasSocial()
        {
            if (!NetworkUtil.HasServer || !Gates.Community.IsOpen || !RemoteConfigManager.Config.turn_on_popup_social_rewards
                || SocialManager.GetDateClickSocial() == Today) return false;

            // A gift for each page once, and one for sharing every day.
            return !SocialManager.TwitterIsAlreadyFollow() || !SocialManager.FBIsAlreadyJoinGroup() || !SocialManager.FBIsAlreadyLike()
                || !SocialManager.InstagramIsAlreadyFollow()
                || OrrinCacheGame.GetFacebookShareDate().Date != CachePvp.dateTime.Date;
        }

        public bool HasMail() => CachePvp.NewMailNumber != 0 || CachePvp.NewMailNumberForce != 0;

        public bool HasLogin() => NetworkUtil.HasServer && HasGiftOfDay;

        /// <summary>The calendar's gift was not taken yet, whether or not it could be claimed now.</summary>
        public bool HasGiftOfDay => OrrinCacheGame.GetLastDayOf30Days() != Today;
    }
}

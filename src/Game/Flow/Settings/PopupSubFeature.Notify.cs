namespace Quorvel.Game.Flow;

public sealed partial class PopupSubFeature
{
    /// <summary>Knows which of the menu's features have something waiting.</summary>
    public sealed class SubfeatureNotify
    {
        private static int Today => CachePvp.dateTime.Day;

        public bool HasLuckyWheel() => HomeWays.BestLevel > Constant.UnlockLevel.LUCKY_WHEEL
            && (OrrinCacheGame.GetSpinTickets() > 0 || OrrinCacheGame.GetDayUseFreeLuckyWheel() != Today
                || (OrrinCacheGame.GetDayUseVideoLuckyWheel() != Today && QvAdsManager.Instance.isRewardedVideoAvailable()));

        public bool HasSocial()
        {
            if (HomeWays.BestLevel <= Constant.UnlockLevel.SOCIAL || !RemoteConfigManager.Config.turn_on_popup_social_rewards
                || SocialManager.GetDateClickSocial() == Today) return false;

            return SocialManager.TwitterIsAlreadyFollow() || SocialManager.FBIsAlreadyJoinGroup() || SocialManager.FBIsAlreadyLike()
                || SocialManager.InstagramIsAlreadyFollow()
                || OrrinCacheGame.GetFacebookShareDate().Date != CachePvp.dateTime.Date;
        }

        public bool HasMail() => CachePvp.NewMailNumber != 0 || CachePvp.NewMailNumberForce != 0;

        public bool HasLogin() => OrrinCacheGame.GetLastDayOf30Days() != Today;
    }
}

/*
 * Opens the four social pages that carry a reward and hands the reward out when the player
 * returns. A button calls Open, whose routine tries the app address first and the web address only
 * if the game was not paused meanwhile. OnPaused, which OnWake subscribes to World.Paused, notes
 * the pause, and on resume has OnRewardSocial raise the event that rewardSocialType selects.
 */
using System.Collections;

namespace Quorvel.Game.Sdk;

/// <summary>
/// The values from 0 to 3 are indexes into webUrls and appUrls, so their order has to match both
/// arrays and the id lists in CompleteLinks. None is -1 and must not be used as an index.
/// </summary>
public enum SocialType { None = -1, LikeFB = 0, JoinFBGroup = 1, FollowInstagram = 2, FollowTwitter = 3 }

public sealed partial class SocialManager
{
    public string facebookFanpageID = "", facebookGroupID = "", instagramUserName = "", twitterUserName = "", twitterID = "";

    /// <summary>Seconds that an app gets to open before the web page is tried.</summary>
    public float waitingTime = 1.2f;

    /// <summary>By <see cref="SocialType"/>; the ids are put behind them.</summary>
    public string[] webUrls = ["", "", "", ""], appUrls = ["", "", "", ""];

    private bool isClickedJoinGroup, isGamePaused;
    private Routine? _opening;

    public event Action? OnLikeFBReward, OnJoinGroupFBReward, OnFollowInstagramReward, OnFollowTwitterReward;

    /// <summary>What is rewarded when the player comes back.</summary>
    public SocialType rewardSocialType { get; private set; } = SocialType.None;

    public void FBOnClickBtnLike() => Open(SocialType.LikeFB);

    public void FBOnClickBtnJoinGroup()
    {
        // The group is appended to the stored addresses themselves, so a second click must not do
        // it again: "x/7" would become "x/77".
        if (!isClickedJoinGroup)
        {
            var group = Uri.EscapeDataString(CachePvp.sCClientConfig.forumAppId ?? "");
            webUrls[(int)SocialType.JoinFBGroup] += group;
            appUrls[(int)SocialType.JoinFBGroup] += group;
        }
        isClickedJoinGroup = true;
        Open(SocialType.JoinFBGroup);
    }

    public void InstagramOnClickBtnFollow() => Open(SocialType.FollowInstagram);

    public void TwitterOnClickBtnFollow() => Open(SocialType.FollowTwitter);

    /// <summary>While the server has these rewards switched off, the one that is owed waits.</summary>
    public void OnRewardSocial()
    {
        if (!RemoteConfigManager.Config.turn_on_popup_social_rewards) return;
        var reward = rewardSocialType switch
        {
            SocialType.LikeFB => OnLikeFBReward,
            SocialType.JoinFBGroup => OnJoinGroupFBReward,
            SocialType.FollowInstagram => OnFollowInstagramReward,
            SocialType.FollowTwitter => OnFollowTwitterReward,
            _ => null,
        };
        // Cleared before the handler runs, so that another resume cannot hand out the same reward
        // twice.
        rewardSocialType = SocialType.None;
        Outside.Try(reward);
    }

    /// <summary>
    /// Overwrites the addresses with their completed form, so it may run only once for each object.
    /// Zip pairs by position and stops at the shorter list.
    /// </summary>
    private void CompleteLinks()
    {
        webUrls = [.. webUrls.Zip([facebookFanpageID, facebookGroupID, instagramUserName, twitterUserName], (start, id) => start + id)];
        appUrls = [.. appUrls.Zip([facebookFanpageID, facebookGroupID, instagramUserName, twitterID], (start, id) => start + id)];
    }

    private void Open(SocialType type)
    {
        // Ends an earlier wait, whose web page could otherwise still open after a click on another
        // button.
        Stop(_opening);
        _opening = Run(OpenLink(type));
    }

    private IEnumerator OpenLink(SocialType type)
    {
        (isGamePaused, rewardSocialType) = (false, type);
        Outside.Services.OpenLink(appUrls[(int)type]);
        yield return Wait.RealSeconds(waitingTime);
        // A pause is the only sign that the app did open. The reward stays owed either way, so
        // returning from the web page earns it too.
        if (!isGamePaused) Outside.Services.OpenLink(webUrls[(int)type]);
    }

    private void OnPaused(bool paused)
    {
        if (paused) isGamePaused = true;
        else if (rewardSocialType != SocialType.None) OnRewardSocial();
    }
}

/*
 * Shows the rank and prizes held in CachePvp.scLeaderboardNewbieReward when enabled, and asks for
 * them on Claim or Confirm. Its static Show draws one prize and also serves the prize tiers of
 * PopupLeaderboard.
 */
using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>Congratulates on the final place among the newcomers, and claims its prize.</summary>
public sealed class PopupLeaderboardNewbieReward : BasePopup<PopupLeaderboardNewbieReward>, IConfirm
{
    private const float Darkness = 0.95f;

    public Label lTitle = null!, lDes = null!;
    public List<Picture> sRewards = [];
    public List<Label> lRewards = [];

    protected override void OnEnable()
    {
        var prize = CachePvp.scLeaderboardNewbieReward;
        lTitle.Text = ScriptLocalization.notification;
        lDes.Text = ScriptLocalization.title_congratulation_your_rank_newbie_leaderboard.Replace("%{number}", $"[c][b]{prize?.rank}[/b][/c]");
        for (var i = 0; i < sRewards.Count; i++)
        {
            // Hidden first, because Show can only switch an icon on; places without a prize stay
            // hidden.
            sRewards[i].Object.Active = false;
            if (prize?.rewards?.ElementAtOrDefault(i) is { } reward) Show(reward, sRewards[i], lRewards[i]);
        }
    }

    public override IEnumerator OnShowPopup()
    {
        SoundManager.PlayShowPopup();
        yield return Chain.Start().Parallel(fadeEffect.FadeIn, FadeUtil.ShowFade(uiPanel, Darkness));
    }

    public void Claim()
    {
        // Offline nothing is asked and the popup stays open for another try.
        if (!NetworkUtil.IsConnectionAvailable()) return;
        SCNewbieLeaderboardRewardClaim.Ask();
        // Closes without waiting for an answer, provided that this popup is on top.
        if (PopupStageManager.isTop(GetType())) OnClickBtnBack();
    }

    public void Confirm() => Claim();

    internal static void Show(RewardInfo reward, Picture icon, Label amount) =>
        (icon.Object.Active, icon.Sprite, amount.Text) = (true, QuorvelMail.GetSpriteName((int)(ItemTypeEnum)reward), GameContext.FormatNumber(reward.ra));
}

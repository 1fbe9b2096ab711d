/*
 * Puts a player's name, ID, online mark, flag, glory, rank, avatar and frame on a card. Setup
 * keeps the player in p and draws the card, and a click opens that player's profile.
 * ItemConfirmClan calls Setup itself when enabled, with CachePvp.memberPlayer, so that must be set
 * before the card appears.
 */
namespace Quorvel.Game.Social;

/// <summary>One player's card.</summary>
public class MemberInfoUI : Behaviour
{
    public Label lName = null!, lId = null!;
    /// <summary>
    /// Optional: a card without this label skips the glory.
    /// </summary>
    public Label? lGlory;
    public Picture sOnline = null!, sFlag = null!;
    public UIAvatar sAvatar = null!;
    public UIFrame sFrame = null!;
    public RankVipInfo rankvip = null!;

    public Player? p { get; private set; }

    /// <summary>Told when the card unfolds or folds its actions.</summary>
    protected Action? expandCallback { get; private set; }

    protected virtual bool ProfileLeadsToClan => false;

    /// <summary>
    /// Each call replaces the callback too; leaving onExpand out clears an earlier one.
    /// </summary>
    public virtual void Setup(Player player, Action? onExpand = null)
    {
        (p, expandCallback) = (player, onExpand);
        (lName.PlainText, lId.PlainText) = (ClanUtil.NameOf(player.name, player.code), $"{ScriptLocalization.id_key.Caption()}{player.code}");
        (sOnline.Sprite, sFlag.Sprite) = (player.offline ? "status_offline" : "status_online", InfiniteItemGeneralInfo.FlagOf(player.country));
        lGlory?.Text = GameContext.FormatNumber(player.playerClan?.score ?? 0);
        rankvip.SetInfo(player);
        sAvatar.Show(player.currentAvatar, player.code);
        sFrame.Show(player.currentFrame);
    }

    public void OnClick() => ClanUtil.ShowProfile(p, ProfileLeadsToClan);
}

/// <summary>The card of the member whom the waiting action is about; it fills itself.</summary>
public sealed class ItemConfirmClan : MemberInfoUI
{
    public Label lScore = null!, lStatus = null!;

    protected override bool ProfileLeadsToClan => true;

    protected override void OnEnable()
    {
        // With no member waiting, the card keeps what it showed before.
        if (CachePvp.memberPlayer is not { } member) return;

        Setup(member);
        // A member without a playerLevel shows 0.
        lScore.Text = $"{ScriptLocalization.elo_key.Caption()}{GameContext.FormatNumber(member.playerLevel?.elo ?? 0)}";
        lStatus.Text = member.offline ? ScriptLocalization.offline : ScriptLocalization.online;
    }
}

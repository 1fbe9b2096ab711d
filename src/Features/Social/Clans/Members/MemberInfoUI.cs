namespace Quorvel.Game.Social;

/// <summary>One player's card.</summary>
public class MemberInfoUI : Behaviour
{
    public Label lName = null!, lId = null!;
    public Label? lGlory;
    public Picture sOnline = null!, sFlag = null!;
    public UIAvatar sAvatar = null!;
    public UIFrame sFrame = null!;
    public RankVipInfo rankvip = null!;

    public Player? p { get; private set; }

    /// <summary>Told when the card unfolds or folds its actions.</summary>
    protected Action? expandCallback { get; private set; }

    protected virtual bool ProfileLeadsToClan => false;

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

/// <summary>A member's card with the role, and what the player may do about it.</summary>
public sealed class HeadMemberInfoUI : MemberInfoUI
{
    public Picture sPosition = null!;
    public SceneObject expand = null!, more = null!, masterFunction = null!, viceFunction = null!, memFunction = null!, kickFunction = null!;

    public override void Setup(Player player, Action? onExpand = null)
    {
        base.Setup(player, onExpand);
        ClanRoles.ShowBadge(sPosition, player);
        SetPermission();
    }

    public void SetPermission()
    {
        (masterFunction.Active, viceFunction.Active) = (ClanRoles.May(MemberAction.GrantMaster, p!), ClanRoles.May(MemberAction.GrantVice, p!));
        memFunction.Active = ClanRoles.May(MemberAction.RevokeVice, p!);
        more.Active = kickFunction.Active = ClanRoles.May(MemberAction.Kick, p!);
        expand.Active = false;
    }

    public void Expand() => Unfold(true);

    public void Collapse() => Unfold(false);

    public void PromoteToMaster() => MemberAction.Ask(MemberAction.GrantMaster, p);

    public void PromotetoVice() => MemberAction.Ask(MemberAction.GrantVice, p);

    public void SetToMember() => MemberAction.Ask(MemberAction.RevokeVice, p);

    public void Kick() => MemberAction.Ask(MemberAction.Kick, p);

    private void Unfold(bool isOpen)
    {
        (expand.Active, more.Active) = (isOpen, !isOpen);
        expandCallback?.Invoke();
    }
}

/// <summary>The card of the member whom the waiting action is about; it fills itself.</summary>
public sealed class ItemConfirmClan : MemberInfoUI
{
    public Label lScore = null!, lStatus = null!;

    protected override bool ProfileLeadsToClan => true;

    protected override void OnEnable()
    {
        if (CachePvp.memberPlayer is not { } member) return;

        Setup(member);
        lScore.Text = $"{ScriptLocalization.elo_key.Caption()}{GameContext.FormatNumber(member.playerLevel?.elo ?? 0)}";
        lStatus.Text = member.offline ? ScriptLocalization.offline : ScriptLocalization.online;
    }
}

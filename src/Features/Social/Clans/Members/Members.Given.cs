namespace Quorvel.Game.Social;

// What these classes offer besides, and the game itself never calls.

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

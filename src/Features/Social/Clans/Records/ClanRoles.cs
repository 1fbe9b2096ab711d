namespace Quorvel.Game.Social;

/// <summary>Who may do what to whom. The screens offer by it and the server decides by it.</summary>
public static class ClanRoles
{
    public const int MostVices = 2;

    public static bool IsLeader => Leads(CachePvp.TypeMemberClan);

    public static bool IsMaster => CachePvp.TypeMemberClan == CachePvp.CLAN_MASTER;

    /// <summary>The clan must have a new master before this player can leave.</summary>
    public static bool MustHandOver(ClanInfo? clan) => IsMaster && clan?.totalMember > 1;

    public static bool Leads(int role) => role is CachePvp.CLAN_MASTER or CachePvp.CLAN_VICE_MASTER;

    public static bool May(int actor, int action, int target) => action switch
    {
        MemberAction.Kick => Leads(actor) && target < actor,
        MemberAction.GrantMaster => actor == CachePvp.CLAN_MASTER && target < actor,
        MemberAction.GrantVice => actor == CachePvp.CLAN_MASTER && target == CachePvp.CLAN_MEMBER,
        MemberAction.RevokeVice => actor == CachePvp.CLAN_MASTER && target == CachePvp.CLAN_VICE_MASTER,
        _ => false,
    };

    /// <summary>Whether the player may do it to this member.</summary>
    public static bool May(int action, Player member) =>
        member.code != CachePvp.Code && May(CachePvp.TypeMemberClan, action, member.playerClan?.type ?? CachePvp.CLAN_MEMBER);

    /// <summary>Takes id and own role from the player's clan; none is no clan.</summary>
    public static void TakeOwn(ClanInfo? clan) =>
        (CachePvp.clanId, CachePvp.TypeMemberClan) = (clan?.id ?? 0, clan?.RoleOf(CachePvp.Code) ?? CachePvp.HAS_NO_CLAN);

    public static void ShowBadge(Picture badge, Player member, string master = "UI5_Team_icon_Master", string vice = "UI5_Team_icon_Vice")
    {
        var role = member.playerClan?.type ?? CachePvp.CLAN_MEMBER;
        (badge.Object.Active, badge.Sprite) = (Leads(role), role == CachePvp.CLAN_MASTER ? master : vice);
    }
}

/*
 * Carries one action on a clan member from the click to the server. Ask stores the member and the
 * action in CachePvp and opens the popup, Describe words the question from those two, and Send
 * builds the matching request from them. That state is shared, so Ask has to come first, and
 * another Ask replaces what was waiting.
 */
namespace Quorvel.Game.Social;

/// <summary>What is about to be done to a member: it waits in <see cref="CachePvp.typeActionMemberClan"/> for the player's yes.</summary>
public static class MemberAction
{
    /// <summary>
    /// ClanRoles.May switches on the same numbers but has no arm for Leave and answers false to it;
    /// MustHandOver covers leaving.
    /// </summary>
    public const int GrantVice = 0, RevokeVice = 1, GrantMaster = 2, Kick = 3, Leave = 4;

    public static string TooManyVices => ScriptLocalization.msg_clan_cant_have_more_vice.Replace("%{numbers}", $"{ClanRoles.MostVices}");

    /// <summary>
    /// Has a meaning only for the three changes of role: Kick and Leave also reach the last arm and
    /// give CLAN_MEMBER.
    /// </summary>
    public static int RoleAfter(int action) =>
        action switch { GrantVice => CachePvp.CLAN_VICE_MASTER, GrantMaster => CachePvp.CLAN_MASTER, _ => CachePvp.CLAN_MEMBER };

    public static void Ask(int action, Player? member)
    {
        (CachePvp.memberPlayer, CachePvp.typeActionMemberClan) = (member, action);
        // Opened last, so that the popup finds the member and the action already stored.
        ClanScreens.Open<MemberSettingTeamPopup>();
    }

    /// <summary>Puts the waiting action into words.</summary>
    public static void Describe(Label question, Label role)
    {
        (string Question, string Role)? words = CachePvp.typeActionMemberClan switch
        {
            GrantVice => (ScriptLocalization.msg_upgrading_member, $"[177e18]{ScriptLocalization.clan_vice}[-]"),
            RevokeVice => (ScriptLocalization.msg_downgrading_member, ScriptLocalization.clan_role_member),
            GrantMaster => (ScriptLocalization.msg_upgrading_member, $"[e28d26]{ScriptLocalization.clan_master}[-]"),
            Kick => (ScriptLocalization.msg_kick_member.Replace("%{member}", ClanUtil.NameOf(CachePvp.memberPlayer?.name, CachePvp.memberPlayer?.code)), ""),
            Leave => (ScriptLocalization.msg_quit_clan, ""),
            _ => null,
        };
        // An unknown action leaves both labels as they were. The role goes through Text because
        // its colour tags are markup.
        if (words is { } known) (question.PlainText, role.Text) = known;
    }

    public static void Send()
    {
        var code = CachePvp.memberPlayer?.code;
        CSMessage? request = CachePvp.typeActionMemberClan switch
        {
            GrantVice => new CSClanGrantViceMaster(code),
            RevokeVice => new CSClanRevokeViceMaster(code),
            GrantMaster => new CSClanGrantMaster(code),
            Kick => new CSClanKickMember(code),
            Leave => new CSClanLeave(),
            _ => null,
        };
        // An unknown action has given null, and nothing is sent.
        request?.Send(false);
    }

    /// <summary>0 asks for a new master, 1 tells how many vice masters there can be.</summary>
    public static void ShowRule(Label notice, int type)
    {
        if (type is 0 or 1) notice.Text = type == 0 ? ScriptLocalization.msg_you_have_to_set_master : TooManyVices;
    }
}

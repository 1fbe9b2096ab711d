/*
 * Messages by which the clan code asks the server for something. Each concrete class hands its
 * event name down to ClanRequest, whose GetEvent returns it, and holds its arguments in public
 * fields that take their values when the object is built. Callers such as ClanSheet and
 * MemberAction build one and send it at once. What comes of it arrives separately, as a ClanReply
 * that the screens hear of through news.
 */
namespace Quorvel.Game.Social;

/// <summary>What the game asks the server about clans.</summary>
public abstract class ClanRequest(string eventName) : CSMessage
{
    public override string GetEvent() => eventName;
}

/// <summary>A request about the player with this code.</summary>
public abstract class MemberRequest(string eventName, string? code) : ClanRequest(eventName)
{
    /// <summary>
    /// The player's code, not the display name. It is null when MemberAction.Send finds no waiting
    /// member.
    /// </summary>
    public string? member = code;
}

public sealed class CSClanInvitation(string? code) : MemberRequest(Net.Events.CLAN_INVITATION, code);

public sealed class CSClanGrantMaster(string? code) : MemberRequest(Net.Events.CLAN_GRANT_MASTER, code);

public sealed class CSClanGrantViceMaster(string? code) : MemberRequest(Net.Events.CLAN_GRANT_VICE_MASTER, code);

public sealed class CSClanRevokeViceMaster(string? code) : MemberRequest(Net.Events.CLAN_REVOKE_VICE_MASTER, code);

public sealed class CSClanKickMember(string? code) : MemberRequest(Net.Events.CLAN_KICK_MEMBER, code);

public sealed class CSClanCreate(string name, int avatar, int type, int requiredLevel) : ClanRequest(Net.Events.CLAN_CREATE)
{
    public string name = name;
    public int avatar = avatar;
    public int type = type;
    public int requiredLevel = requiredLevel;
}

public sealed class CSClanEdit(long id, string name, int avatar, int type, int requiredLevel, string intro) : ClanRequest(Net.Events.CLAN_EDIT)
{
    public long id = id;
    public string name = name;
    public int avatar = avatar;
    public int type = type;
    public int requiredLevel = requiredLevel;
    public string intro = intro;
}

public sealed class CSUpdateClanDescription(long id, string? des) : ClanRequest(Net.Events.CLAN_DESCRIPTION)
{
    public long id = id;
    /// <summary>
    /// A null text becomes an empty one, so des leaves the constructor non-null.
    /// </summary>
    public string des = des ?? "";
}

public sealed class CSClanInfo(long id) : ClanRequest(Net.Events.CLAN_INFO)
{
    public long id = id;
    public int version = 1;
    /// <summary>
    /// Compared once, while the request is built, with the id that ClanRoles.TakeOwn stores.
    /// TakeOwn stores 0 for no clan, so with 0 there a request for clan 12 gives false.
    /// </summary>
    public bool isGetMyClan = id == CachePvp.clanId;
}

public sealed class CSClanMember(long clanId) : ClanRequest(Net.Events.CLAN_MEMBER)
{
    public long clanId = clanId;
    public int version = 1;
}

public sealed class CSClanSuggestion() : ClanRequest(Net.Events.CLAN_LIST_SUGGEST);

public sealed class CSClanTopWorld() : ClanRequest(Net.Events.CLAN_LIST_TOP_WORLD)
{
    public int version = 1;
}

public sealed class CSClanSearch(string name) : ClanRequest(Net.Events.CLAN_SEARCH)
{
    public string name = name;
}

/// <summary>
/// ClanSheet.Join sends this through ClanUtil.SendWithLevel, which reports the player's level
/// first, because the server judges the request by the level it last heard.
/// </summary>
public sealed class CSClanJoinRequest(long id) : ClanRequest(Net.Events.CLAN_JOIN_REQUEST)
{
    public long id = id;
}

public sealed class CSClanConfirmJoinRequest(int action, string? code) : ClanRequest(Net.Events.CLAN_CONFIRM_JOIN_REQUEST)
{
    /// <summary>
    /// These numbers go into action as they are, so they have to agree with what the server reads
    /// there.
    /// </summary>
    public const int ACCEPT = 0, REJECT = 1;

    public int action = action;
    public string? code = code;
}

public sealed class CSClanMemberRequest(long clanId) : ClanRequest(Net.Events.CLAN_MEMBER_REQUEST)
{
    public long clanId = clanId;
}

public sealed class CSMyClanRequest() : ClanRequest(Net.Events.MY_CLAN_REQUEST);

public sealed class CSMyClanInvitation() : ClanRequest(Net.Events.MY_CLAN_INVITATION);

public sealed class CSClanInvitationAccept(long clanId) : ClanRequest(Net.Events.CLAN_INVITATION_ACCEPT)
{
    public long clanId = clanId;
}

public sealed class CSClanInvitationReject(long clanId) : ClanRequest(Net.Events.CLAN_INVITATION_REJECT)
{
    public long clanId = clanId;
}

/// <summary>
/// Has no arguments, unlike the answers to an invitation, which name the clan: the event alone says
/// what is asked.
/// </summary>
public sealed class CSClanLeave() : ClanRequest(Net.Events.CLAN_LEAVE);

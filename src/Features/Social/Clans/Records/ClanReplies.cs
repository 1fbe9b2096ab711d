namespace Quorvel.Game.Social;

/// <summary>The player's own clan; also comes unasked when they were let in, sent away or given a role. Its message, if it has one, tells them so.</summary>
public sealed class SCMyClan : ClanReply
{
    public ClanInfo? info;
    public RankBattleReward? rankBattleReward;
    public ContributionReward? contributionReward;
    public ClanWarHistoryInfo? history;

    public override string GetEvent() => Net.Events.MY_CLAN;

    public override void OnData()
    {
        if (status != SUCCESS) return;

        (CachePvp.clanInfo, CachePvp.scMyClan) = (info, this);
        if (info != null) ClanInvitations.Forget();
        ClanRoles.TakeOwn(info);
        CachePvp.PlayerClan = info?.Everybody().FirstOrDefault(member => member.code == CachePvp.Code)?.playerClan;
        ClanApplicants.Compare(info);
        if (!string.IsNullOrEmpty(message)) NewsAtHome.Tell(TextLayout.Bare(message));
        Raise(ClanNews.LoadMyClan, info);
    }
}

/// <summary>The price is paid here, so that leaving the form early founds nothing for free.</summary>
public sealed class SCClanCreate : ClanReply
{
    public const int JOINED_CLAN = 2, NOT_ENOUGHT_GEM = 3, NOT_ENOUGHT_LEVEL = 4, NAME_IS_EMPTY = 5, LENGTH_NAME_INVALID = 6;

    public ClanInfo? info;

    public override string GetEvent() => Net.Events.CLAN_CREATE;

    public override void OnData()
    {
        var isFounded = status == SUCCESS && ClanFounding.Price >= 0;
        ClanFounding.Settle(isFounded);
        Raise(ClanNews.CreatedClan, info, status);
        if (isFounded) new CSMyClan().Send(false);
    }
}

public sealed class SCClanEdit : ClanReply
{
    public const int CLAN_NOT_EXIST = 10, NOT_A_MASTER_CLAN = 14;

    public ClanInfo? info;

    public override string GetEvent() => Net.Events.CLAN_EDIT;

    public override void OnData()
    {
        if (status == SUCCESS && info != null && CachePvp.clanInfo is { } own)
            (own.type, own.requiredLevel, own.introduction) = (info.type, info.requiredLevel, info.introduction);
        Raise(ClanNews.EditedClan, info, status);
    }
}

/// <summary>Has the statuses of <see cref="SCClanEdit"/>.</summary>
public sealed class SCUpdateClanDescription : ClanReply
{
    /// <summary>With the description; the status is the recipient.</summary>
    public static readonly News<string?> Heard = new("EditedClanDescription");

    /// <summary>As the server keeps it.</summary>
    public string? des;

    public override string GetEvent() => Net.Events.CLAN_DESCRIPTION;

    public override void OnData()
    {
        if (status == SUCCESS && des != null) CachePvp.clanInfo?.description = des;
        Raise(Heard, des, status);
    }
}

public sealed class SCUpdateClanIntroduction : ClanReply
{
    public override string GetEvent() => Net.Events.CLAN_INTRODUCTION;

    public override void OnData() { }
}

public sealed class SCClanInfo : ClanReply
{
    public const int CLAN_NOT_EXIST = 10;

    public ClanInfo? info;

    public override string GetEvent() => Net.Events.CLAN_INFO;

    public override void OnData()
    {
        if (status == CLAN_NOT_EXIST) ClanRefusals.Tell(this);
        else RaiseIfFine(ClanNews.ClanInfo, info);
    }
}

/// <summary>Everybody in a clan, leaders first.</summary>
public sealed class SCClanMember : ClanReply
{
    public long clanId;
    public List<Player>? members;

    public override string GetEvent() => Net.Events.CLAN_MEMBER;

    public override void OnData()
    {
        if (status == SUCCESS) Raise(ClanNews.ClanMember, members, (int)clanId);
    }
}

public sealed class SCClanSuggestion : ClansReply
{
    public const int JOINED_CLAN = 2;

    public override string GetEvent() => Net.Events.CLAN_LIST_SUGGEST;

    public override void OnData()
    {
        if (status == SUCCESS) Raise(ClanNews.LoadedSuggestClan, clans);
    }
}

public sealed class SCClanListTopWorld : ClansReply
{
    public override string GetEvent() => Net.Events.CLAN_LIST_TOP_WORLD;

    public override void OnData() => Raise(ClanNews.LoadListClanTopWorld, clans, status);
}

public sealed class SCClanSearch : ClansReply
{
    public override string GetEvent() => Net.Events.CLAN_SEARCH;

    public override void OnData() => Raise(status == SUCCESS ? ClanNews.LoadedSearchClan : ClanNews.LoadSearchClan, clans);
}

public sealed class SCClanJoinRequest : ClanReply
{
    public const int JOINED_CLAN = 3, JOIN_REQUEST_EXISTED = 4, CLAN_NOT_EXIST = 10, CLAN_FULL_MEMBER = 11, NOT_ENOUGH_LEVEL = 20;

    public long id;

    public override string GetEvent() => Net.Events.CLAN_JOIN_REQUEST;

    public override void OnData() => Raise(ClanNews.RequestedJoinClan, id, status);
}

public sealed class SCClanDestroyJoinRequest : ClanReply
{
    public override string GetEvent() => Net.Events.CLAN_DESTROY_JOIN_REQUEST;

    public override void OnData() { }
}

public sealed class SCClanConfirmJoinRequest : ClanReply
{
    public const int ACCEPT = 0, REJECT = 1;

    public int action;
    public string? code;

    public override string GetEvent() => Net.Events.CLAN_CONFIRM_JOIN_REQUEST;

    public override void OnData()
    {
        if (status == SUCCESS) ClanApplicants.Drop(code);
        Raise(status == SUCCESS ? ClanNews.ConfirmJoinRequest : ClanNews.ConfirmJoinRequestError, code ?? "", action);
    }
}

/// <summary>Those who wait to be let into the player's clan.</summary>
public sealed class SCClanMemberRequest : ClanReply
{
    public const int CLAN_NOT_FOUND = 2, UNAUTHORITY = 3;

    public List<Player>? players;

    public override string GetEvent() => Net.Events.CLAN_MEMBER_REQUEST;

    public override void OnData()
    {
        if (status == SUCCESS) ClanApplicants.Take([.. (players ?? []).OfType<Player>()]);
        Raise(ClanNews.LoadJoinRequest, players, status);
    }
}

/// <summary>The clans that the player has asked to join.</summary>
public sealed class SCMyClanRequest : ClansReply
{
    public override string GetEvent() => Net.Events.MY_CLAN_REQUEST;

    public override void OnData()
    {
        // It also comes unasked when a clan has declined, wherever the player is by then.
        if (status == SUCCESS) CachePvp.listClanIdRequest = (clans ?? []).ConvertAll(clan => clan.id);
        Raise(ClanNews.MyClanRequest, clans, status);
    }
}

public sealed class SCClanInvitation : ClanReply
{
    public const int NOT_IN_CLAN = 2, IS_MEMBER = 4, MEMBER_HAS_CLAN = 5, MEMBER_NOT_EXIST = 7, CLAN_NOT_EXIST = 10, FULL_MEMBER = 11, UNAUTHORITY = 12;

    public string? member;

    public override string GetEvent() => Net.Events.CLAN_INVITATION;

    public override void OnData() => Raise(ClanNews.ClanInvitation, message, status);
}

/// <summary>The clans that have invited the player.</summary>
public sealed class SCMyClanInvitation : ClansReply
{
    public override string GetEvent() => Net.Events.MY_CLAN_INVITATION;

    public override void OnData() => Raise(ClanNews.LoadClanInvite, clans, status);
}

/// <summary>Those whom the player's clan has invited.</summary>
public sealed class SCClanListInvitation : ClanReply
{
    public const int HAS_UNAUTHORITY = 2;

    public List<Player>? players;

    public override string GetEvent() => Net.Events.CLAN_LIST_INVITATION;

    public override void OnData() { }
}

public sealed class SCClanInvitationAccept : ClanReply
{
    public const int INVITATION_NOT_EXIST = 2, CLAN_NOT_FOUND = 3, FULL_MEMBER = 4, JOINED_CLAN = 5, NOT_ENOUGH_LEVEL = SCClanJoinRequest.NOT_ENOUGH_LEVEL;

    public override string GetEvent() => Net.Events.CLAN_INVITATION_ACCEPT;

    public override void OnData() => Raise(ClanNews.AcceptClanInvitation, status);
}

public sealed class SCClanInvitationReject : ClanReply
{
    public long clanId;

    public override string GetEvent() => Net.Events.CLAN_INVITATION_REJECT;

    public override void OnData()
    {
        if (status == SUCCESS) ClanInvitations.Drop(clanId);
        Raise(ClanNews.RejectClanInvitation, clanId, status);
    }
}

public sealed class SCClanGrantMaster : MemberActionReply
{
    public override string GetEvent() => Net.Events.CLAN_GRANT_MASTER;
}

public sealed class SCClanGrantViceMaster : MemberActionReply
{
    public override string GetEvent() => Net.Events.CLAN_GRANT_VICE_MASTER;
}

public sealed class SCClanRevokeViceMaster : MemberActionReply
{
    public override string GetEvent() => Net.Events.CLAN_REVOKE_VICE_MASTER;
}

public sealed class SCClanKickMember : MemberActionReply
{
    public const int CLAN_NOT_EXIST = 10, UNAUTHORITY = 12, NOT_CLAN_MEMBER = 13;

    public override string GetEvent() => Net.Events.CLAN_KICK_MEMBER;
}

public sealed class SCClanLeave : ClanReply
{
    public const int CLAN_NOT_EXIST = 10, NOT_A_MEMBER = 13, GRANT_MASTER_BEFORE_LEAVE = 16;

    public override string GetEvent() => Net.Events.CLAN_LEAVE;

    public override void OnData()
    {
        if (status == SUCCESS) CachePvp.ForgetClan();
        Raise(ClanNews.LeaveClan, status);
    }
}

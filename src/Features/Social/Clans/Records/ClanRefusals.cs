namespace Quorvel.Game.Social;

/// <summary>Says why the server has refused something about a clan.</summary>
public static class ClanRefusals
{
    public const float Seconds = 1.5f;

    public static string NameTooShort => ScriptLocalization.notifi_pvp_character.Replace("%{number_character}", $"{ClanUtil.ShortestName}");

    public static void Tell(string text, float seconds = Seconds) => Notifier.Tell(text, clickSuccess: false, seconds);

    /// <summary>A status without a text of ours is told in the server's words, if it has any.</summary>
    public static void Tell(SCMessage? reply, float seconds = Seconds)
    {
        if (reply is { status: not SCMessage.SUCCESS } && (TextOf(reply) ?? TextLayout.Bare(reply.message)) is { Length: > 0 } text) Tell(text, seconds);
    }

    /// <summary>For the news that a reply has raised.</summary>
    public static void Tell(Message news) => Tell(news.Sender as SCMessage);

    /// <summary>The same, and a word of success where there was no refusal.</summary>
    public static void TellOutcome(SCMessage? reply, string success, float seconds = Seconds)
    {
        if (reply?.status == SCMessage.SUCCESS) Notifier.Tell(success, clickSuccess: true, seconds);
        else Tell(reply, seconds);
    }

    private static string? TextOf(SCMessage reply) => (reply, reply.status) switch
    {
        (SCClanCreate, SCClanCreate.JOINED_CLAN) or (SCClanJoinRequest, SCClanJoinRequest.JOINED_CLAN)
            or (SCClanInvitationAccept, SCClanInvitationAccept.JOINED_CLAN)
            => ScriptLocalization.msg_you_had_in_clan,
        (SCClanCreate, SCClanCreate.NOT_ENOUGHT_LEVEL) => Gates.ClanFounding.Words,
        (SCClanCreate, SCClanCreate.NAME_IS_EMPTY) => NameTooShort,
        (SCClanCreate, SCClanCreate.LENGTH_NAME_INVALID) => ScriptLocalization.msg_name_invalid,
        (SCClanJoinRequest or SCClanEdit or SCUpdateClanDescription or SCClanInfo or SCClanKickMember or SCClanLeave, SCClanInfo.CLAN_NOT_EXIST)
            or (SCClanInvitationAccept, SCClanInvitationAccept.CLAN_NOT_FOUND) => ScriptLocalization.msg_clan_not_exist,
        (SCClanJoinRequest, SCClanJoinRequest.JOIN_REQUEST_EXISTED) => ScriptLocalization.msg_you_had_requested,
        (SCClanJoinRequest or SCClanInvitation, SCClanInvitation.FULL_MEMBER) or (SCClanInvitationAccept, SCClanInvitationAccept.FULL_MEMBER) =>
            ScriptLocalization.msg_clan_have_full_member,
        (SCClanJoinRequest or SCClanInvitationAccept, SCClanJoinRequest.NOT_ENOUGH_LEVEL) => ScriptLocalization.msg_not_enough_level,
        (SCClanEdit or SCUpdateClanDescription, SCClanEdit.NOT_A_MASTER_CLAN)
            or (SCClanInvitation or SCClanKickMember or SCClanMailNotify, SCClanInvitation.UNAUTHORITY)
            => ScriptLocalization.msg_permission_error,
        (SCClanInvitation, SCClanInvitation.NOT_IN_CLAN) => ScriptLocalization.msg_you_are_not_in_any_team,
        (SCClanInvitation, SCClanInvitation.IS_MEMBER) => ScriptLocalization.msg_player_was_member_your_clan,
        (SCClanInvitation, SCClanInvitation.MEMBER_HAS_CLAN) => ScriptLocalization.msg_player_joined_other_clan,
        (SCClanInvitation, SCClanInvitation.MEMBER_NOT_EXIST) => ScriptLocalization.msg_player_not_exist,
        (SCClanInvitationAccept, SCClanInvitationAccept.INVITATION_NOT_EXIST) => ScriptLocalization.msg_invitation_not_exist,
        (SCClanKickMember, SCClanKickMember.NOT_CLAN_MEMBER) => ScriptLocalization.msg_not_member_in_clan,
        (SCClanLeave, SCClanLeave.NOT_A_MEMBER) => ScriptLocalization.msg_you_not_member_in_clan,
        (SCClanLeave, SCClanLeave.GRANT_MASTER_BEFORE_LEAVE) => ScriptLocalization.msg_need_set_to_master,
        (SCDonate, SCDonate.NOT_EXIST or SCDonate.EXPIRED) => ScriptLocalization.msg_request_no_longer_available,
        (SCDonate, SCDonate.FULLY) => ScriptLocalization.msg_request_fully,
        (SCDonate, SCDonate.NOT_ENOUNGH_QUOTA) => ScriptLocalization.msg_request_not_enough_quota,
        (SCDonate, SCDonate.DUPLICATE) => ScriptLocalization.msg_request_duplicate,
        (SCShopBuyItem or SCShopReset, SCShopBuyItem.NOT_ENOUGH_MEDAL) => ScriptLocalization.msg_not_enough_medal,
        (SCShopBuyItem, SCShopBuyItem.ITEM_NOT_IN_SHOP) => ScriptLocalization.msg_item_not_in_shop,
        (SCShopBuyItem, SCShopBuyItem.ITEM_SOLD_OUT) => ScriptLocalization.msg_item_sold_out,
        (SCShopReset, SCShopReset.NOT_ENOUGH_RESET_QUOTA) => ScriptLocalization.msg_have_used_reset,
        (SCClanCreate or SCClanEdit or SCUpdateClanDescription, _) when string.IsNullOrEmpty(reply.message) => ScriptLocalization.error,
        _ => null,
    };
}

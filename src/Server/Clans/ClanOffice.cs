/*
 * Checks a player's request about a clan against their seat and role, then has Clans change the
 * store. The two texts share Change with Edit, and the four role actions share Act. A refused
 * request gets its status before anything is written. Act also leaves news with ClanDirectory for
 * the member concerned, which ClanHandler has told after the answer, so these actions belong in
 * that handler and not in ClanDeal.
 */
using Quorvel.Game.Flow;
using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>Founding, settings, roles, leaving, and the leaders' mail to their members.</summary>
public sealed class ClanOffice : Feature
{
    private const string NoSuchSetting = ScriptTerms.server_no_clan_setting;

    /// <summary>
    /// The sender is the key, so the first mail of a new day replaces the row of an earlier one.
    /// </summary>
    public override Tables Tables => new("clan_office", "CREATE TABLE clan_mail (player INTEGER PRIMARY KEY, day INTEGER NOT NULL, sent INTEGER NOT NULL)");

    private Clans Clans => Server.Get<Clans>();

    private ClanDirectory Directory => Server.Get<ClanDirectory>();

    private int? Price => field ??= Server.Content.Read<SCClientConfig>(Events.CLIENT_CONFIG).gemToCreateTeam;

    public override IEnumerable<Handler> Handlers() =>
    [
        new ClanDeal(Events.CLAN_CREATE, Create),
        new ClanHandler(Events.CLAN_EDIT, Edit),
        new ClanHandler(Events.CLAN_DESCRIPTION, (me, asked) =>
        {
            var text = TypedText.Clean(asked.des);
            return new SCUpdateClanDescription { status = Change(me, asked.id, clan => clan.description = text), des = text };
        }),
        new ClanHandler(Events.CLAN_INTRODUCTION, (me, asked) =>
            new SCUpdateClanIntroduction { status = Change(me, asked.id, clan => clan.introduction = TypedText.Clean(asked.intro)) }),
        Acting<SCClanGrantMaster>(Events.CLAN_GRANT_MASTER, MemberAction.GrantMaster),
        Acting<SCClanGrantViceMaster>(Events.CLAN_GRANT_VICE_MASTER, MemberAction.GrantVice),
        Acting<SCClanRevokeViceMaster>(Events.CLAN_REVOKE_VICE_MASTER, MemberAction.RevokeVice),
        Acting<SCClanKickMember>(Events.CLAN_KICK_MEMBER, MemberAction.Kick),
        new ClanHandler(Events.CLAN_LEAVE, (me, _) => new SCClanLeave { status = Leave(me) }),
        new ClanHandler(Events.CLAN_MAIL, Mail),
    ];

    /// <summary>
    /// Looks at the whole clan, so an edit meets the same limits as a founding. The name is left
    /// out: Create checks its length itself.
    /// </summary>
    private static bool IsSound(ClanInfo clan) =>
        clan is { avatar: >= 0 and < ClanUtil.Avatars, type: ClanInfo.Open or ClanInfo.Closed, requiredLevel: >= 0 and <= ClanUtil.HighestRequiredLevel }
        && clan.introduction.Length <= ClanUtil.LongestIntroduction && clan.description.Length <= ClanUtil.LongestDescription;

    private SCClanCreate Create(long me, ClanAsked asked)
    {
        var name = Server.Get<ComputerPilots>().WithoutMark(TypedText.Clean(asked.name));
        var clan = new ClanInfo { name = name, avatar = asked.avatar, type = asked.type, requiredLevel = asked.requiredLevel };
        // The first reason that applies is the one told, so an empty name gets its own status
        // before the length check. The price is only compared with the balance here. IsSound comes
        // last, and its ERROR is the one refusal that carries a message.
        var status = Clans.SeatOf(me) != null ? SCClanCreate.JOINED_CLAN
            : clan.name.Length == 0 ? SCClanCreate.NAME_IS_EMPTY
            : clan.name.Length is < ClanUtil.ShortestName or > ClanUtil.LongestName ? SCClanCreate.LENGTH_NAME_INVALID
            : !Gates.ClanFounding.IsOpenAt(Clans.LevelOf(me, isAnyDifficulty: true)) ? SCClanCreate.NOT_ENOUGHT_LEVEL
            : Account.Find(Store, me)!.Record.diamond < Price ? SCClanCreate.NOT_ENOUGHT_GEM
            : IsSound(clan) ? SCMessage.SUCCESS : SCMessage.ERROR;
        if (status != SCMessage.SUCCESS) return new() { status = status, message = status == SCMessage.ERROR ? NoSuchSetting : null };
        return new() { info = Directory.Whole(Clans.Found(me, clan), me) };
    }

    private SCClanEdit Edit(long me, ClanAsked asked)
    {
        var status = Change(me, asked.id, clan =>
            (clan.type, clan.requiredLevel, clan.introduction) = (asked.type, asked.requiredLevel, TypedText.Clean(asked.intro)));
        return new() { status = status, info = status == SCMessage.SUCCESS ? Directory.Whole(asked.id, me) : null };
    }

    /// <summary>
    /// Find builds a new ClanInfo from the row, so an unsound result is simply dropped and the
    /// stored clan stays as it was. Leaders can change only the clan they sit in, whatever id they
    /// ask for.
    /// </summary>
    private int Change(long me, long id, Action<ClanInfo> change)
    {
        if (Clans.Find(id) is not { } clan) return SCClanEdit.CLAN_NOT_EXIST;
        if (Clans.SeatOf(me) is not { Leads: true } seat || seat.Clan != id) return SCClanEdit.NOT_A_MASTER_CLAN;

        change(clan);
        if (!IsSound(clan)) return SCMessage.ERROR;
        Clans.Save(clan);
        return SCMessage.SUCCESS;
    }

    private ClanHandler Acting<T>(string eventName, int action) where T : MemberActionReply, new() =>
        new(eventName, (me, asked) => new T { status = Act(me, action, asked.member), member = asked.member });

    private int Act(long me, int action, string? code)
    {
        if (Clans.SeatOf(me) is not { } own) return SCClanKickMember.CLAN_NOT_EXIST;
        if (Clans.SeatIn(own.Clan, code) is not { } other) return SCClanKickMember.NOT_CLAN_MEMBER;
        if (!ClanRoles.May(own.Role, action, other.Role)) return SCClanKickMember.UNAUTHORITY;
        // Counted before the new one is named, hence >=: if MostVices were 2, a clan with two
        // would be refused a third.
        if (action == MemberAction.GrantVice && Clans.SeatsIn(own.Clan).Count(seat => seat.Role == CachePvp.CLAN_VICE_MASTER) >= ClanRoles.MostVices)
            return SCMessage.ERROR;

        if (action == MemberAction.Kick) Clans.Remove(other);
        else Clans.SetRole(other.Player, MemberAction.RoleAfter(action));
        // Handing over takes two writes: the other member has just become master, and now the old
        // one steps down to plain member.
        if (action == MemberAction.GrantMaster) Clans.SetRole(me, CachePvp.CLAN_MEMBER);
        if (action == MemberAction.Kick) Directory.OweNews(other.Player, ScriptTerms.server_clan_sent_away, Clans.Find(own.Clan)!.name);
        else Directory.OweNews(other.Player);
        return SCMessage.SUCCESS;
    }

    private int Leave(long me)
    {
        if (Clans.SeatOf(me) is not { } seat) return SCClanLeave.NOT_A_MEMBER;
        // A master who is alone may go: Clans.Remove then deletes the clan, as no seat is left.
        if (seat.IsMaster && Clans.SeatsIn(seat.Clan).Count > 1) return SCClanLeave.GRANT_MASTER_BEFORE_LEAVE;

        Clans.Remove(seat);
        return SCMessage.SUCCESS;
    }

    private SCClanMailNotify Mail(long me, ClanAsked asked)
    {
        if (Clans.SeatOf(me) is not { Leads: true } own) return new() { status = SCClanMailNotify.STATUS_UNAUTHORITY };

        // Codes are compared with the player number as text, and only against seats of this clan,
        // so unknown, repeated or foreign ones drop out. A missing list reaches nobody.
        var codes = (asked.members ?? []).ToHashSet();
        var readers = Clans.SeatsIn(own.Clan).FindAll(seat => seat.Player != me && codes.Contains($"{seat.Player}"));
        var day = Period.Daily.RunAt(Server.Now);
        var sent = Store.Number("SELECT sent FROM clan_mail WHERE player = $0 AND day = $1", me, day) ?? 0;
        // One mail counts once, however many read it. If mailsPerDay were 3, sent values of 0, 1
        // and 2 would pass and 3 would be refused.
        var why = asked.type < 1 || asked.type > Clans.Rules.mails.Length ? ScriptTerms.server_no_such_mail
            : readers.Count == 0 ? ScriptTerms.server_none_in_your_clan
            : sent >= Clans.Rules.mailsPerDay ? ScriptTerms.server_enough_mail : null;
        if (why != null) return new() { status = SCMessage.ERROR, message = why };

        Store.Run("INSERT OR REPLACE INTO clan_mail VALUES ($0, $1, $2)", me, day, sent + 1);
        var (sender, action) = (Server.Get<PublicView>().Of(me),
            asked.type == CSClanMailNotify.TYPE_WAR_NOTIFY ? QuorvelMail.ACTION_CLAN_WAR : QuorvelMail.ACTION_CLAN_HOME);
        foreach (var reader in readers)
            Server.Get<MailBox>()
                .Send(reader.Player,
                    new QuorvelMail
                    {
                        player = sender, clanId = own.Clan, message = Server.Get<Words>().For(reader.Player, Clans.Rules.mails[asked.type - 1]),
                        action = action
                    });
        return new();
    }
}

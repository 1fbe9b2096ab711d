/*
 * Carries a clan mail to the server and takes its answer, both under the CLAN_MAIL event. The
 * request holds the kind, 1 to 6, and the readers' codes. On success the reply raises News, which
 * sends the mail popup back to its first step; the outcome goes to ClanRefusals either way.
 */
namespace Quorvel.Game.Social;

/// <summary>Has the server write one of its six mails to these members.</summary>
public sealed class CSClanMailNotify(int type, List<string> members) : ClanRequest(Net.Events.CLAN_MAIL)
{
    public const int TYPE_ENCOURAGE = 1, TYPE_WARNING = 2, TYPE_THREAT = 3, TYPE_TEAM_MISSION = 4, TYPE_POST_WAR_BOOST = 5, TYPE_WAR_NOTIFY = 6;

    public int type = type;
    public List<string> members = members;
}

public sealed class SCClanMailNotify : ClanReply
{
    public static readonly News<SCClanMailNotify> News = new(nameof(EventName.TeamMail.SentMail));

    public const int STATUS_UNAUTHORITY = 12;

    public override string GetEvent() => Net.Events.CLAN_MAIL;

    public override void OnData()
    {
        if (status == SUCCESS) Raise(News, this);
        ClanRefusals.TellOutcome(this, ScriptLocalization.title_mail_sent, seconds: 2);
    }
}

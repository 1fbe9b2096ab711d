/*
 * Shows the clans that have invited the player and sends the player's answers. A row's buttons
 * lead to AcceptClan or DenyClan, the latter after a question, and these note the decision by clan
 * id and send the request. The server's reply reaches the rows as news; on success a row passes it
 * on as a second message 0.05 seconds later.
 */
namespace Quorvel.Game.Social;

/// <summary>The clans that have invited the player.</summary>
public sealed class InfiniteListPopulatorClanInvite : ClanList<ClanInfo, ItemClanInvite>
{
    /// <summary>By the clan's id.</summary>
    public Dictionary<long, ClanDecision> dictionaryType { get; } = [];

    public void OnLoadedClanInvite(Message<List<ClanInfo>?> message) => ShowAgain(message.Data);

    public void AcceptClan(long id)
    {
        dictionaryType[id] = ClanDecision.Accepted;
        if (HomeWays.IsOnline()) ClanUtil.SendWithLevel(new CSClanInvitationAccept(id));
    }

    public void DenyClan(long id)
    {
        dictionaryType[id] = ClanDecision.Denied;
        if (HomeWays.IsOnline()) new CSClanInvitationReject(id).Send(false);
    }

    protected override void ListenForRecords() => Listen(ClanNews.LoadedClanInvite, OnLoadedClanInvite);

    protected override void Fill(ItemClanInvite row, ClanInfo clan, int index)
    {
        // TryAdd keeps an earlier answer: a clan marked Denied stays so when its row is filled
        // again, and only a new id starts as Pending.
        dictionaryType.TryAdd(clan.id, ClanDecision.Pending);
        row.SetData(clan);
    }
}

public sealed class ItemClanInvite : ClanRow
{
    private const float SecondsToPassOn = 0.05f;

    protected override string MemberCaption => ScriptLocalization.title_member.Caption();

    private InfiniteListPopulatorClanInvite List => (InfiniteListPopulatorClanInvite)listPopulator!;

    public void bAccept() => List.AcceptClan(m_Clan!.id);

    public void bDeny()
    {
        // The row may show another clan by the time the player has answered.
        var (list, clan) = (List, m_Clan!);
        InvitationNotice.AskToDecline(clan.name, () => list.DenyClan(clan.id));
    }

    /// <summary>The answer names no clan, so every row takes it.</summary>
    public void OnAcceptClanInvitation(Message<int> message)
    {
        // The status comes in Data here, unlike the reply to a rejection.
        if (message.Data is SCMessage.SUCCESS)
        {
            // The cached role changes before the message goes out, so its listeners already find
            // the player a member.
            CachePvp.TypeMemberClan = CachePvp.CLAN_MEMBER;
            Messages.SendAfter(SecondsToPassOn, nameof(EventName.Clan.AcceptedClanInvitation));
            return;
        }
        // Both ends of the range count. Within it the head count also turns to the alarm colour; a
        // failure outside it is only told.
        if (message.Data is >= SCClanInvitationAccept.INVITATION_NOT_EXIST and <= SCClanInvitationAccept.JOINED_CLAN) lTotalMember.Tint = ClanUtil.Alarm;
        ClanRefusals.Tell(message);
    }

    public void OnRejectClanInvitation(Message<long> message)
    {
        // The status comes in Recipient here, and Data is passed on as it came.
        if (message.Recipient == SCMessage.SUCCESS) Messages.Send(ClanNews.RejectedClanInvitation, message.Data, Object, SecondsToPassOn);
    }

    protected override void OnEnable()
    {
        Listen(ClanNews.AcceptClanInvitation, OnAcceptClanInvitation);
        Listen(ClanNews.RejectClanInvitation, OnRejectClanInvitation);
    }
}

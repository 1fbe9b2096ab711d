/*
 * Lists the stored mails and keeps, by mail id, which rows are unfolded and which claims are
 * pending. A loaded mailbox rebuilds the list and empties both sets, while a claim's end or a
 * received mail just refreshes the rows from the store. A mail id left in CachePvp is received
 * when the game resumes.
 */
namespace Quorvel.Game.Social;

/// <summary>The kept mails, in rows that unfold.</summary>
public sealed class InfiniteListPopupMail : RecordList<QuorvelMail, InfiniteItemPopupMail>
{
    /// <summary>Ids of the mails that are unfolded.</summary>
    public HashSet<string> Opened { get; } = [];

    /// <summary>Ids of the mails whose claim is on its way.</summary>
    public HashSet<string> Claiming { get; } = [];

    protected override void OnWake()
    {
        Listen(nameof(EventName.LoadMailBox.LoadedMailBox), LoadedMailBox);
        Listen(nameof(EventName.LoadMailBox.ClaimMailBox), OnClaimMail);
        Listen(SCClaimMail.Refused, OnClaimMail);
        World.Paused += OnPaused;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // World.Paused would otherwise go on calling a destroyed list.
        World.Paused -= OnPaused;
    }

    public void LoadedMailBox(Message message)
    {
        // Without the reload flag, or with other data, the mails already shown are used again. The
        // flag is cleared after this test, so one request for a reload counts once.
        var mails = CachePvp.NeedReloadMailBox && message.Data is DataJsonMail fresh ? fresh.listQuorvelMail : originalData;
        CachePvp.NeedReloadMailBox = false;
        mails.ForEach(mail => mail.hasConfirm = 0);
        Opened.Clear();
        Claiming.Clear();
        InitTableView(mails);
    }

    public void DeleteQuorvelMailWithId(string id)
    {
        // Its prize is paid from the kept mail.
        if (!Claiming.Contains(id)) DataJsonMail.Change(mails => mails.RemoveAll(mail => mail.id == id)).Announce();
    }

    public void Receive(string id)
    {
        if (MailPrizes.SetReceivedQuorvelMailWithId(id)) Refresh();
    }

    protected override void Fill(InfiniteItemPopupMail row, QuorvelMail mail, int index) => row.SetData(mail);

    protected override void OnItemClicked(int index)
    {
        if (originalData[index].player is { } sender) PopupRegistry.Current?.GetPopup<PopupShowProfile>()?.ShowProfile(sender, true, true, true);
    }

    private void OnClaimMail(Message message)
    {
        // An id ends that one claim; a message without one cannot tell which claim it means, so
        // all are released.
        if (message.Data is string id) Claiming.Remove(id);
        else Claiming.Clear();
        Refresh();
    }

    private void Refresh() => UpdateTableView(DataJsonMail.Stored.listQuorvelMail);

    private void OnPaused(bool paused)
    {
        if (paused || CachePvp.quorvelMailId is not { Length: > 0 } id) return;
        // Cleared before the mail is received, so the next resume does not receive it again.
        CachePvp.quorvelMailId = "";
        Receive(id);
    }
}

public sealed class InfiniteSectionPopupMail : RecordSection;

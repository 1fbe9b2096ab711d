namespace Quorvel.Game.Social;

/// <summary>The kept mails, in rows that unfold.</summary>
public sealed class InfiniteListPopupMail : RecordList<QuorvelMail, InfiniteItemPopupMail>
{
    public Button claimAll = null!;

    private bool _isCovered;

    /// <summary>Ids of the mails that are unfolded.</summary>
    public HashSet<string> Opened { get; } = [];

    protected override void OnWake()
    {
        Listen(DataJsonMail.News, LoadedMailBox);
        Listen(SCClaimMail.Claimed, _ => Refresh());
        Listen(SCClaimMail.Refused, _ => Refresh());
        World.Paused += OnPaused;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _isCovered = Object.GetInParent<PopupBase>() is { Object.Active: false } screen && PopupStack.Contains(screen);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        World.Paused -= OnPaused;
    }

    public void LoadedMailBox(Message<DataJsonMail> message)
    {
        var mails = CachePvp.NeedReloadMailBox ? message.Data.listQuorvelMail : originalData;
        CachePvp.NeedReloadMailBox = false;
        mails.ForEach(mail => mail.hasConfirm = 0);
        // New mails come on top; whoever reads further down, or has looked at a sender's profile, stays there.
        var stays = _isCovered || (message.Sender is SCMail && scrollCursor > 0);
        _isCovered = false;
        if (stays)
        {
            Show(mails);
            return;
        }
        Opened.Clear();
        InitTableView(mails);
        OfferAll();
    }

    public void DeleteQuorvelMailWithId(string id)
    {
        // Its prize is paid from the kept mail.
        if (!SCClaimMail.IsAsked(id)) DataJsonMail.Change(mails => mails.RemoveAll(mail => mail.id == id)).Announce();
    }

    public void Receive(string id)
    {
        if (MailPrizes.SetReceivedQuorvelMailWithId(id)) Refresh();
    }

    public void ClaimAll()
    {
        if (!InfiniteItemPopupMail.MayClaim) return;
        MailPrizes.ClaimAll();
        Refresh();
    }

    protected override void Fill(InfiniteItemPopupMail row, QuorvelMail mail, int index) => row.SetData(mail);

    protected override void OnItemClicked(int index)
    {
        if (originalData[index].player is { } sender) PopupRegistry.Current?.GetPopup<PopupShowProfile>()?.ShowProfile(sender, true, true, true);
    }

    private void Refresh() => Show(DataJsonMail.Stored.listQuorvelMail);

    private void Show(List<QuorvelMail> mails)
    {
        UpdateTableView(mails);
        OfferAll();
    }

    private void OfferAll() => claimAll.Usable = originalData.Exists(MailPrizes.IsClaimable);

    private void OnPaused(bool paused)
    {
        if (paused || CachePvp.quorvelMailId is not { Length: > 0 } id) return;
        CachePvp.quorvelMailId = "";
        Receive(id);
    }
}

public sealed class InfiniteSectionPopupMail : RecordSection;

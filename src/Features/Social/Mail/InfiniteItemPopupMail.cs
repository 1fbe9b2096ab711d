namespace Quorvel.Game.Social;

/// <summary>One mail: who wrote, what, its gifts and its button.</summary>
public sealed class InfiniteItemPopupMail : RecordRow, ICastReward
{
    private const float FoldedText = 43, AroundText = 211, BetweenRows = 20, MostText = 2000;

    public Picture sBackground = null!;
    public UIAvatar uiAvatar = null!;
    public UIFrame uiFrame = null!;
    public Label lName = null!, lDate = null!, lMessage = null!;

    /// <summary>How many gifts there are beside those that are shown.</summary>
    public Label lMore = null!;

    /// <summary>In the message's place while the player is asked whether to delete a prize.</summary>
    public SceneObject lLoss = null!;

    public SceneObject sStarSystem = null!, gMasterIcon = null!, gViceMasterIcon = null!, buttonReadmore = null!, buttonReadless = null!;
    public UIItemAdapter[] uiItem = [];
    public SceneObject[] sAwardsFade = [];
    public SceneObject buttonDelete = null!, buttonYesConfirm = null!, buttonNoConfirm = null!;
    public SceneObject buttonClaim = null!, buttonClaimed = null!, buttonGoUrl = null!, buttonGoShop = null!, buttonDoNoThing = null!;
    public SceneObject buttonGoClanInfo = null!, buttonGoClanHome = null!, buttonGoClanWar = null!;

    private QuorvelMail _mail = new();

    private InfiniteListPopupMail List => (InfiniteListPopupMail)listPopulator!;

    internal static bool MayClaim => CachePvp.rewardConfigManager.isClaimEnable(RewardConfigManager.Where.reward_mail_box)
        && NetworkUtil.IsConnectionAvailable_OnlineMode(NetworkUtil.notify_type.connect2_perform_action);

    public void SetData(QuorvelMail mail)
    {
        _mail = mail;
        var sender = string.IsNullOrEmpty(mail.player?.code) ? null : mail.player;
        Get<Button>()?.TakesTaps = mail.player != null;
        uiAvatar.Show(mail.player?.currentAvatar, mail.player?.code);
        uiFrame.Show(mail.player?.currentFrame ?? -1);
        lName.PlainText = sender == null ? ScriptLocalization.system : sender.name ?? "";
        (sStarSystem.Active, gMasterIcon.Active, gViceMasterIcon.Active) = (sender == null, sender?.playerClan?.type == CachePvp.CLAN_MASTER,
            sender?.playerClan?.type == CachePvp.CLAN_VICE_MASTER);
        lDate.Text = DateText.Of(mail.Date());
        for (var i = 0; i < uiItem.Length; i++)
        {
            uiItem[i].DisposeAndDeActive();
            if (i >= mail.items.Count || this.CastToDisplay(mail.items[i].CreateRewardDisplay(dontChange: true), haveEvent: true) is not { } reward) continue;
            uiItem[i].Object.Active = true;
            uiItem[i].Create(reward);
        }
        lMore.Text = mail.items.Count > uiItem.Length ? $"+{mail.items.Count - uiItem.Length}" : "";
        ShowButtons();
        ShowMessage();
    }

    public void ButtonReadmore()
    {
        List.Opened.Add(_mail.id);
        Reposition();
    }

    public void ButtonReadless()
    {
        List.Opened.Remove(_mail.id);
        Reposition();
    }

    public void Reposition()
    {
        ShowMessage();
        List.MeasureRows();
    }

    public void ButtonDelete() => AskToDelete(1);

    public void bNoConfirmDelete() => AskToDelete(0);

    public void bYesConfirmDelete() => List.DeleteQuorvelMailWithId(_mail.id);

    public void ButtonClaim()
    {
        if (!MayClaim) return;
        SCClaimMail.Ask(_mail.id);
        ShowButtons();
    }

    public void ButtonGoUrl()
    {
        if (_mail.action != QuorvelMail.ACTION_GO_URL) return;
        // A link that opens nothing earns nothing at the next return to the game.
        CachePvp.quorvelMailId = SCNewNotify.IsWebPage(_mail.url) ? _mail.id : "";
        SCNewNotify.OpenLink(_mail.url);
    }

    public void ButtonShop()
    {
        if (!MayClaim) return;
        CachePvp.quorvelMailId = "";
        List.Receive(_mail.id);
    }

    public void ButtonClan()
    {
        if (_mail.clanId != 0) HomeWays.Show("TeamInfoGlobalPopup", _mail.clanId);
    }

    public void ButtonClanWar() => ButtonClanHome();

    public void ButtonClanHome()
    {
        HomeWays.CloseAll();
        PopupManager.Instance.ShowClanPopup();
    }

    private void AskToDelete(int asks)
    {
        _mail.hasConfirm = asks;
        ShowButtons();
    }

    private void ShowButtons()
    {
        var (asks, isClaiming) = (_mail.hasConfirm == 1, SCClaimMail.IsAsked(_mail.id));
        var offered = asks ? null : isClaiming ? buttonClaimed : (MailAction)_mail.action switch
        {
            MailAction.GoUrl => buttonGoUrl,
            MailAction.GoShop => _mail.hasClaimed == 0 ? buttonGoShop : buttonClaimed,
            MailAction.Claim => buttonClaim,
            MailAction.Claimed => buttonClaimed,
            MailAction.ClanInfo => buttonGoClanInfo,
            MailAction.ClanHome => buttonGoClanHome,
            MailAction.ClanWar => buttonGoClanWar,
            _ => buttonDoNoThing,
        };
        foreach (var button in (SceneObject[])[buttonClaim, buttonClaimed, buttonGoUrl, buttonGoShop, buttonDoNoThing, buttonGoClanInfo, buttonGoClanHome,
            buttonGoClanWar]) button.Active = button == offered;
        (buttonDelete.Active, buttonYesConfirm.Active, buttonNoConfirm.Active) = (!asks && !isClaiming, asks, asks);
        lLoss.Active = asks && _mail.HasGift();
        lMessage.Object.Active = !lLoss.Active;
        for (var i = 0; i < sAwardsFade.Length; i++) sAwardsFade[i].Active = i < _mail.items.Count && (isClaiming || _mail.hasClaimed != 0);
    }

    private void ShowMessage()
    {
        var isOpened = List.Opened.Contains(_mail.id);
        (buttonReadmore.Active, buttonReadless.Active) = (!isOpened, isOpened);
        (lMessage.PlainText, lMessage.Size) = (_mail.message ?? "", lMessage.Size with { Y = MostText });
        var maxHeight = isOpened ? MathF.Max(FoldedText, MathF.Ceiling(lMessage.PrintedSize.Y) + 1) : FoldedText;
        lMessage.Size = lMessage.Size with { Y = maxHeight };
        Body!.Size = Body.Size with { Y = maxHeight + AroundText };
        sBackground.Size = sBackground.Size with { Y = maxHeight + AroundText - BetweenRows };
    }
}

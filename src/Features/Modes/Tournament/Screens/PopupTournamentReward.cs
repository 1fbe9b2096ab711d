using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>The tournament's track: each milestone with its free, its bonus and its premium reward.</summary>
public sealed class PopupTournamentReward : SocialPopup<PopupTournamentReward>
{
    public const string productID = "inapp_10usd";

    private const int FirstRowAt = 113, RowHeight = 112;
    private const float Dim = 0.7f;

    public SceneObject gloryPointPrefab = null!, gWrapperGloryPoint = null!;
    public SceneObject? gButtonInapp;
    public Label lprice = null!, lActive = null!;
    public ScrollView? view;

    protected override void OnShown()
    {
        Listen(SCMegaTournamentUnlockBonus.InAppNews, OnMegaTournamentUnlockInApp);
        Listen(SCMegaTournamentInfo.News, _ => Fill());
        lprice.Text = YarroUtils.GetIapLocalizedPrice(productID);
        Fill();
    }

    public override IEnumerator OnShowPopup()
    {
        SoundManager.PlayShowPopup();
        if (fadeEffect != null) yield return Chain.Start().Parallel(fadeEffect.FadeIn, FadeUtil.ShowFade(uiPanel, Dim, OnTapBeside, 1));
    }

    public PopupTournamentReward SetDataReward()
    {
        Fill();
        view?.ResetPosition();
        return this;
    }

    public void bShowFreePopup() => ShowLanePopup(popup => popup.SetData(bonus: false));

    public void bShowBonusPopup() => ShowLanePopup(popup => popup.SetData(bonus: true));

    public void bShowInApp() => ShowLanePopup(popup => popup.SetDataInapp());

    public void OnMegaTournamentUnlockInApp(Message<SCMegaTournamentUnlockBonus> message)
    {
        if (message.Data is { status: SCMessage.SUCCESS, buyInApp: true }) ShowLane(isOpen: true);
    }

    private static void ShowLanePopup(Action<PopupBonusReward> fill)
    {
        if (PopupStageManager.isWaiting) return;
        if (!NetManager.Instance.IsOnline || CachePvp.megaTournamentInfo?.info == null)
            Notifier.Tell(ScriptLocalization.notifi_pvp_disconnect_server, clickSuccess: true);
        else if (DuelScreens.Get<PopupBonusReward>() is { } popup) fill(popup.ShowPopup2());
    }

    /// <summary>Also when the tournament begins or ends with the track open.</summary>
    private void Fill()
    {
        ShowLane(CachePvp.megaTournamentInfo?.info?.unlockInApp == true);
        if (CachePvp.megaTournamentInfo is not { } told) return;
        foreach (var row in gWrapperGloryPoint.Children) row.Active = false;
        foreach (var (index, milestone) in told.configRewards.Index())
        {
            var row = gWrapperGloryPoint.Children.ElementAtOrDefault(index) ?? gWrapperGloryPoint.AddChildKeepState(gloryPointPrefab);
            (row.Active, row.LocalPosition, row.LocalScale) = (true, new Vector2(0, FirstRowAt - RowHeight * index), Vector2.One);
            var point = row.Need<ItemGloryPoint>();
            point.SetDataTop(index, milestone.win, milestone.bonus);
            point.SetDataBottom(index, milestone.win, milestone.free);
            point.SetDataInApp(index, milestone.win, milestone.inApp10USD);
        }
    }

    private void ShowLane(bool isOpen) => (lprice.Object.Active, lActive.Object.Active) = (!isOpen, isOpen);
}

/// <summary>Tickets for gems.</summary>
public sealed class PopupBuyTicket : SocialPopup<PopupBuyTicket>
{
    private const float SecondsToClose = 0.1f;

    public Label lBuy1Ticket = null!, lBuy1TicketValue = null!, lBuy5Ticket = null!, lBuy5TicketValue = null!;

    private bool _hasSold;

    private static List<Ticket> Offers => CachePvp.megaTournamentInfo?.ticketSales ?? [];

    protected override void OnShown()
    {
        _hasSold = false;
        Listen(SCMegaTournamentInfo.News, OnMegaTournamentInfo);
        Show(0, lBuy1Ticket, lBuy1TicketValue);
        Show(1, lBuy5Ticket, lBuy5TicketValue);
    }

    public void PressButtonBuy1Ticket() => Buy(0);

    public void PressButtonBuy5Ticket() => Buy(1);

    public void OnMegaTournamentInfo(Message<SCMegaTournamentInfo> message)
    {
        if (CachePvp.megaTournamentInfo?.ticketBought == null) return;
        _hasSold = true;
        Notifier.Tell(ScriptLocalization.msg_buy_ticket_success, clickSuccess: true, ShortToast);
        Delay(SecondsToClose, () => DuelScreens.WhenFree(Close), Clock.Real);
    }

    private void Close()
    {
        if (DuelScreens.OnTop<PopupBuyTicket>() is { } top) top.OnClickBtnBack();
        else _hasSold = false;
    }

    private static void Show(int place, Label caption, Label price)
    {
        var offer = Offers.ElementAtOrDefault(place);
        caption.Object.Parent!.Active = offer != null || Offers.Count == 0;
        if (offer != null)
            (caption.Text, price.Text) = (ScriptLocalization.msg_buy_ticket.Replace("%{ticket}", $"{offer.ticket}"), GameContext.FormatNumber(offer.gem));
    }

    private void Buy(int place)
    {
        // The answer may come between the two taps of a double click.
        if (_hasSold || PopupStageManager.isWaiting) return;
        if (Offers.ElementAtOrDefault(place) is not { } offer) DuelScreens.Refuse(ScriptLocalization.msg_please_wait_from_server);
        else if (CachePvp.GetGem() < offer.gem) ReuseFunctions.NotEnoughGem();
        else if (HomeWays.IsOnline()) TournamentDeals.BuyTickets(offer);
    }
}

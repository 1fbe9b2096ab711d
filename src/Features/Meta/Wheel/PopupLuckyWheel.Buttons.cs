/*
 * Takes the presses on the wheel and decides whether a spin may begin and what pays for it. The
 * free spin, the video spin and the ticket spins all end in DoSpin, each with its own payment as a
 * delegate, which LuckyWheel.Bank runs with the grant. The shared flag isSpinning holds back
 * further presses until OnSpinReward or OnDisable clears it. Bought tickets are merely added here
 * and spent by a later press.
 */
namespace Quorvel.Game.Meta;

public sealed partial class PopupLuckyWheel : IShowAds
{
    public void OnclickButtonSpin()
    {
        if (!MaySpin(RewardConfigManager.Where.reward_luckywheel_spin1)) return;
        // The free spin goes first, so tickets stay untouched while it is there.
        if (LuckyWheel.HasFreeSpin) DoSpin(1, () => OrrinCacheGame.SetDayUseFreeLuckyWheel(CachePvp.dateTime.Day, sendUpdate: true));
        else SpinForTickets(1);
    }

    /// <summary>One draw that pays tenfold.</summary>
    public void OnClickSpinx10()
    {
        if (MaySpin(RewardConfigManager.Where.reward_luckywheel_spin10)) SpinForTickets(LuckyWheel.BigBet);
    }

    public void OnClickButtonVideoSpin()
    {
        if (!IsOpen(RewardConfigManager.Where.reward_luckywheel_spin1_video)) return;
        if (!LuckyWheel.HasVideoSpin)
        {
            Tell(ScriptLocalization.notifi_comeback_tomorrow);
            return;
        }
        // Asked before the video begins, so that nobody watches one for a spin that cannot start.
        if (!IsStill()) return;
        QvAdsManager.Instance.AddClosedListenner(CallBackClosedVideoAds);
        this.ShowAds(CallBackFinishVideoAds, nameof(LocationClickVideo.Video_LuckyWheel), refuse: () => Tell(ScriptLocalization.notifi_ads_not_available));
    }

    public void CallBackFinishVideoAds()
    {
        // Asked again because time has passed since the press: if today's video spin is used by
        // now, nothing is paid out.
        if (LuckyWheel.HasVideoSpin) DoSpin(1, () => OrrinCacheGame.SetDayUseVideoLuckyWheel(CachePvp.dateTime.Day, sendUpdate: true));
    }

    /// <summary>A video that was broken off leaves the spin waiting.</summary>
    public void CallBackClosedVideoAds() { }

    public void OnClickButtonPurchase()
    {
        if (IsOpen(RewardConfigManager.Where.reward_luckywheel_buy12ticket))
            StoreOrder.Place(this, OnPurchaseSuccessed, LuckyWheel.Product, nameof(IAPCallbackManager.WherePurchase.lucky_wheel), "", "");
    }

    public void OnPurchaseSuccessed(string product, string transaction)
    {
        // An order for another product adds no tickets.
        if (product != LuckyWheel.Product) return;
        OrrinCacheGame.AddSpinTickets(num_ticket, Why_SourceSink.LuckyWheel, Where_SourceSink.BuyIAP, sendUpdate: true,
            $"IAP_Buy pack : {product}_transitionID : {transaction}");
        PvpUtil.SendUpdatePlayer("OnPurchaseSuccessed_Tickets", "");
        PackSeller.TellReceived(" +" + ScriptLocalization.count_tickets.WithNumber(num_ticket), PackSeller.SecondsToToast);
    }

    public void OnClickBtnX10Info()
    {
        if (PopupStageManager.isWaiting) return;
        Tell(ScriptLocalization.msg_use_to_claim.Replace("%{ticket}", ScriptLocalization.count_tickets.WithNumber(LuckyWheel.BigBet))
            .Replace("%{reward}", ScriptLocalization.times_reward.WithNumber(LuckyWheel.BigBet)));
    }

    /// <summary>Draws the slot and banks its prize; the turning only tells of it.</summary>
    public void DoSpin(int bet, Action pay)
    {
        // The slot is settled here, by weight; TurnTo is told where to stop and has no say in the
        // prize.
        var slot = prizeWheel.Pick();
        _prize = LuckyWheel.Bank(prizeWheel.Slots[slot].ElementType, prizeWheel.Slots[slot].ElementNumber, bet, pay);
        // A video can finish after the popup has gone. The prize is banked by then, and there is
        // no wheel to turn, so isSpinning must stay false.
        if (!InPlay) return;
        isSpinning = true;
        SoundManager.LuckyWheel();
        HidePrize();
        // The payment has already been taken, so the buttons and the ticket count can show it
        // while the wheel still turns.
        ShowDay();
        prizeWheel.TurnTo(slot, OnSpinReward);
    }

    private static bool IsOpen(RewardConfigManager.Where place) => Presses.MayAct() && CachePvp.rewardConfigManager.isClaimEnable(place);

    private static void Tell(string text) => PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2().SetContent("", text);

    /// <summary>
    /// The place is asked first, so that a press which isn't allowed anyway brings up no notice
    /// about waiting.
    /// </summary>
    private bool MaySpin(RewardConfigManager.Where place) => IsOpen(place) && IsStill();

    /// <summary>Asks the player to wait while the wheel turns.</summary>
    private bool IsStill()
    {
        if (isSpinning) Tell(ScriptLocalization.notifi_luckywheel_wait_spin);
        return !isSpinning;
    }

    private void SpinForTickets(int tickets)
    {
        // The same number is the price and the bet: 10 tickets buy one draw at ten times the
        // prize. With 9 the player is told to get more and nothing is taken.
        if (OrrinCacheGame.GetSpinTickets() >= tickets) DoSpin(tickets, () => OrrinCacheGame.RemoveSpinTickets(tickets, sendUpdate: true));
        else Tell(ScriptLocalization.notifi_luckywheel_need_more_ticket);
    }
}

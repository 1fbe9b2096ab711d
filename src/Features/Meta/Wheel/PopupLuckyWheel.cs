/*
 * Shows the wheel and keeps its buttons, slots and prize in step with the saved data. Enabling it
 * loads the slots and their weights from the table, then ShowDay sets the buttons, and does so
 * again on a new day or when the clips change. A press draws and banks the prize through DoSpin,
 * which leaves it in _prize; when the wheel stands, OnSpinReward shows it. The flag isSpinning
 * spans that whole stretch, blocks the back button and new spins, and is cleared on disabling too.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>The lucky wheel: a free spin and one for a video each day, more for tickets. The prize is saved at the press.</summary>
public sealed partial class PopupLuckyWheel : BasePopup<PopupLuckyWheel>, IPrizeShow
{
    public const string BLUE_SPRITE = "UI5_Btn_Arrow_Blue_2", GREY_SPRITE = "UI5_Btn_Arrow_Grey_2";
    public const string GREY_SPRITE_X1 = "UI5_LuckyWhee_Btn_D", RED_SPRITE_X1 = "UI5_LuckyWhee_Btne";
    public const int num_ticket = LuckyWheel.TicketsOfProduct;

    private const float SecondsOfPrize = 0.5f;

    /// <summary>
    /// Where the prize starts, 120 above its resting place.
    /// </summary>
    private static readonly Vector2 AtPointer = new(0, 120);

    public PrizeWheel prizeWheel = null!;
    public Label priceIap = null!, labelCurrentTickets = null!, lRewardNotify = null!, lTicketIap = null!;
    public Picture videoBtnSprite = null!, spinx10Sprite = null!, spinBtnSprite = null!;
    public SceneObject sNotiButtonVideo = null!, free = null!, spinx1 = null!, highlight = null!, goReward = null!, fxReward = null!;
    public UIItemReward item = null!;

    /// <summary>Behind the prize and as it arrives, in the light of its worth.</summary>
    public RevealLight Rays = null!, Flash = null!;

    /// <summary>
    /// Set by DoSpin at the press and read by OnSpinReward when the wheel stands. Null means that
    /// the slot paid nothing, and then nothing was taken for it.
    /// </summary>
    private RewardInfo? _prize;

    public bool isEnableVideoSpin { get; private set; }

    public bool isEnableFreeSpin { get; private set; }

    /// <summary>From the press until the prize is named.</summary>
    public bool isSpinning { get; private set; }

    public bool IsRunning => isSpinning;

    public static string GetRewardSpriteName(string? kind) => LuckyWheel.KindOf(kind).Picture;

    /// <summary>What so many of a slot's kind come to: a card box is drawn. Nothing is granted yet.</summary>
    public static RewardInfo? AddGiftToPlayer(string? giftType, int numGift)
    {
        QuorvelFirebaseLogger.LogLuckyWhell(giftType ?? "", numGift);
        // Boxes are asked for first, because Kinds knows them too and would otherwise give the box
        // itself instead of the cards in it. A kind that neither knows gives null.
        if (!GetCardInBox.IsBox(giftType))
            return LuckyWheel.KindOf(giftType).Item is not ItemTypeEnum.None and var type ? new RewardInfo(type, numGift) : null;
        // Not granted here, since Bank claims the result later; granting now would give the cards
        // twice. The draw leaves its outcome in Result, which must be read before another draw.
        GetCardInBox.GetCardInBoxByRate(Why_SourceSink.LuckyWheel, Where_SourceSink.LuckyWheel, giftType, numGift, getRewardNow: false);
        return GetCardInBox.Result;
    }

    protected override void OnEnable()
    {
        FoundPages.Add(GetType().Name);
        // Fills the slots and weights, so it must run before the first Pick.
        InitData();
        (lTicketIap.Text, priceIap.Text) = (ScriptLocalization.count_tickets.WithNumber(num_ticket), YarroUtils.GetIapLocalizedPrice(LuckyWheel.Product));
        Listen(SecondTicker.NewDay, _ => ShowDay());
        // The shop that lies over it sells tickets, too.
        Listen(MessageID.ON_CHANGE_DATA_OF_LUCKY_WHEEL, _ => SpinBtnCheck());
        Listen(Clips.Changed, _ => ShowDay());
        ShowDay();
        HidePrize();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // Closing in mid-turn also stops the tween that would have cleared this flag. Left set, it
        // would block spins and the back button at the next opening.
        isSpinning = false;
        Tweens.KillAll(item.Object);
        prizeWheel.Stop();
        // Lets others who show the state of the wheel catch up with what was spent here.
        Messages.Send(MessageID.ON_CHANGE_DATA_OF_LUCKY_WHEEL);
    }

    public override void OnClickBtnBack()
    {
        if (!isSpinning) base.OnClickBtnBack();
    }

    public override IEnumerator OnShowPopup()
    {
        // This method has no yield of its own, so the opening is counted as soon as it is called,
        // before the returned routine runs.
        ShowPopupLuckyWheel();
        return base.OnShowPopup();
    }

    /// <summary>Each opening of the wheel is counted and told.</summary>
    public void ShowPopupLuckyWheel()
    {
        Object.Active = true;
        var clicks = QuorvelFirebaseLogger.Load("ClickBtnLuckyWheel") + 1;
        QuorvelFirebaseLogger.Save("ClickBtnLuckyWheel", clicks);
        QuorvelFirebaseLogger.ClickBtnLuckyWheel(clicks);
    }

    public void InitData()
    {
        // Rows are named from one: the first slot reads Slot1.
        var rewardInfos = prizeWheel.Slots.Select((_, place) => LuckyWheelSheetSource.Get($"Slot{place + 1}")).ToList();
        // In the order of the slots, because the index that Pick returns is used on Slots.
        prizeWheel.Weights = [.. rewardInfos.Select(row => (float)row.rate)];
        foreach (var (slot, row) in prizeWheel.Slots.Zip(rewardInfos))
        {
            slot.SetSprite(GetRewardSpriteName(row.nameItem));
            slot.SetType(row.nameItem);
            slot.SetNumber(row.numItem, hideText: false);
            var button = slot.Object.Need<Button>();
            // A fresh list of calls, since this runs at each enabling and would otherwise add one
            // more handler to the same button.
            button.Clicked = new EventCalls();
            button.Clicked.Add(() => UIItemReward.ShowInfo(new RewardInfo(LuckyWheel.KindOf(row.nameItem).Item, row.numItem)));
        }
    }

    /// <summary>The wheel stands: the prize comes down from the pointer.</summary>
    public void OnSpinReward(int slot)
    {
        highlight.Active = true;
        // Nothing to show, but the spin must still be ended, or the buttons would stay blocked.
        if (_prize is not { } prize)
        {
            Log.Warn($"Slot {slot + 1} of the wheel pays nothing: {prizeWheel.Slots[slot].ElementType}");
            isSpinning = false;
            return;
        }
        SoundManager.EventSlotRoll();
        (goReward.Active, item.Show(prize).Object.LocalPosition) = (true, AtPointer);
        // The spin ends when the prize has arrived, not when the wheel stops, so the next spin
        // cannot replace it on its way down.
        item.Object.MoveLocalTo(Vector2.Zero, SecondsOfPrize).Real().WhenDone(() =>
        {
            lRewardNotify.Text = ScriptLocalization.Notifi_HaveReceived_ChangeKey.Replace("%{reward}",
                " " + AmountText.Of(prize.rewardAmount, RewardHandler.GetRewardName(prize)));
            (fxReward.Active, lRewardNotify.Object.Active, isSpinning) = (true, true, false);
            Rays.Shine(Worth.Of(prize).AtLeast(Worth.Legendary));
            Flash.Shine(Worth.Of(prize).AtLeast(Worth.Legendary));
        });
    }

    /// <summary>
    /// The mark appears when a clip is ready, but the button is blue either way; a press without a
    /// clip gets a notice.
    /// </summary>
    public void ActiveVideoSpin() =>
        (isEnableVideoSpin, sNotiButtonVideo.Active, videoBtnSprite.Sprite) = (true, Clips.AreReady(alsoForMembers: false), BLUE_SPRITE);

    public void DeactiveVideoSpin() => (isEnableVideoSpin, sNotiButtonVideo.Active, videoBtnSprite.Sprite) = (false, false, GREY_SPRITE);

    public void ActiveNotFreeSpinUI() => (isEnableFreeSpin, free.Active, spinx1.Active) = (false, false, true);

    public void SpinBtnCheck()
    {
        var tickets = OrrinCacheGame.GetSpinTickets();
        labelCurrentTickets.Number = tickets;
        // Grey at 9 tickets, blue at 10. This changes the look alone: a press on the grey button
        // is still answered with a notice.
        spinx10Sprite.Sprite = tickets < LuckyWheel.BigBet ? GREY_SPRITE : BLUE_SPRITE;
        // One ticket or the free spin is enough for red.
        spinBtnSprite.Sprite = tickets > 0 || isEnableFreeSpin ? RED_SPRITE_X1 : GREY_SPRITE_X1;
        (free.Active, spinx1.Active) = (isEnableFreeSpin, !isEnableFreeSpin);
    }

    private void ShowDay()
    {
        if (LuckyWheel.HasVideoSpin) ActiveVideoSpin();
        else DeactiveVideoSpin();
        // Set before SpinBtnCheck, which reads it to colour the button and to choose between the
        // free sign and the price.
        if (LuckyWheel.HasFreeSpin) isEnableFreeSpin = true;
        else ActiveNotFreeSpinUI();
        SpinBtnCheck();
    }

    private void HidePrize() => highlight.Active = goReward.Active = fxReward.Active = lRewardNotify.Object.Active = false;
}

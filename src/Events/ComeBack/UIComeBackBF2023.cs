/*
 * Shows the offer to a returning player: three gifts by day, a red dot and gem packs sold by
 * index. The panel and the dot subscribe to WrapperComeBack news when enabled, paint once from the
 * current offer, and unsubscribe when disabled. A claim or purchase is first recorded in the
 * wrapper, which saves, sends and announces it, and only then is the reward handed out. The
 * wrapper is null for a player without an offer, so claiming and buying ask about that first.
 */
using Simple;
using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Events;

/// <summary>The panel of an offer to those who have been away. After its end only a word is left.</summary>
public abstract class UI_ComeBack_Base : SimpleBehaviour
{
    public define.come_back_event_type type;
    public SceneObject content = null!;
    public Label lMessage = null!;

    /// <summary>None for a player who was never away.</summary>
    protected WrapperComeBack? wrapper => WrapperComeBack.Of(type);

    protected override void OnEnable()
    {
        Messenger.Subscribe<WrapperComeBack, define.come_back_event_type>(OnEventCallBack);
        // News sent while the panel was disabled was not heard, so it paints from the current
        // offer at once.
        OnEventCallBack(wrapper, type);
    }

    protected override void OnDisable() => Messenger.UnSubscribe<WrapperComeBack, define.come_back_event_type>(OnEventCallBack);

    public virtual void OnEventCallBack(WrapperComeBack? offer, define.come_back_event_type kind)
    {
        // Offers of different kinds share one channel; news of another kind must not switch this
        // content or message.
        if (kind != type) return;
        // A null offer does not match, so a player without one still sees the content. With
        // timeRemain 1 the offer is open, with 0 it has ended.
        var hasEnded = offer is { timeRemain: < 1 };
        (content.Active, lMessage.Object.Active, lMessage.Text) = (!hasEnded, hasEnded, ScriptLocalization.msg_event_ended);
    }
}

/// <summary>The red dot of the tab behind which the gifts lie.</summary>
public sealed class ComeBackNotify : SimpleBehaviour
{
    public define.come_back_event_type type;
    public SceneObject noticeIcon = null!;

    protected override void OnEnable()
    {
        Messenger.Subscribe<WrapperComeBack, define.come_back_event_type>(Show);
        Show(WrapperComeBack.Of(type), type);
    }

    protected override void OnDisable() => Messenger.UnSubscribe<WrapperComeBack, define.come_back_event_type>(Show);

    private void Show(WrapperComeBack? offer, define.come_back_event_type kind)
    {
        // Comparing a null count gives false, so without an offer the dot goes out.
        if (kind == type) noticeIcon.Active = offer?.OpenGifts > 0;
    }
}

/// <summary>Black Friday's welcome: three gifts on three days, and seven packs of gems.</summary>
public sealed class UIComeBackBF2023 : UI_ComeBack_Base, ICastReward
{
    /// <summary>
    /// Runs parallel to KeyPrice and client.packTime: index 2 gives 2000 gems under
    /// inapp_event_5_usd. A new pack needs its place in all three.
    /// </summary>
    public static readonly int[] SaleAmount = [400, 800, 2000, 4000, 8000, 20000, 40000];

    public static readonly string[] KeyPrice =
        ["inapp_event_1_usd", "inapp_event_2_usd", "inapp_event_5_usd", "inapp_event_10_usd", "inapp_event_20_usd", "inapp_event_50_usd",
            "inapp_event_100_usd"];

    private static readonly RewardInfo[][] RewardLogin =
        [[new(Gold, 20000), new(Energy, 10000)], [new(Gem, 100), new(AircraftRandomCard, 50)],
            [new(DroneRandomCard, 50), new(RandomPilot, 1), new(LegendaryEngineBox, 1, "10")]];

    // By day.
    public Picture[] sGifts = [];
    public TweenRotation[] tweenRotation = [];
    public SceneObject[] fade = [];
    public Label[] lDay = [];

    protected override void OnWake()
    {
        for (var day = 0; day < lDay.Length; day++) lDay[day].Text = DayText.Of(day + 1);
    }

    public void OnClickClaimDay1() => OnClaim(0);

    public void OnClickClaimDay2() => OnClaim(1);

    public void OnClickClaimDay3() => OnClaim(2);

    public override void OnEventCallBack(WrapperComeBack? offer, define.come_back_event_type kind)
    {
        base.OnEventCallBack(offer, kind);
        // sGifts sets the length, so tweenRotation and fade need at least as many entries.
        for (var day = 0; day < sGifts.Length; day++)
        {
            var isReady = offer?.IsOpen(day) == true && !offer.IsClaimed(day);
            sGifts[day].Sprite = isReady ? "UI5_Event_BlackFriday_Icon_GiftGlow" : "UI5_Event_BlackFriday_Icon_Gift";
            tweenRotation[day].Object.Active = isReady;
            fade[day].Active = offer?.IsClaimed(day) == true;
        }
    }

    public void OnClaim(int day)
    {
        if (!Presses.MayAct()) return;
        // The first test that applies picks the message: a claimed day of an ended offer is
        // reported as ended.
        if (wrapper is not { } offer) WrapperComeBack.TellStranger();
        else if (offer.timeRemain < 1) EventScreens.Refuse(ScriptLocalization.msg_event_ended);
        else if (offer.IsClaimed(day)) EventSale.TellSoldOut();
        else if (!offer.IsOpen(day)) HomeWays.TellNotYet();
        else Prefs.Together(() =>
        {
            // Marks the day before paying, so a failed payment leaves the gift taken rather than
            // claimable twice.
            offer.UpdateStageLogin(day);
            // Days count from 0 here, so the first button reports login_0.
            CustomWhy_SourceSink.AddCustom(Why_SourceSink.BlackFridayComeback, $"login_{day}");
            this.ClaimManyReward(RewardLogin[day], Why_SourceSink.BlackFridayComeback, Where_SourceSink.Event);
        });
    }
}

/// <summary>Gems at a fifth of their price, once each, for those who have come back.</summary>
public sealed class UIPackComeBackBF2023 : UIEventSalePackInApp<WrapperComeBack>
{
    private const int WorthInPercent = 500;

    public Label lWorth = null!;

    protected override WrapperComeBack wrapper => WrapperComeBack.Of(define.come_back_event_type.event_black_friday)!;

    /// <summary>
    /// How often this pack was bought, by the offer's own record; 0 without an offer.
    /// </summary>
    protected override int time => wrapper?.client.packTime![packIndex] ?? 0;

    protected override IAPCallbackManager.WherePurchase WherePurchase => IAPCallbackManager.WherePurchase.black_friday;

    protected override void OnWake()
    {
        base.OnWake();
        (prefix_where, lWorth.Text) = ("_come_back_pack_", PercentText.Of(WorthInPercent));
    }

    protected override SalePackSource GetSource() =>
        new([(int)Gem], [UIComeBackBF2023.SaleAmount[packIndex]], [""], UIComeBackBF2023.KeyPrice[packIndex], 1, Why_SourceSink.BlackFridayComeback,
            WorthInPercent);

    protected override void Buy()
    {
        if (!Presses.MayAct()) return;
        if (wrapper == null) WrapperComeBack.TellStranger();
        else if (wrapper.timeRemain < 1) EventScreens.Refuse(ScriptLocalization.msg_event_ended);
        else base.Buy();
    }

    protected override void ClaimReward(string productId, string transactionId)
    {
        // Counted first, so that the base class already finds the raised count in time. The end is
        // not checked again here: a purchase begun in time is still counted when the store answers
        // late.
        wrapper.UpdatePackComeBack(packIndex);
        base.ClaimReward(productId, transactionId);
    }
}

/*
 * Shows the summer's main popup, its icon among the events, and its pass, mission, shop and
 * calendar widgets, mostly by filling the hooks of shared season base classes. The widgets read
 * the player's state from the client part of WrapperSummer and prices and limits from its server
 * part. What is bought or paid goes back through the wrapper's own methods, together with a reason
 * text. The clam packs and the charge shop find their data by packIndex, so one index must mean
 * the same pack in each array it is used on.
 */
using Simple;
using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Events;

/// <summary>The summer's main popup: home, packs, exchange, calendar and board.</summary>
[ReopensAfter(ReloadPopupEnum.LevelEventSummer)]
public sealed class Popup_EventSummer_2022 : SeasonPopup<Popup_EventSummer_2022>
{
    protected override string EndTag => WrapperSummer.GetTag(SeasonEvent.EndLabel);

    /// <summary>In the days of claims there is no countdown to follow.</summary>
    protected override void OnEnable()
    {
        // The text for zero comes first, so that a time written during the base call stays. In the
        // other order it would replace a running countdown.
        OnCountDown(0);
        base.OnEnable();
    }

    /// <summary>
    /// Three cases: a positive time is shown as what remains, zero with an available season gives
    /// the last-days text, and zero with a missing or unavailable season gives the ended text. The
    /// pattern does not match null, so a wrapper not yet created counts as ended.
    /// </summary>
    public override void OnCountDown(long seconds) =>
        lCountDown.Text = seconds > 0 ? ScriptLocalization.end_in.WithTime(seconds)
            : Center.Instance.Get<WrapperSummer>() is { Available: true } ? ScriptLocalization.msg_event_last_days : ScriptLocalization.msg_event_ended;
}

/// <summary>The summer in the column of events.</summary>
public sealed class UIESummer : UIEClockIcon
{
    private const float SecondsBetweenLooks = 1;

    protected override void OnWake() => tagCount = WrapperSummer.GetTag(SeasonEvent.EndLabel);

    protected override void OnEnable()
    {
        base.OnEnable();
        // The state is looked at once a second, since the switch to the days of claims is found
        // here by asking and not by a call.
        Repeat(SecondsBetweenLooks, TellClaims);
    }

    /// <summary>After the last day of play the countdown is gone, and what was won still waits.</summary>
    private void TellClaims()
    {
        // A missing wrapper yields null, which is not InReward either, so it also ends here. In
        // other states the label and the dot stay as the base class left them.
        if (Center.Instance.Get<WrapperSummer>()?.State != EventState.InReward) return;
        lCountDown.Text = ScriptLocalization.msg_event_last_days;
        // Without a wrapper the comparison with null is false and the dot goes out; without a dot
        // nothing is assigned.
        Dot?.Active = Wrapper?.Notices > 0;
    }
}

/// <summary>A red dot of the summer: it counts Achievement, Mission, Pass, Clam, Play, Ads or Gem.</summary>
public sealed class SummerNotify : Notify<WrapperSummer>;

public sealed class UIClam_Summer : UICurrency<WrapperSummer>
{
    protected override int GetValue(WrapperSummer data) => data.client.clams;
}

public sealed class UIIcescream_Summer : UICurrency<WrapperSummer>
{
    protected override int GetValue(WrapperSummer data) => data.client.creams;
}

public sealed class Popup_EventSummer_BattlePass : BasePopup<Popup_EventSummer_BattlePass>;

public sealed class Popup_EventSummer_BattlePass_BuyAdvance : BasePopup<Popup_EventSummer_BattlePass_BuyAdvance>;

public sealed class Popup_EventSummer_BattlePass_OpenChest : BasePopup<Popup_EventSummer_BattlePass_OpenChest>;

public sealed class Popup_EventSummer_MissionAchievement : BasePopup<Popup_EventSummer_MissionAchievement>;

public sealed class Popup_EventSummer_TierUp : SeasonTierUp<Popup_EventSummer_TierUp, WrapperSummer>;

public sealed class Summer_LI_BattlePass_Generator_2023() : SeasonTierList<WrapperSummer>(Why_SourceSink.EventSummer)
{
    protected override void MarkAll(WrapperSummer season) => season.ClaimAll();
}

public sealed class Summer_BattlePass_Behaviour : SeasonPassHeader<WrapperSummer>
{
    protected override (Why_SourceSink, Where_SourceSink, string) GemReason => (Why_SourceSink.Event, Where_SourceSink.EventBattlePass, "Event Summer");
    protected override string ChestTerm => "item";
    protected override bool TellsPriceFirst => true;
}

/// <summary>Its booster tells in a line what has come.</summary>
public sealed class Summer_BattlePass_BuyAdvance_Behaviour : SeasonOffer<WrapperSummer>
{
    protected override PassPack advance { get; } = PassPack.Advance(Contents);
    protected override PassPack upgrade { get; } = new("inapp_event_20_usd_2", Contents, "upgrade");
    protected override (string, string) Order => ("", "");
    protected override bool BringsTiers => false;

    /// <summary>
    /// It is static because the initialisers of both packs read it, and those cannot use instance
    /// members. Each read builds a new array, so the packs have equal contents but do not share one
    /// array.
    /// </summary>
    private static RewardInfo[] Contents => [new(WingGeneralCard, 100), new(SummerClam, 30)];

    protected override void Grant(WrapperSummer season, PassPack pack, string transaction)
    {
        // The resource log knows the two packs by these two spellings.
        var id = pack.Key == advance.Key ? "transisitonID" : "transitionID";
        // Both packs come through here with the same rewards; the product and the transaction in
        // the text tell them apart in the log.
        PackSeller.Grant(this, pack.Rewards, Why_SourceSink.Event, Where_SourceSink.EventBattlePassPack,
            $"IAP_Event Summer Pack {pack.Product} {id} : {transaction}");
        PackSeller.TellReceived(PackSeller.Lines(pack.Rewards), delay: 0.5f, seconds: 1.5f);
    }
}

public sealed class Summer_BattlePass_OpenChest_Behaviour : SeasonGiftBox<WrapperSummer>
{
    /// <summary>
    /// With the server's 300 for one chest, two boxes make Pay take 600 from creamsTier and hand
    /// 600 to SubtractIceCream, while the achievement goes up by 2.
    /// </summary>
    protected override int Price => wrapper.server.creamOpenOneChest;

    /// <summary>Both counts pay, so neither can fall below zero.</summary>
    protected override void Pay(WrapperSummer season, int boxes, string reason)
    {
        season.client.creamsTier -= boxes * Price;
        season.SubtractIceCream(boxes * Price, reason);
        season.AddAchievement("open_halloween_gift_box", boxes, send: true);
    }
}

/// <summary>
/// The missions and the achievements below are the same list with another flag; the index in the
/// detail text tells which goal paid.
/// </summary>
public sealed class UISummer_Mission() : SeasonGoalList<WrapperSummer>(listsAchievements: false, putsCompletedFirst: true)
{
    protected override (Why_SourceSink, Where_SourceSink, string) ReasonOf(int index, SeasonGoal goal) =>
        (Why_SourceSink.EventSummer, Where_SourceSink.Mission, $"Mission {index}");
}

public sealed class UISummer_Achievement() : SeasonGoalList<WrapperSummer>(listsAchievements: true, putsCompletedFirst: true)
{
    protected override (Why_SourceSink, Where_SourceSink, string) ReasonOf(int index, SeasonGoal goal) =>
        (Why_SourceSink.EventSummer, Where_SourceSink.Achievement, $"Achievement {index}");
}

/// <summary>Clams for a video, for gems or from the store, the last with ice cream.</summary>
public sealed class UISummerClamPack : EventPackWidget<WrapperSummer>
{
    /// <summary>What is in it.</summary>
    public Label textClam = null!;

    /// <summary>
    /// It may be left unset, and OnWake then skips both the text and its parent.
    /// </summary>
    public Label? textBonusIce;

    protected override Type Screen => typeof(Popup_EventSummer_2022);

    /// <summary>
    /// Each read builds a new sale from parallel arrays. Index 1, for example, is the gem pack:
    /// price 40, limit 3, 2 clams. Price and Limit are fixed when the sale is built, but Taken is a
    /// function, so it gives the current count even after a purchase. A limit of -1, as the store
    /// packs have, means none.
    /// </summary>
    protected override EventSale Sale => new(Key, Grant)
    {
        Price = wrapper.server.packPrice[packIndex], Limit = wrapper.server.packMaxTime[packIndex], Taken = () => wrapper.client.packTime![packIndex],
        Asks = true, HasNo = false, AtLimit = EventScreens.TellLimit,
        GemReason = (Why_SourceSink.EventSummer, Where_SourceSink.Event, ""), VideoPlace = nameof(LocationClickVideo.SummerPack), MembersSkipVideo = true,
        Order = (nameof(IAPCallbackManager.WherePurchase.summer_event), Key, "", ""),
    };

    private string Key => wrapper.server.packKey[packIndex];

    private int Clams => wrapper.server.packReward[packIndex];

    private int Bonus => wrapper.server.bonusIcescream[packIndex];

    protected override void OnWake()
    {
        // Index 2 shows 20 clams and "+40". For a pack without a bonus the parent of the label is
        // switched off as well, so that no empty frame remains.
        textClam.Text = GameContext.FormatNumber(Clams);
        textBonusIce?.Text = Bonus > 0 ? $"+{GameContext.FormatNumber(Bonus)}" : "";
        textBonusIce?.Object.Parent!.Active = Bonus > 0;
    }

    /// <summary>
    /// The count, the clams and the ice cream are changed before the achievement is added with
    /// send: true, so the record already holds them at that point. Keep that call after the others.
    /// </summary>
    private void Grant(SaleReceipt receipt)
    {
        wrapper.client.packTime![packIndex]++;
        // Video and gem packs get reason names of their own; a store pack is logged under its
        // product key.
        wrapper.AddClam(Clams, Key switch { EventSale.Ads => "ads_pack", EventSale.Gem => "gem_pack", _ => Key });
        if (Bonus > 0) wrapper.AddIceCream(Bonus, Key, GetType());
        wrapper.AddAchievement("buy_clams", 1, send: true);
        // The bonus joins the message only if there is one: index 3 tells of 96 clams and 192 ice
        // creams, index 0 of 1 clam alone.
        var ice = Bonus > 0 ? $" & {ScriptLocalization.event_item_ice_cream} {GameContext.FormatNumber(Bonus)}" : "";
        Notifier.Tell(ScriptLocalization.Notifi_HaveReceived_ChangeKey.Replace("%{reward}",
            $" {ScriptLocalization.item_clam} {GameContext.FormatNumber(Clams)}{ice}"), clickSuccess: true, 2);
    }
}

/// <summary>One reward for ice cream.</summary>
public sealed class UISummerChargePack : UIEventChargePack<WrapperSummer>
{
    protected override int time => 0;
    protected override int amountCurrency => wrapper.client.creams;
    /// <summary>
    /// The reason passed in is dropped for one that names the pack by its index, so the order of
    /// CHARGE_SHOP shows in the log.
    /// </summary>
    protected override Action<int, string> subtractCurrency => (price, _) => wrapper.SubtractIceCream(price, $"buy_charge_shop_{packIndex}");
    protected override Action<int>? updateChargePack => null;

    /// <summary>
    /// One assignment unpacks the shop entry into reward and price and sets the source. Index 0
    /// gives 20 aircraft cards for 1600. The index must lie between 0 and 14, or the lookup throws.
    /// </summary>
    protected override void OnWake() => ((rewardObj, price), whySS) = (Summer.CHARGE_SHOP[packIndex], Why_SourceSink.ChargeShopEvent);
}

/// <summary>A day of the summer's own calendar.</summary>
public sealed class SummerDayLoginUI : DayLoginUI, ISourceHandle<RewardInfoSource>, ISourceHandle<AircraftSource>
{
    private const float AlphaOfClaimed = 0.5f;

    public Panel widget = null!;
    public SceneObject gLight = null!, sTick = null!;
    public Picture sIcon = null!;
    public Label lAmount = null!, lDay = null!;

    public override void Set(int index) => lDay.Text = DayText.Of(index);

    public override void Enable() => Show(isReady: true, isClaimed: false);

    public override void Normal() => Show(isReady: false, isClaimed: false);

    public override void Disable() => Show(isReady: false, isClaimed: true);

    public void Handle(RewardInfoSource source, bool isOrigin) => Show(source.key, source.amount);

    /// <summary>The ship of the last day, or its cards for who owns it.</summary>
    public void Handle(AircraftSource source, bool isOrigin)
    {
        // With isOrigin the cell shows the ship's picture and name; otherwise it shows the cards
        // by item and amount, like an ordinary reward.
        if (isOrigin) (sIcon.Sprite, lAmount.Text) = (HangarUnit.Of(source.name).Picture, HangarUnit.Of(source.name).Name);
        else Show(source.key, source.cardAmount);
    }

    private void Show(ItemTypeEnum item, int amount) =>
        (sIcon.Sprite, lAmount.Text) = (DLItem7.PictureOf(new(item, amount)), $"x{GameContext.FormatNumber(amount)}");

    /// <summary>
    /// All three parts are written each time, so a cell can pass from any state to another without
    /// traces of the last one. A claimed day has the tick and half the opacity, a ready one the
    /// light, and a normal one neither.
    /// </summary>
    private void Show(bool isReady, bool isClaimed) => (gLight.Active, sTick.Active, widget.Alpha) = (isReady, isClaimed, isClaimed ? AlphaOfClaimed : 1);
}

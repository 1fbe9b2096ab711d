/*
 * Shows the gift lists and sells from them. The popup and the column entry follow the clocks of
 * WrapperBlackFriday, while a generator for each list turns its level into three cards. Buying a
 * card moves the level in the wrapper and sends the wrapper round as a message; the generator
 * whose level changed then rebuilds its cards, and the others only draw their prices again.
 */
using Simple;

namespace Quorvel.Game.Events;

/// <summary>The gift lists, side by side.</summary>
public sealed class PopupEvent_BlackFriday : SeasonPopup<PopupEvent_BlackFriday>
{
    /// <summary>
    /// Kept so that OnDisable takes the handler off the same wrapper OnEnable put it on.
    /// </summary>
    private WrapperBlackFriday? _wrapper;

    /// <summary>Its clock is the event's own.</summary>
    protected override string EndTag => "";

    protected override void OnEnable()
    {
        base.OnEnable();
        // The field is set even when there is no info. OnDisable then removes a handler that was
        // never added, which does nothing.
        if ((_wrapper = Center.Instance.Get<WrapperBlackFriday>()) is not { info: { } info }) return;
        _wrapper.OnEndEvent += ShowEnd;
        // Fills the label now; otherwise it would stay as it was until the clock's next tick.
        ShowEnd(info.remainTimeEndEvent);
    }

    protected override void OnDisable()
    {
        _wrapper?.OnEndEvent -= ShowEnd;
        base.OnDisable();
    }

    private void ShowEnd(long seconds) =>
        lCountDown.Text = seconds < 1 ? ScriptLocalization.msg_event_ended : ScriptLocalization.end_in.WithTime(seconds, colour: "E34646");
}

/// <summary>The gift lists in the column of events; until they start it counts down to that.</summary>
public sealed class UIEBlackFriday : UIEBase
{
    private WrapperBlackFriday? _wrapper;

    protected override void OnEnable()
    {
        base.OnEnable();
        if ((_wrapper = Center.Instance.Get<WrapperBlackFriday>()) is not { info: { } info }) return;
        _wrapper.OnEndEvent += ShowEnd;
        _wrapper.OnWaitingStartCallBack += ShowStart;
        // The two clocks share one label without a clash: ShowStart writes only while seconds
        // remain to the start, and ShowEnd only once the wait is over.
        ShowStart(info.timeStart);
        ShowEnd(info.remainTimeEndEvent);
    }

    protected override void OnDisable()
    {
        _wrapper?.OnEndEvent -= ShowEnd;
        _wrapper?.OnWaitingStartCallBack -= ShowStart;
        base.OnDisable();
    }

    private void ShowStart(long seconds)
    {
        if (seconds > 0) lCountDown.Text = ScriptLocalization.ready_in.WithTime(seconds, "DDd ");
    }

    private void ShowEnd(long seconds)
    {
        if (_wrapper is { OnWaitingStart: false }) OnCountDown(seconds);
    }
}

/// <summary>One list: its current gift, and the two after it.</summary>
public sealed class BF_LI_BlackGift_Generator_2021 : AQuorvelLIGenerator<ILBlackGift_2021, BlackGift>
{
    /// <summary>Which list.</summary>
    public int index;

    /// <summary>
    /// The level the cards were built for, against which OnChange sees whether this list has moved.
    /// </summary>
    private int _level;

    private static WrapperBlackFriday? _w => Center.Instance.Get<WrapperBlackFriday>();

    protected override void OnEnable()
    {
        base.OnEnable();
        Messenger.Subscribe<WrapperBlackFriday>(OnChange);
        Generate();
    }

    protected override void OnDisable()
    {
        Messenger.UnSubscribe<WrapperBlackFriday>(OnChange);
        base.OnDisable();
    }

    protected override List<BlackGift>? TakeData()
    {
        // A list index beyond what the record holds gives null instead of an error.
        if (_w?.info is not { } info || index >= info.blackPack.Count) return null;
        // Remembered before the places are worked out. In a list of ten, level 8 shows places 8, 9
        // and then 7, since place 10 falls back by three.
        _level = info.levelPack[index];
        return [.. WrapperBlackFriday.PlacesAt(_level, info.blackPack[index].Count).Select(place => info.blackPack[index][place])];
    }

    /// <summary>
    /// Only the gift at the list's present level can be bought. This relies on a gift's level being
    /// its place in the list.
    /// </summary>
    protected override void Fill(ILBlackGift_2021 item, BlackGift data) => item.Show(data, index, data.level != _w!.info!.levelPack[index]);

    // A card that was chosen in this list outlasts a purchase in another.
    private void OnChange(WrapperBlackFriday changed)
    {
        // At an unchanged level the cards stay as they are and only their prices are drawn again.
        if (changed.info!.levelPack.ElementAtOrDefault(index) != _level) Generate();
        else _listItem.ForEach(item => item.ShowPrice());
    }
}

/// <summary>One gift with up to three rewards. Cards to choose are chosen before it is taken.</summary>
public sealed class ILBlackGift_2021 : AQItem
{
    /// <summary>
    /// The boxes that must be swapped for a card before purchase, each with the kind of card the
    /// picker offers.
    /// </summary>
    private static readonly Dictionary<ItemTypeEnum, SelectionType> Choices = new()
    {
        [ItemTypeEnum.ItemSelectBoxAircraftCard] = SelectionType.aircraft, [ItemTypeEnum.ItemSelectBoxDroneCard] = SelectionType.drone,
        [ItemTypeEnum.ItemSelectBoxWingCard] = SelectionType.wing,
    };

    public UIItemAdapter[] rewards = [];
    public SceneObject btnSelectCard = null!, gCard = null!, gLock = null!, things = null!;
    public Picture btnBuy = null!, bg = null!;

    /// <summary>Fewer things are shown larger.</summary>
    private const float SizeOfOne = 2, SizeOfTwo = 1.5f;

    /// <summary>
    /// The height of the rewards: 62 alone, 80 when the button for choosing a card is shown.
    /// </summary>
    private const float Middle = 62, AboveChoice = 80;

    private BlackGift _gift = new();
    /// <summary>
    /// What a purchase will give: a copy of the gift's first rewards, in which a chosen card takes
    /// the place of its box. The gift itself keeps the box.
    /// </summary>
    private List<RewardInfo> _granted = [];
    /// <summary>
    /// The place of the box in _granted, and likewise in _gift.reward because one is the start of
    /// the other; -1 when there is nothing to choose.
    /// </summary>
    private int _list, _choice = -1;
    private bool _isLocked;

    private string ProductId => _gift.productId;

    private EventSale Sale
    {
        get
        {
            // Copied so that a receipt which comes after this card has been filled with another
            // gift still grants the one that was bought. Show makes a new list each time, so it
            // does not refill the one held here.
            var (gift, list, granted) = (_gift, _list, _granted);
            return new(ProductId.Length == 0 ? EventSale.Free : ProductId, receipt => OnBuySucceed(gift, list, granted, receipt))
            {
                Event = Center.Instance.Get<WrapperBlackFriday>(), IsOpen = () => Center.Instance.Get<WrapperBlackFriday>() is { OnWaitingStart: false },
                Order = (nameof(IAPCallbackManager.WherePurchase.event_pack), gift.key, gift.key, ""),
            };
        }
    }

    public void Show(BlackGift gift, int list, bool isLocked)
    {
        (_gift, _list, _granted, _isLocked) = (gift, list, [.. gift.reward.Take(rewards.Length)], isLocked);
        // Finds the first box only, so a gift can offer a single choice.
        _choice = _granted.FindIndex(reward => Choices.ContainsKey(reward));
        (gLock.Active, btnSelectCard.Active, gCard.Active) = (isLocked, _choice >= 0 && !isLocked, false);
        bg.Sprite = ProductId.Length == 0 ? "UI5_Event_BlackFriday_ItemBG" : "UI5_Event_BlackFriday_ItemBG2";
        ShowRewards();
        (things.LocalScale, things.LocalPosition) = (new(_granted.Count switch { 1 => SizeOfOne, 2 => SizeOfTwo, _ => 1 }),
            new(0, btnSelectCard.Active ? AboveChoice : Middle));
        ShowPrice();
    }

    /// <summary>The button is grey once the event has ended.</summary>
    public void ShowPrice() => Sale.Show(null, btnBuy);

    public void OnClickSelectCard()
    {
        if (_isLocked || _choice < 0 || PopupStageManager.isWaiting || PopupRegistry.Current?.GetPopup<PopupSelectCard>() is not { } picker) return;
        // Held for the picker's answer, which may come once the card shows something else.
        var (gift, box) = (_gift, _gift.reward[_choice]);
        picker.SetDisableElementAircraft(null).SetDisableElementDrone(null).SetDisableElementWing(null).Set(card =>
        {
            if (gift == _gift)
            {
                // The amount comes from the box's data: a box whose data reads as 30 becomes 30 of
                // the chosen card.
                _granted[_choice] = new((ItemTypeEnum)card, RewardData.Number(box.data));
                ShowRewards();
                gCard.Active = true;
            }

            // Closes the picker even when the card has moved on and the choice is dropped.
            picker.OnClickBtnBack();
        }, RewardData.Number(box.data), Choices[box]).ShowPopup();
    }

    public void OnClickBtnBuy()
    {
        if (!Presses.MayAct()) return;
        // Being locked is told first, since choosing a card would not help there. In the next test
        // a box still in _granted means that no card has been chosen.
        if (_isLocked) EventScreens.Refuse(ScriptLocalization.msg_buy_pack_top_down);
        else if (_choice >= 0 && Choices.ContainsKey(_granted[_choice])) EventScreens.Refuse(ScriptLocalization.message_you_must_select_one);
        else Sale.Buy();
    }

    private void ShowRewards()
    {
        rewards.Show(_granted);
        // Runs after Show, since it changes the icons of the slots; slots without a reward are
        // left out by Zip.
        foreach (var (slot, reward) in rewards.Zip(_granted))
        {
            if (slot.handle is not UIItemReward shown) continue;
            shown.icon.SetQuantity(GameContext.FormatNumber(reward.ra));
            // Only gems and energy have piles, other rewards keep their icon. 99 gems take pile 1,
            // 100 take pile 2 and 1000 take pile 3.
            if (PileOf(reward) is { } pile) shown.icon.sIcon.Sprite = pile;
        }
    }

    /// <summary>The more gems or energy, the higher their pile.</summary>
    private static string? PileOf(RewardInfo reward) => (ItemTypeEnum)reward switch
    {
        ItemTypeEnum.Gem => $"I5_Daily_Items_Gem{reward.ra switch { < 100 => 1, < 1000 => 2, _ => 3 }}",
        ItemTypeEnum.Energy => $"UI5_Daily_Items_E{reward.ra switch { < 10_000 => 1, < 30_000 => 2, < 100_000 => 3, _ => 4 }}",
        _ => null,
    };

    /// <summary>The list moves on with the grant, whatever is on the screen by then.</summary>
    private static void OnBuySucceed(BlackGift gift, int list, List<RewardInfo> granted, SaleReceipt receipt)
    {
        // Goes on from the level of the gift that was bought, not from what the card shows. The
        // new level is saved and sent before the rewards are claimed.
        Center.Instance.Get<WrapperBlackFriday>()!.SetLevelPack(list, gift.level + 1).Send();
        receipt.Claim(granted.Select(OfOneKind), Why_SourceSink.EventBlackFriday, Where_SourceSink.EventBlackFriday,
            receipt.Transaction.Length == 0 ? "IAP_BuyPack" : $"IAP_BuyPack_transitionID : {receipt.Transaction}");
    }

    /// <summary>Random cards are all of one ship, drone or wing here, however many they are.</summary>
    private static IReward? OfOneKind(RewardInfo reward) =>
        (ItemTypeEnum)reward is ItemTypeEnum.AircraftRandomCard or ItemTypeEnum.DroneRandomCard or ItemTypeEnum.WingRandomCard
            ? RewardDesk.Draw(reward) : reward;
}

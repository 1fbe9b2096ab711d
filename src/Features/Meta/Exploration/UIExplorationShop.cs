/*
 * Sells offers for friend points, laid out in one run of views: the day's, the week's, then the
 * month's. OnShop fills them all from the server's lists, and its overload redraws the one offer
 * that was bought. Both rest on the place of an offer being its id plus three times its shop type.
 * The onclick flag holds back every button bound here while a purchase is under way.
 */
using static Exploration.ExplorationFriendPack;

namespace Exploration;

/// <summary>The popup around the shop of friend points.</summary>
public sealed class Popup_Exploration_Shop : BasePopup<Popup_Exploration_Shop>;

/// <summary>An offer in that shop.</summary>
public sealed class UIExplorationFriendPack : Behaviour
{
    public Picture sIcon = null!, sMiniIcon = null!;

    /// <summary>Price, amount, and purchases left.</summary>
    public Label lPoint = null!, lCount = null!, lAmount = null!;

    public Button bInfo = null!, bBuy = null!;
}

/// <summary>Three offers each of the day, the week and the month.</summary>
public sealed class UIExplorationShop : ExplorationWidget
{
    public List<UIExplorationFriendPack> pools = [];

    private List<ExplorationFriendPack> allPack = [];

    /// <summary>A purchase is on its way.</summary>
    public bool onclick { get; set; }

    protected override void OnEnable()
    {
        Bus.Hear<SCExplorationShop>(OnShop).Hear<SCBuyInExplorationShop>(OnShop);
        Context.Add(this);
        // Lowers a flag left raised by a purchase that was still open when the shop closed.
        onclick = false;
        // Hidden until DoFill has an offer for them, so no view shows stale goods.
        pools.ForEach(view => view.Object.Active = false);
        Ask();
        Listen(MessageID.ON_HOME_EXLORATION, _ => Ask());
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Context.Remove<UIExplorationShop>();
    }

    private static void Ask() => new CSExplorationShop().Send(false);

    private void OnShop(SCExplorationShop offers)
    {
        allPack = [.. offers.daily, .. offers.weekly, .. offers.monthly];
        // Dividing by three recovers the shop: place 4 gives 1, the weekly one. This holds only if
        // the daily and weekly lists bring three offers each. Zip leaves out offers without a
        // view.
        foreach (var (place, (pack, view)) in allPack.Zip(pools).Index()) DoFill(pack, view, place / OffersOfShop);
    }

    private void OnShop(SCBuyInExplorationShop bought)
    {
        // Offer 2 of shop type 1 lands at place 5. The cast turns a negative place into a huge
        // number, so one comparison rejects both ends; before the offers have come, every place is
        // rejected.
        if (bought.pack.id + OffersOfShop * bought.shopType is var place && (uint)place < allPack.Count)
            DoFill(allPack[place] = bought.pack, pools[place], bought.shopType);
    }

    /// <summary>
    /// The amount label shows purchases made, not left: with time 2 and maxTime 5 it reads 3/5.
    /// </summary>
    private void DoFill(ExplorationFriendPack pack, UIExplorationFriendPack view, int shopType)
    {
        var mini = (ItemTypeEnum)pack.reward switch { ItemTypeEnum.Energy => "Icon_enegy1", ItemTypeEnum.Gem => "Gem_Green_small",
            ItemTypeEnum.Gold => "Gold_small", _ => null };
        // Assigns the icon's visibility and tests it at once; rewards other than energy, gems and
        // gold have no small icon.
        if (view.sMiniIcon.Object.Active = mini != null) view.sMiniIcon.Sprite = mini!;
        (view.lPoint.Number, view.lCount.Text, view.lAmount.Text) = (pack.friendPoint,
            mini != null ? GameContext.FormatNumber(pack.reward.ra) : $"x{pack.reward.ra}", $"{pack.maxTime - pack.time}/{pack.maxTime}");
        view.sIcon.Sprite = QuorvelMail.GetSpriteName((int)(ItemTypeEnum)pack.reward, LayerUIName.awesome_no_background, pack.reward.ra);
        (view.bBuy.Sprite, view.Object.Active) = (pack.time < 1 ? EventSale.GreyButton : EventSale.OpenButton, true);
        Bind(view.bInfo, () => UIItemReward.ShowInfo(pack.reward));
        // A sold out offer keeps a working button, which explains the refusal instead of buying.
        Bind(view.bBuy, pack.time < 1 ? RefusalOf(shopType) : () => Buy(pack, shopType));
    }

    /// <summary>Only the first row is dealt anew each day.</summary>
    internal static Action RefusalOf(int shopType) => shopType == 0 ? () => EventScreens.TellDayLimit(null) : EventSale.TellSoldOut;

    /// <summary>
    /// The flag is read at the tap, not when binding, so raising it blocks buttons already drawn.
    /// </summary>
    private void Bind(Button button, Action tapped) => ExplorationPlayerRow.Bind(button, () =>
    {
        if (!onclick) tapped();
    });

    private void Buy(ExplorationFriendPack pack, int shopType)
    {
        // Checked before the flag is raised, so a refused tap does not lock the shop.
        if (OpenClaims.IsAsking(Events.EXPLORATION_BUY_IN_SHOP))
        {
            EventSale.Refuse(ScriptLocalization.msg_please_wait_from_server);
            return;
        }
        onclick = true;
        SCBuyInExplorationShop.Ask(pack, shopType);
    }
}

/*
 * Shows a track made of three server offers, lets the player buy two of them and pays out rewards
 * once the server agrees. Offers and scores have to be set before the tab is enabled, as OnEnable
 * draws buttons and list from them. A purchase sets the offer's buyNum to 0, which opens its
 * rewards. A claim comes back as a message to OnUpdateReceiveReward, which pays and writes 0 into
 * the reward's data. State is thus read from the offers each time and not kept apart.
 */
using BattlePassSlayer;
using Lindro;

namespace Quorvel.Game.Events;

/// <summary>A track whose state is three offers of the server: a free and two bought ones. A reward whose data is 0 is claimed.</summary>
public abstract class TabWithManyGroupElementRewardBaseUA<W> : SimpleBehaviour, ICastReward where W : class
{
    private const string Place = nameof(IAPCallbackManager.WherePurchase.climb_tower) + "_achievement_";

    // The latest tab of each track. It hears the server's yes also after its scene has gone, until a new one takes its place.
    private static readonly Dictionary<(string Message, int Tab), Action<Message<(int Tab, int Pack, int Element)>>> Listeners = [];

    public int IndexTab;

    /// <summary>The buy button, then the mark of owning it.</summary>
    public SceneObject[] btnPackActive = [], btnPackPremium = [];
    public Label lPriceActive = null!, lPricePremium = null!, lVipActive = null!, lVipPremium = null!, lSaleActive = null!, lSalePremium = null!;
    public InfiniteList list = null!;

    private ItemShop[] itemShops = [];
    private int[] listScore = [];

    protected W? wrapper => Simple.Center.Instance.Get<W>();

    protected abstract int ScoreCurrent { get; }

    /// <summary>Carries the server's yes to a claim: tab, offer and group.</summary>
    protected abstract News<(int Tab, int Pack, int Element)> MessageString { get; }

    /// <summary>
    /// The shortest list decides, so a group below this number has a score and a reward in each
    /// offer: 10 scores and offers of 10, 9 and 10 rewards give 9. Without offers it is 0.
    /// </summary>
    private int numItemShop => Math.Min(listScore.Length, itemShops.Select(offer => offer.rewards.Count).DefaultIfEmpty().Min());

    protected override void OnEnable()
    {
        // Also removes this tab's own handler when it is enabled again; otherwise one yes would be
        // heard twice.
        if (Listeners.Remove((MessageString.Name, IndexTab), out var earlier)) Messages.Remove(MessageString, earlier);
        Messages.Add(MessageString, Listeners[(MessageString.Name, IndexTab)] = OnUpdateReceiveReward);
        UpdateButtonBuy();
        InitInfiniteList();
    }

    public void SetItemShops(ItemShop[] offers) => itemShops = offers;

    /// <summary>
    /// Draws nothing by itself; InitInfiniteList has to run afterwards for the list to follow.
    /// </summary>
    public TabWithManyGroupElementRewardBaseUA<W> SetListScore(int[] scores)
    {
        listScore = scores;
        return this;
    }

    /// <summary>
    /// The score and buyNum are checked first, so a claimed reward still reads as Locked while
    /// either bars it. Data that is no number, such as an empty text, counts as not claimed.
    /// </summary>
    public StateReward GetStateReward(ItemShop offer, int group) => ScoreCurrent < listScore[group] || offer.buyNum != 0 ? StateReward.Locked
        : int.TryParse(offer.rewards[group].data, out var open) && open == 0 ? StateReward.Claimed : StateReward.Active;

    public void InitInfiniteList()
    {
        list.itemData = [.. Enumerable.Range(0, numItemShop)
            .Select(group => new HandleGroupElementRewardUA { data = DataOf(group), score = listScore[group], indexGroup = group, tab = IndexTab })];
        list.Init(0);
    }

    public void UpdateButtonBuy()
    {
        // Goes on only with exactly three offers; with any other number the buttons and labels
        // stay as they were.
        if (itemShops is not [_, var active, var premium]) return;

        Show(active, btnPackActive, lPriceActive, lVipActive, lSaleActive);
        Show(premium, btnPackPremium, lPricePremium, lVipPremium, lSalePremium);

        static void Show(ItemShop offer, SceneObject[] buttons, Label price, Label points, Label sale)
        {
            // A buyNum of 1 shows the buy button, any other value the mark of owning.
            buttons[1].Active = !(buttons[0].Active = offer.buyNum == 1);
            (price.Text, points.Text, sale.Text) = (YarroUtils.GetIapLocalizedPrice(offer.productID),
                $"{Products.VipPoints.GetValueOrDefault(offer.productID)}", PercentText.Of(offer.priceOrigin));
        }
    }

    public void OnClickBuyActivePack() => Buy(1);

    public void OnClickBuyPremiumPack() => Buy(2);

    /// <summary>Also when the tab has gone meanwhile.</summary>
    public void OnPurchaseSucceed(string product, string transaction)
    {
        // The id must be this object's hash, so a tab ignores a purchase that is noted for another
        // one.
        if (OrrinCacheGame.IAP_BuyType_ID != GetHashCode()) return;

        // Skips the free offer, and picks one that is still unbought in case two share a product.
        itemShops.Skip(1).FirstOrDefault(offer => offer.productID == product && offer.buyNum != 0)?.buyNum = 0;
        // Runs the whole set-up again, as the new buyNum changes the buttons and the state of
        // every group in that offer.
        if (InPlay) OnEnable();
        UpdateNotify();
    }

    /// <summary>Grants from the offer itself: the row may be out of view, or show another group by now.</summary>
    public void OnUpdateReceiveReward(Message<(int Tab, int Pack, int Element)> message)
    {
        var (tab, pack, group) = message.Data;
        // As uint a negative index becomes huge, -1 being 4294967295, so one comparison rejects
        // both ends.
        if (tab != IndexTab || (uint)pack >= itemShops.Length || (uint)group >= numItemShop) return;
        // A repeated yes for the same reward stops here, because the first one has left it
        // Claimed.
        if (GetStateReward(itemShops[pack], group) != StateReward.Active) return;

        var reward = itemShops[pack].rewards[group];
        Popup_Waiting.Instance?.Disable(isError: false);
        foreach (var cell in InPlay ? list.Object.GetAll<ElementRewardBaseUA>(alsoInactive: true) : []) cell.StopWaiting();
        // Takes the reason from the row prefab, which is there whether or not a row shows this
        // group. Pay comes before the next line because that overwrites the data which the reward
        // is paid with.
        Pay(reward.Duplicate(), list.infinityItemPrefab.Need<GroupElementRewardUA>().elements[pack].Why);
        reward.data = "0";
        if (InPlay)
        {
            ((HandleGroupElementRewardUA)list.itemData[group]).data = DataOf(group);
            list.UpdateData(0);
        }

        UpdateNotify();
    }

    protected abstract void UpdateNotify();

    protected virtual void Pay(RewardInfo reward, Why_SourceSink why) => this.ClaimManyReward(new[] { reward }, why, Where_SourceSink.Event);

    /// <summary>
    /// Both arrays follow the order of the offers, so an index in them is the pack. The group must
    /// be below numItemShop.
    /// </summary>
    private DataGroupElementReward DataOf(int group) =>
        new([.. itemShops.Select(offer => offer.rewards[group])], [.. itemShops.Select(offer => GetStateReward(offer, group))]);

    private void Buy(int pack)
    {
        if (Presses.MayAct() && !EventScreens.TellsEnd(Simple.Center.Instance.Get<W>()) && itemShops.ElementAtOrDefault(pack) is { } offer)
            StoreOrder.Place(this, (product, transaction) =>
            {
                // OnPurchaseSucceed may return early; BuyForGood is still called on the offer that
                // was pressed.
                OnPurchaseSucceed(product, transaction);
                offer.BuyForGood();
            }, offer.productID, Place + offer.key, offer.key, offer.key, offer.productID + Place + offer.key);
    }
}

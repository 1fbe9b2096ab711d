/*
 * Shows and sells the store packs of a day's page: plain rewards, an engine or card of the
 * player's choice, or a set of engines shown in turn. Each LoadUI fills the common parts through
 * ShowOffer and then its own. Choices are written into the pack's sources, and OnPurchaseSucceed
 * claims those same sources before it has the manager count the purchase.
 */
using System.Collections;

namespace Quorvel.Game.Events;

/// <summary>A pack from the store on a day's page. Its last source is the bonus.</summary>
public abstract class UIEventIapPackElement : UIEventPackElement<IAPMidAutumnPack>
{
    public Label? lSale;

    /// <summary>
    /// Built anew at each read, so the order's strings take the pack's key and the day of that
    /// moment.
    /// </summary>
    public override EventSale Sale => SaleFor(pack.iap, receipt => OnPurchaseSucceed(receipt.Transaction)) with
    {
        Order = ($"{why}_{pack.iap}_day_{manager.GetDay()}", "", "", $"{pack.iap}_{why}_day_{manager.GetDay()}"),
    };

    /// <summary>Button, counter and badge, and the bonus in that label.</summary>
    protected void ShowOffer(Label bonus)
    {
        bg.OnLoadUI(this);
        lSale?.Object.Parent!.Active = pack.saleOff > 0;
        lSale?.Text = PercentText.Of(pack.saleOff);
        bonus.Text = "+" + AmountOf(pack.sources[^1]);
        ShowPicture(bonus, pack.sources[^1]);
    }

    private void OnPurchaseSucceed(string transactionId)
    {
        // One list serves both the claim and the message, so the words name the very rewards that
        // were given.
        var rewards = pack.sources.Select(source => source.ToClaim()).ToList();
        // The number here is one below the pack's index: index 1 on day 3 gives
        // "inapp_pack_0_day_3".
        CustomWhy_SourceSink.AddCustom(why, $"inapp_pack_{indexPack - 1}_day_{manager.GetDay()}");
        this.ClaimManyReward(rewards, why, Where_SourceSink.Event, "IAP_BuyPack_TransitionID : " + transactionId);
        manager.UpdateBuyTime(indexPack, $" claim iap pack  {indexPack} {string.Concat(rewards.Select(reward => $" ({reward})"))}");
    }
}

/// <summary>Plain rewards.</summary>
public sealed class UIEventIapPackElementGeneral : UIEventIapPackElement
{
    public Label[] labelReward = [];

    public override void LoadUI()
    {
        // The last label is kept for the bonus. With four labels and four sources the first three
        // pair up here, and ShowOffer joins the fourth ones.
        foreach (var (label, source) in labelReward.SkipLast(1).Zip(pack.sources))
        {
            label.Text = AmountOf(source);
            ShowPicture(label, source);
        }

        ShowOffer(labelReward[^1]);
    }
}

/// <summary>An engine of the player's choice.</summary>
public sealed class UIEventIapPackElementSelectEngine : UIEventIapPackElement
{
    public Label labelBonus = null!;
    public UIItemReward info = null!;

    private EngineSource Engine => (EngineSource)pack.sources[0];

    public override void LoadUI()
    {
        ShowOffer(labelBonus);
        info.Show(Engine.To(origin: true));
    }

    public override void OnClickBuy()
    {
        // Without a picked engine the tap is refused before any sale is built.
        if (Engine.id.Length == 0) EventSale.Refuse(ScriptLocalization.msg_you_must_select_engine);
        else base.OnClickBuy();
    }

    public void SelectEngine()
    {
        if (!Presses.MayAct()) return;
        var chosen = Engine.id.Length == 0 ? null : new BaseEngine(Engine.id, Engine.star, Engine.rarity, HangarValue.EngineTypeByID(Engine.id));
        PopupRegistry.Current?.GetPopup<PopupSelectEngine>()?.By(Engine.rarity, Engine.star).SetData(chosen, picked =>
        {
            // The pick goes into the pack's own source, which is what a later purchase claims.
            Engine.id = picked.ID;
            Engine.rarity = picked.Rarity;
            Engine.type = picked.Type;
            Engine.star = picked.StarLevel;
            LoadUI();
        }).ShowPopup();
    }
}

/// <summary>Cards of the player's choice; the first source's data says how many.</summary>
public sealed class UIEventIapPackElementSelectiveCard : UIEventIapPackElement
{
    public Label labelBonus = null!, labelSelectiveAmount = null!;
    public SelectionType selectionType;

    /// <summary>What the first source holds until a card is chosen.</summary>
    public ItemTypeEnum targetType;

    public Picture icon = null!, selectiveIcon = null!;

    private RewardInfoSource Cards => (RewardInfoSource)pack.sources[0];

    /// <summary>
    /// Parsed at each read, so the first source's data must be a whole number or this throws.
    /// </summary>
    private int Count => int.Parse(Cards.data, System.Globalization.CultureInfo.InvariantCulture);

    private bool IsChosen => Cards.key != targetType;

    public override void LoadUI()
    {
        ShowOffer(labelBonus);
        (labelSelectiveAmount.Text, icon.Object.Active, selectiveIcon.Object.Active) = (Cards.data, IsChosen, !IsChosen);
        (IsChosen ? icon : selectiveIcon).Sprite = QuorvelMail.GetSpriteName((int)Cards.key);
    }

    public override void OnClickBuy()
    {
        // Until a card is chosen, a tap on the button opens the choice instead of buying.
        if (IsChosen) base.OnClickBuy();
        else SelectCard();
    }

    public void SelectCard()
    {
        if (!Presses.MayAct()) return;
        PackSeller.ChooseCard(selectionType, Count, -1, card =>
        {
            (Cards.key, Cards.amount) = (card, Count);
            LoadUI();
        });
    }
}

/// <summary>A whole set of engines, shown one after the other.</summary>
public sealed class UIEventIapPackElementSetEngine : UIEventIapPackElement
{
    private const float SecondsAnEngine = 3;

    public Label labelBonus = null!;
    public UIItemReward info = null!;
    public int setEngineSize;

    private int _indexSource;
    private Routine? _turning;

    public override void LoadUI()
    {
        ShowOffer(labelBonus);
        // LoadUI runs again whenever the sale is announced. A turn still under way is kept, so
        // that two never write to the same picture.
        if (_turning is not { Finished: false }) _turning = manager.Run(Turn());
    }

    /// <summary>
    /// The routine was started on the manager, so it is stopped there too.
    /// </summary>
    public override void OnDispose() => manager.Stop(_turning);

    public void ShowSet()
    {
        if (Presses.MayAct())
            PopupRegistry.Current?.GetPopup<Popup_Info_Box>()?.Set(Popup_Info_Box.MidAutumn)
                .Append(pack.sources.SkipLast(1).Select(source => source.ToClaim())).ShowPopup();
    }

    private IEnumerator Turn()
    {
        while (true)
        {
            // With a size of 3 the indexes run 0, 1, 2, 0. The size must not exceed the number of
            // sources. The index is a field, so a turn started later goes on from where the last
            // one left off.
            if (_indexSource >= setEngineSize) _indexSource = 0;
            info.Show(pack.sources[_indexSource++].To(origin: true));
            yield return Wait.RealSeconds(SecondsAnEngine);
        }
    }
}

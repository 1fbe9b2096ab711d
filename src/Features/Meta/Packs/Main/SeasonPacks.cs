/*
 * Sells two offers of the server: one with cards of a wing that the player picks, and one that
 * adds a drone to the offer's rewards. OfferPopup binds an offer and calls Setup, which fills the
 * labels; a tap on buy goes through Sell to the store. When the order comes back, Retire counts
 * the purchase first, then OnPurchaseSucceed grants the rewards and tells the player. Both classes
 * build a new list to grant, so the offer's own list keeps its entries.
 */
namespace Quorvel.Game.Meta;

/// <summary>The New Year's pack: gems, energy, and the cards of a wing that the player chooses.</summary>
public sealed class Popup2022LimitedPack : OfferPopup<Popup2022LimitedPack>
{
    public Label lGem = null!, lCardRandom = null!, lCardSelective = null!, lWingCards = null!;
    public SceneObject cardSpecial = null!, selectiveCard = null!;
    public Picture card = null!;

    /// <summary>
    /// Null when the offer has no choice box. Otherwise it starts as ItemTypeEnum.None and later
    /// takes the picked card, so it is both the mark of a missing pick and the reward to grant.
    /// </summary>
    private RewardInfo? _specialReward;

    protected override IEnumerable<ItemShop> Offers => Advertised(ShopDataKey.is2022LimitedPack);

    private bool NeedsChoice => _specialReward != null && _specialReward == ItemTypeEnum.None;

    public void OnClickSelectCard()
    {
        if (PackSeller.MayBuy()) ChooseCard(null);
    }

    public void OnClickBuyIAP()
    {
        // Without a pick, Buy has to wait until the picker has closed, because Sell refuses while
        // a popup still moves.
        if (!NeedsChoice) Buy();
        else if (PackSeller.MayBuy()) ChooseCard(Buy);
    }

    protected override void Setup(ItemShop offer)
    {
        lGem.ShowAmount(offer.rewards, ItemTypeEnum.Gem);
        lCardRandom.ShowAmount(offer.rewards, ItemTypeEnum.Energy);
        lWingCards.ShowAmount(offer.rewards, ItemTypeEnum.WingRandomCard);
        var box = offer.rewards.FindLast(reward => reward == ItemTypeEnum.ItemSelectBoxWingCard);
        // The number of cards stands in the box's data, not in its rewardAmount: data "20" gives
        // 20 cards, and text that is no whole number gives 0.
        _specialReward = box == null ? null : new RewardInfo(ItemTypeEnum.None, int.TryParse(box.data, out var cards) ? cards : 0);
        lCardSelective.Number = _specialReward?.rewardAmount ?? 0;
        UpdateSpecialReward();
    }

    protected override void OnPurchaseSucceed(string productName, string transitionID)
    {
        // A random reward of 10 becomes ten of one drawn card. It is drawn once, before the grant,
        // so that the message below names the card that was given.
        var granted = Offer!.rewards.ConvertAll(reward => (ItemTypeEnum)reward switch
        {
            ItemTypeEnum.WingRandomCard => new RewardInfo(CardManager.CardWing.GetRandom(), reward.rewardAmount),
            ItemTypeEnum.ItemSelectBoxWingCard => _specialReward!,
            _ => reward,
        });
        PackSeller.Grant(this, granted, Why_SourceSink.PurchaseIAP, Where_SourceSink.StarterPack, PackSeller.DetailOf(transitionID));
        PackSeller.TellReceived(PackSeller.Lines(granted));
    }

    /// <summary>The New Year's login counts its own pack.</summary>
    protected override void Retire()
    {
        // If the login event counts the pack, its answer alone decides whether it is sold out, and
        // the offer's buyNum is left alone.
        if (EventCenter.CountPack(EData.Type.seven_day_login, Offer!.key, out var isLeft)) IsSold = !isLeft;
        else base.Retire();
    }

    private void Buy() => Sell("2022 limited");

    private void ChooseCard(Action? then)
    {
        if (_specialReward is not { } special) return;
        PackSeller.ChooseCard(SelectionType.wing, special.rewardAmount, -1, picked =>
        {
            // Changes the very object that _specialReward holds, so NeedsChoice is false by the
            // time Buy runs.
            special.rewardString = $"{picked}";
            UpdateSpecialReward();
        }, then);
    }

    private void UpdateSpecialReward()
    {
        (selectiveCard.Active, cardSpecial.Active) = (NeedsChoice, _specialReward != null && !NeedsChoice);
        if (cardSpecial.Active) card.Sprite = QuorvelMail.GetSpriteName((int)(ItemTypeEnum)_specialReward!);
    }
}

/// <summary>The drone Zipzap, with gold and gems.</summary>
public sealed class PopupDroneZipZapPack : OfferPopup<PopupDroneZipZapPack>
{
    private static readonly HangarUnit Drone = HangarUnit.Of(WingmanTypeEnum.Zipzap);

    public Label lGold = null!, lGem = null!;

    protected override IEnumerable<ItemShop> Offers => Advertised(ShopDataKey.isZipZapPack);

    public void OnClickBuyPack() => Sell(Offer?.key ?? "");

    /// <summary>
    /// Take asks this before it binds, so an owner of the drone is declined; SetData by itself does
    /// not ask.
    /// </summary>
    protected override bool CanShow(ItemShop offer) => !Drone.IsOwned;

    protected override void Setup(ItemShop offer)
    {
        View.lTitle.Text = Drone.Name;
        lGold.ShowAmount(offer.rewards, ItemTypeEnum.Gold);
        lGem.ShowAmount(offer.rewards, ItemTypeEnum.Gem);
    }

    protected override void OnPurchaseSucceed(string productName, string transitionID)
    {
        SoundManager.SoundClickButton();
        // The drone is no entry of the offer's rewards, so it has to be added here and named
        // separately in the message.
        PackSeller.Grant(this, (IReward[])[.. Offer!.rewards, Drone], Why_SourceSink.PurchaseIAP, Where_SourceSink.EventPack,
            PackSeller.DetailOf(transitionID));
        PackSeller.TellReceived($"\n{Drone.Name}{PackSeller.Lines(Offer.rewards)}");
    }
}

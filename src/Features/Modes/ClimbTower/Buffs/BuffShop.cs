/*
 * Runs the tower's effect shop and the small screens that show effects. Opening the shop grants a
 * roll and has each option draw its rewards and price them; buying pays the option's price in
 * tokens and then claims those same rewards. The shelf copies an item prefab until it has one item
 * for each chosen effect, and a tap on an item opens the info popup. The shop's public settings
 * must be set before it is shown, because hiding resets them.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>Sells blessings, cheaper with a curse, and cures. No room opens it: effects only stand in the record.</summary>
public sealed class PopupClimbShopBuff : TowerOffersPopup<PopupClimbShopBuff>
{
    private const int RollsWithoutVideo = 2, AllOptions = 3;
    private const float LabelBesideSign = 30;

    public ItemShopBuffOption[] _options = [];
    public SceneObject sAds = null!;
    public Label lRoll = null!;

    /// <summary>
    /// Rolls left, despite the name not all without a video. Opening adds one and each roll takes
    /// one, so a caller that sets 1 beforehand starts the shop with 2.
    /// </summary>
    public int numRollFree { get; set; }

    public int numOption { get; set; } = 1;

    public float ratePrice { get; set; } = 1;

    protected override IReadOnlyList<TowerOption> Options => _options;

    public override IEnumerator OnShowPopup()
    {
        Object.Active = true;
        // Announced before the count goes up and the options are drawn. An effect that waits once
        // for this moment is spent here, even if the shop is not the kind of target it acts on.
        this.DoTriggerAction(nameof(WhereTriggerBuff.ShopRoomRollFree));
        numRollFree++;
        // With a single option the first and last are hidden, which leaves the middle one of
        // three.
        _options[0].Object.Active = _options[^1].Object.Active = numOption != 1;
        ShowItems();
        UpdateControls();
        return base.OnShowPopup();
    }

    public override IEnumerator OnHidePopup()
    {
        (ratePrice, numRollFree, numOption) = (1, 0, AllOptions);
        return base.OnHidePopup();
    }

    /// <summary>
    /// The claim runs as the callback of Buy, so the option's rewards must still be those whose
    /// price was shown.
    /// </summary>
    public void OnBuy(int index) => Buy(_options[index].priceToken, Why_SourceSink.Event, _ => _options[index].Claim());

    // The reward's popup has taken its place already.
    protected override void Leave() { }

    protected override void ShowItems()
    {
        foreach (var (index, option) in _options.Index()) option.ShowItem(index, wrapper, ratePrice, () => OnBuy(index));
    }

    protected override void OnRolled()
    {
        numRollFree--;
        UpdateControls();
    }

    /// <summary>
    /// With 2 rolls left the video sign is off; with 1 it is on and the label moves 30 aside for
    /// it; with 0 the roll button goes away.
    /// </summary>
    private void UpdateControls()
    {
        (sAds.Active, btnRoll.Active) = (numRollFree < RollsWithoutVideo, numRollFree > 0);
        lRoll.Object.LocalPosition = lRoll.Object.LocalPosition with { X = sAds.Active ? LabelBesideSign : 0 };
    }
}

/// <summary>One offer of that shop.</summary>
public sealed class ItemShopBuffOption : TowerOption
{
    public List<BuffClimbReward> ListReward { get; private set; } = [];

    /// <summary>An effect without a row costs nothing and changes no price.</summary>
    public static int PriceOf(IEnumerable<BuffClimbReward> effects) => effects.Select(effect => effect.buffData).Aggregate(0, (price, effect) =>
    {
        // Blessings and curses share the sheet's rows: the first curse, LastBuff + 1, reads row 1.
        var isBuff = effect.idBuff <= ItemEffectClimbTowerFactory.LastBuff;
        if (ShopBuffEventTowerDataSheetSource.GetDictionary()
            .GetValueOrDefault(isBuff ? effect.idBuff : effect.idBuff - ItemEffectClimbTowerFactory.LastBuff) is not { } row) return price;
        return isBuff ? row.NumToken : effect.amount < 1 ? row.TokenRemoveDebuff : (int)((1 - row.SaleRateWithDebuff) * price);
    });

    public void ShowItem(int index, WrapperClimbTower? wrapper, float priceRatio, Action action)
    {
        // Each call draws anew, so the list and its price are replaced together. Without a running
        // climb each draw is the effect 0.
        ListReward = [.. WrapperClimbTower.BuffItemRoomBase[index].Select(kind => ItemEffectClimbTowerFactory.Draw(kind, wrapper))];
        Show(ListReward, PriceOf(ListReward), action);
    }

    public void Claim() => this.ClaimManyRewardReplace(ListReward, Why_SourceSink.EventClimbShopRoom, Where_SourceSink.Event);
}

/// <summary>Its template says all of it.</summary>
public sealed class PopupAccursedPact : BasePopupScale<PopupAccursedPact>;

/// <summary>A shelf of the effects that a climb holds.</summary>
public sealed class PanelBuffDebuffClimbTower : Behaviour
{
    public ItemBuffDebuffClimbTower itemPrefab = null!;
    public Grid gridItem = null!;
    public List<int> listIndexChosen = [];

    public List<ItemBuffDebuffClimbTower> arrayItem { get; } = [];

    /// <summary>
    /// Counts the items already built, not the chosen effects, and so serves as the loop's progress
    /// below.
    /// </summary>
    public int numIndexChosen => arrayItem.Count;

    protected override void OnStart() => SetDataItem();

    /// <summary>
    /// Only adds what is missing, so a second call makes no duplicates; a list that became shorter
    /// removes no items.
    /// </summary>
    public void SetDataItem()
    {
        while (numIndexChosen < listIndexChosen.Count) arrayItem.Add(itemPrefab.Object.Copy(gridItem.Object).Need<ItemBuffDebuffClimbTower>());
        gridItem.Arrange();
    }
}

/// <summary>One effect on that shelf; a tap shows a sample of what is told of it.</summary>
public sealed class ItemBuffDebuffClimbTower : Behaviour
{
    public Picture uiSpriteIcon = null!;

    public void OnClick() => ModeScreens.Popup<PopupBuffInfoClimbTower>()?.SetContent("card_Pilot_R", ScriptLocalization.label_debuff, 2,
        ScriptLocalization.tower_effect_5).ShowPopup();
}

/// <summary>Tells what an effect does.</summary>
public sealed class PopupBuffInfoClimbTower : BasePopup<PopupBuffInfoClimbTower>
{
    private const float Dim = 0.8f, SecondsToShrink = 0.25f, Shrunk = 0.1f;

    public Picture uiSpriteIcon = null!;
    public Label lName = null!, lQuantity = null!, lDescription = null!;
    public SceneObject parentHandle = null!;
    public TweenScale? tweenScale;

    public PopupBuffInfoClimbTower SetContent(string iconName, string itemName, int quantity, string description)
    {
        (uiSpriteIcon.Sprite, lName.Text, lQuantity.Text, lDescription.Text) = (iconName, itemName, $"x{quantity}", description);
        return this;
    }

    public override IEnumerator OnShowPopup()
    {
        SoundManager.PlayShowPopup();
        tweenScale?.Restart();
        yield return Chain.Start().Parallel(fadeEffect.FadeIn, FadeUtil.ShowFade(uiPanel, Dim, OnClickBtnBack));
    }

    public override IEnumerator OnHidePopup()
    {
        yield return parentHandle.ScaleTo(Shrunk, SecondsToShrink).Ease(Ease.InBack).Real();
        yield return base.OnHidePopup();
        // The closing animation left the content at a tenth of its size; it is restored only after
        // the popup has hidden, so that the jump is not seen and the next opening starts at full
        // size.
        parentHandle.LocalScale = Vector2.One;
    }
}

/*
 * Runs two engine offers. In PopupEngine3Pack a tab or SetEnginePack binds a pack; Setup then
 * fills _listEngines from its rewards, dresses the window for the tier and starts a coroutine that
 * shows one engine after another until a slot is clicked. A successful purchase hands out that
 * same _listEngines with the gold and gems. In PopupEngineXmas the player first picks an engine
 * into engineSlot, without which nothing is sold, and the purchase grants a copy of it. Both
 * windows describe the engine through EngineTexts.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>Three tiers of engines with gold and gems, one on show at a time.</summary>
public sealed class PopupEngine3Pack : RowPopup<PopupEngine3Pack>
{
    public const string TOP_ENGINE_CHEST_RARE = "top_engine_chest_rare", TOP_ENGINE_CHEST_EPIC = "top_engine_chest_epic",
        TOP_ENGINE_CHEST_LEGEND = "top_engine_chest_legend";

    private const string Rare = "engine_3_pack_10_dollars", Epic = "engine_3_pack_25_dollars", Legend = "engine_3_pack_50_dollars";
    private const float SecondsPerEngine = 3;

    private static readonly Colour DISABLE_TEXT_COLOR = new(0.678f, 0.678f, 0.678f);

    /// <summary>
    /// Entry i pairs with _listEngines[i]. The click handlers address slots 0 to 5.
    /// </summary>
    public BaseEngineSlot[] engineSlots = [];
    public Button[] btnTabs = [];
    public Label[] lTabs = [];
    public SceneObject[] fxSlots = [];
    public Picture sBG = null!, sPassive = null!;
    public Label lGold = null!, lGem = null!, lSave = null!;
    public EngineTexts Info = null!;
    public SceneObject selectedEffect = null!;

    /// <summary>
    /// Engines of the bound pack in slot order, never more than there are slots. Empty until Setup
    /// has run, which OnChangeEngine answers by hiding the details.
    /// </summary>
    private List<BaseEngine> _listEngines = [];
    private Routine? _coAutoChangeEngine;

    protected override void OnEnable()
    {
        base.OnEnable();
        // Setup starts no round while InPlay is false, so enabling the window has to try again.
        RestartCoroutineFX();
    }

    public PopupEngine3Pack SetEnginePack(IAPPackInfo pack) => Bind(pack);

    public void OnClickBtnPack1() => Open(Rare);

    public void OnClickBtnPack2() => Open(Epic);

    public void OnClickBtnPack3() => Open(Legend);

    public void OnClickEngineSlot1() => Hold(0);

    public void OnClickEngineSlot2() => Hold(1);

    public void OnClickEngineSlot3() => Hold(2);

    public void OnClickEngineSlot4() => Hold(3);

    public void OnClickEngineSlot5() => Hold(4);

    public void OnClickEngineSlot6() => Hold(5);

    public void OnClickBtnBuy()
    {
        if (PackSeller.MayBuy(NetworkUtil.notify_type.network_error)) Sell(productIapUse, nameof(IAPCallbackManager.WherePurchase.engine_pack), "", "");
    }

    protected override bool Gives(ItemTypeEnum type) => type is ItemTypeEnum.Gold or ItemTypeEnum.Gem or ItemTypeEnum.Engine;

    protected override void Setup()
    {
        LoadEngineData();
        // The product alone decides the look. One that matches none of the three leaves the former
        // background, chest and tabs in place.
        if (productIapUse == Rare) ShowRarePackUI();
        if (productIapUse == Epic) ShowEpicPackUI();
        if (productIapUse == Legend) ShowLegendPackUI();
        RestartCoroutineFX();
    }

    protected override void OnPurchaseSucceed(string productName, string transitionID)
    {
        CountPurchase();
        // Engine rewards are taken out because the engines already built from them follow from
        // _listEngines; keeping both would give each engine twice.
        IReward[] things = [.. rewards.Where(reward => reward != ItemTypeEnum.Engine), .. _listEngines];
        this.ClaimManyReward(things, Why_SourceSink.PurchaseIAP, Where_SourceSink.PopupEngine3Pack, $"IAP_Pack {productName}_transitionID : {transitionID}");
    }

    /// <summary>Each tier has its own days, and one that is not on sale is not opened. The one on show begins its round of engines anew.</summary>
    private void Open(string product)
    {
        if (PopupStageManager.isWaiting || IAPPackManager.Instance.GetPackInfoByProductID(product) is not { } tier) return;
        // The order of the checks matters: the tier on show only restarts its round, an active one
        // is bound, and only for an inactive one does the gate come first and then the reason,
        // sold out or not yet.
        if (product == productIapUse) RestartCoroutineFX();
        else if (tier.IsActive()) SetEnginePack(tier);
        else if (!Gate.OnceNext(tier.UnlockStage).Asks()) return;
        else if (tier.IsBoughtUp) PackSeller.TellSoldOut();
        else HomeWays.TellNotYet();
    }

    private void LoadEngineData()
    {
        if (packInfo?.ServerInfo == null) Log.Error("PopupEngine3Pack: packInfo.ServerInfo null");
        // OfType drops each reward that ToEngine turned into null, so the list has no gaps. Take
        // keeps every index within engineSlots.
        _listEngines = [.. rewards.Where(reward => reward == ItemTypeEnum.Engine).Select(reward => reward.data.ToEngine()).OfType<BaseEngine>()
            .Take(engineSlots.Length)];
        lGold.ShowAmount(rewards, ItemTypeEnum.Gold);
        lGem.ShowAmount(rewards, ItemTypeEnum.Gem);
        for (var i = 0; i < engineSlots.Length; i++)
        {
            // Slots without an engine are hidden: with four engines and six slots, slots 4 and 5
            // go dark and are not loaded.
            engineSlots[i].Object.Active = i < _listEngines.Count;
            if (i < _listEngines.Count) engineSlots[i].LoadEngine(_listEngines[i]);
        }
    }

    private void ShowRarePackUI() => ShowTier(0, TOP_ENGINE_CHEST_RARE, 10);

    private void ShowEpicPackUI() => ShowTier(1, TOP_ENGINE_CHEST_EPIC, 20);

    private void ShowLegendPackUI() => ShowTier(2, TOP_ENGINE_CHEST_LEGEND, 50);

    /// <summary>
    /// The tier counts from 0 but the background pictures from 1, so tier 0 shows
    /// UI5_Engine_Pack_BG1. The percentage is only text put into the title's placeholder; no price
    /// is worked out from it.
    /// </summary>
    private void ShowTier(int tier, string chest, int percent)
    {
        (sBG.Sprite, View.Art.Sprite) = ($"UI5_Engine_Pack_BG{tier + 1}", chest);
        lSave.Text = ScriptLocalization.royal_pack_month_title.Replace("%{percent_number}", $"{percent}");
        // One index serves three arrays, so fxSlots and lTabs need at least as many entries as
        // btnTabs.
        for (var i = 0; i < btnTabs.Length; i++)
            (btnTabs[i].Selected, fxSlots[i].Active, lTabs[i].Tint) = (i == tier, i == tier, i == tier ? Colour.White : DISABLE_TEXT_COLOR);
    }

    /// <summary>
    /// Stops the round so that the clicked engine stays on show. It turns again only after
    /// RestartCoroutineFX, which the current tab, a newly bound pack or enabling the window calls.
    /// </summary>
    private void Hold(int slot)
    {
        Stop(_coAutoChangeEngine);
        OnChangeEngine(slot);
    }

    private void RestartCoroutineFX()
    {
        // The old round must end first, or two coroutines would change the engine in turn. It also
        // may not outlive a reload of the list, whose length it divides by.
        Stop(_coAutoChangeEngine);
        OnChangeEngine(0);
        // A single engine needs no round, and an empty list would make the remainder in
        // CoAutoChangeEngine divide by zero.
        if (_listEngines.Count > 1 && InPlay) _coAutoChangeEngine = Run(CoAutoChangeEngine());
    }

    private IEnumerator CoAutoChangeEngine()
    {
        // Starts at 1 because RestartCoroutineFX has already shown slot 0. With three engines the
        // order is 1, 2, 0, 1 and so on, one step every three seconds, until the coroutine is
        // stopped.
        for (var slot = 1; ; slot = (slot + 1) % _listEngines.Count)
        {
            yield return Wait.Seconds(SecondsPerEngine);
            OnChangeEngine(slot);
        }
    }

    private void OnChangeEngine(int slot)
    {
        // A slot past the end of the list, such as slot 0 of an empty list, hides texts and effect
        // and returns before anything is indexed.
        Info.Object.Active = selectedEffect.Active = slot < _listEngines.Count;
        if (slot >= _listEngines.Count) return;
        // The effect becomes a child of the chosen slot and is then set to its origin, so it sits
        // on that slot wherever it was before.
        selectedEffect.SetParent(engineSlots[slot].Object, keepWorldPlace: false);
        selectedEffect.LocalPosition = Vector2.Zero;
        sPassive.Sprite = HangarValue.EngineStatSpriteName(_listEngines[slot].Type);
        for (var i = 0; i < engineSlots.Length; i++) engineSlots[i].Object.Need<Button>().Selected = i == slot;
        Info.Show(_listEngines[slot]);
    }
}

/// <summary>The Christmas pack: gold, gems and an engine of the player's choice.</summary>
public sealed class PopupEngineXmas : OfferPopup<PopupEngineXmas>
{
    private const float SecondsOfToast = 3;

    public BaseEngineSlot engineSlot = null!;
    public EngineTexts Info = null!;
    public Label lGold = null!, lGem = null!;
    public EngineRarity Rarity;
    public int Star;

    protected override IEnumerable<ItemShop> Offers => Advertised(ShopDataKey.isEngineXmasPack);

    public void OnClickEngineSlot()
    {
        // The selection window gets the rarity and star level allowed here and the present engine,
        // and reports the choice back through OnChangeEngine.
        if (!PopupStageManager.isWaiting)
            PopupRegistry.Current?.GetPopup<PopupSelectEngine>()?.By(Rarity, Star).SetData(engineSlot.Engine, OnChangeEngine).ShowPopup();
    }

    public void OnChangeEngine(BaseEngine? engine)
    {
        // No engine chosen keeps the former choice.
        if (engine == null) return;
        // The slot holds its own copy, apart from the engine that the selection window passed in.
        engineSlot.LoadEngine(engine.Clone());
        Info.Object.Active = true;
        Info.Show(engine);
    }

    public void OnClickBtnBuy()
    {
        if (!PackSeller.MayBuy(NetworkUtil.notify_type.network_error) || Offer is not { } offer) return;
        // An empty slot stops the sale here, and OnPurchaseSucceed relies on this when it takes
        // the slot's engine without a null check.
        if (engineSlot.IsEmpty) Notifier.Tell(ScriptLocalization.noti_sacrifice_one_engine_at_least, clickSuccess: false, SecondsOfToast);
        else Sell(offer.productID, PackSeller.Shop, "", "");
    }

    protected override void Setup(ItemShop offer) => LoadUI(offer);

    protected override void OnPurchaseSucceed(string productName, string transitionID)
    {
        var engine = engineSlot.Engine!;
        // The purse is built from the gem and gold amounts of the offer only; the engine comes
        // from the slot and is granted separately.
        RewardInfo[] purse = [new(ItemTypeEnum.Gem, Offer!.rewards.AmountOf(ItemTypeEnum.Gem)),
            new(ItemTypeEnum.Gold, Offer.rewards.AmountOf(ItemTypeEnum.Gold))];
        PackSeller.Grant(this, purse, Why_SourceSink.Event, Where_SourceSink.BuyIAP, $"IAP_Engine Xmas Pack {productName}_transitionID : {transitionID}");
        PackSeller.Grant(this, (BaseEngine[])[engine.Clone()], Why_SourceSink.Event, Where_SourceSink.Engine, "IAP_Engine Xmas Pack" + productName);
        PackSeller.TellReceived($"\n{HangarValue.EngineName(engine.ID)}\n{PackSeller.Lines(purse)}", PackSeller.SecondsToToast, SecondsOfToast);
    }

    private void LoadUI(ItemShop offer)
    {
        // Each setup clears the slot, so the player has to choose an engine again before buying.
        engineSlot.SetAsEmpty();
        Info.Object.Active = false;
        lGold.ShowAmount(offer.rewards, ItemTypeEnum.Gold);
        lGem.ShowAmount(offer.rewards, ItemTypeEnum.Gem);
    }
}

/// <summary>What an engine in a pack is called and does.</summary>
public sealed class EngineTexts : Behaviour
{
    public Label lEngineName = null!, lEngineStat = null!, lPassiveDes = null!;

    public void Show(BaseEngine engine)
    {
        (lEngineName.Text, lPassiveDes.Text) = (HangarValue.EngineName(engine.ID), HangarValue.EnginePassiveDes(engine));
        // The star level and the type together give the percentage, which is joined to the stat's
        // name with a plus sign.
        lEngineStat.Text =
            $"{HangarValue.EngineStatName(engine.Type).Caption()}+{PercentText.Of(HangarValue.EngineStarStatPercent(engine.StarLevel, engine.Type))}";
    }
}

/*
 * Draws engines in slots, filled or empty, and presents a newly improved one. LoadEngine and
 * SetAsEmpty both go through Hold, which records the engine and switches the objects for the full
 * and the empty state; the derived slots call the base first and then add their own texts and
 * pictures. EngineSummaryTabs switches between two pages, and PopupReceivedEngine fills a slot and
 * its lights before it shows itself.
 */
namespace Quorvel.Game.Meta;

/// <summary>Shows one engine: its picture on its rarity's colour, and its star.</summary>
public class BaseEngineSlot : Behaviour
{
    public Picture sBackground = null!, sIcon = null!, sStar = null!;
    public Label lStar = null!;
    public SceneObject[] notEmptyObjs = [], emptyObjs = [];

    public BaseEngine? Engine { get; private set; }

    public bool IsEmpty => Engine == null;

    /// <summary>
    /// Records the engine without drawing it; LoadEngine and SetAsEmpty also update what is seen.
    /// </summary>
    public void SetEngine(BaseEngine? engine) => Engine = engine;

    public virtual void LoadEngine(BaseEngine engine)
    {
        Hold(engine);
        SetBackground(engine);
        (sIcon.Sprite, sStar.Sprite, lStar.Number) = (HangarValue.EngineIconSpriteName(engine.ID), HangarValue.GetEngineStarSprite(engine.Rarity),
            engine.StarLevel);
    }

    /// <summary>
    /// The old icon, star picture and number stay set, so hiding them depends on their being among
    /// notEmptyObjs.
    /// </summary>
    public virtual void SetAsEmpty()
    {
        Hold(null);
        SetBackgroundEmpty();
    }

    public void SetBackground(BaseEngine engine) =>
        (sBackground.Sprite, sBackground.Tint) = ("UI5_Hanga_Engine_Slot_W", HangarValue.EngineRarityColor(engine.Rarity));

    /// <summary>
    /// The tint must go back to white, or the slot would keep the colour of the engine it held.
    /// </summary>
    public void SetBackgroundEmpty() => (sBackground.Sprite, sBackground.Tint) = ("UI5_Hanga_Engine_Slot_0", Colour.White);

    private void Hold(BaseEngine? engine)
    {
        // Comes first because IsEmpty, read in both loops, looks at Engine.
        SetEngine(engine);
        foreach (var thing in notEmptyObjs) thing.Active = !IsEmpty;
        foreach (var thing in emptyObjs) thing.Active = IsEmpty;
    }
}

/// <summary>With all there is to say of it.</summary>
public sealed class EquipEngineSlot : BaseEngineSlot
{
    public Label lName = null!, lType = null!, lRarity = null!, lStatName = null!, lBefore = null!, lstatPercent = null!, lBehind = null!, lPassiveDes = null!;
    public Picture sIconBg = null!, sSlotInfoBG = null!;

    public override void LoadEngine(BaseEngine engine)
    {
        base.LoadEngine(engine);
        lName.Tint = sIconBg.Tint = HangarValue.EngineRarityColor(engine.Rarity);
        lType.Text = lStatName.Text = HangarValue.EngineStatName(engine.Type);
        (lName.Text, lPassiveDes.Text) = (HangarValue.EngineName(engine.ID), HangarValue.EnginePassiveDes(engine));
        // The rarity's name is wrapped in its colour before it goes into the sentence, so just
        // that word is coloured.
        lRarity.Text = ScriptLocalization.info_engine_rarity.Replace("%{rarity}",
            HangarValue.EngineRarityName(engine.Rarity).MakeColor(HangarValue.EngineRarityColorHex(engine.Rarity)));
        (lBefore.Text, lBehind.Text) = ($"+{PercentText.Sides.Before}", PercentText.Sides.Behind);
        (lstatPercent.Number, sSlotInfoBG.Sprite) = (HangarValue.EngineStarStatPercent(engine.StarLevel, engine.Type),
            $"UI5_Hanga_Engine_BG_{(int)engine.Rarity}");
    }

    public override void SetAsEmpty()
    {
        base.SetAsEmpty();
        // The pictures are numbered by rarity, so an empty slot shares the one of rarity number 1
        // and loses that of its last engine.
        sSlotInfoBG.Sprite = "UI5_Hanga_Engine_BG_1";
    }
}

/// <summary>With what its star gives.</summary>
public sealed class UpgradeEngineSlot : BaseEngineSlot
{
    public Label lStatName = null!, lStatPercent = null!;
    public Picture sStat = null!;

    public override void LoadEngine(BaseEngine engine)
    {
        base.LoadEngine(engine);
        (lStatName.Text, sStat.Sprite) = (HangarValue.EngineStatName(engine.Type), HangarValue.EngineStatSpriteName(engine.Type));
        // Makes one text of the number and its percent form, where EquipEngineSlot spreads them
        // over three labels.
        lStatPercent.Text = PercentText.Of(HangarValue.EngineStarStatPercent(engine.StarLevel, engine.Type));
    }
}

/// <summary>With what its rarity gives.</summary>
public sealed class FuseEngineSlot : BaseEngineSlot
{
    public Label lPassiveDes = null!;

    public override void LoadEngine(BaseEngine engine)
    {
        base.LoadEngine(engine);
        lPassiveDes.Text = HangarValue.EnginePassiveDes(engine);
    }
}

/// <summary>Switches between an engine's value and its own effect.</summary>
public sealed class EngineSummaryTabs : Behaviour
{
    public const string BG_TAB_ENABLE_SPRITE = "divice_stat_tab_on", BG_TAB_DISABLE_SPRITE = "divice_stat_tab_off";

    public static readonly Colour TITLE_ENABLE_COLOR = Colour.White, TITLE_DISABLE_COLOR = Colour.White.WithAlpha(0.5f);

    public SceneObject statObjects = null!, passiveObjects = null!;
    public Button sStatBG = null!, sPassiveBG = null!;
    public Label lTitleStat = null!, lTitlePassive = null!;

    /// <summary>
    /// Each time the tabs are enabled they start on the stat page, whichever was open before.
    /// </summary>
    protected override void OnEnable() => OnClickStatTab();

    public void OnClickStatTab() => Open(isStat: true);

    public void OnClickPassiveTab() => Open(isStat: false);

    /// <summary>
    /// The two calls get opposite flags, so exactly one page is open and one tab lit.
    /// </summary>
    private void Open(bool isStat)
    {
        Show(sStatBG, lTitleStat, statObjects, isStat);
        Show(sPassiveBG, lTitlePassive, passiveObjects, !isStat);
    }

    private static void Show(Button tab, Label title, SceneObject page, bool isOpen)
    {
        (tab.Sprite, title.Tint) = isOpen ? (BG_TAB_ENABLE_SPRITE, TITLE_ENABLE_COLOR) : (BG_TAB_DISABLE_SPRITE, TITLE_DISABLE_COLOR);
        page.Active = tab.Selected = isOpen;
    }
}

/// <summary>Presents an engine that has just been made better.</summary>
public sealed class PopupReceivedEngine : BasePopup<PopupReceivedEngine>, IConfirm
{
    public EquipEngineSlot slot = null!;

    /// <summary>Around the page and over the engine, in its rarity's colour.</summary>
    public RevealLight Rays = null!, Burst = null!;

    public void ShowPopupReplace(BaseEngine engine, bool canBack)
    {
        // Slot and lights are set before the popup is shown, so it does not appear with the engine
        // of its last use.
        slot.LoadEngine(engine);
        var worth = Worth.Of(engine);
        Rays.Shine(worth);
        Burst.Shine(worth);
        ShowPopupReplace(canBack);
    }

    public void Confirm() => OnClickBtnBack();
}

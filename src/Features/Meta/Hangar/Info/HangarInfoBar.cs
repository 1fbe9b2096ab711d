/*
 * Fills the description of the chosen item: names, stars, level, skills and, for pilots,
 * experience. Callers first pick the layout for engines or for other items and then chain the
 * setters, nearly all of which return the bar. Some labels serve several kinds of item, lRightInfo
 * for example carries a rarity or a level, so a setter also sets the tint that another may have
 * changed. The bar remembers only the pilot's last level, to tell a rise from a mere change of
 * view.
 */
namespace Quorvel.Game.Meta;

/// <summary>Why a pilot's figures are shown anew.</summary>
public enum ActionLoadInfoBar { None = 0, OnUpgradeRight = 1, OnBuyEXP = 2, OnLoadCertificate = 3, OnChoseItem = 4, OnUpdateNotify = 5 }

/// <summary>Describes the chosen item and carries its three buttons. It only shows what its callers decide, and answers itself, so that calls chain.</summary>
public sealed partial class HangarInfoBar : Behaviour
{
    private const float SecondsOfExperience = 0.2f;

    public Label lNameAdw = null!, lLeftInfo = null!, lRightInfo = null!;
    public Label lNameEngine = null!, lEngineStat = null!, lEngineDes = null!;
    public Picture sStar = null!;
    public Picture[] levelBars = [];
    public SceneObject focusTrans = null!, nonEngineUI = null!, engineUI = null!;
    public HangarSkillBar hangarSkillBar = null!;
    public Particles fxYellowUp = null!, fxGreenUp = null!;

    /// <summary>What stands on the item's slot: there a new level sparkles.</summary>
    public SceneObject? slotMarker;

    /// <summary>For pilots only.</summary>
    public Label? lExpProcess;

    public ProgressBar? sProgress;
    public SceneObject? recruitNotif, lUpgradeBooster;

    /// <summary>
    /// The pilot level shown last. SetLevelPilotADW compares with it and then replaces it.
    /// </summary>
    private int _cacheLevel;

    public HangarInfoBar ActiveNoneEngineUI() => ShowLayout(isEngine: false);

    public HangarInfoBar ActiveEngineUI() => ShowLayout(isEngine: true);

    public HangarInfoBar SetNameADW(string name) => Write(lNameAdw, name);

    public HangarInfoBar SetEngineName(string name) => Write(lNameEngine, name);

    public HangarInfoBar SetEngineStat(string text) => Write(lEngineStat, text);

    public HangarInfoBar SetEnginePassiveDes(string text) => Write(lEngineDes, text);

    public HangarInfoBar SetStar(string star, string sprite)
    {
        sStar.Sprite = sprite;
        return Write(lLeftInfo, star);
    }

    public void SetRarity(EngineRarity rarity) =>
        (lRightInfo.Text, lRightInfo.Tint) = (HangarValue.EngineRarityName(rarity), HangarValue.EngineRarityColor(rarity));

    public HangarInfoBar SetLevelADW(int level, int maxLevel, bool showEffect)
    {
        ShowUpgradeBars(level, showEffect);
        // SetRarity and the pilots' setters tint this same label, so white has to be restored.
        lRightInfo.Tint = Colour.White;
        return Write(lRightInfo, $"{level}/{maxLevel}");
    }

    /// <summary>
    /// For a level gained while the item stays chosen. It changes price and picture but does not
    /// switch them on, so the right button must already show a price.
    /// </summary>
    public HangarInfoBar OnChangeLevel(int level, int maxLevel, string price, string resourceSprite)
    {
        sRightResource.Sprite = resourceSprite;
        return SetLevelADW(level, maxLevel, showEffect: true).Write(lRightPrice, price);
    }

    public HangarInfoBar LoadAircraftSkills(HangarItem item) => With(() => hangarSkillBar.LoadAircraftSkills(item));

    public HangarInfoBar LoadDroneSkills(HangarItem item) => With(() => hangarSkillBar.LoadDroneSkills(item));

    public HangarInfoBar LoadWingSkills(HangarItem item) => With(() => hangarSkillBar.LoadWingSkills(item));

    public HangarInfoBar SetLevelPilotADW(int level, int maxLevel, ActionLoadInfoBar action, int tier)
    {
        // Both conditions are needed: going from level 4 to 5 by upgrade sparkles, while choosing
        // another pilot at level 9 only updates the remembered level. The comparison must come
        // before the level is stored.
        if (action == ActionLoadInfoBar.OnUpgradeRight && level > _cacheLevel) fxGreenUp.Play();
        (_cacheLevel, lRightInfo.Tint) = (level, ColourOf(tier));
        return Write(lRightInfo, $"{level}/{maxLevel}");
    }

    /// <summary>
    /// The three amounts are running totals: expBefore is where the present level began and expNext
    /// where the next one begins.
    /// </summary>
    public HangarInfoBar SetExpPilotADW(int level, int maxLevel, long exp, long expNext, long expBefore, int tier)
    {
        // At the top level there is no next total, so the start of that level stands for both
        // figures and the bar comes out full. The tint is left as it was.
        if (level >= maxLevel) (exp, expNext, expBefore) = (expBefore, expBefore, 0);
        else lRightInfo.Tint = ColourOf(tier);
        lExpProcess?.Text = AmountText.OutOf(exp, expNext);
        return ShowProcessBars(exp, expNext, expBefore);
    }

    /// <summary>Shown while home says that a recruit is free.</summary>
    public HangarInfoBar ShowRecruitNotify() => With(() => recruitNotif?.Active = HomeOffers.HasDot("FreeRecruit"));

    public HangarInfoBar ShowBoosterNotify(bool isOn) => With(() => lUpgradeBooster?.Active = isOn);

    /// <summary>
    /// Engines have no general card, and their price sits 20 further to the left.
    /// </summary>
    private HangarInfoBar ShowLayout(bool isEngine)
    {
        (engineUI.Active, nonEngineUI.Active, goGeneralCard.Active) = (isEngine, !isEngine, !isEngine);
        lLeftPrice.Object.LocalPosition = new Vector2(isEngine ? -55 : -35, -17);
        return this;
    }

    /// <summary>The bars show where the level stands in its round; the last of a round is the green one.</summary>
    private void ShowUpgradeBars(int level, bool showEffect)
    {
        // With five bars, level 7 gives 2: two bars are filled and the third is current. Level 9
        // gives 4, the last bar, and level 10 starts a new round at 0. There must be at least one
        // bar, or the remainder fails with a division by zero.
        var (current, last) = (level % levelBars.Length, levelBars.Length - 1);
        // The one focus mark is moved from bar to bar. Its place is set after the move, as it is
        // relative to the new parent.
        focusTrans.SetParent(levelBars[current].Object, keepWorldPlace: false);
        focusTrans.LocalPosition = new Vector2(1, 0);
        if (showEffect) Sparkle(current == last ? fxGreenUp : fxYellowUp);
        // The last bar has pictures of its own, ending in 2 instead of 1. A filled bar has no
        // number, and the last one is never filled, because the next level begins a new round.
        for (var i = 0; i <= last; i++)
            levelBars[i].Sprite = "UI5_Squad_Upgrade_Bar_" + (i < current ? "Filled" : (i == current ? "Current" : "Empty") + (i == last ? 2 : 1));
    }

    private void Sparkle(Particles burst)
    {
        // Without a marker the burst plays where it already stands.
        if (slotMarker != null) burst.Object.Position = slotMarker.Position;
        burst.Play();
    }

    private HangarInfoBar ShowProcessBars(long exp, long next, long before)
    {
        // Only pilots have this bar; for others the call changes nothing.
        if (sProgress is not { } bar) return this;
        // Ends a run still going, so that two do not move the bar at once.
        Tweens.CompleteAll(bar);
        bar.FillTint = new Colour(0.8f, 0.6f, 0.3f);
        // With 100 before, 300 next and 150 gained so far the bar runs to 50 / 200, a quarter. If
        // next is not above before, it runs to full, which also avoids dividing by zero. The
        // lighter tint lasts until the run is done.
        bar.RunTo(next > before ? (exp - before) / (float)(next - before) : 1, SecondsOfExperience).WhenDone(() => bar.FillTint = new Colour(0.7f, 0.4f, 0));
        return this;
    }

    /// <summary>
    /// Tier 1 is white; any other tier takes the second colour.
    /// </summary>
    private static Colour ColourOf(int tier) => tier == 1 ? Colour.White : HangarItem.SecondTierColour;

    private HangarInfoBar Write(Label label, string text)
    {
        label.Text = text;
        return this;
    }

    /// <summary>
    /// Runs the change at once, and exists so that a plain statement can stand in a chain.
    /// </summary>
    private HangarInfoBar With(Action change)
    {
        change();
        return this;
    }
}

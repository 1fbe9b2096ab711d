/*
 * Runs the pilot screen around two pieces of state, the chosen cell and the shown tier, and hands
 * the work on the list, bar and panel to pilotLogic. SetData must come before the popup is
 * enabled, since OnEnable does nothing without a tier. Choices arrive through the Chosen message,
 * which sets ChosenItem and swaps the card for the words about nobody. Tier changes go through
 * LoadCertificate, which draws the tabs first and then reloads bar and panel. Button handlers pass
 * through WhenStill or WithChosen, which drop taps while popups are in motion.
 */
using System.Collections;
using Simple;

namespace Quorvel.Game.Meta;

/// <summary>The pilot screen: seat, level and evolve a pilot, and the ways to recruitment and the foundry.</summary>
public sealed class PopupPilot : BasePopup<PopupPilot>
{
    /// <summary>Of the pilots' list; none when nobody is chosen.</summary>
    public static readonly News<HangarItem?> Chosen = new(MessageID.ON_CHOSE_HANGAR_PILOT_ITEM);

    /// <summary>
    /// Only true starts the hint at the equip button.
    /// </summary>
    public static readonly News<bool> EquipLesson = MessageID.BACK_TO_EQUIP_TUT;

    private const int WideTip = 403, NarrowTip = 250, StepOfRecruitButton = 2;
    private const float SecondsToEquipHint = 0.5f, SecondsOfTierEffect = 0.2f;

    public PopupSquadLogic_P pilotLogic = null!;
    public HangarInfoBar infoBar = null!;
    public Button btnRecruit = null!, btnEquip = null!;
    /// <summary>
    /// The marker sits under the chosen cell, and goes back under the popup when nobody is chosen.
    /// </summary>
    public SceneObject selectedMarker = null!, fxTier2 = null!, panelTutorial = null!;

    /// <summary>All that is about the chosen pilot, and the words that stand in its place.</summary>
    public SceneObject details = null!;

    public Label lNobody = null!, lOrder = null!;

    /// <summary>One of each for either tier.</summary>
    public SceneObject[] tabFrames = [], tabCovers = [];

    /// <summary>
    /// ShowTier walks this array and uses its places for tabFrames and tabCovers, so those need at
    /// least as many entries.
    /// </summary>
    public Particles[] tabEffects = [];
    public Label[] tabLabels = [];

    /// <summary>
    /// Handed to pilotLogic.Activate; this class itself only counts the active cells in it.
    /// </summary>
    private readonly List<HangarItem> _listItem = [];
    private BtnPilot? _btnPilot;
    /// <summary>
    /// _numCertificate is the tier asked for, 0 until SetData. numCertificateCache is the tier
    /// already drawn, 0 while the screen is closed; comparing with it tells a switch from a second
    /// tap.
    /// </summary>
    private int _squadIndex, _numCertificate, numCertificateCache;
    /// <summary>
    /// True from pointing at the equip button until the lesson ends.
    /// </summary>
    private bool isPanelTut;

    public HangarItem? ChosenItem { get; private set; }

    private static NewUserTut? Lesson => Center.Instance.Get<NewUserTut>();

    private static bool HasRecruitment => Center.Instance.Get<WrapperRecruitPilot>() != null;

    /// <summary>
    /// Any tier but 2 becomes 1, so the tier is never 0 afterwards and OnEnable goes ahead.
    /// </summary>
    public PopupPilot SetData(int squadIndex, BtnPilot? btnPilot, int tier)
    {
        (_squadIndex, _btnPilot, _numCertificate) = (squadIndex, btnPilot, tier == 2 ? 2 : 1);
        return this;
    }

    // It wakes once without data. The list chooses a cell by message while it is built, so the listeners come first.
    protected override void OnEnable()
    {
        if (_numCertificate == 0) return;
        Listen(Chosen, OnChoseHangarItem);
        Listen(MessageID.ON_CHANGE_RESOURCE_EXP, OnChangeResources);
        Listen(MessageID.ON_CHANGE_RESOURCE_EXP, OnBuyExpSuccess);
        Listen(UIPilotProfile.BoosterAsked, OnClickBoosterInfo);
        Listen(MessageID.ON_UPDATE_NOTICE_PILOT_RECRUIT, _ => infoBar.ShowRecruitNotify());
        Listen(EquipLesson, EquipTutorial);
        // The pilots are rested by then: home hears of it first.
        Listen(SecondTicker.NewDay, _ => pilotLogic.LoadInfoPilot(ChosenItem?.ToPilotData(), ActionLoadInfoBar.None));
        // The numeral is as many I's as the place plus one: place 0 gives I, place 1 gives II.
        foreach (var (place, label) in tabLabels.Index()) label.Text = ScriptLocalization.pilot_certificate.Replace("%{num_tier}", new string('I', place + 1));
        infoBar.ShowRecruitNotify();
        pilotLogic.Activate(_listItem, _squadIndex, _numCertificate);
        lOrder.Term = pilotLogic.OrderTerm;
        // The cache is 0 at this point, so this draws the tier and doesn't open the tooltip.
        LoadCertificate(_numCertificate);

        // At once: a quick tap would open another page under the lesson.
        PointAtRecruit();
    }

    /// <summary>
    /// Clearing the cache makes the next opening draw its tier in full, and hiding the card lets
    /// the first choice make its entrance again.
    /// </summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        (numCertificateCache, panelTutorial.Active, details.Active) = (0, false, false);
        pilotLogic.Deactivate();
    }

    public override IEnumerator OnShowPopup()
    {
        SoundManager.PlayShowPopup();
        yield return Chain.Start().Parallel(fadeEffect.FadeIn, FadeUtil.ShowFade(uiPanel, DimAlpha, subtrahend: 4));
    }

    /// <summary>The back key; a lesson lets only the button lead out.</summary>
    public override void OnClickBtnBack()
    {
        // The lesson's closing panel takes the first press. After that, back is refused only when
        // the tutorial forbids it and a lesson is running.
        if (panelTutorial.Active) panelTutorial.Active = false;
        else if (TutorialManager.Instance is not { canBack: false } || Lesson?.IsDoing() != true) Close();
    }

    /// <summary>
    /// Calls the base handler directly and so skips the lesson's check, then refreshes the squad's
    /// button, if there is one.
    /// </summary>
    public void Close()
    {
        base.OnClickBtnBack();
        _btnPilot.OrNull()?.Init(_squadIndex);
    }

    public void ClickBtnCertificateTier1() => WhenStill(() => LoadCertificate(1));

    public void ClickBtnCertificateTier2() => WhenStill(() => LoadCertificate(2));

    public void ClickBtnSort() => WhenStill(() =>
    {
        pilotLogic.ChangeCustomSort();
        lOrder.Term = pilotLogic.OrderTerm;
    });

    public void ClickBtnRightUpgrade() => WithChosen(cell => pilotLogic.ClickBtnUpgradeRight(cell, infoBar));

    public void ClickBtnLeftUpgrade() => WithChosen(pilotLogic.ClickBtnUpgradeLeft);

    public void ClickBtnEquip() => WithChosen(cell =>
    {
        pilotLogic.ClickBtnEquip(cell, infoBar);
        // The short delay leaves the result of equipping in view before the closing panel covers
        // it.
        if (isPanelTut) Delay(SecondsToEquipHint, EndLesson, Clock.Real);
    });

    public void OnClickRecruit() => WhenStill(() =>
    {
        // The second recruit lesson may open recruitment even without the wrapper; the foundry has
        // no such exception. Regenerate is handed over so that the list can follow new pilots.
        if (HasRecruitment || IsLessonDue(TutorialType.Pilot_Recruit_Part2))
            PopupRegistry.Current?.GetPopup<PopupRecruitPilot>()?.SetAction(pilotLogic.Regenerate).ShowPopup();
        else HomeWays.TellNotYet(1);
    });

    public void OnClickFoundry() => WhenStill(() =>
    {
        if (HasRecruitment) PopupRegistry.Current?.GetPopup<PopupFoundryPilot>()?.SetData(_numCertificate, pilotLogic.Regenerate).ShowPopup();
        else HomeWays.TellNotYet(1);
    });

    public void OnInfoFlightHour() => PanelTooltipInfo.Instance?.ShowInfo(ScriptLocalization.des_flight_hour, WideTip);

    /// <summary>Whatever lay above may have changed the roster: the foundry can also be reached from recruitment.</summary>
    public override IEnumerator OnBackFromPrevious()
    {
        // Inactive cells are left out of the count. With 8 active cells and 9 pilots the list is
        // rebuilt; with equal counts it stays, and so does its scroll position.
        if (_listItem.Count(cell => cell.Object.Active) != QuibCacheGame.GetPilotQuantity()) pilotLogic.Regenerate();
        yield break;
    }

    private void LoadCertificate(int tier)
    {
        // A tap on the tier already drawn explains that tier and changes nothing.
        if (tier == numCertificateCache)
        {
            PanelTooltipInfo.Instance?.ShowInfo(ScriptLocalization.des_certificate.Replace("%{num_tier}", $"{tier}"), WideTip);
            return;
        }

        // Both are set before ShowTier, which reads _numCertificate. pilotLogic then learns the
        // tier before bar and panel load, because those are drawn for it.
        _numCertificate = numCertificateCache = tier;
        ShowTier();
        pilotLogic.SetCertificate(tier);
        pilotLogic.LoadInfoBar(infoBar, ChosenItem, ActionLoadInfoBar.OnLoadCertificate);
        pilotLogic.LoadInfoPilot(ChosenItem?.ToPilotData(), ActionLoadInfoBar.OnLoadCertificate);
    }

    private void ShowTier()
    {
        foreach (var (place, effect) in tabEffects.Index())
        {
            var isShown = place + 1 == _numCertificate;
            (tabFrames[place].Active, tabCovers[place].Active) = (isShown, !isShown);
            // Stop alone would let living particles fade out under the other tab; clearing them
            // also makes the shown effect start from nothing.
            effect.Stop();
            effect.Clear();
            if (isShown) effect.Play();
        }
        fxTier2.ScaleTo(_numCertificate == 2 ? 1 : 0.1f, SecondsOfTierEffect).Real();
    }

    /// <summary>Without a cell nobody is chosen.</summary>
    private void OnChoseHangarItem(Message<HangarItem?> message)
    {
        ChosenItem = message.Data;
        if (ChosenItem != null) ChosenItem.ActiveSelectedFX(selectedMarker);
        else
        {
            // Must run before SetParent below, since the old cell's button is found through the
            // marker's parent.
            selectedMarker.Parent?.Get<Button>()?.Selected = false;
            selectedMarker.Active = false;
            selectedMarker.SetParent(Object, keepWorldPlace: false);
            // An empty roster and a missing choice get different words.
            lNobody.Text = QuibCacheGame.GetPilotQuantity() == 0 ? ScriptLocalization.pilot_none_yet : ScriptLocalization.pilot_choose;
        }

        // The card is filled before it appears, so that it can make its entrance.
        var appears = ChosenItem != null && !details.Active;
        if (appears) pilotLogic.LoadInfoPilot(ChosenItem!.ToPilotData(), ActionLoadInfoBar.None);
        (details.Active, lNobody.Object.Parent!.Active) = (ChosenItem != null, ChosenItem == null);
        // Comes after the card is active, so that the tab effects play as it appears. Moving from
        // one pilot to another with the card open skips this.
        if (appears) ShowTier();
        pilotLogic.OnChoseHangarItem(ChosenItem, infoBar);
    }

    /// <summary>
    /// Without a seated pilot in this squad the upgrade hint isn't checked.
    /// </summary>
    private void OnChangeResources(Message message)
    {
        if (CacheGame.GetSquadData(_squadIndex).PilotIndex != -1) pilotLogic.CheckButtonUpgradeNotify();
    }

    /// <summary>
    /// Negative amounts are passed over: a training tap reloads the bar itself, with its own
    /// action.
    /// </summary>
    private void OnBuyExpSuccess(Message<int> message)
    {
        if (message.Data >= 0) pilotLogic.LoadInfoBar(infoBar, ChosenItem, ActionLoadInfoBar.OnBuyEXP);
    }

    private void OnClickBoosterInfo(Message<BoosterQuestion> message)
    {
        var (booster, rarity, place) = message.Data;
        if (PanelTooltipInfo.Instance?.SetPosition(place.X, place.Y) is not { } tip) return;
        // -1 asks about boosters in general and has no row in the sheet, so it's answered before
        // the lookup.
        if (booster == -1)
        {
            tip.ShowInfo(ScriptLocalization.msg_info_booster, WideTip, isAuto: false);
            return;
        }
        var row = BoosterSheetSource.Get(booster);
        // Every rarity other than R and SR reads the SSR column.
        var value = (RarityPilot)rarity switch { RarityPilot.R => row.R, RarityPilot.SR => row.SR, _ => row.SSR };
        // The zero is fixed text, so booster 3 asks for pilot_booster_des_03.
        var text = LocalizationManager.GetTranslation($"pilot_booster_des_0{booster}");
        // The same value fills two marks, once as a percentage and once as a plain number; a text
        // that lacks a mark is left unchanged by that replacement.
        tip.ShowInfo(text.Replace("%{per_cent}", PercentText.OfShare(value)).Replace("%{num_time}", $"{value}").Replace("%{sec_time}", $"{row.duration}"),
            NarrowTip, isAuto: false);
    }

    private void PointAtRecruit()
    {
        if (IsLessonDue(TutorialType.Pilot_Recruit))
            TutorialManager.Instance?.SpineStatus(btnRecruit, StepOfRecruitButton, ScriptLocalization.msg_start_recruit);
    }

    private void EquipTutorial(Message<bool> message)
    {
        if (message.Data) Delay(SecondsToEquipHint, PointAtEquip, Clock.Real);
    }

    private void PointAtEquip()
    {
        // The choice is checked here and not when the message came, because it may have gone
        // during the delay.
        if (ChosenItem == null || Lesson?.By<PilotRecruitPart2>(1) is not { } step) return;
        step.StatusFocusPilot(false).AddFinishAction().Do(TutorialManager.HandOffset, btnEquip);
        isPanelTut = true;
    }

    /// <summary>
    /// Lifts the lock on the back button, and the panel shown here is what the next back press
    /// removes.
    /// </summary>
    private void EndLesson()
    {
        (isPanelTut, panelTutorial.Active) = (false, true);
        TutorialManager.Instance?.SetButtonCanBack(true);
    }

    /// <summary>
    /// A lesson is due only with an empty roster, so owning a single pilot ends both recruit hints
    /// even if the lesson was never completed.
    /// </summary>
    private static bool IsLessonDue(TutorialType lesson) =>
        !OrrinCacheGame.IsTutorialCompleted(lesson) && PilotDeals.AreOpen && QuibCacheGame.GetPilotQuantity() == 0;

    private static void WhenStill(Action action)
    {
        if (!PopupStageManager.isWaiting) action();
    }

    /// <summary>
    /// The cell is read once and passed on, so the action works on one that isn't null; without a
    /// choice the tap does nothing.
    /// </summary>
    private void WithChosen(Action<HangarItem> action)
    {
        if (!PopupStageManager.isWaiting && ChosenItem is { } cell) action(cell);
    }
}

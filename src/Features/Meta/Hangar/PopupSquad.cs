using System.Collections;
using Simple;

namespace Quorvel.Game.Meta;

/// <summary>The hangar. It holds the squad that is edited and its slots; all that depends on the chosen item is its open tab's.</summary>
[ReopensAfter(ReloadPopupEnum.BtnHangarTry)]
[ReopensAfter(ReloadPopupEnum.HangarToUpgrade)]
public sealed partial class PopupSquad : HangarPage
{
    /// <summary>Sent when the player leaves it.</summary>
    public const string Closed = "ChangeSquad";

    private const float SecondsToPilotHint = 0.25f;

    public BtnChangeSquad[] btnSquads = [];
    public PopupSquadLogic_A aircraftLogic = null!;
    public PopupSquadLogic_D droneLogic = null!;
    public PopupSquadLogic_W wingLogic = null!;
    public PopupSquadLogic_E engineLogic = null!;
    public HangarInfoBar infoBar = null!;
    public Label lOrder = null!;
    public PanelSkillInfo panelSkillInfo = null!;
    public SceneObject selectedMarker = null!;
    public BtnPilot btnPilot = null!;
    public Picture sRankBG = null!;
    public DataPower dataPower = null!;
    public ButtonNavigateResource btnNavigate = null!;
    public HeldUpgrade? heldUpgrade;

    private readonly List<HangarItem> _listItem = [];
    private PopupSquadLogic? _logic;
    private ISelectable? _selectedBtnSquad;
    private bool _isOpen;

    // Asked for before it is shown, and used once.
    private int _forcedTier, _forcedShip, _chosen;

    public OpenFrom OpenType { get; private set; }

    public int SquadIndex { get; private set; }

    /// <summary>A fresh copy.</summary>
    public SquadData EditedSquad => CacheGame.LoadSquadData(SquadIndex, OpenType);

    public HangarItem? ChosenItem { get; private set; }

    private bool IsWithoutEngines => _logic == engineLogic && OrrinCacheGame.GetEngineQuantity(engineLogic.engineType) == 0;

    // It is made ahead and wakes once without a tab. A list chooses a cell by message while it is built, so the listeners come first.
    protected override void OnEnable()
    {
        if (_logic == null) return;
        _isOpen = true;
        ListenToAll();
        InitUI();
        // The last spare engine may have been used up meanwhile.
        if (IsWithoutEngines) _logic = aircraftLogic;
        ActivateTab();
        Delay(SecondsToPilotHint, PointAtPilot, Clock.Real);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (!_isOpen) return;
        _isOpen = false;
        panelSkillInfo.ClosePanel();
        _logic?.Deactivate();
        _selectedBtnSquad?.SetDeselected();
        (_selectedBtnSquad, ChosenItem) = (null, null);
    }

    /// <summary>Builds the ships' list once while nobody looks, so that the first tap finds its cells made and its code warm.</summary>
    public override void WarmUp()
    {
        // With a tab it has been opened, or is about to be.
        if (_logic != null) return;
        var lastOpen = (ButtonTryType, squadIndexTry);
        SetData(OpenFrom.Home, 0, SquadRoster.Squads).SetAircraftLogic();
        Object.Active = true;
        Object.Active = false;
        (ButtonTryType, squadIndexTry) = lastOpen;
        // Asking for a picture has its atlas read aside.
        foreach (var shelf in (HangarShelf[])[HangarShelf.Ships, HangarShelf.Wings]) Sprites.Find(shelf.PictureOf(1, Rank.X));
    }

    /// <summary>With one squad there are no tabs to change it.</summary>
    public PopupSquad SetData(OpenFrom openFrom, int squadIndex, int squadNum)
    {
        (OpenType, SquadIndex) = (openFrom, squadIndex);
        for (var i = 0; i < btnSquads.Length; i++) btnSquads[i].Object.Active = squadNum != 1 && i < squadNum;
        // Opened again from a screen that lies over it, it is on already.
        if (_isOpen) InitUI();
        return this;
    }

    public PopupSquad SetAircraftLogic() => SwitchTo(aircraftLogic);

    public PopupSquad SetAircraftLogicForce(int tier) => SwitchTo(aircraftLogic, () => _forcedTier = tier);

    public PopupSquad SetDroneLogic(DroneType droneType) => SwitchTo(droneLogic, () => droneLogic.droneType = droneType);

    public PopupSquad SetWingLogic() => SwitchTo(wingLogic);

    public void SetEngineLogic(EngineTypeEnum type) => SwitchTo(engineLogic, () => engineLogic.engineType = type);

    /// <summary>The ships' list chooses this one, now or when it is shown.</summary>
    public PopupSquad ForceSelectItem(int type)
    {
        if (_isOpen) aircraftLogic.Focus(type);
        else _forcedShip = type;
        return this;
    }

    public override IEnumerator OnShowPopup()
    {
        _logic ??= aircraftLogic;
        if (Enumerable.Range(0, SquadRoster.Squads).Count(CacheGame.MendSquad) > 0) Notifier.Tell(ScriptLocalization.msg_squad_damaged, clickSuccess: false);
        SoundManager.PlayShowPopup();
        return fadeEffect.FadeIn;
    }

    public override IEnumerator OnHidePopup()
    {
        // Another comes in its place, and what lies behind would flash up in between.
        if (!IsInStack && (PopupStack.PopupStackCount == 0 || PopupStack.Peek()!.GetGameObject().ActiveInTree)) return base.OnHidePopup();
        FadeUtil.ShowFadeImmediately(uiPanel, DimAlpha);
        Sound.Play("HidePopup");
        return fadeEffect.FadeOut;
    }

    /// <summary>A chest that lay above may have brought engines, the inventory sold them, and the shop raised the VIP level, which strengthens all.</summary>
    public override IEnumerator OnBackFromPrevious()
    {
        if (IsWithoutEngines) SetAircraftLogic();
        else if (_logic == engineLogic && ChosenItem is { } cell) engineLogic.OnUpgradeEngineSuccess(cell.EngineIndex);
        OnUpdateInfoPower();
        return base.OnBackFromPrevious();
    }

    /// <summary>The back key. A lesson holds the player only while it has something to point at: without a line its next screen stays closed.</summary>
    public override void OnClickBtnBack()
    {
        if (panelSkillInfo.Object.Active) panelSkillInfo.ClosePanel();
        else if (!TutorialManager.HoldsInput && Center.Instance.Get<NewUserTut>()?.By<PilotRecruit>(1) == null) OnClickBtnBack2();
    }

    public void OnClickBtnBack2()
    {
        if (!PopupStageManager.isTop(PopupUIStage)) return;
        if (OpenType == OpenFrom.PvpCompetition) Messages.Send(MessageID.ON_UPDATE_AIRCRAFT_USE_COMPETITION);
        Messages.Send(Closed);
        base.OnClickBtnBack();
    }

    public void ReloadInfoBar()
    {
        if (ChosenItem is { } cell) _logic?.LoadInfoBar(infoBar, cell);
    }

    protected override void OpenAt(HangarType slot, int squadIndex, OpenFrom from, int squadNum, int chosen)
    {
        SetData(from, squadIndex, squadNum);
        _chosen = chosen;
        (slot switch
        {
            HangarType.Aircraft => SetAircraftLogic(),
            HangarType.LeftDrone => SetDroneLogic(DroneType.Left),
            HangarType.RightDrone => SetDroneLogic(DroneType.Right),
            _ => SetWingLogic(),
        }).ShowPopup();
    }

    private PopupSquad SwitchTo(PopupSquadLogic tab, Action? setUp = null)
    {
        if (_isOpen) _logic?.Deactivate();
        _logic = tab;
        setUp?.Invoke();
        if (!_isOpen) return this;
        ActivateTab();
        (tab as ShelfTab)?.RestSlot();
        return this;
    }

    private void ActivateTab()
    {
        ChosenItem = null;
        if (_forcedShip > 0)
            (HangarShelf.Ships.TierOf(_forcedShip) == 1 ? aircraftLogic.Tier1Generator : aircraftLogic.Tier2Generator).IndexItemForceChoose = _forcedShip;
        if (_forcedTier > 0) aircraftLogic.ActiveForce(_listItem, _forcedTier);
        else if (_chosen > 0 && _logic is ShelfTab shelf) shelf.ActivateAt(_listItem, _chosen);
        else _logic?.Activate(_listItem);
        (_forcedTier, _forcedShip, _chosen) = (0, 0, 0);
        btnNavigate.SetResourceType(_logic == engineLogic ? ResourceType.Engine : ResourceType.Card);
    }

    private void InitUI()
    {
        dataPower.Object.Active = OpenType is not (OpenFrom.Tournament or OpenFrom.Trial);
        btnPilot.Object.Active = OpenType != OpenFrom.Tournament;
        for (var i = 0; i < btnSquads.Length; i++) btnSquads[i].Init(i, SquadIndex, OpenType);
        aircraftLogic.InitBtnAircraft();
        droneLogic.InitBtnDrones();
        wingLogic.InitBtnWing();
        engineLogic.InitBtnEngines();
        ShowSquad();
    }

    private void ShowSquad() => Show(EditedSquad);

    /// <summary>The power and the pilot's level that the squad would have with the chosen item.</summary>
    private void OnUpdateInfoPower() => Show(ChosenItem is { } cell && _logic != null ? _logic.Preview(cell) : EditedSquad);

    private void Show(SquadData squad)
    {
        // A ship that was just taken out is still the chosen one.
        var ship = ChosenItem is { HangarType: HangarType.Aircraft } cell ? cell.EnumType : squad.AircraftType;
        btnPilot.SetTier(HangarShelf.Ships.TierOf(ship)).Init(SquadIndex);
        if (dataPower.Object.Active) dataPower.GetAllPower(squad);
    }

    private void PointAtPilot()
    {
        if (btnPilot.InPlay)
            Center.Instance.Get<NewUserTut>()?.By<PilotRecruit>(1)?.StatusFocusPilot(true).Do(TutorialManager.HandOffset, btnPilot.Object.Need<Button>());
    }
}

namespace Quorvel.Game.Meta;

/// <summary>What the popup of trial flights is opened for.</summary>
public sealed record TryOut(int SquadIndex, HangarType Kind, int Type);

/// <summary>The tab of ships, of drones or of wings: two lists, one for each tier, and the slot that shows what is chosen.</summary>
public abstract class ShelfTab : PopupSquadLogic
{
    private const string TrialPopup = "PopupTryPlane";

    public ShelfItemGenerator tier1Generator = null!, tier2Generator = null!;
    public SceneObject tierObject = null!;

    private ShelfItemGenerator? _currentGenerator;
    private List<HangarItem> _cells = [];

    public ShelfItemGenerator Tier1Generator => tier1Generator;

    public ShelfItemGenerator Tier2Generator => tier2Generator;

    /// <summary>The side that the drones' tab edits.</summary>
    public DroneType droneType { get; set; }

    public override string OrderTerm => List.OrderTerm;

    protected abstract BtnSquadHangar Slot { get; }

    protected HangarShelf Shelf => tier1Generator.Shelf;

    private ShelfItemGenerator List => _currentGenerator ?? tier1Generator;

    private HangarType Place => Shelf.Pick(HangarType.Aircraft, droneType == DroneType.Left ? HangarType.LeftDrone : HangarType.RightDrone, HangarType.Wing);

    public override void Activate(List<HangarItem> cells) => ActiveForce(cells, Shelf.TierOf(Shelf.MemberOf(Squad, droneType)));

    /// <summary>Opens at that tier, whatever the squad holds.</summary>
    public void ActiveForce(List<HangarItem> cells, int tier)
    {
        (PopupSquad.ButtonTryType, PopupSquad.squadIndexTry, _cells) = (Place, SquadIndex, cells);
        tierObject.Active = OpenFrom != PopupSquad.OpenFrom.Tournament;
        SwapTo(tier == 1 || !tierObject.Active ? tier1Generator : tier2Generator);
    }

    /// <summary>The slot has just led here, so the next tap on it has nothing to do.</summary>
    public void RestSlot() => Slot.SetClickAction(null);

    /// <summary>Opens at the list that holds this one, and chooses it.</summary>
    public void ActivateAt(List<HangarItem> cells, int type)
    {
        var tier = Shelf.TierOf(type);
        (tier == 1 ? tier1Generator : tier2Generator).IndexItemForceChoose = type;
        ActiveForce(cells, tier);
    }

    public override void Deactivate()
    {
        InitSlots();
        List.Object.Active = tierObject.Active = false;
    }

    public override void OnChangeSquad() => Activate(_cells);

    /// <summary>What a mode has used up is free again. A lesson comes in no mode, and has taken the cell it points at out of the list.</summary>
    public void OnNewDay()
    {
        if (!TutorialManager.HoldsInput) List.ReGenerate();
    }

    /// <summary>The switch between the tiers.</summary>
    public void Select(int tier)
    {
        var wanted = tier == 1 ? tier1Generator : tier2Generator;
        if (!PopupStageManager.isWaiting && HomeWays.IsOnline() && wanted != _currentGenerator) SwapTo(wanted);
    }

    public void SwapTo(ShelfItemGenerator generator)
    {
        _currentGenerator?.Object.Active = false;
        (_currentGenerator, generator.droneType) = (generator, droneType);
        generator.Init(OpenFrom, _cells, SquadIndex);
        generator.Object.Active = true;
    }

    /// <summary>Chooses that type in the list that is shown.</summary>
    public HangarItem? Focus(int type)
    {
        var cell = List.Cells.FirstOrDefault(cell => cell.EnumType == type);
        cell?.OnFocus();
        return cell;
    }

    public override void ChangeCustomSort() => List.ChangeCustomSort();

    public override void OnChoseHangarItem(ref ISelectable? selected, HangarItem cell, HangarInfoBar infoBar)
    {
        Select(ref selected, Slot);
        ShowInSlot(cell);
        Slot.ShowEquipped(Shelf.MemberOf(Squad, droneType) == cell.EnumType);
        LoadInfoBar(infoBar, cell);
    }

    public override void LoadInfoBar(HangarInfoBar infoBar, HangarItem cell) => List.LoadInfoBar(infoBar, cell, Squad);

    public override void ClickBtnUpgradeLeft(HangarItem cell) => List.ClickBtnUpgradeLeft(cell);

    public override void ClickBtnUpgradeRight(HangarItem cell, HangarInfoBar infoBar) => List.ClickBtnUpgradeRight(cell, infoBar);

    public override bool CanRaise(HangarItem cell) => OpenFrom != PopupSquad.OpenFrom.Tournament && HangarUpgrade.CanPay(Shelf, cell.EnumType);

    public override void ClickBtnEquip(HangarItem cell, HangarInfoBar infoBar)
    {
        if (!cell.IsUnlocked)
        {
            OfferTrial(cell.EnumType);
            return;
        }

        // A lesson asks for this button to put something in, never to take it out.
        if (TutorialManager.HoldsInput && cell.IsEquipped) return;
        if (Shelf.MemberOf(Squad, droneType) != cell.EnumType && !popup.MayJoin()) return;
        SquadRoster.TellMove(SquadRoster.Load(OpenFrom).NumberOf(squad => Shelf.IsIn(squad, cell.EnumType)), SquadIndex);
        var isIn = SquadRoster.Toggle(Shelf, cell.EnumType, SquadIndex, droneType, OpenFrom);
        SoundManager.SoundEquid();
        if (isIn) List.OnEquippedItem(cell);
        else List.OnUnequipItem();
        var rests = !Slot.HasClickAction;
        InitSlots();
        ShowInSlot(cell);
        if (rests) RestSlot();
        EquipUI(infoBar, isIn, Slot);
        OnEquip(isIn);
    }

    public override SquadData Preview(HangarItem cell)
    {
        var squad = Squad;
        var other = droneType == DroneType.Left ? DroneType.Right : DroneType.Left;
        Shelf.Seat(squad, Shelf == HangarShelf.Drones && Shelf.MemberOf(squad, other) == cell.EnumType ? 0 : cell.EnumType, droneType);
        return squad;
    }

    public override Func<int, int, string> GetSkillInfoFunc() => SkillInfoDescription.Of(Shelf);

    public override void OnSetSelected(Picture sprite, Rank rank) => List.OnSetSelected(sprite, rank);

    /// <summary>Shows the squad's own in the tab's slots, and lets a tap on them lead here.</summary>
    protected abstract void InitSlots();

    protected abstract void ShowInSlot(HangarItem cell);

    protected abstract void PutOnTrial(int type);

    protected virtual void OnEquip(bool isIn) { }

    /// <summary>Something was paid, earned or raised: the slot's badge follows, and the bar if it tells of this tab.</summary>
    protected void CheckNotice(BtnSquadHangar slot, int type)
    {
        ShowBadge(slot, type);
        if (slot == Slot && List.InPlay) popup.ReloadInfoBar();
    }

    /// <summary>Home's dot counts these, too, and only a slot leads to its list.</summary>
    protected void ShowBadge(BtnSquadHangar slot, int type)
    {
        if (OpenFrom != PopupSquad.OpenFrom.Tournament)
            slot.ShowNotifyUpgrade(!slot.IsLocked && (type > 0 ? HangarUpgrade.HasNews(Shelf, type) : HangarUpgrade.HasSpare(Shelf)));
    }

    /// <summary>A lesson has just given this one: it is chosen, and stands out with its slot.</summary>
    protected void PointOut(BtnSquadHangar slot, int type)
    {
        if (TutorialManager.Instance is not { maxLevel: > 0 } lesson || Focus(type) is not { } cell) return;
        lesson.ChangeLayerObjectUp(slot.Object);
        lesson.ChangeLayerObjectUp(cell.Object);
    }

    private void OfferTrial(int type)
    {
        if (HomeWays.Prepare(TrialPopup, new TryOut(SquadIndex, Place, type)) is not { } trial)
        {
            HomeWays.TellNotYet();
            return;
        }

        PutOnTrial(type);
        trial.ShowPopup();
    }
}

/*
 * Drives the hangar tab for drones, where droneType says which of the two slots is being edited.
 * InitBtnDrones fills both slots, and a tap on either goes through Open, which sets the side on
 * the popup and may point out a lesson's drone. The shared shelf tab calls back here to show a
 * chosen cell, start a trial or follow up an equip.
 */
namespace Quorvel.Game.Meta;

/// <summary>The drones' tab, for one side at a time. Calamity and Salvation side by side take a look of their own.</summary>
public sealed class PopupSquadLogic_D : ShelfTab
{
    private const int LessonOfLeft = 3, LessonOfRight = 8;

    public BtnSquadDrone btnLeftDrone = null!, btnRightDrone = null!;
    public Button btnEquip = null!, btnBack = null!;

    protected override BtnSquadHangar Slot => DroneSlot;

    private BtnSquadDrone DroneSlot => droneType == DroneType.Left ? btnLeftDrone : btnRightDrone;

    public static bool NeedTransform89(SquadData squad) => BtnSquadDrone.AreCouple(squad);

    public void InitBtnDrones()
    {
        btnLeftDrone.Show(Squad, DroneType.Left, OpenFrom, () => Open(DroneType.Left, LessonOfLeft, WingmanTypeEnum.GatlingGun));
        btnRightDrone.Show(Squad, DroneType.Right, OpenFrom, () => Open(DroneType.Right, LessonOfRight, WingmanTypeEnum.DoubleGalting));
        ShowBadge(btnLeftDrone, Squad.LeftDroneType);
        ShowBadge(btnRightDrone, Squad.RightDroneType);
    }

    public void CheckBtnLeftDroneNotif(int type) => CheckNotice(btnLeftDrone, type);

    public void CheckBtnRightDroneNotif(int type) => CheckNotice(btnRightDrone, type);

    public override void OnChoseHangarItem(ref ISelectable? selected, HangarItem cell, HangarInfoBar infoBar)
    {
        base.OnChoseHangarItem(ref selected, cell, infoBar);
        Lessons?.By<EquipDrone>(2)?.Do(new Vector2(80, -47), btnEquip, cell.Object);
    }

    protected override void InitSlots() => InitBtnDrones();

    protected override void ShowInSlot(HangarItem cell)
    {
        DroneSlot.AnimUI(cell.EnumType);
        // The paired look needs both: the squad's drones form the couple, and the cell is the one
        // held on this side. A drone that is only being looked at does not get it.
        if (Shelf.MemberOf(Squad, droneType) == cell.EnumType && NeedTransform89(Squad)) DroneSlot.Transform89();
    }

    protected override void PutOnTrial(int type)
    {
        // The ship to try is reset to the selected one, or a ship left there by a trial from the
        // ships' tab would stay set.
        CacheGame.SetZizurShipUserTry(CacheGame.GetZizurShipUserSelected());
        CacheGame.SetWingManUserTry(type);
    }

    protected override void OnEquip(bool isIn)
    {
        if (isIn) FunnelSteps.DroneEquipped();
        Lessons?.By<EquipDrone>(3)?.AddBroadcast().Do(new Vector2(40, -37), btnBack);
    }

    private void Open(DroneType side, int levelOfLesson, WingmanTypeEnum gift)
    {
        popup.SetDroneLogic(side);
        // Slot depends on droneType, so the side is switched before it is read. The level must
        // match exactly: at best level 3 only a tap on the left slot points at a drone, at 8 only
        // one on the right.
        if (HomeWays.BestLevel == levelOfLesson) PointOut(Slot, (int)gift);
    }
}

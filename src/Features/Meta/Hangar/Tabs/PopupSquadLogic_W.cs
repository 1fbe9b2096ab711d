/*
 * Drives the hangar tab that edits the squad's wing, leaving the lists, choosing and equipping to
 * the shared shelf tab. InitBtnWing fills the slot and gives it a tap that opens this tab and only
 * then points out a lesson's wing, since PointOut searches the list being shown.
 */
namespace Quorvel.Game.Meta;

/// <summary>The wings' tab.</summary>
public sealed class PopupSquadLogic_W : ShelfTab
{
    public BtnSquadWing btnWing = null!;

    protected override BtnSquadHangar Slot => btnWing;

    public void InitBtnWing()
    {
        btnWing.Show(Squad, OpenFrom, () =>
        {
            popup.SetWingLogic();
            PointOut(btnWing, (int)WingTypeEnum.WingOfJustice);
        });
        ShowBadge(btnWing, Squad.WingType);
    }

    public void CheckBtnWingNotif(int type) => CheckNotice(btnWing, type);

    protected override void InitSlots() => InitBtnWing();

    protected override void ShowInSlot(HangarItem cell) => btnWing.AnimUI(cell.StarNumber.ToRank(), cell.EnumType);

    protected override void PutOnTrial(int type) => CacheGame.SetWingUserTry(type);
}

/*
 * Holds what the pilot machines share: a grid of candidates, the slots they are moved into, and
 * the button that depends on those slots. A tap runs OnTouchItem, which fills an empty slot and
 * gives the cell TakeOut as its next tap; TakeOut gives it OnTouchItem back. Both end in
 * OnMaterialMoved, where the subclass's ShowProgress brings its own figures up to date. Subclasses
 * set the tier before they load candidates, and hold IsRunning while their machine works.
 */
namespace Quorvel.Game.Meta;

/// <summary>A machine that is fed with spare pilots: a tap moves one from the grid into a slot, or back.</summary>
public abstract class PilotMaterialPopup<T> : BasePopup<T> where T : PilotMaterialPopup<T>
{
    private const float ScaleInGrid = 1.1f, ScaleInSlot = 0.9f;

    public MaterialItemSlotAdapter materialSlotAdapter = null!;
    public Inventory inventory = null!;
    public SceneObject btnUpgradeEnable = null!, btnUpgradeDisable = null!;
    public Label lQuantity = null!;
    public Rig pipe = null!;

    /// <summary>The tier whose levels the cells show.</summary>
    protected int certificate { get; set; } = 1;

    /// <summary>The machine runs: taps and the back key wait.</summary>
    protected bool IsRunning { get; set; }

    protected int numberEmptySlot => materialSlotAdapter.TotalSlot - materialSlotAdapter.NumberOfNotEmptySlots;

    /// <summary>
    /// Builds a new array from the slots at each read, so a caller's copy does not follow later
    /// taps.
    /// </summary>
    protected PilotData[] Materials => [.. materialSlotAdapter.ListData<PilotData>()];

    public override void OnClickBtnBack()
    {
        if (!IsRunning) base.OnClickBtnBack();
    }

    public void OnTouchItem(ItemHolder cell)
    {
        if (PopupStageManager.isWaiting || IsRunning) return;
        if (materialSlotAdapter.GetEmptySlot() is not { } slot)
        {
            Notifier.Tell(ScriptLocalization.pilot_slots_full, clickSuccess: false);
            return;
        }
        slot.Attach(cell);
        // The slot is captured here, so the next tap on this cell empties the very slot it went
        // to.
        cell.MoveTo(slot.Object, ScaleInSlot, _ => TakeOut(slot, cell));
        OnMaterialMoved();
    }

    protected abstract void ShowProgress();

    /// <summary>All pilots without a seat that suit.</summary>
    protected Inventory LoadCandidates(Predicate<PilotData> suits)
    {
        var squads = SquadRoster.Load();
        // The last argument picks the pilots to leave out, hence the negated test: seated ones and
        // unsuitable ones are skipped.
        return inventory.Clear().SetItemScale(ScaleInGrid, ScaleInGrid)
            .LoadPilot(OnTouchItem, certificate, pilot => ReuseFunctions.HasEquippedOnSquad(pilot.index, squads) || !suits(pilot));
    }

    protected void ShowButton(bool isUsable) => (btnUpgradeEnable.Active, btnUpgradeDisable.Active) = (isUsable, !isUsable);

    /// <summary>Says so when one is empty.</summary>
    protected bool AreSlotsFull()
    {
        if (numberEmptySlot > 0) Notifier.Tell(ScriptLocalization.msg_not_enough_condition, clickSuccess: false);
        return numberEmptySlot == 0;
    }

    private void TakeOut(MaterialItemSlot slot, ItemHolder cell)
    {
        if (PopupStageManager.isWaiting || IsRunning) return;
        // Emptied before OnMaterialMoved, so that ShowProgress already counts this slot as free.
        slot.Attach(null);
        cell.MoveBack(OnTouchItem);
        cell.SetLevel(((PilotData)cell.Data).LevelAt(certificate));
        OnMaterialMoved();
    }

    private void OnMaterialMoved()
    {
        inventory.UpdatePosition();
        ShowProgress();
    }
}

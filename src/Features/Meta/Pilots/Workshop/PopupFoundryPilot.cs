/*
 * Melts the pilots in the slots into a new one and shows the chances beforehand. SetData empties
 * the slots and loads every pilot without a seat; each move then recomputes the chances through
 * ShowProgress. OnClickFoundry makes the deal at once, and Reveal, called when the slot effect is
 * over, reloads the grid and opens the popup with the new pilot. IsRunning spans the time between
 * the two.
 */
using Simple;

namespace Quorvel.Game.Meta;

/// <summary>Three spare pilots make room for a new one; the rarer they are, the better the chances.</summary>
public sealed class PopupFoundryPilot : PilotMaterialPopup<PopupFoundryPilot>
{
    private static readonly Colour BestFirstTint = Colour.Parse("FFE27A");

    /// <summary>The chances of R, SR and SSR.</summary>
    public Label[] lRate = [];

    public Rig machine = null!;
    public Picture sortSign = null!;

    private Action? onClickBack;

    /// <summary>The callback is told whenever the roster may have changed.</summary>
    public PopupFoundryPilot SetData(int tier, Action? changed)
    {
        (certificate, onClickBack, IsRunning) = (tier, changed, false);
        materialSlotAdapter.RemoveAllSlot();
        Reload();
        return this;
    }

    public void OnClickFoundry()
    {
        // The slots are checked last, so their message appears only for a press that would
        // otherwise count.
        if (IsRunning || !Presses.MayAct() || !AreSlotsFull()) return;
        if (Center.Instance.Get<WrapperRecruitPilot>() is not { } model)
        {
            Notifier.Tell(ScriptLocalization.error, clickSuccess: false);
            return;
        }

        var made = PilotDeals.Melt(model, Materials);
        // A null result leaves the machine free and the slots as they are, and Reveal never comes.
        IsRunning = made != null;
        machine.Play("idle", loops: true);
        pipe.Play("pipe");
        if (made != null) materialSlotAdapter.DoRemoveEffectNotDelay(isSuccess: true, () => Reveal(made));
        onClickBack?.Invoke();
    }

    /// <summary>Turns the order round; each load begins with the least.</summary>
    public void ClickSort()
    {
        if (PopupStageManager.isWaiting || IsRunning) return;
        // The sign's flip is the only record of the current order: unflipped means least first, so
        // the first click asks for best first.
        Order(isBestFirst: !sortSign.FlipY);
    }

    protected override void ShowProgress()
    {
        // Counted from the pilots now in the slots, so the chances also move while some slots are
        // still empty.
        var ratio = WrapperRecruitPilot.GetRatioFoundry(WrapperRecruitPilot.CountByRarity([.. Materials.Select(pilot => pilot.id)]), out _);
        // Zip pairs label and chance by place, in the order R, SR, SSR, and stops at the shorter
        // of the two.
        foreach (var (label, chance) in lRate.Zip(ratio)) label.Text = PercentText.OfShare(chance);
        ShowButton(numberEmptySlot == 0);
    }

    private void Order(bool isBestFirst)
    {
        (sortSign.FlipY, sortSign.Tint) = (isBestFirst, isBestFirst ? BestFirstTint : Colour.White);
        (isBestFirst ? inventory.UpdateSortLogic() : inventory.UpdateConvertSortLogic()).ResetPosition();
    }

    private void Reload()
    {
        LoadCandidates(_ => true);
        Order(isBestFirst: false);
        lQuantity.Text = $"{inventory.CountItem}/{QuibCacheGame.maxListPilot}";
        ShowProgress();
    }

    private void Reveal(PilotData made)
    {
        IsRunning = false;
        // The roster has lost the materials and gained a pilot, so the grid, count and chances are
        // all built anew.
        Reload();
        PopupRegistry.Current?.GetPopup<PopupReceivePilot>()?.SetData([made.id], null).ShowPopup();
        pipe.Play("empty", loops: true);
        machine.Play("rest", loops: true);
    }
}

/*
 * Passes the pilot screen's requests on to the generator that is active, and drops them while none
 * is. Activate sets the list, squad and tier; Deactivate hides the generator and forgets it
 * together with the shown item. The info bar and item last loaded are kept, so the bar can be
 * refreshed without the screen handing them over again. Equipping changes the roster first, then
 * the bar, and last tells other listeners by message.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>Stands between the pilot screen and its list.</summary>
public sealed partial class PopupSquadLogic_P : Behaviour
{
    public PilotItemGenerator pilotPhase1 = null!;

    private PilotItemGenerator? curGenerator;
    private List<HangarItem> cacheListItem = [];
    private int cacheSquadIndex;
    private HangarInfoBar? cacheInfoBar;
    private HangarItem? cacheItem;

    public string OrderTerm => pilotPhase1.OrderTerm;

    public void Activate(List<HangarItem> cells, int squadIndex, int tier)
    {
        // Hides the generator in use and also forgets its item, so nothing chosen in the previous
        // list carries over.
        Deactivate();
        (cacheListItem, cacheSquadIndex, curGenerator) = (cells, squadIndex, pilotPhase1);
        pilotPhase1.InitPilot(cells, squadIndex);
        // Goes through curGenerator, so it has to follow the assignment above; before that the
        // tier would be dropped silently.
        SetCertificate(tier);
        pilotPhase1.Object.Active = true;
    }

    public void Deactivate()
    {
        curGenerator?.Object.Active = false;
        (curGenerator, cacheItem) = (null, null);
    }

    /// <summary>A step later, when whoever asked has finished with the roster.</summary>
    public void Regenerate() => Run(RegenerateSoon());

    public void ChangeCustomSort() => curGenerator?.ChangeCustomSort();

    public void SetCertificate(int tier) => curGenerator?.Certificate = tier;

    public void OnChoseHangarItem(HangarItem? cell, HangarInfoBar infoBar)
    {
        // A null cell clears the chosen ID but leaves the bar and the pilot's details as they
        // were, since both loaders skip null.
        curGenerator?.ChosenID = cell?.PilotUniqueID;
        LoadInfoBar(infoBar, cell, ActionLoadInfoBar.OnChoseItem);
        LoadInfoPilot(cell?.ToPilotData(), ActionLoadInfoBar.OnChoseItem);
    }

    public void LoadInfoBar(HangarInfoBar infoBar, HangarItem? cell, ActionLoadInfoBar action)
    {
        (cacheInfoBar, cacheItem) = (infoBar, cell);
        if (cell != null) curGenerator?.LoadInfoBar(infoBar, cell, CacheGame.GetSquadData(cacheSquadIndex), action);
    }

    public void LoadInfoPilot(PilotData? pilot, ActionLoadInfoBar action)
    {
        if (pilot != null) curGenerator?.LoadInfoPilot(pilot, action);
    }

    public void CheckButtonUpgradeNotify()
    {
        if (cacheInfoBar != null) LoadInfoBar(cacheInfoBar, cacheItem, ActionLoadInfoBar.OnUpdateNotify);
    }

    public void ClickBtnUpgradeLeft(HangarItem cell) => curGenerator?.ClickBtnUpgradeLeft(cell);

    public void ClickBtnUpgradeRight(HangarItem cell, HangarInfoBar infoBar) => curGenerator?.ClickBtnUpgradeRight(cell, infoBar);

    public void ClickBtnEquip(HangarItem cell, HangarInfoBar infoBar)
    {
        if (curGenerator == null) return;
        // Comes before the toggle, while the roster still tells where the pilot sat.
        SquadRoster.TellMove(SquadRoster.Load().NumberOf(squad => squad.PilotIndex == cell.PilotIndex), cacheSquadIndex);
        var isSeated = PilotDeals.ToggleSeat(cell.PilotIndex, cacheSquadIndex);
        SoundManager.SoundEquid();
        if (isSeated) curGenerator.OnEquippedItem(cell);
        else curGenerator.OnUnequipItem();
        // Whoever left the seat may now serve for evolving.
        LoadInfoBar(infoBar, cell, ActionLoadInfoBar.OnUpdateNotify);
        Messages.Send(MessageID.ON_UPDATE_PILOT);
    }

    private IEnumerator RegenerateSoon()
    {
        yield return null;
        // The field is read only after the wait, so a Deactivate in between turns this into a
        // no-op.
        curGenerator?.ReGenerate();
    }
}

/*
 * Adds layerAdd to the orders of particles, rigs and panels, each kind behind its own switch; no
 * starting order is kept, so only an equal negative amount undoes a call.
 */
namespace Quorvel.Game.Ui;

/// <summary>Lifts everything under its object by a fixed amount, again at each call.</summary>
public sealed class AddLayerTool : Behaviour
{
    public bool particle = true;
    public bool uiPanel = true;
    public bool spineAnim = true;
    public bool includeInactive = true;
    public int layerAdd;

    public void AddLayer()
    {
        if (particle)
            foreach (var one in Object.GetAll<Particles>(includeInactive)) one.Order += layerAdd;
        if (spineAnim)
            foreach (var rig in Object.GetAll<Rig>(includeInactive)) rig.Order += layerAdd;
        if (!uiPanel) return;
        foreach (var panel in Object.GetAll<Panel>(includeInactive))
        {
            panel.Depth += layerAdd;
            // A panel without a sorting order stays without one, since null plus a number is null.
            panel.SortingOrder += layerAdd;
        }
    }
}

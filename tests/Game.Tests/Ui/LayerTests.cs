/*
 * Checks that panels and particles under one popup root move by the same amount and come back.
 * Both managers read the root in Init, SetLayer then shifts them as one group, and Reset restores
 * the orders found at Init.
 */
namespace Quorvel.Game.Tests.Ui;

public class LayerTests : InterfaceTest
{
    [Fact]
    public void Everything_under_a_popup_rises_together_and_returns()
    {
        var root = Room.Object.AddChild("popup");
        var panels = new[] { 10, 12 }.Select(order => (Panel)root.AddChild().Add(new Panel { SortingOrder = order, Depth = order })).ToArray();
        var effects = new[] { 20, 25 }.Select(order => (Particles)root.AddChild().Add(new Particles { Order = order })).ToArray();
        ILayerManager[] managers = [new UIPanelLayerManager(), new ParticleLayerManger()];
        foreach (var manager in managers) manager.Init(root);

        LayerManager.SetLayer(managers, 100);
        // Everything rises by 80, so the gaps survive: 10 becomes 90, 20 becomes 100 and 25
        // becomes 105.
        Assert.Equal("90 92 90 92 100 105", Orders());
        foreach (var manager in managers) manager.Reset();
        Assert.Equal("10 12 10 12 20 25", Orders());

        string Orders() =>
            string.Join(' ', panels.Select(p => p.SortingOrder!.Value).Concat(panels.Select(p => p.Depth)).Concat(effects.Select(e => e.Order)));
    }
}

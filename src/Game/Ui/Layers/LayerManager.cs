namespace Quorvel.Game.Ui;

public static class LayerManager
{
    /// <summary>The kind with the highest base lands on the layer; the others keep their distance below it.</summary>
    public static void SetLayer(IEnumerable<ILayerManager> managers, int layer)
    {
        var filled = managers.Where(manager => manager.Origin != -1).ToArray();
        if (filled.Length == 0) return;
        var highest = filled.Max(manager => manager.Origin);
        foreach (var manager in filled) manager.SetLayer(layer + manager.Origin - highest);
    }
}

/*
 * Moves both ends of each mask's range by one amount, counted from the first mask's back order, so
 * each range keeps its width.
 */
namespace Quorvel.Game.Ui;

/// <summary>The masks under a popup: they move with what they cut.</summary>
public sealed class SpriteMaskLayerManager : ILayerManager
{
    private readonly List<(SpriteMask Mask, int Back, int Front)> _masks = [];

    public int Origin { get; set; } = -1;

    public void Init(SceneObject root)
    {
        var masks = root.GetAll<SpriteMask>(alsoInactive: true);
        Origin = masks.Count > 0 ? masks[0].BackOrder : -1;
        _masks.Clear();
        // After a first mask of 10 to 14, one of 12 to 20 is kept as 2 and 10.
        _masks.AddRange(masks.Select(mask => (mask, mask.BackOrder - Origin, mask.FrontOrder - Origin)));
    }

    public void SetLayer(int baseLayer)
    {
        foreach (var (mask, back, front) in _masks)
            if (mask.Alive()) (mask.BackOrder, mask.FrontOrder) = (baseLayer + back, baseLayer + front);
    }

    public void Reset() => SetLayer(Origin);
}

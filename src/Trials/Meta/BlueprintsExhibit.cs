/*
 * Fills a grid of item cells with sample blueprints, seven by rarity and then five by star, each
 * with a different number so that the cells can be told apart.
 */
namespace Quorvel.Game.Save;

/// <summary>Blueprints of every rarity and of some stars, in their cells.</summary>
public sealed class BlueprintsExhibit : IExhibit
{
    private const int Columns = 4;
    private const int Pitch = 148;

    public void Show()
    {
        var canvas = new SceneObject("cells").Add<Canvas>();
        IItemData[] items =
        [
            .. Enumerable.Range(1, 7).Select(rarity => new ObscuredRarityBlueprint(rarity, 30 / rarity)),
            .. Enumerable.Range(1, 5).Select(step => new ObscuredStarBlueprint(3 * step, 6 - step)),
        ];
        for (var i = 0; i < items.Length; i++)
        {
            var cell = Templates.Spawn("ItemCell", canvas.Object);
            // Twelve items make three rows of four, centred on the canvas: item 0 is at (-222,
            // 148), item 11 at (222, -148).
            cell.LocalPosition = new Vector2((i % Columns - 1.5f) * Pitch, (1 - i / Columns) * Pitch);
            cell.Need<ItemInterface>().LoadUI(items[i]);
        }
    }
}

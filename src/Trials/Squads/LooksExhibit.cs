namespace Quorvel.Game.Combat;

/// <summary>All ships, drones and wings, a row each with its seven looks: "gallery Looks --width 1360 --shot a.png" shows them at 64 pixels.</summary>
public sealed class LooksExhibit : IExhibit
{
    private const float Cell = 34, Row = 50, Left = -340, Top = 576;

    public void Show()
    {
        var canvas = new SceneObject("looks");
        canvas.Add<Canvas>();
        foreach (var (block, shelf) in ((HangarShelf[])[HangarShelf.Ships, HangarShelf.Drones, HangarShelf.Wings]).Index())
            foreach (var (row, type) in shelf.Types.Index())
                for (var rank = Rank.C; rank <= Rank.X; rank++)
                    new SceneObject($"{shelf.Kind}{type} {rank}", canvas)
                    {
                        LocalPosition = new Vector2(Left + (block * (int)Rank.X + (rank - Rank.C)) * Cell, Top - row * Row)
                    }.Add(new Picture { Sprite = shelf.PictureOf(type, rank), Size = new Vector2(Cell), Mode = SpriteMode.Simple, KeepsShape = true });
    }
}

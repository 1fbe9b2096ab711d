/*
 * Draws a running level's state over it, read afresh from the level manager at each draw, so
 * nothing here has to be kept in step with the battle. A strip of cells shows how far each wave
 * is, and below it each active turn of the current wave has a line of text. Turns that are running
 * also get their way drawn, in the colour of their text.
 */
namespace Quorvel.Game.Kit;

/// <summary>Draws over a running level what its file says: the paths and shapes of the turns that run, and how far it is.</summary>
internal sealed class LevelOverlay : Drawable
{
    private static readonly Colour[] Colours = [Colour.Parse("5BE7FF"), Colour.Parse("FFD34D"), Colour.Parse("FF7AB8"), Colour.Parse("8CFF7A"),
        Colour.Parse("C9A2FF")];

    /// <summary>
    /// Must be set before the first draw, which reads it without a check.
    /// </summary>
    public LevelManager Level = null!;

    private readonly Pen _pen = new();

    public LevelOverlay() => (SortingLayer, Order) = (SortingLayer.Top, 100);

    protected override void Draw(DrawList list)
    {
        // Without waves there is no current wave to read and no count to divide the strip's width
        // by.
        if (Level.listSequenceWave.Count == 0) return;
        DrawTimeLine(list);
        var wave = Level.CurrentSequenceWave;
        for (var i = 0; i < wave.ActiveTurns.Count; i++)
        {
            var turn = wave.ActiveTurns[i];
            var colour = Colours[i % Colours.Length];
            _pen.Text(list, Describe(turn), new Vector2(-4.3f, 7.1f - i * 0.32f), 0.24f, colour.WithAlpha(turn.IsRunning ? 1 : 0.35f));
            if (turn.IsRunning) DrawWay(list, turn, colour.WithAlpha(0.45f));
        }
    }

    /// <summary>A cell a wave, filled as far as its enemies are gone.</summary>
    private void DrawTimeLine(DrawList list)
    {
        var waves = Level.listSequenceWave;
        var width = (View.Width - 0.4f) / waves.Count;
        for (var i = 0; i < waves.Count; i++)
        {
            var low = new Vector2(-View.Width / 2 + 0.2f + i * width, 7.45f);
            var total = Math.Max(1, waves[i].GetTotalEnemy());
            // Running turns count the enemies they have left, never below zero. A turn that does
            // not run and whose TotalEnemy is still 0 counts in full; others count nothing. With 3
            // left in a running turn and 4 in a waiting one, out of 10, left is 7 and the cell is
            // filled to 0.3.
            var left = waves[i].ActiveTurns.Sum(turn => turn.IsRunning ? Math.Max(0, turn.EnemyRemain) : turn.TotalEnemy == 0 ? turn.GetTotalEnemy() : 0);
            _pen.Box(list, low, new Vector2(width - 0.06f, 0.36f), Colour.White.WithAlpha(0.15f));
            _pen.Box(list, low, new Vector2((width - 0.06f) * (1 - left / (float)total), 0.36f),
                Colours[i == Level.CurrentSequenceWaveIndex ? 1 : 0].WithAlpha(0.7f));
            _pen.Text(list, $"{i + 1}", low + new Vector2(0.1f, 0.18f), 0.24f, Colour.White);
        }
    }

    private void DrawWay(DrawList list, TurnManager turn, Colour colour)
    {
        // The entry path is shifted by the turn's position, while the shape's points and its own
        // path below are drawn where they are given.
        if (turn.entry is { } entry) _pen.Path(list, entry.path.Trace(), colour, shift: turn.Object.Position);
        if (turn is not ShapeTurn { currentTrans: { shape: not null } move }) return;
        for (var i = 0; i < move.shape.points.Count; i++) _pen.Dot(list, move.Place(i), 0.12f, colour);
        if (move.transformPath is { } path) _pen.Path(list, path.Trace(), colour);
    }

    private static string Describe(TurnManager turn)
    {
        var who = turn.SettingsTarget?.Object.Name ?? "";
        // Takes the first name there is: the entry path, else the current shape, else nothing.
        var where = turn.entry?.path.Object.Name ?? (turn as ShapeTurn)?.currentTrans?.ShapeName ?? "";
        return $"{turn.Object.Name}  {who} {where}  {(turn.IsRunning ? turn.EnemyRemain : 0)}/{turn.GetTotalEnemy()}";
    }
}

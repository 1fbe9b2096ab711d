/*
 * Plays three lists of moves in a row through the inherited MoveEnemy: the entry once, the loop as
 * often as loop says in the order of loopType, and the exit once.
 */
using System.Collections;

namespace Quorvel.Game.Kit;

/// <summary>A formation with an entry, moves that repeat, and an exit.</summary>
public sealed class ShapeTurnLoop : ShapeTurn
{
    public ShapeTransformation[] loopTransformations = [];
    public int loop = 1;
    public TransformationLoopType loopType;
    public ShapeTransformation[] outTransformations = [];

    protected override ShapeManager GetFirstShape() =>
        transformations.Concat(loopTransformations).Concat(outTransformations).FirstOrDefault()?.shape
        ?? throw new InvalidOperationException($"Turn {Object} has no shape to begin with");

    /// <summary>
    /// MoveEnemy checks its running count against this sum: 2 entry moves, 3 passes of 4 and 1 exit
    /// make 15.
    /// </summary>
    protected override int GetNumberOfTransformations() => transformations.Length + loop * loopTransformations.Length + outTransformations.Length;

    protected override IEnumerator SpawnAndMove()
    {
        yield return base.SpawnAndMove();
        yield return MoveEnemy(loopTransformations, loop, loopType);
        yield return MoveEnemy(outTransformations, 1, TransformationLoopType.Restart);
    }
}

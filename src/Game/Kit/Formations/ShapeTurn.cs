/*
 * Spawns one enemy a frame for the places of the first shape, then takes the formation through its
 * list of moves. MoveEnemy hands each step to SendOff, which queues it on the living members; a
 * step with a hold also starts their flights. MoveEnemy then waits until _onTheWay is empty, tells
 * the members that the shape is reached, and holds. Members leave _onTheWay through OnEnemyStop or
 * through the check in IsAnyOnTheWay. The step counter and the current and previous moves are
 * reset in Spawn and carry on from one MoveEnemy call to the next.
 */
using System.Collections;

namespace Quorvel.Game.Kit;

/// <summary>Flies a formation from shape to shape, once through the list.</summary>
public class ShapeTurn : GalagaTurn
{
    public WhenPointLessThanEnemy whenPointLessThanEnemy = WhenPointLessThanEnemy.M_111_222_33;
    public ShapeTransformation[] transformations = [];

    /// <summary>
    /// Members whose flight the current hold waits for; empty after a step without a hold, which
    /// starts no flight.
    /// </summary>
    private readonly List<TweenEnemy> _onTheWay = [];

    /// <summary>Moves that are done; the number that enemies are told.</summary>
    protected int countTransform { get; private set; }

    public ShapeTransformation? currentTrans { get; private set; }

    protected ShapeTransformation? previousTrans { get; private set; }

    protected override int Spawn()
    {
        (countTransform, currentTrans, previousTrans) = (0, null, null);
        _onTheWay.Clear();
        return base.Spawn();
    }

    /// <summary>
    /// Only the first move is asked: if it has no shape this throws, even when a later one has.
    /// </summary>
    protected override ShapeManager GetFirstShape() =>
        transformations.FirstOrDefault()?.shape ?? throw new InvalidOperationException($"Turn {Object} has no shape to begin with");

    protected virtual int GetNumberOfTransformations() => transformations.Length;

    protected override bool BeforeSetFieldAndAction(BaseEnemy one)
    {
        if (one is TweenEnemy member)
        {
            member.numberOfTransformations = GetNumberOfTransformations();
            member.hasAction = firstShape!.points[one.Index].hasAction;
            member.whenPointLessThanEnemy = whenPointLessThanEnemy;
            // TweenEnemy.ClearData drops its handlers, so the subscription does not pile up over
            // an enemy's lives.
            member.OnAllTransformComplete += OnEnemyStop;
        }
        return base.BeforeSetFieldAndAction(one);
    }

    protected override IEnumerator SpawnAndMove()
    {
        foreach (var point in firstShape!.points)
        {
            SpawnEnemy(enemies[point.enemyType]);
            yield return null;
        }
        yield return MoveEnemy(transformations, 1, TransformationLoopType.Restart);
    }

    protected virtual IEnumerator MoveEnemy(ShapeTransformation[] list, int loop, TransformationLoopType loopType)
    {
        for (var pass = 0; pass < loop; pass++)
        {
            for (var step = 0; step < list.Length; step++)
            {
                previousTrans = currentTrans;
                currentTrans = list[Pick(pass, step, list.Length, loopType)];
                SendOff(currentTrans);
                if (currentTrans.HoldDurationGreater0)
                {
                    yield return WaitForAllTransformComplete();
                    foreach (var one in Members()) one.OnTransformShapeComplete(countTransform, currentTrans.ShapeName);
                    // Below 0 the picks fill the hold. Above 0 they already run beside the moves,
                    // started by Spawn, so the hold is a plain wait.
                    if (timeToBeginAction < 0) yield return ChoosingEnemyAndInvokeAction(currentTrans.holdDuration, infinityLoop: false);
                    else yield return Wait.Seconds(currentTrans.holdDuration);
                }
                countTransform++;
            }
        }
        // A subclass may call MoveEnemy for several lists; comparing with the full number keeps
        // the endless picks back until the last move is done.
        if (countTransform == GetNumberOfTransformations() && timeToBeginAction < 0)
            yield return ChoosingEnemyAndInvokeAction(timeToNextAction, infinityLoop: true);
    }

    protected override IEnumerator ChoosingEnemyAndInvokeAction(float delay, bool infinityLoop)
    {
        if (infinityLoop && delay > 0)
        {
            yield return ChooseEndlessly(delay, timeToNextAction, numberOfEnemySelected);
            yield break;
        }
        // A step of 0 seconds would keep the loop below from ever reaching its end.
        if (timeToNextAction <= 0 || numberOfEnemySelected <= 0 || delay <= 0)
        {
            yield return null;
            yield break;
        }
        // Counts planned seconds and picks before each wait: a delay of 5 with 2 between picks
        // gives picks at 0, 2 and 4, and ends after 6.
        for (var waited = 0f; waited < delay; waited += timeToNextAction)
        {
            ChooseAndInvoke(numberOfEnemySelected);
            yield return Wait.Seconds(timeToNextAction);
        }
    }

    protected virtual void OnEnemyStop(TweenEnemy one)
    {
        // ClearData raises the same event when an enemy leaves play, so it comes off the list
        // first, and only one still in play with health left is told that it holds its place.
        _onTheWay.Remove(one);
        if (one.State == EnemyState.InPool || currentTrans == null) return;
        if (one.currentHP > 0) one.OnHoldPositionStart(countTransform, currentTrans.ShapeName);
    }

    /// <summary>Who died or left on the way is not waited for.</summary>
    protected virtual IEnumerator WaitForAllTransformComplete()
    {
        do yield return null;
        while (IsAnyOnTheWay());
    }

    /// <summary>
    /// Yoyo runs odd passes backwards: three moves go 0, 1, 2, then 2, 1, 0, so the turning point
    /// comes twice in a row. Random ignores pass and step, so a move may repeat or be left out.
    /// </summary>
    private int Pick(int pass, int step, int length, TransformationLoopType loopType) => loopType switch
    {
        TransformationLoopType.Yoyo when pass % 2 == 1 => length - 1 - step,
        TransformationLoopType.Random => Dice.Range(0, 12) % length,
        _ => step,
    };

    /// <summary>A move without a hold is only queued: the next one with a hold starts them all.</summary>
    private void SendOff(ShapeTransformation next)
    {
        var members = Members();
        _onTheWay.Clear();
        if (next.HoldDurationGreater0) _onTheWay.AddRange(members);
        for (var i = 0; i < members.Count; i++)
        {
            var one = members[i];
            // The counter has moved on since that hold, so one less gives the number its start was
            // told with.
            if (previousTrans is { holdDuration: > 0 }) one.OnHoldPositionEnd(countTransform - 1, previousTrans.ShapeName);
            one.transformations.Enqueue(next);
            // Counted among the living, so the dead leave no gap: at 0.25 the third starts after
            // 0.5 seconds. Each queued step overwrites it, so the value of the step with the hold
            // is the one used.
            one.delayTransform = next.together * i;
            if (next.HoldDurationGreater0) Run(one.DoTransformations());
        }
    }

    private List<TweenEnemy> Members() => [.. GetAliveEnemy().OfType<TweenEnemy>()];

    private bool IsAnyOnTheWay()
    {
        // MotherTurn is compared so that an enemy now serving another turn does not hold this one
        // up.
        _onTheWay.RemoveAll(one => one.State != EnemyState.Started || one.MotherTurn != this || one.HasLeftFormation);
        return _onTheWay.Count > 0;
    }
}

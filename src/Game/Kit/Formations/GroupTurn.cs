/*
 * Spawns the same shape numberOfGroup times, each time under a new GroupParent that carries its
 * members through the steps of groupInfo. The inherited Spawn starts SpawnAndMove and, with
 * timeToBeginAction above 0, the endless picking of enemies as well. The carriers are kept in
 * _groupParents until EndTurn stops and destroys them.
 */
using System.Collections;

namespace Quorvel.Game.Kit;

/// <summary>Sends groups one after another; each stands in a shape and moves as one body.</summary>
public sealed class GroupTurn : GalagaTurn
{
    public GroupInfo groupInfo = new();
    public int numberOfGroup = 1;

    /// <summary>From one group's departure to the next one's spawning.</summary>
    public float timeToNextGroup = 1;

    private readonly List<GroupParent> _groupParents = [];

    private bool CanSpawn => numberOfGroup >= 1 && timeToNextGroup > 0;

    public override int GetTotalEnemy() => CanSpawn ? base.GetTotalEnemy() * numberOfGroup : 0;

    public override void EndTurn()
    {
        // Read before the base call, so that the test after it goes by the state the turn had on
        // entry.
        var ends = IsRunning;
        base.EndTurn();
        if (!ends) return;
        foreach (var parent in _groupParents)
        {
            parent.EndMove();
            parent.Object.Active = false;
            parent.Object.Destroy();
        }
        _groupParents.Clear();
    }

    protected override int Spawn()
    {
        if (CanSpawn) return base.Spawn() * numberOfGroup;
        TwlLog.LogError($"Turn {Object.Name} needs at least one group and a time between groups: none comes");
        return 0;
    }

    protected override ShapeManager GetFirstShape() => groupInfo.shape;

    protected override bool BeforeSetFieldAndAction(BaseEnemy one)
    {
        // The index wraps round to the place within the group: with 8 places, index 10 reads place
        // 2.
        if (one is TweenEnemy member) member.hasAction = firstShape!.points[one.Index % firstShape.points.Count].hasAction;
        return base.BeforeSetFieldAndAction(one);
    }

    protected override IEnumerator SpawnAndMove()
    {
        for (var group = 0; group < numberOfGroup && IsRunning; group++)
        {
            var parent = Object.AddChild("Parent").Add<GroupParent>();
            parent.transformations = groupInfo.transformations;
            // Listed before its members come, so EndTurn also reaches a carrier that is only half
            // filled.
            _groupParents.Add(parent);
            foreach (var point in firstShape!.points)
            {
                // The turn may end while a group still gathers, and its carrier is gone then.
                if (!IsRunning) yield break;
                var one = SpawnEnemy(enemies[point.enemyType]);
                one.Object.SetParent(parent.Object, keepWorldPlace: false);
                // Set after the parent, since it counts from the carrier; the same place is kept
                // in childAndPosition, from which GroupParent.Scale works out stretched places.
                one.Object.LocalPosition = point.Point;
                parent.childAndPosition[one] = point.Point;
                yield return null;
            }
            parent.StartMove();
            yield return Wait.Seconds(timeToNextGroup);
        }
    }

    protected override IEnumerator ChoosingEnemyAndInvokeAction(float delay, bool infinityLoop) =>
        ChooseEndlessly(delay, timeToNextAction, numberOfEnemySelected);
}

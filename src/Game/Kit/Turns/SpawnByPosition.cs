/*
 * Spawns the turn's own template once for each listed offset, one after another, and can send some
 * of them out repeatedly. The enemy's index picks its offset, so the list's order is the order of
 * arrival.
 */
namespace Quorvel.Game.Kit;

/// <summary>Brings one enemy to each listed place, counted from the turn.</summary>
public sealed class SpawnByPosition : TurnManager, ITurnCanIntegrateEndless
{
    public float timeToNextEnemy = 0.5f;
    public List<Vector2> position = [];
    public int numberOfEnemySelected;
    public float timeToNextAction;
    public float timeToBeginAction = -1;

    public int NumberOfEnemySelected { get => numberOfEnemySelected; set => numberOfEnemySelected = value; }

    public float TimeToNextAction { get => timeToNextAction; set => timeToNextAction = value; }

    public override int GetTotalEnemy() => position.Count;

    protected override int Spawn()
    {
        var comes = SpawnOneByOne(timeToNextEnemy, position.Count);
        // The delay runs from the turn's start, not from the last spawn, so picks may begin while
        // enemies are still coming.
        if (timeToBeginAction > 0) RunForThisStart(ChooseEndlessly(timeToBeginAction, timeToNextAction, numberOfEnemySelected));
        return comes;
    }

    protected override bool BeforeSetFieldAndAction(BaseEnemy one)
    {
        one.Object.Position = Object.Position + position[one.Index];
        return base.BeforeSetFieldAndAction(one);
    }
}

namespace Quorvel.Game.Kit;

/// <summary>Brings one kind of enemy, one after another, at the turn's place.</summary>
public class SpawnByNumber : TurnManager, ITurnCanIntegrateEndless
{
    public float timeToNextEnemy;
    public int number = 1;

    /// <summary>How many are sent out at each pick.</summary>
    public int numberOfEnemySelected;
    public float timeToNextAction;

    /// <summary>Seconds to the first pick; none when not above 0.</summary>
    public float timeToBeginAction = -1;

    public int NumberOfEnemySelected { get => numberOfEnemySelected; set => numberOfEnemySelected = value; }

    public float TimeToNextAction { get => timeToNextAction; set => timeToNextAction = value; }

    public override int GetTotalEnemy() => Math.Max(0, number);

    protected override int Spawn()
    {
        var comes = SpawnOneByOne(timeToNextEnemy, GetTotalEnemy());
        if (timeToBeginAction > 0) RunForThisStart(ChooseEndlessly(timeToBeginAction, timeToNextAction, numberOfEnemySelected));
        return comes;
    }
}

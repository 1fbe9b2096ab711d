using System.Collections;

namespace Quorvel.Game.Kit;

/// <summary>A turn whose enemies come as a formation, one for each place of a shape, and are sent out from it now and then.</summary>
public abstract class GalagaTurn : TurnManager, ITurnCanIntegrateEndless
{
    public int numberOfEnemySelected;
    public float timeToNextAction;

    /// <summary>Above 0: picks from this second of the turn on. Below: picks during each hold and after the last move. 0: none.</summary>
    public float timeToBeginAction = -1;

    /// <summary>Tells how many enemies come and of which kinds.</summary>
    public ShapeManager? firstShape;

    /// <summary>Templates, as the places number them.</summary>
    public TweenEnemy[] enemies = [];

    public virtual int NumberOfEnemySelected { get => numberOfEnemySelected; set => numberOfEnemySelected = value; }

    public virtual float TimeToNextAction { get => timeToNextAction; set => timeToNextAction = value; }

    public override BaseEnemy? SettingsTarget => enemy ?? enemies.FirstOrDefault();

    public override int GetTotalEnemy() => (firstShape ??= GetFirstShape()).points.Count;

    protected override int Spawn()
    {
        firstShape ??= GetFirstShape();
        RunForThisStart(SpawnAndMove());
        if (timeToBeginAction > 0) RunForThisStart(ChoosingEnemyAndInvokeAction(timeToBeginAction, infinityLoop: true));
        return firstShape.points.Count;
    }

    protected abstract ShapeManager GetFirstShape();

    protected abstract IEnumerator SpawnAndMove();

    protected abstract IEnumerator ChoosingEnemyAndInvokeAction(float delay, bool infinityLoop);
}

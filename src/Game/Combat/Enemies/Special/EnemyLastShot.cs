namespace Quorvel.Game.Combat;

/// <summary>Its guns fire once more in the moment in which it is shot down.</summary>
public sealed class EnemyLastShot : Behaviour
{
    protected override void OnStart()
    {
        var guns = Object.Need<EnemyAction2017>().gunCtrlList;
        Object.Need<EnemyCollision>().actionWhenDie += () =>
        {
            foreach (var gun in guns) gun.StartShotRoutine();
        };
    }
}

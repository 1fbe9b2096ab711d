namespace Quorvel.Game.Combat;

/// <summary>A piece beside its enemy's body: when the enemy is shot down it bursts too, or it would be gone between two pictures.</summary>
public sealed class BurstsAlong : Behaviour
{
    /// <summary>For small pieces; else the explosion of an enemy.</summary>
    public SceneObject? Effect;

    protected override void OnStart() => Object.GetInParent<EnemyAction2017>()!.Object.Need<EnemyCollision>().actionWhenDie += Burst;

    public void Burst()
    {
        if (InPlay && Object.Need<Sprite>().Enabled) Fu.SpawnExplosion(Effect ?? EffectList.Instance?.EnemyDie, Object.Position);
    }
}

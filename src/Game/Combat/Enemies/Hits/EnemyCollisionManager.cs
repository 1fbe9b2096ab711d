namespace Quorvel.Game.Combat;

/// <summary>Tells weapons which hit side a shape belongs to; needed only where that is not the nearest one above it.</summary>
public sealed class EnemyCollisionManager : Behaviour
{
    public EnemyCollisionBase? enemyCollisionBase;

    public static EnemyCollisionBase? Of(SceneObject touched) =>
        touched.Get<EnemyCollisionManager>()?.enemyCollisionBase ?? touched.GetInParent<EnemyCollisionBase>();
}

/// <summary>The boxes around the field in which things end.</summary>
public sealed class DestroyArea : Behaviour
{
    public BoxShape? m_colCenter, m_colTop, m_colBottom, m_colRight, m_colLeft;
    public bool m_useCenterCollider;
}

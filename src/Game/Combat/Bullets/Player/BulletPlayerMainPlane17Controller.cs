/*
 * Flies like other player bullets, but mirrors its heading at the sides of the view and takes a
 * random one on touching an enemy. UpdateMove moves it first and then tests the new position; the
 * count and the last side struck are cleared at each enabling.
 */
namespace Quorvel.Game.Combat;

/// <summary>A shot of the ship that bounces off the screen's sides, and glances off enemies.</summary>
public sealed class BulletPlayerMainPlane17Controller : BrxBulletPlayer
{
    public SceneObject? fx_collider;
    public int m_timeBounce;
    public float m_maxAngleRandom;
    public float m_minAngleRandom;

    private const float Edge = View.Width / 2 - 0.1f;

    private (int Count, int Side) _bounces;

    protected override void OnEnable()
    {
        base.OnEnable();
        _bounces = default;
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Object.Layer == BattleLayers.Enemy) Object.Rotation = Rng.Play.Range(m_minAngleRandom, m_maxAngleRandom);
    }

    public void SetPounceProperty(int timeBounce, float maxAngleRandom, float minAngleRandom)
    {
        m_timeBounce = timeBounce;
        m_maxAngleRandom = maxAngleRandom;
        m_minAngleRandom = minAngleRandom;
        _bounces.Count = 0;
    }

    public override void UpdateMove(float deltaTime)
    {
        base.UpdateMove(deltaTime);
        if (shooting && _bounces.Count <= m_timeBounce && MathF.Abs(Object.Position.X) >= Edge) CheckCollider(MathF.Sign(Object.Position.X));
    }

    private void CheckCollider(int side)
    {
        // It may still be beyond the edge in the next step, and would flip back without this. Side
        // starts at 0, so either edge can be the first.
        if (side == _bounces.Side) return;
        _bounces = (_bounces.Count + 1, side);
        Object.Rotation = -Object.Rotation;
        _ = Fu.SpawnExplosion(fx_collider, Object.Position);
    }
}

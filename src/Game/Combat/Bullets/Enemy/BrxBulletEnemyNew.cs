namespace Quorvel.Game.Combat;

/// <summary>Bounces off the edges of the screen a number of times; one that may not bounce again bursts.</summary>
public class BrxBulletEnemyNew : BrxBulletEnemy
{
    public SceneObject? fx_collider;
    public SceneObject? fx_exp;
    public BrxShotCtrl? gunExp;
    public int m_timeBounce;

    private int _bounces;
    private Wall _last;

    private enum Wall { None, Bottom, Top, Left, Right }

    private protected virtual bool Bounces => true;

    protected override void OnEnable()
    {
        base.OnEnable();
        (_bounces, _last) = (0, Wall.None);
    }

    public void SetPounceProperty(int timeBounce) => (m_timeBounce, _bounces) = (timeBounce, 0);

    public override void UpdateMove(float deltaTime)
    {
        base.UpdateMove(deltaTime);
        if (!Now.Flying || !Bounces) return;
        if (_bounces > m_timeBounce)
        {
            if (m_timeBounce == 0) EffectExp();
            Release();
            return;
        }
        var place = Object.Position;
        if (place.Y <= -View.Height / 2) CheckCollider(Wall.Bottom);
        else if (place.Y >= View.Height / 2) CheckCollider(Wall.Top);
        if (place.X <= -View.Width / 2) CheckCollider(Wall.Left);
        else if (place.X >= View.Width / 2) CheckCollider(Wall.Right);
    }

    /// <summary>The burst at its end, with the gun that fires out of it.</summary>
    public void EffectExp()
    {
        if (fx_exp != null) _ = Pools.Named("ExplosionPool").Spawn(fx_exp, Object.Position);
        if (gunExp.Alive()) gunExp.StartShotRoutine();
    }

    // The same wall never bounces it twice in a row.
    private void CheckCollider(Wall wall)
    {
        if (wall == _last) return;
        _last = wall;
        _bounces++;
        SoundManager.SoundBulletBounce();
        var heading = Object.Rotation;
        Object.Rotation = wall is Wall.Bottom or Wall.Top ? 180 - heading : -heading;
        if (fx_collider != null) _ = Pools.Named("ExplosionPool").Spawn(fx_collider, Object.Position);
    }
}

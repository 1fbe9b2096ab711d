namespace Quorvel.Game.Combat;

/// <summary>Bursts into a pattern when it reaches its age, and only then.</summary>
public sealed class BpBulletExpSpread : BrxBulletEnemy
{
    public SceneObject? fx_exp;
    public BrxShotCtrl? gunExp;

    public void EffectExp()
    {
        if (Fu.SpawnExplosion(fx_exp, Object.Position) != null) SoundManager.SoundPlayerDie();
        gunExp?.StartShotRoutine();
    }

    private protected override void Expire()
    {
        EffectExp();
        base.Expire();
    }

    private protected override void WhilePaused()
    {
    }
}

/// <summary>The missile of a growing gun: it bursts like the scorpion's ball.</summary>
public sealed class BpBulletMissile : BossScorpionBallAccel;

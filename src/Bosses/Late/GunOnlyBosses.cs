namespace Quorvel.Game.Bosses;

/// <summary>The gold ring gate. Its list calls its guns and its figure directly, and whoever came through goes with it.</summary>
public sealed class BossWorld43Action : PhaseBaseBossPowerUp
{
    protected override void OnDeathBegins() => Get<Summons>()?.Banish();
}

public sealed class BossWorld43Collision : TierCollision;

/// <summary>The gate's figure.</summary>
public sealed partial class BossWorld43ChangeAnim : IndexedFront
{
    private const int Circle = 1, Idle = 2;

    public void PlayAnimCircle() => Play(Circle, loops: true, track: 1);
}

/// <summary>The crystal moth. Its list calls its guns directly.</summary>
public sealed class BossWorld45Action : PhaseBaseBossPowerUp
{
    private const int Glitter = 0, Idle = 1;

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        this.After(1, moth =>
        {
            moth.Rig?.Play(Idle, loops: true);
            moth.Rig?.Play(Glitter, loops: true, track: 2);
        });
    }
}

public sealed class BossWorld45Collision : TierCollision;

/// <summary>Guns that join a cast one by one as their boss climbs its tiers.</summary>
public sealed class TierGuns : Behaviour
{
    public BrxShotCtrl[] Guns = [];

    /// <summary>How many fire in the first tier.</summary>
    public int First = 1;

    public void Shoot()
    {
        var count = Math.Min(Guns.Length, First + Object.GetInParent<BossAction>()!.phaseBoss);
        for (var i = 0; i < count; i++) Guns[i].StartIfIdle();
        SoundManager.SoundBossAction("BossAction");
    }
}

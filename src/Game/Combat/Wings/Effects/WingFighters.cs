using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Little fighters take their posts and fire; at the end they dive into the enemy.</summary>
public sealed class WingFighters : WingEffect<ICrashWing>
{
    public Wing14MiniKami[] listMiniKami = [];

    private const float SecondsBetweenShots = 0.2f;

    public void StartShootMini()
    {
        foreach (var fighter in listMiniKami)
        {
            // They dive to the end also when their ship is lost, and all that is the wing's goes with it.
            fighter.Object.SetParent(Wing.playerInitScript.Object);
            fighter.Launch();
        }
    }

    protected internal override void Join(Wing wing)
    {
        base.Join(wing);
        foreach (var fighter in listMiniKami) _ = fighter.SetData(wing.playerInitScript, SecondsBetweenShots, IsPartners ? null : Numbers);
    }

    protected override void OnDestroy()
    {
        foreach (var fighter in listMiniKami) fighter.OrNull()?.Object.Destroy();
    }

    protected override void Begin() => StartShootMini();

    protected override void End()
    {
        foreach (var fighter in listMiniKami) fighter.Dive();
    }
}

/// <summary>One fighter. It wipes bullets all the time, and rams only in its dive.</summary>
public sealed class Wing14MiniKami : WingGunner
{
    public SceneObject positionStart = null!, positionShot = null!, positionEnd = null!;

    private const float SecondsToPost = 0.5f, SecondsToTurnBack = 0.3f, SecondsToDrawBack = 0.5f, SecondsToDive = 1, SecondsBetweenRams = 0.02f;

    private readonly BulletDataBase _ram = new();
    private ICrashWing? _wing;
    private Routine? _flight;

    /// <summary>It is diving.</summary>
    public bool isGoUp { get; private set; }

    protected override void OnUpdate()
    {
        if (brxShotCtrl.shooting) LookAtTarget();
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (HelperHits.WipeBullet(contact) || HelperHits.WearDown(contact) || !isGoUp || _wing == null || HelperHits.EnemyOf(contact) is not { } enemy) return;
        Pool_EffectTriggerBullet(contact.Object);
        _ = HelperHits.HitIfDue(enemy, _ram.Fill(_wing.CrashPower.Total, _wing.CrashPower.Total), SecondsBetweenRams);
    }

    /// <summary>Without a wing to ask for the crash's power it rams nobody.</summary>
    public Wing14MiniKami SetData(PlayerInit side, float secondsBetweenShots, ICrashWing? wing)
    {
        SetData(side, secondsBetweenShots);
        _wing = wing;
        return this;
    }

    public void Launch()
    {
        Hide();
        (isGoUp, Object.Position, avatar.LocalRotation, Object.Active) = (false, positionStart.Position, startAngle, true);
        _flight = Run(TakePost());
    }

    public void Dive()
    {
        if (!InPlay) return;
        BreakOff();
        isGoUp = true;
        _flight = Run(FlyOff());
    }

    public void Hide()
    {
        BreakOff();
        Object.Active = false;
    }

    public static void Pool_EffectTriggerBullet(SceneObject target) => Fu.SpawnExplosion(EffectList.Instance?.EnemyTriggerBullet, target.Position);

    private void BreakOff()
    {
        StopShoot();
        _flight?.Stop();
        Tweens.KillAll(Object);
    }

    private IEnumerator TakePost()
    {
        yield return Object.MoveTo(positionShot.Position, SecondsToPost);
        StartShoot();
    }

    private IEnumerator FlyOff()
    {
        _ = avatar.TurnShortest(startAngle, SecondsToTurnBack);
        yield return Object.MoveTo(Object.Position - Vector2.UnitY, SecondsToDrawBack);
        yield return Object.MoveTo(positionEnd.Position, SecondsToDive).Ease(Ease.InQuad);
        Object.Active = false;
    }
}

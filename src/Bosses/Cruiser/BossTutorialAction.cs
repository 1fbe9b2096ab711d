/*
 * Gives the shared cruiser three guns that repeat at the interval each attack is given. The
 * shotgun pauses the path, the sine gun leaves it for a fixed point and then takes a new one, and
 * the circle gun fires in flight. The change of form glides to a stand and plays the transform,
 * whose end brings a new path.
 */
namespace Quorvel.Game.Bosses;

/// <summary>The lesson's boss: a small cruiser with two bars of health and three plain guns in place of beams.</summary>
public sealed class BossTutorialAction : StandingCruiser
{
    public BrxShotCtrl shotgun = null!, sineGun = null!, circleGun = null!;

    private const int Bars = 2;
    private const float SecondsToShotgun = 0.5f, SecondsToMiddle = 0.5f, SecondsToSine = 1;

    private static readonly Vector2 Middle = new(0, 2), Stand = new(0, 4);

    [EnemyAction] public void Shotgun(int timeDelay) => Once(Every(timeDelay, StopAndScatter));

    [EnemyAction] public void SineGun(int timeDelay) => Once(Every(timeDelay, WeaveFromMiddle));

    [EnemyAction] public void CircleGun(int timeDelay) => Once(Every(timeDelay, () => Fire(circleGun)));

    public override void SetHpBoss() => SplitIntoBars(Bars);

    public override void BossForm1_To_Form2()
    {
        // The form is tested first because BeginChange, when it succeeds, has already made the
        // boss immune and faster.
        if (bossDamged && BeginChange()) TransformAt(Stand);
    }

    public override void OnFallen()
    {
        base.OnFallen();
        bossW7ChangeAnim.PlayAnimIdle1();
    }

    protected override void OnDeathBegins()
    {
        bossDamged = true;
        base.OnDeathBegins();
    }

    private static void Fire(BrxShotCtrl gun)
    {
        SoundManager.SoundBossAction("BossAction");
        gun.StartShotRoutine();
    }

    private void StopAndScatter()
    {
        M_SplineMove.Pause();
        this.After(SecondsToShotgun, boss =>
        {
            Fire(boss.shotgun);
            // A change may begin within this half second; resuming then would set the old path
            // against the glide to the stand.
            if (!boss.enemyTransforming) boss.M_SplineMove.Resume();
        });
    }

    // Its path has ended: guns that let it fly on meanwhile would make it jump back there.
    private void WeaveFromMiddle()
    {
        M_SplineMove.StopMove();
        // The glide takes half a second and the gun fires after a full one, so the boss hangs in
        // the middle for the other half.
        if (currentHP > 0) _ = Glide(Middle, SecondsToMiddle);
        this.After(SecondsToSine, boss =>
        {
            Fire(boss.sineGun);
            if (!boss.enemyTransforming) boss.SetNextPath();
        });
    }
}

public sealed class BossTutorialCollision() : ScriptedCollision(AtHalf, keepsAssault: true, burst: AtOnce, diesInDeadZone: false);

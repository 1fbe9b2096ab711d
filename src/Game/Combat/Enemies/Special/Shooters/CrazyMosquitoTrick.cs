/*
 * Runs a timed attack in three steps: a wind-up announced to the enemy, the shot, and the return
 * to idle. The loops differ in two choices handed to Attack: whether the mover stops and whether
 * the attack is crazy. Attack stores the second in isCrazy, which the shot reads after the
 * wind-up. Each step books the next through a delay, so an attack takes 0.8 + 1.2 = 2 s with the
 * values given here.
 */
namespace Quorvel.Game.Combat;

/// <summary>Shivers and fires its first gun; in a crazy attack it spins and fires its second.</summary>
public class CrazyMosquitoTrick : EnemyTrick
{
    public TweenPosition tweenPosition = null!;
    public TweenRotation tweenRotation = null!;

    /// <summary>From the shot until it is idle again.</summary>
    public float SecondsOfFire = 1.2f;

    private const float SecondsToShot = 0.8f;

    public bool isCrazy { get; private set; }

    protected override void OnEnable()
    {
        isCrazy = false;
        StandStill();
    }

    public void PauseAndShootCrazyLoop(float timeDelay) => Enemy.LoopOnce(nameof(PauseAndShootCrazyLoop), timeDelay, () => Attack(pauses: true, crazy: true));

    public void ShootLoop(float timeDelay) => Enemy.LoopOnce(nameof(ShootLoop), timeDelay, () => Attack(pauses: false, crazy: false));

    public void ChangeAnim_AtkStep1()
    {
        Enemy.Announce(SecondsToShot);
        _ = Delay(SecondsToShot, ChangeAnim_AtkStep2);
    }

    public void ChangeAnim_AtkStep2()
    {
        Enemy.Pose("isAttack2");
        if (isCrazy) tweenRotation.Restart();
        Enemy.FireGun(isCrazy ? 1 : 0);
        _ = Delay(SecondsOfFire, ChangeAnimAtk_To_Idle);
    }

    public void ChangeAnimAtk_To_Idle()
    {
        StandStill();
        // Runs after attacks that did not pause as well, so the mover is released whatever Attack
        // did.
        Enemy.M_SplineMove.Resume();
        Enemy.Pose("isIdle");
    }

    protected void Attack(bool pauses, bool crazy)
    {
        if (pauses) Enemy.M_SplineMove.Pause();
        isCrazy = crazy;
        tweenPosition.Restart();
        ChangeAnim_AtkStep1();
    }

    private void StandStill()
    {
        tweenPosition.ResetToBeginning();
        tweenRotation.ResetToBeginning();
    }
}

public sealed class EnemyMuoiCrazy : CrazyMosquitoTrick
{
    public void PauseAndShootLoop(float timeDelay) => Enemy.LoopOnce(nameof(PauseAndShootLoop), timeDelay, () => Attack(pauses: true, crazy: false));
}

public sealed class EnemyMuoiCrazyNewTool : NewTool<CrazyMosquitoTrick>
{
    [EnemyAction] public void PauseAndShootCrazyLoop(float timeDelay) => Trick.PauseAndShootCrazyLoop(timeDelay);

    /// <summary>
    /// Despite its name this starts the plain loop: the mover keeps going and the first gun fires.
    /// </summary>
    [EnemyAction] public void MuoiCrayzyShootLoop(float timeDelay) => Trick.ShootLoop(timeDelay);
}

/*
 * Splits a stop, aim and fire attack between two behaviours: the trick chooses the attack and
 * stops the mover, and the one found among its children runs the steps on timers. They share
 * isCrazy, which picks the gun, and isFollowCrazy, which picks what the arrow points at; both are
 * set before the first step and cleared when the guns stop. With the values given here, 0.7 + 1.6
 * + 0.3 = 2.6 s pass before the mover resumes.
 */
namespace Quorvel.Game.Combat;

/// <summary>Keeps pointing at the ship and stops to fire; in a crazy attack it whirls and sprays with its second gun.</summary>
public class GreenArrowTrick : EnemyTrick
{
    public float timeShootCrazy = 1.5f;

    public bool isCrazy { get; set; }

    private EnemyMTXCrazyChangeAnim enemyChangeAnim => field ??= Object.GetInChildren<EnemyMTXCrazyChangeAnim>(alsoInactive: true)!;

    internal Enemy_MuiTenXanh_Rotate enemy_MuiTenXanh_Rotate => field ??= Object.Need<Enemy_MuiTenXanh_Rotate>();

    protected override void OnEnable() => isCrazy = false;

    public void PauseAndShootCrazyLoop(float timeDelay) => Enemy.LoopOnce(nameof(PauseAndShootCrazyLoop), timeDelay, () => Attack(crazy: true));

    public void PauseAndShootLoop_New(float timeDelay) => Enemy.LoopOnce(nameof(PauseAndShootLoop_New), timeDelay, () => Attack(crazy: false));

    private void Attack(bool crazy)
    {
        Enemy.M_SplineMove.Pause();
        isCrazy = enemy_MuiTenXanh_Rotate.isFollowCrazy = crazy;
        enemyChangeAnim.ChangeAnimAtk_Step1();
    }
}

public sealed class EnemyMuiTenXanhCrazy : GreenArrowTrick;

public sealed partial class MuiTenXanhCrayzyNewTool : NewTool<GreenArrowTrick>
{
    [EnemyAction] public void PauseAndShootCrazyLoop(float timeDelay) => Trick.PauseAndShootCrazyLoop(timeDelay);
}

/// <summary>The steps of a green arrow's attack.</summary>
public class EnemyMTXCrazyChangeAnim : EnemyTrick
{
    public TweenPosition tweenPosition = null!;
    public TweenRotation tweenRotation = null!;
    public float WindUpSeconds = 0.7f, FireSeconds = 1.6f, RestSeconds = 0.3f;

    private GreenArrowTrick Arrow => field ??= Object.GetInParent<GreenArrowTrick>()!;

    protected override void OnEnable() => StandStill();

    public void ChangeAnimAtk_Step1()
    {
        Enemy.Announce(WindUpSeconds);
        tweenPosition.Restart();
        // No step here switches following off again, so from its first attack on the arrow keeps
        // aiming between attacks too.
        Arrow.enemy_MuiTenXanh_Rotate.StartFollow();
        _ = Delay(WindUpSeconds, ChangeAnimAtk_Step2);
    }

    public void ChangeAnimAtk_Step2()
    {
        Enemy.Pose("isAttack2");
        if (Arrow.isCrazy) ShootCrazy();
        else Shoot();
        _ = Delay(FireSeconds, ChangeAnimAtk_Step3);
    }

    public void ChangeAnimAtk_Step3()
    {
        StopShoot();
        _ = Delay(RestSeconds, ChangeAnimAtk_To_Idle);
    }

    public void ChangeAnimAtk_To_Idle()
    {
        Enemy.Pose("isIdle");
        Enemy.M_SplineMove.Resume();
    }

    public void Shoot() => Enemy.FireGun(0);

    public void ShootCrazy()
    {
        tweenRotation.Restart();
        tweenPosition.Restart();
        Enemy.FireGun(1);
        // Ends the spray at 1.5 s, just before step 3 stops the guns at 1.6 s. A timeShootCrazy
        // above FireSeconds can't lengthen it, because step 3 then comes first.
        _ = Delay(Arrow.timeShootCrazy, StopShoot);
    }

    public void StopShoot()
    {
        Enemy.StopGuns();
        // Both flags drop together, so the arrow aims at the ship again. A crazy attack gets here
        // twice, from its own timer and from step 3.
        Arrow.isCrazy = Arrow.enemy_MuiTenXanh_Rotate.isFollowCrazy = false;
        StandStill();
        Enemy.Pose("isAttack3");
    }

    private void StandStill()
    {
        tweenPosition.ResetToBeginning();
        tweenRotation.ResetToBeginning();
    }
}

public sealed class MuiTenXanhCrayzyChangeAnim : EnemyMTXCrazyChangeAnim;

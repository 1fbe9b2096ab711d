using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A shooter whose death is its last attack: shot down it shudders, dives at the ship and bursts into its second gun's pattern.</summary>
public class CrazyShellTrick : EnemyTrick
{
    public SceneObject? fx_Exp;

    /// <summary>Shows where it will burst, as wide as one has to go.</summary>
    public SceneObject? mark;

    /// <summary>The shudder before the dive.</summary>
    public TweenPosition tweenPosition = null!;
    public float normalSpeed = 4, speedLookAt = 6;

    /// <summary>How long the middle stage of an attack lasts.</summary>
    public float SecondsOfFire = 1.2f;

    private const float SecondsToShot = 0.8f, SecondsOfShudder = 1.5f, LongestShudder = 4.5f, Near = 0.4f, Growth = 1.2f;

    protected override void OnEnable()
    {
        Enemy.ShowBody(true);
        foreach (var gun in Enemy.gunCtrlList) gun.Object.Active = true;
        tweenPosition.ResetToBeginning();
        mark.Show(false);
    }

    public void ShootLoop(float timeDelay) => Enemy.LoopOnce(nameof(CrazyShellTrick), timeDelay, Attack);

    public void PauseAndShootLoop(float timeDelay) => Enemy.LoopOnce(nameof(PauseAndShootLoop), timeDelay, () =>
    {
        Enemy.M_SplineMove.Pause();
        Attack();
    });

    public void ChangeAnim_AtkStep3()
    {
        Enemy.Pose("isAttack3");
        _ = Delay(0.25f, () =>
        {
            Enemy.M_SplineMove.Resume();
            Enemy.Pose("isIdle");
        });
    }

    public void EnemyDie() => _ = Delay(0.25f, () => Enemy.Die(EnemyKilledBy.Player));

    internal void StartLastAttack()
    {
        StopAll();
        Enemy.ChangeColliderStatus(false);
        if (Enemy.gunCtrlList is [var gun, ..]) gun.Object.Active = false;
        Enemy.LeavePath();
        _ = Run(Dive());
    }

    private void Attack()
    {
        Enemy.Announce(SecondsToShot);
        _ = Delay(SecondsToShot, () =>
        {
            Enemy.Pose("isAttack2");
            Enemy.FireGun(0);
            _ = Delay(SecondsOfFire, ChangeAnim_AtkStep3);
        });
    }

    private IEnumerator Dive()
    {
        tweenPosition.Restart();
        Sound.Play("LaserCharge");
        for (var passed = 0f; passed < SecondsOfShudder || (passed < LongestShudder && !LungeTurn.Take(this)); passed += Time.Delta)
        {
            Object.TurnToShip(speedLookAt);
            yield return null;
        }

        var goal = Aiming.Ship;
        tweenPosition.ResetToBeginning();
        Enemy.Body?.Wear(EffectList.Instance?.colorEffect ?? Colour.White);
        Object.Face(goal);
        for (var speedAdd = 1f; Vector2.Distance(Object.Position, goal) >= Near; speedAdd += Growth * Time.Delta)
        {
            Object.FlyTowards(goal, normalSpeed * speedAdd);
            mark?.Position = goal;
            mark.Show(true);
            yield return null;
        }

        mark.Show(false);

        if (Enemy.gunCtrlList.Count > 1)
        {
            Enemy.FireGun(1);
            Enemy.ShowBody(false);
            Fu.SpawnExplosion(fx_Exp, Object.Position);
        }

        EnemyDie();
    }
}

public sealed class EnemyOcXoayCrazy : CrazyShellTrick;

public sealed class EnemyOcXoayCrazyNewTool : NewTool<CrazyShellTrick>
{
    [EnemyAction] public void OcXoayShootLoop(float timeDelay) => Trick.ShootLoop(timeDelay);

    [EnemyAction] public void OcXoayPauseAndShootLoop(float timeDelay) => Trick.PauseAndShootLoop(timeDelay);
}

/// <summary>The player's last hit does not kill the shell: it sets it off.</summary>
public class EnemyOcXoayCrazyNewToolCollision : SpecialCollision
{
    protected override void Kill(bool fromServer)
    {
        if (fromServer)
        {
            base.Kill(fromServer);
            return;
        }

        enemyObj.fxDie = true;
        Object.Need<CrazyShellTrick>().StartLastAttack();
    }
}

/// <summary>Passes a connector the whole of a hit, and keeps half as well.</summary>
public sealed class EnemyOcXoayCrazyCollision : EnemyOcXoayCrazyNewToolCollision
{
    public EnemyOcXoayCrazyCollision() => ConnectorShares = 2;
}

/*
 * Leads a plain ship through its entry, deaths and departure. OnStart makes it the battle's target
 * and runs PlayerStart, which flies it in, loads and starts the guns, lets go of IsHeld and at
 * last calls the first wave. PlayerDie spends a waiting revival or only reports the loss, and
 * PlayerWin runs FlyOff, which silences all weapons and carries the ship upwards. IsHeld is the
 * state that movement, collisions and the session share with these phases.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A plain ship without squad, levels or health: its entry, its death and its departure.</summary>
public sealed class PlayerControllerOld : Behaviour
{
    public WingmanController? wingmanControllerIns;
    public SecondaryWeaponController? secondaryWeaponControllerIns;
    public Vector2 posFxVic = new(0, 2);

    private const float EntryDepth = 1.8f;

    private PlayerShoot _guns = null!;

    /// <summary>On its way in or out: it neither follows the finger nor can be hit.</summary>
    public bool IsHeld
    {
        get;
        private set
        {
            // The session's two flags follow this value; without a session only the ship's own
            // state changes.
            field = value;
            if (MainScene.Instance is { } session) (session.playerStopMove, session.playerReloading) = (value, value);
        }
    }

    protected override void OnStart()
    {
        _guns = Object.Need<PlayerShoot>();
        BattleTargets.Player = Object;
        _ = Run(PlayerStart());
    }

    public void PlayerDie()
    {
        // A revival counts only if useRevival was set before the hit. Otherwise this branch plays
        // the sound and logs, and leaves the ship as it is.
        if (MainScene.Instance is not { useRevival: true } session)
        {
            SoundManager.SoundPlayerDie();
            // The wave's name is read only from index 0 on; before the first wave, or without a
            // level, an empty name is logged.
            FirebaseLogVelkor.LogUserDead(LevelManager.Instance is { CurrentSequenceWaveIndex: >= 0 } level ? level.CurrentSequenceWave.Object.Name : "");
            return;
        }
        // From here the revival is used up: the flag goes back to false, so the next death takes
        // the branch above unless it is set again.
        SoundManager.SoundPlayerShow();
        (session.useRevival, IsHeld) = (false, false);
        if (LevelManager.Instance is { } running) running.State = LevelState.Started;
        StartEscort();
    }

    public void PlayerWin() => Run(FlyOff());

    public void Pool_EffectPlayerDieOneLife() => Fu.SpawnExplosion(EffectList.Instance?.PlayerDie, Object.Position);

    private IEnumerator PlayerStart()
    {
        (Object.Position, IsHeld) = (new Vector2(0, -View.Height / 2 - EntryDepth), true);
        _guns.StopAllGun();
        // Runs beside this coroutine, so the sound comes 0.5 seconds into the flight of 1.38.
        _ = Delay(0.5f, SoundManager.SoundPlayerShow);
        yield return Object.MoveTo(new Vector2(0, -View.Height / 2 + EntryDepth), 1.38f);
        yield return Wait.Seconds(0.5f);
        ChangeBackground.Instance?.ResetSpeedBG(3.6f);
        yield return Wait.Seconds(1);
        // The fan gets its numbers before the gun starts, so the first volley already has them.
        _guns.SetDataWeaponSystem();
        _guns.SetBulletGun(PlayerShoot.TypeBulletGun.MainWeapon);
        IsHeld = false;
        Show(EffectList.Instance?.FXStartLevel);
        StartEscort();
        yield return Wait.Seconds(1.5f);
        // A level that has begun by itself must not skip a wave.
        if (Tarnwell.LevelManagerCore.Instance is Tarnwell.LevelManager { currentWave: < 0 } waiting) waiting.NextWave();
    }

    private IEnumerator FlyOff()
    {
        yield return Wait.Seconds(1);
        _guns.StopAllGun();
        yield return Wait.Seconds(0.6f);
        Show(EffectList.Instance?.FXVictory);
        SoundManager.PlayGameWinText();
        yield return Wait.Seconds(2);
        // Comes 3.6 seconds after the win (1 + 0.6 + 2); until then IsHeld does not keep the
        // finger from steering.
        IsHeld = true;
        // Silences a gun that was switched on again during the two seconds since the first stop.
        _guns.StopAllGun();
        wingmanControllerIns?.WingmanStopShoot();
        secondaryWeaponControllerIns?.SecondaryWeaponStopShoot();
        yield return Object.MoveTo(Object.Position + new Vector2(0, 16.8f), 1.6f);
    }

    private void StartEscort()
    {
        wingmanControllerIns?.WingmanStartShoot();
        secondaryWeaponControllerIns?.SecondaryWeaponStartShoot();
    }

    private void Show(SceneObject? effect)
    {
        if (effect == null) return;
        // The position is taken as it stands, without the ship's own, so the start and victory
        // effects share one spot.
        effect.Position = posFxVic;
        effect.ReActive();
    }
}

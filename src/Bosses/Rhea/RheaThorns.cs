/*
 * Runs two attacks that keep no state in common. A vine's Shot first clears the previous vine,
 * then starts a coroutine that aims the gun at endPoint, fires until the first thorn should have
 * arrived, halts the row, waits and dissolves it. Set endPoint before calling Shot. Thorns sit
 * under pool, and each gives itself back through Disappear. The whip's Warning runs a coroutine
 * that shows a stripe, switches the collider on for a moment and off again; Withdraw cuts that
 * short.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A vine: thorns that fly in a row until the first has arrived, stand for a while, and dissolve.</summary>
public sealed class BossRheaLimbController : Behaviour
{
    public float speed = 7, timeExist = 1.5f;

    /// <summary>Holds its thorns.</summary>
    public SceneObject pool = null!;

    private const int MostThorns = 32;

    /// <summary>
    /// Must be set before Shot: both the aim and the flight time read its Position, and null throws
    /// there.
    /// </summary>
    public SceneObject? endPoint { get; set; }

    private BrxShotCtrl gunShot => field ??= Object.Need<BrxShotCtrl>();

    protected override void OnWake() => pool.ReserveChildren(MostThorns);

    /// <summary>
    /// Dissolve runs even out of play, so old thorns are cleared though no new vine starts.
    /// </summary>
    public void Shot()
    {
        Dissolve();
        if (InPlay) _ = Run(StartShot());
    }

    /// <summary>
    /// Dividing by speed keeps the thorns' spacing the same at whatever speed: at 7 a delay is 0.65
    /// / 7, about 0.09 s, in which a thorn covers 0.65. Runs at each shot, so a moved end point or
    /// changed speed counts from the next vine on.
    /// </summary>
    public void ChangeData()
    {
        var angle = Angles.Of(Object.Position - endPoint!.Position) + 90;
        foreach (var entry in gunShot.m_shotList)
        {
            var line = (BrxLinearStopShot)entry.m_shotObj!;
            (line.m_bulletSpeed, line.m_angle, entry.m_afterDelay) = (speed, angle, 0.65f / speed);
        }

        // Overrides what the loop gave the last entry, so it must come after it. The list needs at
        // least one entry.
        gunShot.m_shotList[^1].m_afterDelay = 0.5f / speed;
    }

    public float GetTimeDuration() => Vector2.Distance(Object.Position, endPoint!.Position) / speed;

    /// <summary>
    /// StopAll comes first so that a StartShot still waiting can't act on the next vine. The walk
    /// goes backwards because a released thorn may leave the list, which would shift those after
    /// it.
    /// </summary>
    public void Dissolve()
    {
        StopAll();
        gunShot.StopShotRoutine();
        for (var i = pool.Children.Count - 1; i >= 0; i--) pool.Children[i].Get<BossRheaThornController>()?.Disappear();
    }

    /// <summary>
    /// With the end 14 away, speed 7 and timeExist 1.5, the gun fires for 2 s, the row stands for
    /// 1.5 s and dissolves 3.5 s after the shot.
    /// </summary>
    private IEnumerator StartShot()
    {
        ChangeData();
        gunShot.StartShotRoutine();
        yield return Wait.Seconds(GetTimeDuration());
        gunShot.StopShotRoutine();
        for (var i = 0; i < pool.Children.Count; i++) pool.Children[i].Get<BrxBullet>()?.StopMoving();
        yield return Wait.Seconds(timeExist);
        Dissolve();
    }
}

/// <summary>One thorn of a vine.</summary>
public sealed class BossRheaThornController : Behaviour
{
    public SceneObject? fx_end;

    /// <summary>Buds where it has grown.</summary>
    public Particles? fx_thorn;

    protected override void OnEnable() => fx_thorn?.Play();

    /// <summary>
    /// The burst needs the thorn in play; the release happens either way.
    /// </summary>
    public void Disappear()
    {
        if (InPlay) Fu.SpawnExplosion(fx_end, Object.Position);
        this.ReleaseOwnBullet();
    }
}

/// <summary>A lash across the ship's row: a stripe shows, and then it cracks.</summary>
public sealed class BossRheaAttackWhip : Behaviour
{
    public Sprite sprWarning = null!;
    public Particles fx_crack = null!, fx_core = null!;

    public bool ColliderBoxState
    {
        get => Object.Need<Shape>().Enabled;
        set => Object.Need<Shape>().Enabled = value;
    }

    /// <summary>
    /// A whip that was put away mid-crack would otherwise come back able to hurt.
    /// </summary>
    protected override void OnEnable() => ColliderBoxState = false;

    public void Warning(float timeWarning, float timeScale, string sound)
    {
        StopAll();
        _ = Run(StartWarning(timeWarning / timeScale, timeScale, sound));
    }

    /// <summary>Of the lash's picture, in radians; its point may lie at either end of the stripe.</summary>
    public void SetRotation(float radians) => fx_core.StartTurn = float.RadiansToDegrees(radians) - Object.Rotation;

    /// <summary>It does not crack after all.</summary>
    public void Withdraw()
    {
        if (!InPlay) return;

        // The stopped coroutine can no longer switch the collider off, so that is done here by
        // hand.
        StopAll();
        ColliderBoxState = false;
        Fade(0, 1);
    }

    /// <summary>
    /// Kills the running fade first, or two tweens would write the same alpha.
    /// </summary>
    private void Fade(float alpha, float seconds)
    {
        Tweens.KillAll(sprWarning);
        _ = sprWarning.FadeTo(alpha, seconds);
    }

    /// <summary>
    /// The stripe's warning lasts twice the given seconds. With timeWarning 1 and timeScale 2 it
    /// brightens for 0.5 s, dims for 0.5 s, then cracks, and the collider stays on for 0.25 s. The
    /// dimming is set to 2 s, so part of the stripe still shows at that crack.
    /// </summary>
    private IEnumerator StartWarning(float seconds, float timeScale, string sound)
    {
        ColliderBoxState = false;
        Fade(0.7f, seconds);
        yield return Wait.Seconds(seconds);
        Fade(0, 2);
        yield return Wait.Seconds(seconds);
        SoundManager.SoundBossAction(sound);
        TemplateRunner.Shake(0, -1, 0.5f);
        fx_core.Life = 0.8f / timeScale;
        fx_crack.Play();
        ColliderBoxState = true;
        yield return Wait.Seconds(0.5f / timeScale);
        ColliderBoxState = false;
    }
}

/*
 * Makes a small enemy halt, play its throw and fire its guns, over and over, while its animator
 * falls back to idle after each throw. StartActionLoop drives it through three steps: animation,
 * shot, moving on. The bullet class waits a random time, then puts a rain area above itself and
 * vanishes.
 */
namespace Quorvel.Game.Combat;

/// <summary>A little rock that stops and throws stones, each of which comes down again as a rain.</summary>
public sealed class EnemyMiniStoneAction : EnemyAction2017
{
    public EnemyMiniStoneChangeAnim enemyMiniStoneChangeAnim = null!;

    private const float SecondsToThrow = 0.9f;

    private Routine? _loop;

    public override void Restart()
    {
        ResetDataWhenDie();
        enemyMiniStoneChangeAnim.PlayAnim("idle", EnemyMiniStoneChangeAnim.Track, loop: true);
        base.Restart();
    }

    /// <summary>
    /// Throws at once, then every timeLoop seconds. A second call throws again but keeps the first
    /// timer. Only the repeated throws pause the movement first; Step3 resumes it after either.
    /// </summary>
    [EnemyAction]
    public void StartActionLoop(float timeLoop)
    {
        StartActionStep1();
        _loop ??= Every(timeLoop, () =>
        {
            M_SplineMove.Pause();
            StartActionStep1();
        });
    }

    public void StartActionStep1()
    {
        enemyMiniStoneChangeAnim.PlayAnim("action", EnemyMiniStoneChangeAnim.Track, loop: false);
        // The guns fire 0.9 seconds into the animation, to match the throw.
        _ = Delay(SecondsToThrow, StartActionStep2);
    }

    public void StartActionStep2()
    {
        FireGuns();
        StartActionStep3();
    }

    public void StartActionStep3() => M_SplineMove.Resume();

    /// <summary>
    /// Forgets the loop so that the next StartActionLoop makes a new one; otherwise ??= would keep
    /// the old.
    /// </summary>
    public void ResetDataWhenDie() => _loop = null;
}

/// <summary>The rock's animations.</summary>
public sealed partial class EnemyMiniStoneChangeAnim : Behaviour
{
    public const int Track = 1;

    private Rig Skeleton => field ??= Object.Need<Rig>();

    protected override void OnWake() => Skeleton.Completed += play =>
    {
        if (play.Name == "action") PlayAnim("idle", Track, loop: true);
    };

    public void PlayAnim(string name, int track, bool loop, params ReadOnlySpan<int> tracksToClear)
    {
        Skeleton.Play(name, loop, track);
        foreach (var other in tracksToClear) Skeleton.PlayEmpty(other, 0.2f);
    }
}

/// <summary>A thrown stone that turns into a rain where it is after a while.</summary>
public sealed class EnemyMiniStoneBullet : Behaviour
{
    public float timeMin = 1, timeMax = 2;
    public SceneObject bossStoneGuardianRainStoneControllerTemplate = null!;

    private static readonly Vector2 Above = new(0, 2);

    /// <summary>
    /// Each time the stone is enabled it draws a new delay between timeMin and timeMax.
    /// </summary>
    protected override void OnEnable() => _ = Delay(Rng.Play.Range(timeMin, timeMax), Rain);

    private void Rain()
    {
        var rain = BattlePools.ExplosionPool.Spawn(bossStoneGuardianRainStoneControllerTemplate, Object.Position + Above);
        rain.Need<BossStoneGuardianRainStoneController>().StartRainStoneAction();
        Fu.SpawnExplosion(EffectList.Instance?.EnemyTriggerBullet, Object.Position);
        // Released last, because the rain and the effect are placed by this object's position.
        Object.Need<BrxBullet>().Release();
    }
}

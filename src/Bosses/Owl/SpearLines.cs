/*
 * Launches rows of spears that warn before they fly. Shot walks both rows; for each position it
 * takes a spear from the spawner, starts that spear's own warning and flight, and sets a separate
 * timer that hands it back. SpearLaserOnHitController plays its sequence alone and tells the
 * launcher nothing, so SecondsToRelease has to outlast one second of waiting, the blinking and 2.5
 * seconds of flight. The two launchers differ in their spawner and in that time, and
 * SpearLinearEnemy also fires by itself and dies with the release.
 */
using System.Collections;
using GAME_ZIZUR._5Pello.Scripts.BossOwl.Boss;

namespace GAME_ZIZUR._5Pello.Scripts.Weapon.Spear;

/// <summary>A line that is shown, a sign that blinks, and then a spear along the line.</summary>
public sealed class SpearLaserOnHitController : Behaviour
{
    public SceneObject warningIcon = null!, warningLine = null!, spear = null!;

    private const float SecondsOfFlight = 2.5f;

    private Vector2 _home;

    protected override void OnWake() => _home = spear.LocalPosition;

    /// <summary>
    /// Spears are reused from the spawner, so each start puts back the signs that the last flight
    /// hid.
    /// </summary>
    protected override void OnEnable()
    {
        (warningIcon.Active, warningLine.Active) = (true, true);
        RestorePos();
    }

    public void WarningAndShot(float speedGo, float timeDelay)
    {
        // Keeps the icon upright although the row may have turned the spear.
        warningIcon.Rotation = 0;
        _ = Run(WarnAndFly(speedGo, timeDelay));
    }

    public void RestorePos() => (spear.LocalPosition, spear.Active) = (_home, false);

    private IEnumerator WarnAndFly(float speed, float timeWarning)
    {
        yield return Wait.Seconds(1);
        // The warning is rounded down to half seconds, each of them two steps of 0.25: 1.3 gives
        // four steps, or one second, and less than 0.5 gives no blinking.
        for (var halves = 0; halves < (int)(timeWarning * 2) * 2; halves++)
        {
            warningIcon.Active = halves % 2 == 1;
            yield return Wait.Seconds(0.25f);
        }

        (warningIcon.Active, warningLine.Active, spear.Active) = (false, false, true);
        for (var flown = 0f; flown < SecondsOfFlight; flown += Time.Delta)
        {
            // Moves in local space, so the rotation given by the row sets the direction; at the
            // default speed of 14 it covers about 35 units.
            spear.LocalPosition -= new Vector2(0, speed * Time.Delta);
            yield return null;
        }

        RestorePos();
    }
}

/// <summary>Where the spears of one row set out, and how they are turned: 0 flies down.</summary>
[SettingsGroup]
public sealed class SpearLineInfo
{
    public List<Vector2> positionSpears = [];
    public float rotation;
}

/// <summary>Launches two rows of line spears, one across and one upright.</summary>
public abstract class SpearBaseShot : Behaviour
{
    public SpearLaserOnHitController? spearPrefab;
    public float spearSpeed = 14, timeWarning = 1;
    public SpearLineInfo spearsHorizontal = new(), spearsVertical = new();

    protected abstract BossOwlWeaponSpawner? Spawner { get; }

    protected abstract float SecondsToRelease { get; }

    public void Shot()
    {
        if (spearSpeed <= 0 || spearsHorizontal.positionSpears.Count + spearsVertical.positionSpears.Count == 0)
        {
            Log.Warn("speed and number of spear is not set");
            return;
        }

        Launch(spearsHorizontal);
        Launch(spearsVertical);
    }

    /// <summary>
    /// Null without a prefab, which is logged, and also without a spawner, which is not.
    /// </summary>
    public SpearLaserOnHitController? GetSpear(Vector2 position, float rotation)
    {
        if (spearPrefab != null) return Spawner?.GetSpear(spearPrefab, position, rotation);

        Log.Warn("spear prefab is not set");
        return null;
    }

    public void ShotSpear(SpearLaserOnHitController spear) => spear.WarningAndShot(spearSpeed, timeWarning);

    public void ReleaseSpear(SpearLaserOnHitController spear) => _ = Run(StartReleaseSpear(spear));

    protected virtual IEnumerator StartReleaseSpear(SpearLaserOnHitController spear)
    {
        yield return Wait.Seconds(SecondsToRelease);
        Spawner?.ReleaseSpear(spear);
    }

    private void Launch(SpearLineInfo row)
    {
        foreach (var place in row.positionSpears)
        {
            // Gives up this row only; Shot still tries the other.
            if (GetSpear(place, row.rotation) is not { } spear) return;

            ShotSpear(spear);
            ReleaseSpear(spear);
        }
    }
}

/// <summary>An owl's launcher.</summary>
public sealed class SpearLinear : SpearBaseShot
{
    protected override BossOwlWeaponSpawner? Spawner => BossOwlWeaponSpawner.Instance;

    protected override float SecondsToRelease => 10;
}

/// <summary>An enemy that is nothing but its rows of spears, and is gone with them.</summary>
public sealed class SpearLinearEnemy : SpearBaseShot
{
    public BossOwlWeaponSpawner pool = null!;

    protected override BossOwlWeaponSpawner Spawner => pool;

    /// <summary>
    /// Half a second more than the default run of 1 + 1 + 2.5 seconds; a longer timeWarning eats
    /// into it.
    /// </summary>
    protected override float SecondsToRelease => 5;

    // In every life, a step after it came, when its turn has placed it.
    protected override void OnEnable() => this.After(Time.StepSeconds / 2, static trap => trap.Spring());

    /// <summary>
    /// Pins the pool to the world's origin each step, so that row positions stay places in the
    /// world wherever the enemy moves.
    /// </summary>
    protected override void OnLateUpdate() => (pool.Object.Position, pool.Object.Rotation) = (Vector2.Zero, 0);

    protected override IEnumerator StartReleaseSpear(SpearLaserOnHitController spear)
    {
        yield return base.StartReleaseSpear(spear);
        Object.Need<BaseEnemy>().Die(EnemyKilledBy.Player);
    }

    private void Spring()
    {
        // Its last life ended with its first spear.
        foreach (var left in pool.Object.Children) pool.ReleaseSpear(left.Get<SpearLaserOnHitController>());
        Shot();
    }
}

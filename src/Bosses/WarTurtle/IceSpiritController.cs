/*
 * Keeps a stock of ice spirits for one life of the boss and shows the same copies again and again.
 * Fill builds the rows, the storm's spirits and both mirror sets, and hands the mirrors to the
 * boss. ActiveBullet and ActiveBulletInOverride then pick a copy by its index and call ShowAt; a
 * copy that is not made yet is passed over. A shown spirit aims, fires through a chain of timers,
 * and hides itself when its time or its health has run out.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Makes the turtle's ice spirits, a row for each phase, and its two sets of mirrors.</summary>
public class IceSpiritController : Behaviour
{
    public IceSpiritBullet[] icySpiritBullet = [];
    public IceSpiritBullet bulletInOverridePrefab = null!;
    public MirrorController mirrorParentOverridePrefab = null!, mirrorParentPrefab = null!;

    /// <summary>With any, the spirits of a cast stand on these.</summary>
    public Vector2[] listPositionIce = [];

    private const int Rows = 3;

    private static readonly Vector2 PlaceOfMirrors = new(0, 5);

    private readonly List<IceSpiritBullet> arrIcySpiritBullet = [];
    private readonly List<IceSpiritBullet> arrBulletInOverride = [];

    protected virtual int Columns => 3;

    protected virtual float SecondsBetweenCopies => 0.1f;

    /// <summary>For each life of the boss.</summary>
    public void Fill(BossWarTurtleAction bossObj)
    {
        // Comes first, since a filling left over from the last life would go on adding to the
        // cleared lists and shift their indices.
        StopAll();
        arrIcySpiritBullet.Clear();
        arrBulletInOverride.Clear();
        _ = Run(InitSpriritBullet(bossObj));
    }

    public void ActiveBullet(int phase, int number, Vector2 position)
    {
        // Without the column check a number would run into the next row: with 3 columns, phase 0
        // and number 3 give index 3, the first spirit of phase 1. Phase 1 and number 2 give 5, the
        // last of its own row.
        if (phase is < 0 or >= Rows || number < 0 || number >= Columns) return;
        // Drawn anew for each spirit, so two of them may get the same place.
        if (listPositionIce.Length > 0) position = listPositionIce[Rng.Play.Range(0, listPositionIce.Length)];
        arrIcySpiritBullet.ElementAtOrDefault(phase * Columns + number)?.ShowAt(position);
    }

    public void ActiveBulletInOverride(int number, Vector2 position) => arrBulletInOverride.ElementAtOrDefault(number)?.ShowAt(position);

    private IEnumerator InitSpriritBullet(BossWarTurtleAction bossObj)
    {
        // Goes one round beyond the rows, and that round fills the storm's list. ActiveBullet's
        // index relies on this order, row by row. At 0.1 seconds a copy, a round takes 0.4, so the
        // storm's mirrors come after about 1.6 seconds and the others after 1.7.
        for (var row = 0; row <= Rows; row++)
        {
            for (var column = 0; column < Columns; column++)
            {
                if (row < Rows) arrIcySpiritBullet.Add(bossObj.Make(icySpiritBullet[row], Object.Position));
                else arrBulletInOverride.Add(bossObj.Make(bulletInOverridePrefab, Object.Position));
                if (SecondsBetweenCopies > 0) yield return Wait.Seconds(SecondsBetweenCopies * (column == Columns - 1 ? 2 : 1));
            }
        }
        (bossObj.mirrorControllerOverride = bossObj.Make(mirrorParentOverridePrefab, PlaceOfMirrors)).Object.Active = true;
        if (SecondsBetweenCopies > 0) yield return Wait.Seconds(SecondsBetweenCopies);
        (bossObj.mirrorController = bossObj.Make(mirrorParentPrefab, PlaceOfMirrors)).Object.Active = true;
    }
}

/// <summary>The twin's: longer rows, all made at once.</summary>
public sealed class IceSpiritControllerNew : IceSpiritController
{
    protected override int Columns => 5;

    protected override float SecondsBetweenCopies => 0;
}

/// <summary>A small enemy that stays where the turtle puts it, looks at the ship and fires until it is shot or melts.</summary>
public sealed class IceSpiritBullet : Behaviour
{
    public BrxShotCtrl? gun;
    public Particles? effect, effectShoot;
    public SceneObject child = null!;
    public float timeHide = 6, timeDelayShoot = 2;

    private const float SecondsOfGrace = 0.75f;

    private EnemyAction2017 enemyIns => field ??= Object.Need<EnemyAction2017>();
    private Shape collider => field ??= Object.Need<Shape>();

    // Hidden with its boss's field, it still has to leave the level's count.
    protected override void OnDisable()
    {
        if (enemyIns.State == EnemyState.Started) enemyIns.Die(EnemyKilledBy.TimeOut);
    }

    protected override void OnUpdate()
    {
        if (child.Active && BattleTargets.Player is { } player) HelperWexo.LookAtToDirection(player.Position - child.Position, child, 1000);
        if (enemyIns.currentHP < 1 || enemyIns.State == EnemyState.InPool) HideBullet();
    }

    public void ShowAt(Vector2 position)
    {
        // A spirit still on the field is hidden first, so that OnDisable ends its old life before
        // Restart begins a new one.
        HideBullet();
        (Object.Position, Object.Active) = (position, true);
        enemyIns.Restart();
        enemyIns.FillWithoutTurn();
        collider.Enabled = false;
        effect.ShowAndPlay();
        this.After(SecondsOfGrace, spirit => spirit.collider.Enabled = true);
        StartShoot();
        this.After(timeHide, spirit => spirit.HideBullet());
    }

    public void Shoot() => gun?.StartIfIdle();

    public void HideBullet() => Object.Active = false;

    /// <summary>
    /// Calls itself again after each shot. The delay is at least one step, so a delay of 0 cannot
    /// make it go round within a frame. With the defaults, shots come about 2 and 4 seconds after
    /// ShowAt, and the spirit goes at 6.
    /// </summary>
    private void StartShoot()
    {
        effectShoot?.Play();
        this.After(MathF.Max(timeDelayShoot, Time.StepSeconds), spirit =>
        {
            spirit.Shoot();
            spirit.StartShoot();
        });
    }
}

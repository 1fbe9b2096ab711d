/*
 * Runs the owl's fire balls and laser balls, and holds the data that places the fire balls. A fire
 * ball is switched on by its owner, glides to its start and then flies its eight; hits reach it
 * through BallCollision, which lowers its health and bursts it at zero. A laser ball keeps no
 * order of its own: its owner calls for the warning and the beam, and has to time them. Both kinds
 * are shown again after use, so they reset their state when they appear.
 */
using System.Collections;

namespace GAME_ZIZUR._5Pello.Scripts.BossOwl.Weapon.Ball;

/// <summary>A ball of fire with health of its own, which flies an eight and shoots when its owl says so.</summary>
public sealed class BallFire : Behaviour
{
    public BrxShotCtrl[] gunCtrlList = [];
    public Particles fx_exp = null!;
    public EnemyHPbar? enemyHPBar;

    /// <summary>Laps in ten seconds.</summary>
    public float speed = 2;

    public SceneObject look = null!;

    private readonly FigureOfEight _eight = new();

    public float maxHp { get; private set; }
    public float currentHp { get; set; }
    public bool isDestroy { get; private set; }

    /// <summary>
    /// Refills the health from maxHp, so setMaxHp has to run before the ball is switched on.
    /// </summary>
    protected override void OnEnable() => (isDestroy, currentHp, look.Active, Object.Need<Shape>().Enabled) = (false, maxHp, true, true);

    public void BelongTo(BossAction boss) => Object.Need<BallCollision>().baseEnemy = boss;

    public void StartShot() => gunCtrlList[0].StartIfIdle();

    public void setMaxHp(float value) => maxHp = value;

    public void MoveRandom(Vector2 start, float timeDelay, float minX, float maxX, float minY, float maxY)
    {
        StopAll();
        _ = Run(StartMoveRandom(start, timeDelay, new Vector2(minX, minY), new Vector2(maxX, maxY)));
    }

    /// <summary>
    /// The look and the shape go at once, but the object stays active for another second. A caller
    /// that seeks living balls must therefore test isDestroy too.
    /// </summary>
    public new void Destroy()
    {
        (isDestroy, look.Active, Object.Need<Shape>().Enabled) = (true, false, false);
        StopAll();
        Tweens.KillAll(Object);
        fx_exp.ShowAndPlay();
        SoundManager.SoundEnemyDie(null);
        this.After(1, static ball => ball.Object.Active = false);
    }

    private IEnumerator StartMoveRandom(Vector2 start, float timeDelay, Vector2 least, Vector2 most)
    {
        _ = Object.MoveTo(start, 1);
        yield return Wait.Seconds(1);
        _eight.Draw(start, least, most);
        yield return Wait.Seconds(timeDelay + 0.75f);
        // One lap takes 10 / speed seconds, so 5 at a speed of 2.
        yield return _eight.Fly(Object, 10 / speed);
    }
}

/// <summary>The hit side of a ball of fire. Beams pass it by.</summary>
public sealed class BallCollision : EnemyCollisionBase
{
    public override bool IsPart => true;

    private BallFire ballFire => field ??= Object.Need<BallFire>();

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        // A second hit may arrive after the one that burst the ball; without this it would burst
        // twice.
        if (ballFire.isDestroy) return;

        ballFire.currentHp -= BeforeTakeDamage(damage);
        // The cast drops fractions, so a maximum of 0.5 would become 0; the bar gets 1 at least.
        ballFire.enemyHPBar?.ChangeHPBar((long)ballFire.currentHp, Math.Max(1, (long)ballFire.maxHp));
        if (ballFire.currentHp <= 0) ballFire.Destroy();
        AfterTakeDamage(damage, fromServer);
    }

    public override void LaserOnOnLaserHitTriggeredEnemy(BulletDataBase laserPower)
    {
    }
}

/// <summary>Where one ball of fire flies first, and how wide its eight may be.</summary>
[SettingsGroup]
public sealed class BallPosition
{
    public Vector2 initPosition;
    /// <summary>
    /// timeDelay adds to a fixed rest of 0.75 seconds between arrival and flight.
    /// </summary>
    public float timeDelay, minX, maxX, minY, maxY;
}

/// <summary>The places of all five in one phase.</summary>
[SettingsGroup]
public sealed class SetBallPosition
{
    /// <summary>
    /// Read by the ball's index, so each fire ball needs an entry.
    /// </summary>
    public List<BallPosition> listBallPosition = [];
}

/// <summary>Marks a place of a ball of fire.</summary>
public sealed class BallFirePosition : Behaviour;

/// <summary>A ball that shows its lines, and then burns along them for a moment.</summary>
public sealed class BallLaze : Behaviour
{
    public Particles fx_ball = null!;
    public SceneObject laze = null!, warningLine = null!;
    public Sprite spr = null!;

    private const float SecondsToFade = 0.5f;

    private List<LineDrawer> _lines = [];
    private Routine? _warning;

    protected override void OnWake() => _lines = warningLine.GetAll<LineDrawer>(alsoInactive: true);

    /// <summary>Comes down from the top edge.</summary>
    public void Descend(Vector2 place)
    {
        (Object.Position, Object.Active) = (place with { Y = 8 }, true);
        Appear();
        _ = Object.MoveTo(place, 1);
    }

    public void Appear() => Show(true);

    public void Disappear()
    {
        if (!InPlay) return;

        if (!spr.IsHidden) fx_ball.ShowAndPlay();
        Show(false);
    }

    public void Warning()
    {
        // The next warning may come before the last has run its 1.75 seconds; two at once would
        // both set the alpha.
        _warning?.Stop();
        _warning = Run(StartWarning());
    }

    public void ShotLaze()
    {
        laze.Active = true;
        this.After(0.5f, static ball => ball.laze.Active = false);
    }

    private void Show(bool isShown)
    {
        // A stopped warning no longer reaches its own last step, so its lines are put out below.
        StopAll();
        spr.IsHidden = !isShown;
        Object.Need<Shape>().Enabled = isShown;
        laze.Active = false;
        warningLine.Active = false;
    }

    private IEnumerator StartWarning()
    {
        warningLine.Active = true;
        Dim(1);
        yield return Wait.Seconds(1.25f);
        for (var left = SecondsToFade; left > 0; left -= Time.Delta)
        {
            // With 0.25 of the 0.5 seconds left, the lines are at half strength.
            Dim(left / SecondsToFade);
            yield return null;
        }

        warningLine.Active = false;
    }

    private void Dim(float alpha)
    {
        foreach (var line in _lines) line.Tint = line.Tint.WithAlpha(alpha);
    }
}

/*
 * Holds the Valkyrie's blade weapons: the sword that hunts the ship in her entrance and later
 * burns downwards, the blades that fall from above, and the rows of cuts across the field. Her
 * skills start them and her ResetData stops them, which may happen at any moment. Each is used
 * again and again, so a new start first ends the timers or movements left from the last one. Hit
 * areas mostly come on only after a warning or a charge.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Her sword. It comes before her and strikes at the ship alone; afterwards it burns straight down.</summary>
public sealed class BossValkyrieBladeController : Behaviour, IBossPart
{
    public int timeAttackPlayer = 2;
    public float speedMove = 14;
    public Particles fx_start = null!, fx_charge = null!, fx_trail = null!;
    public EdgeShape colliderBlade = null!;
    public Sprite stateSpr = null!;
    public Trail Streak = null!;

    /// <summary>Shown before it strikes or burns, and while it burns.</summary>
    public SceneObject Sign = null!, Ray = null!;

    private const float Length = 0.6f, LengthOfBeam = 8;

    /// <summary>
    /// Where the sword hangs on her, taken once on waking; the entrance and every restart bring it
    /// back here.
    /// </summary>
    private Vector2 _home;
    private Routine? _beam;

    public bool IsAttackDone { get; private set; }

    protected override void OnWake() => _home = Object.LocalPosition;

    public void OnBossRestart()
    {
        // Must be false before the entrance, which waits for it to turn true.
        IsAttackDone = false;
        stateSpr.Tint = Colour.White.WithAlpha(0);
        Streak.IsDrawing = false;
        Object.LocalPosition = _home;
        Object.LocalRotation = 0;
        StopLaser();
    }

    public void AttackPlayer() => _ = Run(StartAtkPlayer());

    public void ShotLaser(float timeCharge)
    {
        StopLaser();
        _beam = Run(StartShot(timeCharge));
    }

    public void StopLaser()
    {
        // Also reached with no beam burning, and from the end of StartShot itself.
        _beam?.Stop();
        fx_charge.StopAndHide();
        fx_trail.Stop();
        Reach(0.1f, Length);
    }

    /// <summary>
    /// The blade points down when unturned, hence the 90 degrees: straight down gives 0, and to the
    /// right gives 90.
    /// </summary>
    public static float RotateLookAt(Vector2 direction) => Angles.Of(direction) + 90;

    /// <summary>
    /// The warning goes out in either case. The ray shows only for an edge longer than the resting
    /// 0.6, so the same call lights and ends the beam.
    /// </summary>
    private void Reach(float radius, float length) =>
        (colliderBlade.Radius, colliderBlade.Points[1], Sign.Active, Ray.Active) = (radius, new Vector2(0, -length), false, length > Length);

    private IEnumerator StartAtkPlayer()
    {
        fx_start.ShowAndPlay();
        SoundManager.SoundBossHadesBlade();
        stateSpr.Tint = Colour.White;
        yield return Wait.Seconds(2);
        Streak.IsDrawing = colliderBlade.Enabled = true;
        for (var strike = 0; strike < timeAttackPlayer; strike++)
        {
            // The extra 0.15 seconds carry the sword past the ship by 14 * 0.15 = 2.1 units. From
            // 7 units away it flies 0.65 seconds and covers 9.1.
            var seconds = Vector2.Distance(Object.Position, TemplateRunner.Ship) / speedMove + 0.15f;
            // The way is fixed before the 0.6 seconds of turning, so a ship that moves during the
            // warning can get clear.
            var way = BossAim.Way(Object.Position, TemplateRunner.Ship);
            _ = Object.TurnShortest(RotateLookAt(way), 0.6f);
            Sign.Active = true;
            yield return Wait.Seconds(0.6f);
            SoundManager.SoundBossHadesDagger();
            _ = Object.MoveTo(Object.Position + way * (speedMove * seconds), seconds).Ease(Ease.Linear);
            yield return Wait.Seconds(seconds);
            Sign.Active = false;
        }

        yield return Wait.Seconds(0.5f);
        Streak.IsDrawing = colliderBlade.Enabled = false;
        _ = Object.TurnShortest(0, 1);
        _ = Object.MoveLocalTo(_home, 1);
        yield return Wait.Seconds(1);
        // Set only once the sword is home again, since StartAppearAction then goes on to show her.
        IsAttackDone = true;
    }

    private IEnumerator StartShot(float timeCharge)
    {
        fx_charge.ShowAndPlay();
        Sign.Active = true;
        yield return Wait.Seconds(timeCharge);
        fx_charge.StopAndHide();
        fx_trail.Play();
        Reach(0.5f, LengthOfBeam);
        SoundManager.SoundLaser();
        yield return Wait.Seconds(1);
        StopLaser();
    }
}

/// <summary>A blade that takes shape above the field, and falls.</summary>
public sealed class BossValkyrieBladeDown : Behaviour
{
    public BrxShotCtrl? gun;
    public FigureMaterial material = null!;

    private float _speed;

    protected override void OnUpdate() => Object.Position -= new Vector2(0, _speed * Time.Delta);

    public void Spawn(float pointStart, float timeCharge)
    {
        // Ends timers from the last use, which could otherwise hide the blade while it takes
        // shape.
        StopAll();
        (_speed, Object.Position, Object.Active, Object.Need<Shape>().Enabled) = (0, new Vector2(pointStart, 4), true, false);
        material[FigureMaterial.DissolvePower] = 0;
        material.Blend(FigureMaterial.DissolvePower, 1, timeCharge);
        _ = Object.MoveTo(new Vector2(pointStart, 5), timeCharge);
        // It cannot hurt until it is fully formed, after rising from 4 to 5.
        this.After(timeCharge, static blade => blade.Object.Need<Shape>().Enabled = true);
    }

    public void Attack(float speedMove)
    {
        // Ends the rise, which would pull against the fall in OnUpdate.
        Tweens.KillAll(Object);
        _speed = speedMove;
        gun?.StartIfIdle();
        // Time enough to leave the field at a good speed: at 10 it falls 15 units, from 5 to -10.
        this.After(1.5f, static blade => blade.Object.Active = false);
    }

    public void Despawn()
    {
        // ResetData calls this for every blade, also for those at rest.
        if (!InPlay) return;

        StopAll();
        _speed = 0;
        material.Blend(FigureMaterial.DissolvePower, 0, 0.2f);
        this.After(0.2f, static blade => blade.Object.Active = false);
    }
}

/// <summary>Rows of cuts across the whole field. All rows are shown, one after the other, before the first is cut.</summary>
public sealed class BossValkyrieSlashLaser : Behaviour, IWeapon, IDanger
{
    public BossValkyrieSlashElement elementSlashingPrefabs = null!;

    private const float HalfWidth = 4.5f, HalfHeight = 7.5f;

    /// <summary>
    /// Grows to the largest row asked for and is used again for each row, so it may hold more cuts
    /// than numberSlashing.
    /// </summary>
    private readonly List<BossValkyrieSlashElement> _elements = [];
    private readonly List<Position> _lines = new(32);
    /// <summary>
    /// _nextRow is -1 while no row is shown or cut. _count runs on from call to call, and whether
    /// it is odd or even decides if a line is upright or across.
    /// </summary>
    private int _count, _nextRow = -1;

    /// <summary>From one row to the next.</summary>
    public float timeDelay { get; set; }

    public int numberSlashing { get; set; }

    /// <summary>Rows.</summary>
    public int numberTimeCall { get; set; }

    protected override void OnWake() => Dangers.Join(this);

    protected override void OnDisable() => _nextRow = -1;

    /// <summary>The action is called as each row is cut.</summary>
    public void StartAction(Action? anim)
    {
        // Comes first, so that an earlier sequence cannot go on reading _lines while it is filled
        // anew.
        CeaseFire();
        while (_elements.Count < numberSlashing) _elements.Add(elementSlashingPrefabs.Object.Copy(Object).Need<BossValkyrieSlashElement>());
        _ = Run(SlashingAction(anim));
    }

    public void CeaseFire()
    {
        StopAll();
        _nextRow = -1;
        foreach (var element in _elements) element.Rest();
    }

    /// <summary>Upright and across by turns.</summary>
    public Position RandomPointTotal() => ++_count % 2 == 1
        ? new Position(RandomVector3(-HalfWidth, HalfWidth, HalfHeight, HalfHeight), RandomVector3(-HalfWidth, HalfWidth, -HalfHeight, -HalfHeight))
        : new Position(RandomVector3(-HalfWidth, -HalfWidth, -HalfHeight, HalfHeight), RandomVector3(HalfWidth, HalfWidth, -HalfHeight, HalfHeight));

    /// <summary>
    /// Equal bounds pin a coordinate to the edge of the field.
    /// </summary>
    public static Vector2 RandomVector3(float miX, float maX, float miY, float maY) => new(Rng.Play.Range(miX, maX), Rng.Play.Range(miY, maY));

    /// <summary>What a careful player remembers: the row that cuts now, and the next.</summary>
    public void MarkDanger(List<DangerZone> zones)
    {
        if (_nextRow < 0) return;

        for (var i = Math.Max(0, _nextRow - 1) * numberSlashing; i < Math.Min(_lines.Count, (_nextRow + 1) * numberSlashing); i++)
            zones.Add(new DangerZone(_lines[i].startPoint, _lines[i].endPoint, 0.15f));
    }

    private IEnumerator SlashingAction(Action? anim)
    {
        _lines.Clear();
        for (var i = 0; i < numberTimeCall * numberSlashing; i++) _lines.Add(RandomPointTotal());
        // The lines are settled before this pause but not yet shown: 3 rows at 0.5 wait 1.6
        // seconds.
        yield return Wait.Seconds(numberTimeCall * timeDelay + 0.1f);
        yield return SlashingWarning(anim);
    }

    private IEnumerator SlashingWarning(Action? anim)
    {
        _nextRow = 0;
        for (var row = 0; row < numberTimeCall; row++)
        {
            // Each row uses the same elements, so its warning takes the place of the one before.
            for (var i = 0; i < numberSlashing; i++) Lay(row, i).Warning();
            yield return Wait.Seconds(timeDelay);
        }

        foreach (var element in _elements) element.WarningEnd();
        while (_nextRow < numberTimeCall)
        {
            anim?.Invoke();
            for (var i = 0; i < numberSlashing; i++) Lay(_nextRow, i).SlashingAction();
            // Raised before the wait, so that MarkDanger still counts the row just cut.
            _nextRow++;
            yield return Wait.Seconds(timeDelay);
        }

        _nextRow = -1;
    }

    private BossValkyrieSlashElement Lay(int row, int number)
    {
        var element = _elements[number];
        (element.StartPoint, element.EndPoint) = _lines[row * numberSlashing + number];
        element.Object.Position = Vector2.Zero;
        return element;
    }

    public readonly record struct Position(Vector2 startPoint, Vector2 endPoint);
}

/// <summary>One cut: its line, and then its streak.</summary>
public sealed class BossValkyrieSlashElement : Behaviour
{
    public LineDrawer sign = null!;
    public Trail trail = null!;
    public EdgeShape edgeCollider = null!;

    public Vector2 StartPoint { get; set; }
    public Vector2 EndPoint { get; set; }

    protected override void OnEnable() => Rest();

    public void Warning() => sign.Show(StartPoint, EndPoint);

    public void WarningEnd() => sign.Enabled = false;

    public void Rest()
    {
        StopAll();
        (sign.Enabled, edgeCollider.Enabled) = (false, false);
    }

    /// <summary>
    /// The radius is a little under the 0.15 that MarkDanger reports.
    /// </summary>
    public void SetColliderActive() =>
        (edgeCollider.Radius, edgeCollider.Points[0], edgeCollider.Points[1], edgeCollider.Enabled) = (0.1f, StartPoint, EndPoint, true);

    public void SlashingAction()
    {
        var way = EndPoint - StartPoint;
        // Rows may follow each other in less than the half second the hit area lasts; the old
        // timer would then switch off the new cut.
        StopAll();
        Tweens.KillAll(trail.Object);
        // The streak starts a whole length before the line and ends half a length beyond it. Clear
        // comes after this jump, so that the jump itself leaves no trace.
        trail.Object.LocalPosition = StartPoint - way;
        trail.Clear();
        SetColliderActive();
        SoundManager.SoundBossHadesDagger();
        _ = trail.Object.MoveLocalTo(StartPoint + way * 1.5f, 0.3f);
        this.After(0.5f, static cut => cut.edgeCollider.Enabled = false);
    }
}

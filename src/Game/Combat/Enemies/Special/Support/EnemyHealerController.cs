/*
 * Runs a healer through a cycle of search, follow and heal. StartHealerLoop begins it once,
 * GetEnemy picks a patient or waits to look again, and FollowParent stores the patient in _now.
 * From then on OnUpdate flies beside the patient and counts the seconds until HealerSuccess fills
 * its health. MoveOn clears _now and books the next search, whether the healing succeeded or was
 * broken off.
 */
namespace Quorvel.Game.Combat;

/// <summary>Flies to the enemy with the least health, snakes aside, and, if it is left alone for long enough, gives it all of its health back.</summary>
public sealed class EnemyHealerController : EnemyTrick
{
    public float timeHealer = 4, speedFollow = 4;

    /// <summary>Between 1 and this distance from its patient it stays where it is.</summary>
    public float distance = 1;

    /// <summary>The rest before the next search.</summary>
    public float timeDelay = 2;
    public SceneObject timeHP = null!;
    public Sprite sFilledTime = null!;
    public LineDrawer line = null!;

    /// <summary>Shown on the patient.</summary>
    public SceneObject? fxRegen;

    private const float Reach = 10, Beside = 1.5f, NearTop = 3.5f;

    private readonly List<Shape> _near = new(16);
    private Heal _now;

    public EnemyAction2017? objectFollow => _now.Patient.Object?.Get<EnemyAction2017>();

    protected override void OnEnable() => PutAway();

    protected override void OnDisable() => PutAway();

    protected override void OnUpdate()
    {
        if (!_now.IsUnderWay) return;
        // Without a patient, or once the healer has left its started state, the healing ends with
        // nothing given.
        if (_now.Patient.Object is not { } patient || Enemy.State != EnemyState.Started)
        {
            MoveOn();
            return;
        }

        var (place, away) = (patient.Position, Vector2.Distance(patient.Position, Object.Position));
        // The target is a spot 1.5 aside and 1.5 above, flipped to the left or below by the
        // patient's place: one at (2, 4) is approached at (0.5, 2.5).
        if (away > distance || away < 1)
            Object.FlyTowards(place + new Vector2(place.X > Beside ? -Beside : Beside, place.Y > NearTop ? -Beside : Beside), speedFollow);
        line.Span(Object.Position, place);
        _now.Seconds += Time.Delta;
        // The gauge empties as time runs: 1 of 4 seconds leaves 0.75.
        sFilledTime.FillAmount = 1 - _now.Seconds / timeHealer;
        if (_now.Seconds >= timeHealer) HealerSuccess();
    }

    /// <summary>Its pace is <see cref="timeDelay"/>, whatever a level asks for.</summary>
    public void StartHealerLoop(float timeLoop)
    {
        // A second call must not start a second chain of searches, as a chain renews itself
        // through SearchLater.
        if (Enemy.FirstTime(nameof(StartHealerLoop))) GetEnemy();
    }

    public void GetEnemy()
    {
        _near.Clear();
        Contacts.Circle(Object.Position, Reach, _near, 1u << BattleLayers.Enemy);
        // Compares health as a number, not as a share of the maximum: 40 of 40 is chosen before 50
        // of 1000. Healers, this one included, are left out, and with nobody left MinBy gives
        // null.
        var patient = _near.Select(shape => shape.Object.Get<EnemyAction2017>()).OfType<EnemyAction2017>()
            .Where(one => one is { enemyInScreen: true, fxDie: false } and not ISnakePart && one.Get<EnemyHealerController>() == null)
            .MinBy(one => one.currentHP);
        if (patient != null && Enemy.State == EnemyState.Started) FollowParent(patient);
        else SearchLater();
    }

    public void FollowParent(EnemyAction2017 patient)
    {
        Enemy.StepOut();
        Enemy.Pose("isBuff", true);
        timeHP.Active = true;
        var glow = fxRegen == null ? default : new Held(BattlePools.ExplosionPool.Spawn(fxRegen, parent: patient.Object));
        _now = new Heal { IsUnderWay = true, Patient = new Held(patient.Object), Glow = glow };
    }

    public void HealerSuccess()
    {
        if (objectFollow is { fxDie: false } patient)
        {
            patient.currentHP = patient.maxHP;
            patient.enemyHpBarIns?.ChangeHPBar(patient.currentHP, patient.maxHP);
            SoundManager.SoundHealer();
        }

        MoveOn();
    }

    private void MoveOn()
    {
        PutAway();
        Enemy.Pose("isBuff", false);
        Enemy.ReturnToPath();
        SearchLater();
    }

    private void SearchLater() => _ = Delay(MathF.Max(timeDelay, Time.StepSeconds), GetEnemy);

    private void PutAway()
    {
        // The glow is reached through _now, so it goes back before _now is cleared.
        Pools.Return(_now.Glow.Object);
        _now = default;
        (timeHP.Active, sFilledTime.FillAmount) = (false, 1);
        line.Clear();
    }

    private struct Heal
    {
        public bool IsUnderWay;
        public Held Patient, Glow;
        public float Seconds;
    }
}

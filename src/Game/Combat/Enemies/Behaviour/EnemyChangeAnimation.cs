namespace Quorvel.Game.Combat;

/// <summary>
/// An enemy's attack, step by step: it winds up, fires, stops and flies on. A pose may call the steps at its own marks;
/// what nobody calls comes by itself after the times given here, so that no attack hangs.
/// </summary>
public sealed partial class EnemyChangeAnimation : Behaviour, IChecksSettings
{
    /// <summary>Whose steps it takes, see <see cref="AttackKind"/>; its enemy's ID unless one is named.</summary>
    public string typeEnemy = "";

    /// <summary>How long each step before the shot lasts: the player sees it coming.</summary>
    public float WindUpSeconds = 0.4f;

    /// <summary>The longest that its guns may fire.</summary>
    public float FireSeconds = 2;

    /// <summary>How long it stays where it fired.</summary>
    public float RestSeconds = 0.3f;

    /// <summary>Only the first gun of the set fires.</summary>
    public bool FirstGunOnly;
    public string SoundFire = "Bullet";

    /// <summary>The green arrow's shiver before its shot, and the virus's frenzy.</summary>
    public TweenPosition? tween_MuiTenXanh_Rung;
    public Particles? fx_VirusCrazy;

    private const float SecondsOfLateResume = 0.31f;

    private EnemyAction2017 _enemy = null!;
    private AttackKind? _kind;
    private Poses? _poses;
    private IStunned? _shield;
    private Routine? _trial;
    private Step _step;
    private double _stepEnds;
    private double _earliestEnd;

    // No kind delays more than one thing in an attack.
    private (Act Acts, double At) _due;

    private enum Step { Idle, One, Two, Three, SecondOne, SecondTwo, SecondThree }

    /// <summary>A move that belongs to its attack.</summary>
    public Tween? myTween { get; set; }

    private List<BrxShotCtrl> Guns => _enemy.gunCtrlList;

    private bool IsStunned => _kind is { CanBeStunned: true } && _shield is { isStun: true };

    protected override void OnWake()
    {
        _enemy = Object.GetInParent<EnemyAction2017>()!;
        _kind = AttackKind.Of(KindName(_enemy));
        _poses = Object.GetInChildren<Poses>();
        _shield = _enemy.Object.GetInChildren<IStunned>(alsoInactive: true);
    }

    protected override void OnDisable() => (_step, _due) = (Step.Idle, default);

    protected override void OnUpdate()
    {
        if (_due.Acts != Act.Nothing && Time.Now >= _due.At - 1e-6) PerformDue();
        if (_step == Step.Idle || Time.Now < _earliestEnd - 1e-6) return;
        if (Time.Now < _stepEnds - 1e-6 && Guns.Exists(gun => gun.shooting)) return;
        switch (_step)
        {
            case Step.One: ChangeAnim_Atk_Step2(); break;
            case Step.Two: ChangeAnim_Atk_Step3(); break;
            case Step.Three: ChangeAnim_Atk_To_Idle(); break;
            case Step.SecondOne: ChangeAnimBigBugStep2(); break;
            case Step.SecondTwo: ChangeAnimBigBugStep3(); break;
            default: ChangeAnimBigBugIdle(); break;
        }
    }

    public void ChangeAnim_Atk_Step1()
    {
        if (_kind == null || _step != Step.Idle || !Take(Step.One, _kind.One, "isAttack1", WindUpSeconds)) return;
        if (_kind.IsLogged && Guns.Count > 0) Log.Info(KeptText.Of(Object.Name, "Shoot"));
        if (!_kind.One.Fires) _enemy.Body?.WindUp(_kind.SecondsToShot(WindUpSeconds));
    }

    public void ChangeAnim_Atk_Step2()
    {
        if (_kind != null && _step == Step.One) Take(Step.Two, _kind.Two, "isAttack2", _kind.Two.Fires ? 0 : WindUpSeconds);
    }

    public void ChangeAnim_Atk_Step3()
    {
        if (_kind != null && _step == Step.Two) Take(Step.Three, _kind.Three, "isAttack3", RestSeconds);
    }

    public void ChangeAnim_Atk_To_Idle()
    {
        if (_kind != null && _step != Step.Idle) Take(Step.Idle, _kind.Idle, "isIdle", 0);
    }

    /// <summary>The big bugs' second attack, with their second gun.</summary>
    public void ChangeAnimBigBugStep1()
    {
        if (Take(Step.SecondOne, Act.Show, "isAttack2.1", WindUpSeconds)) _enemy.Body?.WindUp(WindUpSeconds);
    }

    public void ChangeAnimBigBugStep2() => Take(Step.SecondTwo, Act.Show | Act.StartSecond, "isAttack2.2", 0);

    public void ChangeAnimBigBugStep3() => Take(Step.SecondThree, Act.Show, "isAttack2.3", RestSeconds);

    public void ChangeAnimBigBugIdle() => Take(Step.Idle, Act.Show | Act.Resume, "isIdle", 0);

    /// <summary>As in the first moment of a life.</summary>
    public void ResetAnimator()
    {
        (_step, _due) = (Step.Idle, default);
        _poses?.Reset();
        EndLook();
    }

    private string KindName(EnemyAction2017 enemy) => typeEnemy.Length > 0 ? typeEnemy : enemy.ID;

    /// <summary>False when a stun has ended the attack instead.</summary>
    private bool Take(Step step, AttackStep what, string pose, float seconds)
    {
        if (IsStunned)
        {
            _step = Step.Idle;
            _poses?.Trigger("isStun");
            return false;
        }
        _step = step;
        _earliestEnd = Time.Now + what.After + MathF.Max((what.Acts & Act.EndsSoon) != 0 ? SecondsOfLateResume : seconds, Time.StepSeconds);
        _stepEnds = what.Fires && (what.Acts & Act.EndsSoon) == 0 ? Time.Now + what.After + FireSeconds : _earliestEnd;
        if ((what.Acts & Act.Show) != 0) _poses?.Trigger(pose);
        if (what.After > 0) _due = (what.Acts, Time.Now + what.After);
        else Perform(what.Acts);
        return true;
    }

    private void PerformDue()
    {
        var acts = _due.Acts;
        _due = default;
        // Its shield may have broken between the gesture and the shot.
        if (!IsStunned) Perform(acts);
    }

    private void Perform(Act acts)
    {
        if ((acts & Act.AnyStart) != 0)
        {
            _enemy.Body?.Recoil();
            SoundManager.SoundBullet(SoundFire);
        }
        for (var i = 0; i < Guns.Count; i++)
        {
            var starts = Has(Act.StartAll) ? i == 0 || !FirstGunOnly : Has(Act.StartFirst) ? i == 0 : Has(Act.StartSecond) && i == 1;
            if (starts && Guns[i].InPlay) Guns[i].StartShotRoutine();
            if (Has(Act.StopAll) || (Has(Act.StopFirst) && i == 0)) Guns[i].StopShotRoutine();
        }
        if (Has(Act.BeginLook)) BeginLook();
        if (Has(Act.EndLook)) EndLook();
        if (Has(Act.Resume)) _enemy.FlyOn();
        if (Has(Act.ResumeLate)) _due = (Act.Resume, Time.Now + SecondsOfLateResume);
        if (Has(Act.SecondAttack)) ChangeAnimBigBugStep1();

        bool Has(Act act) => (acts & act) != 0;
    }

    private void BeginLook()
    {
        tween_MuiTenXanh_Rung?.Restart();
        fx_VirusCrazy?.Play();
    }

    private void EndLook()
    {
        fx_VirusCrazy?.Stop();
        if (tween_MuiTenXanh_Rung is not { } shiver) return;
        shiver.Pause();
        shiver.Object.LocalPosition = Vector2.Zero;
    }
}

/// <summary>An enemy's shield that leaves it dazed when it breaks.</summary>
public interface IStunned
{
    bool isStun { get; }
}

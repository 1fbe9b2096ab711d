using System.Collections;
using System.Runtime.CompilerServices;

namespace Quorvel.Game.Bosses;

/// <summary>What a hit shows on a boss: the usual blink, the faint one of a jointed figure, or nothing.</summary>
public enum HitLook { Hull, Figure, None }

/// <summary>A boss without a table: its actions are called, by its level or by its own script, and most then repeat for the rest of its life.</summary>
public abstract class ScriptedBoss : BossAction
{
    /// <summary>The calls that open its fight, unless its level leads it.</summary>
    public EventCalls Script = new();

    /// <summary>Its own calls at the points of whatever path it flies: "2:ShootLaser".</summary>
    public EventCalls AtPoints = new();

    private const int MostPoints = 12;

    private readonly HashSet<string> _begun = [];
    private Action[] _atPoints = [];
    private float _firstSpeed;
    private int _barsAtStart = 1;
    private bool _isLed;

    /// <summary>Its weapons are heard by themselves.</summary>
    protected ScriptedBoss() => ShotSound = "";

    public override int PhaseCount => Get<BossCollisionBase>() is { SecondFormDivisor: > 0 } ? 2 : 1;

    protected virtual HitLook Look => HitLook.Hull;

    /// <summary>A bar goes whenever its share of the whole health is gone: one a hit at most, and the next begins full.</summary>
    protected virtual bool CountsBarsByShare => false;

    protected override void OnWake()
    {
        base.OnWake();
        _firstSpeed = M_SplineMove.Speed;
        _atPoints = [.. Enumerable.Range(0, MostPoints).Select(point => (Action)(() => AtPoints.Invoke(point)))];
    }

    /// <summary>For this life its level calls its actions, and its own script rests.</summary>
    [EnemyAction]
    public void FollowLevel() => _isLed = true;

    [EnemyAction]
    public override void StartBossAction()
    {
        if (_isLed || !IsFree || !_begun.Add(nameof(StartBossAction))) return;
        for (var point = 0; point < MostPoints; point++) M_SplineMove.AtWaypoint(point, _atPoints[point]);
        Script.Invoke();
        // Its shield fell while it came in.
        if (this is IShieldedBoss { shieldIsActive: false }) M_SplineMove.Pause();
    }

    public override void OnSecondForm() => phaseBoss = 1;

    public override void EffectHit()
    {
        if (Look == HitLook.Hull) base.EffectHit();
        else if (Look == HitLook.Figure) Rig?.Flash(SecondsOfBlend, HitEffectBlend);
    }

    public override void SetHpBoss()
    {
        base.SetHpBoss();
        _barsAtStart = numberHealbar;
    }

    public override void CheckChangeHealbar()
    {
        if (!CountsBarsByShare) base.CheckChangeHealbar();
        else if (numberHealbar > 1 && (numberHealbar - 1) * (double)maxHP / _barsAtStart >= currentHP)
            (numberHealbar, currentHpPhase) = (numberHealbar - 1, maxHpPhase);
    }

    protected override void OnLifeBegins()
    {
        _begun.Clear();
        (_isLed, M_SplineMove.Speed) = (false, _firstSpeed);
        // The clan war sets no bars.
        if (CountsBarsByShare) currentHpPhase = maxHpPhase = maxHP / (_barsAtStart = Math.Max(1, numberHealbar));
    }

    /// <summary>
    /// Runs an action's loop, at its first call in a life only: later calls are ignored, their interval too. One that falls into a change of form begins after
    /// it.
    /// </summary>
    protected void Once(IEnumerator loop, [CallerMemberName] string action = "")
    {
        if (!bossFx && State == EnemyState.Started && _begun.Add(action)) _ = Run(enemyTransforming ? AfterChange(loop) : loop);
        else Routine.Discard(loop);
    }

    /// <summary>Runs one more loop at every call.</summary>
    protected void Again(IEnumerator loop)
    {
        if (IsFree) _ = Run(loop);
        else Routine.Discard(loop);
    }

    private IEnumerator AfterChange(IEnumerator loop)
    {
        while (enemyTransforming) yield return null;
        yield return loop;
    }

    /// <summary>
    /// A step now and then every so many seconds; 0 is every frame. Repeats that fall into a change of form, or that it may not make, are left out.
    /// </summary>
    protected IEnumerator Every(int seconds, Action step, Func<bool>? mayRepeat = null)
    {
        step();
        for (var wait = Wait.Seconds(seconds); ;)
        {
            yield return wait;
            if (IsFree && mayRepeat?.Invoke() != false) step();
        }
    }
}

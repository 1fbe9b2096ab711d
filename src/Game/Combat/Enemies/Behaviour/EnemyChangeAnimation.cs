namespace Quorvel.Game.Combat;

/// <summary>
/// An enemy's attack, step by step: it winds up, fires, stops and flies on. A pose may call the steps at its own marks;
/// what nobody calls comes by itself after the times given here, so that no attack hangs.
/// </summary>
public sealed class EnemyChangeAnimation : Behaviour
{
    /// <summary>How long the player sees it coming.</summary>
    public float WindUpSeconds = 0.4f;

    /// <summary>The longest that its guns may fire.</summary>
    public float FireSeconds = 2;

    /// <summary>How long it stays where it fired.</summary>
    public float RestSeconds = 0.3f;

    /// <summary>Only the first gun of the set fires.</summary>
    public bool FirstGunOnly;
    public string SoundFire = "Bullet";

    private EnemyAction2017 _enemy = null!;
    private Poses? _poses;
    private Step _step;
    private double _stepEnds;

    private enum Step { Idle, WindUp, Fire, Rest }

    protected override void OnWake()
    {
        _enemy = Object.GetInParent<EnemyAction2017>()!;
        _poses = Object.GetInChildren<Poses>();
    }

    protected override void OnDisable() => _step = Step.Idle;

    protected override void OnUpdate()
    {
        var isOver = Time.Now > _stepEnds - 1e-6;
        if (_step == Step.WindUp && isOver) ChangeAnim_Atk_Step2();
        else if (_step == Step.Fire && (isOver || !_enemy.gunCtrlList.Exists(gun => gun.shooting))) ChangeAnim_Atk_Step3();
        else if (_step == Step.Rest && isOver) ChangeAnim_Atk_To_Idle();
    }

    public void ChangeAnim_Atk_Step1()
    {
        if (_step != Step.Idle) return;
        Go(Step.WindUp, "isAttack1", WindUpSeconds);
        _enemy.Body?.WindUp(WindUpSeconds);
    }

    public void ChangeAnim_Atk_Step2()
    {
        if (_step != Step.WindUp) return;
        Go(Step.Fire, "isAttack2", FireSeconds);
        _enemy.Body?.Recoil();
        SoundManager.SoundBullet(SoundFire);
        for (var i = 0; i < _enemy.gunCtrlList.Count && (i == 0 || !FirstGunOnly); i++)
            if (_enemy.gunCtrlList[i].InPlay) _enemy.gunCtrlList[i].StartShotRoutine();
    }

    public void ChangeAnim_Atk_Step3()
    {
        if (_step != Step.Fire) return;
        foreach (var gun in _enemy.gunCtrlList) gun.StopShotRoutine();
        Go(Step.Rest, "isAttack3", RestSeconds);
    }

    public void ChangeAnim_Atk_To_Idle()
    {
        if (_step == Step.Idle) return;
        _step = Step.Idle;
        _poses?.Trigger("isIdle");
        _enemy.M_SplineMove.Resume();
    }

    /// <summary>As in the first moment of a life.</summary>
    public void ResetAnimator()
    {
        _step = Step.Idle;
        _poses?.Reset();
    }

    private void Go(Step step, string pose, float seconds)
    {
        _step = step;
        _poses?.Trigger(pose);
        _stepEnds = Time.Now + MathF.Max(seconds, Time.StepSeconds);
    }
}

/// <summary>Picks another set of guns before each attack, never the same twice in a row.</summary>
public sealed class EnemyChangeGun : Behaviour
{
    public List<TypeGunEnemy> listTypeGunEnemy = [];

    private int _chosen;

    // Every life begins with the first set.
    protected override void OnEnable() => Use(0);

    public void GetTypeGunToShoot()
    {
        if (listTypeGunEnemy.Count > 1) Use((_chosen + Rng.Play.Range(1, listTypeGunEnemy.Count)) % listTypeGunEnemy.Count);
    }

    private void Use(int set)
    {
        if (set >= listTypeGunEnemy.Count) return;
        _chosen = set;
        var guns = Object.Need<EnemyAction2017>().gunCtrlList;
        guns.Clear();
        guns.AddRange(listTypeGunEnemy[set].oneTypeGun);
    }
}

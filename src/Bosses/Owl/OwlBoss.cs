using GAME_ZIZUR._5Pello.Scripts.BossOwl.Weapon;
using GAME_ZIZUR._5Pello.Scripts.BossOwl.Weapon.Ball;
using GAME_ZIZUR._5Pello.Scripts.BossOwl.Weapon.Spear;
using GAME_ZIZUR._5Pello.Scripts.Weapon.Spear;

namespace GAME_ZIZUR._5Pello.Scripts.BossOwl.Boss;

/// <summary>An owl knight with shield and spears. Without the shield it takes half as much damage again.</summary>
public abstract partial class OwlBoss : BossTemplate
{
    public BossChangeAnim bossChangeAnim = null!;
    public BossOwlWeaponSpawner bossOwlWeaponSpawner = null!;
    public OwlShield shield = null!;

    /// <summary>The first also carries the hit box of the normal attack.</summary>
    public List<SpearController> spears = [];

    public List<SpearLinear> ListSpearLinear = [];
    public Particles fx_overdrive = null!, fx_spearAppear = null!, fx_poke = null!, fx_explosion = null!, fx_target = null!;

    /// <summary>One set for each phase; later phases take the last.</summary>
    public List<SetBallPosition> listBallPosition = [];

    [SoundName]
    public string soundAppear = "";

    public SceneObject boxColliderOverride4 = null!;

    /// <summary>Its loose shots between great blows, if it has any.</summary>
    public SceneObject? Drizzle;

    private const int Five = 5;

    private readonly List<BallFire> _activeBalls = new(Five);
    private List<SpearClone> _leftSpears = [], _rightSpears = [], _highSpears = [];
    private List<BallFire> _fireBalls = [];
    private List<BallLaze> _laserBalls = [];
    private Routine? _skill0, _skill1, _skill2, _skill3, _skill4, _skill5, _skill6, _attack, _volleys, _pokeReturn;
    private SceneObject? _pokeGun;
    private bool _isAway;

    /// <summary>The shield neither takes hits nor grows back meanwhile.</summary>
    public bool isUsingSkill { get; set; }

    public override bool IsOutOfSight => _isAway;

    /// <summary>From one row of spears to the next.</summary>
    protected abstract float RowSpacing { get; }

    /// <summary>From where it plunges.</summary>
    protected abstract float DiveHeight { get; }

    /// <summary>Where it hovers while the spears stab from the sides.</summary>
    protected abstract float WallsHeight { get; }

    /// <summary>On its arm: not broken, and not thrown either.</summary>
    protected bool HasShield => shield is { isDestroy: false, isMove: false };

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        var spawner = Make(bossOwlWeaponSpawner);
        spawner.Object.Active = true;
        _leftSpears = spawner.InitSpear(Rows(-7), 90, 1.5f, 1.9f, Five);
        _rightSpears = spawner.InitSpear(Rows(7), -90, 1.5f, 1.9f, Five);
        _highSpears = spawner.InitSpear(Rows(7), 0, 0.8f, 0.8f, Five);
        (_fireBalls, _laserBalls) = (spawner.InitBallFire(Five), spawner.InitBallLaze(2));
        Get<EnemyDamageController>()?.Adopt(spawner.Object);
        _activeBalls.Clear();
        _isAway = false;
        Detach(fx_target.Object);
        PutWeaponsAway();
    }

    [EnemyAction]
    public void AppearAction() => _ = Run(StartAppear());

    public void Skill0_Attack() => RunAnew(ref _skill0, StartSkill0_Attack());

    public void Skill0_Defend() => _ = Run(StartDefend());

    [ReadsEntry("skill1_5balls", 2, 1)]
    public void StartSkill1() => RunAnew(ref _skill1, Skill1(GetActionInPhase("skill1_5balls").dataExtra[0] * maxHP / 100));

    [ReadsEntry("skill2_5spears", 1, 2)]
    public void StartSkill2() => RunAnew(ref _skill2, Skill2());

    [ReadsEntry("skill3_maincannon")]
    public void StartSkill3() => RunAnew(ref _skill3, Skill3());

    [ReadsEntry("skill4_2balls", 1, 1)]
    public void StartSkill4()
    {
        var entry = GetActionInPhase("skill4_2balls");
        RunAnew(ref _skill4, Skill4(entry.dataExtra[0], entry.dataExtraBonus[0]));
    }

    [ReadsEntry("skill5_poke", 1)]
    public void StartSkill5() => RunAnew(ref _skill5, Skill5());

    [ReadsEntry("skill6", 1, 1)]
    public void StartSkill6() => RunAnew(ref _skill6, Skill6());

    [ReadsEntry("atk_normal")]
    public void AtkNormal() => RunAnew(ref _attack, StartAttack());

    public void RandomChooseBall() => RunAnew(ref _volleys, StartRandom());

    public new void SetCollider(bool state) => base.SetCollider(state);

    public void ShotFromShield(int timeDelay)
    {
        if (timeDelay != 0) _ = Run(StartShotFromShield(timeDelay));
    }

    public void RestorePositionGun() => _pokeReturn = Delay(8, PutPokeGunBack);

    protected override void OnBossActionStart()
    {
        base.OnBossActionStart();
        TakeNextPath();
    }

    protected override void BreakOff()
    {
        base.BreakOff();
        PutWeaponsAway();
        SetAway(false);
        SetCollider(true);
        bossChangeAnim.SetTimeScale(1);
        bossChangeAnim.PlayAnimIdle(HasShield);
        if (_fireBalls.Exists(static ball => ball is { InPlay: true, isDestroy: false })) RandomChooseBall();
    }

    private void PutWeaponsAway()
    {
        (isUsingSkill, shield.isActiveDefend, boxColliderOverride4.Active) = (false, false, false);
        Show(_highSpears, false);
        Show(_leftSpears, false);
        Show(_rightSpears, false);
        foreach (var ball in _laserBalls) ball.Disappear();
        foreach (var spear in spears) spear.Recall();
        Get<BossFollowPlayer>()?.StopFollowing();
        fx_target.StopAndHide();
        Attach(fx_poke.Object);
        PutPokeGunBack();
    }

    /// <summary>Only its figure leaps. What hangs on its body would go on shooting, and stopping shots, where it stood.</summary>
    private void SetAway(bool isAway)
    {
        if (_isAway != isAway) Drizzle.Show(!isAway);
        _isAway = isAway;
        OpenShield(!isAway);
    }

    /// <summary>A broken one stays shut until it has grown back, and a thrown one looks after itself.</summary>
    private void OpenShield(bool isOpen)
    {
        if (!shield.isMove) shield.SetCollider(isOpen && shield.currentHp > 0);
    }

    private void PutPokeGunBack()
    {
        // An earlier poke must not take the gun of this one away.
        _pokeReturn?.Stop();
        if (_pokeGun == null) return;

        Attach(_pokeGun);
        _pokeGun.Get<Sprite>()?.IsHidden = true;
    }

    private Vector2[] Rows(float x) => [.. Enumerable.Range(0, Five).Select(row => new Vector2(x, -row * RowSpacing))];

    private static void Show(List<SpearClone> spears, bool isShown)
    {
        foreach (var spear in spears) spear.Object.Active = isShown;
    }

    private void Play(string animation) => bossChangeAnim.PlayFor(HasShield, animation);

    /// <summary>Each of the six skills brings a broken shield nearer to its return.</summary>
    private void BeginSkill()
    {
        isUsingSkill = true;
        shield.CountSkill();
    }

    private void EndSkill()
    {
        isUsingSkill = false;
        TakeNextPath();
    }
}

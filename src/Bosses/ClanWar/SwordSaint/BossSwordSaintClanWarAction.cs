using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>
/// The Sword Saint in the clan war: a ring of swords that learns to hunt, blades that dash through the ship, and swords that come down in a zigzag and burst.
/// </summary>
public sealed partial class BossSwordSaintClanWarAction : ClanWarBoss
{
    public BossSwordSaintAnimController animBossController = null!;
    public SceneObject lockSwordPrefab = null!, windThrushPrefab = null!, slashingSwordPrefab = null!;
    public SceneObject effectTeleportGate = null!;
    public TweenScale tweenScale = null!;

    /// <summary>One for each of its first three phases.</summary>
    public List<ComboSwordData> comboSwordData = [];

    private const float SecondsToThrust = 2;

    private readonly SwordCombo _combo;
    private Arms _arms;

    public BossSwordSaintClanWarAction() => _combo = new(SwordLeftHand, SwordRightHand, SwordTwoHand);

    /// <summary>Hunters that each spinning sword sends out.</summary>
    public int numberBullet { get; private set; }

    /// <summary>It grows out of a gate. No new phase cuts that short.</summary>
    [EnemyAction]
    public void ActiveBoss() => _ = animBossController.Run(animBossController.Appear(this, tweenScale, effectTeleportGate));

    /// <summary>Strikes of its lower hands, never the same twice in a row.</summary>
    [EnemyAction]
    public void ComboSword()
    {
        if (phase < comboSwordData.Count) _ = Run(_combo.Play(comboSwordData[phase], phase == 0 ? 2.8f : 2.5f));
    }

    [EnemyAction]
    public void Skill1_ShootHand() => ComboSword();

    [EnemyAction]
    public void SwordLeftHand() => animBossController.ComboSwordLeft_Attack1_Long();

    [EnemyAction]
    public void SwordRightHand() => animBossController.ComboSwordRight_Attack1_Long();

    [EnemyAction]
    public void SwordTwoHand()
    {
        animBossController.ComboSwordLeft_Attack1();
        animBossController.ComboSwordRight_Attack1();
    }

    [EnemyAction]
    [ReadsEntry("LockSword", bonuses: 1)]
    public void Skill2_LockSword()
    {
        if (_arms.lockSword == null)
        {
            _arms.lockSword = Bring<BossSwordSaintLockSwordClanWarController>(lockSwordPrefab, new Vector2(0, 12), isShown: false);
            _arms.lockSword.bossSwordSaintAction = this;
        }
        animBossController.LockSword_Attack();
        _ = DelayWith(Entry("LockSword").dataExtraBonus[0], _arms.lockSword, ring =>
        {
            ring.Object.Active = true;
            ring.AttackPlayer();
        });
    }

    [EnemyAction]
    [ReadsEntry("SpinningSword", 1, Guns = 1)]
    public void Skill3_SpinningSword()
    {
        numberBullet = Entry("SpinningSword").dataExtra[0];
        ShootGunInAction("SpinningSword");
    }

    [EnemyAction]
    [ReadsEntry("WindThrush", 1, 1)]
    public void Skill4_WindThrush()
    {
        _arms.windThrush ??= Bring<BossSwordSaintWindThrushClanWarController>(windThrushPrefab, Vector2.Zero, isShown: false);
        animBossController.WindThrushLeft_Attack();
        animBossController.WindThrushRight_Attack();
        var entry = Entry("WindThrush");
        _ = DelayWith(SecondsToThrust, (Blades: _arms.windThrush, Count: entry.dataExtra[0], Between: entry.dataExtraBonus[0]), volley =>
        {
            volley.Blades.Object.Active = true;
            volley.Blades.WindThrushAction(volley.Count, volley.Between);
        });
    }

    [EnemyAction]
    [ReadsEntry("SlashingSword", 2)]
    public void Skill5_SlashingSword()
    {
        var slashes = _arms.slashingSword ??= Bring<BossSwordSlashingUltimate>(slashingSwordPrefab, Vector2.Zero);
        slashes.Object.Active = true;
        var numbers = Entry("SlashingSword").dataExtra;
        (slashes.numberAction, slashes.numberSlashing) = (numbers[0], numbers[1]);
        slashes.StartAction();
    }

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        (_arms, _combo.tempOld) = (default, 0);
        animBossController.ShowHands(!Enters);
        BossSwordSaintAnimController.Grow(tweenScale, Enters ? 0 : 1, Enters ? 0 : 1, 0);
    }

    protected override IEnumerator Enter()
    {
        isTakeDamage = false;
        WarningBoss();
        ActiveBoss();
        yield return Wait.Seconds(BossSwordSaintAnimController.SecondsToAppear);
        Staging.Roar();
        isTakeDamage = true;
    }

    /// <summary>Each is made at its first use.</summary>
    private struct Arms
    {
        public BossSwordSaintLockSwordClanWarController? lockSword;
        public BossSwordSaintWindThrushClanWarController? windThrush;
        public BossSwordSlashingUltimate? slashingSword;
    }
}

public sealed class BossSwordSaintClanWarCollision() : BossClanWarCollision(ClanWarHits.WithoutFlash);

/// <summary>The ring of the clan war: from the third phase on its swords turn round and hunt.</summary>
public sealed class BossSwordSaintLockSwordClanWarController : BossSwordSaintLockSwordController
{
    protected override void Strike(BossSwordSaintLockSwordElement sword, int phase)
    {
        if (phase < 2) base.Strike(sword, phase);
        else sword.LockPlayerPhase3();
    }
}

public sealed class BossSwordSaintLockSwordClanWarElement : BossSwordSaintLockSwordElement;

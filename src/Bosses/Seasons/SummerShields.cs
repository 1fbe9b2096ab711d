/*
 * Opens the summer barge's cores to damage one at a time. A restart shields each core, and none
 * opens until ChangeShieldStep1 is called. That call gathers the cores still active, lowers one
 * shield and raises the rest. A core that breaks deactivates itself and calls it again, so the
 * opening passes on until no core is left and the boss is sent away.
 */
namespace Quorvel.Game.Bosses;

/// <summary>Decides which of the barge's cores stand behind their shields.</summary>
public sealed class BossEventSummerSheildController : Behaviour, IBossPart
{
    public BossEventSummerShieldCore[] shieldCore = [];
    public BossEventSummerAction bossAction = null!;
    public Particles[] particleSmoke = [];

    private readonly List<BossEventSummerShieldCore> listShieldCore = [];
    private int count;

    /// <summary>
    /// Each life starts the alternation between the last two cores from the same side.
    /// </summary>
    public void OnBossRestart() => count = 0;

    public void ChangeShieldStep1()
    {
        listShieldCore.Clear();
        // The list is built anew from the survivors, so the index chosen below counts among them:
        // if the first of three cores is gone, index 0 means shieldCore[1].
        foreach (var core in shieldCore)
            if (core.Object.Active) listShieldCore.Add(core);
        if (listShieldCore.Count == 0) SendOff();
        // Three cores left: one is drawn at random. Two left: they take turns, as count becomes 1
        // and gives 1 - 1 = 0, then 2 and gives 1 - 0 = 1. Any other number opens the first, and
        // with none left the loop below does nothing.
        var open = listShieldCore.Count switch { 2 => 1 - ++count % 2, 3 => Rng.Play.Range(0, 3), _ => 0 };
        for (var i = 0; i < listShieldCore.Count; i++)
        {
            if (i == open) listShieldCore[i].HideShield();
            else listShieldCore[i].ActiveShield();
        }
    }

    public void ShowParticle() => Array.ForEach(particleSmoke, smoke => smoke.ShowAndPlay());

    public void HideParticle() => Array.ForEach(particleSmoke, smoke => smoke.StopAndHide());

    private void SendOff()
    {
        bossAction.time = 0;
        bossAction.ChangeSpeed();
        bossAction.GoOutMap();
    }
}

/// <summary>One of the barge's cores; it can be hurt only while its shield is down.</summary>
public sealed class BossEventSummerShieldCore : BossCollision, IBossPart
{
    /// <summary>As in the first world; it grows with the mode.</summary>
    public int hpShieldCore = 1000;

    public EnemyHPbar? enemyHpBarIns;
    public Sprite Pearl = null!;
    public SceneObject shield = null!;

    /// <summary>What the shield leaves as it goes.</summary>
    public Particles? fx_Pop;

    public BossEventSummerSheildController bossEventSummerSheildController = null!;

    /// <summary>
    /// Health after scaling by mode, kept as the full length of the health bar.
    /// </summary>
    private long _fullHp;

    public long curHpShieldCore { get; private set; }

    public bool isShieldCoreDie { get; private set; }

    protected override bool RepelsShots => shield.Active;

    private Poses anim => field ??= Object.Need<Poses>();

    private Shape collider => field ??= Object.Need<Shape>();

    public void OnBossRestart()
    {
        Object.Active = true;
        ResetData();
        ActiveShield();
    }

    public void ResetData()
    {
        curHpShieldCore = _fullHp = EnemyDamageRule.OfMode.Scale(hpShieldCore);
        isShieldCoreDie = false;
    }

    public void HideShield()
    {
        // The pop shows only if the shield could be seen until now, so opening a core that is
        // already open does not repeat it.
        if (shield.ActiveInTree) fx_Pop.ShowAndPlay();
        (shield.Active, collider.Enabled) = (false, true);
    }

    public void ActiveShield() => (shield.Active, collider.Enabled) = (true, false);

    public void DropItem() => Get<EnemyDropItem>()?.Drop();

    // Beams and blades that meet the shield ask whose it is, and come here.
    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        if (shield.Active) return;
        curHpShieldCore -= BeforeTakeDamage(damage);
        // Health of 1 still flinches, 0 breaks. Break turns the collider off, so a further hit in
        // the same moment cannot break the core twice and drop its item again.
        if (curHpShieldCore < 1 && collider.Enabled) Break();
        else Flinch();
        AfterTakeDamage(damage, fromServer);
    }

    public override void Pool_EffectDie() => _ = Fu.SpawnExplosion(EffectList.Instance?.EnemyDie, Object.Position);

    private void Flinch()
    {
        Pool_EffectTriggerBullet(Object.Position);
        SoundManager.SoundBullet_Enemy();
        enemyHpBarIns?.ChangeHPBar(curHpShieldCore, _fullHp);
        PoolExplosiveSmall(Pearl);
        // A hurt animation already playing is left to run, so rapid hits do not keep restarting
        // it.
        if (anim.Current?.Name != "hurt") anim.Play("hurt");
        this.After(0.2f, core => core.anim.Trigger("unDamage"));
    }

    private void Break()
    {
        collider.Enabled = false;
        DropItem();
        Pool_EffectDie();
        SoundManager.SoundBreakShield();
        (isShieldCoreDie, Object.Active) = (true, false);
        // This must come after the core is deactivated: the controller lists active cores, and
        // would otherwise count this one and might open it.
        bossEventSummerSheildController.ChangeShieldStep1();
    }
}

/// <summary>A core's shield: it swallows shots and never breaks.</summary>
public sealed class BossEventSummerShieldCoreCollision : Behaviour
{
    private static readonly ShotRouting Routing = new(
        (ShotAnswer.Sparks | ShotAnswer.Ends, ["PlayerBullet", "PlayerBulletHoming", "PlayerBulletWindSlash"]),
        (ShotAnswer.Bursts | ShotAnswer.Ends, ["PlayerBulletBurstShot"]),
        (ShotAnswer.Sparks, ["Wing2SmallBird"]),
        (ShotAnswer.Explodes, ["PlayerBulletStarbomb"]),
        (ShotAnswer.TakesMissile, ["PlayerMissile"]));

    protected override void OnTriggerEnter(Contact contact) => _ = Routing.Meet(contact.Object);
}

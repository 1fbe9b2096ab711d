/*
 * Runs one half of the boss. Appear revives it with a share of the whole's health and, after a
 * timed entrance, starts its actions; SetStateDead and Vanish put it away again.
 * BossWindLittleCollision takes the hits, passes the wounds on to the whole in bossParentObj, and
 * at the last one shuts the half down and tells the whole. UpdatePower and ReturnPower switch the
 * rage on and off, and the rage also decides which laser skill 4 fires.
 */
using System.Collections;

namespace GAME_ZIZUR._5Pello.Scripts.BossWindMaker.Boss;

/// <summary>A half of the Wind Maker. It rests inside the whole, fights by a table of its own, and rages when it is left alone.</summary>
public sealed class BossWindLittle : BossWindAction, IBossPart
{
    public int percentHpBoss = 10;
    public bool isLeft;

    /// <summary>Percent more bullets and speed in its rage.</summary>
    public int bonusPower = 40;

    public EnemyHPbar enemyHPBar = null!;
    public Particles fx_color = null!;
    public List<BrxBaseShot> listBaseShot = [];
    public List<BrxShotCtrl> listShotCtrl = [];
    public BossWindBig bossParentObj = null!;
    public LaserConnectWindController? laserConnect;

    private static readonly Colour Calm = new(0.18f, 0.4f, 1), Rage = new(1, 0.5f, 0.3f);

    /// <summary>
    /// Filled in OnWake and matched to listBaseShot by index. That list must keep its order and not
    /// grow shorter afterwards, or ReturnPower writes to the wrong shot or past the end.
    /// </summary>
    private (int Count, float Speed)[] _calmShots = [];

    public bool isPowerUp { get; private set; }
    public bool isDead { get; private set; }

    protected override bool MayOverride => false;

    private float Side => isLeft ? -1 : 1;

    protected override void OnWake()
    {
        base.OnWake();
        _calmShots = [.. listBaseShot.Select(shot => (shot.m_bulletNum, shot.m_bulletSpeed))];
    }

    public void OnBossRestart() => Vanish();

    public void Appear()
    {
        // Old routines stop first, and the rage is taken back so that a new life does not begin
        // with raised shots.
        StopAll();
        ReturnPower();
        _ = Run(StartAppear());
    }

    public new void SetCollider(bool state) => base.SetCollider(state);

    public void UpdatePower()
    {
        // A second call would raise values that are already raised: 10 bullets would become 14,
        // then 19.
        if (isPowerUp) return;

        (isPowerUp, fx_color.Tint, meshRenderer.Tint) = (true, Rage, Colour.Between(Colour.White, Rage, 0.6f));
        foreach (var shot in listBaseShot)
        {
            // Whole-number division drops the fraction: at 40 percent, 8 bullets gain 320 / 100 =
            // 3, while 2 bullets gain nothing.
            shot.m_bulletNum += shot.m_bulletNum * bonusPower / 100;
            shot.m_bulletSpeed += shot.m_bulletSpeed * bonusPower / 100;
        }

        laserConnect?.Object.Active = false;
        SoundManager.SoundBossPowerUp();
    }

    public void ReturnPower()
    {
        (isPowerUp, fx_color.Tint, meshRenderer.Tint) = (false, Calm, Colour.White);
        // Puts back the recorded values, because the rounding in UpdatePower cannot be undone by
        // arithmetic. A calm half may pass through here too, as it does in Appear.
        for (var i = 0; i < _calmShots.Length; i++) (listBaseShot[i].m_bulletNum, listBaseShot[i].m_bulletSpeed) = _calmShots[i];
    }

    public void SetStateDead()
    {
        StopAll();
        StopMoving();
        SetCollider(false);
        ReturnPower();
        (isDead, meshRenderer.Enabled) = (true, false);
        bossWindChangAnim.SetTimeScale(1);
        fx_core.SetFxDisappear();
        fx_skill3.fx_main.Stop();
        laser.StopLaser();
        foreach (var gun in listShotCtrl) gun.CeaseFire();
        // The half stays where it fell for three seconds before it returns to its parent's origin;
        // Vanish does that at once.
        this.After(3, static half => half.Object.LocalPosition = Vector2.Zero);
    }

    /// <summary>Back inside the whole at once.</summary>
    public void Vanish()
    {
        SetStateDead();
        fx_core.fx_main.Stop();
        laserConnect?.Object.Active = false;
        Object.LocalPosition = Vector2.Zero;
    }

    protected override IEnumerator Skill0_StartAttack()
    {
        yield return TakePlace(2 * Side, 5);
        yield return StartMoveBounce(5, 0.25f, 0.5f, isLeft ? 1 : 2, GetActionInPhase("skill0_moveBounce").bulletData[0].bulletInfo);
    }

    protected override IEnumerator StartSkill2_GunSpray()
    {
        yield return TakePlace(2 * Side, 3);
        yield return base.StartSkill2_GunSpray();
    }

    protected override IEnumerator StartSkill4_Laser()
    {
        // A raging half fires its own laser. A calm one needs the link and both halves alive,
        // otherwise the skill ends without a shot.
        if (isPowerUp) yield return base.StartSkill4_Laser();
        else if (laserConnect is { } link && !bossParentObj.bossLittle1.isDead && !bossParentObj.bossLittle2.isDead)
        {
            bossParentObj.Detach(link.Object);
            (link.Object.Position, link.Object.LocalScale, link.Object.Active) = (Vector2.Zero, Vector2.One, true);
            link.ShotLaser(10);
        }
    }

    private IEnumerator StartAppear()
    {
        // Worked out anew at each appearance from the whole's maxHP, which must be set by then: 10
        // percent of 5000 gives 500.
        currentHP = maxHP = percentHpBoss * bossParentObj.maxHP / 100;
        (isDead, Object.Position) = (false, bossParentObj.Object.Position + new Vector2(2.5f * Side, 0));
        // The half no longer counts as dead here, but its collider opens only after 1.5 seconds
        // and its actions begin after 4.5.
        yield return Wait.Seconds(1);
        meshRenderer.Enabled = true;
        bossWindChangAnim.PlayAnim("Skill0_start");
        yield return Wait.Seconds(0.5f);
        SetCollider(true);
        fx_core.SetFxLoop();
        yield return Wait.Seconds(2);
        bossWindChangAnim.PlayAnimIdle();
        yield return Wait.Seconds(1);
        StartAction();
    }
}

/// <summary>The hit side of a half.</summary>
public sealed class BossWindLittleCollision : BossCollision
{
    private BossWindLittle bossObj => field ??= Object.Need<BossWindLittle>();

    private BossWindCollision Whole => field ??= bossObj.bossParentObj.Object.Need<BossWindCollision>();

    protected override void OnWake()
    {
        base.OnWake();
        baseEnemy = bossObj.bossParentObj;
    }

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        if (!IsOpen || bossObj.isDead) return;

        // What BeforeTakeDamage returns is what counts, and the half and the whole lose the same
        // amount.
        var taken = BeforeTakeDamage(damage);
        bossObj.currentHP -= taken;
        bossObj.bossParentObj.ShareWound(taken);

        // Without any health left it still lives until it is whole again.
        if (Whole.KeepsAssaultHealth) CacheHpBossAssault(Math.Max(1, bossObj.bossParentObj.currentHP));
        bossObj.enemyHPBar.ChangeHPBar(bossObj.currentHP, bossObj.maxHP);
        bossObj.EffectHit();
        if (bossObj.currentHP < 1) Fall();
        AfterTakeDamage(damage, fromServer);
    }

    private void Fall()
    {
        bossObj.enemyHPBar.HideBar();
        (bossObj.currentHP, bossObj.fxDie) = (bossObj.maxHP, true);
        Fu.SpawnExplosion(EffectList.Instance?.EnemyTriggerBulletBurstShot, Object.Position);
        SoundManager.SoundBossExplode();
        // The half must be marked dead before the whole is told, so that a check of isDead made
        // there already sees it.
        bossObj.SetStateDead();
        bossObj.bossParentObj.ActionWhenTheLittleDie();
    }
}

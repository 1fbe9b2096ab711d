/*
 * Holds the plants around Rhea: the falling seeds she appears from, the poison seeds, the healing
 * flowers and the laser flowers. She places and wakes them; poison seeds and flowers end by
 * switching their own object off, which makes them ready for reuse. Both kinds of flower look her
 * up through BossField.OwnerOf and report back, the healing ones by lowering NumberFlowerHealing,
 * the laser ones by entering and leaving listFlowerCache. The falling seeds only set isFinish,
 * which her StartAppearAction polls.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Seeds that fall, shake and burst: out of the second comes Rhea.</summary>
public sealed class BossRheaAppear : Behaviour
{
    public List<Sprite> sprSeed = [];
    public SceneObject? fx_crack, fx_exp;

    [SoundName]
    public string sound = "", soundAppear = "";

    private int _shaking;
    private double _stillAt;

    public bool isFinish { get; private set; }

    protected override void OnUpdate()
    {
        var left = (float)(_stillAt - Time.Now);
        // Every swing begins at up to 30 degrees and shrinks with the time left: seed 0 joins with
        // 4 seconds to go, 30 * 4 / 4, and seed 1 with 3, 30 * 3 / 3. The divisor suits indexes up
        // to 3.
        for (var i = 0; i < _shaking; i++) sprSeed[i].Object.Rotation = 30 * MathF.Max(0, left) / (4 - i) * MathF.Sin(left * 20 + i);
    }

    /// <summary>
    /// Puts everything back to its start, so that it can be played again. The second seed hangs at
    /// x 0, with the others 0.25 apart.
    /// </summary>
    public void Drop()
    {
        (isFinish, _shaking) = (false, 0);
        for (var i = 0; i < sprSeed.Count; i++)
            (sprSeed[i].Object.Position, sprSeed[i].Object.Rotation, sprSeed[i].IsHidden) = (new Vector2((i - 1) * 0.25f, 8), 0, true);
        _ = Run(StartDrop());
    }

    private IEnumerator StartDrop()
    {
        foreach (var seed in sprSeed)
        {
            seed.IsHidden = false;
            _ = seed.Object.MoveTo(seed.Object.Position with { Y = 3 }, 0.1f);
            yield return Wait.Seconds(0.1f);
            Fu.SpawnExplosion(fx_crack, seed.Object.Position);
            SoundManager.SoundBossAction(sound);
            TemplateRunner.Shake(0, -1, 0.1f);
            yield return Wait.Seconds(0.5f);
        }

        // Each joins a second later, and all come to rest together.
        for (_stillAt = Time.Now + 4; _shaking < sprSeed.Count;)
        {
            _shaking++;
            yield return Wait.Seconds(1);
        }

        Fu.SpawnExplosion(fx_exp, sprSeed[1].Object.Position);
        SoundManager.SoundBossAction(soundAppear);
        foreach (var seed in sprSeed) seed.IsHidden = true;
        // Set last, because StartAppearAction then puts her where the second seed is and switches
        // this object off.
        isFinish = true;
    }
}

/// <summary>A seed that shoots when it is left alone, and poisons its place when it is shot.</summary>
public sealed class BossRheaSeedController : Behaviour
{
    public Particles fx_start = null!, fx_exp = null!, fx_poison = null!;
    public float timeToRaise = 4, timeShot = 1, timePoison = 3;
    public BrxShotCtrl gun = null!;
    public Shape colliderPoison = null!;
    public Sprite spr = null!;
    public Poses anim = null!;

    public BaseEnemy enemyObj => field ??= Object.Need<BaseEnemy>();

    private Shape colliderSeed => field ??= Object.Need<Shape>();

    /// <summary>
    /// Runs again when a pooled seed is reused, so it brings back the sprite that Explode hid. The
    /// seed's own collider is left to CountTimeToRaise.
    /// </summary>
    protected override void OnEnable()
    {
        fx_start.ShowAndPlay();
        (spr.IsHidden, colliderPoison.Enabled) = (false, false);
        _ = Run(CountTimeToRaise());
    }

    public void Explode()
    {
        // Cancels the countdown, so that a seed that was shot no longer fires. EndPoison has to
        // start after it.
        StopAll();
        (colliderSeed.Enabled, colliderPoison.Enabled, spr.IsHidden) = (false, true, true);
        fx_exp.ShowAndPlay();
        fx_poison.ShowAndPlay();
        _ = Run(EndPoison());
    }

    /// <summary>
    /// With the default times it is closed to shots for 0.5 seconds, open for 3.5, closed again
    /// while it attacks, and gone after 5.5 in all. A timeToRaise below 0.5 would make the second
    /// wait negative.
    /// </summary>
    private IEnumerator CountTimeToRaise()
    {
        // It may sprout right under the ship.
        const float secondsToSprout = 0.5f;
        colliderSeed.Enabled = false;
        yield return Wait.Seconds(secondsToSprout);
        colliderSeed.Enabled = true;
        yield return Wait.Seconds(timeToRaise - secondsToSprout);
        colliderSeed.Enabled = false;
        anim.Trigger("isAtk");
        yield return Wait.Seconds(0.5f);
        gun.StartIfIdle();
        yield return Wait.Seconds(timeShot);
        Wither();
    }

    private IEnumerator EndPoison()
    {
        yield return Wait.Seconds(timePoison);
        fx_poison.Stop();
        colliderPoison.Enabled = false;
        // The poison collider is already off; the object stays so that particles still in the air
        // can fade.
        yield return Wait.Seconds(2.5f);
        Wither();
    }

    private void Wither()
    {
        enemyObj.Die(EnemyKilledBy.Player);
        Object.Active = false;
    }
}

public sealed class BossRheaSeedCollision : MinionCollision
{
    /// <summary>Nothing that has to be shot first.</summary>
    public override bool IsPart => false;

    /// <summary>
    /// Being shot does not end the seed at once: it turns to poison, and Wither reports its death
    /// later.
    /// </summary>
    protected override void Break() => Object.Need<BossRheaSeedController>().Explode();
}

/// <summary>One of the four flowers that heal Rhea if they stand to the end.</summary>
public sealed class BossRheaFlowHealing : Behaviour
{
    public Particles fx_start = null!;
    public int percentHpBoss = 2;
    public BossRheaLimbController linearTree = null!;

    public bool IsDie => !InPlay;

    public BaseEnemy enemyObj => field ??= Object.Need<BaseEnemy>();

    private BossRheaAction bossRheaAction => field ??= (BossRheaAction)BossField.OwnerOf(Object, BossRheaAction.OwnTag)!;

    public void Bloom(Vector2 place)
    {
        Object.Position = place;
        bossRheaAction.Rouse(enemyObj);
        // Written after Rouse, so these values stand whatever Rouse sets. With percentHpBoss 2 and
        // 1000 for her maxHP, the flower gets 20.
        enemyObj.currentHP = enemyObj.maxHP = percentHpBoss * bossRheaAction.maxHP / 100;
        fx_start.ShowAndPlay();
    }

    public void ConnectToBoss()
    {
        (linearTree.endPoint, linearTree.timeExist) = (bossRheaAction.Object, 999);
        linearTree.Shot();
    }

    /// <summary>Only one that the player has cut counts.</summary>
    public void Die(bool isByTime)
    {
        // Keeps a flower from being counted twice, and lets AfterHealing call this on all of them,
        // cut or not.
        if (IsDie) return;

        Fu.SpawnExplosion(EffectList.Instance?.EnemyDie, Object.Position);
        linearTree.Dissolve();
        enemyObj.Die(isByTime ? EnemyKilledBy.TimeOut : EnemyKilledBy.Player);
        Object.Active = false;
        // Comes last, since the final cut takes the count to 0 and runs EndHealing at once, when
        // this flower is already off.
        if (!isByTime) bossRheaAction.NumberFlowerHealing--;
    }
}

public sealed class BossRheaFlowerHealingCollision : MinionCollision
{
    protected override void Break() => Object.Need<BossRheaFlowHealing>().Die(false);
}

/// <summary>A flower that waits for its vine, and then bursts into bullets or burns a line through the ship.</summary>
public sealed class BossRheaFlowerController : Behaviour
{
    public BrxShotCtrl[] gun = [];
    public LaserCenterController laser = null!;

    /// <summary>Its vine to the next flower.</summary>
    public BossRheaLimbController linearTree = null!;

    public SceneObject? fx_exp;
    public Particles fx_start = null!;
    public Sprite spr = null!;

    private bool _isAiming;

    private BossRheaAction bossRheaAction => field ??= (BossRheaAction)BossField.OwnerOf(Object, BossRheaAction.OwnTag)!;

    /// <summary>
    /// For the first 0.7 seconds only the effect is seen; Show then brings sprite and collider
    /// together.
    /// </summary>
    protected override void OnEnable()
    {
        fx_start.ShowAndPlay();
        (_isAiming, spr.Tint) = (false, Colour.White);
        Show(false);
        this.After(0.7f, static flower => flower.Show(true));
        bossRheaAction.listFlowerCache.Add(this);
    }

    protected override void OnDisable() => bossRheaAction.listFlowerCache.Remove(this);

    protected override void OnUpdate()
    {
        if (_isAiming) HelperWexo.LookAtToDirection(TemplateRunner.Ship - Object.Position, laser.Object, 9999);
    }

    public void DoAction()
    {
        // The upper end is left out, so 0, 1 and 2 are equally likely: on average two flowers in
        // three shoot bullets and one fires the laser.
        if (Rng.Play.Range(0, 3) > 0) ShootBullet();
        else ShootLaser();
    }

    public void ShootBullet() => _ = Run(StartShotBullet());

    public void ShootLaser() => _ = Run(StartShotLaser());

    public void Release()
    {
        if (!InPlay) return;

        // A flower that has withered is hidden and has had its explosion, so it gets no second
        // one.
        if (!spr.IsHidden) Fu.SpawnExplosion(fx_exp, Object.Position);
        linearTree.Dissolve();
        laser.StopLaserWhenDie();
        Object.Active = false;
    }

    private void Show(bool isShown) => (spr.IsHidden, Object.Need<Shape>().Enabled) = (!isShown, isShown);

    private IEnumerator StartShotBullet()
    {
        yield return BossParts.Flicker(spr, 0.15f);
        Fu.SpawnExplosion(fx_exp, Object.Position);
        if (gun.Length == 0) yield break;

        gun[0].StartIfIdle();
        yield return Wither();
    }

    private IEnumerator StartShotLaser()
    {
        _isAiming = true;
        laser.ShotLaser();
        // The laser follows the ship for nine tenths of timeCharge and then keeps its line, so the
        // ship can still leave it. With timeCharge 1 and timeLaser 2 the two waits are 0.9 and 2.3
        // seconds.
        yield return Wait.Seconds(0.9f * laser.timeCharge);
        _isAiming = false;
        yield return Wait.Seconds(0.3f * laser.timeCharge + laser.timeLaser);
        Fu.SpawnExplosion(fx_exp, Object.Position);
        yield return Wither();
    }

    private IEnumerator Wither()
    {
        // The flower is hidden and cannot be hit, but stays active because its vine may be leading
        // to the next one. Release dissolves that vine, so timeExist is waited out first.
        Show(false);
        yield return Wait.Seconds(linearTree.timeExist + 1.5f);
        Release();
    }
}

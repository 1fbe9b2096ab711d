/*
 * Runs Rhea's attacks: seeds, laser flowers, chain throws, whips, leaves and plain shots. The
 * skill methods start coroutines that read counts and times from the current phase's entry and
 * pace animation and weapons with timed waits. MakeWeapons fills the pools when a life begins and
 * has to come before the skills; PutWeaponsAway clears the field when ResetData breaks them off.
 * The laser flowers enter and leave listFlowerCache by themselves, so that list holds what is out,
 * while _flowers holds the whole pool.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

// Her attacks.
public sealed partial class BossRheaAction
{
    public BossRheaSeedController seedPrefabs = null!;
    public BossRheaFlowerController flowerPrefabs = null!;
    public BossRheaAttackWhip bossRheaAttackWhipPrefabs = null!;

    /// <summary>Grows from her to the first of her laser flowers.</summary>
    public BossRheaLimbController limb = null!;

    public SceneObject gunChainSaw = null!;
    public Sprite sprChain = null!;
    public BrxShotCtrl gunChain = null!;
    public Particles fx_chainStart = null!;

    private const int Flowers = 6, Whips = 20, SeedsAhead = 6;

    /// <summary>
    /// Strikes count from 1 and take entry strike % 4, so the first whip uses the second entry, at
    /// X -1.7, and the sides alternate from there. Crack is in radians and goes to SetRotation;
    /// Turn rotates the whip's object.
    /// </summary>
    private static readonly (float X, float Crack, float Turn)[] WhipSides =
        [(1.7f, MathF.PI / 4, 45), (-1.7f, MathF.PI * 3 / 4, -45), (1.7f, -MathF.PI / 4, -45), (-1.7f, -MathF.PI * 3 / 4, 45)];

    private readonly List<Vector2> _seedPlaces = new(SeedsAhead);
    private List<BossRheaSeedController> _seeds = [];
    private List<BossRheaFlowerController> _flowers = [];
    private List<BossRheaAttackWhip> _whips = [];
    /// <summary>
    /// Kept so that PutWeaponsAway can stop leaves that are still being fired.
    /// </summary>
    private BrxShotCtrl? _leafGun;
    private Routine? _skill1, _skill2, _skill3, _whipping, _leaves;

    /// <summary>The laser flowers that are out, in the order in which they bloomed.</summary>
    public List<BossRheaFlowerController> listFlowerCache { get; } = new(Flowers);

    [ReadsEntry("skill1_poisonSeed", 1)]
    public void Skill1_PoisonSeed() => RunAnew(ref _skill1, Skill1_StartBornSeed());

    [ReadsEntry("skill2_laserFlowers", 1)]
    public void Skill2_LaserFlowers() => RunAnew(ref _skill2, Skill2_StartLaserBloom());

    [ReadsEntry("skill3_ChainSawThorn", 1, 1)]
    public void Skill3_ChainSawThorn() => RunAnew(ref _skill3, Skill3_StartChainSawThorn());

    [ReadsEntry("WhipAtk", 1, 1)]
    public void AttackWhip() => RunAnew(ref _whipping, StartAttackWhip());

    [ReadsEntry("Atk")]
    public void Skill_ShotLeaf() => RunAnew(ref _leaves, StartShotLeaf());

    [ReadsEntry("ShootAtk")]
    public void ShootBullet()
    {
        bossRheaChangeAnim.Play("idle_girl_attack2", 1);
        this.After(0.6f, static rhea => rhea.Shoot(rhea.GetActionInPhase("ShootAtk")));
    }

    /// <summary>The next call draws them anew.</summary>
    public IReadOnlyList<Vector2> GetRandomPositionSkill1(int count)
    {
        _seedPlaces.Clear();
        while (_seedPlaces.Count < count) _seedPlaces.Add(new Vector2(Rng.Play.Range(-2.6f, 2.6f), Rng.Play.Range(-3f, 2f)));
        return _seedPlaces;
    }

    /// <summary>
    /// Seeds and whips can be added later, but the flower pool stays at this size, which is why
    /// Skill2_StartLaserBloom clamps its count to 1 to 6.
    /// </summary>
    private void MakeWeapons()
    {
        listFlowerCache.Clear();
        _seeds = [.. Enumerable.Range(0, SeedsAhead).Select(_ => Make(seedPrefabs))];
        _flowers = [.. Enumerable.Range(0, Flowers).Select(_ => Make(flowerPrefabs))];
        _whips = [.. Enumerable.Range(0, Whips).Select(_ => Make(bossRheaAttackWhipPrefabs))];
        sprChain.IsHidden = false;
    }

    /// <summary>
    /// The chain sprite is shown again because Skill3_StartChainSawThorn may have been cut off
    /// while it was hidden. Seeds are not put away here; they run on to their own Wither.
    /// </summary>
    private void PutWeaponsAway()
    {
        ReleaseFlowers();
        limb.Dissolve();
        foreach (var whip in _whips) whip.Withdraw();
        _leafGun?.StopShotRoutine();
        sprChain.IsHidden = false;
    }

    private void ReleaseFlowers()
    {
        // Backwards, because Release switches a flower off and its OnDisable removes it from this
        // list; going forwards would skip the one after it.
        for (var i = listFlowerCache.Count - 1; i >= 0; i--) listFlowerCache[i].Release();
    }

    private IEnumerator StartAnimSkill(float timeScale1, float timeScale2)
    {
        yield return Act("idle_girl_attack1-start2", timeScale1);
        yield return Act("idle_girl_attack1-end2", timeScale2, 0.8f);
        bossRheaChangeAnim.SetTimeScale(1);
        bossRheaChangeAnim.PlayAnimIdle(Form.Human);
    }

    /// <summary>Plays an animation, and waits for a share of it.</summary>
    private Wait Act(string animation, float timeScale = 1, float share = 1)
    {
        bossRheaChangeAnim.Play(animation, timeScale);
        return Wait.Seconds(bossRheaChangeAnim.GetTimeDuration(animation) * share);
    }

    private IEnumerator Skill1_StartBornSeed()
    {
        var count = GetActionInPhase("skill1_poisonSeed").dataExtra[0];
        yield return StartAnimSkill(3, 3);
        var places = GetRandomPositionSkill1(count);
        for (var i = 0; i < count; i++)
        {
            // A seed is free once its Wither has switched it off. If none is, the pool grows.
            var seed = _seeds.Find(static seed => !seed.Object.Active);
            if (seed == null) _seeds.Add(seed = Make(seedPrefabs));
            seed.Object.Position = places[i];
            Rouse(seed.enemyObj);
        }
    }

    private IEnumerator Skill2_StartLaserBloom()
    {
        MoveTo(Throne, 0.5f);
        yield return Wait.Seconds(0.5f);
        var entry = GetActionInPhase("skill2_laserFlowers");
        var count = Math.Clamp(entry.dataExtra[0], 1, Flowers);
        _ = Run(StartAnimSkill(3, 3));
        yield return Wait.Seconds(0.65f);
        yield return Bloom(entry, count);
        yield return Wait.Seconds(2);
        Attach(limb.Object);
        Detach(limb.Object);
        yield return Wait.Seconds(1);
        // The limb leads to flower 0, and each flower's own vine leads to the next: with three
        // flowers the vines are limb, _flowers[0]'s and _flowers[1]'s. A flower acts only after
        // the vine to it has had its time.
        for (var i = 0; i < count; i++)
        {
            var vine = i == 0 ? limb : _flowers[i - 1].linearTree;
            vine.endPoint = _flowers[i].Object;
            vine.Shot();
            yield return Wait.Seconds(vine.GetTimeDuration());
            _flowers[i].DoAction();
        }

        TakeNextPath();
    }

    /// <summary>In a zigzag down the screen.</summary>
    private IEnumerator Bloom(ActionInPhase entry, int count)
    {
        const float halfFlower = 0.5f;
        ReleaseFlowers();
        for (var (i, y) = (0, 2f); i < count; i++)
        {
            var drop = phaseCurrent >= 2 ? Rng.Play.Range(0.5f, 1) : Rng.Play.Range(1, 1.5f);
            // The drop is multiplied by i, so the gaps widen: with a drop of 1 each time, y goes
            // 2, 1, -1, -4, unless the floor half a flower above the bottom edge holds it sooner.
            y = MathF.Max(y - drop * i, BossArena.Bottom + halfFlower);
            var x = Rng.Play.Range(2, BossArena.Right - halfFlower);
            (_flowers[i].Object.Position, _flowers[i].Object.Active) = (new Vector2(i % 2 == 0 ? x : -x, y), true);
            if (entry.isSound) PlaySound(entry);
            yield return Wait.Seconds(0.15f);
        }
    }

    private IEnumerator Skill3_StartChainSawThorn()
    {
        var entry = GetActionInPhase("skill3_ChainSawThorn");
        // The first number is how many throws, the bonus number the seconds from starting gunChain
        // to the effect. The chain sprite stays hidden for that time and 0.15 seconds more.
        for (var thrown = 0; thrown < entry.dataExtra[0]; thrown++)
        {
            yield return StartAnimSkill(4, 4);
            sprChain.IsHidden = true;
            gunChain.StartIfIdle();
            yield return Wait.Seconds(entry.dataExtraBonus[0]);
            fx_chainStart.ShowAndPlay();
            yield return Wait.Seconds(0.15f);
            sprChain.IsHidden = false;
        }
    }

    private IEnumerator StartAttackWhip()
    {
        var entry = GetActionInPhase("WhipAtk");
        // A group is phaseCurrent + 1 strikes, with a long wait after its last. At phaseCurrent 1
        // and speed 1 the waits run 0.1, 1.5, 0.1, 1.5 seconds. Speed divides them, so it must not
        // be 0.
        var (speed, inGroup) = (entry.dataExtraBonus[0], phaseCurrent + 1);
        bossRheaChangeAnim.Play("idle_girl_attack1-start2", 1);
        yield return Wait.Seconds(0.15f);
        yield return Act("idle_girl_attack1-start");
        bossRheaChangeAnim.Loop("idle_girl_attack1-active");
        for (var strike = 1; strike <= entry.dataExtra[0]; strike++)
        {
            // Each strike of one attack has its own whip, so 25 strikes grow a pool of 20 to 25.
            if (_whips.Count < strike) _whips.Add(Make(bossRheaAttackWhipPrefabs));
            var (whip, side) = (_whips[strike - 1], WhipSides[strike % WhipSides.Length]);
            (whip.Object.Position, whip.Object.Rotation, whip.Object.Active) = (new Vector2(side.X, Ship.Y + Rng.Play.Range(-1f, 1f)), side.Turn, true);
            whip.SetRotation(side.Crack);
            whip.Warning(0.45f, speed, entry.soundAction.Length > 0 ? entry.soundAction[0] : "");
            yield return Wait.Seconds((strike % inGroup == 0 ? 1.5f : 0.1f) / speed);
        }

        yield return Wait.Seconds(1 / speed);
        yield return Act("idle_girl_attack1-end", 1, 0.8f);
        bossRheaChangeAnim.PlayAnimIdle(Form.Human);
    }

    private IEnumerator StartShotLeaf()
    {
        var shot = AnyOf(GetActionInPhase("Atk").bulletData);
        yield return Act("idle_Flower_attack_start");
        _leafGun = shot.bulletInfo;
        Fire(shot);
        PlaySoundGun(shot.soundBullet);
        yield return Act("idle_Flower_attack_active");
        yield return Act("idle_Flower_attack_end");
        bossRheaChangeAnim.PlayAnimIdle(FormBoss);
    }
}

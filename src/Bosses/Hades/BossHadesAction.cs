/*
 * Runs Hades's fight: public skill methods start timed routines, and BreakOff clears up what a
 * routine leaves behind when it is cut. Both surprise attacks take one path: show a mark, Blink
 * out, move with Choose, strike with Slash, return with FlyHome. Poses go to Front on track 3,
 * where his being out of sight is read too. The summoning skills pose first and start a FreeWave
 * turn after a delay. OnLifeBegins has to make the marks before it calls BreakOff, which hides
 * them.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Hades: he blinks onto marks and strikes with his blades, throws daggers, and calls down impacts, vortices and meteors.</summary>
public partial class BossHadesAction : NamedBoss
{
    public BossHadesChangeAnim bossHadesChangeAnim = null!;
    public BossHadesDarkImpack bossHadesDarkImpackPrefab = null!;
    public BossHadesEffectTarget effectSupriseAttack1Prefab = null!, effectSupriseAttack2Prefab = null!;
    public Particles? fx_Blade;

    /// <summary>The blades; an entry says how many times their damage counts.</summary>
    public EnemyBulletExtraLife[] enemyBulletExtraLife = [];

    /// <summary>His robe, which hurts whoever touches it.</summary>
    public Shape boundCollider = null!;

    /// <summary>Shows the reach of his blades from the moment he has chosen his place.</summary>
    public SceneObject? Omen;

    private const float LeastGap = 1.5f, SecondsBetweenImpacts = 0.15f;
    /// <summary>
    /// Has to be the track that Front.IsOut reads, or a blink would not count as being out of
    /// sight.
    /// </summary>
    private const int ActionTrack = 3;

    private static readonly RunnerRules OwnRules = new()
    {
        HonoursRandom = true, SecondsBeforeOverride = 4, HonoursTimeLimit = true, HealsAtTimeLimit = true, OverrideLoops = OverrideLoops.AtOnce
    };

    private BossHadesEffectTarget effectSupriseAttack1_1 = null!, effectSupriseAttack1_2 = null!, bossHadesEffectFollowPlayer = null!;
    private Routine? iESkill1_SupriseAttack1, iESkill4_DaggerOfDeath, iESkill6_SuppriseAttack3;
    /// <summary>
    /// The last place NextPoint gave out, shared by crystals and impacts. It starts at zero, so the
    /// first place of a life lies at least 1.5 from the origin.
    /// </summary>
    private Vector2 positionOld;
    private float timeScale = 1;

    public override bool IsOutOfSight => Front.IsOut;

    protected override RunnerRules Rules => OwnRules;

    protected BossHadesChangeAnim Front => bossHadesChangeAnim;

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        (effectSupriseAttack1_1, effectSupriseAttack1_2) = (Make(effectSupriseAttack1Prefab, new Vector2(20, 0)),
            Make(effectSupriseAttack1Prefab, new Vector2(20, 0)));
        (bossHadesEffectFollowPlayer, positionOld) = (Make(effectSupriseAttack2Prefab, new Vector2(0, 20)), Vector2.Zero);
        bossChangeEffectOverride = Make(bossChangeEffectOverridePrefab);
        bossChangeEffectOverride.SetSprite(sprite1, sprite2);
        bossChangeEffectOverride.Object.Active = true;
        InitCrystal();
        BreakOff();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // Plays on the body track, so IsOut does not change; OnComplete brings Idle back at the
        // end.
        if (DeveloperKeys.IsPressed(GameKey.Fire)) Front.PlayAnim("BlinkIn", track: 0, delay: 0, loop: false, clears: false);
    }

    /// <summary>
    /// The blades get their count before the routine that arms them starts. Replace stops an attack
    /// still under way, so that two routines do not move him at once.
    /// </summary>
    public void Skill1_SuppriseAttack1()
    {
        SetDataEnemyBulletExtraLife(NumberOf("Skill1_SuppriseAttack1"));
        Replace(ref iESkill1_SupriseAttack1, StartIeSkill1_SupriseAttack1());
    }

    public void Skill2_DrakImpact() => Run(StartIeSkill2_DrakImpact(NumberOf("Skill2_DrakImpact")));

    public void Skill4_DaggerOfDeath() => Replace(ref iESkill4_DaggerOfDeath, StartSkill4_DaggerOfDeath(GetActionInPhase("Skill4_DaggerOfDeath")?.bulletData));

    public void Skill5_VortexDemonSummon()
    {
        Act("VotexDemonSummon");
        _ = Delay(2, () => FreeWave.StartTurn("VotexDemonSummon"));
    }

    public void Skill6_SuppriseAttack3()
    {
        SetDataEnemyBulletExtraLife(NumberOf("Skill6_SuppriseAttack3"));
        Log.Info("Skill6_SuppriseAttack3");
        Replace(ref iESkill6_SuppriseAttack3, StartSkill6_SuppriseAttack3());
    }

    public void Skill7_BreakMeteorSummon()
    {
        Act("DarkImpact");
        _ = Delay(0.75f, () =>
        {
            // The remainder folds a draw of 4 onto 0, so both lead to the run of three showers.
            // Kinds 1 and 2 start one fixed turn, and kind 3 picks one of the numbered showers.
            var kind = Rng.Play.Range(0, 5) % 4;
            if (kind == 0) _ = Run(StartTurn());
            else FreeWave.StartTurn(kind switch { 1 => "BreakMeteorSummon1", 2 => "BreakMeteorSummon3",
                _ => KeptText.Of("BreakMeteorSummon2.", Rng.Play.Range(1, 4)) });
        });
    }

    /// <summary>
    /// The number stays on the blades until the next call; BreakOff does not reset it.
    /// </summary>
    public void SetDataEnemyBulletExtraLife(int times)
    {
        foreach (var blade in enemyBulletExtraLife) blade.numberLifeExtra = times;
    }

    /// <summary>
    /// Keeps the figure's speed and the field in step, because the first surprise attack divides
    /// its waits by the field: at pace 2 a wait of 0.25 s becomes 0.125 s.
    /// </summary>
    public void SetTimeScaleSpine(float pace) => Front.SetTimeScale(timeScale = pace);

    public void ChangeAnimToNormal() => Front.PlayAnimIdle(isOverride: false);

    public Vector2 GetPositionCrystal() => NextPoint(1 / 2f, 0.9f);

    public Vector2 GetPositionDarkImPark() => NextPoint(1 / 15f, 1.75f / 3);

    public Vector2 GetPositionDarkImParkOverride() => NextPoint(1 / 15f, 0.8f);

    /// <summary>
    /// A routine cut in the middle of a blink or strike would leave marks showing, blades live, the
    /// robe off or the pace changed. Going idle also empties the action track, so a leftover
    /// BlinkOut no longer counts as being out.
    /// </summary>
    protected override void BreakOff()
    {
        base.BreakOff();
        foreach (var mark in (ReadOnlySpan<BossHadesEffectTarget>)[effectSupriseAttack1_1, effectSupriseAttack1_2, bossHadesEffectFollowPlayer]) mark.Hide();
        Sheathe();
        boundCollider.Enabled = true;
        SetTimeScaleSpine(1);
        ChangeAnimToNormal();
    }

    /// <summary>
    /// Gives the first extra number of the entry, or 0 when the entry is missing or has none; with
    /// 0 the impact skill drops nothing.
    /// </summary>
    private int NumberOf(string entry) => GetActionInPhase(entry)?.dataExtra.FirstOrDefault() ?? 0;

    /// <summary>
    /// Stops the old run before the new one starts, and writes the new one back into the caller's
    /// field so that the next call can stop it.
    /// </summary>
    private void Replace(ref Routine? running, IEnumerator steps)
    {
        running?.Stop();
        running = Run(steps);
    }

    private void Act(string animation) => Front.PlayAnim(animation, ActionTrack, 0, loop: false, clears: false);

    /// <summary>
    /// Draws again until the point is at least 1.5 from the last one: after (0, 0), the point (1,
    /// 1) is 1.41 away and refused, while (1, 1.2) at 1.56 is taken. The range has to hold such a
    /// point, or the loop would not end.
    /// </summary>
    private Vector2 NextPoint(float fromY, float toY)
    {
        Vector2 point;
        do point = BossArena.AnyInnerPoint(fromY, toY);
        while (Vector2.Distance(point, positionOld) < LeastGap);
        return positionOld = point;
    }

    /// <summary>
    /// Slash puts the omen out at its end, which a strike broken off by death may not reach.
    /// </summary>
    protected override void OnDeathBegins()
    {
        base.OnDeathBegins();
        Omen.Show(false);
    }

    /// <summary>
    /// Switches the robe and the boss's own collider together, so he can't be left half solid.
    /// </summary>
    protected virtual void SetSolid(bool isSolid) => SetCollider(boundCollider.Enabled = isSolid);

    private void Blink(bool comes)
    {
        Act(comes ? "BlinkIn" : "BlinkOut");
        SoundManager.SoundTeleport();
        SetSolid(comes);
    }

    /// <summary>
    /// Call it while he is blinked out, so that the jump is not seen; Sheathe puts the omen out
    /// again.
    /// </summary>
    private void Choose(Vector2 place)
    {
        Object.Position = place;
        Omen.Light();
    }

    /// <summary>
    /// The main blades are live from the start and the bonus blades join after the sweep. At pace 1
    /// the first attack's blades stay out for 0.25 + 0.95 = 1.2 s.
    /// </summary>
    private IEnumerator Slash(float secondsToSweep, float pace)
    {
        Front.SetStatusColliderBlade(true);
        yield return Wait.Seconds(secondsToSweep / pace);
        SoundManager.SoundBossHadesBlade();
        Front.SetStatusColliderBladeBonus(true);
        yield return Wait.Seconds(0.95f / pace);
        Sheathe();
    }

    private void Sheathe()
    {
        Front.SetStatusColliderBlade(false);
        Front.SetStatusColliderBladeBonus(false);
        Omen.Show(false);
    }

    /// <summary>
    /// The glide takes 1 s and is not awaited itself; the wait of 1.1 s lets it end before he takes
    /// up his flight again.
    /// </summary>
    private IEnumerator FlyHome()
    {
        _ = GlideBack(1);
        yield return Wait.Seconds(1.1f);
        FlyOn();
        SetTimeScaleSpine(1);
    }

    /// <summary>
    /// At pace 1 the omen lights at 3.5 s, the blades go live at 4.95 s, and he flies on at 7.25 s.
    /// </summary>
    private IEnumerator StartIeSkill1_SupriseAttack1()
    {
        var (left, right) = (effectSupriseAttack1_1, effectSupriseAttack1_2);
        left.ShowAt(BossArena.AnyPoint(1 / 5f, 1 / 2f, 1 / 10f, 1 / 2f));
        right.ShowAt(BossArena.AnyPoint(1 / 2f, 4 / 5f, 1 / 10f, 1 / 2f));
        yield return Wait.Seconds(2);
        Depart();
        Blink(comes: false);
        yield return Wait.Seconds(1.5f);
        // An odd draw takes the left mark, an even one, zero included, the right. The other
        // vanishes at once, so the mark that stays and speeds up gives his place away.
        var (chosen, other) = Rng.Play.Range(0, 10) % 2 == 1 ? (left, right) : (right, left);
        other.Hide();
        chosen.SetSimulationSpeedChild(3);
        Choose(chosen.Object.Position);
        yield return Wait.Seconds(0.75f);
        chosen.SetSimulationSpeedChild(1);
        yield return Wait.Seconds(0.35f);
        chosen.Hide();
        SetSolid(true);
        fx_Blade?.Play();
        yield return Wait.Seconds(0.25f / timeScale);
        fx_Blade?.Play();
        SoundManager.SoundTeleport();
        // This takes the place of BlinkOut on the action track, which is what ends IsOut.
        Act("SupriseAtk1");
        yield return Wait.Seconds(0.1f);
        yield return Slash(0.25f, timeScale);
        yield return FlyHome();
    }

    /// <summary>
    /// The mark follows the ship for 2.25 s and he lands on it at 3.5 s, so the player has 1.25 s
    /// to leave a mark that stands still, and then 0.85 s more before the blades go live.
    /// </summary>
    private IEnumerator StartSkill6_SuppriseAttack3()
    {
        var mark = bossHadesEffectFollowPlayer;
        // Without a ship the mark starts at a fixed place low on the field.
        mark.ShowAt(player?.Position ?? new Vector2(0, -5));
        _ = Run(mark.StartFollowPlayer(2, 1, 2, 2.25f));
        yield return Wait.Seconds(2);
        Depart();
        Blink(comes: false);
        yield return Wait.Seconds(1.5f);
        Choose(mark.Object.Position);
        mark.Hide();
        Blink(comes: true);
        yield return Wait.Seconds(0.6f);
        fx_Blade?.Play();
        yield return Wait.Seconds(0.25f);
        Act("SuprieAtk");
        yield return Slash(0.35f, pace: 1);
        yield return FlyHome();
    }

    // The figure leaps, not the boss: its path would pull it back in every step.
    private IEnumerator StartIeSkill2_DrakImpact(int count)
    {
        Act("DarkImpact");
        yield return Wait.Seconds(0.2f);
        // Half a second up and half a second down fill the wait of 1 s below, so the impacts begin
        // as he lands.
        _ = Staging.Figure.MoveLocalTo(new Vector2(0, 0.5f), 0.5f).WhenDone(() => Staging.Figure.MoveLocalTo(Vector2.Zero, 0.5f));
        yield return Wait.Seconds(1);
        yield return Impacts(count, GetPositionDarkImPark);
    }

    /// <summary>
    /// Asks for a new place per impact, so neighbours in the row lie apart, though later ones may
    /// fall near earlier ones. Four impacts start within 3 × 0.15 = 0.45 s.
    /// </summary>
    private IEnumerator Impacts(int count, Func<Vector2> place)
    {
        for (var i = 0; i < count; i++)
        {
            Own(BattlePools.ExplosionPool.Spawn(bossHadesDarkImpackPrefab.Object, place())).Need<BossHadesDarkImpack>().StartAction();
            yield return Wait.Seconds(SecondsBetweenImpacts);
        }
    }

    private IEnumerator StartSkill4_DaggerOfDeath(List<BulletData>? volleys)
    {
        foreach (var volley in volleys.Each())
        {
            Act("DaggerofDeath2");
            SoundManager.SoundBossHadesDagger();
            yield return Wait.Seconds(0.75f);
            // A volley without bullets still poses and keeps its waits, so the rhythm holds.
            volley.bulletInfo?.StartIfIdle();
            yield return Wait.Seconds(volley.timeNextShoot);
        }
    }

    /// <summary>
    /// Starts showers 1, 2 and 3 a second apart, where kind 3 of the meteor skill starts just one
    /// of them.
    /// </summary>
    private static IEnumerator StartTurn()
    {
        for (var shower = 1; shower <= 3; shower++)
        {
            FreeWave.StartTurn(KeptText.Of("BreakMeteorSummon2.", shower));
            yield return Wait.Seconds(1);
        }
    }
}

public sealed class BossHadesCollision : LateCollision
{
    /// <summary>
    /// Adds to the refusals set by the base class instead of replacing them.
    /// </summary>
    public BossHadesCollision() => Refuses |= RefusedHits.InOverride;
}

/// <summary>The Hades who rules the twenty-second world.</summary>
public sealed class BossW22ActionNew : BossHadesAction
{
    /// <summary>His loose shots.</summary>
    public BrxShotCtrl Drops = null!;

    protected override bool IsTwin => true;

    /// <summary>Lets them fall, unless he is out of sight.</summary>
    public void Drizzle()
    {
        if (!IsOutOfSight) Drops.StartIfIdle();
    }

    /// <summary>
    /// Blink plays BlinkOut before it comes here, so once the shots are stopped Drizzle finds him
    /// out of sight and starts no more.
    /// </summary>
    protected override void SetSolid(bool isSolid)
    {
        base.SetSolid(isSolid);
        if (!isSolid) Drops.CeaseFire();
    }
}

public sealed class BossW22CollisionNew : TwinCollision
{
    public BossW22CollisionNew() => Refuses |= RefusedHits.InOverride;
}

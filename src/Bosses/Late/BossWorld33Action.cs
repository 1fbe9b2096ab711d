/*
 * Brings a boss in from a random place at the edge, lets it use one of five skills and takes it
 * out again, in a loop started by RandomSkill. StartBossThutRa makes the entry and starts the
 * skill, and StartBossThutVao makes the usual exit. Skills with an animation hand control to
 * BossWorld33ChangeAnim, whose events call back into Bite, SlideOut, ShootLaser and StopSliding.
 * The routines only set _slide and OnUpdate does the moving, while phaseBoss, raised as health
 * falls, quickens the slides and shortens the stay.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The eel: it hides beyond the edges, strikes from one of twelve places, and slides back out.</summary>
public sealed class BossWorld33Action : BossAction
{
    public BpGunPrefabsController gunPrefabsController = null!;
    public BossWorld33ChangeAnim bossWorld33ChangeAnim = null!;

    /// <summary>Seconds that it stays after a skill, in the first tier.</summary>
    public float timeBossAppear = 3;

    public SceneObject? fxFadeOut;
    public BrxShotCtrl[] listLaser = [];
    public BrxShotCtrl skill1Shotgun1 = null!, skill1Shotgun2 = null!, skill2ShotgunL = null!, skill2ShotgunR = null!, skill3RandomGun = null!;
    public SceneObject fxExplosionZonePrefab = null!;
    public Particles? fxChargeShootSkill1, fxPowerUp;
    public Particles[] fxChargeShootSkill2 = [];
    public int numberUpgradePower = 1;

    private const int Skills = 5, LaserSkill = 4, Places = 12;
    private const float SpeedOfRecoil = 4;

    /// <summary>It counts on from fight to fight, so that not every one begins with the same form of the skill.</summary>
    private static readonly PerRun<int> cntSkill2 = new(() => 0);

    /// <summary>
    /// The skill used last. As it starts at 5, a first draw of 5 becomes 1.
    /// </summary>
    private int cacheRandInt = Skills;

    /// <summary>Units a second towards the field; below 0 it backs out.</summary>
    private float _slide;

    public int skillNumber { get; private set; }

    public override int PhaseCount => Math.Max(1, numberUpgradePower);

    private float SpeedBonus => 0.15f * phaseBoss;

    /// <summary>One of the twelve places, and how it is turned there.</summary>
    public static (Vector2 Place, float Turn) Entry(int number) => number switch
    {
        0 => (ScreenAnchors.Top, 0),
        1 => (ScreenAnchors.TopLeft, 45),
        2 => (ScreenAnchors.TopRight, -45),
        3 => (ScreenAnchors.Bottom, 180),
        4 => (-ScreenAnchors.TopRight, 145),
        5 => (ScreenAnchors.BottomRight, -145),
        6 => (ScreenAnchors.Left, 90),
        7 => ((ScreenAnchors.TopLeft + ScreenAnchors.Left) / 2, 90),
        8 => ((ScreenAnchors.Left - ScreenAnchors.TopRight) / 2, 90),
        9 => (ScreenAnchors.Right, -90),
        10 => ((ScreenAnchors.TopRight + ScreenAnchors.Right) / 2, -90),
        _ => ((ScreenAnchors.BottomRight + ScreenAnchors.Right) / 2, -90),
    };

    protected override void OnLifeBegins()
    {
        (_slide, cacheRandInt, gunPrefabsController.IndexPower) = (0, Skills, 0);
        (Object.Position, Object.Rotation) = (ScreenAnchors.Top + Vector2.UnitY, 0);
        // It cannot be touched while it waits outside; RandomSkill turns the collider on.
        SetCollider(false);
        Darken();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // The turns from Entry point Object.Up away from the field: at the top with turn 0, a
        // positive _slide moves it down and in.
        Object.Position -= Object.Up * (_slide * Time.Delta);
        // Whoever was touched once must get free of it.
        if (circleCollider is CircleShape { Enabled: true } body && KillZone.Touches(Object.ToWorld(body.Offset), body.Radius))
            Object.Position += Object.Up * (SpeedOfRecoil * Time.Delta);
    }

    public override void EffectHit() => Flash(SecondsOfBlend, HitEffectBlend);

    public override bool FollowHealth()
    {
        CheckUpgradePower();
        return false;
    }

    [EnemyAction]
    public void RandomSkill()
    {
        SetCollider(true);
        _ = Run(RandomSkillLoop());
    }

    public void CheckUpgradePower()
    {
        // With 4 tiers and 400 health, power rises at 300, 200 and 100. One call raises it by one
        // tier at most, and with a single tier it does not rise.
        if (!this.IsNextTierDue(numberUpgradePower - phaseBoss, numberUpgradePower)) return;
        // The gun's power index and phaseBoss get the same new number.
        gunPrefabsController.IndexPower = ++phaseBoss;
        fxPowerUp.ShowAndPlay();
        SoundManager.SoundBossPowerUp();
    }

    public IEnumerator Skill1_Shotgun()
    {
        fxChargeShootSkill1.ShowAndPlay();
        yield return Wait.Seconds(1);
        Darken();
        skill1Shotgun1.StartIfIdle();
        yield return Wait.Seconds(0.2f);
        skill1Shotgun2.StartIfIdle();
        yield return StartBossThutVao();
    }

    /// <summary>By turns with a bite and with a charge.</summary>
    public void Skill2_Shotgun()
    {
        // Counting starts at 0, so the first use is 1 and bites through the animation, and the
        // second is 2 and charges.
        if (++cntSkill2.Value % 2 == 1)
        {
            bossWorld33ChangeAnim.PlayAnimAttack();
            return;
        }

        foreach (var light in fxChargeShootSkill2) light.ShowAndPlay();
        // No animation plays in this form, so the callback itself does what the animation's events
        // do in the other: Bite, then SlideOut.
        this.After(1, eel =>
        {
            eel.Darken();
            eel.Bite();
            eel.SlideOut();
        });
    }

    public void Skill3_Randomgun() => bossWorld33ChangeAnim.PlayAnimAttack();

    public void Skill4_Laser() => bossWorld33ChangeAnim.PlayAnimSkill4_Start();

    public void Skill5_ExplosionZone() => bossWorld33ChangeAnim.PlayAnimAttack();

    public void BossEndSkill4() => bossWorld33ChangeAnim.PlayAnimSkill4_End();

    /// <summary>The blow of the running skill.</summary>
    public void Bite()
    {
        // The attack animation is shared by several skills, so skillNumber decides which guns
        // answer its event.
        if (skillNumber == 3) skill3RandomGun.StartIfIdle();
        if (skillNumber == 5) SpawnExplosionZone();
        if (skillNumber != 2) return;
        skill2ShotgunL.StartIfIdle();
        skill2ShotgunR.StartIfIdle();
    }

    public void SpawnExplosionZone() =>
        SpawnPart(fxExplosionZonePrefab, new Vector2(Rng.Play.Range(-1.1f, 1.1f), Rng.Play.Range(-3.6f, 3.6f))).Need<ShootGunOnFxExplode>().Explode();

    public void ShootLaser()
    {
        listLaser.StartAll();
        // This skill does not use StartBossThutVao. It backs out at 1 unit a second until the
        // closing animation completes and calls StopSliding.
        this.After(2, eel => eel._slide = -1);
    }

    public void SlideOut() => _ = Run(StartBossThutVao());

    public void StopSliding() => _slide = 0;

    /// <summary>The effect comes where it was, when it is gone.</summary>
    public void BossFadeOut()
    {
        var place = Object.Position;
        M_SplineMove.StopMove();
        _ = Tweens.Later(SecondsToDie, () => Fu.SpawnExplosion(fxFadeOut, place));
    }

    public void PlaySound(string clip) => SoundManager.SoundBossAction(clip);

    public void PlaySoundSkill2(string clip)
    {
        // Skill2_Shotgun has counted already, so an even number means the charging form.
        if (cntSkill2.Value % 2 == 0) PlaySound(clip);
    }

    protected override void OnDeathBegins()
    {
        StopSliding();
        Darken();
        Get<Summons>()?.Banish();
    }

    private void Darken()
    {
        fxChargeShootSkill1.StopAndHide();
        foreach (var light in fxChargeShootSkill2) light.StopAndHide();
    }

    private IEnumerator RandomSkillLoop()
    {
        while (true)
        {
            var drawn = Rng.Play.Range(1, Skills + 1);
            // A repeated draw moves on to the next number, 3 to 4 and 5 to 1, so no skill comes
            // twice running.
            cacheRandInt = drawn == cacheRandInt ? drawn % Skills + 1 : drawn;
            _ = Run(StartBossThutRa(cacheRandInt));
            // The loop does not wait for the skill itself, so these times must outlast it. Skill 1
            // in the first tier takes 1.5 + 1 + 0.2 + 3 + 2 = 7.7 seconds with the default
            // timeBossAppear; a much longer stay would run into the next entry.
            yield return Wait.Seconds(cacheRandInt == LaserSkill ? 13 : 9);
        }
    }

    private IEnumerator StartBossThutRa(int skill)
    {
        (Object.Position, Object.Rotation) = Entry(Rng.Play.Range(0, Places));
        BossChores.Warn(Object.Position - Object.Up * 1.5f);
        _slide = 2 + SpeedBonus;
        // Faster tiers slide for less time, so the depth hardly changes: 2 × 1.5 = 3 units at
        // phaseBoss 0, and 2.3 × 1.35 = 3.1 at phaseBoss 2.
        yield return Wait.Seconds(1.5f - 0.5f * SpeedBonus);
        (_slide, skillNumber) = (0, skill);
        // skillNumber is set before the skill starts, because Bite reads it when the animation's
        // event arrives.
        switch (skill)
        {
            case 1: yield return Skill1_Shotgun(); break;
            case 2: Skill2_Shotgun(); break;
            case 3: Skill3_Randomgun(); break;
            case LaserSkill: Skill4_Laser(); break;
            default: Skill5_ExplosionZone(); break;
        }
    }

    private IEnumerator StartBossThutVao()
    {
        yield return Wait.Seconds(timeBossAppear - 0.2f * phaseBoss);
        _slide = -1.5f - SpeedBonus;
        // Goes out at least as far as it came in: 1.5 × 2 = 3 units at phaseBoss 0, and 1.8 × 1.85
        // = 3.3 at phaseBoss 2.
        yield return Wait.Seconds(2 - 0.5f * SpeedBonus);
        StopSliding();
    }
}

public sealed class BossWorld33Collision : TierCollision;

/// <summary>The eel's figure.</summary>
public sealed class BossWorld33ChangeAnim : IndexedFront
{
    public BossWorld33Action bossAction = null!;

    /// <summary>
    /// Animation indexes, used both to play a figure and to recognise it in the callbacks, so they
    /// must match the figure's own order.
    /// </summary>
    private const int Attack = 0, Idle = 2, LaserEnd = 3, LaserLoop = 4, LaserStart = 5;

    public void PlayAnimAttack() => Play(Attack);

    public void PlayAnimSkill4_Start() => Play(LaserStart);

    public void PlayAnimSkill4_Loop() => Play(LaserLoop, loops: true);

    public void PlayAnimSkill4_End() => Play(LaserEnd);

    public void PlayAnimIdle() => Play(Idle, loops: true);

    protected override void OnUserDefinedEvent(int animation)
    {
        if (animation != Attack) return;
        SoundManager.SoundBossHadesBlade();
        bossAction.Bite();
    }

    /// <summary>
    /// Carries the skills onward: the end of an attack starts the exit, the end of the laser's
    /// opening fires the guns and begins the loop, and the end of its closing stops the slide.
    /// </summary>
    protected override void OnComplete(int animation)
    {
        if (animation == Attack) bossAction.SlideOut();
        if (animation == LaserEnd) bossAction.StopSliding();
        if (animation is Attack or LaserEnd) PlayAnimIdle();
        if (animation != LaserStart) return;
        bossAction.ShootLaser();
        PlayAnimSkill4_Loop();
    }
}

/*
 * Runs a timed set piece in which Hades is out of reach while crystals stand in for him.
 * Skill1_Override sets the count and spawns them, and each one that breaks lowers NumberCrystal
 * and calls SupriseAttackInOverride. At zero, or when time runs out, EndOverride leads to the
 * clean-up in OnOverrideEnd and the return in LeaveOverride. The crystals are made once by
 * InitCrystal and switched on and off.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

// The set piece: he hides, and every crystal that breaks brings him down on the ship.
public partial class BossHadesAction
{
    public BossHadesCrystal bossHadesCrystalPrefab = null!;
    public BossChangeEffectOverride bossChangeEffectOverridePrefab = null!;
    [TermName] public string sprite1 = "banner_overdrive";
    [TermName] public string sprite2 = "banner_too_weak";

    private const int Crystals = 5;

    private BossChangeEffectOverride bossChangeEffectOverride = null!;
    private bool isSupriseAttackInOverride, _isBeaten;
    private int numberCrystal;

    public List<BossHadesCrystal> listBossHadesCrystal { get; } = [];

    /// <summary>Crystals still to break; none ends the set piece.</summary>
    public int NumberCrystal
    {
        get => numberCrystal;
        set
        {
            // Setting zero ends the set piece at once, so a skill whose data gives a count of 0
            // does so too.
            numberCrystal = value;
            if (value == 0) EndOverride();
        }
    }

    public void Skill1_Override()
    {
        // Both lists need at least two values; with fewer, or no such action, the skill does
        // nothing.
        if (GetActionInOverride("Skill1_Override") is not { dataExtra: [var count, var times, ..], dataExtraBonus: [var between, var percent, ..] }) return;
        // The count is capped at the crystals that exist. With 7 asked for and 5 made, an uncapped
        // count would stop at 2 and never reach zero.
        NumberCrystal = Math.Min(count, Crystals);
        SetDataEnemyBulletExtraLife(times);
        _ = Run(SpawnCrystal(NumberCrystal, between, percent / 100.0));
    }

    public void Skill2_Override()
    {
        Log.Info("Skill2_Override");
        _ = Run(StartSkill2_Override(GetActionInOverride("Skill2_Override")?.dataExtra.FirstOrDefault() ?? 0));
    }

    public void SupriseAttackInOverride()
    {
        // A crystal that breaks during a strike starts no second one.
        if (!isSupriseAttackInOverride) _ = Run(StartSupriseAttackInOverride(0.7f));
    }

    /// <summary>Beaten, he still has four seconds for his last strike.</summary>
    public override void EndOverride(bool isByTime = false)
    {
        // Once he is beaten, a timeout during the four seconds of waiting changes nothing and the
        // end is not queued twice.
        if (_isBeaten) return;
        (isStartCountTimeOverride, _isBeaten) = (false, !isByTime);
        _ = DelayWith(isByTime ? 0 : 4, isByTime, byTime => base.EndOverride(byTime));
    }

    protected override void OnOverrideStart()
    {
        (_isBeaten, isSupriseAttackInOverride) = (false, false);
        _ = Run(ChangeAnimToOverride());
    }

    protected override void OnOverrideEnd(bool isByTime)
    {
        foreach (var crystal in listBossHadesCrystal) crystal.Object.Active = false;
        Sheathe();
        // An enabled collider means that he is out for a strike, so he has to vanish before he
        // returns.
        if (boundCollider.Enabled) Blink(comes: false);
    }

    protected override IEnumerator LeaveOverride(bool isByTime)
    {
        if (isByTime)
        {
            yield return Wait.Seconds(1.5f);
            SoundManager.SoundTooWeak();
            bossChangeEffectOverride.PlayFxOverride_Step2();
        }
        // After a timeout he is back 4 seconds in (1.5 + 2.5), after a defeat 1 second in; normal
        // animation follows 0.7 seconds later.
        yield return Wait.Seconds(isByTime ? 2.5f : 1);
        Object.Position = new Vector2(0, 1);
        Act("BlinkIn");
        SoundManager.SoundTeleport();
        yield return Wait.Seconds(0.7f);
        ChangeAnimToNormal();
        if (isByTime) _ = Run(IncreaseHP());
        SetNextPath();
        yield return Wait.Seconds(2.5f);
        if (isByTime) SetNextPath();
    }

    private void InitCrystal()
    {
        listBossHadesCrystal.Clear();
        for (var i = 0; i < Crystals; i++) listBossHadesCrystal.Add(Make(bossHadesCrystalPrefab, new Vector2(0, 15)));
    }

    private IEnumerator ChangeAnimToOverride()
    {
        SetCollider(false);
        Front.PlayAnimOverride();
        _ = Glide(Vector2.Zero, 0.5f);
        SoundManager.SoundDangerous();
        bossChangeEffectOverride.PlayFxOverride_Step1();
        yield return Wait.Seconds(2.25f);
        Act("BlinkOut");
        SetSolid(false);
    }

    private IEnumerator SpawnCrystal(int count, float delay, double share)
    {
        // They appear one by one, but NumberCrystal already counts all of them, so breaking the
        // first of 3 early leaves 2 and does not end the set piece.
        foreach (var crystal in listBossHadesCrystal.UpTo(count))
        {
            crystal.Object.Position = GetPositionCrystal();
            // The share is of his full health: 5 percent of 200000 gives each crystal 10000.
            crystal.SetData((long)Math.Round(share * maxHP), this);
            (crystal.actionWhenDie, crystal.Object.Active) = (SupriseAttackInOverride, true);
            crystal.ActiveLight();
            yield return Wait.Seconds(delay);
        }
    }

    private IEnumerator StartSkill2_Override(int count) => Impacts(count, GetPositionDarkImParkOverride);

    private IEnumerator StartSupriseAttackInOverride(float lead)
    {
        isSupriseAttackInOverride = true;
        // The spot is chosen before the lead time, so a ship that moves on can escape the strike.
        Choose(player?.Position ?? Object.Position);
        // Waits up to the slash shrink with timeScale: at 2, the lead of 0.7 seconds becomes 0.35.
        // The last half second after the blink is not scaled.
        yield return Wait.Seconds(lead / timeScale);
        fx_Blade?.Play();
        yield return Wait.Seconds(0.25f / timeScale);
        SetSolid(true);
        SoundManager.SoundTeleport();
        Act("SupriseAtk1");
        yield return Slash(0.35f, timeScale);
        yield return Wait.Seconds(0.5f / timeScale);
        Blink(comes: false);
        yield return Wait.Seconds(0.5f);
        isSupriseAttackInOverride = false;
    }

    /// <summary>
    /// Passes a tenth and a hundredth of full health: 20000 gives 2000 and 200.
    /// </summary>
    private IEnumerator IncreaseHP() => Heal(maxHP / 100 * 10, maxHP / 100);
}

/// <summary>One of the crystals that Hades hides behind.</summary>
public class BossHadesCrystal : EnemyCollisionBase
{
    public Sprite? spr;
    public Particles? fx_Light;
    public EnemyHPbar? enemyHpBarIns;

    private BossHadesAction bossHadesAction = null!;
    private bool fxDie;

    public long maxHP { get; private set; }

    public long currentHP { get; private set; }

    public Action? actionWhenDie { get; set; }

    public override bool IsPart => true;

    protected override void OnWake()
    {
        base.OnWake();
        baseEnemy = BossField.OwnerOf(Object)!;
    }

    /// <summary>
    /// Has to run before the crystal can be hit, as it supplies the boss that TakeDamage counts
    /// down on. It also makes a used crystal whole.
    /// </summary>
    public void SetData(long health, BossHadesAction boss)
    {
        bossHadesAction = boss;
        maxHP = health;
        currentHP = health;
        fxDie = false;
    }

    public void ActiveLight() => fx_Light?.Play();

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        if (fxDie || !InPlay) return;
        currentHP -= BeforeTakeDamage(damage);
        enemyHpBarIns?.ChangeHPBar(currentHP, maxHP);
        if (currentHP > 0)
        {
            PoolExplosiveSmall(spr);
            SoundManager.SoundBullet_Enemy();
        }
        else
        {
            // Set before the calls below, so that a further hit cannot count the same crystal
            // twice.
            fxDie = true;
            // For the last crystal this starts the four-second ending first, and the strike called
            // next plays out within it.
            bossHadesAction.NumberCrystal--;
            actionWhenDie?.Invoke();
            SoundManager.SoundBreakShield();
            Pool_EffectDie();
            Object.Active = false;
        }
        AfterTakeDamage(damage, fromServer);
    }

    public override void Pool_EffectDie() => Fu.SpawnExplosion(EffectList.Instance?.EnemyDie, Object.Position);
}

/// <summary>The twin's crystal bursts like a boss.</summary>
public sealed class BossW22Crystal : BossHadesCrystal
{
    /// <summary>
    /// Only the burst differs; counting, sound and the strike come from the base TakeDamage.
    /// </summary>
    public override void Pool_EffectDie() => Fu.SpawnExplosion(EffectList.Instance?.BossDie, Object.Position);
}

using System.Collections;

namespace Quorvel.Game.Combat;

public interface IBladeWing
{
    GunPower BladePower { get; }
}

public interface ICrashWing
{
    /// <summary>What a ram or a thorn does.</summary>
    GunPower CrashPower { get; }
}

/// <summary>A circle of blades around the ship that grinds enemies and wipes bullets.</summary>
public sealed class Wing3Skill : WingEffect<IBladeWing>
{
    public float timeIntervalDamage = 0.02f;

    /// <summary>Played as it opens, and as it closes; without the second it just vanishes.</summary>
    public TweenScale? tweenSkill, tweenHide;

    private readonly BulletDataBase _record = new();
    private Sparks _sparks;

    public BulletDataBase power => _record.Fill(Numbers.BladePower.Total, Numbers.BladePower.Base);

    protected override void OnTriggerEnter(Contact contact)
    {
        if (!IsPartners && !HelperHits.WipeBullet(contact)) _ = HelperHits.WearDown(contact);
    }

    protected override void OnTriggerStay(Contact contact)
    {
        if (IsPartners || HelperHits.WearDown(contact) || HelperHits.EnemyOf(contact) is not { } enemy) return;
        _sparks.Show(contact.Object);
        _ = HelperHits.HitIfDue(enemy, power, timeIntervalDamage);
    }

    protected override void Begin() => InitActiveSkill();

    protected override void RunOut() => HideBlade();

    private void InitActiveSkill()
    {
        tweenHide?.ResetToBeginning();
        tweenSkill?.Restart();
    }

    private void HideBlade()
    {
        tweenHide?.Restart();
        // In the tween's own time, or a slow moment would cut it short.
        StopIn(tweenHide?.Duration ?? 0, Clock.Game);
    }
}

/// <summary>A blast that grows from where the ship was, hits every enemy in view once and wipes the bullets. Nothing stops it half way.</summary>
public sealed class Wing4Skill : WingEffect
{
    public CircleShape circleCollider2D = null!;

    /// <summary>Drawn with a radius of 1, and stretched to the blast's.</summary>
    public Sprite fxWingSkillUse = null!;
    public Particles particleSystemWing = null!;

    private const float FullRadius = 14, NoRadius = 0.0001f, GrowthPerSecond = 0.14f / 0.011f, SecondsToIgnite = 0.015f;

    private readonly BulletDataBase _record = new();
    private readonly List<Held> _struck = new(64);
    private Routine? _growth;

    public BulletDataBase power => _record.Fill(Wing.mainWeaponPower, Wing.mainWeaponPowerBase);

    protected internal override bool GrowsWithTime => false;

    public float Radius
    {
        get => circleCollider2D.Radius;
        private set => (circleCollider2D.Radius, fxWingSkillUse.Object.LocalScale) = (value, new Vector2(value));
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (HelperHits.EnemyOf(contact) is not { } enemy) _ = HelperHits.WipeBullet(contact);
        else if (!IsPartners && IsInView(enemy) && !HasStruck(enemy.Object))
        {
            _struck.Add(new Held(enemy.Object));
            enemy.Pool_EffectTriggerBullet(contact.Object.Position);
            enemy.TakeDamage(power);
        }
    }

    public void IncreaseRadius()
    {
        _growth?.Stop();
        _struck.Clear();
        _growth = Run(StartIncreaseRadius(FullRadius));
    }

    protected internal override void PutAway() => Switch(on: false);

    protected override void Begin() => InitActiveSkill();

    private void InitActiveSkill()
    {
        Object.Position = Wing.Object.Position;
        particleSystemWing.Play();
        ShakeCamera.Small();
        _ = Delay(SecondsToIgnite, IncreaseRadius);
    }

    private IEnumerator StartIncreaseRadius(float maxRadius)
    {
        Switch(on: true);
        while (Radius < maxRadius)
        {
            yield return null;
            Radius += GrowthPerSecond * BattleClock.Skills.Delta;
        }
        Switch(on: false);
    }

    // Some bosses have a body of several shapes, and the blast reaches each of them.
    private bool HasStruck(SceneObject enemy)
    {
        foreach (var struck in _struck)
            if (struck.Object == enemy) return true;
        return false;
    }

    // Half an enemy at the rim is in view, for this as for the guns.
    private static bool IsInView(EnemyCollisionBase enemy) => enemy.Object.Get<CheckEnemyInScene>()?.IsInReach ?? View.Holds(enemy.Object.Position);

    private void Switch(bool on) => (Radius, circleCollider2D.Enabled, fxWingSkillUse.Object.Active) = (NoRadius, on, on);
}

/// <summary>Thorns around the ship that hurt whatever touches them, hazards too.</summary>
public sealed class Wing20Thornmail : WingEffect<ICrashWing>
{
    public float timeIntervalDamage = 0.2f;
    public Shape col = null!;
    public Particles fx_thorn = null!;

    private readonly BulletDataBase _record = new();

    public BulletDataBase power => _record.Fill(Numbers.CrashPower.Total, Numbers.CrashPower.Base);

    protected override void OnTriggerEnter(Contact contact)
    {
        if (IsPartners || HelperHits.WearDown(contact) || HelperHits.EnemyOf(contact, alsoHazards: true) is not { } enemy) return;
        Pool_EffectTriggerBullet(contact.Object);
        enemy.TakeDamage(power);
    }

    protected override void OnTriggerStay(Contact contact)
    {
        if (IsPartners || HelperHits.WearDown(contact) || HelperHits.EnemyOf(contact, alsoHazards: true) is not { } enemy) return;
        if (HelperHits.HitIfDue(enemy, power, timeIntervalDamage)) Pool_EffectTriggerBullet(contact.Object);
    }

    public void StartAction()
    {
        col.Enabled = true;
        fx_thorn.Play();
    }

    public void EndAction()
    {
        col.Enabled = false;
        fx_thorn.Stop();
    }

    public static void Pool_EffectTriggerBullet(SceneObject target) => Fu.SpawnExplosion(EffectList.Instance?.EnemyTriggerBullet, target.Position);

    protected override void Begin() => StartAction();

    protected override void End() => EndAction();
}

using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Raises a blade of lightning that cuts enemies and wipes their bullets.</summary>
public sealed class Wingman7LightningBlade : Wingman, IPowersFrom<WingM7LightningBladeSheetSource>
{
    public SceneObject lightBlade = null!;

    /// <summary>The blade's picture, one for every rank; it is stretched to the hit area.</summary>
    public RankLook fxAmingUse = null!;
    public PolygonShape colliderInChid = null!;
    public float timeActiveBlade = 2;
    public float timeHideBlade = 3;

    private static readonly Vector2[] normalSize = Outline(0.2f, 6.5f), bigSize = Outline(0.3f, 7.5f), bigSize1 = Outline(0.3f, 8.5f);
    protected override void ShowRank()
    {
        const int edge = 1, tip = 3;
        var outline = colliderInChid.Points = HasSkillRank(Rank.X3) ? bigSize1 : HasSkillRank(Rank.S) ? bigSize : normalSize;
        fxAmingUse.Object.LocalScale = new Vector2(outline[edge].X / normalSize[edge].X, outline[tip].Y / normalSize[tip].Y);
        fxAmingUse.Show(Rank - Rank.C);
    }

    protected override IEnumerator AttackLoop()
    {
        while (true)
        {
            lightBlade.Active = true;
            yield return Pause(timeActiveBlade * mainWeaponSpeedGunPercent);
            Sheathe();
            yield return Pause(timeHideBlade * (1 - RevengeShare) * mainWeaponSpeedGunPercent);
        }
    }

    protected override void Sheathe() => lightBlade.Active = false;

    private static Vector2[] Outline(float halfWidth, float height) =>
        [new(0.3f, -0.1f), new(halfWidth, 0.3f), new(halfWidth, height - 1), new(0, height), new(-halfWidth, height - 1), new(-halfWidth, 0.3f),
            new(-0.3f, -0.1f)];
}

/// <summary>The lightning blade's edge: it hurts in every step of a touch.</summary>
public sealed class WingmanLightningBladeCollision : Behaviour
{
    public Wingman Drone = null!;

    private Sparks _sparks;

    public BulletDataBase power => Drone.Damage;

    protected override void OnTriggerEnter(Contact contact) => HelperHits.WipeBullet(contact);

    protected override void OnTriggerStay(Contact contact)
    {
        if (HelperHits.EnemyOf(contact, alsoHazards: true) is not { } enemy) return;
        Pool_EffectTriggerBullet(contact.Object);
        if (contact.Tag != BattleTags.Hazard && !Drone.HurtsNobody) enemy.TakeDamage(power);
    }

    public void Pool_EffectTriggerBullet(SceneObject target) => _sparks.Show(target);
}

/// <summary>Draws a sabre of light, sweeps it round once, and rests.</summary>
public sealed class Wingman2Tier2Lightsaber : WingmanNew, IPowersFrom<WingM2T2LightsaberSheetSource>
{
    public LightBladeCollision lightBladeCollision = null!;

    /// <summary>How it looks in a sweep.</summary>
    public SceneObject skeletonObject = null!;

    /// <summary>How it looks at rest, and its trail then.</summary>
    public SceneObject avatar = null!, _particleDuoi = null!;
    public DroneChangeAnim droneChangeAnim = null!;
    public float timeRate = 4;

    private const float SecondsToDraw = 0.5f;
    private const float SpeedOfSweep = 0.6f;
    protected override IEnumerator AttackLoop()
    {
        while (true)
        {
            yield return Pause(SecondsToDraw);
            var rest = timeRate * (1 - RevengeShare);
            ShowSweep(true);
            lightBladeCollision.ClearList();
            droneChangeAnim.SetTimeScale(SpeedOfSweep);
            droneChangeAnim.PlayAnim(LightSaber_SkeletonData_AnimName.Attack, 0, loop: false);
            var sweep = droneChangeAnim.GetDurationAnim(LightSaber_SkeletonData_AnimName.Attack);
            yield return Pause(sweep);
            Sheathe();
            yield return Pause(MathF.Max(0, rest - sweep));
        }
    }

    protected override void Sheathe() => ShowSweep(false);

    private void ShowSweep(bool sweeps) => (skeletonObject.Active, avatar.Active, _particleDuoi.Active) = (sweeps, !sweeps, !sweeps);
}

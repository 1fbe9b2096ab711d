using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The gunboat: five skills, picked from a table by its health.</summary>
public sealed class Boss1ActionNew : PhaseTableBoss
{
    public Boss1ChangeAnim boss1ChangeAnim = null!;
    public Particles? fx_Hold;

    /// <summary>What the fire key charges and shoots, in the gallery only.</summary>
    public List<BulletData> bulletDatas = [];

    private static readonly RunnerRules OwnRules = new() { HonoursRandom = true, SecondsBeforeOverride = 4 };

    protected override RunnerRules Rules => OwnRules;

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (IsFree && DeveloperKeys.IsPressed(GameKey.Fire)) _ = Run(ChargeAndShoot(bulletDatas));
    }

    /// <summary>A hit never breaks off what it does: the next look into its table finds the new phase.</summary>
    public override bool FollowHealth() => false;

    public void Skill1_BulletS() => _ = Run(ChargeAndShoot(GetActionInPhase(nameof(Skill1_BulletS))?.bulletData));

    public void Skill2_ShootGun() => ShootOn(GetActionInPhase(nameof(Skill2_ShootGun))?.bulletData);

    public void Skill3_Rocket() => ShootOn(GetActionInPhase(nameof(Skill3_Rocket))?.bulletData);

    public void Skill4_BulletV() => ShootOn(GetActionInPhase(nameof(Skill4_BulletV))?.bulletData);

    public void Skill5_GattingGun() => ShootOn(GetActionInPhase(nameof(Skill5_GattingGun))?.bulletData);

    protected override void OnBossActionStart() => fx_Hold.StopAndHide();

    protected override void OnDeathBegins() => fx_Hold.StopAndHide();

    private IEnumerator ChargeAndShoot(IReadOnlyList<BulletData>? bulletData)
    {
        boss1ChangeAnim.ChangeAnimAttack1();
        yield return Wait.Seconds(0.5f);
        fx_Hold.ShowAndPlay();
        Sound.Play("BossCharge");
        yield return Wait.Seconds(2);
        fx_Hold.StopAndHide();
        boss1ChangeAnim.ChangeAnimAttack3();
        yield return Wait.Seconds(0.2f);
        ShootOn(bulletData);
    }

    // Not on the boss itself: a new start of its table leaves these shots running. Only its death ends them.
    private void ShootOn(IReadOnlyList<BulletData>? bulletData)
    {
        SoundManager.SoundBossAction("BossAction");
        _ = boss1ChangeAnim.Run(ShootBullet(bulletData));
    }
}

/// <summary>The poses of the gunboat's body.</summary>
public sealed class Boss1ChangeAnim : Behaviour
{
    public Poses anim = null!;

    public void ChangeAnimAttack1() => anim.Trigger("isAttack1");

    public void ChangeAnimAttack2() => anim.Trigger("isAttack2");

    public void ChangeAnimAttack3() => anim.Trigger("isAttack3");

    public void ChangeAnimRocketAttack1() => anim.Trigger("isRocket1");

    public void ChangeAnimRocketAttack2() => anim.Trigger("isRocket2");

    public void ChangeAnimRocketAttack3() => anim.Trigger("isRocket3");

    public void ChangeAnimRocketIdle() => anim.Trigger("isIdle");
}

public sealed class Boss1CollisionNew() : ScriptedCollision(Never, testsBefore: false, keepsAssault: true, bar: BossBar.Single);

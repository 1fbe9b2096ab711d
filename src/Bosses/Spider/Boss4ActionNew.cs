namespace Quorvel.Game.Bosses;

/// <summary>The widow: a spider whose fight stands in a table.</summary>
public sealed class Boss4ActionNew : PhaseTableBoss
{
    public Boss4ChangeAnimNew boss4ChangeAnimNew = null!;

    private static readonly RunnerRules OwnRules = new() { SecondsBeforeOverride = 2.5f };

    protected override RunnerRules Rules => OwnRules;

    /// <summary>A hit never breaks off what she does: the next look into her table finds the new phase.</summary>
    public override bool FollowHealth() => false;

    [EnemyAction] public void ShootGunLeft(BrxShotCtrl? gun = null) => boss4ChangeAnimNew.ChangeAnimGunLeft_Step1();
}

/// <summary>The poses of the widow's two guns and of her belly.</summary>
public sealed class Boss4ChangeAnimNew : Behaviour
{
    public Poses animGunLeft = null!, animGunRight = null!, animBung = null!;

    public void ChangeAnimGunLeft_Step1() => animGunLeft.Trigger("isAttack1");

    public void ChangeAnimGunLeft_Step2() => animGunLeft.Trigger("isAttack2");

    public void ChangeAnimGunLeft_Step3() => animGunLeft.Trigger("isAttack3");

    public void ChangeAnimGunLeft_Idle() => animGunLeft.Trigger("isIdle");

    public void ChangeAnimGunRight_Step1() => animGunRight.Trigger("isAttack1");

    public void ChangeAnimGunRight_Step2() => animGunRight.Trigger("isAttack2");

    public void ChangeAnimGunRight_Step3() => animGunRight.Trigger("isAttack3");

    public void ChangeAnimGunRight_Idle() => animGunRight.Trigger("isIdle");

    public void ChangeAnimBung_Step1() => animBung.Trigger("isAttack1");

    public void ChangeAnimBung_Step2() => animBung.Trigger("isAttack2");

    public void ChangeAnimBung_Step3() => animBung.Trigger("isAttack3");

    public void ChangeAnimBung_Idle() => animBung.Trigger("isIdle");
}

namespace Quorvel.Game.Bosses;

/// <summary>Poses the turtle's head, or one of its five guns.</summary>
public sealed partial class BossWarTurtleAnimChange : Behaviour
{
    private Poses anim => field ??= Object.Need<Poses>();

    public void ChangAnimStep1() => anim.Trigger("isAttack1");

    public void ChangeAnimStep3() => anim.Trigger("isAttack3");
}

/// <summary>Unlike its twin it can be hurt while its storm gathers, until its hit area closes.</summary>
public sealed class BossWarTurtleCollision : LateCollision
{
    public BossWarTurtleCollision() => DiesInDeadZone = true;

    protected override bool IsImmune => base.IsImmune && !bossActionBase.isOverride;
}

/// <summary>The turtle that rules the fourteenth world.</summary>
public sealed class BossW14ActionNew : BossWarTurtleAction
{
    protected override bool IsTwin => true;
}

public sealed class BossW14CollisionNew : TwinCollision
{
    public BossW14CollisionNew() => Refuses |= RefusedHits.OffScreen;
}

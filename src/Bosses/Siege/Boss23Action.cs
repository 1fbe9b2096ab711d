namespace GAME_ZIZUR._7Zelto.Scripts.CongThanhChien.Boss23;

/// <summary>The iron guardian. It leaps when its table says so; hits do not heat it.</summary>
public sealed class Boss23Action : BossStoneGuardianAction
{
    protected override bool HasTenBars => true;

    /// <summary>Stone only pales.</summary>
    public override void EffectHit() => Rig?.Flash(0.05f, 0.05f);
}

public sealed class Boss23Collision : SiegeCollision;

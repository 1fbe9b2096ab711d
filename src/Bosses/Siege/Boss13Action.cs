using System.Collections;

namespace GAME_ZIZUR._7Zelto.Scripts.CongThanhChien.Boss13;

/// <summary>The siege ram: in its rage it leaves the field, and its arrow hunts the ship.</summary>
public sealed class Boss13Action : BossActionChange
{
    protected override bool HasTenBars => true;

    protected override float SecondsImmuneAtStart => 0;

    protected override IEnumerator LeaveOverride(bool isByTime)
    {
        yield return base.LeaveOverride(isByTime);
        Log.Info("=================== End Override");
    }
}

public sealed class Boss13Collision : SiegeCollision;

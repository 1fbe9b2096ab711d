using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A ram that throws chainsaws, which stand in the enemies' way while its skill lasts.</summary>
public sealed class Aircraft3RavuDeDoze : ShipModel, ILevelsFrom<AirC3RavuDeDozeSheetSource>
{
    public BrxShotCtrl chainsawBrxShotCtrl = null!;

    public int ShieldHealth => AirC3RavuDeDozeSheetSource.Get(RowNumber(levelAircraft)).autoSkill_Hp;

    protected override void ShootActiveSkill() => LeadIn(ShootChainsaw);

    protected override void EndActiveSkill() => chainsawBrxShotCtrl.CeaseFire();

    private void ShootChainsaw() => chainsawBrxShotCtrl.StartIfIdle();
}

/// <summary>A ring of shields that bursts at the end.</summary>
public sealed class Aircraft3AutoSkill : ShipAutoSkill<Aircraft3RavuDeDoze>
{
    public Aircraft3RavuDeDozeShield shield = null!;

    protected override IEnumerator StartAutoSkill()
    {
        shield.ActiveShield(aircraft, aircraft.ShieldHealth, aircraft.AutoSkillPower);
        yield return Wait.Seconds(timeDuration);
        shield.ExploreAllShield();
        yield return Wait.Seconds(Aircraft3RavuDeDozeShieldElement.SecondsOfBurst);
    }

    protected override void EndAutoSkill() => shield.ExploreAllShield();
}

/// <summary>Its saws hurt as long as they touch, and come back from the sides.</summary>
public sealed class ChainsawShots : IShotKinds
{
    public IEnumerable<ShotKind> Kinds => [new("PlayerBulletChainsaw") { AtEdge = ShotKind.ButNotAtSides(ShotKind.Despawn) }];
}

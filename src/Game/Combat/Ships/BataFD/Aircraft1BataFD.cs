using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>The first ship: even guns, and a fan of fire as its skill.</summary>
public sealed class Aircraft1BataFD : ShipModel, ILevelsFrom<AirC1BataFDSheetSource>
{
    /// <summary>How slow the world is under the skill that it has when it only carries drones.</summary>
    public float valueEmpSlow = 0.3f;

    private const float NarrowFan = 4;

    protected override bool MayForceMain => !isSupperAttack;

    public override void AddMainWeaponQuantityLevel(int amount)
    {
        Spread(NarrowFan);
        base.AddMainWeaponQuantityLevel(amount);
    }

    protected override void ShootActiveSkill()
    {
        if (OnlyCarries)
        {
            UseSkillEMP();
            return;
        }

        LeadIn();
        Stretch(activeSkillBrxShotCtrl!, numberWay: 8);
        FireSkillGun();
    }

    /// <summary>A power-up opens the fan until the next weapon level; few bullets stand wider apart than many.</summary>
    protected override void OnLinesChanged(int lines, int extraLines)
    {
        if (extraLines > 0) Spread(lines switch { <= 2 => NarrowFan, 3 => 12, 4 => 10, 5 => 8, _ => 6 });
    }

    private void Spread(float degrees)
    {
        foreach (var shot in listMainWeaponBrxSetData)
            if (shot is VelkorNwayShot fan) fan.m_betweenAngle = degrees;
    }

    private void UseSkillEMP() => SlowTime(valueEmpSlow);
}

/// <summary>Two guns slide in at the sides of the screen.</summary>
public sealed class Aircraft1AutoSkill : ShipAutoSkill<Aircraft1BataFD>
{
    public Aircraft1AutoSkillGun aircraft1AutoSkillGun = null!;

    protected override IEnumerator StartAutoSkill()
    {
        aircraft1AutoSkillGun.StartAction(timeDuration, aircraft);
        yield return Wait.Seconds(timeDuration);
    }
}

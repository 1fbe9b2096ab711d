using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>One heavy bullet at a time, waves all around, and a skill that turns it into a ghost.</summary>
public sealed class Aircraft25Zuzarazir : ShipModel, ILevelsFrom<AirC2571ZuzarazirSheetSource>
{
    /// <summary>Extra lines make its one bullet bigger; the last counts for all beyond.</summary>
    public SceneObject[] listBulletMainGun = [];

    protected override bool MayForceMain => !isSupperAttack;

    protected override int LoadMainWeaponQuantityData() => 1;

    protected override float LoadMainWeaponSpeedData() => 20;

    protected override float LoadSecondWeaponSpeedData() => 12;

    protected override void OnLinesChanged(int lines, int extraLines)
    {
        var shot = listMainWeaponBrxSetData[0];
        shot.m_bulletNum = shot.wayNumFromAircraft = mainWeaponQuantity;
        shot.m_bulletPrefab = listBulletMainGun[Math.Clamp(extraLines, 0, listBulletMainGun.Length - 1)];
    }

    protected override void ShootActiveSkill()
    {
        LeadIn();
        BeGhost(true);
        FireSkillGun();
        EndAfterSkillTime();
    }

    protected override void EndActiveSkill() => BeGhost(false);
}

/// <summary>A wave a second.</summary>
public sealed class Aircraft25AutoSkill : WaveSkill<Aircraft25Zuzarazir>
{
    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (DeveloperKeys.IsPressed(GameKey.Down)) SendWaves();
    }

    protected override IEnumerator Waves() => StartShootAutoSkill();

    private IEnumerator StartShootAutoSkill() => WavesOf(() => aircraft.AutoSkillPower);
}

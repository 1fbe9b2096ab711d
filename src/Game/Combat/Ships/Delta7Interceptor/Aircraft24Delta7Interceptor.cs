namespace Quorvel.Game.Combat;

/// <summary>A dart with four lamps; its skill's fire rises from the bottom of the screen.</summary>
public sealed class Aircraft24Delta7Interceptor : ShipModel, ILevelsFrom<AirC24Delta7InterceptorSheetSource>
{
    protected override bool MayForceMain => !isSupperAttack;

    protected override int LoadMainWeaponQuantityData() => 2;

    protected override void OnLinesChanged(int lines, int extraLines) => ShareLines(extraLines);

    protected override void ShootActiveSkill()
    {
        LeadIn();
        FireSkillGun();
        EndAfterSkillTime();
    }
}

/// <summary>Two fans sweep outwards beside the main gun.</summary>
public sealed class Aircraft24AutoSkill : ShipAutoSkill<Aircraft24Delta7Interceptor>;

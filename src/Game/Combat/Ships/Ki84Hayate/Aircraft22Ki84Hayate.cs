namespace Quorvel.Game.Combat;

/// <summary>A propeller plane with a gun in each wing; its super attack calls two more.</summary>
public sealed class Aircraft22Ki84Hayate : ShipModel, ILevelsFrom<AirC22Ki84HayateSheetSource>
{
    protected override bool MayForceMain => !isSupperAttack;

    protected override int LoadMainWeaponQuantityData() => 3;

    protected override void OnLinesChanged(int lines, int extraLines) => ShareLines(extraLines);
}

/// <summary>A burst of rockets. A partner never sees it.</summary>
public sealed class Aircraft22AutoSkill : ShipAutoSkill<Aircraft22Ki84Hayate>
{
    protected override bool TellsPartner => false;
}

namespace Quorvel.Game.Combat;

/// <summary>The drones whose weapon is one gun; they differ in their tables, templates and ranks.</summary>
public sealed class Wingman1Galting : Wingman
{
    protected override int PowerAt(int level) => TableLevels.Row(WingM1GaltingSheetSource.GetDictionary(), level).mainweapon_power;
}

public sealed class Wingman2AutoGalting : Wingman
{
    protected override int PowerAt(int level) => TableLevels.Row(WingM2AutoGaltingSheetSource.GetDictionary(), level).mainweapon_power;
}

public sealed class Wingman4DoubleGalting : Wingman
{
    protected override int PowerAt(int level) => TableLevels.Row(WingM4DoubleGaltingSheetSource.GetDictionary(), level).mainweapon_power;
}

public sealed class Wingman5HomingMissile : Wingman
{
    protected override int PowerAt(int level) => TableLevels.Row(WingM5HomingMissileSheetSource.GetDictionary(), level).mainweapon_power;
}

public sealed class Wingman6Splasher : Wingman
{
    protected override int PowerAt(int level) => TableLevels.Row(WingM6SplasherSheetSource.GetDictionary(), level).mainweapon_power;
}

public sealed class Wingman10Starlight : Wingman
{
    protected override int PowerAt(int level) => TableLevels.Row(WingM10StarlightSheetSource.GetDictionary(), level).mainweapon_power;
}

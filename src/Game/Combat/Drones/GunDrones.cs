namespace Quorvel.Game.Combat;

// The drones whose weapon is one gun; they differ in their tables, templates and ranks.

/// <summary>One steady stream.</summary>
public sealed class Wingman1Galting : Wingman
{
    protected override int PowerAt(ref int level) => TableLevels.Row(WingM1GaltingSheetSource.GetDictionary(), ref level).mainweapon_power;
}

/// <summary>Thin, quick rounds that find their own target.</summary>
public sealed class Wingman2AutoGalting : Wingman
{
    protected override int PowerAt(ref int level) => TableLevels.Row(WingM2AutoGaltingSheetSource.GetDictionary(), ref level).mainweapon_power;
}

/// <summary>Two barrels.</summary>
public sealed class Wingman4DoubleGalting : Wingman
{
    protected override int PowerAt(ref int level) => TableLevels.Row(WingM4DoubleGaltingSheetSource.GetDictionary(), ref level).mainweapon_power;
}

/// <summary>Missiles that chase.</summary>
public sealed class Wingman5HomingMissile : Wingman
{
    protected override int PowerAt(ref int level) => TableLevels.Row(WingM5HomingMissileSheetSource.GetDictionary(), ref level).mainweapon_power;
}

/// <summary>A fan of drops.</summary>
public sealed class Wingman6Splasher : Wingman
{
    protected override int PowerAt(ref int level) => TableLevels.Row(WingM6SplasherSheetSource.GetDictionary(), ref level).mainweapon_power;
}

/// <summary>Flames at short range.</summary>
public sealed class Wingman12Fireman : WingmanNew
{
    protected override int PowerAt(ref int level) => TableLevels.Row(WingM12FireManSheetSource.GetDictionary(), ref level).mainweapon_power;
}

/// <summary>A storm of heavy rounds.</summary>
public sealed class Wingman1Tier2GreatGatling : WingmanNew
{
    protected override int PowerAt(ref int level) => TableLevels.Row(WingM1T2GreatGaltingSheetSource.GetDictionary(), ref level).mainweapon_power;
}

/// <summary>Light and dark shots, wound around each other.</summary>
public sealed class Wingman3Tier2Salvamity : WingmanNew
{
    protected override int PowerAt(ref int level) => TableLevels.Row(WingM3T2SalvamitySheetSource.GetDictionary(), ref level).mainweapon_power;
}

/// <summary>A swinging fan of liquid fire.</summary>
public sealed class Wingman6Tier2Splashman : WingmanNew
{
    protected override int PowerAt(ref int level) => TableLevels.Row(WingM6T2SplashmanSheetSource.GetDictionary(), ref level).mainweapon_power;
}

/// <summary>Arrows that pierce.</summary>
public sealed class Wingman16CrystalArchero : WingmanNew
{
    protected override int PowerAt(ref int level) => TableLevels.Row(WingM16CrystalArcheroSheetSource.GetDictionary(), ref level).mainweapon_power;
}

/// <summary>Piercing arrows, and rings of them that widen as they fly.</summary>
public sealed class Wingma7Tier2MagicArcher : WingmanNew
{
    protected override int PowerAt(ref int level) => TableLevels.Row(WingM7T2MagicArcherSheetSource.GetDictionary(), ref level).mainweapon_power;
}

/// <summary>Its arrows go through.</summary>
public sealed class CrystalArrows : IShotKinds
{
    public IEnumerable<ShotKind> Kinds => [new("WingmanCrystalArcheroBullet") { AtEnemy = PlayerShots.FlyOn }];
}

namespace Quorvel.Game.Combat;

// The drones whose weapon is one gun; they differ in their tables, templates and ranks.

/// <summary>One steady stream.</summary>
public sealed class Wingman1Galting : Wingman, IPowersFrom<WingM1GaltingSheetSource>;

/// <summary>Thin, quick rounds that find their own target.</summary>
public sealed class Wingman2AutoGalting : Wingman, IPowersFrom<WingM2AutoGaltingSheetSource>;

/// <summary>Two barrels.</summary>
public sealed class Wingman4DoubleGalting : Wingman, IPowersFrom<WingM4DoubleGaltingSheetSource>;

/// <summary>Missiles that chase.</summary>
public sealed class Wingman5HomingMissile : Wingman, IPowersFrom<WingM5HomingMissileSheetSource>;

/// <summary>A fan of drops.</summary>
public sealed class Wingman6Splasher : Wingman, IPowersFrom<WingM6SplasherSheetSource>;

/// <summary>Flames at short range.</summary>
public sealed class Wingman12Fireman : WingmanNew, IPowersFrom<WingM12FireManSheetSource>;

/// <summary>A storm of heavy rounds.</summary>
public sealed class Wingman1Tier2GreatGatling : WingmanNew, IPowersFrom<WingM1T2GreatGaltingSheetSource>;

/// <summary>Light and dark shots, wound around each other.</summary>
public sealed class Wingman3Tier2Salvamity : WingmanNew, IPowersFrom<WingM3T2SalvamitySheetSource>;

/// <summary>A swinging fan of liquid fire.</summary>
public sealed class Wingman6Tier2Splashman : WingmanNew, IPowersFrom<WingM6T2SplashmanSheetSource>;

/// <summary>Arrows that pierce.</summary>
public sealed class Wingman16CrystalArchero : WingmanNew, IPowersFrom<WingM16CrystalArcheroSheetSource>;

/// <summary>Piercing arrows, and rings of them that widen as they fly.</summary>
public sealed class Wingma7Tier2MagicArcher : WingmanNew, IPowersFrom<WingM7T2MagicArcherSheetSource>;

/// <summary>Its arrows go through.</summary>
public sealed class CrystalArrows : IShotKinds
{
    public IEnumerable<ShotKind> Kinds => [new("WingmanCrystalArcheroBullet") { AtEnemy = PlayerShots.FlyOn }];
}

namespace Quorvel.Game.Combat;

/// <summary>A drone that has no type and no weapon yet: no squad takes it along, it has no power, and its ranks bring nothing.</summary>
public abstract class UnarmedWingman : WingmanNew
{
    protected override int PowerAt(ref int level) => 0;
}

public sealed class Wingman17NikeIX : UnarmedWingman;

public sealed class Wingman18Bomber : UnarmedWingman;

public sealed class Wingman19Vulcan : UnarmedWingman;

public sealed class Wingman20RainOfBullet : UnarmedWingman;

public sealed class Wingman21BrowningGun : UnarmedWingman;

public sealed class Wingma22RocketGrab : UnarmedWingman;

public sealed class Wingma23BurningSky : UnarmedWingman;

public sealed class Wingma24Hades : UnarmedWingman;

public sealed class Wingma9Tier2VulcanIX : UnarmedWingman;

public sealed class Wingma10Tier2RainOfBomber : UnarmedWingman;

public sealed class Wingma11Tier2FierySky : UnarmedWingman;

public sealed class Wingma12Tier2GodsHand : UnarmedWingman;

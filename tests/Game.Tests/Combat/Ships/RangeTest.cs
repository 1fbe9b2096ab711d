/*
 * Puts one ship on a firing range and measures the damage that its targets log. A test calls a Fly
 * overload first, because Ship is null until then and Side reads it; Targets, Bullets and DealtIn
 * then look at the running scene. All overloads end in the one that takes a OneShip.
 */
namespace Quorvel.Game.Tests.Combat;

/// <summary>One ship before the six targets of the range.</summary>
public abstract class RangeTest : GameTest
{
    public static TheoryData<AircraftTypeEnum> AllShips => [.. Enum.GetValues<AircraftTypeEnum>().Where(type => (int)type is 1 or 2 or 3 or >= 6)];

    protected ShipModel Ship { get; private set; } = null!;

    protected PlayerInit Side => Ship.playerInitScript;

    protected static List<LogDamageTest> Targets => Scenes.Find<LogDamageTest>()!.Object.Root.GetAll<LogDamageTest>();

    protected static int Bullets => BrxBulletManager.instance!.activeBulletCount;

    protected T Fly<T>(AircraftTypeEnum type, Rank rank = Rank.C, int level = 20, bool mainGun = false) where T : ShipModel =>
        (T)Fly(type, rank, level, mainGun);

    protected ShipModel Fly(OneShip choice, bool mainGun = false)
    {
        // Seeded before the range opens, so that two flights with the same choice draw the same
        // random numbers.
        Rng.Play.Seed(1);
        Ship = choice.OpenRange();
        Ship.MainGunRests = !mainGun;
        World.Run(3.5);
        Ship.Object.Position = new Vector2(0, -3.5f);
        return Ship;
    }

    protected ShipModel Fly(AircraftTypeEnum type, Rank rank = Rank.C, int level = 20, bool mainGun = false) => Fly(new OneShip(type, rank, level), mainGun);

    protected static long DealtIn(double seconds)
    {
        // The logs are running totals, so the damage of the span is a difference of two sums.
        var before = Targets.Sum(target => target.damageLog);
        World.Run(seconds);
        return Targets.Sum(target => target.damageLog) - before;
    }

    protected void StartAutoSkill()
    {
        OneShip.FireAutoSkill(Ship);
        World.Run(0.35);
    }
}

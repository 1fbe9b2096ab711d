using System.Globalization;

namespace Quorvel.Game.Combat;

/// <summary>What a ship deals in a second at the range: with its second weapon alone, with its guns, with each skill on top, and over all of it.</summary>
public sealed record ShipDamage(long Second, long Guns, long Skill, long Auto, long Super, long Whole, double StepMilliseconds, long BytesPerStep);

/// <summary>"play Ships --pilot": every ship, young and at the highest rank, flies a level with all its skills and is then measured at the range.</summary>
public static class ShipTrial
{
    private const string Level = "Level12";
    private const float SecondsOfGuns = 9, SecondsOfSkill = 10, SecondsOfAuto = 13, SecondsOfSuper = 8;

    private static readonly (Rank Rank, int Level)[] Ages = [(Rank.C, 25), (Rank.X6, 420)];

    /// <summary>Writes a line for each ship; answers how many lost, or deal less than half or more than twice the median of their tier.</summary>
    public static int FlyAll(bool withPilot, TextWriter lines)
    {
        var faulty = 0;
        foreach (var (rank, level) in Ages)
            foreach (var tier in OneShip.Types.GroupBy(CacheGame.GetZizurShipTier))
            {
                var ships = tier.Select(type => (Type: type, Ship: new OneShip(type, rank, level)))
                    .Select(one => (one.Type, Flight: Fly(one.Ship, withPilot), Damage: Measure(one.Ship))).ToList();
                var median = ships.Select(ship => ship.Damage.Whole).Order().ElementAt(ships.Count / 2);
                foreach (var (type, flight, damage) in ships)
                {
                    var share = (double)damage.Whole / median;
                    var isFaulty = share is < 0.5 or > 2 || (withPilot && flight.End != LevelState.Victory);
                    lines.WriteLine(Line(type, rank, level, flight, damage, share) + (isFaulty ? "  FAULT" : ""));
                    if (isFaulty) faulty++;
                }
            }

        return faulty;
    }

    public static ShipDamage Measure(OneShip choice)
    {
        Rng.Play.Seed(1);
        var ship = choice.OpenRange();
        var meter = new Meter();
        World.Run(4);
        ship.Object.Position = new Vector2(0, -3.5f);
        ship.MainGunRests = true;
        World.Run(1);
        var second = meter.Read(SecondsOfGuns);
        ship.MainGunRests = false;
        World.Run(1);
        var guns = meter.Read(SecondsOfGuns);
        ship.UseActiveSkill();
        var skill = meter.Read(SecondsOfSkill);
        OneShip.FireAutoSkill(ship);
        var auto = meter.Read(SecondsOfAuto);
        ship.ShootPowerupSuperAttack();
        var super = meter.Read(SecondsOfSuper);
        ship.StopShootPowerupSuperAttack();
        var whole = (guns * SecondsOfGuns + skill * SecondsOfSkill + auto * SecondsOfAuto + super * SecondsOfSuper) / (SecondsOfGuns + SecondsOfSkill
            + SecondsOfAuto + SecondsOfSuper);
        var (milliseconds, bytes) = CostOfStep(ship);
        return new ShipDamage(second, guns, skill, auto, super, (long)whole, milliseconds, bytes);
    }

    private static LevelReport Fly(OneShip choice, bool withPilot)
    {
        Rng.Play.Seed(1);
        var level = BattleStage.Open(Level, Difficulty.Normal, withPilot)!;
        BattleState.Begin();
        var ship = choice.Field();
        var side = ship.playerInitScript;
        _ = side.Repeat(1, () => side.Skills.BtnUseSkill());
        _ = side.Delay(14, () => OneShip.FireAutoSkill(ship));
        _ = side.Delay(27, () => PUController.Instance.Execute(powerupName.superAttack, ship, 1));
        return LevelRun.Follow(Level, level);
    }

    // Guns, skill and auto skill at once; a first round fills the pools, and the starts are not counted.
    private static (double Milliseconds, long Bytes) CostOfStep(ShipModel ship)
    {
        const int steps = 180;
        (double, long) cost = default;
        for (var round = 0; round < 2; round++)
        {
            ship.UseActiveSkill();
            OneShip.FireAutoSkill(ship);
            World.Run(2.2);
            var (start, bytes) = (System.Diagnostics.Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            for (var step = 0; step < steps; step++) World.Step();
            cost = (System.Diagnostics.Stopwatch.GetElapsedTime(start).TotalMilliseconds / steps, (GC.GetAllocatedBytesForCurrentThread() - bytes) / steps);
            World.Run(8);
        }

        return cost;
    }

    private static string Line(AircraftTypeEnum type, Rank rank, int level, LevelReport flight, ShipDamage damage, double share) =>
        string.Create(CultureInfo.InvariantCulture,
            $"{type,-20} {rank,-2} {level,3} {(flight.End == LevelState.Victory ? "won" : "lost"),-4} {flight.Seconds,3:0} s {flight.Hits,2} hits "
            + $"{damage.Whole,10} a second ({share:0.00} of the median)  second {damage.Second,8} guns {damage.Guns,9} skill {damage.Skill,9} "
            + $"auto {damage.Auto,9} super {damage.Super,9}  {damage.StepMilliseconds:0.00} ms {damage.BytesPerStep,3} B a step");

    private sealed class Meter
    {
        private readonly List<LogDamageTest> _targets = Scenes.Find<LogDamageTest>()!.Object.Root.GetAll<LogDamageTest>();

        /// <summary>Lets the time pass; answers the damage a second.</summary>
        public long Read(float seconds)
        {
            var before = _targets.Sum(target => target.damageLog);
            World.Run(seconds);
            return (long)((_targets.Sum(target => target.damageLog) - before) / seconds);
        }
    }
}

using Quorvel.Game.Bosses;
using Quorvel.Game.Combat;
using Quorvel.Game.Core;
using Quorvel.Game.Data;
using Quorvel.Game.Kit;
using Quorvel.Game.Save;

namespace Quorvel.Bench;

/// <summary>Finds the ship and the boss that cost most, and lets them fight: a step's time, and whether it leaves garbage.</summary>
public static class FightSpeeds
{
    private const int StepsToChoose = 900, StepsToJudge = 7200, StepsBetweenSkills = 720;
    private const double LeastHealth = 0.02, SecondsToClear = 20;
    private const long Health = long.MaxValue / 1000;

    public static void Measure()
    {
        Log.On = false;
        World.Reset();
        var ships = OneShip.Types.ToArray();
        var bosses = BossStage.Kinds.ToArray();
        var ship = ships.MaxBy(one => Meet(one, bosses[0], StepsToChoose)[1].Median);
        var boss = bosses.MaxBy(one => Meet(ships[0], one, StepsToChoose)[1].Median)!;
        var (first, second) = Meet(ship, boss, StepsToJudge) is [var one, var other] ? (one, other) : default;
        SpeedTable.Tell($"{ship} against {boss}: a step", second.Median, 1, "ms", $"one in a hundred takes {second.Slow:0.00} or more");
        SpeedTable.Tell("the same: steps that leave garbage", second.Garbage * 100, 0, "%", $"in their first fight {first.Garbage * 100:0.00} %, {first.Bytes} bytes a step: the boss's parts are put on");
    }

    /// <summary>They fight twice, by the same seed.</summary>
    private static Fight[] Meet(AircraftTypeEnum type, string kind, int steps)
    {
        BossStage.Open(withPilot: false);
        var ship = new OneShip(type, Rank.X6, 420).Field();
        World.Run(3);
        return [Run(ship, kind, steps), Run(ship, kind, steps)];
    }

    /// <summary>Up to the fatal hit; till then the boss's health falls evenly, whatever the ship deals, so that it shows all that it can.</summary>
    private static Fight Run(ShipModel ship, string kind, int steps)
    {
        Rng.Play.Seed(1);
        Rng.Looks.Seed(1);
        var boss = BossStage.Bring(kind);
        boss.maxHP = Health;
        var (times, bytes, garbage) = (new List<double>(steps), 0L, 0);
        for (var step = 0; step < steps && !boss.IsBeaten; step++)
        {
            boss.currentHP = (long)(Health * Math.Max(LeastHealth, 1 - (double)step / steps));
            var (start, before) = (System.Diagnostics.Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            if (step % StepsBetweenSkills == 0) ship.UseActiveSkill();
            if (step % StepsBetweenSkills == StepsBetweenSkills / 2) OneShip.FireAutoSkill(ship);
            World.Step();
            if (boss.IsBeaten) break;
            var left = GC.GetAllocatedBytesForCurrentThread() - before;
            times.Add(System.Diagnostics.Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            (bytes, garbage) = (bytes + left, garbage + (left > 0 ? 1 : 0));
        }
        boss.Die(EnemyKilledBy.TimeOut);
        World.Run(SecondsToClear);
        times.Sort();
        return new Fight(times[times.Count / 2], times[times.Count * 99 / 100], bytes / times.Count, (double)garbage / times.Count);
    }

    private readonly record struct Fight(double Median, double Slow, long Bytes, double Garbage);
}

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

    public static void Measure()
    {
        Log.On = false;
        World.Reset();
        var ships = OneShip.Types.ToArray();
        var bosses = BossStage.Kinds.ToArray();
        var ship = ships.MaxBy(one => Fight(one, bosses[0], StepsToChoose).Median);
        var boss = bosses.MaxBy(one => Fight(ships[0], one, StepsToChoose).Median)!;
        var (median, slow, bytes, garbage) = Fight(ship, boss, StepsToJudge);
        SpeedTable.Tell($"{ship} against {boss}: a step", median, 1, "ms", $"one in a hundred takes {slow:0.00} or more");
        SpeedTable.Tell("the same: steps that leave garbage", garbage * 100.0, 0, "%", $"{bytes} bytes a step");
    }

    /// <summary>The first half only fills the pools.</summary>
    private static (double Median, double Slow, long Bytes, double Garbage) Fight(AircraftTypeEnum type, string kind, int steps)
    {
        Rng.Play.Seed(1);
        Rng.Looks.Seed(1);
        BossStage.Open(withPilot: false);
        var ship = new OneShip(type, Rank.X6, 420).Field();
        World.Run(0.5);
        var boss = BossStage.Bring(kind);
        var times = new double[steps / 2];
        var (bytes, garbage) = (0L, 0);
        for (var step = 0; step < steps; step++)
        {
            boss.currentHP = boss.maxHP;
            if (step % StepsBetweenSkills == 0) ship.UseActiveSkill();
            if (step % StepsBetweenSkills == StepsBetweenSkills / 2) OneShip.FireAutoSkill(ship);
            var (start, before) = (System.Diagnostics.Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            World.Step();
            if (step < steps / 2) continue;
            var left = GC.GetAllocatedBytesForCurrentThread() - before;
            times[step - steps / 2] = System.Diagnostics.Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            (bytes, garbage) = (bytes + left, garbage + (left > 0 ? 1 : 0));
        }
        Array.Sort(times);
        return (times[times.Length / 2], times[times.Length * 99 / 100], bytes / times.Length, (double)garbage / times.Length);
    }
}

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
        var ship = ships.MaxBy(one => Meet(one, bosses[0], StepsToChoose, fights: 2)[^1].Median);
        var boss = bosses.MaxBy(one => Meet(ships[0], one, StepsToChoose, fights: 2)[^1].Median)!;
        var fights = Meet(ship, boss, StepsToJudge, fights: 3);
        SpeedTable.Tell($"{ship} against {boss}: a step", fights[^1].Median, 1, "ms", $"one in a hundred takes {fights[^1].Slow:0.00} or more");
        // The runtime's own compiling now and then costs a step, but not the same one twice.
        SpeedTable.Tell("the same: steps that leave garbage", fights[1..].Min(fight => fight.Garbage) * 100, 0, "%",
            $"in their first fight {(fights[0].Garbage + fights[0].SettingUp) * 100:0.00} %, nearly all for parts that are put on");
    }

    /// <summary>They fight again and again in one level, by the same seed.</summary>
    private static Fight[] Meet(AircraftTypeEnum type, string kind, int steps, int fights)
    {
        BossStage.Open(withPilot: false);
        var ship = new OneShip(type, Rank.X6, 420).Field();
        World.Run(3);
        return [.. Enumerable.Range(0, fights).Select(_ => Run(ship, kind, steps))];
    }

    /// <summary>Up to the fatal hit; till then the boss's health falls evenly, whatever the ship deals, so that it shows all that it can.</summary>
    private static Fight Run(ShipModel ship, string kind, int steps)
    {
        Rng.Play.Seed(1);
        Rng.Looks.Seed(1);
        var boss = BossStage.Bring(kind);
        boss.maxHP = Health;
        var (times, garbage, settingUp) = (new List<double>(steps), 0.0, 0.0);
        for (var step = 0; step < steps && !boss.IsBeaten; step++)
        {
            boss.currentHP = (long)(Health * Math.Max(LeastHealth, 1 - (double)step / steps));
            var (start, before, firstUses) = (System.Diagnostics.Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread(), World.FirstUses);
            if (step % StepsBetweenSkills == 0) ship.UseActiveSkill();
            if (step % StepsBetweenSkills == StepsBetweenSkills / 2) OneShip.FireAutoSkill(ship);
            World.Step();
            if (boss.IsBeaten) break;
            var leaves = GC.GetAllocatedBytesForCurrentThread() > before;
            times.Add(System.Diagnostics.Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            if (leaves && World.FirstUses > firstUses) settingUp++;
            else if (leaves) garbage++;
        }
        boss.Die(EnemyKilledBy.TimeOut);
        World.Run(SecondsToClear);
        times.Sort();
        return new Fight(times[times.Count / 2], times[times.Count * 99 / 100], garbage / times.Count, settingUp / times.Count);
    }

    /// <summary>Shares of the steps: those that leave garbage, and those in which a part first comes into play, which may.</summary>
    private readonly record struct Fight(double Median, double Slow, double Garbage, double SettingUp);
}

using System.CommandLine;

namespace Quorvel.Game.Modes;

/// <summary>The pilot flies the endless level, unhurt, and a line a minute tells what the run holds.</summary>
public sealed class EndlessCommand : ICommand
{
    private const int UsualMinutes = 20, ShipLevel = 60;

    private static readonly Argument<int> Minutes = CommandLine.Count("minutes", "How many minutes of the game's time", UsualMinutes).Between(1);

    public Command Words => new("endless", "Flies the endless level, unhurt, and prints what the run holds, minute by minute") { Minutes };

    public int Run(ParseResult asked)
    {
        PlayCommand.ShowOnlyFaults();
        PlayCommand.GrowShips(ShipLevel);
        foreach (var minute in Fly(asked.GetValue(Minutes))) Console.WriteLine(minute);
        return 0;
    }

    public static IEnumerable<EndlessMinute> Fly(int minutes)
    {
        var frame = BattleStage.Open("Endless", Difficulty.Normal, withPilot: true)!;
        var level = frame.Object.Need<Tarnwell.LevelManager>();
        BattleState.Begin();
        for (var minute = 1; minute <= minutes; minute++)
        {
            for (var second = 0; second < 60; second++)
            {
                AllPlayerManager.Ship?.HoldActiveShield(level);
                World.Run(1);
            }
            yield return new EndlessMinute(
                minute, level.currentWave, frame.EnemyKilled.Values.Sum(), Count(level.Object), Scenes.All.SelectMany(scene => scene.Roots).Sum(Count),
                GC.GetTotalMemory(forceFullCollection: true));
        }
    }

    private static int Count(SceneObject thing) => 1 + thing.Children.Where(child => !Pools.IsOut(child) || thing.Get<TurnManager>() == null).Sum(Count);
}

/// <summary>How an endless run stands.</summary>
/// <param name="LevelObjects">Waves, turns and sketches, without the enemies in play.</param>
public sealed record EndlessMinute(int Minute, int Wave, int Killed, int LevelObjects, int Objects, long Bytes)
{
    public override string ToString() =>
        FormattableString.Invariant(
            $"minute {Minute,3}  wave {Wave,4} {Killed,6} killed {LevelObjects,5} objects of the level {Objects,6} in all {Bytes / 1e6,6:0.0} MB");
}

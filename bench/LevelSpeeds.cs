using Quorvel.Game.Combat;
using Quorvel.Game.Core;
using Quorvel.Game.Flow;
using Quorvel.Game.Kit;

namespace Quorvel.Bench;

/// <summary>How long the doors stay closed on the way from home into a level, where no step may take less than it does on a screen.</summary>
public static class LevelSpeeds
{
    private static readonly int[] Levels = [1, 14, 60, 210];

    public static void Measure()
    {
        using var home = new HomeVisit();
        foreach (var level in Levels)
        {
            var (seconds, work) = Enter(home, level);
            SpeedTable.Tell($"Level{level} behind the closed doors", seconds, 1, "s", $"of which the game thread worked {work:0.00} s");
            Return(home);
        }
    }

    /// <summary>Home, into the level, and home again.</summary>
    public static void FlyAndReturn(HomeVisit home, int level, double seconds)
    {
        home.GoHome();
        _ = Enter(home, level);
        home.Hand.Wait(seconds);
        home.Draw();
        Return(home);
    }

    private static void Return(HomeVisit home)
    {
        GameContext.isInGameCampaign = false;
        LoadingSceneManager.Instance.LoadSceneHomeUI(GameContext.GetHomeSceneName());
        home.Hand.Wait(1);
        home.Hand.WaitForStage();
        home.GoHome();
    }

    private static (double Seconds, double Work) Enter(HomeVisit home, int level)
    {
        Flight.Choose(Flight.OnMap(level));
        GameContext.isInGameCampaign = true;
        LentSquad.HandOver();
        LoadingSceneManager.Instance.LoadSceneBaseLevel($"Level{level}", Flight.Current);
        while (!LoadingSceneManager.Instance.isClose) home.Frame();
        var (seconds, work) = (0.0, 0.0);
        while (LoadingSceneManager.Instance.isClose)
        {
            var frame = home.Frame() / 1000;
            (seconds, work) = (seconds + Math.Max(frame, Time.StepSeconds), work + frame);
        }
        return (seconds, work);
    }
}

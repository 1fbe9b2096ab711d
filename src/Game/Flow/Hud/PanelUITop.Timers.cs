using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>The clocks of modes that have a time limit. Time up is a defeat.</summary>
public sealed partial class PanelUITop
{
    private const int SecondsOfWarning = 9;

    public Label lTimeClanWar = null!, lTimeEvents = null!;

    /// <summary>Seconds left of the clan war's or the competition's fight.</summary>
    public int timeRemaining;

    public int maxTimePlayEvents = 362;

    public int timePlayLevel { get; private set; }

    /// <summary>The clock runs from the moment the action tells the server so.</summary>
    public IEnumerator StartCountdownBossClanWar(Action? begun = null)
    {
        ShowTimeRemaining();
        Log.Info("Waiting plane going up");
        yield return Wait.RealSeconds(1);
        Log.Info("Sending time start kill boss");
        begun?.Invoke();
        yield return StartCountdownPvpCompetition();
    }

    /// <summary>Runs in real time: the pause does not stop it.</summary>
    public IEnumerator StartCountdownPvpCompetition()
    {
        var target = Time.RealNow + timeRemaining;
        while (timeRemaining >= 0)
        {
            if (MainScene.Instance?.Result != null) yield break;
            ShowTimeRemaining();
            if (timeRemaining <= SecondsOfWarning) Sound.Play("CountDownTick");
            yield return Wait.RealSeconds(1);
            timeRemaining = (int)Math.Round(target - Time.RealNow);
        }
        MainScene.Instance?.EndLevel(GameStateType.GameOver);
    }

    public void ShowTimeRemaining()
    {
        lTimeClanWar.Object.Active = true;
        lTimeClanWar.Text = timeRemaining.ToTime("mm:ss");
    }

    /// <summary>Runs in the level's time.</summary>
    public IEnumerator TimePlayEventsMode()
    {
        lTimeEvents.Object.Active = true;
        for (; timePlayLevel < maxTimePlayEvents; timePlayLevel++)
        {
            if (MainScene.Instance?.Result != null) yield break;
            var left = maxTimePlayEvents - timePlayLevel;
            lTimeEvents.Text = TimeUnits.SecondsApart(left);
            if (left <= SecondsOfWarning)
            {
                lTimeEvents.Tint = new Colour(1, 0, 0);
                Sound.Play("CountDownTick");
            }
            yield return Wait.Seconds(1);
        }
        lTimeEvents.Text = TimeUnits.SecondsApart(0);
        MainScene.Instance?.EndLevel(GameStateType.GameOver);
    }
}

using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>Counts seconds of game time down in a label, and calls when they are gone.</summary>
public sealed class UICountTime : Behaviour
{
    public Label lTime = null!;
    public long timeRM;
    public Action? action;

    private Routine? _counting;

    protected override void OnEnable() => _counting = Run(CountDown());

    protected override void OnDisable() => StopAll();

    /// <summary>With less than no time it calls at once.</summary>
    public void Count(long seconds, Action? callback)
    {
        action = callback;
        Stop(_counting);
        if (seconds < 0)
        {
            callback?.Invoke();
            return;
        }
        timeRM = seconds;
        // Also after it has run out once.
        if (InPlay) _counting = Run(CountDown());
    }

    private IEnumerator CountDown()
    {
        while (timeRM >= 0)
        {
            lTime.Text = timeRM--.ToTime("hh:mm:ss");
            yield return Wait.Seconds(1);
        }
        action?.Invoke();
    }
}

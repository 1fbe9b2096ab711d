using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>Looks at this machine's clock once a second, with a date of the calendar in mind.</summary>
public abstract class DatedTimer : Behaviour
{
    public int year = 2000, month = 1, day = 1, hour, minute, second;

    protected DateTime Date => new(year, month, day, hour, minute, second, DateTimeKind.Local);

    protected override void OnEnable() => Run(Watch());

    protected override void OnDisable() => StopAll();

    /// <returns>Whether to look again.</returns>
    protected abstract bool Look(DateTime now);

    private IEnumerator Watch()
    {
        while (Look(WallClock.Now)) yield return Wait.Seconds(1);
    }
}

/// <summary>Counts down to the date in a label.</summary>
public sealed class CountdownTimer : DatedTimer
{
    public Label countdownLabel = null!;
    public Action? OnExpired;

    protected override bool Look(DateTime now)
    {
        var left = Date - now;
        if (left > TimeSpan.Zero) countdownLabel.Text = string.Format(ScriptLocalization.ends_in_days, left.Days, left.Hours, left.Minutes, left.Seconds);
        else OnExpired?.Invoke();
        return left > TimeSpan.Zero;
    }
}

/// <summary>Knows whether now lies within some hours from the date on.</summary>
public sealed class DurationCountdownTimer : DatedTimer
{
    /// <summary>Hours.</summary>
    public float duration;

    public bool IsCountdown { get; private set; }

    /// <summary>What was left when it last lay within.</summary>
    public TimeSpan CountdownTime { get; private set; }

    protected override bool Look(DateTime now)
    {
        var end = Date.AddHours(duration);
        IsCountdown = now >= Date && now < end;
        if (IsCountdown) CountdownTime = end - now;
        return true;
    }
}

namespace Quorvel.Desktop;

/// <summary>Says when a step is due: sixty a second by the clock, and in time with the display where that shows about as many pictures.</summary>
public sealed class Pace
{
    /// <summary>What is further off than this is no noise: the display has left out a picture, or doesn't set the pace.</summary>
    private const double MostNoise = 0.002;

    private double _owed, _strayed;

    /// <summary>Pictures a second of the display; 0 when it doesn't say.</summary>
    public int Rate
    {
        get;
        set
        {
            if (field != value) _strayed = 0;
            field = value;
        }
    }

    /// <summary>Steps and pictures don't come together on this display: things are shown on their way from one step to the next.</summary>
    public bool IsBetween => Rate is > 61 or (> 40 and < 59);

    public bool IsStepDue => _owed >= Time.StepSeconds * 0.999;

    /// <summary>How much of the next step has passed.</summary>
    public float Share => (float)Math.Clamp(_owed / Time.StepSeconds, 0, 1);

    public double SecondsToStep => Math.Max(0, Time.StepSeconds - _owed);

    /// <summary>Time that passed, with a picture on the display or without one.</summary>
    public void Pass(double seconds, bool withPicture) => _owed += !withPicture ? seconds : IsBetween ? Evened(seconds) : InStep(seconds);

    public void TakeStep() => _owed -= Time.StepSeconds;

    /// <summary>Nobody catches up with more than so many steps at once.</summary>
    public void Forgive(int most) => _owed = Math.Min(_owed, most * Time.StepSeconds);

    /// <summary>
    /// A display of about 60 pictures a second gets one step each: no step is shown twice. Where pictures go on being longer or shorter than a step, by more
    /// than a hundredth, the display is another or the machine is slow, and the game keeps to the clock.
    /// </summary>
    private double InStep(double seconds)
    {
        var strays = StraysFrom(Time.StepSeconds, seconds);
        if (Math.Abs(strays) >= MostNoise) return seconds;
        _strayed = _strayed * 0.99 + strays;
        return Math.Abs(_strayed) < Time.StepSeconds ? seconds - strays : seconds;
    }

    /// <summary>A picture lasts as long as the display shows it, whenever the machine came to look. What strays from the clock comes back bit by bit.</summary>
    private double Evened(double seconds)
    {
        var strays = StraysFrom(1.0 / Rate, seconds);
        if (Math.Abs(strays) >= MostNoise) return seconds;
        _strayed += strays;
        var back = _strayed * 0.1;
        _strayed -= back;
        return seconds - strays + back;
    }

    private static double StraysFrom(double picture, double seconds) => seconds - picture * Math.Max(1, Math.Round(seconds / picture));
}

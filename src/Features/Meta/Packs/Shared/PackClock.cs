namespace Quorvel.Game.Meta;

/// <summary>How a clock writes 90,061 seconds.</summary>
public enum PackClockStyle
{
    /// <summary>01:01:01:01</summary>
    Days,

    /// <summary>01 :01:01:01</summary>
    SpacedDays,

    /// <summary>25:01:01</summary>
    Hours,

    /// <summary>1h 1m 1s, for offers of less than a day.</summary>
    Units,

    /// <summary>1h : 1m : 1s, the same.</summary>
    PartedUnits,
}

/// <summary>Writes the time that an offer has left, and drains its bar if it has one.</summary>
public sealed class PackClock : Behaviour
{
    public Label lEndIn = null!;
    public PackClockStyle Style;

    /// <summary>A text with %{time} in it; empty shows the bare time.</summary>
    [TermName] public string Term = "end_in";

    /// <summary>Markup before and behind the time.</summary>
    public string Before = "", Behind = "";

    /// <summary>A colon follows the words.</summary>
    public bool HasColon;

    /// <summary>At the end only the zeros stand there.</summary>
    public bool EndsBare;

    [TermName] public string EndedTerm = "";

    public Picture? sBgSlide, sFillSlide;
    public SceneObject? fillEf;
    public float GlowInset = 5;

    public string TextOf(long seconds)
    {
        if (seconds < 1 && EndedTerm.Length > 0) return Terms.Find(EndedTerm);
        if (seconds < 1 && EndsBare) return "00:00:00";
        var time = Before + TimeOf(Math.Max(0, seconds)) + Behind;
        return Term.Length == 0 ? time : (HasColon ? WithColon(Terms.Find(Term)) : Terms.Find(Term)).Replace("%{time}", time);
    }

    public void Show(long seconds, long duration = 0)
    {
        lEndIn.Text = TextOf(seconds);
        if (sFillSlide == null || sBgSlide == null) return;
        var width = duration < 1 ? 0 : (int)(Math.Clamp(seconds / (double)duration, 0, 1) * sBgSlide.Size.X);
        (sFillSlide.Size, sFillSlide.Object.Active) = (sFillSlide.Size with { X = width }, width > 0);
        fillEf?.LocalPosition = new Vector2(width - GlowInset, 0);
    }

    // Some languages have one there anyway.
    private static string WithColon(string text) => text.Contains(": %{time}") ? text : text.Replace(" %{time}", $"{"".Caption()}%{{time}}");

    private static string UnitsOf(TimeSpan time, string gap) =>
        (time.Hours > 0 ? TimeUnits.Hours(time.Hours) + gap : "") + (time.Hours > 0 || time.Minutes > 0 ? TimeUnits.Minutes(time.Minutes) + gap : "")
            + TimeUnits.Seconds(time.Seconds);

    private string TimeOf(long seconds) => Style switch
    {
        PackClockStyle.Days => seconds.ToTime("DD:", "hh:mm:ss"),
        PackClockStyle.SpacedDays => seconds.ToTime("DD :", "hh:mm:ss"),
        PackClockStyle.Hours => seconds.ToTime("hh:mm:ss"),
        _ => UnitsOf(TimeSpan.FromSeconds(seconds), Style == PackClockStyle.Units ? " " : " : "),
    };
}

namespace Quorvel.Game.Ui;

/// <summary>The clock of an offer, an event or a reset. It reads the time itself, so it is right whenever it is looked at.</summary>
public sealed partial class TimeLeft : Behaviour
{
    private const long HurryBelow = 3600;
    private static readonly Colour Hurry = Colour.Parse("FF8A7A");

    public Label Text = null!;

    /// <summary>A text with %{time} in it; empty shows the bare time.</summary>
    [TermName] public string Term = "";

    /// <summary>Shown when the time is up; empty shows zeros.</summary>
    [TermName] public string EndedTerm = "";

    /// <summary>The schedule to show, unless code names an end.</summary>
    public string Schedule = "";

    /// <summary>Called once when the time runs out.</summary>
    public EventCalls Ended = new();

    private long? _end;
    private (long Seconds, int Language, string Term)? _shown;

    public long SecondsLeft => Math.Max(0, _end - TimeServer.totalSeconds ?? Simple.Center.Instance.Get<ScheduleManager>()?.Get(Schedule)?.tick ?? 0);

    protected override void OnEnable() => Show();

    protected override void OnUpdate() => Show();

    private void Show()
    {
        var (left, before) = (SecondsLeft, _shown?.Seconds);
        if (_shown == (left, Terms.Version, Term)) return;
        _shown = (left, Terms.Version, Term);
        var time = left.ToTime("DDd ", "hh:mm:ss");
        Text.Text = left == 0 && EndedTerm.Length > 0 ? Terms.Find(EndedTerm) : Term.Length > 0 ? Terms.Find(Term).Replace("%{time}", time) : time;
        Text.Tint = left < HurryBelow ? Hurry : Colour.White;
        if (left == 0 && before > 0) Ended.Invoke();
    }
}

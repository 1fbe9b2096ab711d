namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

public sealed partial class WeeklyEvent
{
    public void Add(int medals, string why, string where, string detail) => Credit(medals, why, where, detail, isLogged: true);
}

/// <summary>The time left in any event.</summary>
public sealed class UIEndIn : SimpleSerializedBehaviour
{
    /// <summary>The class of the event's wrapper.</summary>
    public string _type = "";

    public Label label = null!;

    private readonly ScheduleWatch _clock = new();

    protected override void OnEnable() =>
        _clock.Follow(ClassNames.Find(_type)?.GetTag("end_in") ?? "", seconds => label.Text = ScriptLocalization.end_in.WithTime(seconds, "DDd "));

    protected override void OnDisable() => _clock.Drop();
}

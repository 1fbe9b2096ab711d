namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

    /// <summary>Nothing is told to the server of it.</summary>
    public sealed class CSUpdateAnniversary2021;

/// <summary>Numbers a row of days.</summary>
public sealed class DayIndexing : Behaviour
{
    public List<Label> labels = [];

    protected override void OnEnable()
    {
        foreach (var (i, label) in labels.Index()) label.Number = i + 1;
    }
}

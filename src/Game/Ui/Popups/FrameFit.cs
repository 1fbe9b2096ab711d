namespace Quorvel.Game.Ui;

/// <summary>Makes a popup's frame as high as what lies on it needs: half of it empty looks like something that failed to load.</summary>
public sealed class FrameFit : Behaviour
{
    /// <summary>A table or grid that grows with what it holds.</summary>
    public Widget? Content;

    /// <summary>Or a list with all its rows, while it is shown.</summary>
    public PooledList? List;

    /// <summary>What the frame needs besides: its title, its buttons.</summary>
    public float Around;

    /// <summary>Room for the words in place of an empty list, and the height at which a long one begins to scroll.</summary>
    public float Lowest, Highest = float.MaxValue;

    private Widget _frame = null!;

    protected override void OnWake() => _frame = Object.Need<Widget>();

    protected override void OnLateUpdate()
    {
        var height = Math.Clamp((List is { InPlay: true } ? List.Length : Content?.Size.Y ?? 0) + Around, Lowest, Highest);
        if (height != _frame.Size.Y) _frame.Size = _frame.Size with { Y = height };
    }
}

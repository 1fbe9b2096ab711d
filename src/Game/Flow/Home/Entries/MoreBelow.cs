namespace Quorvel.Game.Flow;

/// <summary>Shows that a column goes on below what is seen of it.</summary>
public sealed class MoreBelow : Behaviour
{
    private const float SecondsBetweenLooks = 0.25f;

    public ScrollView column = null!;
    public SceneObject sign = null!;

    protected override void OnEnable() => Repeat(SecondsBetweenLooks, Look, clock: Clock.Real);

    /// <summary>Glides to the end.</summary>
    public void Go()
    {
        if (column.Rows.Children.LastOrDefault(entry => entry.Active) is { } last) column.BringToMiddle(last);
    }

    private void Look() => sign.Active = !column.Fits && column.DragAmount.Y < 0.98f;
}

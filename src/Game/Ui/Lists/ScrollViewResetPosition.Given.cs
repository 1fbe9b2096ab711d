namespace Quorvel.Game.Ui;

/// <summary>Brings the scroll view of its object back to the start, a moment after it appears.</summary>
public sealed partial class ScrollViewResetPosition : Behaviour
{
    public float time = 0.5f;
    public ScrollView? scrollview;
    public Grid? grid;
    public Table? table;

    protected override void OnWake()
    {
        scrollview ??= Get<ScrollView>();
        grid ??= Get<Grid>();
    }

    protected override void OnEnable()
    {
        if (grid.Alive()) Delay(time, grid.Arrange, Clock.Real);
        ResetPosition();
    }

    protected override void OnDisable() => StopAll();

    public void ResetPosition() => Delay(time, UpdatePosition, Clock.Real);

    public void UpdatePosition() => scrollview.OrNull()?.ResetPosition();
}

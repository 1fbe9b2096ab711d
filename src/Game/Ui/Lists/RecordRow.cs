namespace Quorvel.Game.Ui;

/// <summary>A row of a <see cref="RecordList"/>. When its object is a button, the list hears of presses and taps.</summary>
public partial class RecordRow : PooledRow
{
    /// <summary>None for a row that stands alone.</summary>
    public RecordList? listPopulator { get; internal set; }

    public int itemDataIndex => Position;

    protected override void OnWake()
    {
        if (Get<Button>() is not { } button) return;
        button.Clicked.Add(OnClick);
        button.Pressed.Add(() => OnPress(true));
        button.Released.Add(() => OnPress(false));
    }

    public virtual void OnClick() => listPopulator?.itemClicked(itemDataIndex);

    public virtual void OnPress(bool isDown) => listPopulator?.itemIsPressed(itemDataIndex, isDown);
}

namespace Quorvel.Game.Ui;

/// <summary>A row of a <see cref="RecordList"/>. When its object is a button, the list hears of presses and taps.</summary>
public class RecordRow : PooledRow
{
    /// <summary>None for a row that stands alone.</summary>
    public RecordList? listPopulator { get; internal set; }

    public int itemNumber => Slot;

    public int itemDataIndex => Position;

    protected override void OnWake()
    {
        if (Get<Button>() is not { } button) return;
        button.Clicked.Add(OnClick);
        button.Pressed.Add(() => OnPress(true));
        button.Released.Add(() => OnPress(false));
    }

    public bool verifyVisibility() => Body is { } body && Object.GetInParent<ScrollView>() is { } view && view.Shows(body);

    public virtual void OnClick() => listPopulator?.itemClicked(itemDataIndex);

    public virtual void OnPress(bool isDown) => listPopulator?.itemIsPressed(itemDataIndex, isDown);
}

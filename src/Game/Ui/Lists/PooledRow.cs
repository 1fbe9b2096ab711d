namespace Quorvel.Game.Ui;

/// <summary>A row or header that a <see cref="PooledList"/> fills again and again.</summary>
public abstract class PooledRow : Behaviour
{
    /// <summary>What is measured and looked for; none takes the widget of its own object.</summary>
    public Widget? widget;

    /// <summary>Its place among the rows that the list has made.</summary>
    public int Slot { get; internal set; }

    /// <summary>Where it stands in the list now, headers counted.</summary>
    public int Position { get; internal set; }

    public bool isVisible { get; private set; } = true;

    public Widget? Body => widget ??= Get<Widget>();

    /// <summary>The room it needs in a list of uneven rows, asked after it was filled and laid out.</summary>
    public virtual Vector2 Extent => Body?.Size ?? Vector2.Zero;

    internal PooledList? Owner { get; set; }

    /// <summary>Looks whether it is in view, and tells its list when that has changed.</summary>
    public void CheckVisibilty()
    {
        if (Owner == null || Owner.Shows(Position) == isVisible) return;
        isVisible = !isVisible;
        OnVisibilityChanged();
        Owner.ItemIsInvisible(this);
    }

    /// <summary>It came into the list's view, or left it.</summary>
    protected virtual void OnVisibilityChanged() { }
}

namespace OrrinLibs;

/// <summary>A box with a check mark that a tap sets and takes away.</summary>
public sealed class UICheckBox : Button
{
    public SceneObject? icon;

    /// <summary>What is said beside the box. A tap on it counts as well.</summary>
    public Widget? words;

    private bool _enable;

    public event Action<bool>? onChange;

    protected override Area TouchArea
    {
        get
        {
            if (!words.Alive()) return base.TouchArea;
            var (from, to) = words.WorldBounds;
            return base.TouchArea.Or(new Area(Object.ToLocal(from), Object.ToLocal(to)));
        }
    }

    /// <summary>The box whose tap is being answered.</summary>
    public static UICheckBox? current { get; private set; }

    [Setting]
    public bool Enable
    {
        get => _enable;
        set
        {
            // A template's value comes before its references do.
            if (InPlay || onChange != null) ChangeValue(value);
            else _enable = value;
        }
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        ShowMark();
    }

    public void ChangeValue(bool value)
    {
        _enable = value;
        ShowMark();
        onChange?.Invoke(value);
    }

    protected override void OnClick()
    {
        if (current != null) return;
        current = this;
        try
        {
            ChangeValue(!_enable);
        }
        finally
        {
            current = null;
        }
    }

    private void ShowMark()
    {
        if (icon.Alive()) icon.Active = _enable;
    }
}

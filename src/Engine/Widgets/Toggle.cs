namespace Quorvel.Engine;

/// <summary>A button that stays on or off; of a group only one is on.</summary>
public class Toggle : Button
{
    /// <summary>Called when it is switched, by a tap or by code.</summary>
    public EventCalls Changed = new();

    /// <summary>Those of the same name under the same panel switch each other off. Empty: on its own.</summary>
    public string Group = "";

    /// <summary>Seen only while it is on: a check mark, a tab's page.</summary>
    public SceneObject? Shows;

    /// <summary>Seen only while it is off.</summary>
    public SceneObject? Hides;

    private bool _on;

    [Setting]
    public bool On
    {
        get => _on;
        set
        {
            if (_on == value) return;
            _on = value;
            if (!InPlay) return;
            if (value) SwitchOthersOff();
            ShowState();
            Changed.Invoke();
        }
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        ShowState();
    }

    protected override void OnClick() => On = Group.Length > 0 || !On;

    protected void ShowState()
    {
        Selected = _on;
        if (Shows.Alive()) Shows.Active = _on;
        if (Hides.Alive()) Hides.Active = !_on;
    }

    private void SwitchOthersOff()
    {
        if (Group.Length == 0) return;
        foreach (var other in (Panel?.Object ?? Object.Root).GetAll<Toggle>())
            if (other != this && other.Group == Group && other.Panel == Panel) other.On = false;
    }
}

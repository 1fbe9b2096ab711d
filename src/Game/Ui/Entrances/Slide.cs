using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>Slides in from off the screen each time it appears.</summary>
public class Slide : Entrance
{
    public Type effectType;

    private Widget _rect = null!;
    private Vector2? _home;
    private Action? _action;

    /// <summary>Up and down name the way it goes, left and right the side it comes from.</summary>
    public enum Type { MoveUp, MoveDown, MoveLeft, MoveRight }

    protected override void OnWake()
    {
        _rect = Get<Widget>() ?? Object.Add<Panel>();
        if (_rect is Button) _rect.Tint = Colour.White;
    }

    protected override void OnEnable() => Run(Enter(wait: 0, dropsAnchors: false));

    /// <summary>Runs whenever it has arrived.</summary>
    public void Set(Action? action) => _action = action;

    protected override void Rest()
    {
        _rect.Alpha = 1;
        if (_home is { } home) Object.LocalPosition = home;
        _home = null;
    }

    protected IEnumerator Enter(float wait, bool dropsAnchors)
    {
        _rect.Alpha = 0;
        if (wait > 0) yield return Wait.Seconds(wait);
        var home = LetAnchorsGo(dropsAnchors);
        _home = home;
        Object.LocalPosition += Far
            * effectType switch { Type.MoveUp => -Vector2.UnitY, Type.MoveDown => Vector2.UnitY, Type.MoveLeft => -Vector2.UnitX, _ => Vector2.UnitX };
        if (delayTime > 0) yield return Wait.Seconds(delayTime);
        _rect.Alpha = 1;
        Move(Object, home).WhenDone(Arrive);
    }

    private void Arrive()
    {
        Finish();
        _action?.Invoke();
    }
}

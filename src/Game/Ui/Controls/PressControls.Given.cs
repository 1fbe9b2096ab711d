namespace Quorvel.Game.Ui;

/// <summary>A button that acts as soon as it is pressed.</summary>
public sealed class UIButtonPress : Button
{
    public EventCalls onPress = new();

    protected override void OnPress(Vector2 place)
    {
        base.OnPress(place);
        if (Usable) onPress.Invoke();
    }
}

/// <summary>An area that colours a picture while a finger is on it.</summary>
public sealed class UIButtonColorPress : Widget
{
    public Picture target = null!;
    public Colour pressColor = Colour.White;

    protected override bool TakesTouches => true;

    protected override void OnPress(Vector2 place) => target.Tint = pressColor;

    protected override void OnDrag(Vector2 place, Vector2 way, bool inside)
    {
        if (!inside) OnLetGo();
    }

    protected override void OnRelease(Vector2 place, bool inside) => OnLetGo();

    protected override void OnLetGo() => target.Tint = Colour.White;
}

/// <summary>Colours a picture between two calls: bind a button's Pressed and Released to them.</summary>
public sealed class ButtonMeshCollider : Behaviour
{
    public Picture? tweenTarget;
    public Colour normal = Colour.White, pressed = Colour.White;

    public void OnDownEF() => Paint(pressed);

    public void OnUpEF() => Paint(normal);

    private void Paint(Colour colour)
    {
        if (tweenTarget.Alive()) tweenTarget.Tint = colour;
    }
}

namespace Quorvel.Game.Ui;

/// <summary>The look of a tab's button while its object, a part of the tab, is in play.</summary>
public abstract class TabLook : Behaviour
{
    public SceneObject btnEnable = null!;
    public SceneObject btnDisable = null!;

    protected override void OnEnable() => Show(isOpen: true);

    protected override void OnDisable() => Show(isOpen: false);

    protected virtual void Show(bool isOpen) => (btnDisable.Active, btnEnable.Active) = (!isOpen, isOpen);
}

/// <summary>One lit button takes the place of the dark one, with a little hop.</summary>
public sealed class BtnTab : TabLook
{
    private const float Hop = 6;

    private Tween? _tween;

    public Vector2 originPosition { get; private set; }

    protected override void Show(bool isOpen)
    {
        btnDisable.Active = !isOpen;
        _tween?.Complete();
        if (!isOpen) return;
        originPosition = btnDisable.LocalPosition;
        btnEnable.LocalPosition = originPosition + new Vector2(0, Hop);
        _tween = btnEnable.MoveSnapped(originPosition, 0.15f).After(0.1f);
    }
}

/// <summary>The lit button takes the dark one's place, and something else makes way meanwhile.</summary>
public sealed class BtnTab2 : TabLook
{
    public SceneObject other = null!;

    protected override void Show(bool isOpen)
    {
        other.Active = !isOpen;
        base.Show(isOpen);
        if (isOpen) btnEnable.LocalPosition = btnDisable.LocalPosition;
    }
}

/// <summary>A lit and a dark button, each in its own place.</summary>
public sealed class BtnTab3 : TabLook;

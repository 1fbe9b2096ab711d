using System.Numerics;

namespace Quorvel.Engine;

/// <summary>A picture that answers a tap, shows that it does, and calls its handlers in order.</summary>
public class Button : Picture
{
    /// <summary>The least that a finger can hit with ease, in canvas pixels.</summary>
    private const float LeastTouch = 72;
    private const float DimmedBy = 0.82f;

    public EventCalls Clicked = new();
    public EventCalls Pressed = new();
    public EventCalls Released = new();

    /// <summary>Called instead of Clicked while it is not usable: the place to tell why.</summary>
    public EventCalls Refused = new();

    [SoundName] public string ClickSound = "ButtonClick";
    [PictureName] public string DisabledSprite = "";
    [PictureName] public string SelectedSprite = "";

    /// <summary>Drawn in place of its own picture, for a button whose code switches between a given one and the disabled one.</summary>
    [PictureName] public string ReadySprite = "";
    public float PressedScale = 0.94f;

    /// <summary>How far down a touch still counts, in canvas pixels: a sign's name below it is part of it.</summary>
    public float TouchBelow;

    /// <summary>Off: it is only a picture, and touches reach what lies behind it.</summary>
    public bool TakesTaps = true;

    /// <summary>Off: the second half of a double tap does nothing, for what would take back what the first has done.</summary>
    public bool TakesDoubleTaps = true;

    /// <summary>
    /// A tap costs something that does not stand on it, or cannot be taken back. It takes none that was meant for what stood there before; nor does a button
    /// with a price, which needs no word of this.
    /// </summary>
    public bool Decides;

    /// <summary>It hands over what is the player's already. Many such stand in a row: what tells of one thing must not keep him from the next.</summary>
    public bool OnlyTakes;

    /// <summary>Grey and dead, unless Refused has something to say.</summary>
    [Setting]
    public bool Usable { get; set; } = true;

    /// <summary>Grey as well, but a tap counts: the handlers tell what is missing.</summary>
    [Setting]
    public bool Dull { get; set; }

    /// <summary>Shown as the chosen one of several.</summary>
    [Setting]
    public bool Selected { get; set; }

    /// <summary>A tap costs something or decides for good, so it must have been meant for this button.</summary>
    public bool IsAtStake => LateTaps.StakeOf(this) != null;

    /// <summary>A finger is on it.</summary>
    public bool IsPressed { get; private set; }

    /// <summary>What is drawn: one of its pictures, as its state says.</summary>
    public SpriteInfo Look => IsGrey && DisabledSprite.Length > 0 ? Sprites.Find(DisabledSprite)
        : Selected && SelectedSprite.Length > 0 ? Sprites.Find(SelectedSprite)
        : ReadySprite.Length > 0 && (DisabledSprite.Length == 0 || !Info.IsSameDrawing(Sprites.Find(DisabledSprite))) ? Sprites.Find(ReadySprite)
        : Info;

    private Tween? _squeeze;
    private Vector2? _restScale;

    protected internal override bool TakesTouches => TakesTaps;

    protected internal override Area TouchArea
    {
        get
        {
            var missing = Vector2.Max(Vector2.Zero, new Vector2(LeastTouch) - Size) / 2;
            var area = Bounds.Grown(missing);
            area = area with { Min = area.Min with { Y = MathF.Min(area.Min.Y, Bounds.Min.Y - TouchBelow) } };
            if (!IsPressed || _restScale is not { } rest) return area;

            // The squeeze must not pull the rim from under the finger.
            var back = rest / Object.LocalScale;
            return new Area(area.Min * back, area.Max * back);
        }
    }

    /// <summary>Does what a tap does, sound included.</summary>
    public void Click()
    {
        if (!Usable)
        {
            if (!Refused.Empty) Sound.Play("Denied");
            Refused.Invoke();
            return;
        }
        if (ClickSound.Length > 0) Sound.Play(ClickSound);
        OnClick();
        Clicked.Invoke();
    }

    /// <summary>What the kind of button itself does at a tap, before the handlers.</summary>
    protected virtual void OnClick() { }

    protected override void OnDisable()
    {
        base.OnDisable();
        _squeeze?.Kill();
        if (_restScale is { } rest) Object.LocalScale = rest;
        (_restScale, IsPressed) = (null, false);
    }

    protected internal override void OnPress(Vector2 place)
    {
        if (!Usable) return;
        SetPressed(true);
        Pressed.Invoke();
    }

    protected internal override void OnDrag(Vector2 place, Vector2 way, bool inside)
    {
        if (Usable && IsPressed != inside) SetPressed(inside);
    }

    protected internal override void OnRelease(Vector2 place, bool inside)
    {
        if (IsPressed) SetPressed(false);
        Released.Invoke();
        if (inside) Click();
    }

    protected internal override void OnLetGo()
    {
        if (!IsPressed) return;
        SetPressed(false);
        Released.Invoke();
    }

    protected internal override void Draw(DrawList list) => DrawPicture(list, Look, Bounds, Tint * Shade, Amount);

    private bool IsGrey => !Usable || Dull;

    protected Colour Shade => IsPressed ? new Colour(DimmedBy, DimmedBy, DimmedBy)
        : IsGrey && DisabledSprite.Length == 0 ? new Colour(0.55f, 0.55f, 0.6f)
        : Colour.White;

    private void SetPressed(bool pressed)
    {
        IsPressed = pressed;
        if (PressedScale == 1) return;
        _restScale ??= Object.LocalScale;
        _squeeze?.Kill();
        var rest = _restScale.Value;
        _squeeze = Object.ScaleTo(pressed ? rest * PressedScale : rest, pressed ? 0.05f : 0.18f)
            .Ease(pressed ? Ease.OutQuad : Ease.OutBack).Real();
        if (!pressed) _squeeze.Value.WhenDone(() => _restScale = null);
    }
}

namespace Quorvel.Game.Events;

/// <summary>The parts of an older event's button at home. Its widget is also what takes the taps.</summary>
[SettingsGroup]
public sealed class ButtonEvent
{
    public const int H_FIX = 96, SMALL_W_FIX = 96, BIG_W_FIX = 200;
    public const string DEFAULT_PREFIX = "UI5_Btn_Event_0";

    public Widget widget = null!;
    public UISpriteAnimation2? animation;
    public Picture sprite = null!;

    public void SetSize(int width) => widget.Size = new(width, H_FIX);

    public void PrefixAnimation(string prefix)
    {
        animation?.prefix = prefix;
        sprite.Sprite = prefix + "0";
        sprite.TakeNaturalSize();
    }
}

/// <summary>The widgets of a button that announces an event.</summary>
public sealed class ButtonPromoteEvent : Behaviour
{
    public Label? lCountdown;
    public SceneObject? insideObjects;
}

public sealed class Indexing : Behaviour
{
    public int index;
}

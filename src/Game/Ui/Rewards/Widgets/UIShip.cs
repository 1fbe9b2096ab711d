namespace Quorvel.Game.Ui;

/// <summary>A ship, drone or wing among other rewards.</summary>
public sealed class UIShip : UIHandle
{
    public const string Background = "slot_5";

    private const float ShipScale = 0.4f;

    public Picture sprite = null!;

    private Vector2? _room;
    private Action? _tapped;

    /// <summary>Takes a type of any of the three kinds.</summary>
    public UIShip Set(Enum type)
    {
        _room ??= sprite.Size;
        sprite.Sprite = HangarUnit.Of(type).Picture;
        sprite.Size = type is AircraftTypeEnum ? sprite.Info.Size * ShipScale : _room.Value;
        _tapped = null;
        return this;
    }

    public UIShip WhenTapped(Action action)
    {
        _tapped = action;
        return this;
    }

    public void OnClick() => _tapped?.Invoke();
}

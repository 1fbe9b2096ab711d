namespace Quorvel.Game.Kit;

/// <summary>Something that shots have to push to a goal.</summary>
public interface IJuggled
{
    /// <summary>None when it has arrived, or has nowhere to go.</summary>
    Vector2? Goal { get; }

    /// <summary>None while it needs no push.</summary>
    Vector2? PlaceToShootFrom { get; }

    static IJuggled? Of(SceneObject thing) => thing is { ActiveInTree: true, Layer: BattleLayers.Juggled } ? thing.Get<IJuggled>() : null;
}

namespace Quorvel.Game.Modes;

// What these classes offer besides, and the game itself never calls.

public sealed partial class CircleScaleSurvivalMode
{
    /// <summary>Every ring stops at the end of its way, and the hole with the last of them.</summary>
    public void EndCircleScale() => Array.ForEach(circleScaleElement, ring => ring.isDeActive = true);
}

public sealed partial class PopupMainExtra
{
    public void OnRefreshAircraft(Message message) => Array.ForEach(listAicraftSprite, slot => slot.sLock.Active = false);

    public void OnRefreshDrone(Message message) => Array.ForEach(listDroneSprite, slot => slot.sLock.Active = false);
}

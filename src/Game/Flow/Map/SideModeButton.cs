using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>A side mode's button on the map: locked until its level, and celebrated when that is reached.</summary>
public sealed class SideModeButton : Behaviour
{
    private const float SecondsOfBurst = 2.55f, SecondsOfOpening = 0.55f;

    public SceneObject padlock = null!, fx_Unlock = null!, fx_Follow = null!;

    public void Show(Gate gate)
    {
        padlock.Active = !gate.IsOpen;
        padlock.LocalScale = Vector2.One;
        fx_Unlock.Active = false;
        fx_Follow.Active = false;
        if (GameContext.unlockMode && gate.IsNew) _ = Run(Unlock());
    }

    private IEnumerator Unlock()
    {
        // The map is in play for a moment when it is made, which nobody sees.
        yield return null;
        if (!GameContext.unlockMode) yield break;
        GameContext.unlockMode = false;
        padlock.Active = fx_Unlock.Active = true;
        yield return Wait.RealSeconds(SecondsOfBurst);
        _ = fx_Unlock.ScaleTo(0, SecondsOfOpening).Real();
        yield return padlock.ScaleTo(0, SecondsOfOpening).Ease(Ease.InBack).Real();
        (padlock.Active, fx_Unlock.Active, fx_Follow.Active) = (false, false, true);
    }
}

/*
 * Adds to the portraits and buttons a flight home, star depth helpers, a fixed time text and two
 * calls that do nothing.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class ButtonHangarFocus
{
    public IEnumerator DeactiveSelectEffect()
    {
        // ActiveSelectEffect leaves a loop without end, which would pull the picture against the
        // flight back to originPos.
        Tweens.KillAll(this);
        yield return null;
        yield return Fly(originPos, flyingSpeed);
    }
}

public sealed partial class ButtonHangarItem
{
    public static void PlayFxAircraft(int type, Rank rank, int sortingOrder) { }

    public static void UpdateBtnAircraftOld(int type, Rank rank) { }
}

public sealed partial class AircraftElement
{
    public void TestLayer() => sStar.Depth = Object.Need<Widget>().Depth;

    public void SetTime() => (sTimeLock.Active, lTime.Text) = (true, "00:45:00");
}

public abstract partial class HelperElement
{
    public void TestLayer() => sStar.Depth = Object.Need<Widget>().Depth;
}

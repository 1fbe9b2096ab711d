using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>A wheel for the time that a store takes to answer. Whoever shows it hides it again.</summary>
public sealed class PopupLoadingPurchase : Behaviour
{
    private const float SecondsOfWait = 10;

    protected override void OnEnable() => Run(WaitForHide());

    private static IEnumerator WaitForHide()
    {
        yield return Wait.RealSeconds(SecondsOfWait);
    }
}

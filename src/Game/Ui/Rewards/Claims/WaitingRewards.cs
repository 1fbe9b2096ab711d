using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>Stands at home and brings out what waits in the save: items whose feature has come, and boxes still to be chosen from.</summary>
public sealed class WaitingRewards : Behaviour
{
    public float SecondsBetweenLooks = 2;

    protected override void OnStart() => Run(Look());

    private IEnumerator Look()
    {
        // An event takes its items only once the server has started it, so one look is not enough.
        do
        {
            yield return Wait.RealSeconds(SecondsBetweenLooks);
            if (PopupStageManager.isWaiting || PopupStack.PopupStackCount > 1) continue;
            RewardKinds.HandOverWaiting();
            CardBoxes.Offer();
        }
        while (WaitingItems.All.Length > 0);
    }
}

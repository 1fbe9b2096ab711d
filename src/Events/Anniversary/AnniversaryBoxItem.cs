using Simple;

namespace Quorvel.Game.Events;

/// <summary>The box that a won level drops. It flies to the ship, and opens with the result.</summary>
public sealed class AnniversaryBoxItem : Behaviour
{
    protected override void OnEnable() => Object.Need<ItemController>().goPlayerEndGame = true;

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag != BattleTags.PickUpZone || MainScene.Instance is not { isHaveBoxEvent: false } session) return;
        session.isHaveBoxEvent = true;
        Center.Instance.Get<Anniversary4th>()?.CountBox();
        // The window may be closed before the result is seen.
        if (IAnniversaryBoxes.Running is { } anniversary) session.BoxedGift = AnniversaryBox.Open(anniversary);
    }
}

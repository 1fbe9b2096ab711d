/*
 * Arms and drops the anniversary's box. Arm, called at the gem wave through IAnniversaryBoxes,
 * checks the event's limits, rolls the chance and sets onDropBoxAnni to OnDropEventAnni. The hook
 * belongs to this object and is not one of those in KillDrops.
 */
namespace Quorvel.Game.Flow;

/// <summary>The anniversary's box, which comes with the campaign's victory.</summary>
public sealed partial class ResourceDropInGameController
{
    private const int MostAnniversaryBoxesToday = 10, LastLevelWithoutAnniversaryBox = 2;

    public string itemBoxAnni = "ItemBoxAnniversary";

    /// <summary>The box's chance, in percent.</summary>
    public int rateDropItemEventValue = 30;

    /// <summary>Raised by the campaign's victory.</summary>
    public Action<Vector2>? onDropBoxAnni { get; private set; }

    public void OnDropEventAnni(Vector2 place)
    {
        // In the first two levels, or offline, the hook stays set. Otherwise it is cleared before
        // the drop, so one arming gives one box.
        if (GameContext.CURRENTLEVEL <= LastLevelWithoutAnniversaryBox || !NetManager.Instance.IsOnline) return;
        onDropBoxAnni = null;
        _ = Drop(itemBoxAnni, place);
    }

    internal void Arm(IAnniversaryBoxes anniversary)
    {
        if (anniversary is { State: EventState.InEvent, numBoxInday: < MostAnniversaryBoxesToday, timeEventAnniCollect: > 0 }
            && rateDropItemEventValue >= Rng.Play.Range(0, 101))
            onDropBoxAnni = OnDropEventAnni;
    }
}

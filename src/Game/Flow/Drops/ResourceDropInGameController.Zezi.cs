/*
 * Lets the last wave leave one or two event cards. Arm, reached through IZeziCards, may set
 * KillDrops.EventCard, and the handler clears it first, so one arming gives one try.
 */
namespace Quorvel.Game.Flow;

/// <summary>The card event's cards, which the last wave may leave.</summary>
public sealed partial class ResourceDropInGameController
{
    private const int MostZeziCardsToday = 5;
    private const float ChanceOfZeziCard = 0.3f;

    public string itemCardZeziRuvuzed = "ItemZeziRuvuzedCard";

    public void OnDropItemCardZeziRuvuzed(Vector2 place)
    {
        KillDrops.EventCard = null;
        // The event may have ended since Arm. The day's count is read once for both cards: 4 goes
        // on, 5 stops.
        if (IZeziCards.Running is not { dropCardToday: < MostZeziCardsToday } cards) return;
        if (Rng.Play.Range(0f, 100f) < cards.PercentOfSecondCard) _ = Drop(itemCardZeziRuvuzed, Beside(place + new Vector2(0, 0.5f)));
        _ = Drop(itemCardZeziRuvuzed, Beside(place));
    }

    internal void Arm(IZeziCards cards)
    {
        if (cards.Available && Rng.Play.Chance(ChanceOfZeziCard)) KillDrops.EventCard = OnDropItemCardZeziRuvuzed;
    }
}

/*
 * Tie the player's Thanksgiving record to its two event names, one for SCEvent and one for
 * CSEvent.
 */
namespace Quorvel.Game.Events;

public sealed class SCThanksgiving2023 : SCEvent<ThanksgivingClient, WrapperThanksgiving2023>
{
    public override string GetEvent() => Net.Events.THANKSGIVING_EVENT;
}

public sealed class CSThanksgiving2023 : CSEvent<ThanksgivingClient>
{
    public override string GetEvent() => Net.Events.THANKSGIVING_EVENT_UPDATE;
}

/*
 * Lists four season calendars as parts of the player's data, each under the key that
 * WrapperEvent15Login saves it with.
 */
namespace Quorvel.Game.Events;

/// <summary>What of the seasons' calendars goes with the player to every server.</summary>
public sealed class Login15Parts : IOwnParts
{
    public OwnParts[] Parts =>
    [
        .. from calendar in ((string Event, define.login_event_type Kind)[])
               [("login15_summer", define.login_event_type.module_of_summer), ("login15_halloween", define.login_event_type.module_of_halloween),
                   ("login15_christmas", define.login_event_type.module_of_christmas), ("login15_zezi_ruvuzed", define.login_event_type.module_of_zezi_ruvuzed)]
           select new OwnParts(calendar.Event, typeof(Event15Login), WrapperEvent15Login.KeyOf(calendar.Kind), nameof(Event15Login.reward),
               nameof(Event15Login.dayClaim), nameof(Event15Login.day), nameof(Event15Login.streak), nameof(Event15Login.streakClaim))
           {
               // KeyOf is shared with the wrapper, so both name one record. A further season needs
               // a row here and a place in the list that SCEvent15Login.OnData accepts.
               Day = nameof(Event15Login.day),
           },
    ];
}

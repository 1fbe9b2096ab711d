namespace Quorvel.Game.Events;

/// <summary>What of the surprise login goes with the player to every server.</summary>
public sealed class LoginDaysParts : IOwnParts
{
    public OwnParts[] Parts =>
    [
        new("surprise_login", typeof(LoginDays), nameof(LoginDays), nameof(LoginDays.last), nameof(LoginDays.logins), nameof(LoginDays.streak))
        {
            Run = nameof(LoginDays.start), Day = nameof(LoginDays.last),
        },
    ];
}

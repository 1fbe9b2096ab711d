namespace Quorvel.Game.Events;

/// <summary>What of the new year's calendar goes with the player to every server.</summary>
public sealed class Login7Parts : IOwnParts
{
    public OwnParts[] Parts =>
    [
        new("new_year_login", typeof(Login7), nameof(WrapperLogin7), nameof(Login7.dayClaim), nameof(Login7.lastDayLogin))
        {
            Day = nameof(Login7.lastDayLogin),
        },
    ];
}

using HuntingSeason;

namespace Quorvel.Game.Events;

/// <summary>The seasons' records, which are kept in step with the server's.</summary>
public sealed class EventKeys : IServerKeys
{
    public string[] Keys =>
    [
        "WeeklyEvent+Client", "Data_Event_Anni5th", $"{Carnival.KEY}*", $"{nameof(ComeBack)}*", $"{nameof(LogInSale)}*", nameof(HuntingClient),
        "Client_summer", "WrapperSummer_*", "Halloween+Client", nameof(WrapperHalloween), nameof(WrapperHalloween) + AntiCheat.Suffix,
        nameof(WrapperChristmas), nameof(WrapperChristmasGaCha),
        nameof(WrapperLNY), nameof(WrapperLunar), nameof(WrapperLogin7), nameof(WrapperBlackFriday), nameof(LoginDays),
    ];
}

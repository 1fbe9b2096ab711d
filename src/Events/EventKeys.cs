using HuntingSeason;

namespace Quorvel.Game.Events;

/// <summary>Records that are kept in step with the server's, and of which nothing is the player's own.</summary>
public sealed class EventKeys : IServerKeys
{
    public string[] Keys =>
    [
        "WeeklyEvent+Client", $"{Carnival.KEY}*", $"{nameof(ComeBack)}*", $"{nameof(LogInSale)}*", nameof(HuntingClient),
        nameof(WrapperChristmasGaCha), nameof(WrapperLunar), nameof(WrapperBlackFriday),
    ];
}

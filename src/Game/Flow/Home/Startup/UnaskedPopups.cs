namespace Quorvel.Game.Flow;

/// <summary>
/// Keeps home calm: between the start and the first flight two things at most open by themselves, none of them twice a day. After a flight only what a
/// newcomer is given does, one each time: his first evening has no other start.
/// </summary>
public static class UnaskedPopups
{
    private const int MostAStart = 2;

    private static readonly PerRun<int> Left = new(() => MostAStart), GiftsLeft = new(() => 0);
    private static readonly CacheGame.CacheList<string> OpenedToday = new("popups_opened_today", "");

    /// <summary>What the server has to say always opens, and so does what another player has sent.</summary>
    public static bool MayOpen(StartupQueue queue, BaseStartupPopupData entry) =>
        queue == StartupQueue.Notify || entry.type == typeof(PopupReceiveRequest)
        || ((Left.Value > 0 || (entry.IsForNewcomer && GiftsLeft.Value > 0)) && !OpenedToday.Load().Contains(entry.type.Name));

    public static void Remember(StartupQueue queue, Type popup)
    {
        if (queue == StartupQueue.Notify || popup == typeof(PopupReceiveRequest)) return;
        if (Left.Value > 0) Left.Value--;
        else GiftsLeft.Value--;
        OpenedToday.AddNotDuplicate(popup.Name);
    }

    /// <summary>From here on the player has better things to do.</summary>
    public static void OnFlight() => (Left.Value, GiftsLeft.Value) = (0, 1);

    public sealed class Forgotten : IDailyReset
    {
        public void ResetDay() => OpenedToday.Sync([]);
    }
}

namespace Quorvel.Game.Flow;

/// <summary>
/// Keeps home calm: between the start and the first flight two things at most open by themselves, none of them twice a day, and after a flight none.
/// </summary>
public static class UnaskedPopups
{
    private const int MostAStart = 2;

    private static readonly PerRun<int> Left = new(() => MostAStart);
    private static readonly CacheGame.CacheList<string> OpenedToday = new("popups_opened_today", "");

    /// <summary>What the server has to say always opens, and so does what another player has sent.</summary>
    public static bool MayOpen(StartupQueue queue, Type popup) =>
        queue == StartupQueue.Notify || popup == typeof(PopupReceiveRequest) || (Left.Value > 0 && !OpenedToday.Load().Contains(popup.Name));

    public static void Remember(StartupQueue queue, Type popup)
    {
        if (queue == StartupQueue.Notify || popup == typeof(PopupReceiveRequest)) return;
        Left.Value--;
        OpenedToday.AddNotDuplicate(popup.Name);
    }

    /// <summary>From here on the player has better things to do.</summary>
    public static void OnFlight() => Left.Value = 0;

    public sealed class Forgotten : IDailyReset
    {
        public void ResetDay() => OpenedToday.Sync([]);
    }
}

using System.Globalization;

namespace Quorvel.Game.Modes;

// While a match loads: what goes wrong is reported, and a load that never ends is counted.
public sealed partial class ConnectManager
{
    private const float LongestLoad = 60;

    private Routine? countDownCoroutine;

    /// <summary>Too many loads have failed on that day of the server. Another day begins the count anew.</summary>
    public static bool IsBanned(long timeServer)
    {
        TurnDay(timeServer);
        return CachePvp.numberCantConnect > CachePvp.sCClientConfig.countCanQuit;
    }

    public void StartCountDown()
    {
        Log.Info(nameof(StartCountDown));
        AddListen();
        Stop(countDownCoroutine);
        countDownCoroutine = Delay(LongestLoad, CountFailure, Clock.Real);
    }

    public void StopCountDown()
    {
        Log.Info(nameof(StopCountDown));
        RemoveListen();
        Stop(countDownCoroutine);
    }

    public void AddListen()
    {
        RemoveListen();
        World.Failed += HandleException;
    }

    public void RemoveListen() => World.Failed -= HandleException;

    private static void TurnDay(long timeServer)
    {
        var day = DateTime.UnixEpoch.AddMilliseconds(timeServer).ToString("dd-MM-yyyy", CultureInfo.InvariantCulture);
        if (day != CachePvp.dateTimeStartCountDown) (CachePvp.dateTimeStartCountDown, CachePvp.numberCantConnect) = (day, 0);
    }

    private static void CountFailure()
    {
        if (CachePvp.coopPvPRoomInfo is not { } room) return;
        TurnDay(room.timeServer);
        Log.Info($"CachePvp.numberCantConnect : {++CachePvp.numberCantConnect}");
    }

    private void HandleException(Behaviour where, Exception fault) => new CSLogException(fault.Message, fault.StackTrace ?? "").Send(false);
}

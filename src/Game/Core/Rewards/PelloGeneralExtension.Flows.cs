namespace Quorvel.Game.Core;

// Pilots, pieces and engines often come several at once: the server hears of each burst once.
public static partial class PelloGeneralExtension
{
    private static readonly List<PilotData> listPilotData = [];
    private static readonly Dictionary<string, List<PieceData>> lsPieceData = [];
    private static readonly Dictionary<string, List<BaseEngine>> listEngines = [];

    public static void SendAndLogResourcePilot(IEnumerable<PilotData> pilots, Where_SourceSink where, Why_SourceSink why, string detail) =>
        Gather("pilot", listPilotData, pilots, all =>
        {
            QuibCacheGame.SetStringListPilot();
            ReportPilots([.. all], null, where, why, detail);
        });

    /// <summary>Each collection has a burst of its own, or the pieces of one would wait for its next.</summary>
    public static void LogResourcePiece_Source(string idCollected, PieceData piece, int[] currentPieces, Where_SourceSink where, Why_SourceSink why) =>
        Gather("log_piece" + idCollected, ListOf(lsPieceData, idCollected), [piece],
            all => LogServerManager.LogResource(FlowType_SourceSink.Source, $"{why}", all.ToArray(), currentPieces, where));

    /// <summary>The pieces of a finished picture were traded for its reward.</summary>
    public static void LogResourcePiece_Sink(string idCollected, int indexReward, int numPiece, Where_SourceSink where, Why_SourceSink why) =>
        new CSResourceLog($"{FlowType_SourceSink.Sink}", $"{why}", $"{where}", $"{Currency_SourceSink.PieceCollection}_{idCollected}_{indexReward}", numPiece,
            "", numPiece, 0).Send(true);

    public static void LogResourceEngine(IEnumerable<BaseEngine> engines, FlowType_SourceSink flowType, Where_SourceSink where, Why_SourceSink why,
        string detail, Action? callBack = null)
    {
        var key = $"engine_{flowType}_{why}";
        Gather(key, ListOf(listEngines, key), engines, all =>
        {
            LogServerManager.LogResource(flowType, $"{why}", all, detail, where);
            callBack?.Invoke();
        });
    }

    /// <summary>The reason that a mail names, in exact case; else it is just a mail.</summary>
    public static Why_SourceSink GetSourceSinkMail(string? message) => Enum.TryParse<Why_SourceSink>(message, out var why) ? why : Why_SourceSink.Mail;

    internal static void ReportPilots(PilotData[] pilots, PilotData? single, Where_SourceSink where, Why_SourceSink why, string detail)
    {
        QuibCacheGame.SendUpdatePilot("claim_reward", $"{why}", Where_SourceSink.Pilot, single);
        LogServerManager.LogResource(FlowType_SourceSink.Source, $"{why}", pilots, where, detail);
    }

    private static void Gather<T>(string key, List<T> pending, IEnumerable<T> more, Action<List<T>> report) =>
        DoAllTheSameThingOneTime.DoAction(key, () => pending.AddRange(more), () =>
        {
            List<T> all = [.. pending];
            pending.Clear();
            report(all);
        });

    private static List<T> ListOf<T>(Dictionary<string, List<T>> lists, string key) => lists.TryGetValue(key, out var list) ? list : lists[key] = [];
}

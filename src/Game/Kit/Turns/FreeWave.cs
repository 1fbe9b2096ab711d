using System.Collections;

namespace Quorvel.Game.Kit;

/// <summary>The turns that no wave starts: bosses and enemies call them in by name.</summary>
public sealed class FreeWave : TwlSingleton<FreeWave>
{
    public readonly Dictionary<string, List<TurnManager>> turnDic = [];
    public readonly List<TurnManager> turns = [];

    protected override void OnWake()
    {
        base.OnWake();
        Object.GetAll(turns);
        for (var i = 0; i < turns.Count; i++)
        {
            var turn = turns[i];
            turn.ID = Const.GetTurnID(i, 0);
            if (!turnDic.TryGetValue(turn.Object.Name, out var copies)) turnDic[turn.Object.Name] = copies = [];
            copies.Add(turn);
        }
    }

    /// <summary>Starts the first idle turn of that name; several of one name can run at the same time.</summary>
    public static TurnManager? StartTurn(string name)
    {
        if (Instance is not { } registry) TwlLog.LogError("Không có FreeWave");
        else if (!registry.turnDic.ContainsKey(name)) TwlLog.LogError("Không có turn " + name);
        else if (GetTurn(name) is { } idle) return StartTurn(idle);
        else TwlLog.LogError($"Hết turn {name} cần tạo thêm turn mới");
        return null;
    }

    public static TurnManager? StartTurn(TurnManager turn)
    {
        if (Instance is not { } registry) TwlLog.LogError("Không có FreeWave");
        else if (turn.IsRunning) TwlLog.LogError(turn.Object.Name + " đang chạy rồi, không thể bắt đầu");
        else
        {
            registry.Run(registry.CalculateTurnProperty(turn));
            return turn;
        }
        return null;
    }

    public static TurnManager? GetTurn(string name) =>
        Instance is { } registry && registry.turnDic.TryGetValue(name, out var copies) ? copies.Find(turn => !turn.IsRunning && !registry._starting.Contains(turn)) : null;

    /// <summary>Their enemies die as the player's kills.</summary>
    public static new void StopAll()
    {
        foreach (var turn in Instance?.turns ?? [])
            if (turn.IsRunning) turn.ForceStopAndKillAllEnemies();
    }

    private readonly HashSet<TurnManager> _starting = [];

    private IEnumerator CalculateTurnProperty(TurnManager turn)
    {
        // Two calls in one moment get two turns, not the same one twice.
        if (!_starting.Add(turn)) yield break;
        yield return turn.CalculateReflectionParam(runOverMultipleFrames: true);
        _starting.Remove(turn);
        turn.StartWithDelayAndDisplay();
    }
}

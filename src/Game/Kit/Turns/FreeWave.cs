using System.Collections;

namespace Quorvel.Game.Kit;

/// <summary>The turns that no wave starts: bosses and enemies call them in by name.</summary>
public sealed class FreeWave : TwlSingleton<FreeWave>
{
    public readonly Dictionary<string, List<TurnManager>> turnDic = [];
    public readonly List<TurnManager> turns = [];

    private readonly HashSet<TurnManager> _starting = [];

    /// <summary>The level's; it is made when the level has none.</summary>
    public static FreeWave OfLevel => Instance ?? new SceneObject("Calls").Add<FreeWave>();

    protected override void OnWake()
    {
        // A level has one list, however many objects bring turns to it.
        if (Instance is not { InPlay: true }) base.OnWake();
        Instance!.Adopt(Object);
    }

    /// <summary>The turns below an object can be called from now on.</summary>
    public void Adopt(SceneObject parent)
    {
        foreach (var turn in parent.GetAll<TurnManager>().Except(turns).ToArray())
        {
            turn.ID = Const.GetTurnID(turns.Count, 0);
            turns.Add(turn);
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

    public static TurnManager? GetTurn(string name)
    {
        if (Instance is not { } registry) return null;
        foreach (var turn in registry.turnDic.GetValueOrDefault(name).Each())
            if (!turn.IsBusy && !registry._starting.Contains(turn)) return turn;
        return null;
    }

    /// <summary>Their enemies die as the player's kills.</summary>
    public static new void StopAll()
    {
        foreach (var turn in Instance?.turns ?? [])
            if (turn.IsRunning) turn.ForceStopAndKillAllEnemies();
    }

    private IEnumerator CalculateTurnProperty(TurnManager turn)
    {
        // Two calls in one moment get two turns, not the same one twice.
        if (!_starting.Add(turn)) yield break;
        yield return turn.CalculateReflectionParam(runOverMultipleFrames: true);
        _starting.Remove(turn);
        turn.StartWithDelayAndDisplay();
    }
}

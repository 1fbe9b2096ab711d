using KitFreeWave = Quorvel.Game.Kit.FreeWave;
using KitTurn = Quorvel.Game.Kit.TurnManager;

namespace Tarnwell.Demo;

/// <summary>The older kit's way to call a turn: at once, and with a target. A level has one list of free turns, whoever asks for them.</summary>
public abstract class FreeTurnCaller<T> : TwlSingleton<T> where T : FreeTurnCaller<T>, new()
{
    /// <summary>Every level has one, so a boss never has to ask.</summary>
    public static new T Instance => TwlSingleton<T>.Instance ?? new SceneObject(typeof(T).Name).Add<T>();

    public IReadOnlyDictionary<string, List<KitTurn>> allTurn => KitFreeWave.OfLevel.turnDic;

    protected override void OnWake()
    {
        base.OnWake();
        KitFreeWave.OfLevel.Adopt(Object);
    }

    /// <summary>Starts the first idle turn of that name; none when there is none.</summary>
    public KitTurn? StartTurn(string name, SceneObject? target = null)
    {
        if (!allTurn.ContainsKey(name)) Log.Error("Không có turn " + name);
        else if (KitFreeWave.GetTurn(name) is { } idle) return StartTurn(idle, target);
        else Log.Error($"Hết turn {name} tạo thêm turn mới đi");
        return null;
    }

    public KitTurn? StartTurn(KitTurn turn, SceneObject? target = null)
    {
        if (!turn.IsRunning) turn.Aim(target);
        if (turn is not TurnManager older) return KitFreeWave.StartTurn(turn);
        turn.DecodeNow();
        return older.StartCountDelayTurn() > 0 ? turn : null;
    }
}

/// <summary>What the kit's samples call.</summary>
public sealed class FreeWave : FreeTurnCaller<FreeWave>;

/// <summary>What the game's bosses call.</summary>
public sealed class FreeWaveYarrobd : FreeTurnCaller<FreeWaveYarrobd>;

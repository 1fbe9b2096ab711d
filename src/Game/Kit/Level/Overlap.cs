namespace Quorvel.Game.Kit;

/// <summary>
/// Nobody waits for the last bug: the next turn or wave of a level begins beside the few who are left, and who stands about when nobody else may come flies
/// off.
/// </summary>
public class Overlap : Behaviour
{
    /// <summary>So many hold nobody up. With 0 only a turn comes early, when all before it are gone.</summary>
    public int Few;

    /// <summary>
    /// The next wave comes as soon as a third of one is beaten and hardly anybody there: so a strong squad is soon through what is too easy for it.
    /// </summary>
    public bool IsBrisk;

    /// <summary>With those of earlier waves, or the heavy ones of a whole level would gather.</summary>
    private const int MostTogether = 5;

    /// <summary>Whoever is shown alone has a moment to himself.</summary>
    private const float SecondsOfBreath = 0.2f, SecondsAlone = 1.5f, SecondsIdle = 1.2f;

    /// <summary>A boss is announced while half of the last wave still fights, and has the field to himself when he is there.</summary>
    private const float SecondsOfWarning = 4;

    private const int MostDuringWarning = 10;

    private float _seconds;

    private LevelManager Level => field ??= Object.Need<LevelManager>();

    /// <summary>Players who share a fight share its clock.</summary>
    protected virtual bool GoesByClock => CoopRelay.IsOn || BattleState.IsAgainstPlayers;

    /// <summary>None when all have passed.</summary>
    protected virtual WaveManager? Wave => Level.passAllSequenceWave ? null : Level.CurrentSequenceWave;

    protected virtual WaveManager? NextWave => Level.listSequenceWave.ElementAtOrDefault(Level.CurrentSequenceWaveIndex + 1);

    /// <summary>The next wave never comes early beside a boss, nor a boss beside somebody who still wants saving.</summary>
    protected virtual bool MayPass(WaveManager wave) =>
        !HasBoss(wave) && !(NextWave is { } next && HasBoss(next) && Level.AliveEnemy.Exists(static one => WantsSaving(one)));

    protected override void OnEnable() => _seconds = 0;

    protected override void OnUpdate()
    {
        if (GoesByClock || Level.State is not (LevelState.Started or LevelState.PassAllWave)) return;
        if (Wave is not { } wave) SendOffIdlers();
        else if (wave.State == WaveState.Running) GoOn(wave);
    }

    private void GoOn(WaveManager wave)
    {
        var (came, left) = Count(wave);
        var next = NextOf(wave);
        var isBeforeBoss = Few > 0 && next == null && NextWave is { } last && HasBoss(last) && !HasBoss(wave);
        var (most, together) = isBeforeBoss ? (Math.Clamp(came / 2, Few, MostDuringWarning), MostDuringWarning)
            : (IsBrisk ? Math.Max(Few, came * 2 / 3) : Few, MostTogether);
        if (came == 0 || left > most || Level.AliveEnemy.Count > together) _seconds = 0;
        else if (next != null)
        {
            if (HasLasted(IsBrisk || came - left > Few || left == 0 ? SecondsOfBreath : SecondsAlone)) next.BeginEarly();
        }
        else if (NextWave != null && MayPass(wave))
        {
            if (!HasLasted(SecondsOfBreath)) return;
            if (isBeforeBoss) _ = Delay(SecondsOfWarning, () => SendOffLast(wave));
            foreach (var turn in wave.ActiveTurns) turn.LeaveBehind();
        }
        else SendOffIdlers();
    }

    /// <summary>Of the turns that have begun: all their enemies, and those who are still there or on their way.</summary>
    private static (int Came, int Left) Count(WaveManager wave)
    {
        var (came, left) = (0, 0);
        foreach (var turn in wave.ActiveTurns)
        {
            if (turn.IsRunning) left += turn.EnemyRemain;
            if (!turn.IsDue) came += turn.TotalEnemy;
        }
        return (came, left);
    }

    /// <summary>The next turn that is due later.</summary>
    private static TurnManager? NextOf(WaveManager wave)
    {
        TurnManager? next = null;
        foreach (var turn in wave.ActiveTurns)
            if (turn.IsDue && (next == null || turn.timeToBegin < next.timeToBegin)) next = turn;
        return next;
    }

    protected static bool WantsSaving(BaseEnemy one) => IStray.Of(one) is { isSaved: false };

    private static bool HasBoss(WaveManager wave) => wave.ActiveTurns.Exists(static turn => turn.enemy is IBoss);

    private static void SendOffLast(WaveManager wave)
    {
        foreach (var turn in wave.ActiveTurns)
        {
            if (!turn.IsRunning) continue;
            foreach (var one in turn.GetAliveEnemy().OfType<EnemyAction2017>())
                if (one.State == EnemyState.Started) SendOff(one);
        }
    }

    /// <summary>It is not held against the player, who may have killed all others.</summary>
    private void SendOffIdlers()
    {
        var idlers = Level.AliveEnemy;
        if (idlers.Count == 0 || idlers.Count > Few || !Dangers.AreFew
            || !idlers.TrueForAll(static one => one is EnemyAction2017 and not IBoss && one.Object.Layer == BattleLayers.Enemy)) _seconds = 0;
        else if (HasLasted(SecondsIdle))
        {
            foreach (var one in idlers.ToArray().OfType<EnemyAction2017>()) SendOff(one);
        }
    }

    private static void SendOff(EnemyAction2017 one)
    {
        one.SetForThisLife(nameof(one.isCountDie), false);
        if (one.State == EnemyState.Started)
        {
            // A way out of its own may take long.
            one.timeout = null;
            one.ForceRemove();
            return;
        }

        // It has been on that way for a while.
        one.Pool_EffectDie();
        one.Die(EnemyKilledBy.TimeOut);
    }

    private bool HasLasted(float seconds)
    {
        _seconds += Time.Delta;
        if (_seconds < seconds) return false;
        _seconds = 0;
        return true;
    }
}

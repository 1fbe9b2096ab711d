namespace Tarnwell;

/// <summary>An older turn that works through a list. The list is never used up, so the turn can run again.</summary>
public abstract class ListTurn<T> : TurnManager where T : MiniTurn
{
    public List<T> listMiniTurn = [];

    private readonly Queue<(T Mini, int Number)> _due = [];
    private readonly Action _spawnNext;

    protected ListTurn() => _spawnNext = SpawnNext;

    public override BaseEnemy? SettingsTarget => listMiniTurn.FirstOrDefault()?.enemyPrefab;

    protected virtual bool FirstComesAtOnce => true;

    public override int GetTotalEnemy()
    {
        var total = 0;
        foreach (var mini in listMiniTurn) total += CountOf(mini);
        return total;
    }

    protected override int Spawn()
    {
        _due.Clear();
        foreach (var mini in listMiniTurn)
            for (var number = 0; number < CountOf(mini); number++) _due.Enqueue((mini, number));
        var total = _due.Count;
        spawnStream = this.DoActionEveryTime(Interval, total, _spawnNext, doOnStart: FirstComesAtOnce);
        return total;
    }

    protected abstract int CountOf(T mini);

    /// <summary>Where one of an entry's enemies appears, counted from the turn.</summary>
    protected virtual Vector2 OffsetOf(T mini, int number) => Vector2.Zero;

    /// <summary>Just before its life begins.</summary>
    protected virtual void Prepare(BaseEnemy one, T mini, int number) { }

    /// <summary>What an ordinary enemy's actions will ask for, for this life only.</summary>
    protected static void Hand(EnemyData one, float speed, float pause, bool inStep, WaypointPath? loop, Vector2 loopPlace) =>
        one.HandForThisLife(speed, pause, inStep, loop, loopPlace);

    private void SpawnNext()
    {
        var (mini, number) = _due.Dequeue();
        var one = BattlePools.EnemyPool.Spawn(mini.enemyPrefab.Object, Object.ToLocal(Object.Position + OffsetOf(mini, number)), parent: Object)
            .Need<BaseEnemy>();
        Prepare(one, mini, number);
        InitEnemy(one, mini);
    }
}

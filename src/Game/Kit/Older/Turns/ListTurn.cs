namespace Tarnwell;

/// <summary>An older turn that works through a list. The list is never used up, so the turn can run again.</summary>
public abstract class ListTurn<T> : TurnManager where T : MiniTurn
{
    public List<T> listMiniTurn = [];

    public override BaseEnemy? SettingsTarget => listMiniTurn.FirstOrDefault()?.enemyPrefab;

    protected virtual bool FirstComesAtOnce => true;

    public override int GetTotalEnemy() => listMiniTurn.Sum(CountOf);

    protected override int Spawn()
    {
        var due = new Queue<(T Mini, int Number)>(listMiniTurn.SelectMany(mini => Enumerable.Range(0, CountOf(mini)).Select(number => (mini, number))));
        var total = due.Count;
        spawnStream = this.DoActionEveryTime(Interval, total, () => SpawnOne(due.Dequeue()), doOnStart: FirstComesAtOnce);
        return total;
    }

    protected abstract int CountOf(T mini);

    /// <summary>Where one of an entry's enemies appears, counted from the turn.</summary>
    protected virtual Vector2 OffsetOf(T mini, int number) => Vector2.Zero;

    /// <summary>Just before its life begins.</summary>
    protected virtual void Prepare(BaseEnemy one, T mini, int number) { }

    /// <summary>What an ordinary enemy's actions will ask for, for this life only.</summary>
    protected static void Hand(EnemyData one, float speed, float pause, bool inStep, WaypointPath? loop, Vector2 loopPlace)
    {
        one.SetForThisLife(nameof(one.newSpeed), speed);
        one.SetForThisLife(nameof(one.timeActionPause), pause);
        one.SetForThisLife(nameof(one.syncAnimation), inStep);
        one.SetForThisLife(nameof(one.newPath_Loop), loop);
        one.SetForThisLife(nameof(one.posStartPathLoop), loopPlace);
    }

    private void SpawnOne((T Mini, int Number) next)
    {
        var (mini, number) = next;
        var one = BattlePools.EnemyPool.Spawn(mini.enemyPrefab.Object, Object.ToLocal(Object.Position + OffsetOf(mini, number)), parent: Object).Need<BaseEnemy>();
        Prepare(one, mini, number);
        InitEnemy(one, mini);
    }
}

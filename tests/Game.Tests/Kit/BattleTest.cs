namespace Quorvel.Game.Tests.Kit;

/// <summary>An empty battle for each test, stepped by hand. A failed call of a behaviour fails the test.</summary>
public abstract class BattleTest : IDisposable
{
    private readonly List<Exception> _failures = [];
    private readonly List<string> _errors = [];

    protected BattleTest()
    {
        CleanSlate.Make(level: 0);
        World.Failed += (_, e) => _failures.Add(e);
        Log.Written += Note;
        Log.On = false;
        Scenes.Open("Battle");
    }

    /// <summary>Error lines so far.</summary>
    protected IReadOnlyList<string> Errors => _errors;

    protected static LevelManager NewLevel(params (float Warning, TurnManager[] Turns)[] waves)
    {
        var root = new SceneObject("Level") { Active = false };
        var level = root.Add<LevelManager>();
        foreach (var (warning, turns) in waves)
        {
            var wave = root.AddChild("Wave");
            foreach (var turn in turns) wave.AddChild("Turn").Add(turn);
            wave.Add<SequenceWave>().warningTime = warning;
        }
        root.Active = true;
        return level;
    }

    protected static T Template<T>(Action<T>? set = null) where T : BaseEnemy, new()
    {
        var one = SceneObject.NewTemplate(typeof(T).Name).Add<T>();
        (one.ID, one.maxHP, one.score) = (typeof(T).Name, 10, 5);
        set?.Invoke(one);
        return one;
    }

    public void Dispose()
    {
        Log.Written -= Note;
        Log.On = true;
        World.Reset();
        Simple.Center.Instance.Clear();
        Templates.Forget();
        Flight.Choose(Flight.Current with { Level = 0 });
        GC.SuppressFinalize(this);
        if (_failures.Count > 0) throw new AggregateException(_failures);
    }

    private void Note(LogKind kind, string line)
    {
        if (kind == LogKind.Error) _errors.Add(line);
    }
}

/// <summary>The plainest enemy: it stands where it was put.</summary>
public sealed class Dummy : TweenEnemy
{
    public int Chosen;
    public int Held;
    public EnemyEvent? Poked;
    public float newSpeed;

    public override void OnTransformShapeComplete(int shapeIndex, string shapeName) { }

    public override void OnHoldPositionStart(int shapeIndex, string shapeName) => Held++;

    public override void OnHoldPositionEnd(int shapeIndex, string shapeName) { }

    public override void OnChoosingMe() => Chosen++;

    [EnemyAction] public void Grow(int by, float factor = 2) => newSpeed += by * factor;
}

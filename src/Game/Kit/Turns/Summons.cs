namespace Quorvel.Game.Kit;

/// <summary>Brings a boss's free turns into whatever level it appears in. A level's own turns of the same name win.</summary>
public sealed class Summons : Behaviour
{
    /// <summary>A file beside the levels whose outermost element is Calls.</summary>
    public string Calls = "";

    /// <summary>When the last who brought them is gone, its helpers give up and fly off.</summary>
    public bool EndsWithOwner = true;

    private Brought? _brought;

    protected override void OnEnable()
    {
        var registry = FreeWave.OfLevel;
        _brought = registry.Object.Child(Calls)?.Get<Brought>() ?? Bring(registry);
        _brought.Owners++;
    }

    protected override void OnDisable()
    {
        if (!_brought.Alive() || --_brought.Owners > 0 || !EndsWithOwner || !_brought.InPlay) return;
        _ = SendOff(_brought.Turns);
    }

    /// <summary>Those whom the level itself has called for its last boss fly off, too.</summary>
    internal static void SendOffAll() => _ = SendOff(FreeWave.Instance?.turns ?? []);

    /// <summary>Its helpers burst where they are, and no more come.</summary>
    public void Banish()
    {
        if (!_brought.Alive() || _brought.Owners > 1) return;
        foreach (var helper in SendOff(_brought.Turns))
        {
            helper.Pool_EffectDie();
            helper.Die(EnemyKilledBy.TimeOut);
        }
    }

    /// <summary>Who leaves with the boss is not held against the player, who may have killed all others.</summary>
    private static BaseEnemy[] SendOff(IReadOnlyCollection<TurnManager> turns)
    {
        var helpers = LevelManager.Instance?.AliveEnemy.Where(enemy => enemy.MotherTurn is { } turn && turns.Contains(turn)).ToArray() ?? [];
        foreach (var helper in helpers.OfType<EnemyAction2017>()) helper.SetForThisLife(nameof(helper.isCountDie), false);
        foreach (var turn in turns) turn.GiveUp();
        return helpers;
    }

    private Brought Bring(FreeWave registry)
    {
        var calls = Levels.BuildCalls(Calls);
        foreach (var turn in calls.Children.Where(turn => registry.turnDic.ContainsKey(turn.Name)).ToArray()) turn.DestroyNow();
        calls.SetParent(registry.Object);
        calls.Active = true;
        registry.Adopt(calls);
        return calls.Add<Brought>();
    }

    private sealed class Brought : Behaviour
    {
        public int Owners { get; set; }

        public IReadOnlyCollection<TurnManager> Turns => Object.GetAll<TurnManager>();
    }
}

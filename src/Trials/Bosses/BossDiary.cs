namespace Quorvel.Game.Bosses;

/// <summary>
/// What a boss showed in a fight: a line for each phase and set piece, with the seconds at which their entries first came, and with the hits.
/// </summary>
public sealed class BossDiary(BossAction boss)
{
    private readonly double _began = Time.Now;
    private readonly HashSet<BossStep> _told = [];

    /// <summary>Itself, and halves that fight by a table of their own.</summary>
    private readonly List<BossRunner> _runners = boss.Object.GetAll<BossRunner>(alsoInactive: true);
    private (int Phase, bool InSetPiece) _last = (-1, false);
    private double _lineBegan;
    private int _hits = BattleState.HitsTaken;
    private float _hullsLost = BattleState.HullsLost;

    public List<string> Lines { get; } = [];

    /// <summary>After each step of the game.</summary>
    public void Note()
    {
        var now = (boss.phaseBoss, boss.isOverride);
        if (now != _last) Begin(now);
        if (BattleState.HitsTaken > _hits)
            Add($"HIT by {BattleState.LastHitBy ?? "a beam or an area"} ({Math.Max(0, BattleState.HullsLost - _hullsLost):0 %})");
        (_hits, _hullsLost) = (BattleState.HitsTaken, BattleState.HullsLost);
        foreach (var runner in _runners)
            foreach (var entry in runner.Steps)
                if (entry.HasRun && _told.Add(entry)) Add((runner == boss ? "" : $"{runner.Object.Name} ") + string.Join('+', entry.Calls));
    }

    private void Begin((int Phase, bool InSetPiece) now)
    {
        (_last, _lineBegan) = (now, Time.Now);
        var health = 100.0 * boss.currentHP / Math.Max(1, boss.maxHP);
        Lines.Add(FormattableString.Invariant($"{Time.Now - _began,5:0.0} s {health,3:0} %  {(now.InSetPiece ? "set piece" : "phase")} {now.Phase}:"));
    }

    private void Add(string what) => Lines[^1] += FormattableString.Invariant($"  {Time.Now - _lineBegan:0.0} {what}");
}

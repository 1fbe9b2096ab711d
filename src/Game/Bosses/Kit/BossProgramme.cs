using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>What a boss does in which order while its level has no other wish: enter, then one move after another.</summary>
public sealed class BossProgramme : Behaviour
{
    public List<BossMove> Moves = [];

    /// <summary>From the change of form on.</summary>
    public List<BossMove> MovesOfForm2 = [];

    public void Begin(BossAction boss) => _ = Run(Fight(boss));

    private IEnumerator Fight(BossAction boss)
    {
        yield return boss.Enter();
        for (var i = 0; ; i++)
        {
            var moves = boss.bossDamged && MovesOfForm2.Count > 0 ? MovesOfForm2 : Moves;
            if (moves.Count == 0) yield break;
            while (boss.enemyTransforming) yield return null;
            if (boss.bossFx) yield break;
            var (move, form) = (moves[i % moves.Count], boss.bossDamged);
            if (move.Drifts) boss.Drift(1.4f);
            move.Do.Invoke();
            // A change of form cuts the wait short.
            for (var left = MathF.Max(move.Seconds, 0.1f); left > 0 && boss.bossDamged == form; left -= Time.Delta) yield return null;
            if (boss.bossDamged != form) i = -1;
        }
    }
}

/// <summary>One move of a boss and the seconds until the next.</summary>
[SettingsGroup]
public sealed class BossMove
{
    public EventCalls Do = new();
    public float Seconds = 4;
    public bool Drifts = true;
}

using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Counts an event boss's seconds down under its bar. No new phase touches it; the fatal hit stops it.</summary>
[MadeByCode]
public sealed class BossTimeLimit : Behaviour
{
    /// <summary>Seconds left; 0 ends the count at its next tick.</summary>
    public int time { get; set; }

    protected override void OnDisable() => HideLabel();

    public static BossTimeLimit Begin(BossAction boss, int seconds, Action? isUp = null)
    {
        var limit = boss.Object.GetOrAdd<BossTimeLimit>();
        limit.StopAll();
        limit.time = seconds;
        _ = limit.Run(limit.CountDownTime(isUp));
        return limit;
    }

    public static void Show(float seconds)
    {
        if (PanelBossHealbar.Instance?.lTimerBossEvent is not { } label) return;
        (label.Object.Active, label.Text) = (true, TextOf(seconds));
    }

    public static string TextOf(float seconds)
    {
        var (text, gap) = (ScriptLocalization.boss_time, "%{time}");
        return float.IsInteger(seconds) ? KeptText.With(text, gap, (int)seconds) : text.Replace(gap, $"{seconds}");
    }

    private static void HideLabel() => PanelBossHealbar.Instance?.lTimerBossEvent.Object.Active = false;

    private IEnumerator CountDownTime(Action? isUp)
    {
        do
        {
            yield return Wait.Seconds(1);
            Show(--time);
        }
        while (time > 0);
        HideLabel();
        isUp?.Invoke();
    }
}

/// <summary>What the bosses that cannot be killed do to get away.</summary>
internal static class Getaway
{
    /// <summary>The path ends out of sight, which takes it out of play.</summary>
    public static void LeaveBy(this BossAction boss, WaypointPath path)
    {
        Tweens.KillAll(boss.Object);
        boss.M_SplineMove.StopMove();
        (boss.M_SplineMove.FliesToPath, boss.M_SplineMove.Loop) = (true, PathLoop.None);
        boss.SetPath(path, at: path.Object.Position);
    }

    /// <summary>False when its turn has given it no new speed.</summary>
    public static bool TakeNewSpeed(this BossAction boss)
    {
        if (boss.newSpeed == 0) Log.Error("Chua truyen` newSpeed vao` turn manager");
        else boss.ChangeSpeed(boss.newSpeed);
        return boss.newSpeed != 0;
    }
}

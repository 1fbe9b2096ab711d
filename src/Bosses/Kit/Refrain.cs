namespace Quorvel.Game.Bosses;

/// <summary>
/// Beside a pattern under a boss: fires it again and again, whatever else the boss does, so that there are two things to watch. It rests while the boss
/// is hidden, changes or is stunned.
/// </summary>
public sealed class Refrain : Behaviour, IBossPart
{
    /// <summary>Seconds.</summary>
    public float First = 4, Every = 5;

    private BossAction _boss = null!;
    private BrxBaseShot _verse = null!;
    private float _rest;

    protected override void OnWake() => (_boss, _verse, _rest) = (Object.GetInParent<BossAction>()!, Object.Need<BrxBaseShot>(), First);

    protected override void OnUpdate()
    {
        if (ModeRules.Now.BossesHoldBack) return;
        if (!_boss.MayBeHeard || _boss.IsOutOfSight || !View.Holds(Object.Position) || (_rest -= Time.Delta) > 0) return;
        _rest += Every;
        _verse.Shot();
        _boss.ReportShot();
    }

    public void OnBossRestart() => _rest = First;
}

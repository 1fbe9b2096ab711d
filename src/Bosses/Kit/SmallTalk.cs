namespace Quorvel.Game.Bosses;

/// <summary>
/// Beside a pattern under a boss: fires it whenever nothing has threatened the ship for a while. So no shield, set piece or rest is silent,
/// and no volley gets denser.
/// </summary>
public sealed class SmallTalk : Behaviour, IBossPart
{
    /// <summary>Seconds.</summary>
    public float Patience = 1.6f;

    private const int StepsBetweenLooks = 10;

    private BossAction _boss = null!;
    private BrxBaseShot _words = null!;
    private float _quiet;

    protected override void OnWake() => (_boss, _words) = (Object.GetInParent<BossAction>()!, Object.Need<BrxBaseShot>());

    protected override void OnUpdate()
    {
        if (Time.Delta <= 0 || Time.Frame % StepsBetweenLooks != 0) return;
        if (!_boss.MayBeHeard || _boss.IsOutOfSight || !View.Holds(Object.Position) || !Dangers.AreFew) _quiet = 0;
        else if ((_quiet += StepsBetweenLooks * Time.Delta) >= Patience)
        {
            _quiet = 0;
            _words.Shot();
            _boss.ReportShot();
        }
    }

    public void OnBossRestart() => _quiet = 0;
}

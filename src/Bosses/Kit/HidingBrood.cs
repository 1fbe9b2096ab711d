namespace Quorvel.Game.Bosses;

/// <summary>Under a boss that hides: while he leaves the player nobody to shoot at, his brood comes.</summary>
public sealed class HidingBrood : Behaviour, IBossPart
{
    public EventCalls Calls = new();

    /// <summary>Seconds until he may call again.</summary>
    public float Every = 4;

    private const float Patience = 0.15f;

    private BossAction _boss = null!;
    private float _idle, _rest;

    protected override void OnWake() => _boss = Object.GetInParent<BossAction>()!;

    protected override void OnUpdate()
    {
        _rest -= Time.Delta;
        var isIdle = _boss.MayBeHeard && BattleTargets.Player is { } ship && !BattleTargets.IsAnyAbove(ship.Position.Y);
        _idle = isIdle ? _idle + Time.Delta : 0;
        if (_idle < Patience || _rest > 0) return;
        _rest = Every;
        Calls.Invoke();
    }

    public void OnBossRestart() => _idle = _rest = 0;
}

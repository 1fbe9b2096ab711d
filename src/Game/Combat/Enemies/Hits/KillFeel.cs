namespace Quorvel.Game.Combat;

/// <summary>The weight of a kill: when something big bursts, the battle holds its breath and shakes.</summary>
internal static class KillFeel
{
    private const int VolleysOfBigEnemy = 22;
    private const float ScaleOfHold = 0.05f;
    private const float SecondsOfHold = 0.07f;
    private const float SecondsBetweenHolds = 0.8f;

    private static readonly Action LetGo = () => _hold?.Dispose();

    private static readonly PerRun<double> HoldsAgainAt = new(() => 0);

    private static Slowdown? _hold;

    public static void Show(BaseEnemy enemy)
    {
        if (AllPlayerManager.Ship is not { } ship || enemy.maxHP < (long)VolleysOfBigEnemy * ship.mainWeaponPower * ship.BulletsPerVolley) return;
        ShakeCamera.Small();
        if (Time.RealNow < HoldsAgainAt.Value) return;
        HoldsAgainAt.Value = Time.RealNow + SecondsBetweenHolds;
        if (_hold == null) _hold = Time.Slow(ScaleOfHold, "something big bursts");
        else _hold.Renew();
        _ = Tweens.Later(SecondsOfHold, LetGo, Clock.Real);
    }
}

namespace Quorvel.Game.Bosses;

/// <summary>A boss with a table and with tiers. No hit starts a phase: each pass and each look-up reads the one that holds by then.</summary>
public abstract class TieredTableBoss : PhaseTableBoss
{
    public BpGunPrefabsController gunPrefabsController = null!;
    public Particles? fxPowerUp;
    public int numberUpgradePower = 1;

    private static readonly RunnerRules OwnRules = new() { HonoursRandom = true, HasAssaultGate = false, KeepsLevelEvents = true };

    /// <summary>Tiers left, this one included.</summary>
    protected int cntUpgradePower { get; private set; }

    protected override RunnerRules Rules => OwnRules;

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        (cntUpgradePower, gunPrefabsController.IndexPower) = (numberUpgradePower, 0);
    }

    public override bool FollowHealth()
    {
        CheckUpgradePower();
        return false;
    }

    public override void EffectHit() => Flash(SecondsOfBlend, HitEffectBlend);

    public void CheckUpgradePower()
    {
        if (!this.IsNextTierDue(cntUpgradePower, numberUpgradePower)) return;
        cntUpgradePower--;
        gunPrefabsController.IndexPower++;
        fxPowerUp.ShowAndPlay();
    }

    protected override void OnBossActionStart() => SetNextPath();
}

namespace Quorvel.Game.Bosses;

/// <summary>Shows the kit's shield of three cores: with the last core it is down for a while.</summary>
public sealed class SampleShieldBoss : KitBoss, IShieldedBoss
{
    public BossShield shieldController = null!;
    public float timeHideShield = 6;

    public void BossShield_Hide()
    {
        if (shieldController.Lower()) Get<BossCollisionBase>()!.After(timeHideShield, side => ((SampleShieldBoss)side.baseEnemy).shieldController.Raise());
    }

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        shieldController.Raise();
    }
}

/// <summary>Shows the kit's tiers: its fan grows wider and faster with each.</summary>
public sealed class SampleTierBoss : PhaseBaseBossPowerUp
{
    public BrxNwayShot Fan = null!;
    public BaseBonusBossPowerUp<int> Ways = new();
    public BaseBonusBossPowerUp<float> Speed = new();

    protected override void PowerUp()
    {
        Fan.m_wayNum = IntCalPowerStats(Ways);
        (Fan.m_bulletNum, Fan.m_bulletSpeed) = (Fan.m_wayNum * 3, FloatCalPowerStats(Speed));
        if (IndexPower > 0) GetAction(0)?.timeNextAction += 0.2f;
    }
}

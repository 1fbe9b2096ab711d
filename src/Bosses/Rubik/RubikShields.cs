namespace Quorvel.Game.Bosses;

/// <summary>The core that Rubik hides behind in its set piece.</summary>
public class BossRubikShieldController : BossShieldOverride
{
    /// <summary>Gone at once, without a burst.</summary>
    public void Lower()
    {
        if (IsOpen) PanelBossHealbar.Instance?.HideBossShield();
        Sink();
        fx_BreakShield.StopAndHide();
    }

    protected override void OnBroken()
    {
        base.OnBroken();
        (bossAction as BossRubikAction)?.BreakShield();
    }
}

/// <summary>The shield that each turn of the hour hand raises. It takes a twentieth of the boss's full health, and the boss cannot be hit behind it.</summary>
public class BossRubikShieldHourController : BossCollision, IBossPart
{
    public BossAction bossRubikAction = null!;
    public Sprite Look = null!;
    public Particles? fx_ExpShield;
    public Vector2 offsetEffect;

    private Shape circleCollider = null!;
    private long _breaksAt;

    public long currentHpShield { get; private set; }

    /// <summary>The player has broken the last one. Not so before the first, so the first hour always strikes.</summary>
    public bool isShieldCoreDie { get; private set; }

    protected override void OnWake()
    {
        base.OnWake();
        circleCollider = Object.Need<Shape>();
    }

    public void OnBossRestart()
    {
        isShieldCoreDie = false;
        Show(false);
    }

    public void ResetData()
    {
        Log.Info("Active Shield Hour");
        var maxHpShield = bossRubikAction.maxHP / 20;
        (_breaksAt, currentHpShield, isShieldCoreDie) = (bossRubikAction.currentHP, bossRubikAction.currentHP + maxHpShield, false);
        PanelBossHealbar.Instance?.ShowBossShield((float)_breaksAt / bossRubikAction.maxHP, currentHpShield, bossRubikAction.maxHP);
        bossRubikAction.circleCollider?.Enabled = false;
        Show(true);
    }

    /// <summary>Goes without opening the boss.</summary>
    public void Drop()
    {
        if (!IsOpen) return;
        PanelBossHealbar.Instance?.HideBossShield();
        Show(false);
    }

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        if (!IsOpen) return;
        currentHpShield -= BeforeTakeDamage(damage);
        PanelBossHealbar.Instance?.ChangeBossShield(currentHpShield, bossRubikAction.maxHP);
        SoundManager.SoundBullet_Enemy();
        if (currentHpShield <= _breaksAt)
        {
            Log.Info("Break Shield ============================ ");
            isShieldCoreDie = true;
            Drop();
            fx_ExpShield.ShowAndPlay();
            SoundManager.SoundBreakShield();
            bossRubikAction.circleCollider?.Enabled = true;
        }
        AfterTakeDamage(damage, fromServer);
    }

    public override void Pool_EffectDie() => Fu.SpawnExplosion(EffectList.Instance?.EnemyDie, Object.Position + offsetEffect);

    private void Show(bool stands) => (circleCollider.Enabled, Look.Object.Active) = (stands, stands);
}

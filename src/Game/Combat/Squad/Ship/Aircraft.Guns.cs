namespace Quorvel.Game.Combat;

public abstract partial class Aircraft
{
    private const int LevelsPerPicture = 15;

    /// <summary>Slow, critical and burn chances that its bullets carry.</summary>
    public SpecialDamage Special = new() { percentValueSlowEnemy = 50, timeSlowEnemy = 1, percentCritDamage = 150, percentBurnByHP = 5, timeBurnEnemy = 3 };

    private float _fireRate = 1;
    private float _secondFireRate = 1;
    private int _extraLines;
    private int _flashes;
    private ShipLook? _look;

    public int mainWeaponPowerLevel { get; private set; }
    public int mainWeaponQuantityLevel { get; private set; }
    public int mainWeaponSpeedLevel { get; private set; }
    public int secondWeaponPowerLevel { get; private set; }
    public int secondWeaponSpeedLevel { get; private set; }

    public float mainWeaponPowerPercent { get; private set; } = 1;
    public float mainWeaponSpeedPercent { get; private set; } = 1;
    public float secondWeaponPowerPercent { get; private set; } = 1;
    public float activeSkillPowerPercent { get; private set; } = 1;
    public float autoSkillPowerPercent { get; private set; } = 1;

    /// <summary>The second gun fires; most ships earn it with rank S.</summary>
    public bool HasSecondWeapon { get; private set; }

    public int mainWeaponPowerBase => RowOf(mainWeaponPowerLevel).MainPower;
    public int mainWeaponPower => (int)(mainWeaponPowerPercent * mainWeaponPowerBase * (isSupperAttack ? coeffSupperAttack : 1));
    public int mainWeaponQuantity => RowOf(mainWeaponQuantityLevel).MainQuantity;
    public int secondWeaponPowerBase => RowOf(secondWeaponPowerLevel).SecondPower;
    public int secondWeaponPower => (int)(secondWeaponPowerPercent * secondWeaponPowerBase);
    public int powerGunActiveSkillBase => _row.SkillPower;
    public int powerGunActiveSkill => (int)(activeSkillPowerPercent * powerGunActiveSkillBase);
    public int autoSkillBulletPowerBase => _row.AutoSkillPower;
    public int autoSkillBulletPower => (int)(autoSkillPowerPercent * autoSkillBulletPowerBase);
    public int damageCrash => _row.CrashDamage;

    public string? mainWeaponSprite => isSupperAttack && spriteSuperAttack.Length > 0
        ? spriteSuperAttack
        : PictureOf(listSpriteMainWeaponBullet, mainWeaponPowerLevel / LevelsPerPicture + (int)(BonusAtkPowerUp / 0.2f + 0.01f));

    public string? secondWeaponSprite => PictureOf(listSpriteSecondWeaponBullet, Math.Max(0, secondWeaponPowerLevel - 150) / LevelsPerPicture);

    /// <summary>Levels of the fight itself, from power-ups: they end with it.</summary>
    public void AddWeaponLevels(int amount)
    {
        mainWeaponPowerLevel = Math.Max(0, mainWeaponPowerLevel + amount);
        mainWeaponSpeedLevel = Math.Max(0, mainWeaponSpeedLevel + amount);
        mainWeaponQuantityLevel = Math.Max(0, mainWeaponQuantityLevel + amount);
        secondWeaponPowerLevel = Math.Max(0, secondWeaponPowerLevel + amount);
        secondWeaponSpeedLevel = Math.Max(0, secondWeaponSpeedLevel + amount);
        RefreshGuns();
    }

    public void ChangeMainWeaponPowerPercent(float amount) => mainWeaponPowerPercent += amount;

    public void ChangeSecondWeaponPowerPercent(float amount) => secondWeaponPowerPercent += amount;

    public void ChangeActiveSkillPowerPercent(float amount) => activeSkillPowerPercent += amount;

    public void ChangeAutokillPowerPercent(float amount) => autoSkillPowerPercent += amount;

    public void ChangeMainWeaponSpeedPercent(float amount)
    {
        mainWeaponSpeedPercent += amount;
        RefreshGuns();
    }

    /// <summary>0.25 makes the guns fire a quarter more often; a negative amount takes a bonus back. At most twice as often.</summary>
    public void ChangeMainWeaponSpeedGunPercentForever(float amount)
    {
        _fireRate += amount;
        mainWeaponBrxShotCtrl.FireRate = Math.Clamp(_fireRate, 0.1f, 2);
    }

    public void ChangeSecondWeaponSpeedGunPercentForever(float amount)
    {
        _secondFireRate += amount;
        if (secondWeaponBrxShotCtrl != null) secondWeaponBrxShotCtrl.FireRate = Math.Clamp(_secondFireRate, 0.1f, 2);
    }

    /// <summary>Ends by itself, also when another squad flies by then.</summary>
    public void ChangeMainWeaponSpeedGunPercentTimer(float amount, float seconds)
    {
        ChangeMainWeaponSpeedGunPercentForever(amount);
        _ = Tweens.Later(seconds, () => ChangeMainWeaponSpeedGunPercentForever(-amount), Clock.Real).For(this);
    }

    public virtual void ShootMainWeapon(bool isForce = false)
    {
        if (isForce || (!isSupperAttack && IsShown && !mainWeaponBrxShotCtrl.shooting)) mainWeaponBrxShotCtrl.StartShotRoutine();
    }

    public virtual void StopShootMainWeapon() => mainWeaponBrxShotCtrl.StopShotRoutine();

    public virtual void ShootSecondWeapon(bool isForce = false)
    {
        if (secondWeaponBrxShotCtrl is { shooting: false } gun && (HasSecondWeapon || isForce)) gun.StartShotRoutine();
    }

    public virtual void StopShootSecondWeapon() => secondWeaponBrxShotCtrl?.StopShotRoutine();

    /// <summary>More bullets side by side; stronger merged ships have enough.</summary>
    public virtual void ActivePowerupBulletLine(int numberLine)
    {
        _extraLines = tier == 1 ? numberLine : 0;
        RefreshGuns();
    }

    public virtual void DeactivePowerupBulletLine() => ActivePowerupBulletLine(0);

    public GunPower? PowerOf(TypeGunPlayerShotBulletHell gun) => gun switch
    {
        TypeGunPlayerShotBulletHell.AircraftMainPower => new GunPower(mainWeaponPower, mainWeaponPowerBase, Special),
        TypeGunPlayerShotBulletHell.AircraftSecondPower => new GunPower(secondWeaponPower, secondWeaponPowerBase, Special),
        TypeGunPlayerShotBulletHell.ActiveSkillGunPower => new GunPower(powerGunActiveSkill, powerGunActiveSkillBase, Special),
        TypeGunPlayerShotBulletHell.AutoSkillPower => new GunPower(autoSkillBulletPower, autoSkillBulletPowerBase, Special),
        _ => null,
    };

    public virtual GunPower? GetPower(string name) => name switch
    {
        "mainWeaponPower" => PowerOf(TypeGunPlayerShotBulletHell.AircraftMainPower),
        "secondWeaponPower" => PowerOf(TypeGunPlayerShotBulletHell.AircraftSecondPower),
        "powerGunActiveSkill" => PowerOf(TypeGunPlayerShotBulletHell.ActiveSkillGunPower),
        "autoSkillBulletPower" => PowerOf(TypeGunPlayerShotBulletHell.AutoSkillPower),
        "damageHeatMissile" => new GunPower(damageHeatMissile, damageHeatMissile),
        "damageWaveCutter" => new GunPower(damageWaveCutter, damageWaveCutter),
        _ => null,
    };

    /// <summary>A flash at the muzzle for every third bullet, or the ship would stand in a cloud.</summary>
    internal void ShowMuzzleFlash()
    {
        _look?.Recoil();
        if (MuzzleFlash != null && _flashes++ % 3 == 0) _ = Pools.Named("EffectPool").Spawn(MuzzleFlash, default, 0, mainWeaponBrxShotCtrl.Object);
    }

    /// <summary>Another number of bullets side by side.</summary>
    protected virtual void OnLinesChanged(int lines)
    {
    }

    private void RefreshGuns()
    {
        var (lines, speed) = (mainWeaponQuantity + _extraLines, RowOf(mainWeaponSpeedLevel).MainSpeed * mainWeaponSpeedPercent);
        foreach (var shot in listMainWeaponBrxSetData)
            (shot.m_bulletNum, shot.wayNumFromAircraft, shot.m_bulletSpeed) = (lines, lines, speed);
        foreach (var shot in listSecondWeaponBrxSetData) shot.m_bulletSpeed = RowOf(secondWeaponSpeedLevel).SecondSpeed;
        OnLinesChanged(lines);
    }

    private static string? PictureOf(string[] pictures, int index) => pictures.Length == 0 ? null : pictures[Math.Clamp(index, 0, pictures.Length - 1)];
}

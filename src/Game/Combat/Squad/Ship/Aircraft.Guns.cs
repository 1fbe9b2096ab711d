namespace Quorvel.Game.Combat;

public abstract partial class Aircraft
{
    /// <summary>Pictures of its bullets, weaker to stronger.</summary>
    public string[] listSpriteMainWeaponBullet = [];
    public string[] listSpriteSecondWeaponBullet = [];
    public SceneObject? MuzzleFlash;

    /// <summary>Colours of the muzzle flash, weaker to stronger.</summary>
    public Colour[] listColorFx_ShootMainWeapon = [];

    /// <summary>Its main gun, ten times a second: soft and short.</summary>
    public string soundShoot = "AirCraftShoot";

    private const int LevelsPerPicture = 15;
    private const int LevelOfSecondGunPictures = 150;
    private const float AttackPerPicture = 0.2f;

    private float _fireRate = 1;
    private float _secondFireRate = 1;
    private int _extraLines;
    private int _flashes;
    private int _bulletsPerFlash = 1;

    public int mainWeaponQuantityLevel { get; private set; }
    public int mainWeaponSpeedLevel { get; private set; }
    public int secondWeaponSpeedLevel { get; private set; }
    public float mainWeaponSpeedPercent { get; private set; } = 1;
    public float secondWeaponSpeedPercent { get; private set; } = 1;
    public virtual int mainWeaponQuantity => RowOf(mainWeaponQuantityLevel).MainQuantity;

    /// <summary>The second gun fires; most ships earn it with rank S.</summary>
    public bool HasSecondWeapon { get; private set; }

    /// <summary>The attack power-up in force; bullets and flashes look stronger with it.</summary>
    public float BonusAtkPowerUp { get; set; }

    /// <summary>The one rule for all of its guns, the super attack included.</summary>
    public bool MayFire => playerInitScript.MayFire && Object.ActiveInTree && IsShown && !OnlyCarries;

    /// <summary>The mode tries out drones or a wing: the ship flies them about and keeps its own guns still.</summary>
    public bool OnlyCarries => playerInitScript.Choice.ShipOnlyCarries;

    private int StepsOfAttack => (int)(BonusAtkPowerUp / AttackPerPicture + 0.01f);

    public virtual void AddMainWeaponQuantityLevel(int amount)
    {
        mainWeaponQuantityLevel = Math.Max(0, mainWeaponQuantityLevel + amount);
        RefreshGuns();
    }

    public virtual void AddMainWeaponSpeedLevel(int amount)
    {
        mainWeaponSpeedLevel = Math.Max(0, mainWeaponSpeedLevel + amount);
        RefreshGuns();
    }

    public virtual void AddSecondWeaponSpeedLevel(int amount)
    {
        secondWeaponSpeedLevel = Math.Max(0, secondWeaponSpeedLevel + amount);
        RefreshGuns();
    }

    /// <summary>Power, speed and number of bullets of both guns at once.</summary>
    public void AddWeaponLevels(int amount, bool sendData = false)
    {
        AddMainWeaponPowerLevel(amount, sendData);
        AddMainWeaponSpeedLevel(amount);
        AddMainWeaponQuantityLevel(amount);
        AddSecondWeaponPowerLevel(amount);
        AddSecondWeaponSpeedLevel(amount);
    }

    public virtual void ChangeMainWeaponSpeedPercent(float amount)
    {
        mainWeaponSpeedPercent += amount;
        RefreshGuns();
    }

    public virtual void ChangeSecondWeaponSpeedPercent(float amount)
    {
        secondWeaponSpeedPercent += amount;
        RefreshGuns();
    }

    /// <summary>0.25 makes the guns fire a quarter more often; a negative amount takes a bonus back. At most twice as often.</summary>
    public virtual void ChangeMainWeaponSpeedGunPercentForever(float amount)
    {
        _fireRate += amount;
        mainWeaponBrxShotCtrl.FireRate = Math.Clamp(_fireRate, 0.1f, 2);
    }

    public virtual void ChangeSecondWeaponSpeedGunPercentForever(float amount)
    {
        _secondFireRate += amount;
        if (secondWeaponBrxShotCtrl != null) secondWeaponBrxShotCtrl.FireRate = Math.Clamp(_secondFireRate, 0.1f, 2);
    }

    public virtual void ChangeMainWeaponSpeedGunPercentTimer(float amount, float time) => ChangeForATime(ChangeMainWeaponSpeedGunPercentForever, amount, time);

    public virtual void ChangeSecondWeaponSpeedGunPercentTimer(float amount, float time) => ChangeForATime(ChangeSecondWeaponSpeedGunPercentForever, amount, time);

    public virtual void ShootMainWeapon(bool isForce = false)
    {
        if (!mainWeaponBrxShotCtrl.shooting && (isForce || (MayFire && !isSupperAttack))) mainWeaponBrxShotCtrl.StartShotRoutine();
    }

    public virtual void StopShootMainWeapon() => mainWeaponBrxShotCtrl.StopShotRoutine();

    public virtual void ShootSecondWeapon(bool isForce = false)
    {
        if (secondWeaponBrxShotCtrl is { shooting: false } gun && (isForce || (MayFire && HasSecondWeapon))) gun.StartShotRoutine();
    }

    public virtual void StopShootSecondWeapon() => secondWeaponBrxShotCtrl?.StopShotRoutine();

    /// <summary>More bullets side by side; stronger merged ships have enough.</summary>
    public virtual void ActivePowerupBulletLine(int numberLine)
    {
        _extraLines = tier == 1 ? numberLine : 0;
        RefreshGuns();
    }

    public virtual void DeactivePowerupBulletLine() => ActivePowerupBulletLine(0);

    public virtual string? GetSpriteMainWeaponUse() => isSupperAttack && spriteSuperAttack.Length > 0
        ? spriteSuperAttack
        : PictureOf(listSpriteMainWeaponBullet, mainWeaponPowerLevel / LevelsPerPicture + StepsOfAttack);

    public virtual string? GetSpriteSecondWeaponUse() =>
        PictureOf(listSpriteSecondWeaponBullet, Math.Max(0, secondWeaponPowerLevel - LevelOfSecondGunPictures) / LevelsPerPicture);

    /// <summary>The colours come round with the levels; an attack power-up moves towards the last.</summary>
    public virtual Colour GetColorFxShootMainWeapon()
    {
        var colours = listColorFx_ShootMainWeapon;
        return colours.Length == 0 ? Colour.White : colours[Math.Clamp(mainWeaponPowerLevel / LevelsPerPicture % colours.Length + StepsOfAttack, 0, colours.Length - 1)];
    }

    /// <summary>A bullet of the main gun left.</summary>
    public virtual void StartFxShootMainWeapon()
    {
        _look?.Recoil();
        if (MuzzleFlash == null || _flashes++ % _bulletsPerFlash != 0) return;
        var flash = BattlePools.EffectPool.Spawn(MuzzleFlash, default, 0, mainWeaponBrxShotCtrl.Object);
        if (flash.Get<ITinted>() is { } light) light.Tint = GetColorFxShootMainWeapon();
    }

    /// <summary>How many bullets share a flash: one a volley, or the ship would stand in a cloud.</summary>
    protected virtual int GetNumberFxShootWeaponByQuantity(int lines) => Math.Max(2, lines);

    /// <summary>Another number of bullets side by side, so many of them from a power-up.</summary>
    protected virtual void OnLinesChanged(int lines, int extraLines)
    {
    }

    internal void OpenFire()
    {
        ShootMainWeapon();
        ShootSecondWeapon();
        if (isSupperAttack && MayFire) ShotSuperAttack();
    }

    internal void HoldFire()
    {
        StopShootMainWeapon();
        StopShootSecondWeapon();
        StopShotSuperAttack();
    }

    // Hangs on the side, so that it ends also when another squad flies by then.
    private void ChangeForATime(Action<float> change, float amount, float seconds)
    {
        change(amount);
        _ = playerInitScript.Delay(seconds, () => change(-amount), BattleClock.Skills);
    }

    // A table without a column for them leaves number and speed to the template.
    private void RefreshGuns()
    {
        var lines = mainWeaponQuantity > 0 ? mainWeaponQuantity + _extraLines : 0;
        var speed = RowOf(mainWeaponSpeedLevel).MainSpeed * mainWeaponSpeedPercent;
        var secondSpeed = RowOf(secondWeaponSpeedLevel).SecondSpeed * secondWeaponSpeedPercent;
        foreach (var shot in listMainWeaponBrxSetData)
        {
            if (lines > 0) (shot.m_bulletNum, shot.wayNumFromAircraft) = (lines, lines);
            if (speed > 0) shot.m_bulletSpeed = speed;
        }
        foreach (var shot in listSecondWeaponBrxSetData)
            if (secondSpeed > 0) shot.m_bulletSpeed = secondSpeed;
        _bulletsPerFlash = GetNumberFxShootWeaponByQuantity(lines);
        OnLinesChanged(lines, _extraLines);
    }

    private static string? PictureOf(string[] pictures, int index) => pictures.Length == 0 ? null : pictures[Math.Clamp(index, 0, pictures.Length - 1)];
}

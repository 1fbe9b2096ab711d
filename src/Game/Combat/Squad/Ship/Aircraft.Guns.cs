namespace Quorvel.Game.Combat;

public abstract partial class Aircraft
{
    /// <summary>Pictures of its bullets, weaker to stronger.</summary>
    public string[] listSpriteMainWeaponBullet = [];
    public string[] listSpriteSecondWeaponBullet = [];
    public SceneObject? MuzzleFlash;

    /// <summary>What the flashes hang under; the main gun when none is named.</summary>
    public SceneObject? MuzzleMount;

    /// <summary>Where the flashes stand; the last that rank and bullets allow counts.</summary>
    public MuzzleLayout[] Muzzles = [];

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
    private MuzzleLayout _muzzle = MuzzleLayout.Plain;
    private double _flashedAt = -1;

    public int mainWeaponQuantityLevel { get; private set; }
    public int mainWeaponSpeedLevel { get; private set; }
    public int secondWeaponSpeedLevel { get; private set; }
    public float mainWeaponSpeedPercent { get; private set; } = 1;
    public float secondWeaponSpeedPercent { get; private set; } = 1;
    public int mainWeaponQuantity => LoadMainWeaponQuantityData();

    /// <summary>Of the main gun, whoever says how many: table, template or power-up.</summary>
    public int BulletsPerVolley { get; private set; }

    /// <summary>The second gun fires; most ships earn it with rank S.</summary>
    public bool HasSecondWeapon { get; private set; }

    /// <summary>The attack power-up in force; bullets and flashes look stronger with it.</summary>
    public float BonusAtkPowerUp { get; set; }

    /// <summary>The one rule for all of its guns, the super attack included.</summary>
    public bool MayFire => playerInitScript.MayFire && Object.ActiveInTree && IsShown && !OnlyCarries;

    /// <summary>The mode tries out drones or a wing: the ship flies them about and keeps its own guns still.</summary>
    public bool OnlyCarries => playerInitScript.Choice.ShipOnlyCarries;

    /// <summary>An auto skill fires in the main gun's place.</summary>
    public bool MainGunRests
    {
        get;
        set
        {
            field = value;
            if (value) StopShootMainWeapon();
            else ShootMainWeapon();
        }
    }

    /// <summary>2 is twice as often as the template says.</summary>
    public float MainFireRate => Math.Clamp(_fireRate, 0.1f, 2);

    public float SecondFireRate => Math.Clamp(_secondFireRate, 0.1f, 2);

    protected bool MayFireMain => MayFire && !isSupperAttack && !MainGunRests;

    protected virtual bool MayForceMain => true;

    protected bool MayFireSecond => MayFire && HasSecondWeapon;

    private int StepsOfAttack => (int)(BonusAtkPowerUp / AttackPerPicture + 0.01f);

    public virtual void AddMainWeaponQuantityLevel(int amount)
    {
        mainWeaponQuantityLevel = RowNumber(mainWeaponQuantityLevel + amount);
        RefreshGuns();
    }

    public virtual void AddMainWeaponSpeedLevel(int amount)
    {
        mainWeaponSpeedLevel = RowNumber(mainWeaponSpeedLevel + amount);
        RefreshGuns();
    }

    public virtual void AddSecondWeaponSpeedLevel(int amount)
    {
        secondWeaponSpeedLevel = RowNumber(secondWeaponSpeedLevel + amount);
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

    /// <summary>Each of its guns' levels becomes the other ship's; a card may have raised only one of them.</summary>
    internal void TakeWeaponLevelsOf(Aircraft other)
    {
        AddMainWeaponPowerLevel(other.mainWeaponPowerLevel - mainWeaponPowerLevel);
        AddMainWeaponSpeedLevel(other.mainWeaponSpeedLevel - mainWeaponSpeedLevel);
        AddMainWeaponQuantityLevel(other.mainWeaponQuantityLevel - mainWeaponQuantityLevel);
        AddSecondWeaponPowerLevel(other.secondWeaponPowerLevel - secondWeaponPowerLevel);
        AddSecondWeaponSpeedLevel(other.secondWeaponSpeedLevel - secondWeaponSpeedLevel);
    }

    public virtual void ChangeMainWeaponSpeedPercent(float amount)
    {
        mainWeaponSpeedPercent += amount;
        RefreshGuns();
    }

    /// <summary>0.25 makes the guns fire a quarter more often; a negative amount takes a bonus back. At most twice as often.</summary>
    public virtual void ChangeMainWeaponSpeedGunPercentForever(float amount)
    {
        _fireRate += amount;
        mainWeaponBrxShotCtrl.FireRate = MainFireRate;
    }

    public virtual void ChangeSecondWeaponSpeedGunPercentForever(float amount)
    {
        _secondFireRate += amount;
        if (secondWeaponBrxShotCtrl != null) secondWeaponBrxShotCtrl.FireRate = SecondFireRate;
    }

    public virtual void ChangeMainWeaponSpeedGunPercentTimer(float amount, float time) => ChangeForATime(ChangeMainWeaponSpeedGunPercentForever, amount, time);

    public virtual void ChangeSecondWeaponSpeedGunPercentTimer(float amount, float time) =>
        ChangeForATime(ChangeSecondWeaponSpeedGunPercentForever, amount, time);

    public virtual void ShootMainWeapon(bool isForce = false)
    {
        if (!mainWeaponBrxShotCtrl.shooting && (isForce ? MayForceMain : MayFireMain)) mainWeaponBrxShotCtrl.StartShotRoutine();
    }

    public virtual void StopShootMainWeapon() => mainWeaponBrxShotCtrl.StopShotRoutine();

    public virtual void ShootSecondWeapon(bool isForce = false)
    {
        if (secondWeaponBrxShotCtrl is { shooting: false } gun && (isForce || MayFireSecond)) gun.StartShotRoutine();
    }

    public virtual void StopShootSecondWeapon() => secondWeaponBrxShotCtrl?.StopShotRoutine();

    /// <summary>Merged ships have enough of them, and so has a ship whose table doesn't count them.</summary>
    public bool TakesMoreLines => tier == 1 && mainWeaponQuantity > 0 && !OnlyCarries;

    /// <summary>More bullets side by side. A super attack takes none.</summary>
    public virtual void ActivePowerupBulletLine(int numberLine)
    {
        if (isSupperAttack && numberLine > 0) return;

        _extraLines = TakesMoreLines ? numberLine : 0;
        RefreshGuns();
    }

    public virtual void DeactivePowerupBulletLine() => ActivePowerupBulletLine(0);

    public virtual string? GetSpriteMainWeaponUse() => SuperAttackFires && spriteSuperAttack.Length > 0
        ? spriteSuperAttack
        : PictureOf(listSpriteMainWeaponBullet, mainWeaponPowerLevel / LevelsPerPicture + StepsOfAttack);

    public virtual string? GetSpriteSecondWeaponUse() =>
        PictureOf(listSpriteSecondWeaponBullet, Math.Max(0, secondWeaponPowerLevel - LevelOfSecondGunPictures) / LevelsPerPicture);

    /// <summary>The colours come round with the levels; an attack power-up moves towards the last.</summary>
    public virtual Colour GetColorFxShootMainWeapon()
    {
        var colours = listColorFx_ShootMainWeapon;
        return colours.Length == 0
            ? Colour.White : colours[Math.Clamp(mainWeaponPowerLevel / LevelsPerPicture % colours.Length + StepsOfAttack, 0, colours.Length - 1)];
    }

    /// <summary>A bullet of the main gun left. A volley has one set of flashes, or the ship would stand in a cloud.</summary>
    public virtual void StartFxShootMainWeapon()
    {
        if (_flashedAt == Time.Now) return;

        _flashedAt = Time.Now;
        _look?.Recoil();
        if (MuzzleFlash == null) return;

        foreach (var place in _muzzle.Places)
        {
            var flash = BattlePools.EffectPool.Spawn(MuzzleFlash, place, 0, MuzzleMount ?? mainWeaponBrxShotCtrl.Object);
            flash.LocalScale = new Vector2(_muzzle.Size);
            if (flash.Get<ITinted>() is { } light) light.Tint = GetColorFxShootMainWeapon();
        }
    }

    public MuzzleLayout GetNumberFxShootWeaponByQuantity(int quantity)
    {
        for (var i = Muzzles.Length - 1; i >= 0; i--)
            if (Rank >= Muzzles[i].Rank && quantity >= Muzzles[i].Bullets) return Muzzles[i];
        return MuzzleLayout.Plain;
    }

    protected virtual int LoadMainWeaponQuantityData() => RowOf(mainWeaponQuantityLevel).MainQuantity;

    protected virtual float LoadMainWeaponSpeedData() => RowOf(mainWeaponSpeedLevel).MainSpeed;

    protected virtual float LoadSecondWeaponSpeedData() => RowOf(secondWeaponSpeedLevel).SecondSpeed;

    /// <summary>Another number of bullets side by side, so many of them from a power-up.</summary>
    protected virtual void OnLinesChanged(int lines, int extraLines)
    {
    }

    internal void OpenFire()
    {
        ShootMainWeapon();
        ShootSecondWeapon();
        if (SuperAttackFires && MayFire) ShotSuperAttack();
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
        var speed = LoadMainWeaponSpeedData() * mainWeaponSpeedPercent;
        var secondSpeed = LoadSecondWeaponSpeedData() * secondWeaponSpeedPercent;
        foreach (var shot in listMainWeaponBrxSetData)
        {
            if (lines > 0) (shot.m_bulletNum, shot.wayNumFromAircraft) = (lines, lines);
            if (speed > 0) shot.m_bulletSpeed = speed;
        }
        foreach (var shot in listSecondWeaponBrxSetData)
            if (secondSpeed > 0) shot.m_bulletSpeed = secondSpeed;
        _muzzle = GetNumberFxShootWeaponByQuantity(mainWeaponQuantity);
        OnLinesChanged(lines, _extraLines);
        BulletsPerVolley = BulletsOf(listMainWeaponBrxSetData);
    }

    private static string? PictureOf(string[] pictures, int index) => pictures.Length == 0 ? null : pictures[Math.Clamp(index, 0, pictures.Length - 1)];
}

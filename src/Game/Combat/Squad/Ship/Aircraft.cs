namespace Quorvel.Game.Combat;

/// <summary>The player's ship: its levels, guns, skill and life. Each type adds what only it can do.</summary>
public abstract partial class Aircraft : Behaviour, IGetPower
{
    public BrxShotCtrl mainWeaponBrxShotCtrl = null!;
    public BrxShotCtrl? secondWeaponBrxShotCtrl;
    public VelkorShootSetData[] listMainWeaponBrxSetData = [];
    public VelkorShootSetData[] listSecondWeaponBrxSetData = [];
    public VelkorShootSetData[] listActiveSkillBrxSetData = [];
    public RankBonus[] RankBonuses = [];

    /// <summary>Pictures of its bullets, weaker to stronger.</summary>
    public string[] listSpriteMainWeaponBullet = [];
    public string[] listSpriteSecondWeaponBullet = [];
    public SceneObject? MuzzleFlash;
    public SceneObject? shieldReloadObj;
    public SceneObject? PowerUpShield;
    public CircleShape? rangeColletItem;
    public Sprite? spr;
    public string soundUseSkill = "";

    /// <summary>Its main gun, ten times a second: soft and short.</summary>
    public string soundShoot = "AirCraftShoot";
    public bool isLoopSound;

    public AircraftTypeEnum AircraftType { get; private set; }
    public Rank Rank { get; private set; }
    public int tier { get; private set; } = 1;
    public int levelAircraft { get; private set; }
    public PlayerInit playerInitScript { get; private set; } = null!;

    /// <summary>It ignores the finger.</summary>
    public bool aircraftIsStopMove { get; set; }

    /// <summary>Just hit or just arrived: nothing touches it.</summary>
    public bool aircraftIsReloading { get; set; }

    public bool aircraftUsingActiveShield { get; set; }

    /// <summary>Told each time one of its bullets hurts an enemy.</summary>
    public event Action? callBackWhenCauseDamage;

    protected CircleShape Hull { get; private set; } = null!;

    private ShipLevel _row;

    protected abstract int LevelCount { get; }

    protected abstract ShipLevel ReadLevel(int level);

    public abstract void UseActiveSkill();

    public abstract void StopActiveSkill();

    public void InitData(AircraftTypeEnum type, Rank rank, PlayerInit playerInit)
    {
        (AircraftType, Rank, playerInitScript, aircraftIsStopMove) = (type, rank, playerInit, true);
        ShowRank();
        BindShots(listMainWeaponBrxSetData, TypeGunPlayerShotBulletHell.AircraftMainPower);
        BindShots(listSecondWeaponBrxSetData, TypeGunPlayerShotBulletHell.AircraftSecondPower);
        BindShots(listActiveSkillBrxSetData, TypeGunPlayerShotBulletHell.ActiveSkillGunPower);
    }

    /// <summary>Takes a level's values, then the bonuses of its rank.</summary>
    public void SetLevelAircraft(int level, int tierOfType)
    {
        (levelAircraft, tier) = (level, tierOfType);
        mainWeaponPowerLevel = mainWeaponQuantityLevel = mainWeaponSpeedLevel = level;
        secondWeaponPowerLevel = secondWeaponSpeedLevel = level;
        _row = RowOf(level);
        TakeSkillSettings();
        foreach (var bonus in RankBonuses)
            if (HasSkillRank(bonus.Rank)) Apply(bonus);
        RefreshGuns();
        SetHpStart();
    }

    public bool HasSkillRank(Rank rank) => Rank >= rank;

    protected override void OnWake()
    {
        Hull = Object.Need<CircleShape>();
        spr ??= Object.GetInChildren<Sprite>(alsoInactive: true);
        _look = Object.GetInChildren<ShipLook>(alsoInactive: true);
    }

    protected override void OnDisable()
    {
        StopShootMainWeapon();
        StopShootSecondWeapon();
        DeactiveShieldReload();
        DeactivePowerupShield();
        aircraftUsingActiveShield = false;
    }

    internal void TellDamageCaused() => callBackWhenCauseDamage?.Invoke();

    public ShipLevel RowOf(int level) => ReadLevel(Math.Clamp(level, 0, LevelCount - 1));

    // Some ships look grander with their rank; the others keep their picture.
    private void ShowRank()
    {
        var look = $"aircraft{(int)AircraftType}_e{(int)Rank}_idle_0";
        if (spr != null && Sprites.Has(look)) spr.Name = look;
    }

    private void BindShots(VelkorShootSetData[] shots, TypeGunPlayerShotBulletHell gun)
    {
        foreach (var shot in shots) shot.FireFor(playerInitScript, TypePlaneShot.Aircraft, gun);
    }

    /// <summary>A bonus for the ship, from its own rank or from one that flies with it.</summary>
    public void Apply(RankBonus bonus)
    {
        var amount = bonus.Amount;
        switch (bonus.Kind)
        {
            case RankBonusKind.MainPower: mainWeaponPowerPercent += amount; break;
            case RankBonusKind.SecondPower: secondWeaponPowerPercent += amount; break;
            case RankBonusKind.SkillPower: activeSkillPowerPercent += amount; break;
            case RankBonusKind.AutoSkillPower: autoSkillPowerPercent += amount; break;
            case RankBonusKind.Health: hpMaxBonusPercent += amount; break;
            case RankBonusKind.EmergencyRepair: emergencyRepairPercent += amount; break;
            case RankBonusKind.SkillUses: ChangeUsingSkillNumber((int)amount); break;
            case RankBonusKind.SkillSeconds: timeBonusUsingSkillTime += amount; break;
            case RankBonusKind.SkillCooldown: ChangeUsingSkillCountdownTime(-amount); break;
            case RankBonusKind.SecondWeapon: HasSecondWeapon = true; break;
            case RankBonusKind.FireRate: ChangeMainWeaponSpeedGunPercentForever(amount); break;
            case RankBonusKind.BulletSpeed: mainWeaponSpeedPercent += amount; break;
            case RankBonusKind.CriticalChance: Special.rateCrit += (int)amount; break;
            case RankBonusKind.SlowChance: Special.rateSlowEnemy += (int)amount; break;
            case RankBonusKind.BurnChance: Special.rateBurnEnemy += (int)amount; break;
            case RankBonusKind.CollectRange: IncreaseRangeCollectItem(amount); break;
            case RankBonusKind.DamageReduction: reductionDamageRatio += amount; break;
            case RankBonusKind.Gold: playerInitScript.ChangeCoinPercentBonus(amount); break;
        }
    }
}

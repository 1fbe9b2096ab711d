namespace Quorvel.Game.Combat;

/// <summary>A drone beside the ship.</summary>
public abstract class Wingman : Behaviour, IGetPower
{
    public BrxShotCtrl? mainWeaponBrxShotCtrl;
    public VelkorShootSetData[] listMainWeaponBrxSetData = [];
    public string[] listSpriteMainWeaponBullet = [];
    public RankBonus[] RankBonuses = [];

    protected SpecialDamage Special = new() { percentCritDamage = 150, percentValueSlowEnemy = 50, timeSlowEnemy = 1 };

    public WingmanTypeEnum wingmanType { get; private set; }
    public Rank Rank { get; private set; }
    public int Level { get; private set; }
    public PlayerInit playerInitScript { get; private set; } = null!;
    public float mainWeaponPowerPercent { get; private set; } = 1;
    public int mainWeaponPower => (int)(mainWeaponPowerPercent * mainWeaponPowerBase);
    public int mainWeaponPowerBase => PowerAt(Level);
    public string? mainWeaponSprite =>
        listSpriteMainWeaponBullet.Length == 0 ? null : listSpriteMainWeaponBullet[Math.Clamp(Level / 15, 0, listSpriteMainWeaponBullet.Length - 1)];

    protected abstract int PowerAt(int level);

    public virtual void InitData(WingmanTypeEnum type, Rank rank, int level, TypePlaneShot place, PlayerInit playerInit)
    {
        (wingmanType, Rank, Level, playerInitScript) = (type, rank, level, playerInit);
        foreach (var shot in listMainWeaponBrxSetData)
            (shot.playerInitScript, shot.typePlaneShotBulletHell, shot.typeGunPlayerShotBulletHell) = (playerInit, place, TypeGunPlayerShotBulletHell.WingmanMainPower);
        foreach (var bonus in RankBonuses)
            if (rank >= bonus.Rank) Apply(bonus);
    }

    public void ChangeMainWeaponPowerPercent(float amount) => mainWeaponPowerPercent += amount;

    public virtual void ShootMainWeapon()
    {
        if (mainWeaponBrxShotCtrl is { shooting: false }) mainWeaponBrxShotCtrl.StartShotRoutine();
    }

    public virtual void StopShootMainWeapon() => mainWeaponBrxShotCtrl?.StopShotRoutine();

    public virtual GunPower? GetPower(string name) => name == "mainWeaponPower" ? new GunPower(mainWeaponPower, mainWeaponPowerBase, Special) : null;

    protected virtual void Apply(RankBonus bonus)
    {
        switch (bonus.Kind)
        {
            case RankBonusKind.MainPower: mainWeaponPowerPercent += bonus.Amount; break;
            case RankBonusKind.FireRate when mainWeaponBrxShotCtrl != null: mainWeaponBrxShotCtrl.FireRate += bonus.Amount; break;
            case RankBonusKind.CriticalChance: Special.rateCrit += (int)bonus.Amount; break;
            case RankBonusKind.SlowChance: Special.rateSlowEnemy += (int)bonus.Amount; break;
            case RankBonusKind.BurnChance: Special.rateBurnEnemy += (int)bonus.Amount; break;
        }
    }
}

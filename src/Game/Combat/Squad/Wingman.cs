namespace Quorvel.Game.Combat;

/// <summary>A drone beside the ship.</summary>
public abstract class Wingman : Behaviour, IGetPower
{
    private const int LevelsPerPicture = 30;

    public BrxShotCtrl? mainWeaponBrxShotCtrl;
    public VelkorShootSetData[] listMainWeaponBrxSetData = [];
    public string[] listSpriteMainWeaponBullet = [];
    public RankBonus[] RankBonuses = [];

    /// <summary>Glows while it is stronger or faster than usual.</summary>
    public SceneObject? effectDrone;

    private RankBonus _overCharge = new();
    private RankBonus _revenge = new();
    private int _boosts;
    private bool _takesRevenge;

    public WingmanTypeEnum wingmanType { get; private set; }
    public Rank Rank { get; private set; }
    public int mainWeaponPowerLevel { get; private set; }
    public PlayerInit playerInitScript { get; private set; } = null!;
    public float mainWeaponPowerPercent { get; private set; } = 1;
    public int mainWeaponPowerBase => PowerAt(mainWeaponPowerLevel);
    public int mainWeaponPower => (int)(mainWeaponPowerPercent * mainWeaponPowerBase);

    public string? mainWeaponSprite => listSpriteMainWeaponBullet.Length == 0
        ? null : listSpriteMainWeaponBullet[Math.Clamp(mainWeaponPowerLevel / LevelsPerPicture, 0, listSpriteMainWeaponBullet.Length - 1)];

    /// <summary>Its table's power; the last row counts for all levels above it.</summary>
    protected abstract int PowerAt(int level);

    /// <summary>How strong its weapon is at a level, before all bonuses.</summary>
    public int PowerOfLevel(int level) => PowerAt(level);

    /// <summary>Takes its place, and gives the ship what its rank brings.</summary>
    public virtual void InitData(WingmanTypeEnum type, Rank rank, int level, TypePlaneShot place, PlayerInit playerInit, Aircraft ship)
    {
        (wingmanType, Rank, mainWeaponPowerLevel, playerInitScript) = (type, rank, level, playerInit);
        foreach (var shot in listMainWeaponBrxSetData) shot.FireFor(playerInit, place, TypeGunPlayerShotBulletHell.WingmanMainPower);
        foreach (var bonus in RankBonuses)
            if (rank >= bonus.Rank) Apply(bonus, ship);
        ShowBoost();
    }

    public void ChangeMainWeaponPowerPercent(float amount) => mainWeaponPowerPercent += amount;

    public void ChangeSpeedMainGun(float amount)
    {
        if (mainWeaponBrxShotCtrl != null) mainWeaponBrxShotCtrl.FireRate += amount;
    }

    public virtual void ShootMainWeapon()
    {
        if (mainWeaponBrxShotCtrl is { shooting: false, InPlay: true }) mainWeaponBrxShotCtrl.StartShotRoutine();
    }

    public virtual void StopShootMainWeapon() => mainWeaponBrxShotCtrl?.StopShotRoutine();

    /// <summary>The ship used its skill.</summary>
    public void OverCharge_ChangePowerDrone()
    {
        if (_overCharge.Seconds <= 0) return;
        Boost(_overCharge.Seconds, () => ChangeMainWeaponPowerPercent(_overCharge.Amount), () => ChangeMainWeaponPowerPercent(-_overCharge.Amount));
    }

    /// <summary>The ship was hit. One at a time.</summary>
    public void Revenge()
    {
        if (_revenge.Seconds <= 0 || _takesRevenge) return;
        _takesRevenge = true;
        Boost(_revenge.Seconds, () => ChangeSpeedMainGun(_revenge.Amount), () =>
        {
            _takesRevenge = false;
            ChangeSpeedMainGun(-_revenge.Amount);
        });
    }

    public virtual GunPower? GetPower(string name) => name == "mainWeaponPower" ? new GunPower(mainWeaponPower, mainWeaponPowerBase) : null;

    private void Apply(RankBonus bonus, Aircraft ship)
    {
        switch (bonus.Kind)
        {
            case RankBonusKind.OwnPower: ChangeMainWeaponPowerPercent(bonus.Amount); break;
            case RankBonusKind.OwnFireRate: ChangeSpeedMainGun(bonus.Amount); break;
            case RankBonusKind.OverCharge: _overCharge = Sum(_overCharge, bonus); break;
            case RankBonusKind.Revenge: _revenge = Sum(_revenge, bonus); break;
            default: ship.Apply(bonus); break;
        }
    }

    // Ends also when another squad flies by then, so it hangs on the side and not on the drone.
    private void Boost(float seconds, Action begin, Action end)
    {
        begin();
        _boosts++;
        ShowBoost();
        _ = playerInitScript.Delay(seconds, () =>
        {
            end();
            _boosts--;
            ShowBoost();
        });
    }

    private void ShowBoost()
    {
        if (effectDrone.Alive()) effectDrone.Active = _boosts > 0;
    }

    private static RankBonus Sum(RankBonus a, RankBonus b) => new() { Amount = a.Amount + b.Amount, Seconds = a.Seconds + b.Seconds };
}

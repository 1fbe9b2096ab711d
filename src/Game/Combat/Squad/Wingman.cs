namespace Quorvel.Game.Combat;

/// <summary>A drone beside the ship.</summary>
public abstract class Wingman : Behaviour, IGetPower
{
    public BrxShotCtrl? mainWeaponBrxShotCtrl;
    public VelkorShootSetData[] listMainWeaponBrxSetData = [];
    public string[] listSpriteMainWeaponBullet = [];

    /// <summary>A second gun, for those that have one while a certain drone flies on the other side.</summary>
    public BrxShotCtrl? mainWeaponExtra;
    public VelkorShootSetData[] listMainWeaponBrxSetDataExtra = [];
    public string[] listSpriteMainWeaponBulletExtra = [];
    public RankBonus[] RankBonuses = [];

    /// <summary>The two drones that a merged one is made of; their ranks make it stronger.</summary>
    public WingmanTypeEnum[] MergedFrom = [];

    /// <summary>Glows while it is stronger or faster than usual.</summary>
    public SceneObject? effectDrone;

    private const int LevelsPerPicture = 30;

    private RankBonus _overCharge = new();
    private RankBonus _revenge = new();
    private int _boosts;
    private bool _takesRevenge;

    public WingmanTypeEnum wingmanType { get; private set; }
    public Rank Rank { get; private set; }
    public TypePlaneShot TypeWingmanShotBulletHell { get; private set; }
    public int mainWeaponPowerLevel { get; private set; }
    public PlayerInit playerInitScript { get; private set; } = null!;
    public Squad Squad { get; internal set; } = null!;
    public float mainWeaponPowerPercent { get; private set; } = 1;
    public float percentBonusDamageByStar { get; private set; }
    public int mainWeaponPowerBase => PowerAt(mainWeaponPowerLevel);
    public int mainWeaponPower => (int)(mainWeaponPowerPercent * (int)((1 + percentBonusDamageByStar) * mainWeaponPowerBase));

    /// <summary>No bonus counts for it.</summary>
    public virtual int mainWeaponPowerExtra => mainWeaponPowerBase;

    /// <summary>1.25 fires a quarter more often. Beams and blades, which have no gun, divide their waits by it.</summary>
    public float FireRate { get; private set; } = 1;

    /// <summary>The share by which its explosions are bigger.</summary>
    public float BlastBonus { get; private set; }

    public string? mainWeaponSprite => PictureOf(listSpriteMainWeaponBullet);

    public string? mainWeaponSpriteExtra => PictureOf(listSpriteMainWeaponBulletExtra);

    /// <summary>The one on the ship's other side.</summary>
    public Wingman? Twin => this == Squad.LDroneObject ? Squad.RDroneObject : Squad.LDroneObject;

    protected virtual bool FiresExtraGun => mainWeaponExtra != null;

    /// <summary>How strong its weapon is at a level, before all bonuses.</summary>
    public int PowerOfLevel(int level) => PowerAt(level);

    public virtual void InitData(WingmanTypeEnum type, Rank rank, TypePlaneShot place, PlayerInit playerInit)
    {
        (wingmanType, Rank, TypeWingmanShotBulletHell, playerInitScript) = (type, rank, place, playerInit);
        if (MergedFrom is [var first, var second]) percentBonusDamageByStar = StarBonus.Of(CacheGame.GetWingmanRank((int)first), CacheGame.GetWingmanRank((int)second));
        var extra = place == TypePlaneShot.LeftWingman ? TypePlaneShot.LeftWingmanExtra : TypePlaneShot.RightWingmanExtra;
        foreach (var shot in listMainWeaponBrxSetData) shot.FireFor(playerInit, place, TypeGunPlayerShotBulletHell.WingmanMainPower);
        foreach (var shot in listMainWeaponBrxSetDataExtra) shot.FireFor(playerInit, extra, TypeGunPlayerShotBulletHell.WingmanMainPower);
        ShowBoost();
    }

    /// <summary>Gives itself and its squad what its rank brings.</summary>
    public virtual void InitDataByRank()
    {
        foreach (var bonus in RankBonuses)
            if (HasSkillRank(bonus.Rank) && !bonus.IsForShip) Apply(bonus);
        ReloadData();
    }

    /// <summary>Its squad has a new ship, which gets what the old one had of it.</summary>
    public virtual void ReloadData() => RankBonus.GiveToShip(RankBonuses, Rank, Squad.AcObject);

    public bool HasSkillRank(Rank rank) => Rank >= rank;

    public virtual void AddPowerLevel(int amount) => mainWeaponPowerLevel += Math.Max(0, amount);

    public virtual void ChangeMainWeaponPowerPercent(float amount) => mainWeaponPowerPercent += amount;

    public void ChangeSpeedMainGun(float amount)
    {
        FireRate += amount;
        if (mainWeaponBrxShotCtrl != null) mainWeaponBrxShotCtrl.FireRate = FireRate;
    }

    public void ChangeSpeedMainGunTimer(float amount, float time) => Boost(time, BattleClock.Skills, ChangeSpeedMainGun, amount);

    public virtual void ShootMainWeapon()
    {
        if (mainWeaponBrxShotCtrl is { shooting: false, InPlay: true }) mainWeaponBrxShotCtrl.StartShotRoutine();
        if (FiresExtraGun && mainWeaponExtra is { shooting: false, InPlay: true }) mainWeaponExtra.StartShotRoutine();
    }

    public virtual void StopShootMainWeapon()
    {
        mainWeaponBrxShotCtrl?.StopShotRoutine();
        mainWeaponExtra?.StopShotRoutine();
    }

    /// <summary>The ship used its skill.</summary>
    public void OverCharge_ChangePowerDrone()
    {
        if (_overCharge.Seconds > 0) Boost(_overCharge.Seconds, Clock.Game, ChangeMainWeaponPowerPercent, _overCharge.Amount);
    }

    /// <summary>The ship was hit. One at a time.</summary>
    public void Revenge()
    {
        if (_revenge.Seconds <= 0 || _takesRevenge) return;
        _takesRevenge = true;
        Boost(_revenge.Seconds, Clock.Game, ChangeByRevenge, _revenge.Amount, () => _takesRevenge = false);
    }

    public virtual GunPower? GetPower(string name) => name switch
    {
        nameof(mainWeaponPower) => new GunPower(mainWeaponPower, mainWeaponPowerBase, new SpecialDamage { BlastBonus = BlastBonus }),
        nameof(mainWeaponPowerExtra) => new GunPower(mainWeaponPowerExtra, mainWeaponPowerBase),
        _ => null,
    };

    /// <summary>Its table's power; the last row counts for all levels above it.</summary>
    protected abstract int PowerAt(int level);

    /// <summary>A revenge begins, or with a negative amount ends; a beam or a blade may take it in its own way.</summary>
    protected virtual void ChangeByRevenge(float amount) => ChangeSpeedMainGun(amount);

    private void Apply(RankBonus bonus)
    {
        switch (bonus.Kind)
        {
            case RankBonusKind.OwnPower: ChangeMainWeaponPowerPercent(bonus.Amount); break;
            case RankBonusKind.OwnFireRate: ChangeSpeedMainGun(bonus.Amount); break;
            case RankBonusKind.BlastSize: BlastBonus += bonus.Amount; break;
            case RankBonusKind.OverCharge: _overCharge = Sum(_overCharge, bonus); break;
            case RankBonusKind.Revenge: _revenge = Sum(_revenge, bonus); break;
            case RankBonusKind.WingPower: Squad.WingObject?.ChangePowerPercent(bonus.Amount); break;
            case RankBonusKind.Gold: playerInitScript.ChangeCoinPercentBonus(bonus.Amount); break;
            default: throw new ArgumentException($"{bonus.Kind} is no bonus for a drone", nameof(bonus));
        }
    }

    // Ends also when another squad flies by then, so it hangs on the side and not on the drone.
    private void Boost(float seconds, Clock clock, Action<float> change, float amount, Action? ended = null)
    {
        change(amount);
        _boosts++;
        ShowBoost();
        _ = playerInitScript.Delay(seconds, () =>
        {
            change(-amount);
            _boosts--;
            ShowBoost();
            ended?.Invoke();
        }, clock);
    }

    private void ShowBoost()
    {
        if (effectDrone.Alive()) effectDrone.Active = _boosts > 0;
    }

    private string? PictureOf(string[] pictures) => pictures.Length == 0 ? null : pictures[Math.Min(mainWeaponPowerLevel / LevelsPerPicture, pictures.Length - 1)];

    private static RankBonus Sum(RankBonus a, RankBonus b) => new() { Amount = a.Amount + b.Amount, Seconds = a.Seconds + b.Seconds };
}

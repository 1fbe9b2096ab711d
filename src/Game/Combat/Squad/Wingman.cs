using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A drone beside the ship.</summary>
public abstract partial class Wingman : Behaviour, IGetPower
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

    /// <summary>Glows while the ship's skill makes it stronger, or a hit makes it faster.</summary>
    public SceneObject? effectDrone;

    /// <summary>Turned over on this side of the ship, so that a pair looks alike from the middle.</summary>
    public SceneObject? MirroredLeft, MirroredRight;

    private const int LevelsPerPicture = 30;
    private const float DrawnScale = 1.25f;

    private readonly BulletDataBase _damage = new();
    private readonly Wait _pause = Wait.Seconds(0, BattleClock.Player);
    private Routine? _attack;
    private int _powerLevel;

    public WingmanTypeEnum wingmanType { get; private set; }
    public Rank Rank { get; private set; }
    public TypePlaneShot TypeWingmanShotBulletHell { get; private set; }
    public int mainWeaponPowerLevel => _powerLevel;
    public PlayerInit playerInitScript { get; private set; } = null!;
    public Squad Squad { get; internal set; } = null!;
    public float mainWeaponPowerPercent { get; private set; } = 1;
    public float percentBonusDamageByStar { get; protected set; }
    public int mainWeaponPowerBase { get; private set; }
    public int mainWeaponPower => (int)(mainWeaponPowerPercent * (int)((1 + percentBonusDamageByStar) * mainWeaponPowerBase));

    /// <summary>No bonus counts for it.</summary>
    public int mainWeaponPowerExtra => mainWeaponPowerBase;

    public string? mainWeaponSprite { get; private set; }
    public string? mainWeaponSpriteExtra { get; private set; }

    /// <summary>Bullets, trails and blasts look grander with each of these steps.</summary>
    public int PowerStep => mainWeaponPowerLevel / LevelsPerPicture;

    /// <summary>The share by which its explosions are bigger.</summary>
    public virtual float BlastBonus => 0;

    /// <summary>What a beam or a blade does now. Always the same record, and it follows the drone's power.</summary>
    public BulletDataBase Damage
    {
        get
        {
            // The pilot's forte asks how far it reaches.
            _damage.SetStartPosition(Object.Position);
            return HurtsNobody ? _damage.Fill(0, 0) : _damage.Fill(mainWeaponPower, mainWeaponPowerBase);
        }
    }

    /// <summary>A partner's drone: its hits count on the partner's machine.</summary>
    public bool HurtsNobody => playerInitScript is { IsTeammate: true };

    /// <summary>The one on the ship's other side.</summary>
    public Wingman? Twin => IsLeft ? Squad?.RDroneObject : Squad?.LDroneObject;

    protected virtual bool FiresExtraGun => mainWeaponExtra != null;

    private bool IsLeft => TypeWingmanShotBulletHell == TypePlaneShot.LeftWingman;

    protected override void OnDisable() => StopShootMainWeapon();

    public virtual void InitData(WingmanTypeEnum type, Rank rank, TypePlaneShot place, PlayerInit playerInit)
    {
        wingmanType = type;
        Rank = rank;
        TypeWingmanShotBulletHell = place;
        playerInitScript = playerInit;
        var extra = IsLeft ? TypePlaneShot.LeftWingmanExtra : TypePlaneShot.RightWingmanExtra;
        foreach (var shot in listMainWeaponBrxSetData) shot.FireFor(playerInit, place, TypeGunPlayerShotBulletHell.WingmanMainPower);
        foreach (var shot in listMainWeaponBrxSetDataExtra) shot.FireFor(playerInit, extra, TypeGunPlayerShotBulletHell.WingmanMainPower);
        Object.LocalScale *= DrawnScale;
        if ((IsLeft ? MirroredLeft : MirroredRight) is { } part) Mirror(part);
        foreach (var body in Object.GetAll<WingmanAnimations>(alsoInactive: true)) body.PlayAnimations((int)type, (int)rank);
        ShowBoost();
    }

    public bool HasSkillRank(Rank rank) => Rank >= rank;

    public void AddPowerLevel(int amount)
    {
        _powerLevel += Math.Max(0, amount);
        LoadMainWeaponPowerData();
    }

    public void ChangeMainWeaponPowerPercent(float amount)
    {
        mainWeaponPowerPercent = Aircraft.Sum(mainWeaponPowerPercent, amount);
        LoadMainWeaponPowerData();
    }

    public void LoadMainWeaponPowerData()
    {
        mainWeaponPowerBase = PowerAt(ref _powerLevel);
        (mainWeaponSprite, mainWeaponSpriteExtra) = (GetSpriteMainWeaponUse(), GetSpriteMainWeaponUseExtra());
        _ = Damage;
    }

    public string? GetSpriteMainWeaponUse() => PictureOf(listSpriteMainWeaponBullet);

    public string? GetSpriteMainWeaponUseExtra() => PictureOf(listSpriteMainWeaponBulletExtra);

    /// <summary>Does nothing while the weapon fires already.</summary>
    public void ShootMainWeapon()
    {
        if (!InPlay || _attack is { Finished: false }) return;
        if (AttackLoop() is { } loop)
        {
            _attack = Run(loop);
            return;
        }
        if (mainWeaponBrxShotCtrl is { InPlay: true }) mainWeaponBrxShotCtrl.StartIfIdle();
        if (FiresExtraGun && mainWeaponExtra is { InPlay: true }) mainWeaponExtra.StartIfIdle();
    }

    public void StopShootMainWeapon()
    {
        mainWeaponBrxShotCtrl?.StopShotRoutine();
        mainWeaponExtra?.StopShotRoutine();
        if (_attack == null) return;
        _attack.Value.Stop();
        _attack = null;
        Sheathe();
    }

    public GunPower? GetPower(string name) => name switch
    {
        nameof(mainWeaponPower) => new GunPower(mainWeaponPower, mainWeaponPowerBase, new SpecialDamage { BlastBonus = BlastBonus }),
        nameof(mainWeaponPowerExtra) => new GunPower(mainWeaponPowerExtra, mainWeaponPowerBase),
        _ => null,
    };

    /// <summary>The world runs at this pace, and the squad at its own.</summary>
    public static void UntimeScaleLocal(float timeValue) => BattleClock.Player.Rate = 1 / timeValue;

    public static void TimeScaleLocal() => BattleClock.Player.Rate = 1;

    /// <summary>Its table's power. No level is higher than the table's last.</summary>
    protected virtual int PowerAt(ref int level) =>
        this is IHasPowerTable table ? table.ReadPower(ref level) : throw new NotSupportedException($"{GetType().Name} names no table of its powers");

    /// <summary>The endless round of a weapon that is more than a gun.</summary>
    protected virtual IEnumerator? AttackLoop() => null;

    /// <summary>That round was broken off: beams go out, blades go in.</summary>
    protected virtual void Sheathe()
    {
    }

    /// <summary>A wait of the attack loop; it makes no garbage.</summary>
    protected Wait Pause(float seconds) => _pause.Again(seconds);

    /// <summary>Burns the enemy that a ray found, with the power of this moment.</summary>
    protected void LaserOnOnLaserHitTriggered(RayHit hit)
    {
        if (!HurtsNobody) HelperHits.Burn(hit, Damage);
    }

    // A beam leaves along its right side, which a mirror would turn downwards.
    private static void Mirror(SceneObject part)
    {
        part.LocalScale *= new Vector2(-1, 1);
        foreach (var beam in part.GetAll<Beam>(alsoInactive: true)) beam.Object.LocalRotation += 180;
    }

    private string? PictureOf(string[] pictures) => pictures.Length == 0 ? null : pictures[Math.Min(PowerStep, pictures.Length - 1)];
}

/// <summary>The later drones. Those that are merged from two others grow with the ranks of these.</summary>
public abstract class WingmanNew : Wingman
{
    public override void InitData(WingmanTypeEnum type, Rank rank, TypePlaneShot place, PlayerInit playerInit)
    {
        base.InitData(type, rank, place, playerInit);
        if (MergedFrom is [var first, var second])
            percentBonusDamageByStar = GetBonusDamageByStar(CacheGame.GetWingmanRank((int)first), CacheGame.GetWingmanRank((int)second));
    }

    public static float GetBonusDamageByStar(int rankChild1, int rankChild2) => StarBonus.Of(rankChild1, rankChild2);
}

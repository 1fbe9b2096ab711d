/*
 * Sets up a player's ship and holds the state that its guns, shields and skills share. OnWake
 * finds the parts; InitData then takes type, rank and side, binds the lists of shots to their
 * powers, and puts on picture, halo and special chances. Rank bonuses come in through Apply, which
 * hands each to the member that keeps its number, so powers change without binding the shots
 * again. Table rows are read through RowOf and scaled by WithStars. OnDisable ends what the ship
 * might leave running.
 */
namespace Quorvel.Game.Combat;

/// <summary>The player's ship: its levels, guns, skill and life. Each type adds what only it can do.</summary>
public abstract partial class Aircraft : Behaviour, IGetPower
{
    public BrxShotCtrl mainWeaponBrxShotCtrl = null!;
    public BrxShotCtrl? secondWeaponBrxShotCtrl;
    public VelkorShootSetData[] listMainWeaponBrxSetData = [];
    public VelkorShootSetData[] listSecondWeaponBrxSetData = [];
    public VelkorShootSetData[] listGunSkillActiveBrxSetData = [];
    public VelkorShootSetData[] listAutoSkillWeaponBrxSetData = [];
    public RankBonus[] RankBonuses = [];

    /// <summary>The two ships that a merged one is made of; their ranks make it stronger.</summary>
    public AircraftTypeEnum[] MergedFrom = [];

    /// <summary>The halos of the ranks above X, the lowest first.</summary>
    [TemplateName]
    public string[] listFxRankX = ["Fx_RankX1", "Fx_RankX2", "Fx_RankX3", "Fx_RankX4", "Fx_RankX5", "Fx_RankX6"];

    /// <summary>Its picture while it only carries others.</summary>
    [PictureName]
    public string animatorControllerExtra = "";
    public CircleShape? rangeColletItem;
    public Sprite? spr;

    private const float ScaleOfFirstTier = 0.9f;

    private ShipLook? _look;

    public AircraftTypeEnum AircraftType { get; private set; }
    public Rank Rank { get; private set; }
    public TypePlaneShot TypePlaneShotBulletHell { get; private set; }
    public int tier { get; private set; } = 1;
    public int levelAircraft { get; private set; }
    public float percentBonusDamageByStar { get; private set; }
    public PlayerInit playerInitScript { get; private set; } = null!;

    /// <summary>Those it flies with, whether they are in play or wait.</summary>
    public Squad Squad { get; internal set; } = null!;

    public SceneObject? fxRankXUse { get; private set; }

    /// <summary>How solid its picture is, whether it blinks just now or not.</summary>
    public float Alpha { get; internal set; } = 1;

    /// <summary>It ignores the finger.</summary>
    public bool aircraftIsStopMove { get; set; }

    /// <summary>Told each time one of its bullets hurts an enemy.</summary>
    public event Action? callBackWhenCauseDamage;

    protected CircleShape Hull { get; private set; } = null!;

    /// <summary>
    /// Must be at least 1: RowNumber clamps to 0..LevelCount - 1, and Math.Clamp throws when the
    /// upper bound is below the lower.
    /// </summary>
    protected virtual int LevelCount => Table.RowCount;

    /// <summary>
    /// Asked only when a level is looked up, so a type that overrides both LevelCount and ReadLevel
    /// needs no table.
    /// </summary>
    private IHasShipTable Table => this as IHasShipTable ?? throw new NotSupportedException($"{GetType().Name} names no table of its levels");

    protected override void OnWake()
    {
        Hull = Object.Need<CircleShape>();
        // Parts assigned beforehand are kept. The search takes in inactive children, because a
        // shield that isn't up is switched off.
        spr ??= Object.GetInChildren<Sprite>(alsoInactive: true);
        _look = Object.GetInChildren<ShipLook>(alsoInactive: true);
        ultimateShield ??= Object.GetInChildren<AirCraftUltimateShield>(alsoInactive: true);
        shieldItemPowerup ??= Object.GetInChildren<AircraftShieldItemPowerup>(alsoInactive: true);
    }

    protected override void OnDisable()
    {
        HoldFire();
        // The slowdown acts on the whole world, so it must not outlast the ship; this also puts
        // the squad's guns back to rate 1.
        StopTimeScaleSkill();
        DeactiveShieldReload();
        // Lets go for all holders at once, a wing's included.
        DeActiveShieldActiveSkill();
    }

    public virtual void InitData(AircraftTypeEnum type, Rank rank, TypePlaneShot typePlaneShot, bool isTeammate, PlayerInit playerInit)
    {
        AircraftType = type;
        Rank = rank;
        TypePlaneShotBulletHell = typePlaneShot;
        // Must be set before BindShots, which hands it to each shot.
        playerInitScript = playerInit;
        aircraftIsStopMove = true;
        // Without exactly two parents the star bonus stays 0, and WithStars adds nothing.
        if (MergedFrom is [var first, var second])
            percentBonusDamageByStar = GetBonusDamagebyStar((Rank)CacheGame.GetZizurShipRank((int)first), (Rank)CacheGame.GetZizurShipRank((int)second));
        if (AircraftSheetSource.Get((int)type).efficiencySuper is > 0 and var efficiency) efficiencySuper = efficiency;
        BindShots(listMainWeaponBrxSetData, TypeGunPlayerShotBulletHell.AircraftMainPower);
        // Bound to the main power because mainWeaponPower itself is multiplied by
        // coeffSupperAttack while the super attack runs.
        BindShots(listGunSupperAttack, TypeGunPlayerShotBulletHell.AircraftMainPower);
        BindShots(listSecondWeaponBrxSetData, TypeGunPlayerShotBulletHell.AircraftSecondPower);
        BindShots(ultimateShield?.listWeaponBrxSetData ?? [], TypeGunPlayerShotBulletHell.AircraftSecondPower);
        BindShots(listGunSkillActiveBrxSetData, TypeGunPlayerShotBulletHell.ActiveSkillGunPower);
        BindShots(listAutoSkillWeaponBrxSetData, TypeGunPlayerShotBulletHell.AutoSkillPower);
        ShowRank();
        InitFxRankX();
        // Replaces Special whole, so chances raised before this call are lost.
        InitSpecialPower();
        InitAutoSkill(isTeammate);
    }

    /// <summary>
    /// Only notes the number; the rows that the guns hit with follow their own levels, such as
    /// mainWeaponPowerLevel.
    /// </summary>
    public virtual void SetLevelAircraft(int level) => levelAircraft = level;

    /// <summary>Merged ships are drawn a little larger than the others.</summary>
    public virtual void SetTier(int tierOfType)
    {
        tier = tierOfType;
        if (_look != null) _look.Object.LocalScale = new Vector2(tier == 1 ? ScaleOfFirstTier : 1);
    }

    public bool HasSkillRank(Rank rank) => Rank >= rank;

    public static float GetBonusDamagebyStar(Rank rankChild1, Rank rankChild2) => StarBonus.Of((int)rankChild1, (int)rankChild2);

    /// <summary>
    /// Out-of-range levels get the nearest row: of 40 rows, level 50 reads row 39 and level -1
    /// reads row 0.
    /// </summary>
    public ShipLevel RowOf(int level) => ReadLevel(RowNumber(level));

    public virtual void InitFxRankX()
    {
        if (Rank <= Rank.X || listFxRankX.Length == 0) return;
        // X1 takes the first name, and a rank beyond the list takes the last.
        fxRankXUse = Templates.Spawn(listFxRankX[Math.Min(Rank - Rank.X1, listFxRankX.Length - 1)], _look?.Object ?? Object);
    }

    public void InitAutoSkill(bool isTeammate) => Get<IAircraftAutoSkill>()?.InitData(this, isTeammate);

    /// <summary>Takes the bonuses of its own rank.</summary>
    public virtual void InitDataByRank()
    {
        // Lower ranks' bonuses count as well, and they add up, so a second call would grant them
        // twice.
        foreach (var bonus in RankBonuses)
            if (HasSkillRank(bonus.Rank)) Apply(bonus);
    }

    /// <summary>A bonus for the ship, from its own rank or from one that flies with it.</summary>
    public void Apply(RankBonus bonus)
    {
        var amount = bonus.Amount;
        switch (bonus.Kind)
        {
            case RankBonusKind.MainPower: ChangeMainWeaponPowerPercent(amount); break;
            case RankBonusKind.SecondPower: ChangeSecondWeaponPowerPercent(amount); break;
            case RankBonusKind.SkillPower: ChangeActiveSkillPowerPercent(amount); break;
            case RankBonusKind.AutoSkillPower: ChangeAutokillPowerPercent(amount); break;
            case RankBonusKind.Health: ChangeHpMaxBonusPercent(amount); break;
            case RankBonusKind.EmergencyRepair: ChangeEmergencyRepairPercent(amount); break;
            case RankBonusKind.SkillUses: ChangeUsingSkillNumber((int)amount); break;
            case RankBonusKind.SkillSeconds: ChangeUsingSkillTime(amount); break;
            // A positive amount shortens the rest. AddUsingSkillTime has to run first: the rest
            // can't go below 0, so 5 taken from an unset 0 is lost, while 5 from 30 leaves 25.
            case RankBonusKind.SkillCooldown: ChangeUsingSkillCountdownTime(-amount); break;
            case RankBonusKind.SecondWeapon: HasSecondWeapon = true; break;
            case RankBonusKind.FireRate: ChangeMainWeaponSpeedGunPercentForever(amount); break;
            case RankBonusKind.BulletSpeed: ChangeMainWeaponSpeedPercent(amount); break;
            case RankBonusKind.CollectRange: IncreaseRangeCollectItem(amount); break;
            case RankBonusKind.DamageReduction: reductionDamageRatio += amount; break;
            default: throw new ArgumentException($"{bonus.Kind} is no bonus for a ship", nameof(bonus));
        }
    }

    public virtual void IncreaseRangeCollectItem(float amount)
    {
        // Grows from the present radius, so bonuses compound: 2 with 0.5 applied twice becomes 3,
        // then 4.5.
        if (rangeColletItem != null) rangeColletItem.Radius += rangeColletItem.Radius * amount;
    }

    internal void TellDamageCaused() => callBackWhenCauseDamage?.Invoke();

    protected virtual ShipLevel ReadLevel(int level) => Table.ReadRow(level);

    protected static void Show(SceneObject? part, bool shown)
    {
        if (part.Alive()) part.Active = shown;
    }

    /// <summary>No level goes beyond the ship's table.</summary>
    protected int RowNumber(int level) => Math.Clamp(level, 0, LevelCount - 1);

    /// <summary>
    /// The fraction is cut off, not rounded: 101 with a bonus of 0.25 is 126.25 and gives 126. The
    /// gun's own percentage is applied to that whole number afterwards.
    /// </summary>
    protected int WithStars(float tableValue) => (int)((1 + percentBonusDamageByStar) * tableValue);

    private void ShowRank()
    {
        var look = OnlyCarries ? animatorControllerExtra : HangarShelf.Ships.PictureOf((int)AircraftType, Rank);
        // A picture that isn't there leaves the sprite as it was.
        if (spr != null && Sprites.Has(look)) spr.Name = look;
    }

    protected void BindShots(VelkorShootSetData[] shots, TypeGunPlayerShotBulletHell gun)
    {
        foreach (var shot in shots)
        {
            shot.FireFor(playerInitScript, TypePlaneShotBulletHell, gun);
            // The slot asks the ship anew for each power, so later levels and bonuses reach shots
            // bound here. A name that SlotOf doesn't know leaves the shot's own source in place.
            if (SlotOf(shot._powerUse) is { } slot) shot.objGetPower = slot;
        }
    }
}

namespace Quorvel.Game.Combat;

/// <summary>What the ships of the hangar share: a skill whose lead-in and end one stop cancels, and pieces that fly free of the hull.</summary>
public abstract partial class ShipModel : Aircraft
{
    public BrxShotCtrl? activeSkillBrxShotCtrl;
    public SceneObject? fxBeforeShootActiveSkill;

    /// <summary>Seconds that the lead-in is shown.</summary>
    public float timeHideFxShootActiveSkill = 1;

    /// <summary>A second weapon that is no gun.</summary>
    public ShipWeapon? SecondWeapon;

    private const float AlphaOfGhost = 0.35f, SecondsToFadeLeadIn = 0.12f;
    private const int SparksAhead = 160, FlashesAhead = 12, MainBulletsAhead = 64, OtherBulletsAhead = 12, CarriedBulletsAhead = 96;

    private readonly List<SceneObject> _freed = [];
    private readonly Dictionary<BrxBaseShot, int> numberBulletOrigi = [];
    private Routine? IActiveSkill;
    private Routine? _skillEnd;
    private float? _alphaBeforeGhost;

    public GunPower MainPower => new(mainWeaponPower, mainWeaponPowerBase);

    public GunPower SecondPower => new(secondWeaponPower, secondWeaponPowerBase);

    public GunPower SkillPower => new(powerGunActiveSkill, powerGunActiveSkillBase);

    public GunPower AutoSkillPower => new(autoSkillBulletPower, autoSkillBulletPowerBase);

    /// <summary>Seconds that ranks and engines add to its skill.</summary>
    public float BonusSeconds => SkillSeconds - UsingSkillTime;

    /// <summary>What has left the hull goes on without the ship, but holds fire with its side.</summary>
    public bool FreePiecesMayFire => playerInitScript.MayFire && !OnlyCarries;

    protected virtual bool UsesSkillAsCarrier => true;

    protected override void OnDisable()
    {
        StopActiveSkill();
        base.OnDisable();
    }

    protected override void OnDestroy()
    {
        foreach (var piece in _freed) piece.OrNull()?.Destroy();
    }

    public override void InitData(AircraftTypeEnum type, Rank rank, TypePlaneShot typePlaneShot, bool isTeammate, PlayerInit playerInit)
    {
        base.InitData(type, rank, typePlaneShot, isTeammate, playerInit);
        FillPools();
    }

    public sealed override void UseActiveSkill()
    {
        if (!InPlay || (OnlyCarries && !UsesSkillAsCarrier)) return;

        StopActiveSkill();
        ShootActiveSkill();
    }

    public sealed override void StopActiveSkill()
    {
        IActiveSkill?.Stop();
        _skillEnd?.Stop();
        fxBeforeShootActiveSkill.Show(false);
        activeSkillBrxShotCtrl?.CeaseFire();
        EndActiveSkill();
    }

    public override void ShootSecondWeapon(bool isForce = false)
    {
        base.ShootSecondWeapon(isForce);
        if (isForce || MayFireSecond) SecondWeapon?.StartFiring(this);
    }

    public override void StopShootSecondWeapon()
    {
        base.StopShootSecondWeapon();
        SecondWeapon?.StopFiring();
    }

    /// <summary>Puts a piece into the world, where it neither moves nor vanishes with the hull; it ends with the ship.</summary>
    public void SetFree(SceneObject piece, Vector2 place)
    {
        if (!_freed.Contains(piece))
        {
            _freed.Add(piece);
            piece.SetParent(null, keepWorldPlace: false);
        }

        piece.Position = place;
    }

    /// <summary>A pattern's bullets fill the skill's own time; a longer skill fires more of them, in whole lines.</summary>
    public int NumberBulletBonusTime(int bullets, int numberWay) =>
        numberWay * (int)MathF.Ceiling(SkillSeconds * bullets / UsingSkillTime / numberWay);

    /// <summary>The skill's gun fires as long as the skill lasts.</summary>
    protected virtual void ShootActiveSkill()
    {
        LeadIn();
        FireSkillGun();
        EndAfterSkillTime();
    }

    /// <summary>Puts away what is the ship's own. Also called when no skill runs.</summary>
    protected virtual void EndActiveSkill()
    {
    }

    /// <summary>Shows the lead-in; what comes after it is cancelled with the skill.</summary>
    protected void LeadIn(Action? then = null, float longer = 0)
    {
        if (fxBeforeShootActiveSkill is { } light)
        {
            Tweens.KillAll(light);
            light.LocalScale = Vector2.One;
            light.Light();
        }

        IActiveSkill = DelayWith(timeHideFxShootActiveSkill + longer, then, EndLeadIn, BattleClock.Skills);
    }

    /// <summary>The last step comes only if the skill runs its whole time.</summary>
    protected void EndAfterSkillTime(Action? last = null) => _skillEnd = DelayWith(SkillSeconds, last, EndSkill, BattleClock.Skills);

    protected void FireSkillGun() => activeSkillBrxShotCtrl?.StartIfIdle();

    protected void Stretch(BrxShotCtrl gun, int numberWay = 1)
    {
        var shot = gun.m_shotList[0].m_shotObj!;
        _ = numberBulletOrigi.TryAdd(shot, shot.m_bulletNum);
        shot.m_bulletNum = NumberBulletBonusTime(numberBulletOrigi[shot], numberWay);
    }

    /// <summary>See-through and untouchable, or itself again.</summary>
    protected void BeGhost(bool isGhost)
    {
        if (spr == null || isGhost == _alphaBeforeGhost.HasValue) return;

        if (isGhost) UseSkillShield();
        else EndSkillShield();
        (Alpha, _alphaBeforeGhost) = isGhost ? (AlphaOfGhost, Alpha) : (_alphaBeforeGhost!.Value, (float?)null);
        spr.Tint = spr.Tint.WithAlpha(Alpha);
    }

    /// <summary>For a ship with two main shots: the first takes the odd line.</summary>
    protected void ShareLines(int extraLines)
    {
        for (var i = 0; i < 2; i++)
        {
            var shot = listMainWeaponBrxSetData[i];
            shot.m_bulletNum = shot.wayNumFromAircraft = mainWeaponQuantity + (extraLines + 1 - i) / 2;
        }
    }

    /// <summary>Turns fans a step further, for a skill that sweeps round.</summary>
    protected static void Turn(VelkorShootSetData[] shots)
    {
        const float step = 15;
        foreach (var shot in shots)
            if (shot is VelkorNwayShot fan) fan.m_centerAngle = (fan.m_centerAngle + step) % 360;
    }

    private void EndLeadIn(Action? then)
    {
        _ = fxBeforeShootActiveSkill?.ScaleTo(0, SecondsToFadeLeadIn).WhenDone(() => fxBeforeShootActiveSkill.Show(false));
        then?.Invoke();
    }

    private void EndSkill(Action? last)
    {
        last?.Invoke();
        StopActiveSkill();
    }

    // While the level loads, so that a busy moment of the fight finds them made, and the tables read.
    private void FillPools()
    {
        Sprites.ReadAhead(Object);
        _ = (GameContext.GoldLimitToday, DamageItemPowerupInGameSheetSource.GetDictionary());
        if (EffectList.Instance?.EnemyTriggerBullet is { } spark) BattlePools.ExplosionPool.Prepare(spark, SparksAhead);
        if (MuzzleFlash != null) BattlePools.EffectPool.Prepare(MuzzleFlash, FlashesAhead);
        foreach (var shot in Object.GetAll<VelkorShootSetData>(alsoInactive: true))
            MakeAhead(shot, listMainWeaponBrxSetData.Contains(shot) ? MainBulletsAhead : OtherBulletsAhead);
    }

    private static void MakeAhead(VelkorShootSetData shot, int bullets)
    {
        if (shot.m_bulletPrefab is not { } bullet) return;

        BrxObjectPool.instance?.CreatePool(bullet, bullets);
        foreach (var carried in bullet.GetAll<VelkorShootSetData>(alsoInactive: true))
            MakeAhead(carried, Math.Min(bullets * carried.m_bulletNum, CarriedBulletsAhead));
    }
}

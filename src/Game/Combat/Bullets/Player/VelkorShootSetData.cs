namespace Quorvel.Game.Combat;

/// <summary>A pattern of the player's side: every bullet takes the power that its owner has at that moment.</summary>
public abstract partial class VelkorShootSetData : BrxBaseShot
{
    public TypePlaneShot typePlaneShotBulletHell;
    public TypeGunPlayerShotBulletHell typeGunPlayerShotBulletHell;

    /// <summary>A gun's name at an owner that lists its guns; empty uses the squad member above.</summary>
    public string _powerUse = "";

    /// <summary>Another number of ways, set by the ship; 0 keeps the pattern's own.</summary>
    public int wayNumFromAircraft;
    public bool isLimitX;

    /// <summary>How far to the left the first bullet of a row may start.</summary>
    public float limitX;
    public bool isSlow;
    public float timeSlow;
    public float slowPercent;
    public string soundStartShoot = "";
    public float timeDelaySound;
    public bool isSetScale;
    public Vector2 vectorLocalScale = Vector2.One;

    /// <summary>The squad it fires for; found among the parents when nobody sets it.</summary>
    public IShotOwner? playerInitScript { get; set; }

    /// <summary>Names the power of its guns itself; comes before the squad.</summary>
    public IGetPower? objGetPower { get; set; }

    public BulletDataBase powerUse { get; private set; } = new();

    public string? spriteUse { get; private set; }

    /// <summary>Its bullets know their squad and gun; missiles and homing shots don't.</summary>
    protected virtual bool NamesItsGun => true;

    /// <summary>Its bullets flash at the ship's muzzle and are heard.</summary>
    protected virtual bool FlashesMuzzle => typeGunPlayerShotBulletHell == TypeGunPlayerShotBulletHell.AircraftMainPower;

    protected override void OnStart()
    {
        playerInitScript ??= Object.GetInParent<IShotOwner>();
        if (_powerUse.Length > 0) objGetPower ??= Object.GetInParent<IGetPower>();
    }

    /// <summary>Fires for a member of a squad from now on, with the power of one of its guns.</summary>
    public void FireFor(IShotOwner squad, TypePlaneShot member, TypeGunPlayerShotBulletHell gun) =>
        (playerInitScript, typePlaneShotBulletHell, typeGunPlayerShotBulletHell) = (squad, member, gun);

    /// <summary>Fills the record for the next bullet from the owner's power, and rolls.</summary>
    public void ChangePower()
    {
        playerInitScript ??= Object.GetInParent<IShotOwner>();
        var power = objGetPower != null && _powerUse.Length > 0
            ? objGetPower.GetPower(_powerUse)
            : playerInitScript?.PowerOf(typePlaneShotBulletHell, typeGunPlayerShotBulletHell);
        if (power is { } gun)
        {
            powerUse.Fill(gun.Total, gun.Base);
            powerUse.SetDataSpecialDmg(gun.Special);
        }
        if (playerInitScript is { HurtsNobody: true }) powerUse.Fill(0, 0);
        GetSpriteBullet();
        if (soundStartShoot.Length > 0) _ = Delay(timeDelaySound, PlayStartSound);
    }

    public void GetSpriteBullet() => spriteUse = playerInitScript?.BulletSpriteOf(typePlaneShotBulletHell, typeGunPlayerShotBulletHell) ?? spriteUse;

    /// <summary>Takes a record that was built elsewhere.</summary>
    public void SetPower(BulletDataBase record) => powerUse.CopyFrom(record);

    protected override bool Load(BrxBullet bullet, int number)
    {
        ChangePower();
        ChangeScaleBullet(bullet);
        if (bullet is not IPlayerBullet mine) return false;
        if (NamesItsGun) mine.SetPower(spriteUse, powerUse, playerInitScript, typeGunPlayerShotBulletHell);
        else mine.SetPower(spriteUse, powerUse, null, TypeGunPlayerShotBulletHell.None);
        if (isSlow) bullet.Get<BulletPlayerSlowEnemy>()?.SetData(timeSlow, slowPercent);
        if (FlashesMuzzle) playerInitScript?.OnShotFired();
        return true;
    }

    protected virtual void ChangeScaleBullet(BrxBullet bullet)
    {
        if (isSetScale) bullet.Object.LocalScale = vectorLocalScale;
    }

    /// <summary>Where a way starts: a row across, the outer ones further back.</summary>
    protected Vector2 RowOffset(int way, int ways, float paddingX, float paddingY) =>
        new(paddingX == 0 ? 0 : GetShiftedX(way, ways, paddingX), -GetShiftedY(way, ways, paddingY));

    protected virtual float GetShiftedX(int way, int ways, float padding)
    {
        var half = (1 - ways) / 2f;
        return isLimitX && ways > 1 && half * padding < limitX ? limitX + limitX / half * way : (half + way) * padding;
    }

    private static float GetShiftedY(int way, int ways, float padding) =>
        padding * (ways % 2 == 1 ? Math.Abs(ways / 2 - way) : way < ways / 2 ? ways / 2 - way - 1 : way - ways / 2);

    private void PlayStartSound() => SoundManager.SoundAirCraftSkill(soundStartShoot);
}

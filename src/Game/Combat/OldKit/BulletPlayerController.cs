/*
 * Gives a plain ship's bullet its power each time it is enabled, and main-gun bullets their
 * picture too. On wake a laser hooks Burn to its beam, while the other kinds look for the
 * BrxBullet that Despawn releases. SetValueStart then takes the number for the kind from
 * GetDataShopToMain, and the late update writes it into a record that still totals 0.
 * SpriteBulletHellPlayer picks one picture list by ship type, and SetValueStart reads the first
 * entry of it.
 */
namespace Quorvel.Game.Combat;

/// <summary>Gives a plain ship's bullet the power that was bought for its kind.</summary>
public sealed partial class BulletPlayerController : Behaviour
{
    public TypeBullet typeBullet;

    /// <summary>A laser keeps what its template says; all others are given theirs for each flight.</summary>
    [Setting] public int power { get; set; }

    /// <summary>
    /// One record serves all hits of the beam; Fill rewrites it with the current power just before
    /// it is passed on.
    /// </summary>
    private readonly BulletDataBase _burn = new();
    /// <summary>
    /// Stays null for a laser, so Despawn does nothing there.
    /// </summary>
    private BrxBullet? _bullet;

    public enum TypeBullet
    {
        MainWeapon = 0, MissileHoming = 1, Laser = 2, WindSlash = 3, WingMan1Galting = 4, WingMan2AutoGalting = 5, SecondaryWeaponBurstShot = 6,
        SecondaryWeaponChainsaw = 7, Wingman4DouleGalting = 8, WingMan5HomingMissile = 9, SecondaryWeaponSuperSonic = 10, MainWeaponScale = 11,
    }

    protected override void OnWake()
    {
        if (typeBullet == TypeBullet.Laser) Object.Need<Beam>().Hit += Burn;
        else _bullet = Object.GetInParent<BrxBullet>();
    }

    protected override void OnEnable() => SetValueStart();

    // The gun has no squad behind it and loads the bullet with nothing, just after it appears.
    protected override void OnLateUpdate()
    {
        // A record that already has a total is left alone, so a power loaded by another hand is
        // not overwritten.
        if (Get<BulletPlayerValue>()?.bulletDataBase is { powerTotal: 0 } record) _ = record.Fill(power, power);
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag == "Boss4SpiderSilk") Despawn();
    }

    public void Despawn() => _bullet?.Release();

    private void Burn(RayHit hit)
    {
        // The beam may reach past the screen, but a target whose position is out of view takes no
        // burn.
        if (View.Holds(hit.Object.Position))
            hit.Object.GetInParent<EnemyCollisionBase>()?.LaserOnOnLaserHitTriggeredEnemy(_burn.Fill(power, power), hit.Point);
    }

    private void SetValueStart()
    {
        var shop = GetDataShopToMain.Instance;
        // The last arm serves burst shot, chainsaw and supersonic together. A kind added to the
        // enum without an arm of its own would land there too.
        power = typeBullet switch
        {
            TypeBullet.MainWeapon or TypeBullet.MainWeaponScale => shop.mainWeaponPower,
            TypeBullet.MissileHoming => shop.missilePower,
            TypeBullet.WindSlash => shop.windSlashPower,
            TypeBullet.WingMan1Galting => shop.powerWingman1Galting,
            TypeBullet.WingMan2AutoGalting => shop.powerWingman2AutoGalting,
            TypeBullet.Wingman4DouleGalting => shop.powerWingman4DouleGalting,
            TypeBullet.WingMan5HomingMissile => shop.powerWingman5HomingMissile,
            TypeBullet.Laser => power,
            _ => shop.secondaryWeaponPower,
        };
        if (typeBullet is TypeBullet.WindSlash or TypeBullet.SecondaryWeaponSuperSonic or TypeBullet.MainWeaponScale) Get<TweenScale>()?.Restart();
        // The pattern needs at least one picture; with an empty list or no instance the sprite
        // keeps its name.
        if (typeBullet == TypeBullet.MainWeapon && SpriteBulletHellPlayer.Instance?.listSpriteBulletUse is [var picture, ..] && Get<Sprite>() is { } sprite)
            sprite.Name = picture;
    }
}

/// <summary>The bullet pictures of the plain ships, and which of them fly now.</summary>
public sealed class SpriteBulletHellPlayer : TwlSingleton<SpriteBulletHellPlayer>
{
    [PictureName]
    public string[] listSpriteBulletPlane1 = [], listSpriteBulletPlane2 = [], listSpriteBulletPlane3 = [], listSpriteBulletPlane4Noel = [],
        listSpriteBulletPlane5Noel = [], listSpriteBulletPlane6 = [], listSpriteBulletPlane7 = [];

    public string[] listSpriteBulletUse { get; private set; } = [];

    protected override void OnWake()
    {
        base.OnWake();
        GetDataChangePlane();
    }

    public void GetDataChangePlane()
    {
        var isOnTrial = ModeRules.Now.Tries(GameContext.TypeOpenPopupFromTry.Aircraft);
        string[][] lists = [listSpriteBulletPlane1, listSpriteBulletPlane2, listSpriteBulletPlane3, listSpriteBulletPlane4Noel, listSpriteBulletPlane5Noel,
            listSpriteBulletPlane6, listSpriteBulletPlane7];
        // Ship types count from 1 and the array from 0, so type 3 reads lists[2]. Type 0 or 8
        // falls outside and gives null, and then the previous choice stays.
        listSpriteBulletUse = lists.ElementAtOrDefault((isOnTrial ? CacheGame.GetZizurShipUserTry() : CacheGame.GetZizurShipUserSelected()) - 1)
            ?? listSpriteBulletUse;
    }
}

/*
 * Fires swords in salvos, each announced by the eye's pose when an eye is given. The controller
 * paces the salvos and switches on the first numberSword swords; each sword then turns to the
 * ship, starts its gun after the controller's timeLookPlayer and switches itself off when its
 * first pattern ends. CeaseFire stops the salvos and puts all swords away.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Salvos of swords that appear, turn to the ship and fire.</summary>
public sealed class BossSwordSaintGunSwordController : Behaviour, IWeapon
{
    /// <summary>Salvos of a use, and swords of a salvo.</summary>
    public int numberShoot = 2, numberSword = 4;
    public float timeLookPlayer = 1, timeDelay = 2.6f;
    public BossSwordSaintGunSwordElement[] bossSwordSaintGunSwordElement = [];

    private const int FewestAtFirst = 4;

    private bool _wasUsed;

    protected override void OnEnable()
    {
        _wasUsed = false;
        CeaseFire();
    }

    public void StartShootBullet(AnimBigEyeController? bigEye)
    {
        // Only the first use after enabling bounds the number: at least FewestAtFirst, but at most
        // one less than there are swords. A 2 with eight swords becomes 4, with four swords 3.
        // Later changes are taken as they are.
        if (!_wasUsed) numberSword = Math.Min(Math.Max(numberSword, FewestAtFirst), bossSwordSaintGunSwordElement.Length - 1);
        _wasUsed = true;
        _ = Run(Salvos(bigEye));
    }

    public void CeaseFire()
    {
        StopAll();
        foreach (var sword in bossSwordSaintGunSwordElement) sword.DeActiveGameObj();
    }

    private IEnumerator Salvos(AnimBigEyeController? bigEye)
    {
        for (var salvo = 0; salvo < numberShoot; salvo++)
        {
            bigEye?.Attack_Step1();
            // With the default times the swords appear 0.75 seconds after the signal and fire at
            // 1.75, before the next salvo at 2.6.
            _ = Delay(0.75f, Draw);
            yield return Wait.Seconds(timeDelay);
        }
    }

    private void Draw()
    {
        foreach (var sword in bossSwordSaintGunSwordElement.UpTo(numberSword))
        {
            sword.Object.Active = true;
            sword.ShootBullet();
        }
    }
}

/// <summary>One gun sword; it goes when its first pattern is through.</summary>
public sealed class BossSwordSaintGunSwordElement : Behaviour
{
    public BossSwordSaintGunSwordController bossSwordSaintGunSwordController = null!;
    public BrxShotCtrl gun = null!;

    private float rotationOrigi;
    private bool isLookPlayer;

    protected override void OnWake()
    {
        rotationOrigi = Object.LocalRotation;
        gun.m_shotList.FirstOrDefault()?.m_shotObj?.m_shotFinishedCallbackEvents.Replace([DeActiveGameObj]);
    }

    /// <summary>
    /// The last use left the sword turned to the ship, so each use starts from the noted turn.
    /// </summary>
    protected override void OnEnable() => Object.LocalRotation = rotationOrigi;

    protected override void OnUpdate()
    {
        if (isLookPlayer && BossAim.Ship is { } ship) HelperWexo.LookAtToPosition(ship, Object, 2);
    }

    public void ShootBullet()
    {
        isLookPlayer = true;
        // isLookPlayer stays set, so the sword goes on turning while it fires.
        _ = Delay(bossSwordSaintGunSwordController.timeLookPlayer, () => gun.StartIfIdle());
    }

    public void DeActiveGameObj()
    {
        isLookPlayer = false;
        gun.StopShotRoutine();
        Object.Active = false;
    }
}

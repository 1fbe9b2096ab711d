/*
 * Places black holes along the screen's edges and makes a random few of them fire when Death calls
 * for a volley. Enabling the controller lays out the edges and shows as many holes as the screen
 * has room for. A volley draws different indices through Choose, and each chosen element then runs
 * its own timed routine, Burn for the beam or Spit for the gun. Hiding or ceasing fire cuts these
 * routines and turns off what they had switched on.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The black holes along the four edges; each volley comes from a few of them.</summary>
public class BossDeathBlackHoldController : Behaviour
{
    public SceneObject blackHoldTop = null!, blackHoldRight = null!, blackHoldBottom = null!, blackHoldLeft = null!;

    /// <summary>All of them; the last four, the extra ones, have no room on a short screen.</summary>
    public BossDeathBlackHoldElement[] elementBlackHold = [], elementBlackHoldExtra = [];

    /// <summary>
    /// Counts from the end of elementBlackHold, so the extra holes must be its last four.
    /// </summary>
    private const int Extras = 4;

    private readonly List<int> listElement = new(16);

    private static bool isCheckLongScreen => BossArena.Top > 6.4f;

    /// <summary>
    /// With 16 elements a long screen shows all 16 and a short one the first 12; volleys draw from
    /// these only.
    /// </summary>
    private int Shown => isCheckLongScreen ? elementBlackHold.Length : elementBlackHold.Length - Extras;

    protected override void OnEnable() => SetPositionStart();

    public void SetPositionStart()
    {
        (blackHoldTop.Position, blackHoldRight.Position) = (ScreenAnchors.Top, ScreenAnchors.Right);
        (blackHoldBottom.Position, blackHoldLeft.Position) = (ScreenAnchors.Bottom, ScreenAnchors.Left);
        foreach (var extra in elementBlackHoldExtra) extra.Object.Active = isCheckLongScreen;
        StartActiveBlackHoleElement();
    }

    public void StartActiveBlackHoleElement()
    {
        foreach (var hole in elementBlackHold.UpTo(Shown)) hole.Object.Active = true;
    }

    /// <summary>
    /// Goes through the whole array, not just the shown part, so no hole is left whatever the
    /// screen.
    /// </summary>
    public void StartHideBlackHoleElement() => Array.ForEach(elementBlackHold, hole => hole.Hide());

    public void BlackHoleControllShootLaser(int number)
    {
        // On a short screen the last shown hole never burns: with 12 shown, only indices 0 to 10
        // are drawn. The gun volley below has no such exception.
        foreach (var i in Choose(number, isCheckLongScreen ? Shown : Shown - 1)) elementBlackHold[i].ShootLaser();
    }

    public void BlackHoleControllShootGunSphere(int number)
    {
        foreach (var i in Choose(number, Shown)) elementBlackHold[i].ShootGunSphere();
    }

    /// <summary>So many different ones of the first few; all of those when more are asked for.</summary>
    private List<int> Choose(int number, int eligible)
    {
        // One list serves every volley, so a result holds only until the next call.
        listElement.Clear();
        // Draws again on a repeat. The smaller of the two numbers keeps the loop finite: 5 asked
        // of 3 gives all 3, and 0 gives an empty list.
        while (listElement.Count < Math.Min(number, eligible))
            if (Rng.Play.Range(0, eligible) is var drawn && !listElement.Contains(drawn)) listElement.Add(drawn);
        return listElement;
    }
}

/// <summary>One black hole, with a beam and a gun.</summary>
public sealed partial class BossDeathBlackHoldElement : Behaviour, IWeapon
{
    public BrxShotCtrl? gunSphere;
    public Beam? lineBaseLaser;
    public float timeActiveLaser = 1;

    /// <summary>Shown until the beam comes on.</summary>
    public SceneObject Sign = null!;
    public Particles? fx_Shoot;
    public Poses anim = null!;

    public bool isShoot { get; private set; }

    protected override void OnWake() => lineBaseLaser?.Arm(null, otherwise: 1000);

    protected override void OnEnable()
    {
        // A hole shown again starts without a sign, beam or routine from its last use.
        CeaseFire();
        anim.Play("BlackHoldElement_Idle");
    }

    public void ShootLaser() => _ = Run(Burn());

    public void ShootGunSphere() => _ = Run(Spit());

    public void Hide()
    {
        CeaseFire();
        Object.Active = false;
    }

    /// <summary>
    /// Stopping the routine skips the rest of Burn or Spit, so gun, beam, sign and flag are each
    /// reset here by hand.
    /// </summary>
    public void CeaseFire()
    {
        StopAll();
        gunSphere?.StopShotRoutine();
        lineBaseLaser?.TurnOff();
        (isShoot, Sign.Active) = (false, false);
    }

    public void ChangeAnimToAttack1() => anim.Trigger("isAttack1");

    public void ChangeAnimToAttack3() => anim.Trigger("isAttack3");

    /// <summary>
    /// The sign shows at once, the effect at 0.25 seconds and the beam at 1.5; with timeActiveLaser
    /// at 1 it goes out at 2.5. Without a beam no sign appears.
    /// </summary>
    private IEnumerator Burn()
    {
        (isShoot, Sign.Active) = (true, lineBaseLaser != null);
        ChangeAnimToAttack1();
        yield return Wait.Seconds(0.25f);
        fx_Shoot.ShowAndPlay();
        yield return Wait.Seconds(1.25f);
        Sign.Active = false;
        SoundManager.SoundLaser();
        lineBaseLaser?.TurnOn();
        yield return Wait.Seconds(timeActiveLaser);
        lineBaseLaser?.TurnOff();
        Rest();
    }

    /// <summary>
    /// The gun starts at 0.2 seconds and the flag drops at 0.25, without waiting for the gun to
    /// finish.
    /// </summary>
    private IEnumerator Spit()
    {
        isShoot = true;
        ChangeAnimToAttack1();
        yield return Wait.Seconds(0.2f);
        gunSphere?.StartIfIdle();
        yield return Wait.Seconds(0.05f);
        Rest();
    }

    private void Rest()
    {
        ChangeAnimToAttack3();
        isShoot = false;
    }
}

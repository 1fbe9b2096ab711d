using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A scanner climbs the screen; at the height of the first enemy a crusher slams shut.</summary>
public sealed class Aircraft8StarbombShieldBurst : Behaviour
{
    public BulletPlayerValue bulletPlayerValue = null!;
    public Rig skeletonAnimationStarCrusher = null!;
    public Aircraft8StarbombScanner aircraft8StarbombScanner = null!;
    public SceneObject? fx_StarCrusher;
    public BoxShape collider = null!;
    public float speedScanner = 10;

    private const float SecondsToStart = 0.52f, SecondsOfSlam = 0.25f, TurnsBackAt = ShipPieces.Top - 0.5f;

    public bool isScanner { get; private set; }

    protected override void OnEnable() => Rest();

    protected override void OnUpdate()
    {
        if (!isScanner) return;

        Object.Position += new Vector2(0, speedScanner * Time.Delta);
        if (Object.Position.Y < TurnsBackAt) return;

        isScanner = false;
        _ = Run(aircraft8StarbombScanner.NoScannerEnemy());
    }

    public void StartActionStep1(ShipModel ship, GunPower bombPower)
    {
        Rest();
        _ = ship.MakeRecord(bulletPlayerValue.bulletDataBase, bombPower);
        ship.SetFree(Object, new Vector2(0, ship.Object.Position.Y));
        _ = Run(IEStartActionStep1());
    }

    /// <summary>The scanner has found somebody.</summary>
    public void Crush()
    {
        (isScanner, skeletonAnimationStarCrusher.Object.Active) = (false, true);
        _ = skeletonAnimationStarCrusher.Play("animation", mix: 0);
    }

    /// <summary>Called by the crusher's animation as its jaws meet.</summary>
    public void Slam()
    {
        collider.Enabled = true;
        PlayEffect();
        _ = Run(IEStartActionStep2());
    }

    private void PlayEffect()
    {
        _ = Fu.SpawnExplosion(fx_StarCrusher, skeletonAnimationStarCrusher.Object.Position);
        Sound.Play("BossSlam");
        ShakeCamera.Small();
    }

    private IEnumerator IEStartActionStep1()
    {
        yield return Wait.Seconds(SecondsToStart);
        aircraft8StarbombScanner.Open();
        isScanner = true;
    }

    private IEnumerator IEStartActionStep2()
    {
        yield return Wait.Seconds(SecondsOfSlam);
        Rest();
    }

    private void Rest()
    {
        StopAll();
        (isScanner, collider.Enabled) = (false, false);
        skeletonAnimationStarCrusher.Object.Show(false);
        aircraft8StarbombScanner.Object.Show(false);
    }
}

/// <summary>The line of light that looks for the crusher's victim.</summary>
public sealed class Aircraft8StarbombScanner : Behaviour
{
    public Aircraft8StarbombShieldBurst aircraft8StarbombShieldBurst = null!;
    public Rig skeletonAnimationScanner = null!;
    public BoxShape boxCollider2D = null!;

    private const float SecondsToClose = 0.55f;

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Object.Layer == BattleLayers.Enemy && aircraft8StarbombShieldBurst.isScanner) ScannedEnemy();
    }

    public void SetStatusBoxCollider(bool on) => boxCollider2D.Enabled = on;

    public void Open()
    {
        Object.Active = true;
        SetStatusBoxCollider(true);
        _ = Run(Unfold());
    }

    public IEnumerator NoScannerEnemy()
    {
        StopAll();
        SetStatusBoxCollider(false);
        _ = skeletonAnimationScanner.Play("Out");
        yield return Wait.Seconds(SecondsToClose);
        Object.Active = false;
    }

    private void ScannedEnemy()
    {
        Object.Active = false;
        aircraft8StarbombShieldBurst.Crush();
    }

    private IEnumerator Unfold()
    {
        yield return skeletonAnimationScanner.Play("In", mix: 0);
        _ = skeletonAnimationScanner.Play("Idle", loops: true);
    }
}

using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A field round the ship that fades in and shocks all that it covers.</summary>
public sealed class Aircraft10ThunderBoltDevice : Behaviour
{
    public SceneObject lightningPoint = null!;
    public TweenAlpha lightningDevice = null!;
    public Particles lightning_Fx = null!;
    public BulletPlayerValue bulletPlayerValue = null!;
    public Shape collider = null!;

    private const float SecondsOfStep = 0.1f, SecondsBetweenSparks = 0.25f;

    private double _sparkedAt;

    protected override void OnEnable()
    {
        EndShootLightning();
        lightningDevice.ResetToBeginning();
    }

    protected override void OnTriggerStay(Contact contact)
    {
        if (contact.Enemy() == null || (Time.Now != _sparkedAt && Time.Now < _sparkedAt + SecondsBetweenSparks)) return;

        _sparkedAt = Time.Now;
        _ = Fu.SpawnExplosion(EffectList.Instance?.EnemyTriggerBulletLightingBolt, contact.Object.Position);
    }

    /// <summary>Ends when the field begins to fade in.</summary>
    public IEnumerator StartShootLightning1(Aircraft ship, GunPower lightningPower)
    {
        _ = ship.MakeRecord(bulletPlayerValue.bulletDataBase, lightningPower);
        lightningPoint.Show(true);
        yield return Wait.Seconds(SecondsOfStep);
        _ = Run(StartShootLightning2());
    }

    public void EndShootLightning()
    {
        StopAll();
        collider.Enabled = false;
        lightning_Fx.Stop();
        lightningPoint.Show(false);
        if (InPlay && lightningDevice.Share > 0) lightningDevice.PlayReverse();
    }

    private IEnumerator StartShootLightning2()
    {
        lightningDevice.Restart();
        yield return Wait.Seconds(SecondsOfStep);
        lightning_Fx.Play();
        collider.Enabled = true;
    }
}

/*
 * The field opens in two stages. StartShootLightning1 writes the damage record and shows the
 * point, and StartShootLightning2 then fades the field in and enables the collider last.
 * EndShootLightning takes all of it back, and OnEnable calls it so that the field begins closed.
 * OnTriggerStay only times the sparks and deals no damage itself.
 */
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

    private const float SecondsOfStep = 0.1f, SecondsToSpark = 0.25f;

    private Routine? _start;
    /// <summary>
    /// One time for the whole field, not one for each enemy.
    /// </summary>
    private double _struckAt;

    protected override void OnEnable()
    {
        EndShootLightning();
        lightningDevice.ResetToBeginning();
    }

    protected override void OnTriggerStay(Contact contact)
    {
        // The test for the same moment lets through the other enemies touched in the frame that
        // set _struckAt. Without it only the first contact of each interval would spark.
        if (contact.Enemy() == null || (Time.Now != _struckAt && Time.Now < _struckAt + bulletPlayerValue.timeIntervalDamage)) return;

        _struckAt = Time.Now;
        _ = DelayWith(SecondsToSpark, contact.Object, Pool_EffectTriggerBullet, BattleClock.Skills);
    }

    /// <summary>Ends when the field begins to fade in.</summary>
    public IEnumerator StartShootLightning1(Aircraft ship, GunPower lightningPower)
    {
        _ = ship.MakeRecord(bulletPlayerValue.bulletDataBase, lightningPower);
        lightningDevice.To = ship.Alpha;
        lightningPoint.Show(true);
        yield return Wait.Seconds(SecondsOfStep);
        // It runs as a routine of its own, so the caller goes on without waiting for the fade, and
        // EndShootLightning can stop it before the collider opens.
        _start = Run(StartShootLightning2());
    }

    public void EndShootLightning()
    {
        _start?.Stop();
        collider.Enabled = false;
        lightning_Fx.Stop();
        lightningPoint.Show(false);
        // Fades out only from what had faded in; at a share of zero there is nothing to play back.
        if (InPlay && lightningDevice.Share > 0) lightningDevice.PlayReverse();
    }

    private IEnumerator StartShootLightning2()
    {
        lightningDevice.Restart();
        yield return Wait.Seconds(SecondsOfStep);
        lightning_Fx.Play();
        collider.Enabled = true;
    }

    private static void Pool_EffectTriggerBullet(SceneObject enemy)
    {
        // The sparks come a quarter of a second after the contact, and the enemy may have left
        // play by then.
        if (enemy.IsInPlay()) _ = Fu.SpawnExplosion(EffectList.Instance?.EnemyTriggerBulletLightingBolt, enemy.Position);
    }
}

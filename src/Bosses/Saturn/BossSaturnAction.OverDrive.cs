/*
 * Adds the overdrive to Saturn: StartOverDriveAction winds up for a second and hands over to the
 * base, and three skills run as coroutines. The drones are made in MakeDrones when a life begins
 * and are then only switched on and off, so the skills share listDroneLaser: the first sends
 * drones out, the second and third use those still in play. The third shows a bubble and strikes a
 * ship outside it. MarkDanger reports the bubble and the reach of the fists.
 */
using System.Collections;

namespace GAME_ZIZUR._5Pello.Scripts.BossBigSaturn;

// Its overdrive: a squadron of drones, and a blast that spares one bubble.
public sealed partial class BossSaturnAction : IDanger
{
    public DroneLaserController droneLaserControllerPrefab = null!;
    public Particles fx_charge = null!, fx_destruction = null!, fx_shield_player = null!;

    private const int Drones = 9;
    private const float RadiusOfBubble = 1.3f, RadiusOfBang = 10, ReachOfFists = 2;
    /// <summary>
    /// The places of the formation, by drone index. The length also caps how many drones
    /// StartDroneShot sends out.
    /// </summary>
    private static readonly Vector2[] Slots = [new(-2, 4), new(-1, 4.5f), new(0, 5), new(1, 4.5f), new(2, 4)];

    /// <summary>Its entrance, or the second before an overdrive: the hands must not cut those short.</summary>
    private bool _isWindingUp;

    public List<DroneLaserController> listDroneLaser { get; private set; } = [];

    protected override void OnWake()
    {
        base.OnWake();
        Dangers.Join(this);
    }

    public override IEnumerator StartOverDriveAction()
    {
        // Skill3_HandAftershock returns while this is set, though stateBoss may be Idle.
        // OnNormalStart clears it.
        _isWindingUp = true;
        if (stateBoss is StateBoss.LostHand or StateBoss.ShootingHand) RestoreHand();
        else stateBoss = StateBoss.Idle;

        // RestoreHand sets Idle itself after 0.6 s. This longer wait lets OverDrive be set after
        // that, so it is not overwritten.
        yield return Wait.Seconds(1);
        Anim.SetTimeScale(1);
        Anim.PlayAnimIdle();
        stateBoss = StateBoss.OverDrive;
        yield return base.StartOverDriveAction();
    }

    /// <summary>
    /// The 1 and 2 match what StartDroneShot reads: one number from dataExtra and two from
    /// dataExtraBonus.
    /// </summary>
    [ReadsEntry("skillOver1_stalkingWarrior", 1, 2)]
    public void SkillOverDrive1_LoyalWarriors() => _ = Run(SkillOver1_StartShotDrone());

    public void SkillOverDrive2_AssembleLaser() => _ = Run(SkillOver2_StartShotLaser());

    public void SkillOverDrive3_TheBigBang() => _ = Run(SkillOver3_StartExplode());

    public void MarkDanger(List<DangerZone> zones)
    {
        // While the bubble shows, the danger is all that lies outside it. The fists add a strip
        // from the body down to the bottom of the arena.
        if (fx_shield_player.InPlay) zones.AddOutside(fx_shield_player.Object.Position, RadiusOfBubble);
        if (_combo is { Finished: false } || stateBoss == StateBoss.ShootingHand)
            zones.Add(new DangerZone(Object.Position, Object.Position with { Y = BossArena.Bottom }, ReachOfFists));
    }

    private void MakeDrones()
    {
        listDroneLaser = [.. Enumerable.Range(0, Drones).Select(_ => Make(droneLaserControllerPrefab))];
        // Taken off the boss, so that the bubble keeps its place when the body moves.
        Detach(fx_shield_player.Object);
        PutDronesAway();
    }

    private void PutDronesAway()
    {
        foreach (var drone in listDroneLaser) drone.Object.Active = false;
        fx_shield_player.StopAndHide();
        fx_charge.StopAndHide();
    }

    private IEnumerator SkillOver1_StartShotDrone()
    {
        var entry = GetActionInOverDrive("skillOver1_stalkingWarrior");
        Anim.Play("Ol1", 1);
        yield return Wait.Seconds(1.4f);
        // Not awaited: the drones act while the boss fires its own shots. The first shot leaves 2
        // s after this line, the next ones 3.5 s apart.
        _ = Run(StartDroneShot());
        foreach (var shot in entry.bulletData)
        {
            yield return Wait.Seconds(1);
            Anim.PlayAnim("Skill4_start");
            yield return Wait.Seconds(1);
            Fire(shot);
            yield return Wait.Seconds(1.5f);
        }
    }

    private IEnumerator StartDroneShot()
    {
        var entry = GetActionInOverDrive("skillOver1_stalkingWarrior");
        // An entry that asks for 7 drones gets 5, one for each slot.
        var count = Math.Min(entry.dataExtra[0], Slots.Length);
        for (var i = 0; i < count; i++)
        {
            // The drones start from the boss's own place and spread to their slots; angleOld runs
            // from -1.2 for the first to 1.2 for the fifth.
            var drone = listDroneLaser[i];
            (drone.Object.Position, drone.Object.Active, drone.randomPositionMoveAround.angleOld) = (Object.Position, true, (i - 2) * 0.6f);
            _ = drone.Object.MoveTo(Slots[i], 1);
        }

        yield return Wait.Seconds(1);
        for (var i = 0; i < count; i++) listDroneLaser[i].StartAction();
        // The first bonus number is how long the drones act freely before they are called back to
        // their slots; the second, below, is how long their guns fire.
        yield return Wait.Seconds(entry.dataExtraBonus[0]);
        for (var i = 0; i < count; i++)
        {
            listDroneLaser[i].randomPositionMoveAround.isFollowPlayer = false;
            listDroneLaser[i].StopShootLaserForce();
            _ = listDroneLaser[i].Object.MoveTo(Slots[i], 1);
        }

        yield return Wait.Seconds(1);
        for (var i = 0; i < count; i++) listDroneLaser[i].gun?.StartIfIdle();
        yield return Wait.Seconds(entry.dataExtraBonus[1]);
        for (var i = 0; i < count; i++) listDroneLaser[i].gun?.StopShotRoutine();
    }

    private IEnumerator SkillOver2_StartShotLaser()
    {
        Anim.Play("Ol2", 1);
        yield return Wait.Seconds(1);
        Anim.PlayAnimIdle();
        foreach (var drone in listDroneLaser)
            if (drone.InPlay) drone.ShotLaser(isAimPlayer: false);
    }

    private IEnumerator SkillOver3_StartExplode()
    {
        // The place is kept in a local because the blast is tested after the effect has been
        // hidden. The ship has 2.1 s to reach it.
        var bubble = fx_shield_player.Object.Position = new Vector2(Rng.Play.Range(-2, 2), Rng.Play.Range(-4, 0));
        fx_shield_player.ShowAndPlay();
        SoundManager.SoundPlayer_WarnigBoss();
        Anim.SetTimeScale(1);
        Anim.Loop("Ol3");
        yield return Wait.Seconds(1);
        Anim.PlayAnim("Skill2_start");
        fx_charge.ShowAndPlay();
        yield return Wait.Seconds(1);
        fx_charge.StopAndHide();
        fx_destruction.ShowAndPlay();
        SoundManager.SoundBossExplode();
        yield return Wait.Seconds(0.1f);
        fx_shield_player.StopAndHide();
        // Two conditions must hold for a strike: no touch with the bubble, and a touch with the
        // circle of radius 10 around the boss.
        if (!KillZone.Touches(bubble, RadiusOfBubble) && KillZone.Touches(Object.Position, RadiusOfBang)) KillZone.Strike();
        foreach (var drone in listDroneLaser)
            if (drone.InPlay) drone.Explode();

        // Gives the explosions a second before PutDronesAway switches off the drones and effects.
        yield return Wait.Seconds(1);
        PutDronesAway();
    }
}

/*
 * Runs a timed skill by showing a group of guns and hiding it again when a delay runs out. Setup
 * binds the guns to the ship once, and each update then starts or stops them as the ship may fire.
 */
namespace Quorvel.Game.Combat;

/// <summary>An auto skill that unfolds more guns beside the ship.</summary>
public sealed class GunAutoSkill : AircraftAutoSkill<Aircraft>
{
    /// <summary>Shown for the skill's time; the guns under it fire whenever the ship may.</summary>
    public SceneObject Guns = null!;

    private List<BrxShotCtrl> _guns = [];
    private Routine? _end;

    public override void InitData(Aircraft ship, bool ofTeammate)
    {
        base.InitData(ship, ofTeammate);
        // The group may be hidden at setup, so inactive guns have to be included.
        _guns = Guns.GetAll<BrxShotCtrl>(alsoInactive: true);
        foreach (var shot in Guns.GetAll<VelkorShootSetData>(alsoInactive: true))
            shot.FireFor(ship.playerInitScript, TypePlaneShot.Aircraft, TypeGunPlayerShotBulletHell.AutoSkillPower);
    }

    protected override void OnUpdate()
    {
        if (!IsRunning) return;
        foreach (var gun in _guns)
        {
            // Checked each update, so guns fall silent and resume within one activation.
            if (!aircraft.MayFire) gun.StopShotRoutine();
            else if (!gun.shooting) gun.StartShotRoutine();
        }
    }

    protected override void ActiveAutoSkill()
    {
        base.ActiveAutoSkill();
        Guns.Active = true;
        Sound.Play("PowerUp");
        _end = Delay(timeDuration, DeactiveAutoSkill);
    }

    protected override void DeactiveAutoSkill()
    {
        // Cancels the pending delay, so an early end is not followed by a second one.
        _end?.Stop();
        Guns.Active = false;
        base.DeactiveAutoSkill();
    }
}

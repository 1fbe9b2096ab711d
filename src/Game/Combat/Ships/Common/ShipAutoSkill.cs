using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>An auto skill as one run. Its end comes also when the ship is lost in the middle of it.</summary>
public abstract class ShipAutoSkill<T> : AircraftAutoSkill<T> where T : ShipModel
{
    public BrxShotCtrl? autoSkillBrxShotCtrl;

    [SoundName] public string StartSound = "ShipAutoSkill";

    private Routine? iEAutoSkill;

    /// <summary>Its guns fire, whenever the ship may.</summary>
    protected bool GunsAreOut
    {
        get;
        set
        {
            field = value;
            Fire(value && aircraft.MayFire);
        }
    }

    protected override void OnUpdate()
    {
        if (GunsAreOut) Fire(aircraft.MayFire);
    }

    protected sealed override void ActiveAutoSkill()
    {
        base.ActiveAutoSkill();
        if (!isTeammate) Sound.Play(StartSound);
        iEAutoSkill?.Stop();
        iEAutoSkill = Run(AutoSkill());
    }

    protected sealed override void DeactiveAutoSkill()
    {
        iEAutoSkill?.Stop();
        GunsAreOut = false;
        EndAutoSkill();
        base.DeactiveAutoSkill();
    }

    /// <summary>All that it does, with its waits; unless a ship says otherwise, a gun for the skill's time.</summary>
    protected virtual IEnumerator StartAutoSkill()
    {
        GunsAreOut = true;
        yield return Wait.Seconds(timeDuration);
    }

    /// <summary>Puts away what the run has left out, wherever it was broken off.</summary>
    protected virtual void EndAutoSkill()
    {
    }

    protected virtual void Fire(bool fires) => autoSkillBrxShotCtrl.FireWhile(fires);

    private IEnumerator AutoSkill()
    {
        yield return StartAutoSkill();
        DeactiveAutoSkill();
    }
}

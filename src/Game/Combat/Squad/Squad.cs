namespace Quorvel.Game.Combat;

/// <summary>One squad of a fight: a ship with what flies beside and on it.</summary>
public sealed class Squad
{
    /// <summary>Seconds that a squad is untouchable when it comes in for a lost one.</summary>
    public const float AC_IMMORTAL_DUR = 3;

    private bool _hasFlown;

    public Squad(SquadData record, int slot, Aircraft ship, Wingman? left, Wingman? right, Wing? wing)
    {
        data = record;
        initIndex = slot;
        LDroneObject = left;
        RDroneObject = right;
        WingObject = wing;
        TakeShip(ship);
        foreach (var drone in Drones) drone.Squad = this;
        if (wing != null) wing.Squad = this;
    }

    /// <summary>The player's squad in play.</summary>
    public static Squad? current { get; internal set; }

    /// <summary>An auto skill runs: only its ship's loss changes the squad.</summary>
    public static bool acAutoSkillActiving { get; private set; }

    public SquadData data { get; }

    /// <summary>Its place in the hangar, 0 to 2.</summary>
    public int initIndex { get; }

    /// <summary>0 in play, 1 the next, and so on.</summary>
    public int indexUi { get; private set; }

    public Aircraft AcObject { get; private set; } = null!;
    public Wingman? LDroneObject { get; }
    public Wingman? RDroneObject { get; }
    public Wing? WingObject { get; }
    public ISquadPilot? PilotItem { get; set; }
    public ISquadEngine? engineItem { get; set; }
    public IAircraftAutoSkill? aircraftAutoSkill { get; private set; }
    public bool dead { get; internal set; }
    public bool isTemmateSquad => Side.IsTeammate;
    public PlayerInit Side => AcObject.playerInitScript;

    public IEnumerable<Wingman> Drones => new[] { LDroneObject, RDroneObject }.OfType<Wingman>();

    internal IEnumerable<SceneObject> Members =>
        new Behaviour?[] { AcObject, LDroneObject, RDroneObject, WingObject }.OfType<Behaviour>().Select(member => member.Object);

    public static void ActiveAircraftAutoSkill() => acAutoSkillActiving = true;

    public static void DeactiveAircraftAutoSkill() => acAutoSkillActiving = false;

    public void SetIndexUi(int position)
    {
        indexUi = position;
        if (aircraftAutoSkill != null) aircraftAutoSkill.indexUi = position;
    }

    /// <summary>A squad that has nobody to take turns with has had no time to charge.</summary>
    internal void ActiveSquad(bool switchBySquadDie, bool isHaveOneSquad)
    {
        Side.TakeMembers(this);
        SetIndexUi(0);
        Show(true);
        if (!_hasFlown)
            foreach (var drone in Drones) drone.BringCoins();
        _hasFlown = true;
        AcObject.AircraftResetSkill();
        AcObject.ShowShip(true);
        engineItem?.LoadDataStart(AcObject, data.engineIndexes, isFirst: false);
        PilotItem?.ActivePilot();
        Side.playerControllerScript.SetAircraftTrans(isChangeSquad: !switchBySquadDie);
        if (isHaveOneSquad) aircraftAutoSkill?.Revival();
        else aircraftAutoSkill?.ActiveSquad(switchBySquadDie);
    }

    internal void DeactiveSquad()
    {
        AcObject.ResetShootPowerupSuperAttack();
        foreach (var drone in Drones) drone.StopShootMainWeapon();
        WingObject?.StopShootPassive();
        Show(false);
        if (!isTemmateSquad && !dead) aircraftAutoSkill?.DeactiveSquad();
        if (!dead) PilotItem?.OnChangeSquadOrDie();
    }

    internal void TakeShip(Aircraft ship)
    {
        (AcObject, ship.Squad, aircraftAutoSkill) = (ship, this, ship.Get<IAircraftAutoSkill>());
        if (aircraftAutoSkill != null) aircraftAutoSkill.indexSquad = initIndex;
    }

    private void Show(bool shown)
    {
        foreach (var member in Members) member.Active = shown;
    }
}

/// <summary>Seconds of rest that a squad's skills had left when it flew off.</summary>
public sealed class SquadSkill(Squad squad)
{
    public Squad Squad { get; } = squad;
    public float remainCountdownActiveSkill { get; set; }
    public float remainCountdownWingSkill { get; set; }
}

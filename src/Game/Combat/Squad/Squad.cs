namespace Quorvel.Game.Combat;

/// <summary>One squad of a fight: a ship with what flies beside and on it.</summary>
public sealed class Squad
{
    public required SquadData data { get; init; }

    /// <summary>Its place in the hangar, 0 to 2.</summary>
    public required int initIndex { get; init; }

    public required Aircraft AcObject { get; init; }
    public Wingman? LDroneObject { get; init; }
    public Wingman? RDroneObject { get; init; }
    public Wing? WingObject { get; init; }
    public bool dead { get; internal set; }

    /// <summary>Skill rests that were left when it flew off.</summary>
    internal SkillRest Rests;

    /// <summary>The squad in play.</summary>
    public static Squad? current { get; internal set; }

    internal void ActiveSquad(PlayerInit side, bool bySquadDie)
    {
        side.TakeMembers(this);
        Show(true);
        AcObject.AircraftResetSkill();
        AcObject.ShowShip(true);
        side.playerControllerScript.SetAircraftTrans(isChangeSquad: !bySquadDie);
    }

    internal void DeactiveSquad()
    {
        AcObject.ResetShootPowerupSuperAttack();
        Show(false);
    }

    private void Show(bool shown)
    {
        AcObject.Object.Active = shown;
        if (LDroneObject != null) LDroneObject.Object.Active = shown;
        if (RDroneObject != null) RDroneObject.Object.Active = shown;
        if (WingObject != null) WingObject.Object.Active = shown;
    }
}

/// <summary>Seconds until a squad's skills are ready again.</summary>
internal struct SkillRest
{
    public float Ship;
    public float Wing;
}

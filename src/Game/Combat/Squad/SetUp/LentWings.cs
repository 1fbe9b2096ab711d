namespace Quorvel.Game.Combat;

/// <summary>Wings that no hangar has; a flight lends them. They are numbered on from <see cref="WingTypeEnum"/>, and named like their templates.</summary>
public enum LentWingEnum
{
    WingOfHunter = 25, WingOfSupporter = 26, WingOfBerserker = 27, WingOfArmordillo = 28, WingOfWolverine = 29, WingOfElysium = 30,
    WingOfSwordman = 31, WingOfOverhead = 32, WingBlackWolverine = 33, WingOverlysium = 34, WingSupportArmor = 35, WingBerserkHunter = 36,
}

/// <summary>Events and trial flights lend every squad that wears no wing the one of the day.</summary>
public static class LentWings
{
    /// <summary>Whose look, sign and skill time each of them borrows, in their order.</summary>
    private static readonly WingTypeEnum[] Models =
    [
        WingTypeEnum.WingOfArtemis, WingTypeEnum.WingOfKamikaze, WingTypeEnum.WingOfNitroman, WingTypeEnum.WingOfGranite,
        WingTypeEnum.WingOfTransfusion, WingTypeEnum.WingOfRedemption, WingTypeEnum.WingOfResolution, WingTypeEnum.WingOfNitroman,
        WingTypeEnum.WingNullSphere, WingTypeEnum.WingLastRedemption, WingTypeEnum.WingValkyrie, WingTypeEnum.WingKamikazeman,
    ];

    private const LentWingEnum First = LentWingEnum.WingOfHunter;

    /// <summary>A new one every day, until all have had their turn.</summary>
    public static LentWingEnum OfDay => First + (int)(TimeServer.ToDay % Models.Length);

    public static WingTypeEnum ModelOf(LentWingEnum wing) => Models[wing - First];

    public static SquadData Lend(SquadData squad) => squad.AircraftType < 1 || squad.WingType > 0 ? squad : squad with { WingType = (int)OfDay };

    /// <summary>None for a wing of the hangar. A lent one is plain, and as grown as the ship that starts.</summary>
    public static MemberPlan? PlanOf(int type)
    {
        var wing = (LentWingEnum)type;
        if (!Enum.IsDefined(wing)) return null;
        // The chosen slot may be empty; the first ship is everybody's.
        var ship = Math.Max(1, CacheGame.GetSquadData(CacheGame.GetStartSquad()).AircraftType);
        return new((int)ModelOf(wing), Rank.C, CacheGame.GetZizurShipLevel(ship)) { Template = $"{wing}" };
    }
}

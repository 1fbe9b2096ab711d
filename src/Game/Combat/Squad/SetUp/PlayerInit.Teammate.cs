/*
 * Builds the partner's side of a two-against-two fight from TeammateProfile, which must be set
 * before InitPlayerPvP2v2 runs. That method settles the member types for each slot, and
 * BuildPartner turns them into plans, has the campaign builders make the members, and dims the
 * results. Levels go on once the Squad exists, because the drone and wing steps take their members
 * from it. The finished squads land in sortSquads and are then handed to SquadsCore.
 */
namespace Quorvel.Game.Combat;

// The partner's squads in a co-op fight: their ranks and levels, none of our bonuses, and pale, so that nobody takes them for their own.
public sealed partial class PlayerInit
{
    private const float AlphaOfPartner = 0.66f;
    private const float AlphaOfPartnersFlames = 0.1f;
    private const string Exhaust = "particle_duoi";

    /// <summary>The partner's public profile; whoever found the partner puts it here before the level begins.</summary>
    public static PlayerDataUtil.PlayerProfileData? TeammateProfile { get; set; }

    private void InitPlayerPvP2v2()
    {
        // Without a profile nothing is built, and sortSquads stays as it was.
        if (TeammateProfile is not { } profile) return;
        // At most SlotCount squads are taken; a null or empty list yields one squad, in slot 0,
        // made by SelectedOf.
        SquadData[] saved = profile.squads is { Count: > 0 } squads ? [.. squads.Take(SquadChoice.SlotCount)] : [SelectedOf(profile)];
        // Ships and wings come one to a slot but drones two, left before right: slot 1 reads
        // drones[2] and drones[3].
        var (ships, drones, wings) = (CachePvp.HighestShip(saved, profile), CachePvp.HighestDrone(saved, profile), CachePvp.HighestWing(saved, profile));
        var known = saved.Select((_, i) =>
            new SquadData { AircraftType = ships[i], LeftDroneType = drones[2 * i], RightDroneType = drones[2 * i + 1], WingType = wings[i] });
        // A slot without a ship becomes null instead of being dropped, so the later slots keep
        // their numbers.
        sortSquads = InPlayOrder(known.Select((data, slot) => data.AircraftType > 0 ? BuildPartner(data, slot, profile) : null), profile.startSquad);
        SquadsCore.Instance?.InitTeammateSquad(sortSquads, profile.startSquad);
    }

    private Squad BuildPartner(SquadData data, int slot, PlayerDataUtil.PlayerProfileData profile)
    {
        var shipPlan = PlanOf(data.AircraftType, profile.listRankPlane, profile.listLevelPlane);
        var left = PlanOf(data.LeftDroneType, profile.listRankWingman, profile.listLevelWingmanNew);
        var right = PlanOf(data.RightDroneType, profile.listRankWingman, profile.listLevelWingmanNew);
        var wingPlan = PlanOf(data.WingType, profile.listRankWing, profile.listLevelWing);
        // The ship must be built before the wing, which takes ship.Object as its parent.
        var ship = InitAircraft2v2(Object, shipPlan);
        var squad = new Squad(data, slot, ship, InitLeftWingman2v2(left), InitRightWingman2v2(right), InitWingCampaign2v2(ship.Object, wingPlan));
        InitCarryOnItemAircraft2v2(ship, shipPlan.Level);
        InitCarryOnItemWingmanLeft2v2(squad, left.Level);
        InitCarryOnItemWingmanRight2v2(squad, right.Level);
        InitCarryOnItemWing2v2(squad.WingObject, wingPlan.Level);
        return squad;
    }

    private Aircraft InitAircraft2v2(SceneObject parent, MemberPlan plan)
    {
        var ship = Pale(InitAircraftCampaign(parent, plan))!;
        // Read after Pale, so Alpha holds the dimmed value; a ship without spr gets 1.
        ship.Alpha = ship.spr?.Tint.A ?? 1;
        if (ship.rangeColletItem != null) ship.rangeColletItem.Enabled = false;
        return ship;
    }

    private Wingman? InitLeftWingman2v2(MemberPlan plan) => Pale(InitLeftWingmanCampaign(plan));

    private Wingman? InitRightWingman2v2(MemberPlan plan) => Pale(InitRightWingmanCampaign(plan));

    private Wing? InitWingCampaign2v2(SceneObject parent, MemberPlan plan)
    {
        var worn = Pale(InitWingCampaign(parent, plan));
        // The first pass covers what hangs under the wing's own object; the level holder gets a
        // pass of its own.
        if (worn?.LevelHolder is { } holder) Pale(holder);
        return worn;
    }

    /// <summary>
    /// SetHpStart stays last: it fills health to maxHP as it stands at that moment, so whatever
    /// raises the maximum belongs before it.
    /// </summary>
    private static void InitCarryOnItemAircraft2v2(Aircraft ship, int level)
    {
        ship.AddUsingSkillTime();
        ship.AddWeaponLevels(level);
        ship.InitDataByRank();
        ship.SetHpStart();
    }

    private static void InitCarryOnItemWingmanLeft2v2(Squad squad, int level) => GrowPartnersDrone(squad.LDroneObject, level);

    private static void InitCarryOnItemWingmanRight2v2(Squad squad, int level) => GrowPartnersDrone(squad.RDroneObject, level);

    private static void GrowPartnersDrone(Wingman? drone, int level)
    {
        drone?.AddPowerLevel(level);
        drone?.InitDataByRank();
    }

    private static void InitCarryOnItemWing2v2(Wing? worn, int level)
    {
        worn?.LoadUsingSkillTime_Number();
        worn?.AddPowerLevel(level);
        worn?.InitDataByRank();
    }

    private static SquadData SelectedOf(PlayerDataUtil.PlayerProfileData profile) => new()
    {
        AircraftType = CachePvp.HighestShip(profile), LeftDroneType = CachePvp.HighestWingmanLeft(profile),
        RightDroneType = CachePvp.HighestWingmanRight(profile), WingType = CachePvp.HighestWing(profile),
    };

    // The lists come from another machine, and may be short or missing.
    private static MemberPlan PlanOf(int type, int[]? ranks, int[]? levels) => type < 1 ? default : new(
        type, (Rank)Math.Clamp(ranks?.ElementAtOrDefault(type - 1) ?? 0, 0, (int)Rank.X6), Math.Max(0, levels?.ElementAtOrDefault(type - 1) ?? 0));

    private static T? Pale<T>(T? member) where T : Behaviour
    {
        if (member != null) Pale(member.Object);
        return member;
    }

    /// <summary>
    /// Multiplies the alpha already there, so half-clear parts stay clearer than solid ones: 0.5
    /// becomes 0.33. A second pass over the same part would dim it again, 1 to 0.66 to about 0.44.
    /// </summary>
    private static void Pale(SceneObject part)
    {
        // Inactive parts are included, or those switched on later in the fight would show at full
        // strength.
        foreach (var drawn in part.GetAll<Drawable>(alsoInactive: true))
            if (drawn is ITinted picture)
                picture.Tint = picture.Tint.WithAlpha(picture.Tint.A
                    * (drawn is Particles || drawn.Object.Parent?.Name == Exhaust ? AlphaOfPartnersFlames : AlphaOfPartner));
    }
}

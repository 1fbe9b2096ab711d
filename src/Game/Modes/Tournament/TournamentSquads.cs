namespace Quorvel.Game.Modes;

/// <summary>In a tournament everybody flies squads of their own choosing, all fully grown, and no pilot.</summary>
public sealed class TournamentSquads : SquadChoice
{
    private const int Level = 420;
    private const int WingLevel = 330;

    public override bool Applies => IsMode(GameContext.ModeGamePlay.Tournament);

    public override int StartSlot => CacheGame.GetStartQuadTournament();

    public override bool AllowsPilot => false;

    public override IReadOnlyList<SquadData?> Slots() => [.. Enumerable.Range(0, SlotCount).Select(CacheGame.GetSquadDataTournament)];

    public override MemberPlan Ship(int type) => new(type, Rank.X6, Level);

    public override MemberPlan Drone(int type, bool isLeft) => new(type, Rank.X6, Level);

    public override MemberPlan Wing(int type) => new(type, Rank.X6, WingLevel);

    /// <summary>The own profile with what flies here in place of the hangar's squads.</summary>
    public static PlayerDataUtil.PlayerProfileData OwnProfile()
    {
        var profile = PlayerDataUtil.GetPlayerProfileData();
        profile.squads = [.. Enumerable.Range(0, SlotCount).Select(CacheGame.GetSquadDataTournament)];
        foreach (var ranks in new[] { profile.listRankPlane, profile.listRankWingman, profile.listRankWing }) Array.Fill(ranks ?? [], (int)Rank.X6);
        foreach (var levels in new[] { profile.listLevelPlane, profile.listLevelWingmanNew }) Array.Fill(levels ?? [], Level);
        Array.Fill(profile.listLevelWing ?? [], WingLevel);
        return profile;
    }
}

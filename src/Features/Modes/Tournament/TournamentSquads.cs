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
}

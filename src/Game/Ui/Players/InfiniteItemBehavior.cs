/*
 * Fits one reusable row to the board named by Mode. SetData first switches the groups of objects,
 * lets the base class fill in the player, and then adjusts what differs by board: the rank, the
 * caption beside the cup, the VIP badge and the place of the title.
 */
namespace Quorvel.Game.Ui;

/// <summary>A row of the world's boards: of all its figures it shows those of the board that came last.</summary>
public sealed class InfiniteItemBehavior : LeaderboardRow
{
    private const float BesideVip = 145, WithoutVip = 24;

    public SceneObject itemPVP = null!, otherItemPvp1 = null!, otherItemPvp2 = null!, otherItemTournament = null!;
    public SceneObject item2v2 = null!, otherItem2v2 = null!;
    public Picture sRankPvp = null!;
    public Label lRankPvp = null!;
    public Grid medalGrid = null!;

    public override void SetData(Player shown)
    {
        // Relies on the order of the enum: for modes after tournament the groups stay as they are.
        if (Mode <= LeaderboardMode.tournament) ShowGroups();
        generalInfo.rankvip.canReposition = false;
        base.SetData(shown);
        medalGrid.Arrange();
        if (Mode == LeaderboardMode.pvp) ShowRank(shown.playerLevel);
        // The number stands beside the cup.
        if (Mode == LeaderboardMode.tournament) lElo.Text = ScriptLocalization.elo_key;
        if (Mode != LeaderboardMode.home) generalInfo.rankvip.SetRankVialevel(null);
        if (Mode is not (LeaderboardMode.pvp or LeaderboardMode._2v2)) return;
        var title = Mode == LeaderboardMode.pvp ? otherItemPvp1 : otherItem2v2;
        // X is set outright, not shifted, so a reused row does not drift: 145 for a player with
        // vip, 24 for one without.
        title.LocalPosition = title.LocalPosition with { X = shown.vip != 0 ? BesideVip : WithoutVip };
    }

    private void ShowGroups()
    {
        item.Active = Mode == LeaderboardMode.home;
        itemPVP.Active = Mode is LeaderboardMode.pvp or LeaderboardMode.tournament;
        otherItemPvp1.Active = otherItemPvp2.Active = Mode == LeaderboardMode.pvp;
        otherItemTournament.Active = Mode == LeaderboardMode.tournament;
        item2v2.Active = otherItem2v2.Active = Mode == LeaderboardMode._2v2;
        generalInfo.verticalLayout.Gap.Y = Mode switch { LeaderboardMode.home => 4, LeaderboardMode.tournament => 7, _ => 2 };
    }

    private void ShowRank(PlayerLevel? level)
    {
        // A code that the dictionary lacks gives 0, which empties the label and hides the picture.
        var rank = CachePvp.dictionaryRank.GetValueOrDefault(level?.code ?? "");
        lRankPvp.PlainText = rank > 0 ? $"{(MedalRankTitle)rank} {level!.name}" : "";
        sRankPvp.Object.Active = rank > 0;
        sRankPvp.Sprite = $"PVP_rank_{rank}";
        // Comes after the sprite is set, because the size is taken from it; the scale then halves
        // what is drawn.
        sRankPvp.TakeNaturalSize();
        sRankPvp.Object.LocalScale = new Vector2(0.5f);
    }
}

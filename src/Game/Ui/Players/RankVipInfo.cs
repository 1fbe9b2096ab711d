/*
 * Shows or hides the rank and VIP badges for a player and lays them out again in their table.
 * SetInfo runs both halves: LevelOf picks the level that fits the duel on screen, SetRankVialevel
 * turns its code into a rank number, and SetRank draws it; SetVip does the same from VIP points.
 * Each half can also be called alone.
 */
namespace Quorvel.Game.Social;

/// <summary>The badges beside a player's name: VIP level, and rank in the kind of duel on screen.</summary>
public sealed class RankVipInfo : Behaviour
{
    private const float RankScale = 0.35f;

    public Label? lVip;
    public Label lRank = null!;
    public Picture sVip = null!, sRank = null!;
    public Table table = null!;

    /// <summary>Off for rows that never show a rank.</summary>
    public bool rankEnable = true;

    /// <summary>
    /// When off, changes leave the layout alone until Reposition is called from outside.
    /// </summary>
    public bool canReposition = true;

    public RankVipInfo SetInfo(Player? player)
    {
        // Without a player the whole object is hidden and the badges keep their old content.
        Object.Active = player != null;
        if (player == null) return this;
        SetRank(player);
        return SetVip(player);
    }

    public void SetRank(Player? player)
    {
        // A player without any level gets a blank one, so the rank badge stays; only a missing
        // player removes it.
        if (player == null) SetRankVialevel(null);
        else SetRankVialevel(LevelOf(player) ?? new PlayerLevel { code = "", name = "" });
    }

    /// <summary>None takes the rank away.</summary>
    public void SetRankVialevel(PlayerLevel? level)
    {
        lRank.Object.Active = sRank.Object.Active = rankEnable && level != null;
        // A code that the dictionary lacks gives rank 0.
        if (level != null) SetRank(CachePvp.dictionaryRank.GetValueOrDefault(level.code ?? ""), level.name);
        else Changed();
    }

    public void SetRank(int rank, string? name)
    {
        if (!rankEnable) return;
        // The cast looks the rank number up in the dictionary and translates its code; an unlisted
        // number reads "unknown".
        lRank.PlainText = $"{(MedalRankTitle)rank} {name}";
        sRank.Sprite = $"PVP_rank_{rank}";
        // Must follow the sprite change, so that the size is that of the new image before it is
        // scaled down.
        sRank.TakeNaturalSize();
        sRank.Object.LocalScale = new Vector2(RankScale);
        Changed();
    }

    /// <summary>None takes the badge away.</summary>
    public RankVipInfo SetVip(Player? player) => SetVip(player?.vip ?? 0);

    public RankVipInfo SetVip(int points)
    {
        var level = CachePvp.GetVipFromVipPoint(points);
        sVip.Object.Active = level > 0;
        // Sprite numbers start at 0: level 3 uses Icon__VIP_2, and level 0 has no badge.
        if (level > 0) sVip.Sprite = $"Icon__VIP_{level - 1}";
        if (lVip.Alive()) (lVip.Object.Active, lVip.Text) = (level > 0, ScriptLocalization.vip_key.Replace("%{number}", $"{level}"));
        Changed();
        return this;
    }

    public void Reposition() => table.Arrange();

    /// <summary>The last board's kind outlives the board, and counts only for its own rows.</summary>
    private LeaderboardMode KindOnScreen => PopupRegistry.Current?.onlineManager?.currentExtraPopup switch
    {
        ExtraPopup.tournament => LeaderboardMode.tournament,
        ExtraPopup._2v2 => LeaderboardMode._2v2,
        _ when SCLeaderboard.leaderboardMode is LeaderboardMode.tournament or LeaderboardMode._2v2
            && Object.GetInParent<LeaderboardRow>() == null => LeaderboardMode.home,
        _ => SCLeaderboard.leaderboardMode,
    };

    /// <summary>
    /// An open tournament or 2v2 lobby decides before the board's mode does. Only pvpCompetition
    /// prefers the usual level and falls back to the 2v2 one.
    /// </summary>
    private PlayerLevel? LevelOf(Player player) => KindOnScreen switch
    {
        LeaderboardMode.tournament => player.megaPlayerLevel ?? player.playerLevel,
        LeaderboardMode._2v2 => player.pvp2vs2PlayerLevel ?? player.playerLevel,
        LeaderboardMode.pvpCompetition => player.playerLevel ?? player.pvp2vs2PlayerLevel,
        _ => player.playerLevel,
    };

    private void Changed()
    {
        if (canReposition) Reposition();
    }
}

namespace Mp.Pvp;

/// <summary>A stretch of a board, and the own place on it.</summary>
public sealed class Rank(int type, List<Player> players)
{
    public int myRank, from, to;
    public int type = type;
    public List<Player> players = players;
}

/// <summary>A player as a flat row of a ranking. The id is who it is.</summary>
public sealed class PlayerRanking
{
    public string id = "", code = "", name = "", country = "", facebookId = "", avatar = "", spriteAvatar = "";
    public int win, lose, exp, medal, gold, ranking;
    public long levelValue;

    public override bool Equals(object? obj) => obj is PlayerRanking other && other.id == id;

    public override int GetHashCode() => id.GetHashCode(StringComparison.Ordinal);
}

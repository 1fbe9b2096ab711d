namespace Quorvel.Game.Modes;

/// <summary>The ranks of the duels: ten points light a medal, and ten more after the last lead to the next division.</summary>
public static class DuelLadder
{
    public const int FirstRating = 1000, PointsAMedal = 10, Divisions = 39, RewardsADivision = 5;

    private static readonly string[] Numerals = ["I", "II", "III", "IV", "V"];

    /// <summary>From 1; a code that this game does not know counts as the lowest.</summary>
    public static int RankOf(string? code) => CachePvp.dictionaryRank.GetValueOrDefault(code ?? "", 1);

    public static int SlotsOf(string? code) => Math.Min(RankOf(code) + 2, 5);

    /// <summary>"I" is 1, and so is what is no numeral.</summary>
    public static int ValueOf(string? division) => Math.Max(0, Array.IndexOf(Numerals, division?.ToUpperInvariant())) + 1;

    /// <summary>From 0, the lowest division of the lowest rank.</summary>
    public static int PositionOf(string? code, string? division) => Numerals.Length * RankOf(code) - 1 - ValueOf(division);

    public static string TitleOf(string? code, string? division) => $"{(MedalRankTitle)RankOf(code)} {Numerals[ValueOf(division) - 1]}";

    public static string EmblemOf(string? code) => $"PVP_rank_{RankOf(code)}";

    public static PlayerLevel At(int rating)
    {
        var points = Math.Max(0, rating - FirstRating);
        for (var position = 0; ; position++)
        {
            var (rank, step) = Math.DivRem(position + 1, Numerals.Length);
            var code = CachePvp.dictionaryRank.First(known => known.Value == rank + 1).Key;
            var span = PointsAMedal * (SlotsOf(code) + 1);
            if (points < span || position == Divisions - 1)
                return new() { code = code, name = Numerals[^(step + 1)], elo = rating, medal = Math.Min(SlotsOf(code), points / PointsAMedal) };
            points -= span;
        }
    }
}

namespace Quorvel.Game.Net;

/// <summary>The own standing in one kind of duel, to work on.</summary>
public sealed class ObscuredPlayerLevel
{
    public string code = "BRONZE";
    public string? name = "IV";
    public int medal, exp, trophy;
    public int elo = 1000;
    public List<int> claimReward = [];

    public static implicit operator ObscuredPlayerLevel(PlayerLevel record) => Twin.Of<ObscuredPlayerLevel>(record);

    public static implicit operator PlayerLevel(ObscuredPlayerLevel copy) => Twin.Of<PlayerLevel>(copy);
}

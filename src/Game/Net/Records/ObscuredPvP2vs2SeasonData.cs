namespace Quorvel.Game.Net;

/// <summary>The own season of duels two against two, to work on.</summary>
public sealed class ObscuredPvP2vs2SeasonData
{
    public string? chestName;
    public int score, win, lose;

    public static implicit operator ObscuredPvP2vs2SeasonData(PvP2vs2SeasonData record) => Twin.Of<ObscuredPvP2vs2SeasonData>(record);

    public static implicit operator PvP2vs2SeasonData(ObscuredPvP2vs2SeasonData copy) => Twin.Of<PvP2vs2SeasonData>(copy);
}

namespace Quorvel.Game.Net;

// What these classes offer besides, and the game itself never calls.

public static partial class QVNetExtensions
{
    public static int GetBonus(this Player player) => player.win % 10;

    /// <summary>Two small letters, as the flags are called.</summary>
    public static string FixedCountry(this Player player)
    {
        var country = (player.country ?? "").ToLowerInvariant();
        return country.Length > 2 ? country[..2] : country;
    }

    public static string GetWinrateText2v2(this Player player) => Text(player.GetWinrate2v2());

    public static float GetWinrate2v2(this Player player) => player.pvP2vs2SeasonData.GetWinrate2v2();
}

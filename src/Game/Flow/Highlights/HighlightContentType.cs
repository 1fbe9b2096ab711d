namespace Quorvel.Game.Flow;

/// <summary>What the day's highlights can show; the numbers are part of the save.</summary>
public enum HighlightContentType
{
    None = 0, X2Gem = 1, GrowingPack = 2, MidAutumn = 3, MidAutumnLogin = 4, DuckRace = 5, Event7Day = 6, Halloween = 7, ClimbTower = 8,
    Thanksgiving = 9, BlackFriday = 10, CyberMonday = 11, Christmas = 12, LuckyChristmas = 13, LoginSaleChristmas = 14, LunarNewYear2024 = 15,
}

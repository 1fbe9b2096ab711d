/*
 * Numbers the pilots from 1 to 20 without a gap and keeps 0, the default value, for none.
 */
namespace Quorvel.Game.Data;

/// <summary>The pilots that can be recruited.</summary>
public enum PilotTypeEnum
{
    None = 0, Georges = 1, Antoine = 2, Maryse = 3, Constantin = 4, Charles = 5, Amelia = 6, Richard = 7, Jimmy = 8,
    Misa = 9, Hiroyoshi = 10, Saburo = 11, Minoru = 12, MinJun = 13, SeoJun = 14, SeoYeon = 15, Yejun = 16, Erick = 17,
    Hanna = 18, Gotthard = 19, Hermann = 20,
}

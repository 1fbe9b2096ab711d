namespace Quorvel.Game.Core;

public static partial class PelloGeneralExtension
{
    /// <summary>0 R, 1 SR, 2 SSR; -1 for no pilot.</summary>
    public static int rarity(int idPilot) => idPilot < 0 ? -1 : PilotSheetSource.Get(idPilot).rarity;

    /// <summary>The bonus that the pilot is best at; -1 for no pilot.</summary>
    public static int forteID(int idPilot) => idPilot == 0 ? -1 : PilotSheetSource.Get(idPilot).forteIndex;

    /// <summary>Ships on which the pilot's forte counts; none for no pilot.</summary>
    public static int[]? forteList(int idPilot) => idPilot == 0 ? null : [.. PilotSheetSource.Get(idPilot).forte];
}

namespace Quorvel.Game.Core;

/// <summary>A pilot's boosters in a level, and the kind of passive that they belong to.</summary>
public sealed record Passive(int idPassive, int[] passive);

public static partial class PelloGeneralExtension
{
    /// <summary>0 R, 1 SR, 2 SSR; -1 for no pilot.</summary>
    public static int rarity(int idPilot) => idPilot < 0 ? -1 : PilotSheetSource.Get(idPilot).rarity;

    /// <summary>An empty record counts as R.</summary>
    public static int rarity(this PilotData pilotData) => pilotData.id == 0 ? 0 : rarity(pilotData.id);

    public static int rarity(this ObscuredPilotData pilotData) => pilotData.id == 0 ? 0 : rarity(pilotData.id);

    public static int nation(this PilotData pilotData) => pilotData.id == 0 ? 0 : PilotSheetSource.Get(pilotData.id).nation;

    /// <summary>Of the pilot at a place of the roster; 0 for an empty one.</summary>
    public static int star(int indexPilot) => QuibCacheGame.GetOnePilotFromList(indexPilot)?.star ?? 0;

    /// <summary>The bonus that the pilot is best at; -1 for no pilot.</summary>
    public static int forteID(int idPilot) => idPilot == 0 ? -1 : PilotSheetSource.Get(idPilot).forteIndex;

    /// <summary>Ships on which the pilot's forte counts; none for no pilot.</summary>
    public static int[]? forteList(int idPilot) => idPilot == 0 ? null : [.. PilotSheetSource.Get(idPilot).forte];

    public static Passive? boosterList(int idPilot) =>
        idPilot == 0 ? null : new Passive(PilotSheetSource.Get(idPilot).IdPassive, [.. PilotSheetSource.Get(idPilot).Passive]);
}

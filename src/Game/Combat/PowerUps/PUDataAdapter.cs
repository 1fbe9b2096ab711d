/*
 * Keeps one JSON record for each owned power-up kind, stored through AntiCheat under a key made
 * from the kind's name. A change reads the record, alters it and writes it back whole, as nothing
 * is cached here. GetTexts and SetTexts carry the same records as raw texts.
 */
using System.Globalization;

namespace Quorvel.Game.Combat;

/// <summary>The power-ups that the player owns and chooses before a level.</summary>
public static class PUDataAdapter
{
    /// <summary>
    /// Takes the values 30 to 39. Shield (23) lies outside, so the two list methods leave it out
    /// and GetTexts adds it by hand.
    /// </summary>
    private static readonly powerupName[] Kinds = [.. Enum.GetValues<powerupName>().Where(kind => kind is >= powerupName.hpUp and <= powerupName.heart)];

    /// <summary>None for a kind that the player never had.</summary>
    public static PUOutgameData? GetPUOutgame(powerupName name) => StoredJson.Read<PUOutgameData>(KeyOf(name), GetStringPUOutgame(name));

    public static string GetStringPUOutgame(powerupName name) => AntiCheat.GetString(KeyOf(name));

    public static void SetPuOutGame(PUOutgameData data) => AntiCheat.SetString(KeyOf(data.name), StoredJson.Write(data));

    public static void AddPuOutgame(powerupName name, int level, int numberAdd)
    {
        var data = GetPUOutgame(name) ?? new PUOutgameData { name = name };
        var key = level.ToString(CultureInfo.InvariantCulture);
        // A negative numberAdd takes away, but the count stops at zero: 2 held and -5 added leaves
        // 0.
        data.totalbyLevel[key] = Math.Max(0, data.totalbyLevel.GetValueOrDefault(key) + numberAdd);
        data.maxLevel = Math.Max(data.maxLevel, level);
        SetPuOutGame(data);
    }

    public static List<PUOutgameData> GetAllPuOutgame() => [.. Kinds.Select(GetPUOutgame).OfType<PUOutgameData>()];

    public static List<PUOutgameData> GetAllPuOutgameChoose() => [.. GetAllPuOutgame().Where(data => data.isChoosen)];

    /// <summary>All records as texts, the way the whole state carries them.</summary>
    internal static string[] GetTexts() => [GetStringPUOutgame(powerupName.shield), .. Kinds.Select(GetStringPUOutgame)];

    internal static void SetTexts(string[] texts)
    {
        // Each record is stored by its own name, so the order of the texts doesn't matter; a text
        // that gives no record is skipped.
        foreach (var text in texts)
            if (StoredJson.Read<PUOutgameData>("Powerup_outgame", text) is { } data) SetPuOutGame(data);
    }

    private static string KeyOf(powerupName name) => $"Powerup_outgame_{name}";
}

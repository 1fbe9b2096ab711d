/*
 * Turns a power-up's name into what its card and slot show, and its level into the text of its
 * value. Of is a fixed lookup that gives null for a name it does not list, so its result must be
 * checked. ValueOf reads the power-up's sheet row by the enum's number, except for health.
 */
namespace Quorvel.Game.Meta;

/// <summary>How a power-up that is picked before a level is shown, on its card and in its slot.</summary>
internal sealed record PowerupLook(string Icon, string Title, string Term, string CardColour, string? SlotColour = null, string? SlotTitle = null)
{
    public const int MostPicked = 3;

    public static PowerupLook? Of(powerupName name) => name switch
    {
        powerupName.atkUp => new("sItemBuff_Atk1", "ATK Up", "atk_up", "DA2222", "CE2424"),
        powerupName.spdUp => new("sItemsBuff_SPD1", "SPD Up", "spd_up", "F9A01A", "FF9F1A"),
        powerupName.defUp => new("ItemsBuff_DefUp", "DEF Up", "def_up", "3275C2"),
        powerupName.cdrUp => new("ItemsBuff_CDR1", "CDR Up", "cdr_up", "109C31"),
        powerupName.goldUp => new("ItemsBuff_GoldBuff", "Gold Up", "gold_up", "BC7228"),
        powerupName.minionDefDown => new("ItemsBuff_EDebuffA", "Minion DEF Down", "minion_def_down", "187339", SlotTitle: "Minion Def Down"),
        powerupName.minionBossDefDown => new("ItemsBuff_EDebuffB", "Miniboss DEF Down", "miniboss_def_down", "B16533"),
        powerupName.bossDefDown => new("ItemsBuff_EDebuffC", "Boss DEF Down", "boss_def_down", "A11B28"),
        powerupName.hpUp or powerupName.heart => new("sItemsBuff_HP1", "HP Up", "hp_up", "5BBF38", "5AC035"),
        _ => null,
    };

    /// <summary>What the fight applies at that level, with its unit.</summary>
    public static string ValueOf(powerupName name, int level)
    {
        // Health has one share for every level, so neither the level nor the sheet is consulted.
        if (name is powerupName.hpUp or powerupName.heart) return $"{100 * PuChosen.ShareOfHealth}%";
        var values = DamageItemPowerupOutGameSheetSource.Get((int)name).Value;
        // Level 1 reads entry 0. Levels below 1 also read entry 0, and those past the table read
        // its last.
        var value = values[Math.Clamp(level - 1, 0, values.Length - 1)];
        // Cooldown is in seconds and printed unscaled; the others are fractions, so 0.125 becomes
        // "12.5%".
        return name == powerupName.cdrUp ? $"{value} s" : $"{100 * value:0.#}%";
    }
}

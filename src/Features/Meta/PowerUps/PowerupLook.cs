namespace Quorvel.Game.Meta;

/// <summary>How a power-up that is picked before a level is shown, on its card and in its slot.</summary>
internal sealed record PowerupLook(string Icon, string Term, string CardColour, string? SlotColour = null)
{
    public const int MostPicked = 3;

    public string Title => LocalizationManager.GetTranslation("power_" + Term);

    /// <summary>Some slots write it in another way.</summary>
    public string SlotTitle => LocalizationManager.GetTranslation($"power_{Term}_slot", Title);

    public static PowerupLook? Of(powerupName name) => name switch
    {
        powerupName.atkUp => new("sItemBuff_Atk1", "atk_up", "DA2222", "CE2424"),
        powerupName.spdUp => new("sItemsBuff_SPD1", "spd_up", "F9A01A", "FF9F1A"),
        powerupName.defUp => new("ItemsBuff_DefUp", "def_up", "3275C2"),
        powerupName.cdrUp => new("ItemsBuff_CDR1", "cdr_up", "109C31"),
        powerupName.goldUp => new("ItemsBuff_GoldBuff", "gold_up", "BC7228"),
        powerupName.minionDefDown => new("ItemsBuff_EDebuffA", "minion_def_down", "187339"),
        powerupName.minionBossDefDown => new("ItemsBuff_EDebuffB", "miniboss_def_down", "B16533"),
        powerupName.bossDefDown => new("ItemsBuff_EDebuffC", "boss_def_down", "A11B28"),
        powerupName.hpUp or powerupName.heart => new("sItemsBuff_HP1", "hp_up", "5BBF38", "5AC035"),
        _ => null,
    };

    /// <summary>What the fight applies at that level, with its unit.</summary>
    public static string ValueOf(powerupName name, int level)
    {
        if (name is powerupName.hpUp or powerupName.heart) return PercentText.OfShare(PuChosen.ShareOfHealth);
        var values = DamageItemPowerupOutGameSheetSource.Get((int)name).Value;
        var value = values[Math.Clamp(level - 1, 0, values.Length - 1)];
        return name == powerupName.cdrUp ? TimeUnits.SecondsApart(value) : PercentText.Of($"{100 * value:0.#}");
    }
}

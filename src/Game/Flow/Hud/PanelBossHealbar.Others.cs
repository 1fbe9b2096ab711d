namespace Quorvel.Game.Flow;

// The clan war's bar, and the shields under both bars.
public sealed partial class PanelBossHealbar
{
    public Panel bgHealbar_BorderClanWar = null!;
    public ProgressBar bgHealbar_FilledClanWar = null!, bgHealbar_FilledClanWarTemp = null!;
    public Label lNumber = null!, lPercentHP = null!;
    public ProgressBar bgHealbarShield_Filled = null!, bgHealbarShield_FilledClanWar = null!;

    private static readonly string[] color = ["bar_boss_fill_1", "bar_boss_fill_4", "bar_boss_fill_3", "bar_boss_fill_2"];

    private int numberOld;
    private int _clanColour;
    private Shield _shield, _clanShield;

    /// <summary>The number counts the full bars behind the one that is shown.</summary>
    public void ShowBossHealbarClanWar(long currHPBoss, long maxHPBoss, int number, int percentHP)
    {
        bgHealbar_BorderClanWar.Object.Active = true;
        (numberOld, _clanColour) = (number, 0);
        ChangeBossHealbarClanWar(currHPBoss, maxHPBoss, number, percentHP);
    }

    public void ChangeBossHealbarClanWar(long currHPBoss, long maxHPBoss, int number, int percentHP)
    {
        if (number != numberOld) (numberOld, _clanColour) = (number, (_clanColour + 1) % (color.Length - 1));
        (lNumber.Text, lPercentHP.Text) = ($"x{number}", $"{percentHP}%");
        (bgHealbar_FilledClanWar.Value, bgHealbar_FilledClanWar.FillSprite) = (ShareOf(currHPBoss, maxHPBoss), number == 0 ? colorNewEnd : color[_clanColour]);
        (bgHealbar_FilledClanWarTemp.Value, bgHealbar_FilledClanWarTemp.FillSprite) = (number == 0 ? 0 : 1, color[_clanColour + 1]);
    }

    public void HideBossHealbarClanWar() => bgHealbar_BorderClanWar.Object.Active = false;

    /// <summary>A shield that breaks when its share falls to the point.</summary>
    public void ShowBossShield(float point, long currentHPShield, long maxHPShield) => _shield = Shield.Raise(bgHealbarShield_Filled, point, currentHPShield, maxHPShield);

    /// <summary>The action runs when it has broken.</summary>
    public void ChangeBossShield(long currentHP, long maxHP, Action? action = null) => _shield.Change(bgHealbarShield_Filled, currentHP, maxHP, action);

    public void HideBossShield() => bgHealbarShield_Filled.Object.Active = false;

    public void ShowBossShieldClanWar(float point, long currentHPShield, long maxHPShield) =>
        _clanShield = Shield.Raise(bgHealbarShield_FilledClanWar, point, currentHPShield, maxHPShield);

    public void ChangeBossShieldClanWar(long currentHP, long maxHP, Action? action = null) => _clanShield.Change(bgHealbarShield_FilledClanWar, currentHP, maxHP, action);

    public void HideBossShieldClanWar() => bgHealbarShield_FilledClanWar.Object.Active = false;

    /// <summary>Its bar shows what is left until it breaks: a share of the whole health would mean nothing beside one bar of many.</summary>
    private readonly record struct Shield(float BreaksAt, float RaisedAt)
    {
        public static Shield Raise(ProgressBar bar, float point, long current, long full)
        {
            (bar.Object.Active, bar.Value) = (true, 1);
            return new Shield(point, (float)current / full);
        }

        public void Change(ProgressBar bar, long current, long full, Action? whenBroken)
        {
            var share = (float)current / full;
            bar.Value = RaisedAt > BreaksAt ? Math.Clamp((share - BreaksAt) / (RaisedAt - BreaksAt), 0, 1) : 0;
            if (share > BreaksAt) return;
            bar.Object.Active = false;
            whenBroken?.Invoke();
        }
    }
}

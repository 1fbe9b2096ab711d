namespace Quorvel.Game.Flow;

// The clan war's bar, and the shields under both bars.
public sealed partial class PanelBossHealbar
{
    public Panel bgHealbar_BorderClanWar = null!;
    public ProgressBar bgHealbar_FilledClanWar = null!, bgHealbar_FilledClanWarTemp = null!;
    public Label lNumber = null!, lPercentHP = null!;
    public ProgressBar bgHealbarShield_Filled = null!, bgHealbarShield_FilledClanWar = null!;

    /// <summary>Over each shield's fill: the share at which it breaks.</summary>
    public ProgressBar BreakPoint = null!, BreakPointClanWar = null!;

    private static readonly string[] color = ["bar_boss_fill_1", "bar_boss_fill_4", "bar_boss_fill_3", "bar_boss_fill_2"];

    private int numberOld;
    private int _clanColour;

    private ShieldStrip Shield => new(bgHealbarShield_Filled, BreakPoint);

    private ShieldStrip ClanShield => new(bgHealbarShield_FilledClanWar, BreakPointClanWar);

    /// <summary>The number counts the full bars behind the one that is shown.</summary>
    public void ShowBossHealbarClanWar(long currHPBoss, long maxHPBoss, int number, int percentHP)
    {
        Show(bgHealbar_BorderClanWar, true);
        (numberOld, _clanColour) = (number, 0);
        ChangeBossHealbarClanWar(currHPBoss, maxHPBoss, number, percentHP);
    }

    public void ChangeBossHealbarClanWar(long currHPBoss, long maxHPBoss, int number, int percentHP)
    {
        if (number != numberOld) (numberOld, _clanColour) = (number, (_clanColour + 1) % (color.Length - 1));
        (lNumber.Text, lPercentHP.Text) = (KeptText.Of("x", number), PercentText.Of(percentHP));
        (bgHealbar_FilledClanWar.Value, bgHealbar_FilledClanWar.FillSprite) = (ShareOf(currHPBoss, maxHPBoss), number == 0 ? colorNewEnd : color[_clanColour]);
        (bgHealbar_FilledClanWarTemp.Value, bgHealbar_FilledClanWarTemp.FillSprite) = (number == 0 ? 0 : 1, color[_clanColour + 1]);
    }

    /// <summary>A shield that breaks when its share falls to the point.</summary>
    public void ShowBossShield(float point, long currentHPShield, long maxHPShield) => Shield.Raise(point, currentHPShield, maxHPShield);

    /// <summary>The action runs when it has broken.</summary>
    public void ChangeBossShield(long currentHP, long maxHP, Action? action = null) => Shield.Change(currentHP, maxHP, action);

    public void HideBossShield() => bgHealbarShield_Filled.Object.Active = false;

    public void ShowBossShieldClanWar(float point, long currentHPShield, long maxHPShield) => ClanShield.Raise(point, currentHPShield, maxHPShield);

    public void ChangeBossShieldClanWar(long currentHP, long maxHP, Action? action = null) => ClanShield.Change(currentHP, maxHP, action);

    public void HideBossShieldClanWar() => bgHealbarShield_FilledClanWar.Object.Active = false;

    /// <summary>A strip for the boss's whole health: the shield is what reaches beyond the break point.</summary>
    private readonly record struct ShieldStrip(ProgressBar Fill, ProgressBar Point)
    {
        public void Raise(float point, long current, long full) => (Fill.Object.Active, Fill.Value, Point.Value) = (true, ShareOf(current, full), point);

        public void Change(long current, long full, Action? whenBroken)
        {
            Fill.Value = ShareOf(current, full);
            if ((float)current / full > Point.Value) return;
            Fill.Object.Active = false;
            whenBroken?.Invoke();
        }
    }
}

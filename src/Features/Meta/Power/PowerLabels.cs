namespace Quorvel.Game.Meta;

/// <summary>A squad's power and its bonus; they count to each new value, and a tap tells where they come from.</summary>
public sealed class BtnInfoPower : Behaviour
{
    private const float SecondsAPoint = 0.003f;

    public Label iPowerBase = null!;
    public Label? iPowerBonus;
    public int scale = PowerParts.DisplayScale;

    private (int Power, int Bonus)? _shown;

    public DataPower? dataPower { get; set; }

    public void ShowPower(int power, int bonus)
    {
        // One change is told several times, and goes on counting.
        if (_shown == (power, bonus)) return;
        var (oldPower, oldBonus) = _shown ?? default;
        Count(iPowerBase, "", oldPower * scale, power * scale);
        if (iPowerBonus != null) Count(iPowerBonus, "+", oldBonus * scale, bonus * scale);
        _shown = (power, bonus);
    }

    public void ShowPower_2(int power, int bonus) => iPowerBase.Text = CalculatePower.FormatSum(power * scale, bonus * scale);

    public void OnClick()
    {
        if (dataPower != null && HomeWays.IsOnline() && !PopupStageManager.isWaiting)
            PopupRegistry.Current?.GetPopup<PopupInfoPower>()?.SetIconSquad(dataPower).SetDataShow(scale).ShowPopup();
    }

    internal static void Count(Label label, string sign, int from, int to)
    {
        Tweens.CompleteAll(label);
        label.Text = sign + CalculatePower.FormatNumber(from);
        if (from != to) label.DOUILabelInt(from, to, MathF.Min(to * SecondsAPoint, 1), value => sign + CalculatePower.FormatNumber(value)).Real();
    }
}

/// <summary>One row of the breakdown.</summary>
public sealed class ItemInfoBaseBonus : Behaviour
{
    public Label lBase = null!, lBonus = null!;

    public void SetValue(int power, int bonus)
    {
        BtnInfoPower.Count(lBase, "", 0, power);
        BtnInfoPower.Count(lBonus, "+", 0, bonus);
    }
}

/// <summary>The power now, and what the next rank adds.</summary>
public sealed class InfoPowerEvolve : Behaviour
{
    public Label lPower = null!;

    public void ShowPower(HangarShelf shelf, int type, Rank rank, int level)
    {
        var (now, next) = (CalculatePower.GetPower(shelf, type, rank, level), CalculatePower.GetPower(shelf, type, rank + 1, level));
        lPower.Text = CalculatePower.FormatSum(now.Base + now.Bonus, next.Base + next.Bonus - now.Base - now.Bonus);
    }
}

/// <summary>The power of one of the three in the lab.</summary>
public sealed class InfoPowerMerge : Behaviour
{
    public Label lPower = null!;

    public void ShowPower(HangarShelf shelf, int type, Rank rank, int level)
    {
        var (power, bonus) = CalculatePower.GetPower(shelf, type, rank, level);
        lPower.Text = CalculatePower.FormatSum(power, bonus);
    }
}

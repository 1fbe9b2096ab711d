namespace Quorvel.Game.Combat;

/// <summary>Calamity and Salvation: side by side they hit harder, and each gets a second gun.</summary>
public abstract class PairedWingman : Wingman
{
    /// <summary>The look that it takes beside its partner, from rank B.</summary>
    public SceneObject animatorExtra = null!;

    protected abstract WingmanTypeEnum Partner { get; }

    protected override bool FiresExtraGun => Twin?.wingmanType == Partner;

    protected override void ShowRank() => animatorExtra.Active = FiresExtraGun && HasSkillRank(Rank.B);

    protected int PowerIn<TRow>(ref int level) where TRow : class, ITableRow<int>, IKeyedRow, IPairedPowerRow, new()
    {
        var row = TableLevels.Row(TableStore<int, TRow>.Rows, ref level);
        return FiresExtraGun ? row.mainweapon_power_extra : row.mainweapon_power;
    }
}

/// <summary>Dark shots.</summary>
public sealed class Wingman8Calamity : PairedWingman
{
    protected override WingmanTypeEnum Partner => WingmanTypeEnum.Salvation;

    protected override int PowerAt(ref int level) => PowerIn<WingM8CalamitySheetSource>(ref level);
}

/// <summary>Bright shots.</summary>
public sealed class Wingman9Salvation : PairedWingman
{
    protected override WingmanTypeEnum Partner => WingmanTypeEnum.Calamity;

    protected override int PowerAt(ref int level) => PowerIn<WingM9SalvationSheetSource>(ref level);
}

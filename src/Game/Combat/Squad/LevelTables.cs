namespace Quorvel.Game.Combat;

/// <summary>A drone or wing whose power is the first column of a table.</summary>
public interface IHasPowerTable
{
    /// <summary>The power at a level, which stops at the table's last.</summary>
    int ReadPower(ref int level);
}

/// <summary>Names that table where the class is declared.</summary>
public interface IPowersFrom<TRow> : IHasPowerTable where TRow : class, ITableRow<int>, IKeyedRow, IPowerRow, new()
{
    int IHasPowerTable.ReadPower(ref int level) => TableLevels.Row(TableStore<int, TRow>.Rows, ref level).mainweapon_power;
}

/// <summary>A ship whose levels stand in a table.</summary>
public interface IHasShipTable
{
    int RowCount { get; }

    ShipLevel ReadRow(int level);
}

/// <summary>Names that table where the class is declared. The later ships' tables say nothing of lines and speeds.</summary>
public interface ILevelsFrom<TRow> : IHasShipTable where TRow : class, ITableRow<int>, IKeyedRow, IShipRow, new()
{
    int IHasShipTable.RowCount => TableStore<int, TRow>.Rows.Count;

    ShipLevel IHasShipTable.ReadRow(int level)
    {
        var row = TableStore<int, TRow>.Get(level);
        var guns = row as IShipGunRow;
        return new ShipLevel(row.mainweapon_power, guns?.mainweapon_quantity ?? 0, guns?.mainweapon_speed ?? 0, row.secondweapon_power,
            guns?.secondweapon_speed ?? 0,
            row.activeSkill_power, row.autoSkill_power, row.HP, row.damageCrash);
    }
}

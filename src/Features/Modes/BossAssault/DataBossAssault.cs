namespace Quorvel.Game.Modes;

/// <summary>One boss of an assault.</summary>
public sealed class MiniDataBossAssault
{
    public int indexBoss;

    /// <summary>What it has left, its full health at the chosen difficulty, and at the first.</summary>
    public long currentHp, maxHp, startHp;

    public MiniDataBossAssault() { }

    public MiniDataBossAssault(int indexBoss, long maxHp, long currentHp, long startHp)
    {
        this.indexBoss = indexBoss;
        this.maxHp = maxHp;
        this.currentHp = currentHp;
        this.startHp = startHp;
    }
}

/// <summary>The bosses of an assault, stage by stage.</summary>
public sealed class DataBossAssault
{
    public List<MiniDataBossAssault> miniDataBossAssaults = [];

    public static DataBossAssault? CreateFromData(string text) => StoredJson.Read<DataBossAssault>(nameof(DataBossAssault), text);

    public override string ToString() => StoredJson.Write(this);
}

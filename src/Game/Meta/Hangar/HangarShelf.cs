namespace Quorvel.Game.Meta;

/// <summary>All ships, all drones or all wings: what they are called, can do and cost. Only those that can fly already are offered.</summary>
public abstract class HangarShelf
{
    public static readonly HangarShelf Ships = new ShipShelf();
    public static readonly HangarShelf Drones = new DroneShelf();
    public static readonly HangarShelf Wings = new WingShelf();

    private int[]? _types;

    public IReadOnlyList<int> Types => _types ??= [.. AllTypes().Where(type => RowOf(type).Tier == 1 && Templates.Has(TemplateOf(type)))];

    public string NameOf(int type) => LocalizationManager.Has($"{PictureOf(type)}_name") ? LocalizationManager.GetTranslation($"{PictureOf(type)}_name") : RowOf(type).Name;

    public abstract string PictureOf(int type);

    /// <summary>Some look better at a higher rank.</summary>
    public string PictureOf(int type, Rank rank)
    {
        for (; rank > Rank.C; rank--)
            if (Sprites.Has($"{PictureOf(type)}_e{(int)rank}_idle_0")) return $"{PictureOf(type)}_e{(int)rank}_idle_0";
        return PictureOf(type);
    }

    /// <summary>A word on its weapon and its skill; empty where the picture says it all.</summary>
    public virtual string ArmsOf(int type) => "";

    public abstract bool IsOwned(int type);

    public abstract int LevelOf(int type);

    /// <summary>A higher rank lifts it.</summary>
    public abstract int HighestLevelOf(int type);

    public abstract HangarPrice PriceOfLevel(int level);

    public abstract Rank RankOf(int type);

    /// <summary>What it takes to reach a rank.</summary>
    public abstract (int Cards, int Gems, int HighestLevel) PriceOfRank(Rank rank);

    /// <summary>Cards of this very thing, and those that stand for any.</summary>
    public abstract (int Own, int General) CardsOf(int type);

    /// <summary>The skill that a rank brings: its number, then what its text is filled with.</summary>
    public int[] SkillOfRank(int type, Rank rank) => rank is >= Rank.C and <= Rank.X6 ? SkillsOf(type)[rank - Rank.C] : [];

    /// <summary>What a level is worth: terms and values.</summary>
    public abstract IReadOnlyList<(string Term, int Value)> StrengthAt(int type, int level);

    /// <summary>What opens it: a campaign level, gems, or its own cards.</summary>
    public (int Level, int Gems, int Cards) UnlockOf(int type) => RowOf(type).Unlock;

    public abstract bool IsIn(SquadData squad, int type);

    /// <summary>A place in the squad is empty that it could take.</summary>
    public abstract bool HasRoom(SquadData squad);

    /// <summary>Puts it into the squad, or takes it out again.</summary>
    public abstract void Toggle(SquadData squad, int type);

    protected internal abstract void SetLevel(int type, int level);

    protected internal abstract void Unlock(int type);

    protected internal abstract void SetRank(int type, Rank rank);

    protected internal abstract void SetCards(int type, int own, int general);

    protected internal abstract (Why_SourceSink Why, Where_SourceSink Where) Reason { get; }

    protected abstract IEnumerable<int> AllTypes();

    protected abstract (string Name, int Tier, (int Level, int Gems, int Cards) Unlock) RowOf(int type);

    /// <summary>One for each rank, from <see cref="Rank.C"/> up.</summary>
    protected abstract int[][] SkillsOf(int type);

    protected abstract string TemplateOf(int type);
}

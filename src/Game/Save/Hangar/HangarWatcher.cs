namespace Quorvel.Game.Save;

/// <summary>A feature that follows what becomes of the player's ships, drones and wings. The game finds these classes by itself.</summary>
public abstract class HangarWatcher
{
    private static readonly Lazy<List<HangarWatcher>> All = new(Classes.MakeAllBelow<HangarWatcher>);

    /// <summary>One of the first tier has been opened, with the rank that it begins with.</summary>
    public virtual void OnUnlocked(HangarType kind, int type, int rank) { }

    /// <summary>One of the first tier has risen to a rank.</summary>
    public virtual void OnEvolved(HangarType kind, int type, int rank) { }

    /// <summary>The player has bought a level for one.</summary>
    public virtual void OnUpgraded(HangarShelf shelf) { }

    /// <summary>A squad has other members or engines than before.</summary>
    public virtual void OnEquipped() { }

    public static void Tell(Action<HangarWatcher> news) => All.Value.ForEach(news);
}

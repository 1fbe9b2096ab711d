namespace Quorvel.Game.Flow;

/// <summary>A campaign level that opens something: its question, and the words for whoever is not that far.</summary>
public readonly record struct Gate
{
    private readonly bool _asksNormal;

    private Gate(int number, int level, bool asksNormal) => (Number, Level, _asksNormal) = (number, level, asksNormal);

    /// <summary>The level that the rule names.</summary>
    public int Number { get; }

    /// <summary>The one that stands next on the map when it opens.</summary>
    public int Level { get; }

    public bool IsOpen => IsOpenAt(_asksNormal ? HomeWays.BestNormalLevel : HomeWays.BestLevel);

    /// <summary>The player stands right at it: something new can be presented.</summary>
    public bool IsNew => (_asksNormal ? HomeWays.BestNormalLevel : HomeWays.BestLevel) == Level;

    public string Words => ScriptLocalization.msg_unlock_by_level.Replace("%{level_number}", $"{Level}");

    /// <summary>Opens as soon as that level can be flown.</summary>
    public static Gate OnceNext(int level) => new(level, level, asksNormal: false);

    /// <summary>Opens when that level is won.</summary>
    public static Gate OnceWon(int level) => new(level, level + 1, asksNormal: false);

    /// <summary>Only the levels of the normal road count.</summary>
    public Gate OnNormalRoad() => new(Number, Level, asksNormal: true);

    /// <summary>For a player whose next level is that one.</summary>
    public bool IsOpenAt(int next) => next >= Level;

    /// <summary>Says which level opens it when the player is not that far.</summary>
    public bool Asks()
    {
        if (!IsOpen) Notifier.Tell(Words, clickSuccess: false);
        return IsOpen;
    }

    /// <summary>The same in a notice that waits for its OK.</summary>
    public bool AsksAloud()
    {
        if (!IsOpen) PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2().SetContent("", Words).SetBtnOK(null, autoClose: true);
        return IsOpen;
    }
}

/// <summary>The setting names one of <see cref="Gates"/>.</summary>
public sealed class GateNameAttribute() : NameOfAttribute("gate")
{
    public override IEnumerable<string> All => Gates.Names;

    public override bool Exists(string name) => Gates.Names.Contains(name);
}

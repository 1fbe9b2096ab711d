namespace Quorvel.Game.Flow;

/// <summary>What home asks about a mode: the way in, and what a play pays that is skipped.</summary>
public partial class ModeRules
{
    /// <summary>Its place on the map, for modes beside the campaign.</summary>
    public virtual SideMode? SideMode => null;

    /// <summary>Kinds of its plays of which the save knows the highest difficulty that is open.</summary>
    public virtual Type_Mode_Extra[] KindsWithDifficulty => [];

    /// <summary>The page of the preparation from which its plays can be skipped; none where they can't.</summary>
    public virtual PopupLevelPrepareInfoType? SkipsFrom => null;

    /// <summary>The page of the preparation that offers it.</summary>
    public virtual PopupLevelPrepareInfoType? PreparesOn => SkipsFrom;

    /// <summary>What a skipped play is called.</summary>
    public virtual string ShortTitle => LevelTexts.Level;

    /// <summary>All plays of the day are used up.</summary>
    public virtual bool IsDayFull => false;

    /// <summary>Its page may withhold the skip from a squad that lacks somebody.</summary>
    public virtual bool MayWithholdSkip => false;

    /// <summary>The preparation opens, for this mode or another, and offers its skip.</summary>
    public virtual void OnSkipOffered() { }

    /// <summary>What the player has to do before this play can be skipped.</summary>
    public virtual string? SkipRefusal => null;

    /// <summary>Draws what a skipped play pays.</summary>
    public virtual void Skip(SkipRewards rewards) { }
}

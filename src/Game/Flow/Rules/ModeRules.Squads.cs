namespace Quorvel.Game.Flow;

/// <summary>What the hangar and the panels of squads ask: whose squads they show, and how.</summary>
public partial class ModeRules
{
    /// <summary>The rules that hold in a hangar that was opened from there.</summary>
    public static ModeRules InHangar(HangarPage.OpenFrom from) => Array.Find(All, rules => rules.HangarFrom == from) ?? new ModeRules();

    /// <summary>The way into the hangar on which these rules hold; none for a mode that flies the player's squads as they are.</summary>
    public virtual HangarPage.OpenFrom? HangarFrom => null;

    /// <summary>It has three squads beside those of the player.</summary>
    public virtual bool HasOwnSquads => false;

    public virtual SlotLook LookOf(HangarType slot) => SlotLook.Usual;

    /// <summary>The ship that is entered in a squad's place, 0 for none yet; null where the squad's own flies.</summary>
    public virtual int? EnteredShip(int squad) => null;

    /// <summary>Asked only of a mode that enters ships.</summary>
    public virtual void EnterShip(int squad, int ship) { }
}

/// <summary>How a squad's slot shows its member.</summary>
public enum SlotLook
{
    Usual,

    /// <summary>Nobody of the player's flies here.</summary>
    Closed,

    /// <summary>Fully grown, whatever the player has made of it.</summary>
    Grown,

    /// <summary>With the mark of an upgrade whenever the next level can be paid.</summary>
    Entered,
}

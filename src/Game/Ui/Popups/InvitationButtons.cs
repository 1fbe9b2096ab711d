namespace Quorvel.Game.Ui;

/// <summary>Whose lobby is open.</summary>
public enum ExtraPopup { home, pvp, _2v2, tournament }

/// <summary>Shows what other players offer as buttons over a scene's popups, and knows for which matches the player waits there.</summary>
public abstract class InvitationButtons : Behaviour
{
    public ExtraPopup currentExtraPopup { get; set; }
}

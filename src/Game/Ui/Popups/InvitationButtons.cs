namespace Quorvel.Game.Ui;

/// <summary>Shows what other players offer as buttons over a scene's popups.</summary>
public abstract class InvitationButtons : Behaviour;

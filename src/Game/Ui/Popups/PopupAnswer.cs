namespace Quorvel.Game.Ui;

/// <summary>How a showing of a popup ended. Back, a tap beside it, a scene change: all of them are Closed.</summary>
public enum PopupAnswer { Closed, Confirmed, Refused }

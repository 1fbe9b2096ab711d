namespace Quorvel.Game.Ui;

/// <summary>A page that fills the whole screen: what lies behind it, and the dark over that, is not seen.</summary>
public sealed class CoversScreen : Behaviour;

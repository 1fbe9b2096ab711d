namespace Quorvel.Game.Social;

/// <summary>Which set of item pictures a widget shows.</summary>
public enum LayerUIName { default_layer = 0, awesome_no_background = 30 }

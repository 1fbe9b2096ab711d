namespace Quorvel.Game.Ui;

/// <summary>Stands on the stage in a popup's place while input has to wait.</summary>
public sealed class Waiting;

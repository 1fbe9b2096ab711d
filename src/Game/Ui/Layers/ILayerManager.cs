namespace Quorvel.Game.Ui;

/// <summary>Moves one kind of drawn things under a popup together, keeping their order among themselves.</summary>
public interface ILayerManager
{
    void Init(SceneObject root);

    void SetLayer(int baseLayer);

    /// <summary>Back to where they were recorded.</summary>
    void Reset();

    /// <summary>The base they had when recorded; -1 when there were none.</summary>
    int Origin { get; set; }
}

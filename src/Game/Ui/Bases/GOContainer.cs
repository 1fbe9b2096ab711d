namespace Quorvel.Game.Ui;

/// <summary>The waves that an endless level may take at one difficulty.</summary>
[SettingsGroup]
public sealed class GOContainer
{
    /// <summary>Seconds; above 0 the wave is timed.</summary>
    public float waveTime = -1;

    public int hardLevel;
    public SceneObject[] gos = [];
}

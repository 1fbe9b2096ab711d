namespace Quorvel.Game.Flow;

/// <summary>Lies over the settings while it is open, and closes before them.</summary>
public interface ISettingsPanel
{
    void BackButton();
}

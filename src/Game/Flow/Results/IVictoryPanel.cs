namespace Quorvel.Game.Flow;

/// <summary>A mode's own panel in the victory's popup, on the panel's object.</summary>
public interface IVictoryPanel
{
    void Show();
}

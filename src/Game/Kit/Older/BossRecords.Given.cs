namespace Quorvel.Game.Kit;

// What these classes offer besides, and the game itself never calls.

public sealed partial class MiniPhase
{
    /// <summary>Tells every change which actions the boss offers.</summary>
    public void LoadAction()
    {
        foreach (var change in listPhaseElement.SelectMany(phase => phase.listActionPropertiesChange)) change.listAcitonName = enemyPrefab.GetListActionName();
    }
}

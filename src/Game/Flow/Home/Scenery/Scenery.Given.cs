namespace Quorvel.Game.Flow;

// What these classes offer besides, and the game itself never calls.

/// <summary>Of a row of ship models, shows the one that the player has chosen.</summary>
public sealed class ChangePlaneShow : Behaviour
{
    /// <summary>By ship type, from 1.</summary>
    public SceneObject[] listPlaneUI = [];

    public void ChangePlaneShowInUI()
    {
        if (!LoadingSceneManager.isHomeActive) return;

        for (var i = 0; i < listPlaneUI.Length; i++) listPlaneUI[i].Active = i + 1 == CacheGame.GetZizurShipUserSelected();
    }

    protected override void OnStart() => ChangePlaneShowInUI();
}

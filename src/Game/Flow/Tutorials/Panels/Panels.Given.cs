namespace Quorvel.Game.Flow;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupTutorial
{
    public void ChangeFocusTutorial(SceneObject objTutorial, SceneObject objParentTutorial)
    {
        GiveBack();
        SetData(objTutorial, objParentTutorial);
    }
}

namespace Quorvel.Game.Flow;

/// <summary>The empty scene between two others: lets go of the old one's sounds and asks for the new one.</summary>
public sealed class LoadingSceneTemp : Behaviour
{
    public SceneObject objLoading = null!;

    public void LoadScene()
    {
        objLoading.Active = !LoadingSceneManager.isLoadBaseLevel;
        SoundManager.ClearDictionary();
        var doors = LoadingSceneManager.Instance;
        doors.Run(doors.Arrive(Scenes.Load(LoadingSceneManager.Target)));
    }

    protected override void OnStart() => LoadScene();
}

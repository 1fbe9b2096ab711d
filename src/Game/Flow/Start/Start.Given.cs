namespace Quorvel.Game.Flow;

// What these classes offer besides, and the game itself never calls.

public sealed partial class DontDestroyManager
{
    public void Btn_IapCoinTop() => SoundManager.SoundClickButton();

    /// <summary>No scene has buttons of this object any more.</summary>
    public void ShowButtonStartScene() { }
}

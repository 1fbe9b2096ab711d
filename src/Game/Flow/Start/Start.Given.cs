namespace Quorvel.Game.Flow;

// What these classes offer besides, and the game itself never calls.

public sealed partial class DontDestroyManager
{
    public void Btn_IapCoinTop() => SoundManager.SoundClickButton();

    /// <summary>No scene has buttons of this object.</summary>
    public void ShowButtonStartScene() { }

    public void AddCoinTop(int amount)
    {
        if (amount > ManyAtOnce) SoundManager.SoundGetCoinBig();
        else AddGemTop(amount);
    }

    public void AddGemTop(int amount)
    {
        if (amount != 0) SoundManager.SoundGetCoinSmall();
    }
}

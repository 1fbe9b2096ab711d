namespace Quorvel.Game.Core;

// What these classes offer besides, and the game itself never calls.

public static partial class SoundManager
{
    /// <summary>From the beginning, cutting what the source played.</summary>
    public static void PlayAudio(string audioName)
    {
        if (CheckDictionaryContain(audioName)) Sound.PlayOn(audioName, audioName);
    }
    public static void SoundScore() => Sound.Play("ScoreWin");
    public static void SoundHightScore() => Sound.Play("HighScore");
    public static void SoundAirCraftShoot() => Sound.Play("AirCraftShoot");
    public static void PlaySoundLaserLoop() => Sound.Play("LaserLoop");

    public static void StopSoundGeneral() => StopAudio(GeneralChannel);

    public static void StopSoundLaserLoop() => Sound.Stop("LaserLoop");

    public static void StopHomeBG() => StopBG();

    public static void StopMain_BG() => StopBG();

    /// <summary>Leaves the running music to whoever starts the next.</summary>
    public static void StopMainBG() { }

    public static void StopIngameBG() => Sound.StopMusic();

    public static void StopBossTksgivingBG() => Sound.StopMusic();

    public static void Stop(string? audio) => Sound.Stop(audio ?? "");
}

public sealed partial class SoundYarrokm
{
    public bool canPlay => Enabled && Get<Button>() is not { Enabled: false };

    public void OnClick() => SoundManager.SoundClickButton();
}

namespace Quorvel.Game.Core;

// A source is a name: that of a sound, or of a channel for the caller's clips. It is known from its loading until the scene is left.
public static partial class SoundManager
{
    private static readonly HashSet<string> dictionaryAudio = [];

    public static string LoadAudio(string nameAudio)
    {
        dictionaryAudio.Add(nameAudio);
        return nameAudio;
    }

    /// <summary>None when there is no such sound.</summary>
    public static string? LoadAudioClip(string name) => Sound.Exists(name) ? name : null;

    public static bool CheckDictionaryContain(string key) => dictionaryAudio.Contains(key);

    /// <summary>From the beginning, cutting what the source played.</summary>
    public static void PlayAudio(string audioName) => PlayAudioOneShot(audioName, audioName, isLoop: false);

    public static void PlayAudioOneShot(string audioName, string? audioClip, bool isLoop)
    {
        if (CheckDictionaryContain(audioName)) Sound.PlayOn(audioName, audioClip ?? "", isLoop);
    }

    public static void StopAudio(string audioName)
    {
        if (CheckDictionaryContain(audioName)) Sound.Stop(audioName);
    }
}

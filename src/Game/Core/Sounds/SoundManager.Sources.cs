namespace Quorvel.Game.Core;

// A source is a name: that of a sound, or one under which callers' clips are played. It is known from its loading until the scene is left.
public static partial class SoundManager
{
    /// <summary>Each source with the clips that were played on it.</summary>
    private static readonly Dictionary<string, HashSet<string>> dictionaryAudio = [];

    public static string LoadAudio(string nameAudio)
    {
        if (!CheckDictionaryContain(nameAudio)) dictionaryAudio[nameAudio] = [];
        return nameAudio;
    }

    /// <summary>None when there is no such sound.</summary>
    public static string? LoadAudioClip(string name) => Sound.Exists(name) ? name : null;

    public static bool CheckDictionaryContain(string key) => dictionaryAudio.ContainsKey(key);

    /// <summary>Beside what the source plays already: a skill's blast does not cut the skill's own sound. Only a loop takes the source for itself.</summary>
    public static void PlayAudioOneShot(string audioName, string? audioClip, bool isLoop)
    {
        if (string.IsNullOrEmpty(audioClip) || !dictionaryAudio.TryGetValue(audioName, out var clips)) return;
        if (isLoop)
        {
            Sound.PlayOn(audioName, audioClip, loops: true);
            return;
        }
        clips.Add(audioClip);
        Sound.Play(audioClip);
    }

    /// <summary>Ends its clips too.</summary>
    public static void StopAudio(string audioName)
    {
        if (!dictionaryAudio.TryGetValue(audioName, out var clips)) return;
        Sound.Stop(audioName);
        foreach (var clip in clips) Sound.Stop(clip);
        clips.Clear();
    }
}

namespace Quorvel.Game.Bosses;

public partial class BossAction
{
    private const string Voice = "BossVoice";

    private SceneObject? _voice;

    /// <summary>Fires so many patterns more through the whole fight, beside all that it does: more to dodge, not harder hits.</summary>
    public void Speak(int verses)
    {
        if (_voice is { Destroyed: false }) _voice.DestroyNow();
        _voice = null;
        if (verses <= 0) return;
        _voice = Own(Templates.Spawn(Voice, Object));
        for (var verse = verses; verse < _voice.Children.Count; verse++) _voice.Children[verse].Active = false;
    }
}

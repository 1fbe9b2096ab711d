namespace Quorvel.Game.Sdk;

/// <summary>Stands in for a video player: it shows one of our clips.</summary>
public sealed partial class ClipPlayer : Panel
{
    private HouseClip? _clip;

    public ClipPlayer() => Clips = true;

    public HouseClip Show(string clip)
    {
        _clip?.Object.DestroyNow();
        return _clip = Templates.Spawn(clip, Object).Need<HouseClip>();
    }

    public void Play() => _clip?.IsRunning = true;

    public void Stop() => _clip?.IsRunning = false;
}

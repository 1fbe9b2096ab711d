namespace Quorvel.Game.Core;

/// <summary>For developers: plays any animation of the rig on its object, in any skin.</summary>
public sealed class PlayEditor : Behaviour
{
    private int _shown;

    public Rig animation => Object.Need<Rig>();

    public string[] GetAllAnim() => [.. animation.Figure.Clips.Select(clip => clip.Name)];

    public string[] GetAllSkin() => [.. animation.Figure.Skins];

    public void Play(string animationName, string skinName, int track, bool loop)
    {
        animation.Skin = skinName;
        animation.Play(animationName, loop, track, mix: 0);
    }

    /// <summary>Goes through all animations, then through all of them in the next skin.</summary>
    public void PlayNext()
    {
        var (animations, skins) = (GetAllAnim(), GetAllSkin().DefaultIfEmpty("").ToArray());
        _shown++;
        Play(animations[_shown % animations.Length], skins[_shown / animations.Length % skins.Length], track: 0, loop: true);
    }
}

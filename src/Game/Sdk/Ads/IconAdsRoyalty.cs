using System.Collections;

namespace Quorvel.Game.Sdk;

/// <summary>Turns the pages of an icon, in real time.</summary>
public sealed class IconAdsRoyalty : Behaviour
{
    public Picture sprite = null!;
    public bool autoStart;

    /// <summary>Passes; -1 never ends.</summary>
    public int loop = -1;

    /// <summary>Seconds a picture when one group is played.</summary>
    public float frameRate = 0.1f;
    public List<SpriteNames> mSpriteNames = [];

    protected override void OnStart()
    {
        if (autoStart) PlayMutilpleAnim(0, null);
    }

    /// <summary>Group after group: of each its last picture, for the group's own time.</summary>
    public void PlayMutilpleAnim(float delay, Action? oncomplete) =>
        Begin([.. mSpriteNames.Select(group => (group.mSpriteNames.LastOrDefault(), group.rateInFrame))], delay, oncomplete);

    /// <summary>All pictures of one group. A group that is not there only stops what was running.</summary>
    public void Play(int index, float delay, Action? oncomplete)
    {
        if (index < 0 || index >= mSpriteNames.Count) StopAll();
        else Begin([.. mSpriteNames[index].mSpriteNames.Select(name => ((string?)name, frameRate))], delay, oncomplete);
    }

    private void Begin((string? Name, float Seconds)[] pages, float delay, Action? oncomplete)
    {
        if (!Object.ActiveInTree) return;
        StopAll();
        Run(Turn(pages, delay, oncomplete));
    }

    private IEnumerator Turn((string? Name, float Seconds)[] pages, float delay, Action? oncomplete)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        for (var pass = 0; pages.Length > 0 && (loop < 0 || pass < loop); pass++)
            foreach (var (name, seconds) in pages)
            {
                sprite.Sprite = name ?? sprite.Sprite;
                yield return Wait.RealSeconds(MathF.Max(seconds, Time.StepSeconds));
            }
        oncomplete?.Invoke();
    }
}

[SettingsGroup]
public sealed class SpriteNames
{
    [PictureName] public List<string> mSpriteNames = [];
    public float rateInFrame;
}

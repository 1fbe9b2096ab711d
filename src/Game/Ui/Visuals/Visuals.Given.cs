using System.Collections;

namespace Quorvel.Game.Ui;

// What these classes offer besides, and the game itself never calls.

/// <summary>The pictures of one sequence.</summary>
[SettingsGroup]
public sealed class SpriteNames
{
    [PictureName] public List<string> mSpriteNames = [];
}

/// <summary>Plays one of its sequences when it is asked to.</summary>
public sealed class UISpriteAnimation3 : PictureAnimation
{
    public List<SpriteNames> mSpriteNames = [];

    public void Play(int index, float delay = 0, Action? oncomplete = null)
    {
        if (!Object.ActiveInTree) return;
        StopAll();
        if (index >= 0 && index < mSpriteNames.Count) Run(Animate(mSpriteNames[index].mSpriteNames, delay, oncomplete));
    }

    private IEnumerator Animate(List<string> names, float delay, Action? oncomplete)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        yield return Show(names);
        oncomplete?.Invoke();
    }
}

using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>Shows pictures one after another in its object's picture, in real time.</summary>
public abstract class PictureAnimation : Behaviour
{
    /// <summary>Passes; -1 never ends.</summary>
    public int loop = -1;

    /// <summary>Seconds a picture.</summary>
    public float frameRate = 0.1f;

    protected IEnumerator Show(List<string> names)
    {
        var picture = Object.Need<Picture>();
        for (var pass = 0; names.Count > 0 && (loop == -1 || pass < loop); pass++)
        {
            foreach (var name in names)
            {
                picture.Sprite = name;
                yield return frameRate > 0 ? Wait.RealSeconds(frameRate) : null;
            }
        }
    }
}

/// <summary>Plays all pictures whose names begin alike, in the order of their names.</summary>
public sealed class UISpriteAnimation2 : PictureAnimation
{
    public bool startOnAwake = true;
    public string prefix = "";
    public bool disableAfterFinished;

    private static readonly Dictionary<string, List<string>> Books = [];

    protected override void OnEnable()
    {
        if (startOnAwake) Play();
    }

    protected override void OnDisable() => StopAll();

    public void Play()
    {
        StopAll();
        if (!Books.TryGetValue(prefix, out var names))
            Books[prefix] = names = [.. Sprites.Names.Where(name => name.StartsWith(prefix, StringComparison.Ordinal)).Order(StringComparer.Ordinal)];
        if (names.Count > 0) Object.Need<Picture>().Sprite = names[0];
        Run(Animate(names));
    }

    /// <summary>Turns to other pictures, from their first.</summary>
    public void Play(string newPrefix)
    {
        prefix = newPrefix;
        Play();
    }

    private IEnumerator Animate(List<string> names)
    {
        yield return Show(names);
        if (disableAfterFinished) Object.Active = false;
    }
}

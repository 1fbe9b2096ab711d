namespace Quorvel.Game.Sdk;

/// <summary>The sign on a button that shows a video: while none is ready the button is grey, and a tap says what brings the next.</summary>
public sealed class ClipSign : Behaviour
{
    /// <summary>Members watch it as well; elsewhere they are paid without.</summary>
    public bool IsForMembers;

    /// <summary>For a button that shows a video only at times, and else has another price beside the same sign.</summary>
    public static void Show(Picture sign, bool isVideo, bool isForMembers)
    {
        if (!isVideo && sign.Object.Get<ClipSign>() == null) return;
        var clip = sign.Object.GetOrAdd<ClipSign>();
        clip.Enabled = false;
        (clip.IsForMembers, clip.Enabled) = (isForMembers, isVideo);
    }

    protected override void OnEnable()
    {
        Listen(Clips.Changed, _ => Look());
        Look();
    }

    // The button may go on without its sign, and ask for something else.
    protected override void OnDisable() => Show(isReady: true);

    private void Look() => Show(Clips.AreReady(IsForMembers));

    private void Show(bool isReady)
    {
        if (Object.GetInParent<Button>() is { } button) button.Dull = !isReady;
    }
}

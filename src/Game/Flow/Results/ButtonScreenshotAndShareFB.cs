/*
 * A tap swaps the button and background for the watermark, which shrinks into place and shakes
 * before the screen is captured. The coroutine then waits for the picture's file, shares it or
 * tells the player to try again, and brings the button back. Enabling the object also restores the
 * button.
 */
using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>Stamps the game's name on a duel's result and saves the picture for the player to share.</summary>
public sealed class ButtonScreenshotAndShareFB : Behaviour
{
    private const string Prefix = "screenshot";
    private const int FramesOfShake = 22;
    private const float SecondsToStamp = 0.1f, LongestCapture = 3;

    public SceneObject watermarkParent = null!, watermark = null!, background = null!;
    public Button boxCollider = null!;
    public float speed = 150, amount = 4;

    public void ScreenshotAndShareFBEndPVP()
    {
        StopAll();
        ShowButton(false);
        // Pictures of earlier taps are deleted first, so they don't pile up in the folder.
        if (Prefs.Folder is { } folder)
            foreach (var old in Directory.EnumerateFiles(folder, Prefix + "*.png")) File.Delete(old);
        Run(WaitUntilCapture());
    }

    protected override void OnEnable() => ShowButton(true);

    private IEnumerator WaitUntilCapture()
    {
        watermarkParent.LocalScale = new Vector2(10);
        yield return watermarkParent.ScaleTo(1, SecondsToStamp).Real();
        for (var frame = 0; frame < FramesOfShake; frame++)
        {
            // The sine of real time keeps the shake within amount, 4 units to either side by
            // default.
            watermark.LocalPosition = new Vector2(MathF.Sin((float)Time.RealNow * speed) * amount);
            yield return null;
        }

        var file = Prefs.Folder is { } folder ? Path.Combine(folder, $"{Prefix}{(long)(WallClock.Now - DateTime.UnixEpoch).TotalSeconds}.png") : null;
        if (file != null) Screenshots.Ask(file);
        // The file may appear some frames after the request, so this looks once a frame for up to
        // 3 seconds. Without a folder the file is null: the wait is skipped and the check below
        // ends in the notice.
        for (var waited = 0f; file != null && !File.Exists(file) && waited < LongestCapture; waited += Time.RealDelta) yield return null;

        if (File.Exists(file)) SocialConnector.Share("", WebPages.Store, file);
        else Notifier.Tell(ScriptLocalization.msg_please_try_again, clickSuccess: false);
        ShowButton(true);
    }

    private void ShowButton(bool shows) => (boxCollider.Usable, background.Active, watermarkParent.Active) = (shows, shows, !shows);
}

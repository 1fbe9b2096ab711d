using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>Covers the screen while the server is asked something, and gives up after a time.</summary>
public sealed class Popup_Waiting : Behaviour
{
    private static Popup_Waiting? _instance;

    public SceneObject fadeObject = null!;

    /// <summary>Every scene with popups has one, made when it is first asked for.</summary>
    public static Popup_Waiting? Instance =>
        _instance.OrNull() ?? (PopupRegistry.Current is { } popups ? Templates.Spawn("WaitingOverlay", popups.Object).Get<Popup_Waiting>() : null);

    public void Enable(float seconds) => Run(GiveUpAfter(seconds));

    public void Disable(bool isError)
    {
        if (isError) Notifier.Tell(LocalizationManager.GetTranslation("error"), clickSuccess: false);
        fadeObject.Active = false;
        StopAll();
    }

    protected override void OnWake()
    {
        if (_instance.Alive()) Object.Destroy();
        else _instance = this;
    }

    private IEnumerator GiveUpAfter(float seconds)
    {
        fadeObject.Active = true;
        // Over a paused level, game time would never run out.
        yield return Wait.RealSeconds(seconds);
        Disable(isError: true);
    }
}

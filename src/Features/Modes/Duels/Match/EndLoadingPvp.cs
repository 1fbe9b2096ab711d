namespace Quorvel.Game.Modes;

/// <summary>The curtain that a match begins behind, while the ships fly in.</summary>
public sealed class EndLoadingPvp : Behaviour
{
    private const float SecondsClosed = 2, SecondsShown = 2.5f;

    public Rig? anim;

    protected override void OnStart()
    {
        if ((anim ??= Get<Rig>()) is not { } curtain)
        {
            Object.Active = false;
            return;
        }

        // First, so that it goes whatever becomes of its animation.
        Delay(SecondsShown, () => Object.Active = false);
        curtain.Play("Close");
        Delay(SecondsClosed, () => curtain.Play("Finish"));
    }
}

/// <summary>Holds the popup of an earlier co-op mode; the hub's tile shows it.</summary>
public sealed class CoOpModeManager : TwlSingleton<CoOpModeManager>
{
    public SceneObject? coopPopupObj;
}

namespace Quorvel.Game.Flow;

/// <summary>The flight officer's welcome in the first level. A new touch writes it out, another sends it away; untouched, it goes by itself.</summary>
public sealed class PopupIntroduceTutorial : SpeechBubble
{
    public float SecondsToStay = 5;

    private Slowdown? _pause;

    protected override void OnEnable()
    {
        PopupSelectLevelHome.Choose(1);
        StartDialogue(ScriptLocalization.msg_tutorial_intro3);
        Delay(SecondsToStay, GoOn, Clock.Real);
    }

    protected override void OnUpdate()
    {
        if (_pause != null && (Input.Touches is [{ Phase: TouchPhase.Began }, ..] || Input.IsPressed(GameKey.Confirm))) DisplayNextSentence();
    }

    protected override void OnDisable() => Resume();

    /// <summary>Its own button. While the fight stands still, any touch has counted already.</summary>
    public void Press()
    {
        if (_pause == null) DisplayNextSentence();
    }

    /// <summary>The fight then stands still until the words are sent away.</summary>
    public void PauseFightAfter(float seconds) => Delay(seconds, () => _pause = Time.Slow(0, "the welcome is read"), Clock.Real);

    protected override void OnLeaving()
    {
        Resume();
        if (AllPlayerManager.Ship is { aircraftIsReloading: false } ship) ship.aircraftIsStopMove = false;
    }

    private void Resume()
    {
        _pause?.Dispose();
        _pause = null;
    }
}

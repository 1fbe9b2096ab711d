namespace Quorvel.Game.Flow;

/// <summary>The flight officer's welcome in the first level. It holds nobody up, and goes by itself when it is not tapped.</summary>
public sealed class PopupIntroduceTutorial : SpeechBubble
{
    public float SecondsToStay = 5;

    protected override void OnEnable()
    {
        PopupSelectLevelHome.Choose(1);
        StartDialogue(ScriptLocalization.msg_tutorial_intro3);
        Delay(SecondsToStay, DisplayNextSentence, Clock.Real);
    }

    protected override void OnLeaving()
    {
        if (AllPlayerManager.Ship is { aircraftIsReloading: false } ship) ship.aircraftIsStopMove = false;
    }
}

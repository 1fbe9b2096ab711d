/*
 * Holds what the officer is to say and, in the pilots' lesson, which button and step the words
 * lead up to. TutorialManager switches the object on, calls one InitSpine and then StartTutorial;
 * when she leaves, the remembered step is carried out on the button.
 */
using Simple;

namespace Quorvel.Game.Flow;

/// <summary>The flight officer and her bubble.</summary>
public sealed class TutorialSpine : SpeechBubble
{
    public static readonly News<bool> Done = MessageID.TUTORIAL_SPINE_DONE;

    private string _str = "";
    private Button? _buttonCache;
    private int _step;

    /// <summary>The part of the level's lesson that she spoke in last.</summary>
    public int part { get; private set; }

    /// <summary>
    /// Null without a living button or a NewUserTut in the Center, which turns the calls made
    /// through it into nothing.
    /// </summary>
    private TutSequence? Sequence => _buttonCache.Alive() ? Center.Instance.Get<NewUserTut>()?.By<PilotRecruit>(_step) : null;

    public TutorialSpine InitSpine(Button btn, int step, string str)
    {
        (_buttonCache, _step, _str) = (btn, step, str);
        // Comes after the assignment, since Sequence reads the new button and step.
        Sequence?.StatusFocusPilot(false);
        return this;
    }

    public TutorialSpine InitSpine(string str, int part)
    {
        this.part = part;
        return InitSpine(str);
    }

    /// <summary>
    /// Clearing the button keeps OnLeaving from repeating an earlier step; part keeps its last
    /// value.
    /// </summary>
    public TutorialSpine InitSpine(string str)
    {
        (_buttonCache, _str) = (null, str);
        return this;
    }

    public void StartTutorial() => StartDialogue(_str);

    protected override void OnLeaving() => Sequence?.StatusFocusPilot(true).Do(TutorialManager.HandOffset, _buttonCache!);

    protected override void OnGone() => Messages.Send(Done, true);
}

/*
 * Plays a list of lines as a coroutine, handing each to one of two speech bubbles.
 * InitConversation stores the lines and has to come before StartConversation. When a bubble is
 * gone it sends TurnDone; the conversation hears it, sets _readyToNext and moves on to the next
 * turn. After the last line the end action runs, the tween plays and the object goes inactive.
 */
using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>Two characters talk in turns; the player taps each line away.</summary>
public sealed class Conversation : Behaviour
{
    public static readonly News<bool> TurnDone = MessageID.DONE_TURN_CONVERSATION;

    private const float SecondsBefore = 0.2f;

    public NPCConversation NPC1 = null!, NPC2 = null!;
    public TweenAlpha tweenAlpha = null!;

    private string[] _strKeyArr = [];
    private bool _readyToNext;

    /// <summary>The lines as they are shown; the first character begins.</summary>
    public Conversation InitConversation(params string[] strKeyArr)
    {
        _strKeyArr = strKeyArr;
        return this;
    }

    public void StartConversation(Action? actionStart, Action? actionEnd)
    {
        // Being enabled starts the listening for TurnDone, without which the first turn would wait
        // forever.
        Object.Active = true;
        // A conversation still running is dropped, and its end action is not called.
        StopAll();
        tweenAlpha.ResetToBeginning();
        Run(CoConversation(actionStart, actionEnd));
    }

    public void SetStatusConversation(Message<bool> message) => _readyToNext = message.Data;

    protected override void OnEnable() => Listen(TurnDone, SetStatusConversation);

    private IEnumerator CoConversation(Action? actionOnStart, Action? actionOnComplete)
    {
        yield return Wait.RealSeconds(SecondsBefore);
        actionOnStart?.Invoke();
        for (var turn = 0; turn < _strKeyArr.Length; turn++)
        {
            // With three lines, turns 0 and 2 go to NPC1 and turn 1 to NPC2. The flag is cleared
            // before the bubble starts, or the previous TurnDone would skip this line.
            var (speaker, listener) = turn % 2 == 0 ? (NPC1, NPC2) : (NPC2, NPC1);
            (_readyToNext, listener.Object.Active, speaker.Object.Active) = (false, false, true);
            speaker.InitNPC(_strKeyArr[turn]).StartConversation();
            yield return Wait.Until(() => _readyToNext);
        }

        // Runs before the tween, while the object is still active; with no lines it follows the
        // start action directly.
        actionOnComplete?.Invoke();
        tweenAlpha.Restart();
        yield return Wait.While(() => tweenAlpha.IsPlaying);
        Object.Active = false;
    }
}

/// <summary>One of the two who talk.</summary>
public sealed class NPCConversation : SpeechBubble
{
    private string _str = "";

    public NPCConversation InitNPC(string str)
    {
        _str = str;
        return this;
    }

    public void StartConversation() => StartDialogue(_str);

    protected override void OnGone() => Messages.Send(Conversation.TurnDone, true);
}

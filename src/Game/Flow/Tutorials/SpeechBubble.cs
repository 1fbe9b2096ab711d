using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>Somebody talks: the words are typed. A tap writes the rest of a sentence at once, the next one brings another or ends the talk.</summary>
public abstract class SpeechBubble : Behaviour
{
    protected const float SecondsToLeave = 0.8f;

    private const float SecondsBeforeWords = 1;

    public Label txtMessage = null!;

    /// <summary>Play the way in; backwards they are the way out.</summary>
    public TweenPosition tweenPosition = null!;

    public TweenAlpha? tweenAlpha;

    private readonly Queue<string> _sentences = [];
    private Routine? _typing;
    private bool _listens;

    public void StartDialogue(params string[] texts)
    {
        _sentences.Clear();
        foreach (var text in texts) _sentences.Enqueue(text);
        (txtMessage.Text, _listens) = ("", false);
        Stop(_typing);
        _typing = Delay(SecondsBeforeWords, TypeNext, Clock.Real);
    }

    /// <summary>A tap before the first letter is still meant for what came before.</summary>
    public void DisplayNextSentence()
    {
        if (!_listens) return;

        if (_typing is { Finished: false }) ShowWhole();
        else GoOn();
    }

    public void EndDialogue()
    {
        _listens = false;
        tweenPosition.PlayReverse();
        tweenAlpha?.PlayReverse();
        OnLeaving();
        Delay(SecondsToLeave, Vanish, Clock.Real);
    }

    public IEnumerator TypeSentence(string text)
    {
        txtMessage.Text = text;
        var letters = TextLayout.Strip(text).Length;
        for (txtMessage.LettersShown = 1; txtMessage.LettersShown < letters; txtMessage.LettersShown++) yield return null;
    }

    /// <summary>The next sentence, or the end, however much of this one is written.</summary>
    protected void GoOn()
    {
        if (!_listens) return;

        if (_sentences.Count > 0) TypeNext();
        else EndDialogue();
    }

    protected virtual void OnLeaving() { }

    protected virtual void OnGone() { }

    private void TypeNext()
    {
        Stop(_typing);
        _listens = true;
        if (_sentences.TryDequeue(out var next)) _typing = Run(TypeSentence(next));
    }

    private void ShowWhole()
    {
        Stop(_typing);
        txtMessage.LettersShown = TextLayout.Strip(txtMessage.Text).Length;
    }

    private void Vanish()
    {
        (txtMessage.Text, Object.Active) = ("", false);
        OnGone();
    }
}

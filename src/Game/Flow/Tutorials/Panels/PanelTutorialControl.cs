/*
 * Leads through the pages one after another in a single coroutine that starts whenever the object
 * is enabled. Each page appears with its buttons, and btnSkip comes out after a pause; OnSkip sets
 * _skipCheck, which lets the coroutine hide the page and go on. After the last page it allows
 * going back again and switches its own object off.
 */
using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>Ends the pilots' lesson with three pages: recruiting, the foundry, certificates.</summary>
public sealed class PanelTutorialControl : Behaviour
{
    private const float SecondsToMove = 0.5f, SecondsToRead = 1;

    public SceneObject sRecruit = null!, sFoundry = null!, sCertificate = null!;
    public SceneObject recruitBtn = null!, foundryBtn = null!, certificate1Btn = null!, certificate2Btn = null!;
    public SceneObject btnSkip = null!;

    private bool _skipCheck;

    /// <summary>
    /// Hiding the button here keeps it away until the next page has had its own pause.
    /// </summary>
    public void OnSkip() => (_skipCheck, btnSkip.Active) = (true, false);

    protected override void OnEnable()
    {
        foreach (var thing in (SceneObject[])[sRecruit, sFoundry, sCertificate, recruitBtn, foundryBtn, certificate1Btn, certificate2Btn, btnSkip])
            thing.Active = false;
        Run(ShowPages());
    }

    private IEnumerator ShowPages()
    {
        yield return ShowPage(sRecruit, recruitBtn);
        yield return ShowPage(sFoundry, foundryBtn);
        yield return ShowPage(sCertificate, certificate1Btn, certificate2Btn);
        TutorialManager.Instance?.SetButtonCanBack(true);
        Object.Active = false;
    }

    private IEnumerator ShowPage(SceneObject page, params SceneObject[] buttons)
    {
        // A tap counts for one page; left set, it would end this one as soon as the pauses are
        // over.
        _skipCheck = false;
        foreach (var thing in buttons.Append(page)) thing.Active = true;
        yield return Wait.RealSeconds(SecondsToMove);
        btnSkip.LocalPosition = page.Parent!.LocalPosition;
        yield return Wait.RealSeconds(SecondsToRead);
        // Comes 0.5 + 1 = 1.5 seconds after the page, so all three take at least 4.5 seconds.
        btnSkip.Active = true;
        yield return Wait.Until(() => _skipCheck);
        foreach (var thing in buttons.Append(page)) thing.Active = false;
    }
}

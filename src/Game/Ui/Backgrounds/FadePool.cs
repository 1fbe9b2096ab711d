/*
 * Keeps each dimmed background either in the dictionary, under the panel that has it, or in the
 * queue of free ones. GetFade moves one to the dictionary and Return moves it back; neither shows
 * nor hides it, so that is left to the caller, as FadeUtil does.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Quorvel.Game.Ui;

/// <summary>Lends dimmed backgrounds to popups, one a popup; lives as long as its scene.</summary>
public sealed class FadePool : Behaviour
{
    public SceneObject? fadePrefab;
    public int startupCount = 2;

    private readonly Dictionary<Panel, FadeBackground> _actives = [];
    private readonly Queue<FadeBackground> _deactives = [];

    /// <summary>Those that popups have now.</summary>
    public Dictionary<Panel, FadeBackground>.ValueCollection Lent => _actives.Values;

    public FadeBackground GetFade(Panel panel)
    {
        // A panel that asks twice gets the same background, so none is lost from the dictionary by
        // overwriting.
        if (_actives.TryGetValue(panel, out var lent))
        {
            Log.Info("[FadePool] Contains a fade of this popup");
            return lent;
        }
        // The pool grows on demand: with two made at the start, a third popup open at once makes a
        // third.
        if (_deactives.Count == 0) SpawnAFade();
        return _actives[panel] = _deactives.Dequeue();
    }

    public bool ContainFadePopup(Panel? panel) => panel != null && _actives.ContainsKey(panel);

    public bool TryPeek(Panel panel, [NotNullWhen(true)] out FadeBackground? lent) => _actives.TryGetValue(panel, out lent);

    /// <summary>
    /// Logs an error when the panel has none; TryPeek asks the same silently.
    /// </summary>
    public FadeBackground? Peek(Panel panel)
    {
        if (!TryPeek(panel, out var lent)) Log.Error("[FadePool-Error] Not exist any fades of this popup");
        return lent;
    }

    public FadeBackground? Return(Panel panel)
    {
        if (Peek(panel) is not { } lent) return null;
        _actives.Remove(panel);
        _deactives.Enqueue(lent);
        return lent;
    }

    /// <summary>Stands for the way out of a background that is not there.</summary>
    public static IEnumerator IEBreak()
    {
        // Ends at once, so callers can run the result without a null check.
        yield break;
    }

    protected override void OnWake()
    {
        fadePrefab ??= Templates.Get("FadeBackground");
        for (var i = 0; i < startupCount; i++) SpawnAFade();
    }

    public void SpawnAFade()
    {
        var made = fadePrefab!.Copy(Object);
        // Switched off before it joins the queue, so a free background neither darkens the page
        // nor takes taps.
        made.Active = false;
        _deactives.Enqueue(made.Need<FadeBackground>());
    }
}

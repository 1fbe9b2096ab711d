/*
 * Shows three tabs, runes, contributors and war results, with one open at a time. Every tab button
 * goes through Turn, which marks the tab, shows its page and sends the request; the replies arrive
 * at the handlers that OnShown registers. The open tab is held in _open, and Reopen clears it so
 * that the same request can go out again.
 */
using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>The clan's runes, who has gathered them, and how everybody fights this week.</summary>
public sealed partial class PopupArmory : WarScreen
{
    private const string Bright = "[ecae4d]", Plain = "[-]";

    public SceneObject gRune = null!, gContributor = null!, gWarResult = null!;
    public Button sBtnRune = null!, sBtnContributor = null!, sBtnWarResult = null!;
    public SceneObject? lWarDayNotComeYet, panel;

    /// <summary>One for each of the six runes.</summary>
    public Label[] listDescriptions = [], listLabelRune = [];

    private Button? _open;

    public bool isSetData { get; private set; }

    public void bRune() => Turn(sBtnRune, new CSClanWarGetRunes(), waits: false);

    public void bContributor() => Turn(sBtnContributor, new CSClanWarGetContributor());

    /// <summary>
    /// Without a war there is no match to ask about, so the tap changes nothing, not even the
    /// selected tab.
    /// </summary>
    public void bWarResult()
    {
        if (War is { } war) Turn(sBtnWarResult, CSClanWarHistoryDetail.Now(war, CachePvp.clanId, war.teamId));
    }

    protected override void OnShown()
    {
        Hear(SCClanWarGetRunes.News, OnClanwarGetRune);
        Hear(SCClanWarGetContributor.News, OnClanwarGetContributor);
        Hear(SCClanWarHistoryDetail.News, _ => IsLoading = false);
        // The order of WarRune.All is also the order of listDescriptions and listLabelRune; with
        // fewer labels than runes this would index past the end.
        foreach (var (i, rune) in WarRune.All.Index()) listDescriptions[i].Text = rune.Describe(Bright, Plain);
        Reopen();
        if (!isSetData) Run(Wait5s());
    }

    /// <summary>Opened anew it begins with the runes; back from a profile it stands where it was.</summary>
    public override void Active(Type type, TeamPopupData? payload)
    {
        if (type == GetType() && !Object.ActiveInTree) _open = null;
        base.Active(type, payload);
    }

    protected override void AskAgain() => Reopen();

    private void Reopen()
    {
        // The tab is put aside and _open cleared first, because Turn returns at once for a tab
        // that is already open.
        var tab = _open;
        _open = null;
        if (tab == sBtnContributor) bContributor();
        else if (tab == sBtnWarResult) bWarResult();
        else bRune();
    }

    private IEnumerator Wait5s()
    {
        // Half a second of real time and one more frame pass before isSetData turns true.
        yield return Wait.RealSeconds(0.5f);
        yield return null;
        isSetData = true;
    }

    private void Turn(Button tab, CSMessage request, bool waits = true)
    {
        if (tab == _open) return;
        _open = tab;
        foreach (var (button, page) in ((Button, SceneObject)[])[(sBtnRune, gRune), (sBtnContributor, gContributor), (sBtnWarResult, gWarResult)])
            (button.Selected, page.Active) = (button == tab, button == tab);
        lWarDayNotComeYet?.Active = false;
        IsLoading = waits;
        request.Send(false);
    }

    private void OnClanwarGetRune(SCClanWarGetRunes reply)
    {
        IsLoading = false;
        // Runes are matched by name, not by position: an unknown name is skipped, and a rune the
        // reply leaves out keeps its old number.
        foreach (var rune in reply.runes ?? [])
            if (Array.FindIndex(WarRune.All, one => one.Name == rune.name) is >= 0 and var place) listLabelRune[place].Number = rune.amount;
    }

    private void OnClanwarGetContributor(SCClanWarGetContributor reply) => IsLoading = false;
}

using System.Text.Json;

namespace Quorvel.Game.Flow;

// What there is to be had without paying, and whether red dots lead to it, from home on.
public sealed partial class Tour
{
    /// <summary>Arrows with a dot may lead past many pages.</summary>
    private const int MostPages = 60;

    /// <summary>
    /// For sharing or visiting a page, which calls once a day, so that who has seen it knows; for what is sold; and the welcome gift, whose page home opens
    /// by itself until it is taken.
    /// </summary>
    private static readonly string[] EarnedThere = ["socialreward", "sellengine", "startvip"];

    /// <summary>What pays for something done elsewhere: it calls once that is done.</summary>
    private static readonly string[] PaidDeeds = ["(eventmission)", "(dailyquest)", "(achievement)", "(homebattlepass)", "(weeklyevent)"];

    /// <summary>What else comes due by itself, on the way from one page to the next.</summary>
    private const string PaidWait = "(explorationmission)";

    /// <summary>Those to which dots have led.</summary>
    private readonly HashSet<string> _calledScreens = [Glance.Home];

    /// <summary>On a silent way: the pages it has come by, and what lay ready there before it went back to one of them.</summary>
    private readonly HashSet<string> _passed = [];
    private readonly HashSet<TourMove> _ready = [];

    /// <summary>Those to which dots led before it had begun anything.</summary>
    private readonly HashSet<string> _calledFirst = [];

    /// <summary>Ways to those pages, where it has pressed only what called.</summary>
    private readonly HashSet<TourMove> _waysBack = [];

    private bool _followsDots, _hasEarned, _hasTurned;
    private SearchStage _stage;

    /// <summary>What it may press, one after the other.</summary>
    private enum SearchStage
    {
        /// <summary>What has a red dot, and what says "Claim" where the dots lead.</summary>
        Called,

        /// <summary>All else on those pages to which dots still lead now: each thing has to keep its own way lit.</summary>
        StillCalled,

        /// <summary>Whatever costs nothing. What that brings had no dot.</summary>
        Silent,

        /// <summary>Hours later, what dots lead to by then: what was begun has paid, and its page has to have called for that.</summary>
        Ripe,
    }

    /// <summary>Takes all that costs nothing and starts no flight, and tells what no red dot leads to.</summary>
    public bool SeeksGifts { get; init; }

    /// <summary>For what is begun now and pays then.</summary>
    public Action LetHoursPass { get; init; } = () => { };

    /// <summary>False when it has gone through all.</summary>
    private bool BeginStage()
    {
        if (!SeeksGifts || _stage == SearchStage.Ripe) return false;
        if (_stage == SearchStage.Called) _calledFirst.UnionWith(_calledScreens);
        _round = 1;
        _followsDots = ++_stage != SearchStage.Silent;
        if (_stage == SearchStage.Silent)
            _waysBack.UnionWith(_calledFirst.Select(page => _map.Moves.FirstOrDefault(move =>
                move is { Kind: MoveKind.Touch, IsWay: true } && move.Leads.ContainsKey(page))).OfType<TourMove>());
        if (_stage == SearchStage.Ripe)
        {
            LetHoursPass();
            LoadHome();
        }
        _calledScreens.Clear();
        _calledScreens.Add(Glance.Home);
        foreach (var move in _map.Moves)
        {
            move.Renew(Trust);
            move.GiftsBefore = -1;
        }
        return true;
    }

    private bool IsWorthATap(ScreenControl control, HashSet<Widget>? lit)
    {
        var widget = control.Widget;
        if (!SeeksGifts) return lit?.Contains(widget) != false;
        if (widget is TextInput or Slider or DragItem) return false;
        if (widget is Button button && (button.IsAtStake || ButtonColours.AsksForSomething(button))) return false;
        // What is grey may wait for something else to be chosen first.
        if (lit == null && widget is Button dull && ButtonColours.ColourOf(dull) == ButtonColours.Grey) return false;
        if (lit == null || lit.Contains(widget)) return true;
        // A tab or an arrow that can bear a dot and has none promises nothing.
        return _here != Glance.Home && (_stage != SearchStage.Called && _calledScreens.Contains(_here) ? !LitDots.CanBearOne(widget)
            : widget is Button gift && ButtonColours.HandsOver(gift));
    }

    /// <summary>The same arrow turns many pages, and on each the same chest may stand.</summary>
    private bool IsWorthItAgain(TourMove move) =>
        SeeksGifts && (_waysBack.Contains(move) || move is { Kind: MoveKind.Touch, Uses: > 0 and < MostPages }
            && _offered.GetValueOrDefault(move)?.Widget is Button { Selected: false } button
            && (move.Gives || (_followsDots && (move.Leads.Count == 0 || move.GiftsBefore < watch.Findings.Gifts.Count)
                && LitDots.ButtonsOf(new Glance()).Contains(button))));

    /// <summary>Hands out what came of a step. A fight has its own way of giving, and what was paid for needs no dot.</summary>
    private void NoteGift(TourMove move, bool isCalled, bool bearsNone, bool wasInFight)
    {
        _waysBack.Remove(move);
        var goesOn = isCalled || (bearsNone && !_followsDots && move.Screen != Glance.Home);
        if (goesOn && _calledScreens.Contains(move.Screen)) _calledScreens.Add(_here);
        move.GiftsBefore = watch.Findings.Gifts.Count;
        move.Gives = watch.Gains.Count > 0 && watch.Gains.TrueForAll(gain => gain.IsGain) && !wasInFight && !Glance.IsInFight
            && move.Kind == MoveKind.Touch;
        if (move.Gives)
        {
            var what = string.Join(", ", watch.Gains.Select(gain => gain.What).Distinct());
            var isSilent = !_followsDots && !isCalled && (move.Screen == Glance.Home || !_calledScreens.Contains(move.Screen));
            var isKnown = Array.Exists(EarnedThere, watch.Gains[0].What.Contains);
            var comesDue = watch.Gains[0].Source is PaidWait || PaidDeeds.Contains(watch.Gains[0].Source);
            var isFault = isSilent && !_hasEarned && _ready.Contains(move) && !isKnown && !comesDue;
            if (comesDue) (isSilent ? watch.Findings.EarnedThere : watch.Findings.Called).Add(watch.Gains[0].Source);
            watch.Findings.Gifts.Add($"{(isFault ? "without a dot" : isSilent ? "earned there " : "with a dot   ")} {what} at {move}");
            if (isFault) watch.Findings.NoteFault($"No red dot leads to {watch.Gains[0].What} at {move}");
            if (!isSilent && WasBegunUncalled(move.Screen, watch.Gains[0].What))
                watch.Findings.NoteFault($"No red dot led to where {watch.Gains[0].What} was begun, which now pays at {move}");
        }
        _hasEarned |= watch.Gains.Count > 0;
        _hasTurned |= move.Screen != _here && !_passed.Add(_here);
        if (!_hasTurned) _ready.UnionWith(_offered.Keys);
        watch.Gains.Clear();
    }

    /// <summary>What has its dot only after silent presses was begun by them, on a page that did not call. What opens by itself needs no way.</summary>
    private bool WasBegunUncalled(string page, string what) =>
        _stage >= SearchStage.Silent && !_calledFirst.Contains(page) && !Array.Exists(PaidDeeds, what.Contains) && !Array.Exists(EarnedThere, what.Contains)
            && _map.Moves.Any(move => move is { Kind: MoveKind.Touch, Gives: false } && move.Leads.ContainsKey(page));

    /// <summary>
    /// Silent presses earn things too, such as a mission to open chests. So each way from home is judged by the dots that shine there as it begins, and
    /// what is earned on the way, on another page too, may still have to call.
    /// </summary>
    private void BeginSilentWay()
    {
        (_hasEarned, _hasTurned) = (false, false);
        _passed.Clear();
        _ready.Clear();
        _ready.UnionWith(_offered.Keys);
        _calledScreens.Clear();
        _calledScreens.Add(Glance.Home);
        var lit = LitDots.ButtonsOf(new Glance());
        foreach (var (move, control) in _offered)
            if (control != null && lit.Contains(control.Widget)) _calledScreens.UnionWith(move.Leads.Keys);
    }
}

/// <summary>Something that the player has gained or spent, as the game reports it to its server.</summary>
public readonly record struct TourGain(bool IsGain, string What)
{
    /// <summary>What it came from, whatever it was.</summary>
    public string Source => What[What.IndexOf('(', StringComparison.Ordinal)..];

    /// <summary>None for any other message.</summary>
    public static TourGain? Read(string eventName, byte[] body)
    {
        if (eventName != Net.Events.RESOURCE_LOG) return null;
        var log = JsonDocument.Parse(body).RootElement;
        string Said(string field) => log.GetProperty(field).GetString() ?? "";
        return new(Said(nameof(CSResourceLog.flowType)) == "source", $"{Said(nameof(CSResourceLog.currency))} ({Said(nameof(CSResourceLog.itemType))})");
    }
}

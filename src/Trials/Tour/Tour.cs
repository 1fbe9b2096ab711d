using Quorvel.Game.Meta;

namespace Quorvel.Game.Flow;

/// <summary>A player who presses everything. It knows no screen beforehand: it learns where buttons lead, and goes back to those it has not pressed.</summary>
public sealed partial class Tour(PlayerHand hand, TourWatch watch, int seed)
{
    public const int UsualMovesAlone = 1200;

    private const int MostMoves = 40_000;
    private const int LongestJourney = 24;
    private const int LongestWayHome = 90;
    private const int MostRescues = 8;
    private const int Trust = 2;
    private const int MostRounds = 3;

    private readonly TourMap _map = new(seed);
    private readonly Dictionary<TourMove, ScreenControl?> _offered = [];

    // Whoever begins again when everything is pressed has made thousands of moves by then.
    private readonly int _movesBefore = watch.Findings.Moves;

    private Language _language = Speaking;
    private string _here = "";
    private TourMove? _last;
    private int _rescues;
    private int _round = 1;

    /// <summary>Opens the one popup that the tour is about; home is then left alone.</summary>
    public Action? Entrance { get; init; }

    /// <summary>The pages on which it uses only the keys: it is not about them.</summary>
    public Func<Type, bool> IsElsewhere { get; init; } = _ => false;

    /// <summary>It presses only what bears a red dot.</summary>
    public bool FollowsDots { get; init; }

    public TourLedger? Ledger { get; init; }

    /// <summary>After so many moves it leaves out what the ledger's other players have pressed: the more screens, the more is shared.</summary>
    public int MovesAlone { get; init; } = UsualMovesAlone;

    /// <summary>Whether it stops wherever it is; a tour without it ends when everything is pressed.</summary>
    public Func<bool> IsTimeUp { get; init; } = () => false;

    /// <summary>On a busy machine it has to stop early, so that what it has found is told at all.</summary>
    public Func<bool> IsLate { get; init; } = () => false;

    /// <summary>How much faster than a host's clock the game goes: its answers take that much longer here.</summary>
    public int Haste { get; init; } = 1;

    private bool Shares => _round > 1 || watch.Findings.Moves >= MovesAlone;

    private static Language Speaking => Language.Find(LocalizationManager.CurrentLanguage)!;

    private bool GoesOn => watch.Findings.Moves - _movesBefore < MostMoves && _rescues <= MostRescues && !IsTimeUp() && !IsLate();

    public void Walk()
    {
        _followsDots = FollowsDots || SeeksGifts;
        Arrive();
        while (GoesOn)
        {
            if (Shares) Ledger?.CatchUp();
            if (Speaking != _language && _last != null) SpeakOwnLanguage(_last);
            else if (NewMoveHere() is { } move) Make(move);
            else if (NearestGoal() is { } goal) Seek(goal);
            else if (!IsGround(_here)) GoHome();
            else if (!BeginRound() && !BeginStage()) break;
        }
        watch.Findings.Pressed.UnionWith(_map.Moves.Where(move => move.Uses > 0).Select(move => move.ToString()));
        watch.Findings.Unpressed.AddRange(_map.Moves.Where(move => move.Uses == 0).Select(move => move.ToString()));
        if (!GoesOn && !IsTimeUp()) watch.Findings.NoteFault("The tour gave up before it had pressed everything");
        foreach (var move in _map.Moves.Where(move => move.InVain != null && !move.HasWorked))
            watch.Findings.NoteFault($"Nothing happened after {move}", move.InVain);
    }

    private static bool IsGround(string screen) => screen is Glance.Home or Glance.Gallery;

    private TourMove? NewMoveHere() => _offered.Keys.Where(IsNew).OrderBy(move => move.Kind).ThenByDescending(move => move.Urgency).FirstOrDefault();

    private TourMove? NearestGoal() =>
        _map.From(_here).SelectMany(way => _map.MovesOn(way.Screen)).FirstOrDefault(move => (IsNew(move) || move.DeservesAnotherTry) && move.Journeys < Trust);

    private bool IsNew(TourMove move) => IsWorthItAgain(move) || move.Uses == 0 && !(Shares && Ledger?.Has(move.ToString()) == true);

    /// <summary>For what is left over, every way that once led somewhere is trusted again.</summary>
    private bool BeginRound()
    {
        if (_round++ == MostRounds) return false;
        foreach (var move in _map.Moves) move.Renew(Trust);
        return true;
    }

    /// <summary>Its own language is looked for where the other one was chosen. If it is not there, the tour goes on in the new one.</summary>
    private void SpeakOwnLanguage(TourMove changer)
    {
        var tried = new HashSet<TourMove>();
        for (var step = 0; step < LongestJourney && Speaking != _language; step++)
        {
            if (_offered.FirstOrDefault(offer => offer.Value?.Words == _language.OwnName).Key is { } own) Make(own);
            else if (!Approach(changer, tried)) break;
        }
        _language = Speaking;
    }

    private void Seek(TourMove goal)
    {
        // The second time it takes the very way by which it first saw it.
        if (goal.Journeys++ > 0 && goal.Entry is { IsWay: true } entry && Reach(entry)) Make(entry);
        if (Reach(goal)) Make(goal);
    }

    private bool Reach(TourMove goal)
    {
        var tried = new HashSet<TourMove>();
        for (var step = 0; step < LongestJourney && GoesOn && !_offered.ContainsKey(goal); step++)
            if (!Approach(goal, tried)) return false;
        return _offered.ContainsKey(goal);
    }

    private bool Approach(TourMove goal, HashSet<TourMove> tried) =>
        _here == goal.Screen ? Uncover(goal, tried) : StepTowards(screen => screen == goal.Screen, tried);

    /// <summary>False when no way is known.</summary>
    private bool StepTowards(Func<string, bool> isGoal, HashSet<TourMove> tried)
    {
        if (_map.From(_here).FirstOrDefault(way => isGoal(way.Screen)) is not { First: { } first, Via: var via }) return false;
        if (_offered.ContainsKey(first)) Make(first);
        else if (Uncover(first, tried)) return true;
        if (_here != via) first.Leads[via]--;
        return true;
    }

    /// <summary>Does again what once brought it into view; failing that, closes what lies over it.</summary>
    private bool Uncover(TourMove hidden, HashSet<TourMove> tried)
    {
        // A tab that is open already brings nothing more.
        var opener = hidden.Openers().FirstOrDefault(move =>
            _offered.TryGetValue(move, out var control) && control?.Widget is not Button { Selected: true } && move.IsWay && !tried.Contains(move));
        opener ??= _offered.Keys.FirstOrDefault(move => move.Kind == MoveKind.Back && move.IsWay);
        if (opener == null || !tried.Add(opener)) return false;
        Make(opener);
        return true;
    }

    private void GoHome()
    {
        var (tried, rescues) = (new HashSet<TourMove>(), _rescues);
        var (uses, visits) = (new Dictionary<TourMove, int>(), new Dictionary<string, int>());
        for (var step = 0; step < LongestWayHome; step++)
        {
            if (IsGround(_here) || _rescues != rescues || NewMoveHere() != null) return;
            if (Glance.Top is PopupSelectWishList) NameAllWishes();
            if (Glance.Top is PopupSelectEngine { btnClose.Active: false } choice)
            {
                TakeFirst(choice);
                Arrive();
                continue;
            }
            // Outside a level the back key is surer than any learnt way: where a button leads depends on what lies below.
            var goesBack = step < LongestWayHome / 3 && !LevelManager.Instance.Alive();
            // A way that keeps coming back here was learnt over other screens.
            if (!goesBack && (visits[_here] = visits.GetValueOrDefault(_here) + 1) <= Trust && StepTowards(IsGround, tried)) continue;
            // Some screens take several taps of one button, others only time.
            var move =
                _offered.Keys.MinBy(move => move.Kind == MoveKind.Back
                    ? (goesBack ? 0 : uses.GetValueOrDefault(move)) / 4f - 0.1f : uses.GetValueOrDefault(move))!;
            uses[move] = uses.GetValueOrDefault(move) + 1;
            Make(move);
        }
        if (IsGround(_here)) return;
        watch.Findings.NoteFault($"There is no way on or back from {_here}");
        foreach (var move in _map.Moves) move.IsTrap |= move.Screen != _here && move.Leads.ContainsKey(_here);
        Rescue();
    }

    /// <summary>The wish list says that it lets nobody go with a wish left open. A player reads that; the tour cannot.</summary>
    internal static void NameAllWishes()
    {
        foreach (var kind in CardKind.All)
            for (var slot = 0; slot < WishListLuckyBox.SlotsOfKind; slot++) WexoCacheGame.SetItemWishList(kind.Number, slot, (int)kind.Cards[slot]);
    }

    /// <summary>A prize that has to be chosen lets nobody leave without one.</summary>
    internal static void TakeFirst(PopupSelectEngine choice)
    {
        choice.OnClickBtnConfirm();
        // Only without one chosen already: a second tap on it opens what is told about it.
        if (!choice.btnClose.Active)
        {
            choice.OnClickEngine(choice.entries.Children[0].Need<SelectEngine>());
            choice.OnClickBtnConfirm();
        }
    }

    private void Arrive()
    {
        if (watch.Look() is { } glance) Offer(glance);
        else Rescue();
    }

    /// <summary>The only thing the tour does that a player cannot: after a fault it begins again at home.</summary>
    private void Rescue()
    {
        if (_last != null) _last.IsTrap = true;
        _last = null;
        if (++_rescues > MostRescues) return;
        watch.Findings.NoteMove("(stuck: home is loaded anew)");
        LoadHome();
    }

    private void LoadHome()
    {
        LoadingSceneManager.Instance.LoadSceneHomeUI(GameContext.GetHomeSceneName());
        Arrive();
    }
}

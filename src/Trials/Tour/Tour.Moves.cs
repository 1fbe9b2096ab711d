using System.Text.RegularExpressions;

namespace Quorvel.Game.Flow;

public sealed partial class Tour
{
    private const float LongestFlight = 400;
    private const float LongestToast = 5;
    private const float LongestLoad = 8;
    private const float LongestSkill = 20;

    /// <summary>How long a button may take to answer.</summary>
    private const int LooksAfterTap = 8;
    private const float BetweenLooks = 0.2f, SecondsOfFlash = 1.5f;

    private bool _hadServer;

    /// <summary>Since the press: all that needs a server refuses then, and no dot could foresee it.</summary>
    private bool HasLostServer => _hadServer && !NetworkUtil.HasServer;

    private void Offer(Glance glance)
    {
        var before = _here == glance.Screen ? _offered.Keys.ToHashSet() : null;
        OfferAll(glance);
        var tabs = _offered.Where(offer => offer.Value?.Widget is Button { Selected: true }).Select(offer => offer.Key).ToArray();
        foreach (var move in _offered.Keys)
        {
            if (move.Under == null) move.Under = tabs;
            else if (before?.Contains(move) == false && _last?.Screen == _here) move.Again = _last;
        }
    }

    private void OfferAll(Glance glance)
    {
        _here = glance.Screen;
        _offered.Clear();
        _map.BeginSighting();
        if (Entrance != null && IsGround(_here))
        {
            Offer("open the popup", MoveKind.Enter);
            if (watch.IsAboutGallery) glance.Controls.ForEach(Offer);
            return;
        }
        var page = Glance.ClanPage?.GetType().Name == _here ? Glance.ClanPage : null;
        // Where the back key leads nowhere, a choice has to be made.
        var hasToChoose = Glance.IsInFight || ServiceWindow.Asking != null
            || (_here != Glance.Home && _map.MovesOn(_here).Any(move => move is { Kind: MoveKind.Back, Uses: > 0, Leads.Count: 0 }));
        var isElsewhere = !hasToChoose && Glance.Top is { } top && IsElsewhere(top.GetType());
        // The tabs, the purse and the chat around the clan's page are home's.
        var calls = _followsDots && !hasToChoose ? LitDots.ButtonsOf(glance) : null;
        foreach (var control in glance.Controls.Where(control => !isElsewhere && (hasToChoose || IsWorthATap(control, calls)) && (page == null
            ? !IsKnownFromHome(control) : control.Widget.Object.GetInParent<SubPopupTeamNonStack>() == page)))
            Offer(control);
        Offer("back key", MoveKind.Back);
        if (calls != null || (SeeksGifts && !hasToChoose)) return;
        // Home's is PLAY, which the tour presses too.
        if (_here != Glance.Home) Offer("confirm key", MoveKind.Confirm);
        if (Glance.IsInRace) Offer("the race goes on", MoveKind.Drift);
        if (!Glance.IsInFight) return;
        Offer("the pilot flies", MoveKind.Fly);
        Offer("nobody steers", MoveKind.Drift);
    }

    /// <summary>The purse hangs above every popup, and is the same there as at home.</summary>
    private bool IsKnownFromHome(ScreenControl control) =>
        _here != Glance.Home && _here == Glance.Top?.GetType().Name && control.Widget.Object.GetInParent<IPopup>() == null
        && (Entrance != null ? control.Widget.Object.GetInParent<CurrencyBar>() != null
            : control.Path is var path && _map.MovesOn(Glance.Home).Any(move => move.Name.Split(" \"")[0] == path));

    private void Offer(string name, MoveKind kind) => _offered[_map.Meet(_here, name, kind, _last)!] = null;

    /// <summary>A button that says something else is another button, unless only the language has changed.</summary>
    private void Offer(ScreenControl control)
    {
        var (path, words) = (control.Path, control.Widget is Button ? control.Words : "");
        var name = words.Length > 0 ? $"{path} \"{words}\"" : path;
        var kind = control.Widget is CloseButton ? MoveKind.Close : MoveKind.Touch;
        var move = Speaking == _language || words == _language.OwnName
            ? _map.Meet(_here, name, kind, _last, RowNumber().Replace(path, ""))
            : _map.MovesOn(_here).FirstOrDefault(known => known.Name == path || known.Name.StartsWith($"{path} \"", StringComparison.Ordinal))
                ?? _map.Meet(_here, name, kind, _last);
        if (move != null) _offered[move] = control;
    }

    private void Make(TourMove move)
    {
        if (move.Uses++ == 0) Ledger?.Note(move.ToString());
        watch.Findings.NoteMove(move.ToString());
        _hadServer = NetworkUtil.HasServer;
        var (wasInFight, owed) = (Glance.IsInFight, OpenRequests.Count);
        // What the purchase before still owes is paid meanwhile.
        var button = _offered[move]?.Widget as Button;
        var prices = button != null && !CardShopDeals.Current.IsWaiting ? PriceTag.On(button) : [];
        var (purse, isHarmless) = (Held, !wasInFight && !CardShopDeals.Current.IsWaiting
            && (move.Kind == MoveKind.Confirm || button is { IsAtStake: false } && move.Kind == MoveKind.Touch));
        var isLastTap = button != null && ButtonColours.HandsOver(button);
        // A fight's buttons do not answer while the ship flies in or a skill runs.
        if (move.Kind is MoveKind.Touch or MoveKind.Back)
            hand.WaitUntil(() => !Glance.IsInFight || !BattleState.SkillIsPlaying && MainScene.Instance is not { playerStopMove: true }, LongestSkill);
        var isCalled = move.Kind == MoveKind.Touch && _offered[move] is { } called && LitDots.ButtonsOf(new Glance()).Contains(called.Widget);
        if (SeeksGifts && !_followsDots && _here == Glance.Home) BeginSilentWay();
        var bearsNone = SeeksGifts && _offered[move] is { } bare && !LitDots.CanBearOne(bare.Widget);
        if (isCalled) hand.WaitUntil(() => Notifier.Instance is not { Showing: true }, LongestToast);
        switch (move.Kind)
        {
            case MoveKind.Back: hand.PressBack(); break;
            case MoveKind.Confirm: hand.Press(GameKey.Confirm); break;
            case MoveKind.Enter: Entrance!(); break;
            case MoveKind.Fly or MoveKind.Drift: Fly(withPilot: move.Kind == MoveKind.Fly); break;
            default: Touch(move, _offered[move]!.Widget, isLastTap); break;
        }
        if (isLastTap) isHarmless &= !Slip(move);
        else if (move is { Kind: MoveKind.Touch, Uses: 1 } && ServiceWindow.IsPlaying) LeaveVideo(move, _offered[move]!.Widget);
        var refusal = isCalled && RefusalBy() is { } words && !HasLostServer ? words : null;
        _last = move;
        Arrive();
        if (SeeksGifts) NoteGift(move, isCalled, bearsNone, wasInFight);
        if (refusal != null && (_here == move.Screen || _here == nameof(PopupNotice)))
            watch.Findings.NoteFault($"A red dot brings only \"{refusal}\" at {move}");
        // A host that answers late takes its price then, wherever the player has gone.
        if (OpenRequests.Count >= owed)
        {
            if (isHarmless) CheckSilentCost(move, purse);
            foreach (var price in prices)
                if (price.Fault is { } fault) watch.Findings.NoteFault($"{fault} at {move}");
        }
        move.StartsLevel |= !wasInFight && Glance.IsInFight;
        if (move.Kind == MoveKind.Enter && _here == Glance.Gallery && !watch.IsAboutGallery)
        {
            watch.IsAboutGallery = true;
            Arrive();
        }
        if (!move.IsTrap && _here != move.Screen) move.Leads[_here] = Trust;
    }

    /// <summary>Nobody has to watch to the end: the first clip of each button is left, and the button has to bring it again.</summary>
    private void LeaveVideo(TourMove move, Widget widget)
    {
        hand.PressBack();
        hand.Wait(BetweenLooks);
        if (ServiceWindow.IsPlaying) return;
        hand.WaitForStage();
        // Some buttons are deaf for a moment after a press.
        hand.Wait(SecondsOfFlash);
        hand.WaitUntil(() => Notifier.Instance is not { Showing: true }, LongestToast);
        if (new Glance().Controls.Find(control => control.Widget == widget) is not { } control || !hand.Use(control)) return;
        if (!hand.WaitUntil(() => ServiceWindow.IsPlaying, SecondsOfFlash) && !HasLostServer)
            watch.Findings.NoteFault($"The video that was left never comes again at {move}");
    }

    /// <summary>A request that misses the server says so after two seconds.</summary>
    private string? RefusalBy()
    {
        hand.WaitForStage();
        hand.WaitUntil(() => LitDots.Refusal != null, BetweenLooks);
        return LitDots.Refusal;
    }

    private void Touch(TourMove move, Widget widget, bool isClumsy = false)
    {
        var isJudged = !move.HasWorked && !Glance.IsInFight;
        var restless = isJudged ? Restless() : [];
        // A popup may have come by itself meanwhile.
        var glance = new Glance();
        if (glance.Controls.Find(control => control.Widget == widget) is not { } control) return;
        // While its host stands still, a page has nothing to answer with.
        isJudged &= Haste == 1 || !glance.IsLoading;
        var (before, words, holder, mustAnswer) = (State(restless), control.Words, widget.Object.Parent, isJudged && control.MustAnswer);
        if (!hand.Use(isClumsy ? AtWorstPlace(control) : control) || !mustAnswer) return;
        for (var look = 0; look < LooksAfterTap * Haste && !move.HasWorked; look++)
        {
            hand.Wait(BetweenLooks);
            // A button that says something else, or a cell that went into a slot or is the chosen one now, has answered, however restless it looks.
            move.HasWorked = State(restless) != before || control.Words != words || widget.Object.Parent != holder || widget is Button { Selected: true };
        }
        if (move.HasWorked) return;
        var isFirstTry = move.InVain == null;
        move.InVain ??= watch.Findings.LastTaps();
        // A shelf that still flashes since the player was led to it hides that it flashes anew.
        if (!isFirstTry || restless.Count == 0) return;
        hand.Wait(SecondsOfFlash);
        Touch(move, widget, isClumsy);
    }

    /// <summary>
    /// What blinks and sways by itself proves nothing about a tap. Waits for the last toast first, since a second one would be dropped, and for a page that
    /// still loads, whose tabs may do nothing until then.
    /// </summary>
    private HashSet<Widget> Restless()
    {
        hand.WaitUntil(() => Notifier.Instance is not { Showing: true }, LongestToast);
        hand.WaitUntil(() => !new Glance().IsLoading, LongestLoad * Haste);
        var (first, restless) = (new Glance().Looks(), new HashSet<Widget>());
        foreach (var seconds in (float[])[0.12f, 0.2f])
        {
            hand.Wait(seconds);
            var now = new Glance().Looks();
            restless.UnionWith(first.Keys.Concat(now.Keys)
                .Where(widget => !first.TryGetValue(widget, out var before) || !now.TryGetValue(widget, out var after) || before != after));
        }
        return restless;
    }

    private (string Screen, long Looks, long Unseen) State(HashSet<Widget> restless)
    {
        var glance = new Glance();
        return (glance.Screen, glance.Looks().Where(look => !restless.Contains(look.Key)).Sum(look => (long)look.Value), watch.UnseenChanges);
    }

    /// <summary>Until something comes between. A level without an end is left through its pause.</summary>
    private void Fly(bool withPilot)
    {
        var pilot = new SceneObject("pilot");
        if (withPilot) pilot.Add<Pilot>();
        for (var second = 0; second < LongestFlight && !hand.WaitUntil(() => !Glance.IsInFight && !Glance.IsInRace, 1); second++) watch.DrawAll();
        if (pilot.Alive()) pilot.DestroyNow();
    }

    // Pooled lists name their rows by number.
    [GeneratedRegex(@"#\d+|(?<=/item)\d+")]
    private static partial Regex RowNumber();
}

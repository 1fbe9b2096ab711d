using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>Shows what the player got. It is his as soon as it is asked to show; what comes while it is open is the next page.</summary>
public sealed partial class PopupRewardItem : BasePopup<PopupRewardItem>, IConfirm
{
    private const float SecondsToSee = 0.3f;

    private readonly BaseCollector _collector = new();
    private readonly LinkedList<Page> _pages = [];

    // What the setters fill for the next showing.
    private Page _next = new();
    private Page? _shown;
    private bool _isLeaving;

    /// <summary>What it tells of was taken with this button, maybe one of many: the next tap ends it and still counts, wherever it falls.</summary>
    private Button? _taking;

    // What was tapped when it was asked to show: until it does, the finger may be elsewhere.
    private (Button Button, Vector2 Place)? _askedBy;
    private double _asideSince;

    /// <summary>Title of the next showing only.</summary>
    public static string? titleBonus { get; set; }

    /// <summary>Runs once, after the next hide in this scene. Several may wait: add to it.</summary>
    public static Action? PushingOnHide { get; set; }

    public PopupRewardItem SetWhyWhere(Why_SourceSink why, Where_SourceSink where) => Set(page => (page.Why, page.Where) = (why, where));

    public PopupRewardItem SetDetail(string detail) => Set(page => page.Detail = detail);

    public PopupRewardItem SetRewards(IEnumerable<IReward?> rewards) => Set(page => page.Items.AddRange(rewards.OfType<IReward>()));

    public PopupRewardItem SetOneReward(IReward? reward) => SetRewards([reward]);

    /// <summary>False: the caller grants by itself, this only shows.</summary>
    public PopupRewardItem AutoClaim(bool claims) => Set(page => page.AutoClaim = claims);

    /// <summary>The place to pay: it is one write with the grant.</summary>
    public PopupRewardItem SetOnBeforeClaim(Action? action) => Set(page => page.OnBeforeClaim = action);

    public PopupRewardItem SetOnClosePopup(Action? action) => Set(page => page.OnClose = action);

    /// <summary>Instead of closing it has itself filled again, and grants that too.</summary>
    public PopupRewardItem SetReusePopUp(Action<PopupRewardItem>? action) => Set(page => page.Reuse = action);

    /// <summary>Each ship, drone and wing type gets a page of its own, before the rest.</summary>
    public PopupRewardItem SetUnitsApart() => Set(page => page.HasUnitsApart = true);

    /// <summary>Whatever the caller wants to keep with this showing.</summary>
    public PopupRewardItem Log(object? context) => Set(page => page.Log = context);

    public override void ShowPopup() => ClaimAnd(base.ShowPopup);

    public override void ShowPopupReplace(bool canBack) => ClaimAnd(() => base.ShowPopupReplace(canBack));

    public override void ShowPopupRemoveStack(int remove) => ClaimAnd(() => base.ShowPopupRemoveStack(remove));

    public override void ShowPopupReplaceManyPopup(bool canBack, int numPopup) => ClaimAnd(() => base.ShowPopupReplaceManyPopup(canBack, numPopup));

    public void Confirm() => OnClickBtnBack();

    public override void OnClickBtnBack()
    {
        if (PopupStageManager.isWaiting) return;
        if (_shown != null) Finish(_shown);
        if (!PopupStack.IsTopType(this)) return;
        if (_pages.Count > 0) TurnPage();
        else if (_taking != null) StepAside();
        else base.OnClickBtnBack();
    }

    public override IEnumerator OnShowPopup()
    {
        if (_shown == null) TurnPage();
        else OnDisplay();
        if (_taking != null)
        {
            _ = Chain.Start().Parallel(fadeEffect.FadeIn, FadeUtil.ShowFade(uiPanel, 0, TakeNext, subtrahend: -4));
            yield break;
        }
        yield return Chain.Start().Parallel(fadeEffect.FadeIn, FadeUtil.ShowFade(uiPanel, DimAlpha, null, subtrahend: 4));
    }

    public override IEnumerator OnHidePopup()
    {
        var isForGood = !PopupStack.Contains(this) && !PopupStackNext.Contains(this);
        if (isForGood) DropPages();
        _isLeaving = true;
        try { yield return base.OnHidePopup(); }
        finally { _isLeaving = false; }
        ResetWidgets();
        var pushing = PushingOnHide;
        PushingOnHide = null;
        pushing?.Invoke();
        if (isForGood) Chain.Start().Play(CardBoxes.OfferWhenFree());
    }

    public override void OnForceClosePopup()
    {
        DropPages();
        ResetWidgets();
        PushingOnHide = null;
        base.OnForceClosePopup();
    }

    /// <summary>Forgets what was set for the next showing.</summary>
    public void ResetClaim() => _next = new Page();

    protected override void OnUpdate()
    {
        if (_taking == null || !Fingers.AreScrolling || !PopupStageManager.isTop(PopupUIStage)) return;
        // The next thing lies further down the list.
        OnClickBtnBack();
        if (!PopupStack.Contains(this)) Fingers.PassOnScrolling();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (!PopupStack.Contains(this) && !PopupStackNext.Contains(this)) _shown = null;
    }

    private void TakeNext()
    {
        if (PopupStageManager.isWaiting) return;
        // Who taps twice by habit shall see what he got, unless there is more to take.
        if (Time.RealNow - _asideSince < SecondsToSee && !Fingers.MayPassOn(_taking)) return;
        if (btnClaimReward.WorldBounds.Holds(Input.Pointer / View.CanvasPerUnit) || _pages.Count > 0 || _shown?.Reuse != null)
        {
            btnClaimReward.Click();
            return;
        }
        // A new ship came on a card that stood aside, and wants an answer.
        if (_taking == null) return;
        if (_shown != null) Finish(_shown);
        if (!PopupStack.IsTopType(this)) return;
        StepAside();
        Fingers.PassOn(_taking);
    }

    private PopupRewardItem Set(Action<Page> change)
    {
        change(_next);
        return this;
    }

    private void ClaimAnd(Action show)
    {
        _askedBy = Fingers.LastTaking;
        foreach (var page in OnClaim()) _pages.AddLast(page);
        if (_isLeaving) EndStepAside();
        if (_isLeaving) Chain.Start().Play(WhenGone(show));
        else if (!PopupStack.IsTopType(this)) show();
        else if (_taking != null && _askedBy != null && _shown is { Reuse: null } seen)
        {
            // The finger came down on the next thing before this card did.
            Finish(seen);
            TurnPage();
        }
    }

    /// <summary>What lay under it comes back first, or that would come back over it.</summary>
    private IEnumerator WhenGone(Action show)
    {
        while (PopupStageManager.isWaiting) yield return null;
        if (_pages.Count > 0 && !PopupStack.IsTopType(this)) show();
    }

    /// <summary>Grants what was set, once, and answers the pages that show what came out of it.</summary>
    private List<Page> OnClaim()
    {
        var page = _next;
        ResetClaim();
        (page.Title, titleBonus) = (titleBonus ?? "", null);
        Prefs.Together(() =>
        {
            page.OnBeforeClaim?.Invoke();
            if (page.AutoClaim)
                page.Items = [.. _collector.Claim(page.Items.OrderBy(item => item is not IPlainReward), typeof(Waiting), page.Where, page.Why, page.Detail)];
            page.OnClaimSuccess?.Invoke();
        });
        return page.Split();
    }

    /// <summary>The player has seen a page: its hook makes the next one, or its caller is told.</summary>
    private void Finish(Page page)
    {
        var (reuse, closed) = (page.Reuse, page.OnClose);
        (page.Reuse, page.OnClose) = (null, null);
        if (reuse == null)
        {
            closed?.Invoke();
            return;
        }
        _next.OnClose = closed;
        reuse(this);
        foreach (var next in Enumerable.Reverse(OnClaim())) _pages.AddFirst(next);
    }

    private void TurnPage()
    {
        _shown = _pages.First?.Value ?? new Page();
        if (_pages.Count > 0) _pages.RemoveFirst();
        OnDisplay();
    }

    private void DropPages()
    {
        _shown = null;
        _pages.Clear();
    }

    private sealed class Page
    {
        public List<IReward> Items = [];
        public string Title = "", Detail = "";
        public Why_SourceSink Why = Why_SourceSink.MainProcess;
        public Where_SourceSink Where = Where_SourceSink.Unknown;
        public bool AutoClaim = true, HasUnitsApart;
        public Action? OnBeforeClaim, OnClaimSuccess, OnClose;
        public Action<PopupRewardItem>? Reuse;
        public object? Log;

        /// <summary>This page is the last of them, so that its caller is told when all were seen.</summary>
        public List<Page> Split()
        {
            if (!HasUnitsApart) return [this];
            var parts = Items.Where(item => item is HangarUnit).Select(unit => new List<IReward> { unit }).ToList();
            Items.RemoveAll(item => item is HangarUnit);
            if (Items.Count > 0 || parts.Count == 0) parts.Add(Items);
            Items = parts[^1];
            return [.. parts.SkipLast(1).Select(part => new Page { Items = part, Title = Title }), this];
        }
    }
}

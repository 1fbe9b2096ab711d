using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>Shows what the player got. It is his as soon as it is asked to show; what comes while it is open is the next page.</summary>
public sealed partial class PopupRewardItem : BasePopup<PopupRewardItem>, IConfirm
{
    private readonly BaseCollector _collector = new();
    private readonly LinkedList<Page> _pages = [];

    // What the setters fill for the next showing.
    private Page _next = new();
    private Page? _shown;
    private bool _isLeaving;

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

    /// <summary>Rewards are told of, by this or beside the finger.</summary>
    public static bool IsTelling => TakenCard.IsShown || PopupStack.IsTopType(typeof(PopupRewardItem));

    public override void ShowPopup() => _ = ClaimAnd(base.ShowPopup, mayStandAside: true);

    public override void ShowPopupReplace(bool canBack) => _ = ClaimAnd(() => base.ShowPopupReplace(canBack));

    /// <summary>Takes the place of a page that has shown the same. Where a button of that page took it, the page goes and a card tells.</summary>
    public void ShowPopupAfter(IPopup page)
    {
        if (ClaimAnd(() => base.ShowPopupReplace(canBack: false), mayStandAside: true)) page.OnClickBtnBack();
    }

    public override void ShowPopupRemoveStack(int remove) => _ = ClaimAnd(() => base.ShowPopupRemoveStack(remove));

    public override void ShowPopupReplaceManyPopup(bool canBack, int numPopup) => _ = ClaimAnd(() => base.ShowPopupReplaceManyPopup(canBack, numPopup));

    public void Confirm() => OnClickBtnBack();

    public override void OnClickBtnBack()
    {
        if (PopupStageManager.isWaiting) return;
        if (_shown != null) Finish(_shown);
        if (!PopupStack.IsTopType(this)) return;
        if (_pages.Count > 0) TurnPage();
        else base.OnClickBtnBack();
    }

    public override IEnumerator OnShowPopup()
    {
        if (_shown == null) TurnPage();
        else OnDisplay();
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
        if (isForGood) TellGone();
        else TellHidden();
    }

    /// <summary>Nothing tells of rewards any more: whoever has waited for that is next.</summary>
    internal static void TellGone()
    {
        TellHidden();
        Chain.Start().Play(CardBoxes.OfferWhenFree());
    }

    private static void TellHidden()
    {
        var pushing = PushingOnHide;
        PushingOnHide = null;
        pushing?.Invoke();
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

    protected override void OnDisable()
    {
        base.OnDisable();
        if (!PopupStack.Contains(this) && !PopupStackNext.Contains(this)) _shown = null;
    }

    private PopupRewardItem Set(Action<Page> change)
    {
        change(_next);
        return this;
    }

    /// <summary>True when no popup is needed.</summary>
    private bool ClaimAnd(Action show, bool mayStandAside = false)
    {
        var pages = OnClaim();
        if (mayStandAside && !IsInStack && pages is [{ Reuse: null } page] && Fingers.LastTaking is { } finger
            && TakenCard.Tell(page.Items, page.Title, finger, page.OnClose)) return true;
        foreach (var next in pages) _pages.AddLast(next);
        if (_isLeaving) Chain.Start().Play(WhenGone(show));
        else if (!PopupStack.IsTopType(this)) show();
        return false;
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

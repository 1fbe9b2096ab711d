/*
 * Collects rewards through chained setters, grants them when it is shown, and then lays out one
 * slot for each. Claim runs before the base class shows anything, and swaps the list for what the
 * collector returned; OnDisplay draws that list and empties it. So all setters must be called
 * before ShowPopup or ShowPopupReplace. With a reuse action, going back starts another round of
 * filling, claiming and drawing in the same popup.
 */
using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>Shows what the player got, one after the other. It is his before the first is seen.</summary>
public sealed class PopupRewardItem : BasePopup<PopupRewardItem>
{
    private const float SecondsBetween = 0.07f;
    private const int MostInRow = 4;
    private const int MostRows = 4;
    private const float RoomAroundRows = 250;

    /// <summary>Title of the next showing only.</summary>
    public static string? titleBonus { get; set; }

    public Label lTitle = null!;
    public Grid tableContent = null!;
    public ScrollView uiScrollView = null!;
    public SceneObject Slot = null!;
    public Picture Frame = null!;

    /// <summary>
    /// First what is to be granted, after Claim what came of it, and empty again once drawn.
    /// </summary>
    private readonly List<object> _items = [];
    private readonly BaseCollector _collector = new();
    private Why_SourceSink _why = Why_SourceSink.MainProcess;
    private Where_SourceSink _where = Where_SourceSink.Unknown;
    private string _detail = "";
    private bool _autoClaim = true;
    private bool _isClaimed;
    private Action? _onBeforeClaim, _onClaimSuccess, _onClose;
    private Action<PopupRewardItem>? _reuseAction;

    public PopupRewardItem SetWhyWhere(Why_SourceSink why, Where_SourceSink where)
    {
        (_why, _where) = (why, where);
        return this;
    }

    public PopupRewardItem SetDetail(string detail)
    {
        _detail = detail;
        return this;
    }

    public PopupRewardItem SetRewards(IEnumerable rewards)
    {
        foreach (var reward in rewards) SetOneReward(reward);
        return this;
    }

    /// <summary>
    /// Even a null, which is not added, opens the way for another claim.
    /// </summary>
    public PopupRewardItem SetOneReward(object? reward)
    {
        if (reward != null) _items.Add(reward);
        _isClaimed = false;
        return this;
    }

    /// <summary>False: the caller grants by itself, this only shows.</summary>
    public PopupRewardItem AutoClaim(bool claims)
    {
        _autoClaim = claims;
        return this;
    }

    public PopupRewardItem SetOnBeforeClaim(Action action)
    {
        _onBeforeClaim = action;
        return this;
    }

    public PopupRewardItem SetOnClaimSuccess(Action action)
    {
        _onClaimSuccess = action;
        return this;
    }

    /// <summary>
    /// Unlike the claim settings, this one outlives Claim and waits for the popup to leave the
    /// stack.
    /// </summary>
    public PopupRewardItem SetOnClosePopup(Action action)
    {
        _onClose = action;
        return this;
    }

    /// <summary>Instead of closing it fills itself again: the next part of a long list.</summary>
    public PopupRewardItem SetReusePopUp(Action<PopupRewardItem> action)
    {
        _reuseAction = action;
        return this;
    }

    public override void ShowPopup()
    {
        Claim();
        base.ShowPopup();
    }

    public override void ShowPopupReplace(bool canBack)
    {
        Claim();
        base.ShowPopupReplace(canBack);
    }

    public override void OnClickBtnBack()
    {
        if (PopupStageManager.isWaiting) return;
        if (_reuseAction is { } reuse)
        {
            // Cleared before the call, so the action can set itself again for a further part; if
            // it does not, the next tap closes.
            _reuseAction = null;
            reuse(this);
            Claim();
            OnDisplay();
            return;
        }
        base.OnClickBtnBack();
    }

    public override IEnumerator OnShowPopup()
    {
        Sound.Play("GetReward");
        OnDisplay();
        return base.OnShowPopup();
    }

    protected override void OnTapBeside() => OnClickBtnBack();

    protected override void OnDisable()
    {
        // Whatever closed it: what was asked for is told once.
        var closed = _onClose;
        // Still in the stack means merely hidden, and the action is kept. Otherwise it is taken
        // out before it runs, so one that it sets anew is not lost.
        if (!PopupStack.Contains(this)) _onClose = null;
        base.OnDisable();
        if (!PopupStack.Contains(this)) closed?.Invoke();
    }

    /// <summary>Grants all of it, once. What came out of it stays to be shown.</summary>
    private void Claim()
    {
        if (_isClaimed) return;
        // Set before the actions run, so that one leading back here cannot grant twice.
        _isClaimed = true;
        _onBeforeClaim?.Invoke();
        if (_autoClaim)
        {
            var got = _collector.Claim(_items, typeof(Waiting), _where, _why, _detail);
            // The collector's answer takes the place of the list, as a random reward may have
            // become another.
            _items.Clear();
            _items.AddRange(got);
        }
        // Also runs when the caller grants by itself.
        _onClaimSuccess?.Invoke();
        (_autoClaim, _why, _where, _detail) = (true, Why_SourceSink.MainProcess, Where_SourceSink.Unknown, "");
        (_onBeforeClaim, _onClaimSuccess) = (null, null);
    }

    private void OnDisplay()
    {
        lTitle.Text = titleBonus ?? ScriptLocalization.reward;
        // Used up here, or the next popup would bear it too.
        titleBonus = null;
        // Copied first, because destroying changes the list of children.
        foreach (var old in tableContent.Object.Children.ToArray()) old.DestroyNow();
        Fit(_items.Count);
        foreach (var item in _items) Slot.Copy(tableContent.Object).Need<UIItemReward>().Show(item);
        _items.Clear();
        uiScrollView.ResetPosition();
        Run(ShowRewardOneByOne(SecondsBetween));
    }

    /// <summary>The frame is as high as its rows; a single reward stands there large.</summary>
    private void Fit(int count)
    {
        // Rounded up: 5 rewards need (5 + 3) / 4 = 2 rows. None still takes 1, and 20 would need 5
        // but stop at 4, the rest being left to scrolling.
        var rows = Math.Clamp((count + MostInRow - 1) / MostInRow, 1, MostRows);
        tableContent.PerLine = Math.Min(MostInRow, Math.Max(1, count));
        tableContent.Object.LocalScale = new Vector2(count == 1 ? 1.5f : 1);
        // A single slot is drawn at 1.5 times its size, so its row grows alike.
        var height = count == 1 ? tableContent.Cell.Y * 1.5f : rows * tableContent.Cell.Y;
        uiScrollView.Size = uiScrollView.Size with { Y = height + 16 };
        Frame.Size = Frame.Size with { Y = height + RoomAroundRows };
    }

    private IEnumerator ShowRewardOneByOne(float delay)
    {
        var slots = tableContent.Object.Children.ToArray();
        // All vanish first; otherwise the later ones would be seen before their turn.
        foreach (var slot in slots) slot.LocalScale = Vector2.Zero;
        foreach (var slot in slots)
        {
            yield return Wait.RealSeconds(delay);
            // Not waited for: the next slot starts after the delay, while this one still grows.
            _ = slot.ScaleTo(1, 0.22f).Ease(Ease.OutBack).Real();
            Sound.Play("ItemShow");
        }
    }
}

using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>A gift box that opens: one thing rises out of it, or several fly to their places. Granting is the caller's business.</summary>
public sealed class PopupRewardBox : BasePopup<PopupRewardBox>, IConfirm, IPrizeShow, IRewardBox
{
    private const float SecondsToRewards = 0.5f, SecondsOfFlight = 0.45f, HeightOfArc = 160;

    private static readonly Vector2 InBox = new(16, -317), PictureInBox = new(0, -491);

    public Grid tableContent = null!, table = null!;
    public ScrollView uiScrollView = null!;
    public SceneObject giftBoxPictureTransform = null!, btnClaim = null!;
    public TweenScale tweenScaleBoxPicture = null!;
    public TweenPosition tweenPositionBoxPicture = null!;
    public Particles fx_box = null!;

    /// <summary>The places, and the copies that fly to them. More rewards than places are not shown.</summary>
    public UIItemReward[] uIItemRewards = [], uIItemRewardFly = [];

    public Rig skeletonAnimation = null!;

    /// <summary>All over the popup until the rewards are there.</summary>
    public SceneObject Skip = null!;

    /// <summary>The light of the best thing in it: around the shut box, behind the rewards, and as the lid flies off.</summary>
    public RevealLight Sky = null!, Rays = null!, Flash = null!;

    private readonly List<IReward> items = [];
    private readonly List<UIHandle> ihande = [];
    private IReadOnlyList<IReward> listObj = [];
    private bool isBoxPicture = true;
    private Action? onClaim;

    public bool IsRunning => !btnClaim.Active;

    private Worth Best => Worth.Best(isBoxPicture ? items : listObj).AtLeast(Worth.Rare);

    protected override void OnEnable() => PutBack();

    protected override void OnStart()
    {
        skeletonAnimation.Began += play =>
        {
            if (play.Name == "open") Run(ShowData());
            else if (play.Name == "idle") Sparkle();
        };
        skeletonAnimation.Completed += play =>
        {
            if (play.Name == "idle") skeletonAnimation.Play("open");
        };
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // One that only makes room for another screen opens again, and must still let go.
        if (!IsInStack) onClaim = null;
        PutBack();
    }

    public override IEnumerator OnShowPopup()
    {
        skeletonAnimation.Clear();
        Sky.Shine(Best);
        yield return base.OnShowPopup();
        if (IsRunning) ShowDataPopup();
    }

    public override IEnumerator OnHidePopup()
    {
        StopAll();
        PutBack();
        return base.OnHidePopup();
    }

    /// <summary>Those that bring a widget of their own come last.</summary>
    public PopupRewardBox SetRewards(IEnumerable<IReward> rewards)
    {
        IReward[] sorted = [.. rewards.OrderBy(reward => reward is not IPlainReward)];
        items.Clear();
        items.AddRange(sorted);
        return this;
    }

    public PopupRewardBox SetOneReward<T>(T reward) where T : IReward => SetRewards([reward]);

    public PopupRewardBox SetDataOpen(IReadOnlyList<IReward>? flying, bool isPicture)
    {
        (listObj, isBoxPicture) = (flying ?? [], isPicture);
        return this;
    }

    public PopupRewardBox SetActionOnClaim(Action? action)
    {
        onClaim = action;
        return this;
    }

    public void Open(IReward gift, Action taken) => SetOneReward(gift).SetDataOpen(null, isPicture: true).SetActionOnClaim(taken).ShowPopup();

    /// <summary>The action runs once; it is expected to close or replace the popup.</summary>
    public void OnCliackBtnClaim()
    {
        if (PopupStageManager.isWaiting) return;
        var claim = onClaim;
        onClaim = null;
        claim?.Invoke();
    }

    public void Confirm()
    {
        if (IsRunning) OnClickSkip();
        else OnCliackBtnClaim();
    }

    /// <summary>Leaving claims too, or the gift would be lost.</summary>
    public override void OnClickBtnBack()
    {
        OnCliackBtnClaim();
        if (PopupStageManager.isTop(PopupUIStage)) base.OnClickBtnBack();
    }

    public void ShowDataPopup() => skeletonAnimation.Play("idle");

    public IEnumerator ShowData()
    {
        yield return Wait.RealSeconds(SecondsToRewards);
        Reveal(SecondsOfFlight);
    }

    /// <summary>Whoever has skipped the show waits for no flight either.</summary>
    public void OnClickSkip()
    {
        StopAll();
        skeletonAnimation.Play("opened", mix: 0);
        Reveal(0);
    }

    private void Reveal(float secondsOfFlight)
    {
        Sound.Play("ChestOpen");
        Flash.Shine(Best);
        Rays.Shine(Best);
        if (isBoxPicture)
        {
            Display();
            tweenScaleBoxPicture.Restart();
            tweenPositionBoxPicture.Restart();
        }
        else Fly(secondsOfFlight);
        (Skip.Active, btnClaim.Active) = (false, true);
    }

    public void Display()
    {
        ReturnHandles();
        ihande.AddRange(items.Select(item => item.Handle(UIHandleCache.Shared)).OfType<UIHandle>());
        foreach (var handle in ihande) handle.PutUnder(tableContent.Object);
        tableContent.Arrange();
        uiScrollView.ResetPosition();
    }

    /// <summary>For developers: the box opens with a sample.</summary>
    public void Test() => SetActionOnClaim(null).SetOneReward(new Events.Anniversary.Picture(1, 1, Events.Anniversary.Picture.Kind))
        .SetDataOpen(null, isPicture: true).ShowDataPopup();

    private void Sparkle()
    {
        Sound.Play("ChestShake");
        fx_box.Object.Active = true;
        fx_box.Play();
    }

    private void Fly(float seconds)
    {
        var count = Math.Min(listObj.Count, uIItemRewards.Length);

        // The grid gives each its place; then they hide until their copies have landed.
        foreach (var slot in uIItemRewards[..count]) slot.Object.Active = true;
        table.Arrange();
        foreach (var (slot, copy, reward) in uIItemRewards.Zip(uIItemRewardFly, listObj))
        {
            var end = slot.Object.Position;
            var top = copy.Object.Parent!.ToWorld(copy.Object.Parent.ToLocal(end) * new Vector2(0.6f, 1) + new Vector2(0, HeightOfArc));
            slot.Object.GetInChildren<RewardGlow>()!.Show(Worth.Of(reward));
            slot.Show(reward).Object.Active = seconds == 0;
            if (seconds == 0) continue;
            copy.Show(reward).Object.Active = true;
            copy.Object.ScaleTo(1, seconds).Ease(Ease.Linear).Real();
            copy.Object.MoveThrough([copy.Object.Position, top, end], seconds).Ease(Ease.Linear).Real().WhenDone(() =>
            {
                slot.Object.Active = true;
                PutInBox(copy.Object);
            });
        }
    }

    private void PutBack()
    {
        (btnClaim.Active, fx_box.Object.Active, Skip.Active) = (false, false, true);
        (Rays.Object.Active, Flash.Object.Active) = (false, false);
        (giftBoxPictureTransform.LocalScale, giftBoxPictureTransform.LocalPosition) = (new Vector2(0, 1), PictureInBox);
        foreach (var slot in uIItemRewards) slot.Object.Active = false;
        foreach (var copy in uIItemRewardFly) PutInBox(copy.Object);
        ReturnHandles();
    }

    private static void PutInBox(SceneObject copy)
    {
        Tweens.KillAll(copy);
        (copy.LocalPosition, copy.LocalScale, copy.Active) = (InBox, Vector2.Zero, false);
    }

    private void ReturnHandles()
    {
        foreach (var handle in ihande.Where(handle => handle.Alive())) handle.Dispose();
        ihande.Clear();
    }
}

using System.Collections;

namespace Quorvel.Game.Events;

/// <summary>The tree is shaken, and then shows what fell. That is the player's already, so leaving only shows it sooner.</summary>
public sealed class Popup_Events_LNY_Lucky_Money : BasePopupScale<Popup_Events_LNY_Lucky_Money>, IPrizeShow
{
    private const float SecondsOfShaking = 5;

    public LuckyTreeChangeSpine spine = null!;

    private IReadOnlyList<IReward>? _fallen;

    public bool IsRunning => _fallen != null;

    protected override void OnEnable() => Run(Shake());

    public Popup_Events_LNY_Lucky_Money Holding(IReadOnlyList<IReward> fallen)
    {
        _fallen = fallen;
        return this;
    }

    public override void OnClickBtnBack()
    {
        if (PopupStageManager.isWaiting) return;
        var fallen = _fallen;
        _fallen = null;
        if (fallen == null) base.OnClickBtnBack();
        else RewardDesk.ClaimInPlace(fallen, Why_SourceSink.LNY_LUCKY_TREE, Where_SourceSink.EVENT_LNY, isAutoClaim: false);
    }

    private IEnumerator Shake()
    {
        yield return null;
        spine.PlayAnimAppear();
        yield return Wait.RealSeconds(SecondsOfShaking);
        if (_fallen != null && PopupStack.IsTopType(this)) OnClickBtnBack();
    }
}

/// <summary>The lucky tree's movements.</summary>
public sealed class LuckyTreeChangeSpine : Behaviour
{
    private const float PaceAtRest = 0.6f, PaceOfShaking = 3, SecondsOfShaking = 2;

    private Rig Figure => Object.Need<Rig>();

    protected override void OnStart()
    {
        if (Figure.Current() == null) PlayAnimIdle();
    }

    public void SetTimeScale(float pace) => Figure.Speed = pace;

    public void PlayAnimIdle() => Play("idle", PaceAtRest, loops: true);

    public void PlayAnimAppear() => Run(Appear());

    private RigPlay Play(string animation, float pace, bool loops, float? mix = null)
    {
        SetTimeScale(pace);
        return Figure.Play(animation, loops, mix: mix);
    }

    private IEnumerator Appear()
    {
        // It grows out of nothing, not out of the tree that stood there.
        yield return Play("appear", 1, loops: false, mix: 0);
        Sound.Play("ChestShake");
        Play("idle-rungrinh", PaceOfShaking, loops: true);
        yield return Wait.RealSeconds(SecondsOfShaking);
        PlayAnimIdle();
    }
}

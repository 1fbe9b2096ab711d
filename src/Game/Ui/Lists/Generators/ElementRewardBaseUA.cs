namespace Quorvel.Game.Ui;

/// <summary>Where a reward of a track or a mission stands.</summary>
public enum StateReward { Locked, Active, Claimed }

/// <summary>One reward of an event's track: a tap claims it from the server when it is ready, and else tells what it is.</summary>
public abstract class ElementRewardBaseUA : SimpleBehaviour, ICastReward
{
    private const float SecondsLocked = 1.5f;
    private const float SecondsForAnswer = 5;

    public UIItemAdapter uiItemAdapter = null!;
    public SceneObject? gLock, gClaimed, gNotice;

    protected StateReward _stateReward;
    protected RewardInfo _reward = new();
    protected int _indexPack, _indexElement, _indexTab;

    private Tween? _timeOut;

    // A pooled row may show another reward by the time the server answers.
    private (RewardInfo Reward, (int, int, int) Place)? _asked;

    public abstract Why_SourceSink Why { get; }

    /// <summary>A claim is on its way.</summary>
    public bool isClick => _timeOut is { Finished: false };

    private (int, int, int) Place => (_indexPack, _indexTab, _indexElement);

    protected override void OnWake() => Get<Button>()?.OnlyTakes = true;

    protected override void OnEnable()
    {
        _timeOut?.Kill();
        UpdateUI();
    }

    public void SetData(RewardInfo reward, StateReward state, int indexElement, int indexTab, int indexPack)
    {
        _reward = reward;
        _indexElement = indexElement;
        _indexTab = indexTab;
        _indexPack = indexPack;
        uiItemAdapter.CustomActionState = UIItemAdapter.ActionState.Not_Action;
        uiItemAdapter.Create(this.CastToDisplay(reward));
        SetState(state);
    }

    public void SetState(StateReward state)
    {
        _stateReward = state;
        UpdateUI();
    }

    public void UpdateUI()
    {
        if (gLock.Alive()) gLock.Active = _stateReward == StateReward.Locked;
        if (gNotice.Alive()) gNotice.Active = _stateReward == StateReward.Active;
        if (gClaimed.Alive()) gClaimed.Active = _stateReward == StateReward.Claimed;
    }

    public virtual void OnClick()
    {
        SoundManager.PlayClickButton();
        if (!NetworkUtil.IsConnectionAvailable_OnlineMode(NetworkUtil.notify_type.connect2_perform_action)) return;
        if (_reward.rewardString == "0") Notifier.Tell(ScriptLocalization.error, clickSuccess: true);
        else if (_stateReward != StateReward.Active) ShowInfo();
        else if (!isClick) Ask();
    }

    /// <summary>The server has said yes.</summary>
    public void OnUpdateReceiveReward()
    {
        var (reward, place) = _asked ?? (_reward, Place);
        StopWaiting();
        if (place == Place && _stateReward != StateReward.Active) return;
        Popup_Waiting.Instance?.Disable(isError: false);
        if (place == Place) SetState(StateReward.Claimed);
        this.ClaimManyReward(new[] { reward }, Why, Where_SourceSink.Event, "", isAutoClaim: true);
    }

    /// <summary>The answer is there: the stage is free again.</summary>
    public void StopWaiting()
    {
        _asked = null;
        _timeOut?.Kill();
    }

    /// <summary>Asks the server for this reward.</summary>
    protected abstract void SendCS();

    private void ShowInfo()
    {
        var isUnit = (ItemTypeEnum)_reward is ItemTypeEnum.Aircraft or ItemTypeEnum.Drone or ItemTypeEnum.Wing;
        UIItemReward.ShowInfo(isUnit ? this.CastToClaim(_reward) : this.CastToDisplay(_reward), _reward.data);
    }

    private void Ask()
    {
        _asked = (_reward, Place);
        _timeOut = Tweens.Sequence().Wait(SecondsLocked).Real().For(this).WhenEnded(PopupStageManager.Lock().Dispose);
        Popup_Waiting.Instance?.Enable(SecondsForAnswer);
        SendCS();
    }
}

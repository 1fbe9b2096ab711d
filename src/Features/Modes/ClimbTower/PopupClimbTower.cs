using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>The tower's screen: its lobby, missions, achievements, packs and board under one clock.</summary>
[ReopensAfter(ReloadPopupEnum.LevelEventClimb)]
public sealed class PopupClimbTower : BasePopup<PopupClimbTower>
{
    public Label lEndIn = null!;

    private readonly ScheduleWatch _end = new();

    protected override void OnWake()
    {
        base.OnWake();
        if (WrapperClimbTower.Running != null) QuibCacheGame.GetStatusMap();
    }

    protected override void OnEnable() => _end.Follow(WrapperClimbTower.GetTag("end_in"), OnCountDown);

    protected override void OnDisable()
    {
        _end.Drop();
        base.OnDisable();
    }

    /// <summary>A room that was won when the game closed is finished now.</summary>
    public override IEnumerator OnShowPopup()
    {
        var granted = WrapperClimbTower.Running?.CompleteRoom() ?? [];
        yield return base.OnShowPopup();
        _ = Delay(0.1f, () => ModeScreens.ShowGranted(granted), Clock.Real);
    }

    public void OnCountDown(long seconds) =>
        lEndIn.Text = seconds > 0 ? ScriptLocalization.end_in.WithTime(seconds, colour: "F55B5B") : ScriptLocalization.msg_event_ended;
}

/// <summary>Its icon in home's events.</summary>
public sealed class UIEClimbTower : UIEBase;

/// <summary>A red dot of its tabs.</summary>
public sealed class ClimbTowerNotify : Notify<WrapperClimbTower>;

/// <summary>The tower's questions, and its last word after a lost climb.</summary>
public sealed class PopupNoticeClimbTower : BasePopup<PopupNoticeClimbTower>, IConfirm
{
    public Label lContent = null!, lYes = null!, lNo = null!;
    public SceneObject groupNo = null!, close = null!;

    private Action? _onYes;

    public PopupNoticeClimbTower SetContent(string content, string textNo, string textYes, Action? onYes)
    {
        lContent.Text = content;
        lNo.Text = textNo;
        lYes.Text = textYes;
        _onYes = onYes;
        groupNo.Active = close.Active = textNo.Length > 0;
        return this;
    }

    public PopupNoticeClimbTower SetContent2(string content, string textYes, Action? onYes) => SetContent(content, "", textYes, onYes);

    /// <summary>The action itself opens the next popup or leaves the scene.</summary>
    public void OnClickYes()
    {
        if (!HomeWays.IsBusy) _onYes?.Invoke();
    }

    public void Confirm()
    {
        if (!groupNo.Active) OnClickYes();
    }

    /// <summary>A notice without a No has only one way out.</summary>
    public override void OnClickBtnBack()
    {
        if (groupNo.Active) base.OnClickBtnBack();
        else OnClickYes();
    }

    public override IEnumerator OnHidePopup()
    {
        if (!IsInStack) _onYes = null;
        return base.OnHidePopup();
    }
}

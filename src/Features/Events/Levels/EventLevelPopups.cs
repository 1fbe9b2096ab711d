using System.Collections;

namespace Quorvel.Game.Events;

/// <summary>Before an event's level: its goals, what can be won, the squad, and Play.</summary>
public sealed class PopupPrepareEvent : BasePopupScale<PopupPrepareEvent>
{
    public SquadUI squadUI = null!;
    public SceneObject btnStart = null!;
    public UIItemAdapter UIItemAdapter = null!;
    public Picture spriteRescue = null!, spriteTitle = null!, spriteFrame = null!;
    public Label labelTitle = null!, labelLevel = null!;
    public Label[] lObjectives = [];
    public Grid girdRewards = null!;

    private Action? actionLoadLevel;
    private Action<PopupPrepareEvent>? actionPrepareLevel;
    private ReloadPopupEnum _wayBack;
    private bool isClickButton;

    protected override void OnEnable()
    {
        isClickButton = false;
        // It offers none, and those of a preparation that ended in a skip would be used up here.
        HomeScene.ResetBooster();
        squadUI.SetEventUI(_ => CheckCanPlay());
        foreach (var objective in lObjectives) objective.Object.Active = false;
        actionPrepareLevel?.Invoke(this);
    }

    /// <summary>The hangar may have led to another mode's page, which has chosen its own squad to start.</summary>
    public override IEnumerator OnBackFromPrevious()
    {
        squadUI.SetEventUI(_ => CheckCanPlay());
        return base.OnBackFromPrevious();
    }

    /// <summary>The event, and the screens that open again when the player comes home from its level.</summary>
    public PopupPrepareEvent SetTypeEvent(TypeEvent type, ReloadPopupEnum wayBack)
    {
        _wayBack = wayBack;
        var isKnown = UIEventScriptObject.Dress(type, labelTitle, spriteTitle, spriteFrame, UIEventScriptObject.GetSpriteNameFramePrepare);
        girdRewards.ShowRewards(UIItemAdapter, isKnown ? UIEventScriptObject.GetListItemInfo(type) : []);
        return this;
    }

    /// <summary>In place of the event's own, for a level that pays otherwise.</summary>
    public PopupPrepareEvent SetRewards(params IReward[] rewards) => With(() => girdRewards.ShowRewards(UIItemAdapter, rewards));

    public PopupPrepareEvent SetLevel(int level) => With(() => labelLevel.Text = $"{ScriptLocalization.level} {level}");

    public PopupPrepareEvent SetActionLoadLevel(Action action) => With(() => actionLoadLevel = action);

    public PopupPrepareEvent SetActionPrepareLevel(Action<PopupPrepareEvent> action) => With(() => actionPrepareLevel = action);

    public PopupPrepareEvent SetSpriteRescue(string sprite) => With(() => spriteRescue.Sprite = sprite);

    public PopupPrepareEvent SetLabelObjective(string?[] terms)
    {
        foreach (var (label, term) in lObjectives.Zip(terms))
            if (!string.IsNullOrEmpty(term)) (label.Text, label.Object.Active) = (LocalizationManager.GetTranslation(term), true);
        return this;
    }

    /// <summary>Without a ship the squad's panel says so itself.</summary>
    public void CheckCanPlay() => btnStart.Active = squadUI.TellIfShipIsMissing();

    public void Button_Play()
    {
        if (squadUI.NeedToEquipAircraft() || !HomeWays.IsOnline() || isClickButton) return;

        // Not before: who closes this page again is led nowhere at the next arrival home.
        (isClickButton, PopupStackReload.HeadStackReload) = (true, _wayBack);
        actionLoadLevel?.Invoke();
    }

    private PopupPrepareEvent With(Action set)
    {
        set();
        return this;
    }
}

/// <summary>After an event's level that was won: its rewards, and the way home.</summary>
public sealed class PopupCompleteEvent : BasePopupScale<PopupCompleteEvent>, IConfirm
{
    public Label labelTitle = null!;
    public Picture spriteTitle = null!;
    public Picture? spriteFrame;
    public Grid girdRewards = null!;
    public UIItemAdapter UIItemAdapter = null!;
    public SceneObject fxItem = null!;

    /// <summary>"Victory", unless the level's goal was missed.</summary>
    public Label won = null!;

    /// <summary>In place of rewards.</summary>
    public Label hint = null!;

    public override IEnumerator OnShowPopup()
    {
        SoundManager.PlayGameWinPopup();
        return base.OnShowPopup();
    }

    public static PopupCompleteEvent? ShowOver(MainScene session) =>
        session.ShowResult(PopupRegistry.Current?.GetPopup<PopupCompleteEvent>()?.SetTypeEvent(GameContext.typeEvent));

    public PopupCompleteEvent SetTypeEvent(TypeEvent type)
    {
        UIEventScriptObject.Dress(type, labelTitle, spriteTitle, spriteFrame, UIEventScriptObject.GetSpriteNameFrameComplete);
        return this;
    }

    /// <summary>The enemies are gone, but not what the level was flown for.</summary>
    public PopupCompleteEvent TellMissed(string what, string how)
    {
        (won.Text, hint.Text) = (what, how);
        return this;
    }

    public void SetClaimReward(List<IReward>? rewards, Where_SourceSink where, Why_SourceSink why, bool claim)
    {
        hint.Object.Active = rewards is not { Count: > 0 };
        if (rewards is not { Count: > 0 }) return;

        foreach (var slot in girdRewards.ShowRewards(UIItemAdapter, claim ? new BaseCollector().Claim(rewards, GetType(), where, why) : rewards))
            if (slot.Object.Child(fxItem.Name) == null) slot.Object.AddChildKeepState(fxItem).IndexInParent = 0;
    }

    /// <summary>Nothing lies behind it but the level that is over.</summary>
    public override void OnClickBtnBack() => OnClickNext();

    public void Confirm() => OnClickNext();

    public void OnClickNext()
    {
        if (MainScene.Instance is { } level) level.Rules.GoHome();
        else LoadingSceneManager.Instance.LoadSceneHomeUI(GameContext.GetHomeSceneName());
    }
}

/// <summary>A title and up to five rewards.</summary>
public sealed class PopupInfoEvent : BasePopupScale<PopupInfoEvent>
{
    public Label lTitle = null!;
    public UIItemAdapter[] itemArr = [];

    public PopupInfoEvent SetTitle(string title)
    {
        lTitle.Text = title;
        return this;
    }

    public PopupInfoEvent SetItemReward(RewardInfo[] rewards)
    {
        foreach (var (slot, reward) in itemArr.Zip(rewards))
        {
            (slot.Object.Active, slot.CustomActionState) = (true, UIItemAdapter.ActionState.Use_Root_Action);
            slot.Create(RewardDesk.Display(reward));
        }

        return this;
    }
}

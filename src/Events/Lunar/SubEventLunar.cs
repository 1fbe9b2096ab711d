namespace Quorvel.Game.Events;

/// <summary>The older lunar event's page.</summary>
public sealed class SubEventLunar : SubEventPage<WrapperLunar>
{
    private const float AlphaWhenOver = 0.5f;

    public LunarLevelMap map = null!;
    public Label lTier = null!, lFlower = null!, lTicket = null!;
    public SceneObject goPassNotice = null!, goMissionNotice = null!, goLuckyNotice = null!;
    public Button goBtnMission = null!, goPlay = null!;
    public Rig ske = null!;

    /// <summary>
    /// The lion whose preparation is open. Whoever comes back to it by way of the map finds this page laid out anew, with the strongest chosen.
    /// </summary>
    public static int LevelToFly { get; private set; }

    public override EData.Type Type => EData.Type.lunar_new_year;

    private static bool MayAct => !EventCenter.IsWaiting && Presses.MayAct();

    protected override void OnStart()
    {
        ske.Play("Idle", loops: true);
        ske.Play("Fx", loops: true, track: 1);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (data == null) return;
        data.OnEndReward += ShowEndOfRewards;
        Listen(nameof(EventName.Event.OnUpdateData), _ => Refresh(data));
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        data?.OnEndReward -= ShowEndOfRewards;
    }

    public void OnClickPass() => Open(typeof(PopupEventBattlePass));

    public void OnClickMissions() => Open(typeof(PopupEventCollection2020));

    public void OnClickLuckyWheel()
    {
        if (MayAct) PopupEvent_LuckyWheel.Open();
    }

    public void OnClickInfo() => Popup_Events_LNY_Info.ShowRules(data!.info.maxFlowerBonus);

    public void OnClickPlay()
    {
        if (!MayAct) return;
        if (data!.Blossom < 1)
        {
            EventScreens.Refuse(ScriptLocalization.notifi_not_enough_resources);
            return;
        }

        LevelToFly = data.levelPlay;
        Flight.Choose(Flight.In(TypeEvent.Lunar));
        PopupSelectLvEvent.loadLevel = LoadLevel;
        PopupRegistry.Current?.GetPopup<PopupLevelPrepareInfo>()?.ShowPopup(PopupLevelPrepareInfoType.Event, canBack: true);
    }

    protected override void Reload(WrapperLunar wrapper)
    {
        Refresh(wrapper);
        ShowEnd(wrapper.info.remainTimeEndEvent);
        ShowEndOfRewards(wrapper.info.remainTimeEndReward);
        map.Show(wrapper);
    }

    protected override void ShowEnd(long seconds)
    {
        if (seconds > 0) base.ShowEnd(seconds);
        foreach (var button in (Button[])[goBtnMission, goPlay]) (button.Usable, button.Alpha) = (seconds > 0, seconds > 0 ? 1 : AlphaWhenOver);
    }

    private static void Open(Type popup)
    {
        if (MayAct) SeasonPopups.Find(popup)?.ShowPopup();
    }

    private static void LoadLevel(PopupSelectLvEvent page)
    {
        if (EventCenter.Get<WrapperLunar>(EData.Type.lunar_new_year) is not { Blossom: > 0 } lunar) return;
        // The days of claims that follow are not for flying.
        if (lunar.info.remainTimeEndEvent < 1)
        {
            EventScreens.Refuse(ScriptLocalization.msg_event_ended);
            return;
        }

        (page.isClickButton, lunar.levelPlay) = (true, LevelToFly);
        lunar.SubtractBlossom(1);
        lunar.Set(GameContext.modeGamePlay);
        LunarLevelMap.Fly(lunar);
    }

    private void Refresh(WrapperLunar lunar)
    {
        (lFlower.Text, lTier.Number, lTicket.Text) = ($"{lunar.Blossom}/{lunar.info.maxFlowerBonus}", lunar.Tier, GameContext.FormatNumber(lunar.Ticket));
        (goPassNotice.Active, goMissionNotice.Active, goLuckyNotice.Active) = (lunar.IsPassNotice, lunar.IsMissionNotice || lunar.IsAchievementNotice,
            lunar.Ticket > 0);
    }

    private void ShowEndOfRewards(long seconds)
    {
        if (data!.info.remainTimeEndEvent > 0) return;
        lEndIn.Text = seconds < 1
            ? ScriptLocalization.msg_event_ended : ScriptLocalization.msg_reward_end_in.Replace("%{time}", $"[c][E34646]{EventScreens.Clock(seconds)}[-]");
    }
}

/// <summary>The older lunar event in the column of events.</summary>
public sealed class LunarEventTile : SubEventTile;

/// <summary>The red dots on the tabs of its missions and achievements.</summary>
public sealed class LNY_Collection_Behaviour : SeasonView<WrapperLunar>
{
    public SceneObject achNotice = null!, missionNotice = null!;

    protected override void OnEnable()
    {
        base.OnEnable();
        Listen(nameof(EventName.Event.OnUpdateData), _ => Refresh());
    }

    public override void OnEvent(WrapperLunar season) => (achNotice.Active, missionNotice.Active) = (season.IsAchievementNotice, season.IsMissionNotice);
}

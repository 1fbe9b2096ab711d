namespace Quorvel.Game.Meta;

/// <summary>The tab with the day's five quests.</summary>
public sealed class PanelDailyQuest : Behaviour
{
    private const int RowHeight = 120;

    public SceneObject parentAllItem = null!, RowTemplate = null!;
    public InProgressDailyQuest Track = null!;

    private readonly List<ItemDailyQuest> listItemShow = [];

    public void SetDataStartPopup()
    {
        DailyQuests.RandomItemShowDaily();
        ShowItem();
        Track.ShowDataProgressStart();
    }

    public void ShowItem()
    {
        var chosen = DailyQuests.Kinds.Where(DailyQuests.IsChosen).ToList();
        while (listItemShow.Count < chosen.Count) listItemShow.Add(parentAllItem.AddChildKeepState(RowTemplate).Need<ItemDailyQuest>());
        foreach (var (i, row) in listItemShow.Index())
            if (row.Object.Active = i < chosen.Count) row.GetData(chosen[i]);

        DailyQuests.Stack(listItemShow.Take(chosen.Count), row => row.valueScrollBarSapXep, RowHeight);
        Track.numQuestComplete = listItemShow.Take(chosen.Count).Count(row => row.completeQuest);
    }

    public void RateButtonInQuest()
    {
        if (!PopupStageManager.isWaiting) PopupRate.Ask();
    }
}

/// <summary>One quest and how far it is.</summary>
public sealed class ItemDailyQuest : Behaviour
{
    private static readonly Dictionary<string, string> MissionOfQuest = new()
    {
        ["GetGold"] = "GetGold", ["UseTimeSphere"] = "use_a_active_skill", ["UsePowerUp"] = "CollectItem", ["KillBoss"] = "KillBoss",
        ["PassLevel"] = "clear_a_campaign_levels", ["KillEnemy"] = "kill_a_enemies", ["PlayPvp"] = "PlayPvp",
        ["WinPvp"] = "WinPvp", ["PlayEndless"] = "play_endless_a_times", ["LuckyWheel"] = "spin_lucky_a_times",
    };

    public Label Title = null!, lFillBar = null!;
    public Picture Icon = null!;
    public ProgressBar sFillBar = null!;
    public SceneObject Done = null!, RateButton = null!;

    /// <summary>Its place in the list: how far it is, and -1 once it is done.</summary>
    public float valueScrollBarSapXep { get; private set; }

    public bool completeQuest { get; private set; }

    public void GetData(GameContext.TypeItemDailyQuest kind)
    {
        var row = DailyQuestSheetSource.Get($"{kind}");
        var (progress, target) = (CacheGame.GetNumberDailyQuestAchieved($"{kind}"), (int)row.valueQuest);
        if (DailyQuests.IsDone(kind)) CacheGame.SetCompleteItemDailyQuest($"{kind}", 1);

        Done.Active = completeQuest = CacheGame.GetCompleteItemDailyQuest($"{kind}") == 1;
        valueScrollBarSapXep = completeQuest ? -1 : (float)progress / target;
        (sFillBar.Value, sFillBar.FillSprite) = completeQuest ? (1, "bar_fill_green") : (valueScrollBarSapXep, "bar_fill_blue");
        lFillBar.Text = completeQuest ? ScriptLocalization.completed : AmountText.OutOf(progress, target);

        var isRating = kind == GameContext.TypeItemDailyQuest.RateGame;
        RateButton.Active = isRating && !completeQuest;
        (Title.Text, Icon.Sprite) = MissionOfQuest.TryGetValue(row.typeQuest, out var key)
            ? (MissionLooks.TextOf(key, target).Replace("%{number}", GameContext.FormatNumber(target)), MissionLooks.IconOf(key))
            : isRating ? (ScriptLocalization.quest_rate_the_game, "star_on") : (ScriptLocalization.quest_share_a_victory, "menu_friends");
    }

    public void OnClickRate() => Object.GetInParent<PanelDailyQuest>()!.RateButtonInQuest();
}

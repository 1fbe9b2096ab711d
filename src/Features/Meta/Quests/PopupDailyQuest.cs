namespace Quorvel.Game.Meta;

/// <summary>The daily quests and the achievements, a tab each.</summary>
public sealed class PopupDailyQuest : BasePopup<PopupDailyQuest>
{
    public SceneObject Quest_Achi_InviObj = null!, glowBtnAchiInPopup = null!, glowBtnQuestInPopup = null!;
    public PanelAchievement scripAchievements = null!;
    public PanelDailyQuest scripDailyQuest = null!;
    public Button activeDailyQuestButton = null!, activeAchiButton = null!;

    public enum TypePanelShowPopup { DailyQuest, Achi }

    protected override void OnEnable()
    {
        // It may come back from another screen where a reward was claimed.
        Load(choosesTab: false);
        Listen(PassNews.QuestsChanged, _ => Load(choosesTab: false));
        foreach (var news in (string[])[SecondTicker.NewDay, .. Clips.News]) Listen(news, _ => Load(choosesTab: false));
    }

    public override void ShowPopup()
    {
        Quest_Achi_InviObj.Active = true;
        base.ShowPopup();
        Load(choosesTab: true);
    }

    /// <summary>The achievements come first only when nothing but they have a reward.</summary>
    public void Load(bool choosesTab)
    {
        scripDailyQuest.SetDataStartPopup();
        glowBtnAchiInPopup.Active = scripAchievements.Load();
        glowBtnQuestInPopup.Active = NetworkUtil.IsConnectionAvailable(ignoreByRemoteConfig: true, showText: false)
            && DailyQuests.Boxes.Any(box => CacheGame.GetTypeShowGiftBoxDailyQuest(box) == DailyQuests.Ready);
        if (choosesTab) ChangeOpenPanel(glowBtnAchiInPopup.Active && !glowBtnQuestInPopup.Active ? TypePanelShowPopup.Achi : TypePanelShowPopup.DailyQuest);
    }

    public void OnClickTab(TypePanelShowPopup tab)
    {
        ChangeOpenPanel(tab);
        Load(choosesTab: false);
    }

    public override void OnClickBtnBack()
    {
        Messages.Send(MessageID.ON_DISABLE_SHOW_RECEIVE_ITEM_FX);
        base.OnClickBtnBack();
    }

    public void ChangeOpenPanel(TypePanelShowPopup tab)
    {
        scripDailyQuest.Object.Active = activeDailyQuestButton.Selected = tab == TypePanelShowPopup.DailyQuest;
        scripAchievements.Object.Active = activeAchiButton.Selected = tab == TypePanelShowPopup.Achi;
    }
}

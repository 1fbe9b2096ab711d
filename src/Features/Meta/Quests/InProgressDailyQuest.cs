/*
 * Draws the day's quest track and its gift boxes, and claims the chosen box. The owner sets
 * numQuestComplete and then calls ShowDataProgressStart, which stores newly earned boxes as ready,
 * draws the track and opens the first unclaimed box if it is ready. SelectBox remembers the chosen
 * box, and Btn_Clamp claims that one. The state of each box lives in CacheGame under the box's
 * number, which is the count of quests it needs.
 */
namespace Quorvel.Game.Meta;

/// <summary>The track of the day's quests, with its four gift boxes.</summary>
public sealed class InProgressDailyQuest : Behaviour
{
    private const int RestingHeight = 133, ChosenHeight = 110;

    private static readonly Colour colorGiftBoxHide = Colour.White.WithAlpha(165 / 255f);

    public SceneObject sBGReward = null!, objBtnClamp = null!;
    public Label hint = null!;
    public Picture[] listLevelProgress = [];

    /// <summary>One for each of <see cref="DailyQuests.Boxes"/>.</summary>
    public Button[] listIconProgressLv = [];
    public SceneObject[] listIconChooseProgressLv = [];
    public Picture[] listObjItemGift = [];
    public Label[] listLableNUmGift = [];

    /// <summary>
    /// The number of the box and not its place in the row; 0 while none is chosen.
    /// </summary>
    private int indexBoxSelect;

    public int numQuestComplete { get; set; }

    public void ShowDataProgressStart()
    {
        // With three quests done, segments 0 to 2 are filled and the numbers 1 to 3 are stored as
        // ready unless claimed. This comes first because everything below reads the stored states.
        foreach (var (i, segment) in listLevelProgress.Index())
        {
            segment.Sprite = i < numQuestComplete ? "UI5_DailyQuest_All_ProgressBar_Fill" : "UI5_DailyQuest_All_ProgressBar_Empty";
            if (i < numQuestComplete && StateOf(i + 1) != DailyQuests.Claimed) CacheGame.SetTypeShowGiftBoxDailyQuest(i + 1, DailyQuests.Ready);
        }

        foreach (var (box, button) in DailyQuests.Boxes.Zip(listIconProgressLv))
            (button.TakesTaps, button.Tint) = StateOf(box) == DailyQuests.Claimed ? (false, colorGiftBoxHide) : (true, Colour.White);

        // When every box is claimed this gives 0, which stands for no box and leads to the hint to
        // come back tomorrow.
        var next = DailyQuests.Boxes.FirstOrDefault(box => StateOf(box) != DailyQuests.Claimed);
        var isReady = next > 0 && StateOf(next) == DailyQuests.Ready;
        SelectBox(isReady ? next : 0);
        // A click beside the box folds its gifts away, and what then stands there must not deny them.
        hint.Text = isReady ? ScriptLocalization.msg_new_reward_available
            : next > 0 ? ScriptLocalization.msg_quests_open_boxes : ScriptLocalization.notifi_comeback_tomorrow;
    }

    /// <summary>Shows what the box holds; 0 chooses none.</summary>
    public void SelectBox(int box)
    {
        indexBoxSelect = box;
        foreach (var (i, icon) in listIconProgressLv.Index())
        {
            // The lists of icons and marks must follow the order of DailyQuests.Boxes, since they
            // are matched by place.
            listIconChooseProgressLv[i].Active = icon.Selected = DailyQuests.Boxes[i] == box;
            icon.Object.LocalPosition = icon.Object.LocalPosition with { Y = icon.Selected ? ChosenHeight : RestingHeight };
        }

        var gifts = box > 0 ? DailyQuests.GiftsOf(box) : [];
        // The condition also sets whether the slot is visible, so surplus slots are hidden and
        // skipped. A negative amount shows the picture without a number.
        foreach (var (i, slot) in listObjItemGift.Index())
            if (slot.Object.Active = i < gifts.Count)
                (slot.Sprite, listLableNUmGift[i].Text) = (DailyQuests.PictureOf(gifts[i]),
                    gifts[i].rewardAmount < 0 ? "" : GameContext.FormatNumber(gifts[i].rewardAmount));

        (hint.Object.Active, sBGReward.Active, objBtnClamp.Active) = (box == 0, box > 0, box > 0 && StateOf(box) == DailyQuests.Ready);
    }

    public void Btn_Clamp()
    {
        if (PopupStageManager.isWaiting || !NetworkUtil.IsConnectionAvailable(NetworkUtil.notify_type.connect2_perform_action, ignoreByRemoteConfig: true))
            return;
        if (!CachePvp.rewardConfigManager.isClaimEnable(RewardConfigManager.Where.reward_item_dailyquest)) return;

        // The claim itself decides whether the box may be opened. Only a success is announced, and
        // nothing is redrawn here.
        if (DailyQuests.Claim(indexBoxSelect)) Messages.Send(PassNews.QuestsChanged);
        else Notifier.Tell(ScriptLocalization.Notifi_DailyQuest_PleaseComplete, clickSuccess: false);
    }

    private static int StateOf(int box) => CacheGame.GetTypeShowGiftBoxDailyQuest(box);
}

/*
 * Draws the track of claimed daily missions and gives out its chests. UpdateMark runs on enabling,
 * on daily news and after a chest is claimed: it counts the claimed missions, moves the bar and
 * the number on from their last goal, then loads the chests and has Fill set up each item. Fill
 * uses numQuest, so the count has to come before Generate. An item only keeps its rewards and its
 * click action; the track decides whether a press claims or informs.
 */
using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Meta;

/// <summary>One of the day's three chests.</summary>
public sealed class UIDailyMissionData
{
    public int index, point;
    public RewardInfo[] rewardInfos = [];

    /// <summary>0 locked, 1 ready, 2 claimed.</summary>
    public int stage;
}

/// <summary>The track above the daily missions: claimed missions fill it and earn its chests.</summary>
public sealed class UIDailyMission : GeneratorBehaviour<UIDailyMissionData, UIDailyMissionItem>, ILoader<List<UIDailyMissionData>>,
    IFilter<UIDailyMissionData, UIDailyMissionItem>, ICastReward
{
    public const string KEY_CHEST_DAILY = "chest_daily";

    /// <summary>
    /// How many claimed missions each chest stands for, by chest index. Needs an entry for each
    /// stage that ChestStages returns, and the last entry also decides which info box is shown.
    /// </summary>
    public static readonly IReadOnlyList<int> MARK = [1, 3, 5];

    private const string ChestKey = "daily_quest_chest";
    private const float SecondsToFill = 1;

    public int maxLength;
    public Picture fill = null!;
    public Label lMark = null!;

    /// <summary>
    /// cacheLength and cacheMark hold the goal of the last animation, where the next one starts;
    /// enabling sets them to 0, so the bar then fills from empty.
    /// </summary>
    private int cacheLength, cacheMark, numQuest, numClaimed;

    protected override void OnEnable()
    {
        (cacheLength, cacheMark) = (0, 0);
        UpdateMark(null);
        Listen(PassNews.Daily, UpdateMark);
    }

    public void UpdateMark(Message? message)
    {
        if (MissionManager.Daily is not { } manager) return;

        (numQuest, numClaimed) = (manager.datas.Count, manager.datas.Count(state => state.stage > 0));
        // The old goals are copied before they are overwritten, as Show runs between the two. With
        // a maxLength of 600 and 6 missions, going from 2 claimed to 3 moves the bar from 200 to
        // 300. No missions at all counts as full, which also avoids dividing by 0.
        var (length, mark) = (cacheLength, cacheMark);
        (cacheLength, cacheMark) = (numClaimed >= numQuest ? maxLength : numClaimed * maxLength / numQuest, numClaimed);
        // An animation still running would write to the same bar and number as the new one.
        Tweens.KillAll(this);
        Show(0);
        Tweens.To(() => 0f, Show, 1, SecondsToFill).Ease(DOTweenExtension.Counting).Real().For(this);
        LoadData();
        Generate();
        manager.Notify(data.ConvertAll(chest => chest.stage));

        void Show(float share)
        {
            fill.SetWidth((int)Maths.Lerp(length, cacheLength, share));
            lMark.Number = (int)MathF.Round(Maths.Lerp(mark, cacheMark, share));
        }
    }

    /// <summary>
    /// Relies on UpdateMark having found a manager. The position of a stage in the list ties it to
    /// its mark and its rewards.
    /// </summary>
    public List<UIDailyMissionData> Load() =>
        [.. MissionManager.Daily!.ChestStages()
            .Select((stage, i) => new UIDailyMissionData { index = i, point = MARK[i], stage = stage, rewardInfos = RewardsOf(i) })];

    public void Fill(UIDailyMissionData data, UIDailyMissionItem item)
    {
        Context.GetOrCreate<RewardBonusCenter>(out var givers);
        // The item holds the rewards with the bonus added, so claim and info read them from the
        // item and not from data.
        item.Set([.. data.rewardInfos, .. givers!.AddBonusReward(ChestKey, data.index)]);
        item.Set(data.point);
        // With 6 missions the chest at 3 sits halfway along the bar; with only 4, the chest at 5
        // is held at the end.
        item.Object.LocalPosition = item.Object.LocalPosition with { X = fill.Object.LocalPosition.X
            + maxLength * Math.Min(1, (float)data.point / Math.Max(1, numQuest)) };
        // Without the server a chest that is ready stays as it was.
        if ((StateReward)data.stage == StateReward.Active && !HomeWays.IsOnline()) return;

        item.Set((StateReward)data.stage == StateReward.Active ? () => Claim(data.index, item.rewardInfos) : () => ShowInfo(data.point, item.rewardInfos));
        switch ((StateReward)data.stage)
        {
            case StateReward.Claimed: item.Claimed(); break;
            case StateReward.Active: item.Active(); break;
            default: item.NonActive(); break;
        }
    }

    private static RewardInfo[] RewardsOf(int chest) => chest switch
    {
        0 => [Booster(CardATKup), Booster(CardX2Gold), new(Energy, 1000)],
        1 => [Booster(CardSPDup), new(Energy, 1000), new(Gem, 10)],
        _ => [Booster(CardCDRup), Booster(CardHPup), new(Energy, 5000), new(Gem, 20)],
    };

    private static RewardInfo Booster(ItemTypeEnum type) => new(type, 900, "15:00");

    /// <summary>
    /// The chest at 5, the last mark, gets its own box; those at 1 and 3 share the other.
    /// </summary>
    private static void ShowInfo(int point, IReward[] rewards) => PopupRegistry.Current?.GetPopup<Popup_Info_Box>()?
        .Set(point == MARK[^1] ? Popup_Info_Box.DailyQuestChest2 : Popup_Info_Box.DailyQuestChest1).Append(rewards).ShowPopup();

    private void Claim(int index, IReward[] rewards)
    {
        Prefs.Together(() =>
        {
            HomeBattlePass.Current!.SetChestDaily(index, 1);
            this.ClaimManyReward(rewards, Why_SourceSink.HomeBattlePass, Where_SourceSink.ChestDaily);
            LevelCounters.Tell(1, ChestKey);
        });
        // Runs after the chest is marked, so that the stages loaded now show it as claimed.
        UpdateMark(null);
    }
}

/// <summary>A chest on the daily track; it shakes while it can be opened.</summary>
public sealed class UIDailyMissionItem : Behaviour
{
    public Label lPoint = null!;
    public SceneObject mark = null!, line = null!;
    public TweenRotation tween = null!;

    private Action? onClick;

    public IReward[] rewardInfos { get; private set; } = [];

    public void Set(int point) => lPoint.Number = point;

    public void Set(IReward[] rewards) => rewardInfos = rewards;

    public void Set(Action action) => onClick = action;

    public void NonActive() => Look(isReady: false, isClaimed: false);

    public void Active() => Look(isReady: true, isClaimed: false);

    public void Claimed() => Look(isReady: false, isClaimed: true);

    public void OnClick()
    {
        // Before Fill has set an action, a press does nothing.
        if (Presses.MayAct()) onClick?.Invoke();
    }

    private void Look(bool isReady, bool isClaimed)
    {
        mark.Active = isClaimed;
        line.Active = isReady;
        tween.Enabled = isReady;
        // Sets the chest upright in every state; otherwise one that stops shaking would stay
        // tilted at its last angle.
        tween.Object.LocalRotation = 0;
    }
}

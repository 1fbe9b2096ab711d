namespace Quorvel.Game.Events;

/// <summary>One mission of the first week; when it is done, a tap on the row claims it.</summary>
public sealed class DaysMissionItem : AQItem
{
    private const int size = 400;

    public Label lMission = null!, lProgressBar = null!, lReward = null!, lGift2 = null!;
    public Picture sMission = null!, sLevelMission = null!, sProgressBar = null!, sReward = null!, sbg = null!, sGift2 = null!;
    public SceneObject sClaimed = null!, gift = null!, gift2 = null!;
    public Button btnReward = null!;

    /// <summary>Says that it can be claimed.</summary>
    public SceneObject Ready = null!;

    private RewardInfo? reward, reward2;

    public float ratio { get; private set; }

    public bool isClaimed { get; private set; }

    /// <param name="mark">Below 0 shows no stage.</param>
    public void Set(RewardInfo score, string term, string icon, bool claimed, string progress, Action claim, int mark, int target, float share)
    {
        (reward, isClaimed, ratio) = (score, claimed, Math.Min(1, share));
        var isReady = !claimed && ratio >= 1;
        var text = LocalizationManager.GetTranslation(target == 1 && LocalizationManager.Has(term + "_one") ? term + "_one" : term);
        (sMission.Sprite, lProgressBar.Text, lMission.Text) = (icon, isReady ? $"{progress}  {ScriptLocalization.msg_tap_to_claim}" : progress,
            text.WithNumber(target));
        sbg.Sprite = isReady ? "UI5_7days_BGQuest2" : "UI5_7days_BGQuest1";
        gift.Active = !claimed;
        sClaimed.Active = claimed;
        Ready.Active = isReady;
        sProgressBar.Size = sProgressBar.Size with { X = claimed ? size : (int)(ratio * size) };
        sProgressBar.Object.Active = sProgressBar.Size.X > 0;
        Draw(score, sReward, lReward);
        btnReward.Clicked.Replace(isReady ? [claim] : []);
        btnReward.TakesTaps = isReady;
        // The prizes' explanations make way for the claim.
        foreach (var prize in (SceneObject[])[gift, gift2]) prize.Get<Button>()?.TakesTaps = !isReady;
        if (sLevelMission.Object.Active = mark >= 0) sLevelMission.Sprite = $"UI5_Achievemnt_Count_{mark}";
    }

    public void SetDailyLogin(RewardInfo score, string term, string icon, bool claimed, string progress, Action claim, int target, float share) =>
        Set(score, term, icon, claimed, progress, claim, mark: -1, target, share);

    public void SetReward2(RewardInfo? gems)
    {
        reward2 = gems;
        if (gift2.Active = gems != null && !isClaimed) Draw(gems!, sGift2, lGift2);
    }

    public void OnClickIconReward() => UIItemReward.ShowInfo(reward, reward?.data);

    public void OnClickIconReward2() => UIItemReward.ShowInfo(reward2, reward2?.data);

    private static void Draw(RewardInfo item, Picture icon, Label amount) =>
        (icon.Sprite, amount.Text) = (RewardKinds.Of(item).Picture(), GameContext.FormatNumber(item.ra));
}

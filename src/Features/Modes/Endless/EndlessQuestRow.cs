/*
 * Draws one quest slot of the endless page from the saved quest data. EndlessQuest.Of builds the
 * name and description of a running quest; EndlessQuestRow.Show picks between these and the
 * countdown to the next quest, then sets the buttons, the price and the rewards. The row keeps no
 * quest state of its own: PopupMainEndless.RefreshUI calls Show for each slot again and again, so
 * a change has to be saved first and appears with the next refresh.
 */
namespace Quorvel.Game.Modes;

/// <summary>A quest as a screen tells it.</summary>
public sealed record EndlessQuest(string name, string description)
{
    public static EndlessQuest Of(int slot)
    {
        // The target was saved when the quest was drawn. It goes into both texts: progress 3 of 20
        // gives a name that ends in (3/20) and a description with 20 in place of %{value}.
        var (quest, target) = (RuvoCacheGame.GetEndlessQuest(slot), GameContext.FormatNumber(RuvoCacheGame.GetMaxLevel(slot)));
        return new($"{RuvoCacheGame.GetEndlessQuestName(quest)} ({GameContext.FormatNumber(RuvoCacheGame.GetProcessQuest(slot))}/{target})",
            RuvoCacheGame.GetEndlessQuestDescription(quest).Replace("%{value}", target));
    }
}

/// <summary>One of the three quest slots: running, ready to be claimed, or waiting for its next quest.</summary>
public sealed class EndlessQuestRow : Behaviour
{
    public Label lName = null!, lDescription = null!, lPrice = null!, lReward = null!, lPoints = null!;
    public Picture sReward = null!;
    public SceneObject btnShowInfo = null!, btnClaim = null!, btnDisableClaim = null!, rewards = null!, price = null!, watchVideo = null!;
    public Button btnReplace = null!, btnRewardInfo = null!, btnPointInfo = null!, btnBonus = null!;

    public void Show(int slot, IReward[] bonus)
    {
        // runs compares the slot's time with the server's clock, while status is what was saved
        // last. UpdateEverySecond brings the two in line before it refreshes.
        var (runs, status) = (PopupMainEndless.CanDoQuest(slot), PopupMainEndless.StatusOf(slot));
        var isDone = status == Status_Quest_Endless.Can_claim;
        (lName.Text, lDescription.Text) = runs ? EndlessQuest.Of(slot)
            : new(ScriptLocalization.title_next_quest,
                ScriptLocalization.ready_in.Replace("%{time}", (RuvoCacheGame.GetNextTimeQuest(slot) - CachePvp.dateTime).ToTime()));
        if (runs && isDone) lDescription.Text = "";
        (btnClaim.Active, btnDisableClaim.Active, rewards.Active) = (runs && isDone, runs && !isDone, runs);
        btnShowInfo.Active = runs && RuvoCacheGame.GetEndlessQuest(slot).StartsWith("kill_", StringComparison.Ordinal);

        // A waiting slot is not free: its next quest costs gems even while the free replacement is
        // still unused.
        var isFree = status != Status_Quest_Endless.Wait && PopupMainEndless.CanNextTimeFreeReplace;
        (watchVideo.Active, price.Active) = (isFree, !isFree);
        btnReplace.ShowGift(isFree);
        // Another quest in its place would take the reward that is earned already.
        btnReplace.Object.Active = !(runs && isDone);
        // With a base price of 5 and a reset count of 3, PriceOfReplacing gives 5 << 3 = 40.
        lPrice.Number = status == Status_Quest_Endless.Wait ? RuvoCacheGame.valueGemNext : PopupMainEndless.PriceOfReplacing;
        ShowRewards(slot, bonus);
    }

    private void ShowRewards(int slot, IReward[] bonus)
    {
        var (reward, points) = (new RewardInfo((ItemTypeEnum)RuvoCacheGame.GetTypeEndlessReward(slot), RuvoCacheGame.GetValueEndlessReward(slot)),
            RuvoCacheGame.GetPointMissionQuestEndless(slot));
        (sReward.Sprite, lReward.Number, lPoints.Number, btnBonus.Object.Active) = (RewardShelf.PictureOf(reward), reward.rewardAmount, points,
            bonus.Length > 0);
        btnRewardInfo.Explains(reward);
        btnPointInfo.Explains(new RewardInfo(ItemTypeEnum.EndlessPoint, points));
        btnBonus.Does(() => ModeScreens.Popup<Popup_Info_Box>()?.Set(Popup_Info_Box.HalloweenSmallChest).Append(bonus).ShowPopup());
    }
}

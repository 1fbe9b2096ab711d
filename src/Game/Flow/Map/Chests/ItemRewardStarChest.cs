/*
 * Shows the rewards and state of one star chest and pays them out when it is claimed. SetData has
 * to run first, because it stores the world and the rewards that a later claim uses. ClaimNormal
 * and ClaimExtra both go through Open and send their message only when it returns true. Whether
 * the chest is ready or claimed is not kept here but asked of StarChests each time.
 */
namespace Quorvel.Game.Meta;

/// <summary>One chest of a world: its rewards, and the button that opens it.</summary>
public sealed class ItemRewardStarChest : Behaviour, ICastReward
{
    private const float SecondsOfToast = 1.5f;

    /// <summary>1 to 3.</summary>
    public int indexChest = 1;

    public PopupType popupType;
    public ElementItemInfo[] elementInfos = [];
    public Button[] listBtnInfo = [];
    public Label Needed = null!;
    public Picture sStar = null!;
    public Button Claim = null!;
    public SceneObject objRequire = null!, objGlow = null!, objClaimed = null!;

    private int currentWorld;
    private RewardInfo[] rewards = [];

    public enum PopupType { Normal = 0, Extra = 1 }

    private static string Difficulty => GameContext.DIFFICULT_CAMPAIGN;

    /// <summary>
    /// The extra chest is number 4 whatever indexChest says; StarChests tells the two kinds apart
    /// by this number alone.
    /// </summary>
    private int Chest => popupType == PopupType.Extra ? StarChests.Extra : indexChest;

    public void SetData(int world)
    {
        (currentWorld, rewards) = (world, StarChests.RewardsOf(world, Difficulty, Chest));
        foreach (var (place, element) in elementInfos.Index())
        {
            // Places beyond the rewards are hidden: with two rewards, the third element goes dark
            // and its button is left alone.
            if (!(element.Object.Active = place < rewards.Length)) continue;
            var reward = rewards[place];
            element.CreateItem(reward.rewardString, reward.rewardAmount, isValuable: false, changesIcon: true, hasEventTag: false);
            // A fresh list drops the handler of the previous SetData; otherwise one click would
            // also show the reward of a world seen before.
            listBtnInfo[place].Clicked = new EventCalls();
            listBtnInfo[place].Clicked.Add(() => UIItemReward.ShowInfo(reward));
        }
        Needed.Number = StarChests.StarsFor(Chest);
        if (popupType == PopupType.Normal) sStar.Sprite = StarChests.StarOf(Difficulty);
        ShowState();
    }

    public void ClaimNormal()
    {
        if (Open("")) Messages.Send(MessageID.ON_CLAIM_STAR_CHEST_REWARD, indexChest, this);
    }

    public void ClaimExtra()
    {
        if (!Open(" Extra")) return;
        Messages.Send(MessageID.ON_CLAIM_STAR_CHEST_REWARD_EXTRA, indexChest, this);
        PvpUtil.SendUpdatePlayer("", "");
    }

    /// <summary>Card boxes are drawn anew by each call.</summary>
    public RewardInfo[] GetListReward() => GetCardInBox.Opened(rewards, Why_SourceSink.Campaign_StarChest);

    private bool Open(string suffix)
    {
        if (PopupStageManager.isWaiting) return false;
        // Asked again at the click. IsReady is false both for a claimed chest and for too few
        // stars, so the toast has to ask which it was.
        if (!StarChests.IsReady(currentWorld, Difficulty, Chest))
        {
            var isClaimed = StarChests.IsClaimed(currentWorld, Difficulty, Chest);
            Notifier.Tell(isClaimed ? ScriptLocalization.notifi_claimed_reward : ScriptLocalization.Notifi_Achi_PleaseComplete, clickSuccess: false,
                SecondsOfToast);
            return false;
        }
        Sound.Play("ChestOpen");
        Prefs.Together(() =>
        {
            // Marks the chest as opened before paying. The rewards it returns are not used; the
            // payout comes from GetListReward, which opens card boxes.
            StarChests.Open(currentWorld, Difficulty, Chest);
            this.ClaimManyReward(GetListReward(), Why_SourceSink.Campaign_StarChest, Where_SourceSink.Home,
                $"Chest {indexChest}, World {currentWorld}, Difficult {Difficulty}{suffix}");
        });
        // The chest now counts as claimed, so this hides the claim button.
        ShowState();
        return true;
    }

    private void ShowState()
    {
        // IsReady excludes claimed chests, so exactly one of the three objects is active. While
        // stars are lacking, the button stays visible but cannot be used.
        var (isClaimed, isReady) = (StarChests.IsClaimed(currentWorld, Difficulty, Chest), StarChests.IsReady(currentWorld, Difficulty, Chest));
        (objClaimed.Active, objGlow.Active, objRequire.Active) = (isClaimed, isReady, !isClaimed && !isReady);
        (Claim.Object.Active, Claim.Usable) = (!isClaimed, isReady);
    }
}

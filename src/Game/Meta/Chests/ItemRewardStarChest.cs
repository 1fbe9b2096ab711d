/*
 * Shows one star chest of a world and lets the player claim it. SetData must come first, as it
 * stores the world that ClaimNormal and ShowState work on. StarChests decides what the chest
 * holds, whether it is ready and whether it is claimed; this row keeps no copy of that state and
 * asks again after a claim.
 */
namespace Quorvel.Game.Meta;

/// <summary>One chest of a world: its rewards, and the button that opens it.</summary>
public sealed class ItemRewardStarChest : Behaviour, ICastReward
{
    /// <summary>1 to 3, or 4 for the extra levels' chest.</summary>
    public int indexChest = 1;

    public UIItemReward[] elementInfos = [];
    public Label Needed = null!;
    public Picture sStar = null!;
    public Button Claim = null!;
    public SceneObject objGlow = null!, objClaimed = null!;

    private int _world;

    public void SetData(int world)
    {
        _world = world;
        // Rewards depend on world, difficulty and chest number. Slots beyond the rewards are
        // hidden, and rewards beyond the slots are not shown.
        var rewards = StarChests.RewardsOf(world, GameContext.DIFFICULT_CAMPAIGN, indexChest);
        for (var i = 0; i < elementInfos.Length; i++)
        {
            elementInfos[i].Object.Active = i < rewards.Length;
            if (i < rewards.Length) elementInfos[i].Show(rewards[i]);
        }
        Needed.Text = $"{StarChests.StarsFor(indexChest)}";
        sStar.Sprite = $"UI5_SelectLevel_{GameContext.DIFFICULT_CAMPAIGN}_Star_1";
        ShowState();
    }

    public void ClaimNormal()
    {
        // Read once, so that the checks, the opening and the log text all speak of the same
        // difficulty.
        var difficulty = GameContext.DIFFICULT_CAMPAIGN;
        if (StarChests.IsClaimed(_world, difficulty, indexChest))
        {
            Notifier.Tell(ScriptLocalization.notifi_claimed_reward, clickSuccess: false, 1.5f);
            return;
        }
        // Too few stars ends the tap silently; only a chest claimed before gets a notice.
        if (!StarChests.IsReady(_world, difficulty, indexChest)) return;
        if (!CachePvp.rewardConfigManager.isClaimEnable(RewardConfigManager.Where.reward_star_chest)) return;
        Sound.Play("ChestOpen");
        // Opening the chest and granting its rewards run inside one Prefs.Together, so that they
        // are saved as one step.
        Prefs.Together(() => this.ClaimManyReward(StarChests.Open(_world, difficulty, indexChest), Why_SourceSink.Campaign_StarChest, Where_SourceSink.Home,
            $"Chest {indexChest}, World {_world}, Difficult {difficulty}"));
        // Comes after the claim, because it reads the new state back from StarChests.
        ShowState();
        Messages.Send(MessageID.ON_CLAIM_STAR_CHEST_REWARD, indexChest, this);
    }

    private void ShowState()
    {
        // The button stays visible but unusable until the chest is ready, and gives way to the
        // claimed mark afterwards.
        var difficulty = GameContext.DIFFICULT_CAMPAIGN;
        var (isClaimed, isReady) = (StarChests.IsClaimed(_world, difficulty, indexChest), StarChests.IsReady(_world, difficulty, indexChest));
        (objClaimed.Active, objGlow.Active, Claim.Object.Active, Claim.Usable) = (isClaimed, isReady, !isClaimed, isReady);
    }
}

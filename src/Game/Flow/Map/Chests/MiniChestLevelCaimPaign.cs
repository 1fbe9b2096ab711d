/*
 * Shows the small chest of one level and gives its rewards, which come from a fixed table.
 * SetLevel stores the level that the other instance methods work on, so it has to run before a
 * claim. GetMiniChest checks the gates and opens the reward popup; the popup gets Take as its
 * callback, and only Take records the chest as taken. HasReady answers for a whole world without
 * needing a chest object.
 */
namespace Quorvel.Game.Meta;

/// <summary>A small chest beside some levels of the map; passing the level opens it, once.</summary>
public sealed class MiniChestLevelCaimPaign : Behaviour
{
    /// <summary>
    /// Keyed by level number. A level without an entry has no chest: IsAt is false for it and
    /// RewardsOf gives an empty array.
    /// </summary>
    private static readonly Dictionary<int, RewardInfo[]> Rewards = new()
    {
        [4] = [new(ItemTypeEnum.Gem, 10), new(ItemTypeEnum.ItemPowerAtkUp, 1)],
        [7] = [new(ItemTypeEnum.Drone4Card, 20), new(ItemTypeEnum.Gold, 5000), new(ItemTypeEnum.ItemPowerSpeedUp, 1)],
        [11] = [new(ItemTypeEnum.KeyGolden, 2), new(ItemTypeEnum.Gold, 5000)],
        [14] = [new(ItemTypeEnum.Wing1Card, 20), new(ItemTypeEnum.Energy, 2000), new(ItemTypeEnum.ItemPowerGoldUp, 1)],
        [18] = [new(ItemTypeEnum.Gem, 50)],
        [21] = [new(ItemTypeEnum.KeyEngine, 2), new(ItemTypeEnum.Energy, 3000)],
        [25] = [new(ItemTypeEnum.AircraftGeneralCard, 10), new(ItemTypeEnum.Energy, 3000)],
        [28] = [new(ItemTypeEnum.KeyEngine, 2), new(ItemTypeEnum.Gold, 5000), new(ItemTypeEnum.ItemPowerCDRUp, 1)],
        [32] = [new(ItemTypeEnum.Gem, 50)],
        [35] = [new(ItemTypeEnum.KeyMystic, 3), new(ItemTypeEnum.Energy, 3000)],
        [39] = [new(ItemTypeEnum.AircraftGeneralCard, 10), new(ItemTypeEnum.Gold, 5000)],
        [42] = [new(ItemTypeEnum.KeyEngine, 3), new(ItemTypeEnum.Gold, 5000), new(ItemTypeEnum.ItemPowerHPUp, 1)],
    };

    public Picture uISprite = null!;
    public SceneObject fx_miniChest = null!;
    public TweenPart anim = null!;

    public int level { get; private set; }

    /// <summary>
    /// SetLevel counts a level as passed when this is greater: at 8, the chest of level 7 is lit
    /// and that of level 11 is dimmed.
    /// </summary>
    private static int NextLevel => CacheGame.GetMaxLevel(GameContext.DIFFICULT_CAMPAIGN);

    /// <summary>
    /// Says only that an untaken chest exists, and only on the normal difficulty; whether its level
    /// is passed is for the caller to check.
    /// </summary>
    public static bool IsAt(int level, string difficulty) =>
        difficulty == GameContext.DIFFICULT_NOMAL && Rewards.ContainsKey(level) && !AnticheatCache.GetMiniChestLevel(level);

    /// <summary>One beside a passed level of the world can be taken.</summary>
    public static bool HasReady(int world, string difficulty) =>
        Rewards.Keys.Any(level => GameContext.WorldOf(level) == world && level < CacheGame.GetMaxLevel(difficulty) && IsAt(level, difficulty));

    /// <summary>What lies in the chest of a level; nothing where there is none.</summary>
    public static RewardInfo[] RewardsOf(int level) => Rewards.GetValueOrDefault(level, []);

    /// <summary>On the map it can be taken once its level is passed.</summary>
    public void SetLevel(int number)
    {
        level = number;
        var isPassed = NextLevel > level;
        Object.Active = IsAt(level, GameContext.DIFFICULT_CAMPAIGN);
        uISprite.Alpha = isPassed ? 1 : 0.53f;
        // One flag drives the glow, the animation and the button, so a chest that moves can also
        // be pressed.
        fx_miniChest.Active = anim.Enabled = Object.Need<Button>().Usable = isPassed;
        // A stopped animation could leave the chest tilted, so it is set upright.
        if (!isPassed) anim.Object.LocalRotation = 0;
    }

    public void TellLevel() => Notifier.Tell(ScriptLocalization.msg_complete_this_level_to_claim_your_rewards, clickSuccess: true);

    public void GetMiniChest()
    {
        // IsAt is asked again here, so a chest already recorded as taken gives nothing.
        if (!StarChests.MayClaim(RewardConfigManager.Where.reward_mini_chest) || !IsAt(level, GameContext.DIFFICULT_CAMPAIGN)) return;
        if (NextLevel < level)
        {
            TellLevel();
            return;
        }
        // Hidden at once, though nothing is recorded until the popup calls Take.
        Object.Active = false;
        Sound.Play("ChestOpen");
        PopupRegistry.Current?.GetPopup<PopupRewardItem>()?.SetWhyWhere(Why_SourceSink.MiniChestSelectLevel, Where_SourceSink.Home)
            .SetDetail($"Mini chest Level {level}").SetRewards(RewardsOf(level)).SetOnBeforeClaim(Take).ShowPopup();
        new CSUpdateClientData(CacheGame.GetClientData()).Send(false);
    }

    private void Take()
    {
        // Has to come before the message: the map answers it by calling HasReady, which reads this
        // record to decide on the arrows' notices.
        AnticheatCache.SetMiniChestLevel(level, level);
        Messages.Send(MessageID.ON_CHANGE_STATUS_CHEST);
    }

    /// <summary>
    /// Stops only the glow; the next SetLevel sets it again.
    /// </summary>
    public void StopFx() => fx_miniChest.Active = false;
}

using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Modes;

/// <summary>Blessings and curses for the climb under way; without one there is nothing to draw.</summary>
public sealed class TowerRewards : IRewardKinds
{
    public IEnumerable<RewardKind> Kinds =>
    [
        Effect(ItemBuffClimb, "buff_attack", "tower_buff") with { Draw = (amount, data) => new BuffClimbReward(RewardData.Number(data), amount) },
        Effect(ItemBuffClimbRandom, "buff_attack", "tower_buff"),
        Effect(ItemDeBuffClimbRandom, "sign_skull", "tower_curse"),
        Effect(ItemRemoveDeBuffClimbRandom, "buff_shield", "tower_cure"),
        Effect(ItemHealingClimb, "buff_health", "tower_repair") with { Draw = null, IsOnlyShown = true },
    ];

    private static RewardKind Effect(ItemTypeEnum type, string sprite, string term) => new(type)
    {
        Sprite = sprite, NameTerm = $"item_name_{term}", DescriptionTerm = $"item_info_{term}",
        Draw = (_, _) => ItemEffectClimbTowerFactory.Draw(type, WrapperClimbTower.Running),
    };
}

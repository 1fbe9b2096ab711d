using Simple;

namespace Quorvel.Game.Events;

/// <summary>An event with a chicken hunt takes bullets and thighs in, while it is registered.</summary>
public interface IHuntItems
{
    void AddBullet(int value, string action);

    void AddThigh(int value, string action);
}

/// <summary>Bullets and thighs go to every hunt that there is.</summary>
public sealed class HuntRewards : IRewardKinds
{
    public IEnumerable<RewardKind> Kinds =>
    [
        Kind(ItemTypeEnum.HuntingBullet, (hunt, grant) => hunt.AddBullet(grant.Amount, $"{grant.Why}")),
        Kind(ItemTypeEnum.HuntingThigh, (hunt, grant) => hunt.AddThigh(grant.Amount, $"{grant.Why}")),
    ];

    /// <summary>What a pack of bullets holds.</summary>
    public static RewardInfo[] Pack(IBulletPackRow row) => Pack(row.bullet_quantity, row.thigh_quantity);

    public static RewardInfo[] Pack(int bullets, int thighs) =>
        Array.FindAll<RewardInfo>([new(ItemTypeEnum.HuntingBullet, bullets), new(ItemTypeEnum.HuntingThigh, thighs)], reward => reward.ra > 0);

    private static RewardKind Kind(ItemTypeEnum type, Action<IHuntItems, RewardGrant> give) => new(type)
    {
        Grant = grant =>
        {
            var hunts = Center.Instance.All<IHuntItems>().ToList();
            hunts.ForEach(hunt => give(hunt, grant));
            return hunts.Count > 0;
        },
    };
}

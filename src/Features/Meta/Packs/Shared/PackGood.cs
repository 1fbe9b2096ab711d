namespace Quorvel.Game.Meta;

/// <summary>A small picture of a reward, and how many.</summary>
public sealed class PackGood : Behaviour
{
    public Picture Icon = null!;
    public Label Amount = null!;

    /// <summary>Places beyond the last reward are hidden.</summary>
    public static void Show(PackGood[] places, List<RewardInfo> rewards, Func<long, string>? format = null)
    {
        for (var i = 0; i < places.Length; i++)
        {
            places[i].Object.Active = i < rewards.Count;
            if (i < rewards.Count) places[i].Show(RewardKinds.Of(rewards[i]).Picture(), rewards[i].rewardAmount, format);
        }
    }

    /// <summary>The same for slots that tell at a tap what they hold.</summary>
    public static void Show(UIItemAdapter[] slots, List<RewardInfo> rewards)
    {
        for (var i = 0; i < slots.Length; i++)
        {
            slots[i].Object.Active = i < rewards.Count;
            if (i < rewards.Count) slots[i].Create(rewards[i]);
        }
    }

    public void Show(string picture, int amount, Func<long, string>? format = null) =>
        (Icon.Sprite, Amount.Text) = (picture, format?.Invoke(amount) ?? GameContext.FormatNumber(amount));
}

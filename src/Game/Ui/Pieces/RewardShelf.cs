namespace Quorvel.Game.Ui;

/// <summary>Short rows of rewards.</summary>
public static class RewardShelf
{
    /// <summary>One slot a reward: those that hang in the grid are used again, missing ones are made, spare ones hidden.</summary>
    public static List<UIItemAdapter> ShowRewards(this Grid grid, UIItemAdapter template, IEnumerable<IReward> rewards)
    {
        var shown = rewards.Select(reward => RewardDesk.Display(reward)).OfType<IReward>().ToList();
        var slots = grid.Object.Children.Select(child => child.Need<UIItemAdapter>()).ToList();
        while (slots.Count < shown.Count) slots.Add(grid.Object.AddChildKeepState(template.Object).Need<UIItemAdapter>());
        foreach (var spare in slots.Skip(shown.Count)) spare.DisposeAndDeActive();
        foreach (var (slot, reward) in slots.Zip(shown))
        {
            (slot.Object.Active, slot.CustomActionState) = (true, UIItemAdapter.ActionState.Use_Root_Action);
            slot.Create(reward);
        }

        grid.Arrange();
        return slots[..shown.Count];
    }

    public static string PictureOf(RewardInfo reward) => QuorvelMail.GetSpriteName((int)(ItemTypeEnum)reward, 0);
}

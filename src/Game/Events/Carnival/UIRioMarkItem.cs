namespace Quorvel.Game.Events;

/// <summary>A mark on a track of points: ahead, ready to be claimed, or claimed.</summary>
public sealed class UIRioMarkItem : Behaviour
{
    public Picture sIcon = null!;
    public Label lPoint = null!, lCount = null!;
    public SceneObject mark = null!, line = null!;

    private RewardInfo? rewardInfo;
    private Action? _onClick;

    /// <summary>A box to choose from does not replace the card that was picked for it.</summary>
    public void Set(RewardInfo reward)
    {
        var isBox = CardBoxes.IsBox(reward);
        if (rewardInfo != null && isBox) return;
        (rewardInfo, sIcon.Sprite, lCount.Text) = (reward, RewardShelf.PictureOf(reward), GameContext.FormatNumber(isBox ? 1 : reward.rewardAmount));
    }

    public void Set(string threshold) => lPoint.Text = threshold;

    public void Set(Action? onClick) => Object.Need<Button>().TakesTaps = (_onClick = onClick) != null;

    public void Normal() => (mark.Active, line.Active) = (false, false);

    public void Active() => (mark.Active, line.Active) = (false, true);

    public void Claimed() => (mark.Active, line.Active) = (true, false);

    public void OnClick()
    {
        if (Presses.MayAct()) _onClick?.Invoke();
    }
}

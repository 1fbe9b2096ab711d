/*
 * Draws one mark of a track: its reward, its threshold and one of three looks. Whoever fills it
 * sets the reward, the look and the tap action separately, and OnClick runs that action.
 */
namespace Quorvel.Game.Events;

/// <summary>A mark on a track of points: ahead, ready to be claimed, or claimed.</summary>
public sealed class UIRioMarkItem : Behaviour
{
    private const float HeightWhenClaimed = -18;

    public Picture sIcon = null!;
    public Label lPoint = null!, lCount = null!;
    public SceneObject mark = null!, line = null!, eff = null!;

    private RewardInfo? rewardInfo;
    private Action? _onClick;

    /// <summary>A box to choose from does not replace the card that was picked for it.</summary>
    public void Set(RewardInfo reward)
    {
        // A box counts as 1, since its rewardAmount is the amount of the card chosen from it: a
        // box of 50 shows 1, the picked card 50.
        var isBox = CardBoxes.IsBox(reward);
        if (rewardInfo != null && isBox) return;
        (rewardInfo, sIcon.Sprite, lCount.Text) = (reward, RewardShelf.PictureOf(reward), GameContext.FormatNumber(isBox ? 1 : reward.rewardAmount));
    }

    public void Set(string threshold) => lPoint.Text = threshold;

    /// <summary>
    /// Stores the action and switches the button in one step, so a null action leaves a mark that
    /// takes no taps.
    /// </summary>
    public void Set(Action? onClick) => Object.Need<Button>().TakesTaps = (_onClick = onClick) != null;

    public void Normal()
    {
        (mark.Active, line.Active) = (false, false);
        SetUp();
    }

    public void Active()
    {
        (mark.Active, line.Active) = (false, true);
        SetUp();
    }

    public void Claimed()
    {
        (mark.Active, line.Active) = (true, false);
        SetDown();
    }

    public void SetUp() => Stand(0, shines: true);

    public void SetDown() => Stand(HeightWhenClaimed, shines: false);

    public void OnClick()
    {
        if (Presses.MayAct()) _onClick?.Invoke();
    }

    private void Stand(float height, bool shines)
    {
        // Sets Y outright and keeps the other coordinates, so repeated calls do not push the item
        // further down.
        Object.LocalPosition = Object.LocalPosition with { Y = height };
        eff.Active = shines;
    }
}

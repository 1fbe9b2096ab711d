namespace Quorvel.Game.Ui;

/// <summary>One tier of a pass: its number on the track, the free reward at the left, the premium one at the right.</summary>
public sealed class TierRow : Behaviour
{
    public Label Number = null!;
    public Picture Badge = null!, TrackAbove = null!, TrackBelow = null!;
    public TierReward Free = null!, Premium = null!;

    /// <param name="tier">From 1.</param>
    /// <param name="reached">The player's tier.</param>
    public TierRow Show(int tier, int reached)
    {
        Number.Number = tier;
        Badge.Sprite = tier <= reached ? "button_square_gold" : "button_square_grey";
        (TrackAbove.Object.Active, TrackBelow.Object.Active) = (tier <= reached, tier < reached);
        return this;
    }
}

/// <summary>One reward of a tier. Ready, a tap claims it; else a tap tells what it is.</summary>
public sealed class TierReward : Behaviour
{
    public UIItemAdapter Slot = null!;
    public SceneObject Lock = null!, Ready = null!, Done = null!;

    /// <summary>No reward leaves the place empty.</summary>
    public void Show(object? reward, StateReward state, Action? claim = null)
    {
        Object.Active = reward != null;
        if (reward == null) return;
        (Lock.Active, Ready.Active, Done.Active) = (state == StateReward.Locked, state == StateReward.Active, state == StateReward.Claimed);
        Slot.CustomActionState = state == StateReward.Active ? UIItemAdapter.ActionState.Use_Custom_Action : UIItemAdapter.ActionState.Use_Root_Action;
        Slot.AdapterAction = () =>
        {
            if (!PopupStageManager.isWaiting) claim?.Invoke();
        };
        Slot.Create(reward);
        Slot.Object.Need<Widget>().Alpha = state == StateReward.Claimed ? 0.45f : 1;
    }
}

/*
 * Shows the egg bag by kinds and, beside it, what the chosen kind may hold. A press sends
 * EggChosen; the items answer by moving the frame, and RewardFarmControl by filling its list. The
 * choice is also kept in the static idEggCache of the wrapper. Both views begin with the last egg
 * type, so they agree in whatever order they are enabled.
 */
using static Quorvel.Game.Events.ChickenNestController;

namespace Quorvel.Game.Events;

public enum TypeEggItem { CanClick = 0, CanNotClick = 1 }

/// <summary>One kind of egg in the bag. The chosen kind tells what it may hold.</summary>
public sealed class EggItemControl : SeasonView<WrapperThanksgiving2023>
{
    private const float Popped = 1.3f, SecondsToPop = 0.15f;

    public TypeEggItem _typeEggItem;
    public int idEgg;
    public Label lNumEgg = null!;
    public SceneObject sBg = null!;

    /// <summary>The frame of the chosen kind.</summary>
    public SceneObject sFrame = null!;

    protected override void OnEnable()
    {
        if (wrapper == null) return;
        Listen(EggTaken, message => Pop(message.Data));
        Listen(EggChosen, message => ShowFrame(message.Data));
        if (_typeEggItem == TypeEggItem.CanClick) ShowFrame(WrapperThanksgiving2023.idEggCache = WrapperThanksgiving2023.EggTypes - 1);
        base.OnEnable();
    }

    public override void OnEvent(WrapperThanksgiving2023 season) => lNumEgg.Text = $"x{season.client.eggArr![idEgg]:N0}";

    public void OnClickItem()
    {
        // The kind that already has the frame is not sent again.
        if (_typeEggItem != TypeEggItem.CanClick || !Presses.MayAct() || sFrame.Active) return;
        // The frame is not set here: this item hears its own message like the others, so the old
        // frame goes as the new one comes.
        Messages.Send(EggChosen, WrapperThanksgiving2023.idEggCache = idEgg);
    }

    private void ShowFrame(int chosen) => Object.Need<Button>().Selected = sFrame.Active = chosen == idEgg;

    private void Pop(int taken)
    {
        if (taken != idEgg || _typeEggItem != TypeEggItem.CanClick) return;
        // A hatch may follow while the item still pops; without the stop and the reset it would
        // start from a scale between 1 and 1.3.
        Tweens.KillAll(sBg);
        sBg.LocalScale = Vector2.One;
        // Grows for 0.15 seconds, holds for as long and shrinks for as long, 0.45 in all.
        _ = Tweens.Sequence().Append(sBg.ScaleTo(Popped, SecondsToPop).Ease(Ease.OutQuad)).Wait(SecondsToPop)
            .Append(sBg.ScaleTo(1, SecondsToPop).Ease(Ease.OutQuad)).Real().For(sBg);
    }
}

/// <summary>What an egg of the chosen kind may hold: three of its own, and three rare things, which the plainest never holds.</summary>
public sealed class RewardFarmControl : SeasonView<WrapperThanksgiving2023>
{
    private const int Common = 3;

    public UIItemAdapter[] itemArr = [];

    protected override void OnEnable()
    {
        if (wrapper == null) return;
        Listen(EggChosen, message => Fill(message.Data));
        Fill(WrapperThanksgiving2023.EggTypes - 1);
    }

    /// <summary>
    /// Nothing to do: the list depends on the chosen egg and not on the season's counts.
    /// </summary>
    public override void OnEvent(WrapperThanksgiving2023 season)
    {
    }

    private void Fill(int egg)
    {
        // The rare things come first, and only for an egg whose bonus rate is above zero; then the
        // first three of its own.
        itemArr.Show([.. WrapperThanksgiving2023.RATE_REWARD_EGG_BONUS[egg] > 0 ? wrapper.REWARD_EGG_BONUS : [],
            .. wrapper.InitRewardEgg(egg).Take(Common)]);
        // The number of items shown differs by egg, so the grid is arranged after each filling.
        itemArr[0].Object.GetInParent<Grid>()!.Arrange();
    }
}

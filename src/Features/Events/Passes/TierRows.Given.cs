/*
 * Fills an older tier row card by card, with the reward, the look of its state and the press.
 * SetGray comes before SetAdvance: it switches whole sets of cards on, and SetCardValue then hides
 * those without a reward.
 */
namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

public sealed partial class ILBattlePass_2021
{
    private void Dress(TierCard card, State state, Action? onClick)
    {
        (card.Glow.Active, card.Tick.Active, card.Icon.Tint) = (state == State.can_receive, usingTickClaimed && state == State.received, CF.ColourOf(state));
        var button = card.Object.Need<Button>();
        // Replaces the handlers, so a row that is filled again does not run its earlier action
        // too.
        button.Clicked.Replace([() => onClick?.Invoke()]);
        button.TakesTaps = onClick != null;
    }

    public void SetBasic(RewardInfo? reward, State state, Action? onClick)
    {
        SetCardValue(reward, cardBasic.Object, cardBasic.Icon, cardBasic.Amount);
        // Gray changes only the reward shown; border, background and press stay from the call
        // before.
        if (state == State.gray) return;

        (borderBasic.Active, sBasic.Sprite) = (state == State.can_receive, CF.BasicOf(state));
        Dress(cardBasic, state, onClick);
    }

    public void SetAdvance(RewardInfo? reward, int index, State state, Action? onClick)
    {
        // Writes to one of the twins and leaves the other as it is.
        var card = (state == State.gray ? cardAdvanceGray : cardAdvance)[index];
        SetCardValue(reward, card.Object, card.Icon, card.Amount);
        Dress(card, state, onClick);
    }

    public void SetGray(bool isGray)
    {
        foreach (var card in cardAdvance) card.Object.Active = !isGray;
        foreach (var card in cardAdvanceGray) card.Object.Active = isGray;
    }

    public static void SetCardValue(RewardInfo? reward, SceneObject card, Picture icon, Label amount)
    {
        // Without a reward the card is hidden and keeps its old picture and amount.
        if (card.Active = reward != null) (icon.Sprite, amount.Text) = (RewardShelf.PictureOf(reward!), GameContext.FormatNumber(reward!.rewardAmount));
    }

    public void SetBgAdvance(State state) => (borderAdvance.Active, sAdvance.Sprite) = (state == State.can_receive, CF.AdvanceOf(state));
}

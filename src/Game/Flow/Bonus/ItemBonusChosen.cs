namespace Quorvel.Game.Flow;

/// <summary>A card that was picked earlier in the level, and how often.</summary>
public sealed class ItemBonusChosen : Behaviour
{
    public Picture uiSpriteIcon = null!;
    public Label uiLabelNumChosen = null!;

    public void Show(ItemBonus card) => (uiSpriteIcon.Sprite, uiLabelNumChosen.Number) = (card.nameSpriteIcon, card.numChosen);
}

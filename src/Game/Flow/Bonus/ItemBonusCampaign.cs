/*
 * Animates one card of a deal and passes the tap on to the popup. RiseandShine fills and raises
 * it, Turn shows the face and opens it for clicks, ClickItemBonus calls the popup's Pick, and Pick
 * ends in Revert on each card. The tweens run on real time because the fight is held meanwhile.
 */
namespace Quorvel.Game.Flow;

/// <summary>A bonus card on the table: it rises face down, turns over, and only then can be picked.</summary>
public sealed class ItemBonusCampaign : Behaviour
{
    public const float SecondsOfPick = 0.6f;

    private const float SecondsToTurn = 0.14f, SecondsToRise = 0.3f, BetweenCards = 0.12f, Rise = 260;

    public PopupGameBonusCampaign popupGameBonusCampaign = null!;
    public Picture uiSpriteIcon = null!;
    public Label uiLabelTitle = null!, uILabelDescription = null!;

    /// <summary>Moves and turns; holds both sides.</summary>
    public SceneObject card = null!;
    public SceneObject face = null!;

    public int index { get; private set; }

    public bool canClick { get; private set; }

    public void RiseandShine(int number, int place)
    {
        index = number;
        var bonus = ItemFactoryCampaign.GetItem(number);
        (uiSpriteIcon.Sprite, uiLabelTitle.Text, uILabelDescription.Text) = (bonus.nameSpriteIcon, bonus.title, bonus.description);
        // Tweens left from the last deal would go on moving the card after the reset below.
        Tweens.KillAll(card);
        (canClick, face.Active, card.LocalPosition, card.LocalScale) = (false, false, new Vector2(0, -Rise), Vector2.One);
        _ = card.MoveLocalTo(Vector2.Zero, SecondsToRise).After(place * BetweenCards).Ease(Ease.OutBack).Real().WhenDone(() => Turn(showsFace: true));
    }

    public void Revert(bool isPicked)
    {
        canClick = false;
        Tweens.KillAll(card);
        if (isPicked) _ = card.ScaleTo(1.12f, SecondsToRise).Ease(Ease.OutBack).Real();
        else Turn(showsFace: false);
    }

    public void ClickItemBonus()
    {
        if (canClick) popupGameBonusCampaign.Pick(index);
    }

    private void Turn(bool showsFace) => card.ScaleTo(new Vector2(0, 1), SecondsToTurn).Ease(Ease.InQuad).Real().WhenDone(() =>
    {
        // The sides change while the card has no width, so the swap is not seen. The card at place
        // 2 gets there after about 0.24 + 0.3 + 0.14 = 0.68 seconds.
        canClick = face.Active = showsFace;
        _ = card.ScaleTo(1, SecondsToTurn).Real();
    });
}

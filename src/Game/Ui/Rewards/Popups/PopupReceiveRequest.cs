namespace Quorvel.Game.Ui;

/// <summary>Shows how many of the cards that the player asked for his clan has given.</summary>
public sealed class PopupReceiveRequest : BasePopup<PopupReceiveRequest>, ITakesData, IConfirm
{
    public Picture sCardType = null!;

    /// <summary>The first child of each marks it as filled.</summary>
    public SceneObject[] cards = [];

    public PopupReceiveRequest SetData(int cardType, int count)
    {
        for (var i = 0; i < cards.Length; i++) cards[i].Children[0].Active = i < count;
        sCardType.Sprite = QuorvelMail.GetSpriteName(cardType, 1);
        return this;
    }

    public bool Take(object? data)
    {
        if (data is ReceiveCardData given) SetData(given.cardType, given.cardAmound);
        return data is ReceiveCardData;
    }

    public void Confirm() => OnClickBtnBack();
}

/// <summary>Cards that the player's clan has given.</summary>
public sealed class ReceiveCardData
{
    public int cardType;
    public int cardAmound;
}

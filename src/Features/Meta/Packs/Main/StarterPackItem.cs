namespace Quorvel.Game.Meta;

/// <summary>One of the starter pack's squad: with its rank, or with the cards that its owner gets instead.</summary>
public abstract class StarterPackItem : Behaviour
{
    public Picture sIcon = null!, sStar = null!, sCard = null!;
    public Label lRank = null!, sNumStar = null!, lCards = null!;
    public SceneObject IfNew = null!, IfOwned = null!;

    public void CreateItem(int type, int rank) => (sIcon.Sprite, lRank.Text) = (PictureOf(type, rank), $"{(Rank)rank}");

    public void ShowOwned(HangarUnit unit, int cards) =>
        (IfNew.Active, IfOwned.Active, sCard.Sprite, lCards.Text) = (!unit.IsOwned, unit.IsOwned, RewardKinds.Of(unit.Card).Picture(),
            GameContext.FormatNumber(cards));

    protected abstract string PictureOf(int type, int rank);
}

/// <summary>The starter pack's ship.</summary>
public sealed class StarterPackAircraftItem : StarterPackItem
{
    protected override string PictureOf(int type, int rank) => HangarShelf.Ships.PictureOf(type, (Rank)rank);
}

/// <summary>One of the starter pack's drones.</summary>
public sealed class StarterPackDroneItem : StarterPackItem
{
    protected override string PictureOf(int type, int rank) => $"ui_drone_{type}";
}

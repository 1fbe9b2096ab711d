/*
 * Enabling arms a single drop and takes the object's own position as its place; dropping spends
 * it, spawns a card and lets the card's data settle the piece.
 */
namespace Quorvel.Game.Combat;

/// <summary>Drops one piece of an event's picture, once a life, if such an event collects.</summary>
public sealed class EnemyDropCollectionPiece : Behaviour
{
    [TemplateName] public string piecePrefab = "ItemCardCollectionPiece";
    public TypeEvent wherePiece = TypeEvent.All;

    private int numDrop;

    public Vector2 PositionDrop { get; set; }

    protected override void OnEnable() => (numDrop, PositionDrop) = (1, Object.Position);

    public void DropAt(Vector2 place)
    {
        PositionDrop = place;
        Drop();
    }

    public void Drop()
    {
        if (numDrop <= 0) return;
        numDrop--;
        var item = BattlePools.ItemPool.Spawn(Templates.Get(piecePrefab), PositionDrop);
        var data = item.Get<PuMonoCollectionPieceData>();
        data?.Where = wherePiece;
        // A card without the data component also lands here, as null is not true; the drop stays
        // spent either way.
        if (data?.SetData() != true)
        {
            Pools.Return(item);
            return;
        }
        var own = data.pieceData.ToString();
        // Without a picture of its own the piece takes the template's sprite name and hides the
        // frame.
        item.Get<Sprite>()?.Name = Sprites.Has(own) ? own : Templates.Get(piecePrefab).Need<Sprite>().Name;
        item.Child("frame")?.Active = Sprites.Has(own);
    }
}

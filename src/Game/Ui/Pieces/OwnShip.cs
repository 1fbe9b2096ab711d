namespace Quorvel.Game.Ui;

/// <summary>On a picture: shows the player's own ship as it has grown, the one that is named or else that of his first squad.</summary>
public sealed class OwnShip : Behaviour
{
    public AircraftTypeEnum Type;

    protected override void OnEnable()
    {
        var ship = Type != 0 ? (int)Type : Math.Max(1, CacheGame.GetSquadData(CacheGame.GetStartSquad()).AircraftType);
        Object.Need<Picture>().Sprite = HangarShelf.Ships.PictureOf(ship, HangarShelf.Ships.RankOf(ship));
    }
}

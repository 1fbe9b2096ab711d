namespace Quorvel.Game.Flow;

/// <summary>The ship that an extra level asks for, at the rank it must have.</summary>
public sealed class PanelExLevelRequire : Behaviour
{
    public Picture sAircraftIcon = null!;
    public Label lRank = null!;

    public void ShowPanel(AircraftTypeEnum type, Rank rank)
    {
        (sAircraftIcon.Sprite, lRank.Text) = (HangarShelf.Ships.PictureOf((int)type, rank), HangarValue.RankText(rank));
        Object.Active = true;
    }
}


/*
 * Puts the hangar's smaller widgets on one board and feeds each with sample data. Furnish comes
 * first, then the waiting time, the doubled gold and the powerup count, so that all of it is saved
 * before the board is spawned.
 */
namespace Quorvel.Game.Meta;

/// <summary>The hangar's widgets that other screens take: "gallery HangarPieces".</summary>
public sealed class HangarPiecesExhibit : IExhibit
{
    public void Show()
    {
        HangarExhibits.Furnish();
        RuvoCacheGame.SetNextTimeAircraft(6, CachePvp.dateTime.AddMinutes(95));
        PelloCacheGame.SetX2GoldTimeEnd(5400, append: true);
        CacheGame.SetTotalItemPowerUp(3);
        var board = Templates.Spawn("HangarPiecesShow", RewardPopupExhibit.OpenRoom().Object.Parent);
        // Finds the first widget of a type on the board; First throws if the template has none, so
        // the template and this list must agree.
        T The<T>() where T : Behaviour => board.GetAll<T>().First();

        The<HangarItemAcceptList>().SetEndlessList(null);
        The<PanelSkillUIManager>().LoadSkills(AircraftTypeEnum.RozereraR);
        The<AircraftElement>().ChangeSpriteStar(7, Rank.X2, 274, isUnlocked: true);
        The<AircraftAnimations>().PlayAnimations(1, Rank.X3, 0);
        The<ButtonHangarFocus>().Run(The<ButtonHangarFocus>().ActiveSelectEffect());
        var shop = Templates.Spawn("SampleUpgradeShop").Need<SaveLoadUpgradeShop>();
        board.Child("price")!.Need<Label>().Number = shop.LoadPriceData("Magnet", "Range", 2);
    }
}

/*
 * Sets the rules of a trial flight by overriding ModeRules: loot is not kept, the flight does not
 * count as a play, and its result is not reported. The shared typeOpenPopupFromTry decides the way
 * back, so a flight from the starter pack returns to TryStarterPack and any other to the head of
 * the popup stack.
 */
namespace Quorvel.Game.Modes;

/// <summary>A flight with something that the player does not own: it pays nothing and tells nobody.</summary>
[RulesOf(GameContext.ModeGamePlay.TryPlane)]
public sealed partial class TryPlaneRules : ModeRules
{
    private static bool IsOfPack => GameContext.typeOpenPopupFromTry == GameContext.TypeOpenPopupFromTry.StarterPack;

    public override string Title => ScriptLocalization.lTry;

    public override string Mascot => "menu_hangar";

    public override EnemyDamageRule Hits => new(1, ReadsEventRows: false);

    public override EnemyDrops Drops => EnemyDrops.Items | EnemyDrops.Bullets;

    public override bool KeepsLoot => false;

    public override bool CountsAsPlay => false;

    public override bool EndsWithBoss => true;

    public override bool CountsKills(LevelEnd end) => end == LevelEnd.Left;

    /// <summary>Whoever offered the flight has named the way back.</summary>
    public override ReloadPopupEnum WayHome => IsOfPack ? ReloadPopupEnum.TryStarterPack : PopupStackReload.HeadStackReload;

    /// <summary>
    /// WayHome and the campaign type both follow IsOfPack, so the two must change together.
    /// </summary>
    public override void Quit() =>
        Session.LeaveForHome(WayHome, IsOfPack ? GameContext.TypeLoadPopupSelectCampaign.InGame : GameContext.TypeLoadPopupSelectCampaign.Home);

    public override bool Tries(GameContext.TypeOpenPopupFromTry kind) => Flight.Tried == kind;

    public override void Report(LevelResult result) { }
}

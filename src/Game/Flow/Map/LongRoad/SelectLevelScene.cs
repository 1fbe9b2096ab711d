/*
 * Mirrors the difficulty tabs and locks of the map's head and keeps no choice of its own. Open
 * must come first, since each button goes through _map. A press is handed to the head's own
 * button, and then the head's tabs are copied back, so both agree whatever the head decided.
 */
namespace Quorvel.Game.Flow;

/// <summary>The long road as it lies over the map. The map's head chooses the difficulty, so the same ones are locked on both.</summary>
public sealed class SelectLevelScene : Behaviour
{
    public Toggle Normal = null!, Hard = null!, Hell = null!;
    public SceneObject sHardlock = null!, sHellLock = null!;

    private PopupSelectLevelHome _map = null!;

    private ChangeDifficultCampaign Head => _map.changeDifficultCampaign;

    public void Open(PopupSelectLevelHome map)
    {
        (_map, Object.Active) = (map, true);
        (sHardlock.Active, sHellLock.Active) = (Head.sHardlock.Active, Head.sHellLock.Active);
        ShowTabs();
    }

    public void ButtonNomal() => Choose(Head.ButtonNomal);

    public void ButtonHard() => Choose(Head.ButtonHard);

    public void ButtonHell() => Choose(Head.ButtonHell);

    public void OnClickBtnBack() => _map.OnClickBtnBack();

    private void Choose(Action pressTab)
    {
        // Compared after the press, because the head may leave the difficulty unchanged; only a
        // real change sends the message on which LevelPosManager reloads the road.
        var before = GameContext.DIFFICULT_CAMPAIGN;
        pressTab();
        ShowTabs();
        if (GameContext.DIFFICULT_CAMPAIGN != before) Messages.Send(MessageID.ON_CHANGE_DIFFICULT_MODE);
    }

    private void ShowTabs()
    {
        (Normal.On, Hard.On, Hell.On) = (Head.Normal.On, Head.Hard.On, Head.Hell.On);
        Normal.SelectedSprite = Hard.SelectedSprite = Hell.SelectedSprite = Head.Normal.SelectedSprite;
        ChangeDifficultCampaign.DimCaptions(Normal, Hard, Hell);
    }
}

namespace Quorvel.Game.Modes;

/// <summary>The tower's lobby, as its difficulty buttons see it.</summary>
public interface IClimbLobby
{
    /// <summary>A climb is under way: its difficulty stands.</summary>
    bool isContinue { get; }

    SceneObject sSelected { get; }

    DifficultModeEnum difficultyIndex { set; }
}

/// <summary>One difficulty of the tower; a locked one says which comes first.</summary>
public sealed class DifficultyPrefabs : Behaviour
{
    public IClimbLobby panelLobbyClimbTower = null!;
    public DifficultModeEnum typeMode = DifficultModeEnum.Normal;
    public SceneObject sLock = null!;
    public Label lName = null!;

    public bool isCanPlay { get; private set; }

    protected override void OnEnable() => (sLock.Active, lName.Text) = (!isCanPlay, LevelTexts.NameOf(typeMode));

    /// <summary>While a climb is under way no other can be chosen.</summary>
    public void SetCanPlay(bool canPlay) => (isCanPlay, sLock.Active, Object.Need<Button>().TakesTaps) = (canPlay, !canPlay, !panelLobbyClimbTower.isContinue);

    public void Mark()
    {
        panelLobbyClimbTower.sSelected.SetParent(Object, keepWorldPlace: false);
        foreach (var item in Object.Parent!.GetAll<DifficultyPrefabs>()) item.Object.Need<Button>().Selected = item == this;
    }

    public void OnClick()
    {
        if (panelLobbyClimbTower.isContinue) return;
        if (!isCanPlay)
        {
            Notifier.Tell(ScriptLocalization.msg_complete_unlock_skip.Replace("{%num_1}", "").Replace("{%num_2}", LevelTexts.NameOf(typeMode - 1))
                .Replace("  ", " "), clickSuccess: false);
            return;
        }
        Mark();
        panelLobbyClimbTower.difficultyIndex = typeMode;
    }
}

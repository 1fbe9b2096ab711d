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

    public bool isCanPlay { get; private set; }

    protected override void OnEnable() => sLock.Active = !isCanPlay;

    /// <summary>The lock follows when the button is next shown.</summary>
    public void SetCanPlay(bool canPlay) => isCanPlay = canPlay;

    public void OnClick()
    {
        if (panelLobbyClimbTower.isContinue) return;
        if (!isCanPlay)
        {
            Notifier.Tell(ScriptLocalization.msg_complete_unlock_skip.Replace("{%num_1}", "").Replace("{%num_2}", $"{typeMode - 1}").Replace("  ", " "), clickSuccess: false);
            return;
        }
        panelLobbyClimbTower.sSelected.SetParent(Object, keepWorldPlace: false);
        panelLobbyClimbTower.difficultyIndex = typeMode;
    }
}

/*
 * Builds a small lobby in a popup, with one button for each difficulty and a mark on the chosen
 * one. The buttons call back through IClimbLobby: a click moves sSelected under the button and
 * sets difficultyIndex.
 */
namespace Quorvel.Game.Modes;

/// <summary>The tower's five difficulties, the first two open.</summary>
public sealed class ClimbDifficultiesExhibit : IExhibit, IClimbLobby
{
    public bool isContinue => false;

    public SceneObject sSelected { get; private set; } = null!;

    public DifficultModeEnum difficultyIndex { get; set; }

    public void Show()
    {
        var room = PopupRoom.Open().Object;
        var mark = room.AddChild("mark").Add<Picture>();
        (mark.Sprite, mark.Size, sSelected) = ("slot_select", new Vector2(380, 116), mark.Object);
        foreach (var difficulty in Enum.GetValues<DifficultModeEnum>())
        {
            var button = Templates.Spawn("ClimbDifficulty", room).Need<DifficultyPrefabs>();
            (button.panelLobbyClimbTower, button.typeMode, button.Object.LocalPosition) = (this, difficulty, new Vector2(0, 390 - 130 * (int)difficulty));
            button.Object.Child("text")!.Need<Label>().Text = LevelTexts.NameOf(difficulty);
            button.SetCanPlay(difficulty <= DifficultModeEnum.Hard);
            // SetCanPlay only stores the flag, and the lock is redrawn in OnEnable, hence the
            // button is activated anew.
            button.Object.ReActive();
            // The click needs the lobby, mode and flag set above.
            if (difficulty == DifficultModeEnum.Normal) button.OnClick();
        }
    }
}

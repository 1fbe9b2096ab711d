namespace Quorvel.Game.Ui;

/// <summary>A header between the rows of a <see cref="RecordList"/>.</summary>
public class RecordSection : RecordRow
{
    public Label label = null!;

    public override void OnClick() { }

    public override void OnPress(bool isDown) { }
}

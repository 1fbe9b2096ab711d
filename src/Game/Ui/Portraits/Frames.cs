/*
 * Draws a frame from the picture named after its id, asks FrameManager for its description and
 * remaining time, and on Select stores the choice before sending it.
 */
namespace Quorvel.Game.Social;

/// <summary>A frame that draws itself.</summary>
public interface IFrame : ILook
{
    void OnSet(UIFrame uiFrame);
}

/// <summary>A still frame.</summary>
public class QuorvelFrame(int id) : IFrame
{
    public int ID => id;

    protected virtual bool Moves => false;

    /// <summary>
    /// With Moves true the view plays a series: id 1 starts with UI_Frame_1_0, while the still id 2
    /// shows UI_Frame_2.
    /// </summary>
    public void OnSet(UIFrame uiFrame) => uiFrame.Draw($"UI_Frame_{id}", Moves);

    public void NameSet(Label label) => label.Text = LocalizationManager.GetTranslation($"name_frame_{id}");

    public void InfoSet(Label label) => label.Text = FrameExtension.buildText(id);

    public void TimeSet(Label label) => FrameManager.Instance.ShowTime(id, label);

    public void Select()
    {
        CachePvp.CurrentFrame = id;
        new CSMyFrame { currentFrame = id }.Send(false);
    }
}

/// <summary>One that glitters.</summary>
public sealed class QuorvelAnimFrame(int id) : QuorvelFrame(id)
{
    protected override bool Moves => true;
}

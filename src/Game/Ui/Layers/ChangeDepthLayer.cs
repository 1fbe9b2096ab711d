namespace Quorvel.Game.Ui;

/// <summary>Notes what a popup would have to lift, and by how much. It lifts nothing: the stack puts every popup on top by itself.</summary>
public sealed class ChangeDepthLayer : Behaviour
{
    public int depthAdd = 5000;
    public List<Panel> listPanelChilds = [];
    public List<Rig> skeletonAnimations = [];
}

namespace Quorvel.Desktop;

/// <summary>Every rig with all of its animations, side by side.</summary>
public sealed class RigsExhibit : IExhibit
{
    public void Show()
    {
        var row = 0;
        foreach (var name in new RigNameAttribute().All.Order())
        {
            var clips = RigSheet.Get(name).Clips;
            for (var i = 0; i < clips.Count; i++)
            {
                if (i > 0 && i % 3 == 0) row++;
                var rig = new SceneObject(clips[i].Name) { LocalPosition = new((i % 3 - 1) * 3, 6.4f - row * 3.2f), LocalScale = new(0.8f) }.Add<Rig>();
                rig.Sheet = name;
                rig.Play(clips[i].Name, loops: true, mix: 0);
            }
            row++;
        }
    }
}

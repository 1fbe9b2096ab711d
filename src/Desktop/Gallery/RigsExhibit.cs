namespace Quorvel.Desktop;

/// <summary>Every rig with all of its animations, as large as the screen allows.</summary>
public sealed class RigsExhibit : IExhibit
{
    public void Show()
    {
        var clips = new RigNameAttribute().All.Order()
            .SelectMany(name => RigSheet.Get(name).Clips.Select(clip => (Sheet: name, Clip: clip.Name))).ToArray();
        var columns = (int)MathF.Ceiling(MathF.Sqrt(clips.Length * 9f / 16));
        var cell = 9f / columns;
        for (var i = 0; i < clips.Length; i++)
        {
            var (row, column) = Math.DivRem(i, columns);
            var rig = new SceneObject(clips[i].Sheet)
            {
                LocalPosition = new((column - (columns - 1) / 2f) * cell, 8 - (row + 0.5f) * cell),
                LocalScale = new(cell * 0.55f / RigSheet.Get(clips[i].Sheet).Reach),
            }.Add<Rig>();
            rig.Sheet = clips[i].Sheet;
            rig.Play(clips[i].Clip, loops: true, mix: 0);
        }
    }
}

namespace Quorvel.Desktop;

/// <summary>Every rig with all of its animations, a row each.</summary>
public sealed class RigsExhibit : IExhibit
{
    public void Show()
    {
        var names = new RigNameAttribute().All.Order().ToArray();
        var height = MathF.Min(3.2f, 15.6f / names.Length);
        for (var row = 0; row < names.Length; row++)
        {
            var clips = RigSheet.Get(names[row]).Clips;
            var width = MathF.Min(3, 8.8f / clips.Count);
            for (var i = 0; i < clips.Count; i++)
            {
                var place = new Vector2((i - (clips.Count - 1) / 2f) * width, (names.Length - 1) * height / 2 - row * height);
                var rig = new SceneObject(clips[i].Name) { LocalPosition = place, LocalScale = new(MathF.Min(width, height) / 4) }.Add<Rig>();
                rig.Sheet = names[row];
                rig.Play(clips[i].Name, loops: true, mix: 0);
            }
        }
    }
}

namespace Quorvel.Game.Kit;

/// <summary>A wave of a level file that a feeder may draw. It is built only when it is drawn, so a hundred stages cost nothing.</summary>
public sealed class WaveSketch : Behaviour
{
    /// <summary>Copies of the sketch share it.</summary>
    public Recipe How = null!;

    /// <summary>A fresh wave of a sketch or of a template.</summary>
    public static SceneObject Make(SceneObject template) => template.Get<WaveSketch>()?.How.Build() ?? template.Copy();

    public sealed record Recipe(Func<SceneObject> Build);
}

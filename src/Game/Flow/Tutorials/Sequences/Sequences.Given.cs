namespace Quorvel.Game.Flow;

// What these classes offer besides, and the game itself never calls.

public abstract partial class TutSequence
{
    public TutSequence SetStep(int step) => With(_ => _step = step);

    public TutSequence ChangeLayerParticles(params SceneObject[] fxObjects) => With(runner => runner.ChangeLayerParticles(fxObjects));
}

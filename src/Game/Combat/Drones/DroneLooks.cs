namespace Quorvel.Game.Combat;

/// <summary>Shows a drone as it looks at its rank; from X on all look alike.</summary>
public sealed class WingmanAnimations : LivingPart
{
    public void PlayAnimations(int type, int rank)
    {
        var spriteAnim = Object.Need<FlipBook>();
        spriteAnim.Play(spriteAnim.Frames = HangarShelf.Drones.FramesOf(type, (Rank)rank).TrimEnd('_'));
    }
}

/// <summary>Marks the object of a drone's template that holds its weapon.</summary>
public sealed class WingmanSkillInfo : Behaviour;

/// <summary>A picture with a version for each rank: "wing_bell" stands for wing_bell_0 and those after it.</summary>
public sealed class RankLook : Behaviour
{
    [FramesName] public string Pictures = "";

    public void Show(int index) => Object.Need<Sprite>().Name = $"{Pictures}_{Math.Clamp(index, 0, Sprites.FindFrames(Pictures).Length - 1)}";
}

/// <summary>Plays the clips of a drone's rig, at a speed that its weapon sets.</summary>
public sealed class DroneChangeAnim : Behaviour
{
    private Rig skeletonAnimation => field ??= Object.Need<Rig>();

    public void PlayAnim(string nameAnim, int track, bool loop) => skeletonAnimation.Play(nameAnim, loop, track);

    /// <summary>Seconds at the present speed.</summary>
    public float GetDurationAnim(string nameAnim) => skeletonAnimation.LengthOf(nameAnim);

    public void SetTimeScale(float timeScale) => skeletonAnimation.Speed = timeScale;
}

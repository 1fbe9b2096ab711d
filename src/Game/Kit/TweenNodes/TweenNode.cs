namespace Quorvel.Game.Kit;

/// <summary>Plays one animation of a rig so many times: 0 is once, -1 leaves it looping and goes on at once.</summary>
public sealed class TweenNode(Rig skeletonAnimation, string animationName, int loopTime = 1, int track = 0) : ITweenNode
{
    public TweenSequence IE()
    {
        var sequence = Tweens.Sequence();
        if (loopTime == -1) return sequence.Call(() => skeletonAnimation.Play(animationName, loops: true, track));
        for (var left = loopTime == 0 ? 1 : loopTime; left > 0 && skeletonAnimation.Figure.Find(animationName) is { } clip; left--)
            _ = sequence.Call(() => skeletonAnimation.Play(animationName, loops: false, track)).Wait(clip.Seconds);
        return sequence;
    }
}

/// <summary>Calls something.</summary>
public sealed class TweenNodeCallBack(Action action) : ITweenNode
{
    public TweenSequence IE() => Tweens.Sequence().Call(action);
}

/// <summary>Waits so many seconds.</summary>
public sealed class TweenNodeDelay(float delay) : ITweenNode
{
    public TweenSequence IE() => Tweens.Sequence().Wait(delay);
}

/// <summary>Lets a track of a rig fade out.</summary>
public sealed class TweenNodeEmpty(Rig context, int trackIndex, float mixDuration) : ITweenNode
{
    public TweenSequence IE() => Tweens.Sequence().Call(() => context.PlayEmpty(trackIndex, mixDuration));
}

/// <summary>A node that a template sets up.</summary>
public sealed class MonoTweenNode : Behaviour, ITweenNode
{
    public Rig skeletonAnimation = null!;
    public string animationName = "";
    public int loopTime, track;

    public TweenSequence IE() => new TweenNode(skeletonAnimation, animationName, loopTime, track).IE();
}

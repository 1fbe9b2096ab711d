namespace Quorvel.Game.Meta;

/// <summary>Turns a wheel until the slot that the caller names stands under the pointer.</summary>
public sealed class Spinner : Behaviour
{
    public List<SceneObject> items = [];
    public SceneObject pointer = null!;
    public float time = 3;
    public Way mode = Way.WholeTurns;
    public Ease ease = Ease.OutCubic;

    /// <summary>Whole turns on top of the way to the slot.</summary>
    public int number = 4;

    public enum Way { WholeTurns, Shortest }

    public float Duration => time;

    public Tween Spin(int index)
    {
        var start = Object.LocalRotation % 360;
        var toSlot = MathF.IEEERemainder(pointer.Rotation - items[index].Rotation, 360);
        var end = start + toSlot - (mode == Way.WholeTurns ? 360 * number : 0);
        return Tweens.To(() => start, turn => Object.LocalRotation = turn, end, time).For(Object).Ease(ease).Real();
    }
}

/// <summary>Fills the slots of an event's wheel from its rewards, once.</summary>
public sealed class SpinnerGenerator : GeneratorBehaviour<RewardInfo, ItemSpin>
{
    public bool generate;

    protected override void OnWake()
    {
        if (generate) return;
        LoadData();
        CreateItem();
        Generate();
        generate = true;
    }
}

/// <summary>Marks spinners that belong together.</summary>
public sealed class SpinnerGroup : Behaviour;

namespace Quorvel.Game.Bosses;

/// <summary>A weapon of growing rings, as its rings see it.</summary>
public interface ICircleScaleWeapon
{
    /// <summary>Growths so far; at its limit the weapon marks its rings.</summary>
    int Count { get; set; }

    /// <summary>A marked ring has gone.</summary>
    void DeActive();
}

/// <summary>A ring that grows and spins again and again, until its weapon marks it.</summary>
public sealed class CircleScaleControll : Behaviour
{
    public TweenScale tweenScale = null!;
    public TweenRotation tweenRotation = null!;
    public ICircleScaleWeapon circleScale = null!;

    /// <summary>This growth is its last.</summary>
    public bool isDeActive { get; set; }

    protected override void OnEnable()
    {
        tweenRotation.Restart();
        tweenScale.Restart();
    }

    /// <summary>The end of a growth; its tween calls this.</summary>
    public void DeActive()
    {
        if (isDeActive)
        {
            isDeActive = false;
            tweenScale.Enabled = false;
            tweenRotation.Enabled = false;
            Object.Active = false;
            circleScale.DeActive();
            return;
        }
        circleScale.Count++;
        tweenScale.Restart();
    }
}

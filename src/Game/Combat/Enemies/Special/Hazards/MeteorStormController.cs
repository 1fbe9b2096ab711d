namespace Quorvel.Game.Combat;

/// <summary>A turning ring of meteors that a boss calls in from above or below. When its last meteor is gone it is ready again.</summary>
public sealed class MeteorStormController : Behaviour
{
    public TweenRotation tweenRotation = null!;
    public bool isMeteorStormUp;
    public int numberMeteor;

    private const float HeightOfStop = 3;
    private static readonly Vector2 Above = new(0, 10), Below = new(0, -11);

    /// <summary>Meteors that are gone in this run.</summary>
    public int cntDespawn { get; private set; }

    public void StartAction()
    {
        if (cntDespawn != 0)
        {
            Burst();
            Reset();
        }

        Object.Active = true;
        tweenRotation.PlayForward();
        _ = Object.MoveTo(Object.Position with { Y = isMeteorStormUp ? HeightOfStop : -HeightOfStop }, 1);
    }

    /// <summary>One meteor is gone.</summary>
    public void ResetAction()
    {
        if (++cntDespawn >= numberMeteor) Reset();
    }

    /// <summary>What is left of it is seen to go.</summary>
    public void Burst()
    {
        if (!Object.Active) return;
        foreach (var meteor in Object.Children)
            if (meteor.Active) Aiming.Pop(meteor.Position);
    }

    private void Reset()
    {
        cntDespawn = 0;
        tweenRotation.Pause();
        Tweens.KillAll(Object);
        (Object.Position, Object.Active) = (isMeteorStormUp ? Above : Below, false);
        // In the midst of a fight: going through them by foreach leaves garbage.
        for (var i = 0; i < Object.Children.Count; i++) Object.Children[i].Active = true;
    }
}

/// <summary>One meteor of a storm: it breaks after so many shots, or on the ship.</summary>
public sealed class StormMeteor : Behaviour
{
    public int Hits = 10;

    private int _taken;

    protected override void OnEnable() => _taken = 0;

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Object.GetInParent<IShotValue>() is { } shot)
        {
            shot.Despawn();
            Object.Need<Sprite>().Flash();
            if (++_taken != Hits) return;
        }
        else if (Aircraft.Of(contact.Object)?.Hurt(Object.Need<EnemyDamage>()) != true) return;

        Aiming.Pop(Object.Position);
        Object.Active = false;
        Object.Parent!.Need<MeteorStormController>().ResetAction();
    }
}

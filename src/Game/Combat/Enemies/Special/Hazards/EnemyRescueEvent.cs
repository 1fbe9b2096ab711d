namespace Quorvel.Game.Combat;

/// <summary>A stray that is saved, not shot: its gauge fills while the ship stays in its ring, and drains while it is away.</summary>
public sealed class EnemyRescueEvent : EnemyTrick, IStray
{
    /// <summary>Seconds in the ring that save it.</summary>
    public float time = 4;
    public Sprite uISpriteFulled = null!, uISpriteEmpty = null!;
    public SceneObject arrowRotate = null!;
    public TypeEvent typeEvent;

    /// <summary>Its thanks.</summary>
    public EventCalls Saved = new();

    private const float SpeedHome = 2, SpeedOfArrow = 8;

    private (float Seconds, bool IsNear) _now;

    public enum TypeEvent { None = 0, EventSummer = 1 }

    public bool isSaved { get; private set; }

    protected override void OnEnable() => SetSaved(false);

    protected override void OnTriggerEnter(Contact contact) => _now.IsNear |= contact.Tag == BattleTags.Ship;

    // One ship may leave after the next has come.
    protected override void OnTriggerStay(Contact contact) => OnTriggerEnter(contact);

    protected override void OnTriggerExit(Contact contact) => _now.IsNear &= contact.Tag != BattleTags.Ship;

    protected override void OnUpdate()
    {
        if (isSaved) return;
        _now.Seconds = MathF.Max(0, _now.Seconds + (_now.IsNear ? Time.Delta : -Time.Delta));
        (uISpriteFulled.FillAmount, arrowRotate.Active) = (_now.Seconds / time, _now.IsNear);
        if (_now.IsNear) HelperWexo.LookAtToDirection(Aiming.Way(Aiming.Ship, Object.Position), arrowRotate, SpeedOfArrow);
        if (_now.Seconds < time) return;
        SetSaved(true);
        Enemy.Pose(nameof(isSaved), true);
        Enemy.ChangeSpeedNew(SpeedHome);
        Enemy.MotherTurn.OrNull()?.StopWaitingFor(Enemy);
        Sound.Play("PilotSaved");
        Saved.Invoke();
        if (typeEvent == TypeEvent.EventSummer) ModeRules.Now.TakeEventItems(1);
    }

    private void SetSaved(bool saved)
    {
        _now = default;
        isSaved = saved;
        arrowRotate.Active = false;
        Object.Need<Shape>().Enabled = !saved;
        (uISpriteEmpty.FillAmount, uISpriteFulled.FillAmount) = (saved ? 0 : 1, 0);
    }
}

namespace Quorvel.Game.Combat;

/// <summary>A bullet that hurts the player's ship.</summary>
public class BrxBulletEnemy : BrxBullet
{
    public EnemyDamage? enemyDamage;

    /// <summary>Seconds in which a shot shines before it changes its way or bursts.</summary>
    internal const float SecondsOfShine = 0.35f;

    private const float SizeOfShine = 1.4f, WhitenessOfShine = 0.75f;

    private Sprite? _picture;
    private string _ownName = "";
    private Vector2 _ownSize;
    private float _turnsAt;
    private bool _shines;

    protected override void OnWake()
    {
        base.OnWake();
        enemyDamage ??= Object.GetOrAdd<EnemyDamage>();
        _picture = Object.GetInChildren<Sprite>(alsoInactive: true);
        _ownName = _picture?.Name ?? "";
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Shine(false);
    }

    public override void Shot(BrxBaseShot shot, in BulletAim aim)
    {
        base.Shot(shot, aim);
        Wear(shot.Looks?.GetValueOrDefault(_ownName) ?? _ownName);
        _turnsAt = Now.PauseFrom >= 0 ? Now.PauseTo : Now.Steering is { Homing: true, HomingFrom: > SecondsOfShine and var from } ? from : 0;
    }

    public override void UpdateMove(float deltaTime)
    {
        base.UpdateMove(deltaTime);
        if (_turnsAt > 0 && Now.Flying) Shine(Now.Age >= _turnsAt - SecondsOfShine && Now.Age < _turnsAt);
    }

    // Another enemy's gun may have coloured it in its last flight.
    private void Wear(string name)
    {
        if (_picture != null && _picture.Name != name) _picture.Name = name;
    }

    /// <summary>Tells that it is about to do something else than fly on. It is drawn bigger, and hits no wider.</summary>
    public void Shine(bool isOn)
    {
        if (_shines == isOn || _picture == null) return;
        _shines = isOn;
        if (isOn) _ownSize = _picture.Size;
        _picture.Size = isOn ? _picture.ShownSize * SizeOfShine : _ownSize;
        _picture.Whiteness = isOn ? WhitenessOfShine : 0;
    }

    public void SetDamage(long damage)
    {
        if (enemyDamage != null) enemyDamage.Damage = damage;
    }
}

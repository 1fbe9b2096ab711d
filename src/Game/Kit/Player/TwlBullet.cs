namespace Quorvel.Game.Kit;

/// <summary>A shot of the kit's ship. It looks whether it has left the field on one frame in five.</summary>
public class TwlBullet : Behaviour
{
    private const int FramesBetweenLooks = 5;

    public int power;
    public SceneObject? explosionPrefab;

    private int _randomNumber;
    private BrxBullet _bullet = null!;
    private BulletPlayerValue? _value;

    public static List<TwlBullet> onScreenBulletList { get; } = [];

    protected override void OnWake() =>
        (_randomNumber, _bullet, _value) = (Rng.Play.Range(0, FramesBetweenLooks - 1), Object.Need<BrxBullet>(), Get<BulletPlayerValue>());

    protected override void OnEnable() => onScreenBulletList.Add(this);

    protected override void OnLateUpdate()
    {
        // No squad stands behind the gun, which loads it with nothing.
        if (_value?.bulletDataBase is { powerTotal: 0 } record) _ = record.Fill(power, power);
        var margin = new Vector2(Const.offsetCamera);
        if (Time.Frame % FramesBetweenLooks == _randomNumber && Fu.Outside(Object.Position, TwlCamera.bottomLeft - margin, TwlCamera.topRight + margin))
            Release();
    }

    protected override void OnDisable() => onScreenBulletList.Remove(this);

    public virtual void Explosion()
    {
        if (!Object.ActiveInTree) return;
        _ = Fu.SpawnExplosion(explosionPrefab, Object.Position);
        Release();
    }

    protected void Release() => _bullet.Release();
}

namespace Quorvel.Game.Combat;

/// <summary>
/// A foot of the elite spider that clings to a side of the screen. Each is as tough as the whole spider, and either one's end is the spider's.
/// </summary>
public sealed partial class Enemy_NhenChild : EnemyPartCollision
{
    /// <summary>"left", or anything else for the right side.</summary>
    public string typeLeftRight = "left";

    /// <summary>From the spider to this foot.</summary>
    public LineDrawer? leg;

    private const float SecondsToCling = 0.5f, Inside = 0.28f;

    private double _since;

    private bool IsLeft => typeLeftRight == "left";

    protected override void OnEnable()
    {
        base.OnEnable();
        (_since, Object.LocalPosition) = (Time.Now, Vector2.Zero);
    }

    protected override void OnLateUpdate()
    {
        // It runs out along its thread.
        var (spider, side) = (baseEnemy.Object.Position, (Aiming.Corner.X - Inside) * (IsLeft ? -1 : 1));
        Object.Position = Object.Position with { X = Maths.Lerp(spider.X, side, MathF.Min(1, (float)(Time.Now - _since) / SecondsToCling)) };
        leg?.Span(spider, Object.Position);
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        base.OnTriggerEnter(contact);
        if (IsLeft && contact.Tag == BattleTags.DeadZone) baseEnemy.Die(EnemyKilledBy.DeadZone);
    }

    public override void Pool_EffectDie() => Fu.SpawnExplosion(baseEnemy.dieExplosion.OrNull() ?? EffectList.Instance?.EnemyDie, Object.Position);

    protected override void Break(bool fromServer)
    {
        if (baseEnemy.fxDie) return;
        baseEnemy.fxDie = true;
        foreach (var foot in baseEnemy.Object.GetAll<Enemy_NhenChild>()) foot.Pool_EffectDie();
        baseEnemy.Pool_EffectDie();
        baseEnemy.Die(fromServer ? EnemyKilledBy.Server : EnemyKilledBy.Player);
    }
}

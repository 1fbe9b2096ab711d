namespace Quorvel.Game.Combat;

/// <summary>One of the parts of a super attack's bullet: gone at its first enemy, while the others fly on.</summary>
public sealed class Aircraft11SupperAttackBullet : Behaviour
{
    public const int Parts = 9;

    public SceneObject[] line = [];
    public CircleShape circleCollider2D = null!;

    protected override void OnEnable() => ResetStatus();

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Object.Layer == BattleLayers.Enemy) DeActiveObj();
    }

    private void ResetStatus() => Show(true);

    private void DeActiveObj() => Show(false);

    private void Show(bool shown)
    {
        circleCollider2D.Enabled = shown;
        foreach (var part in line) part.Active = shown;
    }
}
